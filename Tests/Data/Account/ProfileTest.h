#pragma once

#include "../DialogRecorder.h"
#include "Account/UserProfile.h"
#include "EventHub.h"
#include "ServerTest.h"
#include "StartedApp.h"
#include "TestPlayer.h"
#include "Texts/Localization.h"

namespace OlvexApp {

/// The client's player, who speaks for themselves: on the client's phone, or on another one.
inline LocalServer::TestPlayer ThisPlayer(ServerControl& server,
                                          const QByteArray& device = App::UDID().toUtf8())
{
    return {server, device, UserSession::Authorization().toUtf8().mid(qstrlen("Bearer ")),
            UserSession::Current()->Id()};
}

/// A device on which nobody has played yet.
class ProfileTest : public ServerTest
{
protected:
    ProfileTest() { UserSession::SetAuthorization(""); }
    ~ProfileTest() override
    {
        if (UserSession::Current()) UserSession::Current()->Logout(ELogoutFlags::None);
    }

    static std::shared_ptr<UserProfile> Login() { return ResultOf(UserProfile::LoginAndLoadUser()); }

    /// Until nothing is fetched in the background any more.
    static void Rest()
    {
        WaitUntil([] { return UserProfile::Current()->IsQuiet(); });
    }

    /// How often an event comes from now on.
    template <class Event>
    std::shared_ptr<const int> Count()
    {
        const auto count = std::make_shared<int>(0);
        EventHub<Event>::Subscribe({&m_Life, [count](const Event&) { ++*count; }});
        return count;
    }

    /// Of the requests since the last `Reset`, without their queries.
    std::vector<std::string> Calls()
    {
        const QString root = "/api/v1/";
        std::vector<std::string> calls;
        for (const SeenRequest& request : Server.Requests())
            if (request.Path.startsWith(root))
                calls.push_back(request.Path.mid(root.size()).section('?', 0, 0).toStdString());
        return calls;
    }

private:
    const std::vector<std::unique_ptr<IAutoload>> m_Services = AutoloadList::Of<Localization>().Start();
    QObject m_Life;
};

}

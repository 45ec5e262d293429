#pragma once

#include "../DialogRecorder.h"
#include "Account/UserProfile.h"
#include "EventHub.h"
#include "ServerTest.h"
#include "StartedApp.h"
#include "TestPlayer.h"
#include "Texts/Localization.h"

namespace OlvexApp {

/// The client's player, for requests that the test sends itself: from the client's device, or from another
/// one.
inline LocalServer::TestPlayer ThisPlayer(ServerControl& server,
                                          const QByteArray& device = App::UDID().toUtf8())
{
    return {server, device, UserSession::Authorization().toUtf8().mid(qstrlen("Bearer ")),
            UserSession::Current()->Id()};
}

/// Begins without a token, so the first login makes a new player.
class ProfileTest : public ServerTest
{
protected:
    ProfileTest() { UserSession::SetAuthorization(""); }
    ~ProfileTest() override
    {
        if (UserSession::Current()) UserSession::Current()->Logout(ELogoutFlags::None);
    }

    static std::shared_ptr<UserProfile> Login() { return ResultOf(UserProfile::LoginAndLoadUser()); }

    /// Waits until nothing is fetched in the background any more.
    static void Rest()
    {
        WaitUntil([] { return UserProfile::Current()->IsQuiet(); });
    }

    /// Counts the events of this type from now on.
    template <class Event>
    std::shared_ptr<const int> Count()
    {
        const auto count = std::make_shared<int>(0);
        EventHub<Event>::Subscribe({&m_Life, [count](const Event&) { ++*count; }});
        return count;
    }

    /// The paths of all requests since the last `Reset`, without their queries.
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

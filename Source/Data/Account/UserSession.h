#pragma once

#include "Account/ICredentialStore.h"
#include "Account/UserInfo.h"
#include "DateTime.h"
#include "IUserProfile.h"
#include "Mortal.h"
#include "Task.h"

#include <memory>
#include <optional>
#include <stop_token>

namespace OlvexApp {

class AppChannel;
class BattleMakerChannel;

/// The client was cut off from its server for a while: what is known of running events may be old.
struct ResyncUserStateEvent
{};

/// What all parts of the client need of the signed-in player: the token, the server's clock, and how a login
/// ends.
class UserSession : public IUserProfile, public Mortal, public std::enable_shared_from_this<UserSession>
{
public:
    /// Null until a login has succeeded, and after a logout.
    static const std::shared_ptr<UserSession>& Current() { return s_Current; }
    static void SetCurrent(std::shared_ptr<UserSession> session);

    /// Call it before anything needs the token. When the store can't be read, the token of this run stays in
    /// memory, and the stored one is left alone. If the player logs out or changes to another team meanwhile,
    /// the stored token is deleted at the next start that can read it.
    static Task<> LoadAuthorization(ICredentialStore& store);
    /// "Bearer " and the token, or empty. Never write it into a log or a file.
    static const QString& Authorization() { return s_Authorization; }
    /// Another token ends the current login.
    static void SetAuthorization(const QString& authorization);

    /// Is stopped when the current login ends: by a logout, or by `SetAuthorization`.
    static std::stop_token LoginEnd() { return s_LoginEnd.get_token(); }

    QString Name;
    OlvexApp::UserInfo UserInfo;

    int Id() const { return UserInfo.Id; }
    std::uint32_t ExternalId() const { return UserInfo.ExternalUserId; }
    /// The player's id in `Storage::UserPref`.
    int IntExternalId() const { return int(UserInfo.ExternalUserId); }
    int PrefsId() const { return IntExternalId(); }

    // The login's connections to the server. Null before the last steps of the load.
    std::shared_ptr<OlvexApp::AppChannel> AppChannel;
    std::shared_ptr<OlvexApp::BattleMakerChannel> BattleMakerChannel;

    /// Sets the server's clock for all logins: it showed `serverTime` when `Frames::RealTime()` was
    /// `realTime`.
    static void SetServerTime(DateTime serverTime, double realTime);
    static DateTime ServerTime();
    static DateTime UserTime() { return UtcClock::now(); }
    /// Set by the debug console, to try the game on another day.
    static inline TimeSpan ServerTimeOffset{};

    /// The server went into standby while the player was in a battle: the login ends with the battle.
    bool HadStandByDuringBattle = false;

    /// When the link to the player's Filimo account ends. The default value without a link.
    DateTime FilimoLinkExpiry() const { return m_FilimoLinkExpiry; }
    void UpdateFilimoLink(DateTime expiry) { m_FilimoLinkExpiry = expiry; }
    static bool IsFilimoLinked();
    static bool IsFilimoSubActive();

    /// Call it when the server has refused the token of the current login. The player is logged out only in
    /// the next frame, because the logout destroys objects that may be running this call.
    static void EndRefusedLogin();

    /// Also called at the end of the program. Does nothing when called again: by then the next player may
    /// have signed in.
    void Logout(QFlags<ELogoutFlags> flags) override;

protected:
    /// Releases what the login holds. May be called more than once.
    virtual void Dispose() { EndLife(); }

private:
    static void StoreAuthorization(const QString& authorization);
    static void EndLogin();

    static inline std::shared_ptr<UserSession> s_Current;
    static inline QString s_Authorization;
    static inline ICredentialStore* s_Credentials = nullptr;
    static inline std::stop_source s_LoginEnd;
    static inline DateTime s_ServerTime;
    static inline double s_ServerTimeFetchTime = 0;

    DateTime m_FilimoLinkExpiry;
};

}

#include "Account/UserSession.h"

#include "ApplicationPaths.h"
#include "Device.h"
#include "Dispatcher.h"
#include "EnumNames.h"
#include "EventHub.h"
#include "Frames.h"
#include "PrewarmedObjects.h"
#include "Storage/RemoteSave.h"
#include "Storage/UserPref.h"

#include <QStandardPaths>

namespace OlvexApp {

/// Each data folder has a player of its own. The usual one has kept the name from before there were others.
static QString AuthorizationKey()
{
    const QString usual = QStandardPaths::writableLocation(QStandardPaths::AppDataLocation);
    return ApplicationPaths::Data() == usual ? QStringLiteral("auth") : "auth " + Device::UniqueIdentifier();
}

static Task<> Store(ICredentialStore& store, QString authorization)
{
    co_await store.Write(AuthorizationKey(), authorization);
    Storage::UserPref::Delete(Storage::WHOLE_DEVICE, Storage::TOKEN_DELETED);
}

void UserSession::SetCurrent(std::shared_ptr<UserSession> session)
{
    PrewarmedObjects::ChangePlayer(session != nullptr);
    s_Current = std::move(session);
    IUserProfile::Current = s_Current.get();
}

Task<> UserSession::LoadAuthorization(ICredentialStore& store)
{
    try {
        s_Authorization = co_await store.Read(AuthorizationKey());
        s_Credentials = &store;
        if (Storage::UserPref::GetBool(Storage::WHOLE_DEVICE, Storage::TOKEN_DELETED)) StoreAuthorization({});
    } catch (const Exception& exception) {
        Log::Error("[UserProfile] The protected storage cannot be read: " + exception.Message());
    }
}

void UserSession::SetAuthorization(const QString& authorization)
{
    const bool isNew = authorization != s_Authorization;
    // While a player is logged in, a new token belongs to another team. The old one must be deleted, but the
    // protected storage may be out of reach until the next start.
    if (authorization.isEmpty() || (isNew && s_Current))
        Storage::UserPref::SetBool(Storage::WHOLE_DEVICE, Storage::TOKEN_DELETED, true);
    if (!isNew) return;
    StoreAuthorization(authorization);
    EndLogin();
}

void UserSession::StoreAuthorization(const QString& authorization)
{
    s_Authorization = authorization;
    if (s_Credentials) FireAndForget(Store(*s_Credentials, authorization));
}

void UserSession::EndLogin() { std::exchange(s_LoginEnd, std::stop_source()).request_stop(); }

void UserSession::SetServerTime(DateTime serverTime, double realTime)
{
    s_ServerTime = serverTime;
    s_ServerTimeFetchTime = realTime;
}

DateTime UserSession::ServerTime()
{
    return s_ServerTime + SecondsToTimeSpan(Frames::RealTime() - s_ServerTimeFetchTime) + ServerTimeOffset;
}

bool UserSession::IsFilimoLinked() { return s_Current && s_Current->m_FilimoLinkExpiry != DateTime(); }

bool UserSession::IsFilimoSubActive()
{
    return s_Current && s_Current->m_FilimoLinkExpiry > s_Current->ServerTime();
}

void UserSession::EndRefusedLogin()
{
    UserSession* const session = s_Current.get();
    Dispatcher::MainThread(session, QStringLiteral("TokenRefused"),
                           [session] { session->Logout(ELogoutFlags::None); });
}

void UserSession::Logout(QFlags<ELogoutFlags> flags)
{
    if (IsGone()) return;
    Log::Warning("[UserProfile] Logging out with flag: " + FlagNames(ELogoutFlags(int(flags))));
    const auto self = s_Current;
    Dispose();
    if (flags & ELogoutFlags::DeleteToken) SetAuthorization("");
    if (flags & ELogoutFlags::DeleteRemoteSavePendings) RemoteSave::DeleteAllPending();
    EndLogin();
    SetCurrent(nullptr);
    EventHub<UserLogoutEvent>::Publish({});
}

}

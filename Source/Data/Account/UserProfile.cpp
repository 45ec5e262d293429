/*
 * Carries out the player's account actions by sending a request and then bringing the local state
 * in line with the answer. The avatar and the set of asked players change before the answer, and
 * can be put back when the request fails. The name, the friend lists and the active deck change
 * only after the server has agreed. Events tell the screens of a new avatar and of reloaded
 * friends.
 */
#include "Account/UserProfile.h"

#include "Analytics/Analytics.h"
#include "EventHub.h"
#include "Networking/HttpRequestException.h"
#include "Networking/IDialogs.h"
#include "Networking/RestAPI.h"
#include "Networking/RestAPI/Auth.h"
#include "Networking/RestAPI/Avatars.h"
#include "Networking/RestAPI/Filimo.h"
#include "Networking/RestAPI/Friends.h"
#include "Networking/RestAPI/User.h"
#include "Texts/StringHelper.h"
#include "ValidateHelper.h"

namespace OlvexApp {

Task<> UserProfile::LoadAuthSetting()
{
    s_AuthSetting = RestAPI::Present(co_await RestAPI::Auth::GetAuthSetting());
}

// Until the setting has been loaded, and for every type other than `Email`, this is true, so
// `UserAuthValue` gives the phone number.
bool UserProfile::IsSmsAuth()
{
    return !s_AuthSetting || s_AuthSetting->AuthenticationType != RestAPI::Auth::EAuthenticationType::Email;
}

const QString& UserProfile::UserAuthValue() const
{
    return IsSmsAuth() ? UserInfo.PhoneNumber : UserInfo.Email;
}

static void ShowError(const QString& message)
{
    if (IDialogs::Current) IDialogs::Current->ShowError(message);
}

// Name and avatar

void UserProfile::SetAvatar(std::shared_ptr<Avatar> avatar)
{
    ActiveAvatar = std::move(avatar);
    EventHub<AvatarChangedEvent>::Publish({ActiveAvatar});
}

// Shows the new avatar at once and goes back to the last confirmed one on failure. If A is
// confirmed and the player picks B and then C, a failure of B changes nothing, while a failure of
// C brings back A, or B if that was confirmed meanwhile. Request failures are logged and not
// passed on to the caller.
Task<> UserProfile::ChangeAvatar(std::shared_ptr<Avatar> avatar, std::stop_token ct)
{
    if (!avatar || avatar == ActiveAvatar) co_return;
    SetAvatar(avatar);
    bool isChanged = false;
    try {
        const auto answer = co_await RestAPI::Avatars::Change(avatar->Id, ct);
        // An empty answer or a false status counts as a failure, just like an exception.
        isChanged = answer && answer->Status;
    } catch (const HttpRequestException& failure) {
        ShowError(failure.ErrorMessage);
        Log::Exception(failure);
    } catch (const Exception& failure) {
        Log::Exception(failure);
    }
    if (isChanged) {
        m_ConfirmedAvatar = avatar;
        co_return;
    }
    Log::Error("Failed to change avatar, reverting back to previous state!");
    // The player may have chosen another one meanwhile.
    if (ActiveAvatar == avatar) SetAvatar(m_ConfirmedAvatar);
}

Task<> UserProfile::ChangeName(QString name, std::stop_token ct)
{
    try {
        // A name that fails the local check throws the same exception as a refusal with code 400,
        // so both show the same message below and reach the caller. `Name` stays as it was.
        if (!ValidateHelper::Username(name))
            throw HttpRequestException(QStringLiteral("400 - Nobody may be called \"%1\".").arg(name), {},
                                       EWebRequestResult::ProtocolError, 400, {});
        co_await RestAPI::User::UpdateUsername(name, ct);
        Name = name;
    } catch (const HttpRequestException& failure) {
        ShowError(StringHelper::Translate(failure.ResponseCode() == 400
                                              ? QStringLiteral("err_username_invalid")
                                              : QStringLiteral("err_server")));
        Analytics::DesignEvent("Menu:Profile:EditName:Error");
        throw;
    }
}

Task<> UserProfile::LinkFilimo(QString code)
{
    const auto link = RestAPI::Present(co_await RestAPI::Filimo::Link(code));
    UpdateFilimoLink(link->Expiry);
}

// Friends

Task<> UserProfile::LoadFriends(std::stop_token ct)
{
    co_await Update(ESyncedEntry::Friends, ct);
    EventHub<FriendsReloadedEvent>::Publish({});
}

Task<> UserProfile::AskFriend(int userId)
{
    // Before the answer, so that the player isn't suggested again meanwhile.
    const bool isFirstRequest = m_AskedPlayers.insert(userId).second;
    try {
        co_await RestAPI::Friends::Request(userId);
    } catch (const HttpRequestException& failure) {
        // Only a refusal takes the mark back; after other failures, the request may still have
        // reached the server. If the player had been asked before, the mark belongs to that
        // earlier request and stays.
        if (failure.IsRefusal() && isFirstRequest) m_AskedPlayers.erase(userId);
        throw;
    }
}

// The local lists change only once the server has accepted. The full reload then runs on its own,
// so the caller neither waits for it nor sees it fail.
Task<> UserProfile::AcceptFriend(std::shared_ptr<FriendItem> item)
{
    co_await RestAPI::Friends::Accept(item->UserId);
    m_Friends[item->UserId] = item;
    m_FriendRequests.erase(item->UserId);
    m_AskedPlayers.erase(item->UserId);
    FireAndForget(LoadFriends());
}

Task<> UserProfile::RejectFriend(int userId)
{
    co_await RestAPI::Friends::Reject(userId);
    m_FriendRequests.erase(userId);
}

Task<> UserProfile::RemoveFriend(int userId)
{
    co_await RestAPI::Friends::BreakUp(userId);
    m_Friends.erase(userId);
    FireAndForget(LoadFriends());
}

QString UserProfile::GetFriendName(int userId) const
{
    const auto* const found = m_Friends.Find(userId);
    return found ? (*found)->Name : QStringLiteral("Unknown");
}

// Cards and battles

DateTime UserProfile::GetLibraryObtainedDate(int cardId, DateTime fallback) const
{
    const DateTime* const date = m_LibraryObtainedDate.Find(cardId);
    return date ? *date : fallback;
}

// `index` must be a valid position in `m_DeckPresets`. If the activation is turned down, the
// former preset stays active.
Task<bool> UserProfile::SetActiveDeckPreset(int index)
{
    const bool isActive = co_await m_DeckPresets[std::size_t(index)]->Activate();
    if (isActive) m_ActiveDeckPreset = index;
    // With `|=`, a failed activation doesn't reset what was already known.
    m_IsActiveDeckKnown |= isActive;
    co_return isActive;
}

Task<std::shared_ptr<OlvexApp::BattleRunnerChannel>> UserProfile::GetOrCreateRunner(QString address)
{
    return m_BattleRunner.GetOrCreateRunner(std::move(address));
}

}

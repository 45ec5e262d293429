/*
 * Keeps one UserPref per new item, under a key made of scope and id, and counts or lists a scope
 * by the prefix of its keys. Add and Remove change the marks first and then publish a
 * BadgeChangedEvent, so the count it carries is already the new one. The pending friend request is
 * a single flag with its own event.
 */
#include "Badges/BadgeManager.h"

#include "EventHub.h"
#include "Manager/UIManager.h"

namespace OlvexApp {

using UserPref = Storage::UserPref;

// Scope prefixes end with a dot, so this key is counted in none of them.
static const QString FriendPendingKey = QStringLiteral("badge.friend-pending");

// The last dot keeps scopes apart: "badge.album." doesn't match the keys of a scope named
// "album-extra".
static QString PrefixOf(const QString& scope) { return "badge." + scope + '.'; }
// Without a session, marks are read and written under user 0.
static int CurrentUser() { return UserSession::Current() ? UserSession::Current()->IntExternalId() : 0; }

void BadgeManager::Init()
{
    EventHub<RedeemSucceedEvent>::Subscribe({this, &BadgeManager::OnRedeemSucceed});
    EventHub<FriendRequestedEvent>::Subscribe({this, &BadgeManager::OnFriendRequested});
}

void BadgeManager::Add(const QString& scope, const std::vector<QString>& ids)
{
    if (ids.empty()) return;
    const int user = CurrentUser();
    std::vector<UserPref> marks;
    for (const QString& id : ids) marks.push_back(UserPref::Create(user, PrefixOf(scope) + id, true));
    UserPref::SaveAll(marks);
    EventHub<BadgeChangedEvent>::Publish(
        {BadgeChangedEvent::EChangeType::Add, user, scope, ids, Count(scope)});
}

void BadgeManager::Remove(const QString& scope, const QString& id)
{
    const int user = CurrentUser();
    UserPref::Delete(user, PrefixOf(scope) + id);
    EventHub<BadgeChangedEvent>::Publish(
        {BadgeChangedEvent::EChangeType::Remove, user, scope, {id}, Count(scope)});
}

bool BadgeManager::Check(const QString& scope, const QString& id)
{
    return UserPref::GetBool(CurrentUser(), PrefixOf(scope) + id);
}

int BadgeManager::Count(const QString& scope) { return UserPref::Count(CurrentUser(), PrefixOf(scope)); }

std::vector<UserPref> BadgeManager::FindAll(const QString& scope)
{
    return UserPref::Find(CurrentUser(), PrefixOf(scope));
}

std::vector<QString> BadgeManager::GetAllInScope(const QString& scope)
{
    std::vector<QString> ids;
    // Cuts off the prefix to get the id back: for "album" these are the 12 characters of
    // "badge.album.".
    for (const UserPref& mark : FindAll(scope)) ids.push_back(mark.Key.mid(PrefixOf(scope).size()));
    return ids;
}

bool BadgeManager::HasFriendRequestPending()
{
    return UserSession::Current() && UserPref::GetBool(CurrentUser(), FriendPendingKey);
}

void BadgeManager::SetHasFriendRequestPending(bool isPending)
{
    // Without a session nothing is stored, but listeners are still told to look again.
    if (UserSession::Current()) UserPref::SetBool(CurrentUser(), FriendPendingKey, isPending);
    HasFriendRequestPendingChanged.RaiseEach();
}

void BadgeManager::OnRedeemSucceed(const RedeemSucceedEvent& event)
{
    std::vector<QString> codes;
    for (const auto& card : event.Cards) codes.push_back(card->Id);
    Add(QStringLiteral("album"), codes);
}

/// No badge while the friends are open: the player sees the request there.
void BadgeManager::OnFriendRequested(const FriendRequestedEvent&)
{
    const auto isFriends = [](const Popup* popup) {
        return popup->objectName() == QLatin1String("FriendsPopup");
    };
    if (UIManager::Instance()->FindPopups(isFriends).empty()) SetHasFriendRequestPending(true);
}

}

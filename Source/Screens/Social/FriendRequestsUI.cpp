/*
 * Keeps the list of received friend requests current and opens and closes its panel. Rows come
 * from a reload or from a live event. They leave when the player answers, when a friendship is
 * reported, or when a sync shows that the request is gone. Dismissals go by user id, and the name
 * passed along picks the exit animation.
 */
#include "Social/FriendRequestsUI.h"

#include "Account/UserProfile.h"
#include "Analytics/Analytics.h"
#include "EventHub.h"
#include "Manager/RedrawOnSync.h"
#include "Networking/RestAPI/Friends.h"
#include "Social/FriendPendingItem.h"

namespace OlvexApp {

void FriendRequestsUI::OnCreated()
{
    m_Requests->OnRowAdded.Add({this, &FriendRequestsUI::FollowRow});
    EventHub<FriendRequestedEvent>::Subscribe({this, &FriendRequestsUI::OnFriendRequest});
    EventHub<FriendAcceptedEvent>::Subscribe({this, &FriendRequestsUI::OnFriendAccepted});
    RedrawOnSync(this, &FriendRequestsUI::DismissAnswered);
}

Task<> FriendRequestsUI::Reload()
{
    // A second call during a load does nothing, so two answers can't fill the list at the same
    // time.
    if (m_IsLoading) co_return;
    m_Requests->Empty();
    SetLoading(true);
    try {
        const auto pending = co_await RestAPI::Friends::Pending();
        // Requests that have arrived meanwhile stay above these.
        m_Requests->Show(pending.Items);
    } catch (const Exception&) {
        // Without this a failed load would leave the flag set, and each later Reload would return
        // at once.
        SetLoading(false);
        throw;
    }
    SetLoading(false);
}

void FriendRequestsUI::FollowRow(FriendListItemBase* row)
{
    const auto dismiss = [this, row](bool isAccepted) {
        // The id is read when the answer comes, not when the row is added.
        m_Requests->Dismiss(row->Friend()->UserId,
                            isAccepted ? QStringLiteral("Accept") : QStringLiteral("Reject"));
    };
    // The cast isn't checked, so the list's template must create FriendPendingItem rows.
    static_cast<FriendPendingItem*>(row)->RequestResolved.Add({this, dismiss});
}

void FriendRequestsUI::OnFriendRequest(const FriendRequestedEvent& event)
{
    // The same request may already be listed, for example from a reload, and must not get a second
    // row.
    if (!m_Requests->Has(event.Friend->UserId)) m_Requests->Welcome(event.Friend);
}

/// Players who have asked each other are friends at once, without an answer.
void FriendRequestsUI::OnFriendAccepted(const FriendAcceptedEvent& event)
{
    m_Requests->Dismiss(event.Friend->UserId, QStringLiteral("Accept"));
}

/// Removes requests that the server no longer lists. Two who have asked each other are friends, even if that
/// message was lost.
void FriendRequestsUI::DismissAnswered()
{
    const auto player = UserProfile::Current();
    // While the profile's own list is stale, a new request could be missing from it and would be
    // dismissed by mistake.
    if (player->IsStale(ESyncedEntry::FriendRequests)) return;
    for (const int userId : m_Requests->PlayerIds())
        if (!player->FriendRequests().contains(userId)) m_Requests->Dismiss(userId, QStringLiteral("Reject"));
}

void FriendRequestsUI::SetLoading(bool isLoading)
{
    m_IsLoading = isLoading;
    emit changed();
}

// The panel

void FriendRequestsUI::ToggleExpand()
{
    m_IsExpanded = !m_IsExpanded;
    emit changed();
    Analytics::DesignEvent("Menu:Hamburger menu:FriendList:RecievedRequestsMenu:" +
                           (m_IsExpanded ? QStringLiteral("Opened") : QStringLiteral("Closed")));
    // A quick second tap would otherwise leave two tweens pulling the openness towards 1 and 0 at
    // once.
    m_ExpandTween.Destroy();
    m_ExpandTween = Tween::Create(0.3)
                        .SetDependency(this)
                        .TweenProperty<double>(this, &FriendRequestsUI::SetOpenness,
                                               &FriendRequestsUI::Openness, m_IsExpanded ? 1.0 : 0.0)
                        .Play();
}

void FriendRequestsUI::SetOpenness(double openness)
{
    m_Openness = openness;
    emit opennessChanged();
}

}

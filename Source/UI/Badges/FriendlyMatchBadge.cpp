/*
 * Four events about friendly matches serve only as a signal to look again. Whether the mark is
 * shown is read from the current player's channel, so the order of events doesn't matter; without
 * a player it is hidden.
 */
#include "Badges/FriendlyMatchBadge.h"

#include "Account/UserProfile.h"
#include "EventHub.h"
#include "Scene.h"

namespace OlvexApp {

void FriendlyMatchBadge::OnCreated()
{
    const auto update = [this](const auto&) { UpdateView(); };
    EventHub<FriendlyMatchRequestedEvent>::Subscribe({this, update});
    EventHub<FriendlyMatchCancelledEvent>::Subscribe({this, update});
    EventHub<FriendlyMatchTimeOutEvent>::Subscribe({this, update});
    EventHub<FriendlyMatchAnsweredEvent>::Subscribe({this, update});
}

void FriendlyMatchBadge::UpdateView()
{
    const auto player = UserProfile::Current();
    SetActive(m_Visual, player && player->BattleMakerChannel->FriendlyMatchRequestFriendID());
}

}

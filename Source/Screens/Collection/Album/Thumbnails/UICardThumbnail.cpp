/*
 * Ties one grid button to a printed card and tracks its count, its selection border and whether it
 * is new. `Init` reads the badge once, and later changes arrive as `BadgeChangedEvent`.
 */
#include "Collection/Album/Thumbnails/UICardThumbnail.h"

#include "Analytics/Analytics.h"
#include "Cards/OtherCards.h"
#include "Cards/RoleCards.h"
#include "EventHub.h"

namespace OlvexApp {

void UICardThumbnail::OnCreated()
{
    OnClick.Add({this, &UICardThumbnail::LookAt});
    EventHub<BadgeChangedEvent>::Subscribe({this, &UICardThumbnail::OnBadgeChanged});
}

void UICardThumbnail::Init(std::shared_ptr<const OlvexApp::Card> card, int count)
{
    Card = std::move(card);
    setObjectName(Card->Id);
    // The parameter has been moved from, so the rest reads the member.
    Filter = CardToFilter(Card.get());
    m_Count = count;
    m_IsSelected = false;
    m_IsNew = BadgeManager::Check(BADGE_SCOPE, Card->Id);
    emit changed();
}

void UICardThumbnail::ShowBorder(bool isShown)
{
    m_IsSelected = isShown;
    emit changed();
}

// Tests the card's dynamic type. A player's card is divided further by its post, and a card of no
// listed type gets `All`.
ECardFilter UICardThumbnail::CardToFilter(const OlvexApp::Card* card)
{
    if (const auto* const player = dynamic_cast<const PlayerCard*>(card)) {
        switch (player->Post()) {
        case EPlayerPost::Forward: return ECardFilter::Forward;
        case EPlayerPost::Defender: return ECardFilter::Defense;
        case EPlayerPost::Midfielder: return ECardFilter::MidFielder;
        case EPlayerPost::Goalkeeper: return ECardFilter::GoalKeeper;
        }
    }
    if (dynamic_cast<const CoachCard*>(card)) return ECardFilter::Coach;
    return dynamic_cast<const JournalCard*>(card) ? ECardFilter::Journal : ECardFilter::All;
}

void UICardThumbnail::OnBadgeChanged(const BadgeChangedEvent& event)
{
    // The event can concern other scopes and several cards, so both are checked.
    if (!Card || event.Scope != QLatin1String(BADGE_SCOPE) || !std::ranges::count(event.Ids, Card->Id))
        return;
    m_IsNew = event.ChangeType == BadgeChangedEvent::EChangeType::Add;
    emit changed();
}

void UICardThumbnail::LookAt(BaseButton*)
{
    Analytics::DesignEvent("Menu:Album:ThumbnailClicked");
    // `m_IsNew` isn't cleared here but in `OnBadgeChanged`, when the removal is announced.
    if (m_IsNew) BadgeManager::Remove(BADGE_SCOPE, Card->Id);
}

}

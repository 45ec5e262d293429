/*
 * Gives a show its look, and puts the redeemed card into the show's place for it.
 */
#include "PhysicalCards/Redeem/RedeemFeedbackItem.h"

#include "Collection/Album/Viewer/PhysicalCardView.h"

namespace OlvexApp {

void RedeemFeedbackItem::SetLook(const RedeemLook& look)
{
    m_Look = look;
    emit changed();
}

void RedeemFeedbackItem::ShowCard(std::shared_ptr<const Card> card)
{
    // Without a place nothing is spawned, and m_IsWide keeps its value.
    if (!CardHolder) return;
    PhysicalCardView* const view = PhysicalCardView::Spawn(std::move(card), CardHolder, m_World);
    view->KeepSecret();
    m_IsWide = view->IsWide();
    emit changed();
}

}

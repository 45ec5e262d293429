#include "PhysicalCards/Redeem/RedeemFeedbackItem.h"

#include "Collection/Album/Viewer/PhysicalCardView.h"

namespace OlvexApp {

void RedeemFeedbackItem::Dress(const RedeemLook& look)
{
    m_Look = look;
    emit dressed();
}

void RedeemFeedbackItem::ShowCard(std::shared_ptr<const Card> card)
{
    if (!CardHolder) return;
    PhysicalCardView* const view = PhysicalCardView::Spawn(std::move(card), CardHolder, m_World);
    view->KeepSecret();
    m_IsWide = view->IsWide();
    emit dressed();
}

}

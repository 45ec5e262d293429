/*
 * Lets the player inspect a card and drag it over the board. A drag starts only for an own card
 * that the board lists as deployable or movable; from then on a stored drag point holds the card
 * under the finger, and each late update applies it again. When the drag ends with ShouldResetPos
 * still set, no slot has taken the card, so it returns to rest. The board can end a drag itself
 * through its cancel event.
 */
#include "Battle/Cards/BattleCard.h"

#include "Account/UserProfile.h"
#include "Analytics/Analytics.h"
#include "Battle/Board/BattleView.h"
#include "Battle/Cards/BattleSlot.h"
#include "EventHub.h"
#include "Scene.h"
#include "World/World.h"

namespace OlvexApp {

BattleCard* BattleCard::Spawn(int instanceId, BattleEngine::SharedCardInfo cardInfo,
                              std::shared_ptr<const DigitalCard> card, DigitalCardView::EState state,
                              const QUrl& cardTemplate, QQuickItem* parent, Place* holder, bool self)
{
    auto* const spawned = Instantiate<BattleCard>(cardTemplate, parent);
    spawned->InstanceId = instanceId;
    spawned->Self = self;
    spawned->CardInfo = cardInfo;
    spawned->m_Spot.SetWithin(holder);
    // Moves cardInfo away, so the field above must be copied first.
    spawned->m_View->SetData(std::move(card), std::move(cardInfo), state);
    return spawned;
}

void BattleCard::OnCreated()
{
    m_BattleView = BattleView::Of(this);
    m_BattleView->OnCancelUserInteraction.Add({this, &BattleCard::CancelDrag});
}

void BattleCard::ResetToBeginDragPosition()
{
    m_DragPos.reset();
    m_Spot.Rest();
}

// A card is inspected: one of the hand for as long as it is held, one on the pitch after a tap.

void BattleCard::OnPressed(const Finger&)
{
    if (Self && InHand) m_BattleView->CardInspect->Inspect(this);
}

void BattleCard::OnReleased(const Finger&)
{
    // The board may be gone by the time the finger lifts; the pointer is then null.
    if (Self && m_BattleView) m_BattleView->CardInspect->Close();
}

bool BattleCard::OnTapped(const Finger&)
{
    const bool isOnPitch = Slot && UserProfile::Current();
    if (isOnPitch) m_BattleView->CardInspect->Inspect(this);
    return isOnPitch;
}

// Dragging

bool BattleCard::OnDragBegan(const Finger& finger)
{
    const bool isFree = m_BattleView->CurrentDeployableCards.contains(InstanceId) ||
                        m_BattleView->CurrentMovableCards.contains(InstanceId);
    if (!Self || !isFree || !m_BattleView->IsMyTurn()) return false;

    m_BattleView->CardInspect->Close();
    if (Slot)
        m_BattleView->SetSwapOutlineHint(Slot);
    else
        m_BattleView->SetDropOutlineHint(this);
    // A flight still under way would compete with the finger for the card's position.
    Flight.Finish();
    ShouldResetPos = true;
    OnDragged(finger);
    emit lifted();
    EventHub<DragBeginEvent>::Publish({this});
    return true;
}

void BattleCard::OnDragged(const Finger& finger)
{
    // A hand card slides in the plane of the hand, a pitch card in that of the ground, so its
    // depth depends on where it started.
    const Place* const plane = InHand ? m_BattleView->SelfHand->Spot() : m_BattleView->Ground->Transform;
    const QVector3D ahead = plane->Rotation().rotatedVector({0, 0, 1});
    m_DragPos = World::Of(this)->PointOn(plane->Position(), ahead, finger.Position);
    HoldUnderFinger();
}

/// The place that the card is within may move, and the card must stay under the finger.
void BattleCard::OnLateUpdate() { HoldUnderFinger(); }

void BattleCard::HoldUnderFinger()
{
    if (!m_DragPos) return;
    static constexpr QVector3D TowardsViewer(0, 0, -0.1f);
    m_Spot.SetRotation({});
    m_Spot.SetPosition(*m_DragPos + TowardsViewer);
}

void BattleCard::OnDragEnded(const Finger&)
{
    // Cleared before the card goes to rest; otherwise the next late update would pull it back to
    // the drag point.
    m_DragPos.reset();
    emit lifted();
    if (!m_BattleView) return;
    m_BattleView->SetOutlineHintOff();
    if (std::exchange(ShouldResetPos, false)) {
        ResetToBeginDragPosition();
        Analytics::DesignEventBuffered(InHand ? QStringLiteral("BattleAction:CardDrop:Failed")
                                              : QStringLiteral("BattleAction:CardMove:Failed"));
    }
    EventHub<DragEndEvent>::Publish({this});
}

Qt::CursorShape BattleCard::Cursor() const
{
    return Slot || (Self && InHand) ? Qt::PointingHandCursor : Qt::ArrowCursor;
}

// On the pitch, the item beneath is the card's own slot, whatever the base class would find.
PointerItem* BattleCard::Below() const { return Slot ? Slot : PointerItem::Below(); }

}

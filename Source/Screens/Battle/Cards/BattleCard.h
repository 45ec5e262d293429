#pragma once

#include "Battle/Cards/BoardPiece.h"
#include "Cards/DigitalCardView.h"
#include "Contracts/CardInfoDto.h"
#include "Motion/LatestMove.h"
#include "World/Place.h"

namespace OlvexApp {

class BattleSlot;
class BattleView;

/// A battle card that players touch: on a slot of the pitch or in the own hand. The player drags it to a
/// slot, which takes it or sends it back.
class BattleCard : public BoardPiece
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(OlvexApp::Place* spot READ Spot CONSTANT)
    Q_PROPERTY(OlvexApp::DigitalCardView* view MEMBER m_View)
    /// The player is dragging the card.
    Q_PROPERTY(bool isLifted READ IsLifted NOTIFY lifted)

public:
    struct DragBeginEvent
    {
        BattleCard* Card;
    };
    struct DragEndEvent
    {
        BattleCard* Card;
    };

    /// `holder` is where the card lies while nothing moves it.
    static BattleCard* Spawn(int instanceId, BattleEngine::SharedCardInfo cardInfo,
                             std::shared_ptr<const DigitalCard> card, DigitalCardView::EState state,
                             const QUrl& cardTemplate, QQuickItem* parent, Place* holder, bool self);

    Place* Spot() { return &m_Spot; }
    DigitalCardView* View() const { return m_View; }
    const std::shared_ptr<const DigitalCard>& CardModel() const { return m_View->CardModel(); }
    bool IsLifted() const { return m_DragPos.has_value(); }

    bool Interactable() const { return isEnabled(); }
    void SetInteractable(bool interactable) { setEnabled(interactable); }

    /// Ends a drag as if the finger had been lifted where no slot takes the card.
    void CancelDrag() { GiveUpDrag(); }
    void ResetToBeginDragPosition();

    /// The movement from the deck or a hand to its place. A newer one, a drag or a new state ends it.
    LatestMove Flight;

    /// None for a card in the hand.
    BattleSlot* Slot = nullptr;
    /// True during a drag, until a slot takes the card. If no slot does, the card goes back.
    bool ShouldResetPos = false;
    bool InHand = false;
    bool Self = false;
    BattleEngine::SharedCardInfo CardInfo;
    /// The card's number in the battle.
    int InstanceId = 0;

signals:
    void lifted();

protected:
    void OnCreated() override;

    void OnPressed(const Finger&) override;
    void OnReleased(const Finger&) override;
    bool OnTapped(const Finger&) override;
    bool OnDragBegan(const Finger& finger) override;
    void OnDragged(const Finger& finger) override;
    void OnDragEnded(const Finger&) override;
    PointerItem* Below() const override;
    Qt::CursorShape Cursor() const override;

private:
    void OnLateUpdate() override;
    void HoldUnderFinger();

    Place m_Spot{this};
    DigitalCardView* m_View = nullptr;
    QPointer<BattleView> m_BattleView;
    std::optional<QVector3D> m_DragPos;
};

}

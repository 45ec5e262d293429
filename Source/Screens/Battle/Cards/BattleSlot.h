#pragma once

#include "Animator.h"
#include "Battle/BattleVocabulary.h"
#include "Battle/Cards/BattleCard.h"
#include "Contracts/DeployedCardDto.h"

namespace OlvexApp {

class BattleBall;

/// One of the fourteen slots of the pitch, and the card in it. On the player's own side, a card or the ball
/// can be dropped on a slot. It then sends the action to the server.
class BattleSlot : public BoardPiece
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(OlvexApp::Place* spot READ Spot CONSTANT)
    Q_PROPERTY(OlvexApp::Place* cardHolder MEMBER m_CardHolder)
    Q_PROPERTY(OlvexApp::Place* ballLocation MEMBER BallLocation)
    /// Has a state "Basic_Deploy", "Advance_Deploy" and "Premium_Deploy".
    Q_PROPERTY(OlvexApp::Animator* animator MEMBER m_Animator)
    /// The effect that a landing card leaves on the grass.
    Q_PROPERTY(QQmlComponent* dust MEMBER m_Dust)
    /// Of the card, from 0 to 2.
    Q_PROPERTY(int rarity MEMBER m_Rarity NOTIFY changed)
    Q_PROPERTY(bool selfSide MEMBER SelfSide NOTIFY changed)
    Q_PROPERTY(int slotId READ SlotIndex WRITE SetSlotIndex NOTIFY changed)
    Q_PROPERTY(bool isOutlined READ IsOutlined NOTIFY changed)
    /// The player drags a card over the slot, or the ball over a card that can take it.
    Q_PROPERTY(bool isHovered MEMBER m_IsHovered NOTIFY changed)

public:
    Place* Spot() { return &m_Spot; }
    EMatchSlot SlotID() const { return m_SlotID; }
    BattleCard* Card() const { return m_Card; }
    DigitalCardView* GetCardView() const { return m_Card ? m_Card->View() : nullptr; }

    /// Without a card the slot is emptied.
    void SetCard(const BattleEngine::DeployedCardDto* card, bool animate, DigitalCardView::EState state,
                 Handler<> animCallback);
    void DiscardCard(bool animate, Handler<> animCallback);
    /// Either of the two may be empty.
    void SwapCards(BattleSlot* other, bool animate, Handler<> afterSwap);
    /// Plays the effect of a landing card.
    void TriggerVFXAnimator(EDigitalCardRarity rarity);

    void SetOutlined(bool outlined);
    /// False hides the outline, whatever `SetOutlined` has set.
    void SetOutlineVisible(bool visible);
    void ResetHighlights();

    bool SelfSide = false;
    /// Where the ball lies while this slot's card has it.
    Place* BallLocation = nullptr;

signals:
    void changed();

protected:
    void OnCreated() override;
    bool OnDragEntered(const Finger& finger) override;
    void OnDragLeft(const Finger&) override { ResetHighlights(); }
    void OnDropped(const Finger& finger) override;

private:
    bool IsOutlined() const { return m_IsOutlined && m_IsOutlineVisible; }
    int SlotIndex() const { return int(m_SlotID); }
    void SetSlotIndex(int index) { m_SlotID = EMatchSlot(index); }

    void Land(Handler<> animCallback);
    Task<> TakeCard(BattleCard* card);
    Task<> TakeBall();
    bool CanTake(const BattleCard* card) const;

    Place m_Spot{this};
    Place* m_CardHolder = nullptr;
    Animator* m_Animator = nullptr;
    QQmlComponent* m_Dust = nullptr;
    int m_Rarity = 0;
    EMatchSlot m_SlotID{};
    bool m_IsOutlined = false;
    bool m_IsOutlineVisible = true;
    bool m_IsHovered = false;
    QPointer<BattleView> m_BattleView;
    QPointer<BattleCard> m_Card;
};

}

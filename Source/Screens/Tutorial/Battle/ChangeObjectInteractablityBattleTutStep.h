#pragma once

#include "Tutorial/Battle/BattleTutStep.h"

namespace OlvexApp {

class BoardPiece;

/// Decides what reacts to the player's fingers, and which moves the board offers. What it doesn't name stays
/// as it is; with `exclusive` it gets the opposite.
class ChangeObjectInteractablityBattleTutStep : public BattleTutStep
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool disable MEMBER Disable)
    /// The slots are the opponent's.
    Q_PROPERTY(bool opponentSlots MEMBER OpponentSlots)
    Q_PROPERTY(QList<int> places MEMBER Slots)
    /// Also the cards that stand there.
    Q_PROPERTY(bool slotCards MEMBER SlotCards)
    /// Indices in the player's hand.
    Q_PROPERTY(QList<int> handCards MEMBER HandCards)
    Q_PROPERTY(bool forBall MEMBER ForBall)
    Q_PROPERTY(bool exclusive MEMBER Exclusive)

public:
    bool Disable = false;
    bool OpponentSlots = false;
    QList<int> Slots;
    bool SlotCards = true;
    QList<int> HandCards;
    bool ForBall = false;
    bool Exclusive = false;

private:
    void Act() override;
    std::optional<bool> IsEnabled(const QList<int>& named, int index) const;
    void ChangeHand() const;
    void ChangeSlots() const;
    void ChangeBall() const;
};

}

#pragma once

#include "Tutorial/Battle/BattleTutStep.h"

class QQuickItem;

/// Steps that highlight or dim parts of the board in a scripted match. Slots and cards are given by their
/// index; with `exclusive` all others get the opposite.
namespace OlvexApp {

class BattleSlot;

/// Dims or outlines cards of the player's hand.
class ChangeHandCardFxBattleTutStep : public BattleTutStep
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool dim MEMBER Dim)
    Q_PROPERTY(bool outline MEMBER Outline)
    Q_PROPERTY(QList<int> indices MEMBER Indices)

public:
    bool Dim = false;
    bool Outline = false;
    QList<int> Indices;

private:
    void Act() override;
};

/// Shows or hides the glow of those cards that have one.
class ChangeHandOutlineVisibilityBattleTutStep : public BattleTutStep
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool visible MEMBER Visible)
    Q_PROPERTY(QList<int> indices MEMBER Indices)
    Q_PROPERTY(bool exclusive MEMBER Exclusive)

public:
    bool Visible = false;
    QList<int> Indices;
    bool Exclusive = false;

private:
    void Act() override;
};

/// Base of the steps that change the outlines of slots and of the cards in them.
class GroundOutlineTutStep : public BattleTutStep
{
    Q_OBJECT
    QML_ANONYMOUS
    Q_PROPERTY(QList<int> places MEMBER Slots)
    /// `slotCards`: also the cards in these slots. With `slotCardsOnly` as well, only the cards.
    Q_PROPERTY(bool slotCards MEMBER SlotCards)
    Q_PROPERTY(bool slotCardsOnly MEMBER SlotCardsOnly)
    Q_PROPERTY(bool exclusive MEMBER Exclusive)

public:
    QList<int> Slots;
    bool SlotCards = false;
    bool SlotCardsOnly = false;
    bool Exclusive = false;

protected:
    void ChangeOutlines(bool self, bool isOn);
    virtual void ChangeOutline(BattleSlot* slot, bool isOn) = 0;
};

/// Hides outlines on the player's side that the board or a step has switched on, or shows them again.
class ChangeGroundOutlineVisiblityBattleTutStep : public GroundOutlineTutStep
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool visible MEMBER Visible)

public:
    ChangeGroundOutlineVisiblityBattleTutStep() { SlotCards = true; }

    bool Visible = false;

private:
    void Act() override { ChangeOutlines(true, Visible); }
    void ChangeOutline(BattleSlot* slot, bool isOn) override;
};

/// Switches outlines on or off, on either side.
class ShowGroundOutlineBattleTutStep : public GroundOutlineTutStep
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool show MEMBER Show)
    Q_PROPERTY(bool opponentSlot MEMBER OpponentSlot)

public:
    bool Show = false;
    bool OpponentSlot = false;

private:
    void Act() override { ChangeOutlines(!OpponentSlot, Show); }
    void ChangeOutline(BattleSlot* slot, bool isOn) override;
};

class ChangeBallOutlineVisiblityBattleTutStep : public BattleTutStep
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool visible MEMBER Visible)

public:
    bool Visible = false;

private:
    void Act() override;
};

class ShowBallOutlineBattleTutStep : public BattleTutStep
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool show MEMBER Show)

public:
    bool Show = false;

private:
    void Act() override;
};

// The panel that shows a card enlarged

class OpenCardInspectBattleTutStep : public BattleTutStep
{
    Q_OBJECT
    QML_ELEMENT
    /// A card of the hand, unless `cardSlot` has a slot of the pitch as its first entry.
    Q_PROPERTY(int cardId MEMBER CardId)
    Q_PROPERTY(QList<int> cardSlot MEMBER CardSlot)
    Q_PROPERTY(bool opponent MEMBER Opponent)
    Q_PROPERTY(bool preventClose MEMBER PreventClose)
    /// Replaces the description of the card's ability.
    Q_PROPERTY(QString descOverrideTextId MEMBER DescOverrideTextId)

public:
    int CardId = 0;
    QList<int> CardSlot;
    bool Opponent = false;
    bool PreventClose = false;
    QString DescOverrideTextId;

private:
    void Act() override;
    BattleCard& Card() const;
};

class ControlCardInspectCloseBattleTutStep : public BattleTutStep
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool canClose MEMBER CanClose)

public:
    bool CanClose = false;

private:
    void Act() override;
};

class CloseCardInspectBattleTutStep : public BattleTutStep
{
    Q_OBJECT
    QML_ELEMENT

private:
    void Act() override;
};

}

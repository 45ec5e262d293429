#pragma once

#include "Tutorial/Battle/BoardTutSteps.h"

/// Steps that bring cards onto the pitch of a scripted match, change them and take them away.
namespace OlvexApp {

/// A card in a slot, with the catalogue's attack and defense unless others are given.
class GroundCard : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int slot MEMBER Slot)
    /// A card of the catalogue. Below 0 the slot is emptied.
    Q_PROPERTY(int cardId MEMBER CardId)

    // Only for `ChangeGroundAdvancedBattleTutStep`, where `cardId` 0 means the card that stands in the slot.
    Q_PROPERTY(int attack MEMBER Attack)
    Q_PROPERTY(int defense MEMBER Defense)
    Q_PROPERTY(bool exhausted MEMBER Exhausted)

public:
    int Slot = 0;
    int CardId = 0;
    int Attack = -1;
    int Defense = -1;
    bool Exhausted = false;
};

/// Adds and removes cards until a side's slots have exactly these.
class ChangeGroundBattleTutStep : public SideTutStep
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQmlListProperty<OlvexApp::GroundCard> ground READ GroundList CONSTANT)
    /// What isn't named stays as it is.
    Q_PROPERTY(bool changeVsSet MEMBER ChangeVsSet)
    /// The player can't touch the slots that are named, nor their cards.
    Q_PROPERTY(bool disableIntractability MEMBER DisableIntractability)
    Q_CLASSINFO("DefaultProperty", "ground")

public:
    QList<GroundCard*> Ground;
    bool ChangeVsSet = false;
    bool DisableIntractability = false;

protected:
    virtual void Put(const GroundCard& card) const { Deploy(card.Slot, card.CardId); }
    void Deploy(int slot, int cardId, int attack = -1, int defense = -1, bool isExhausted = false) const;

private:
    void Act() override;
    void Discard(int slot) const;
    QQmlListProperty<GroundCard> GroundList() { return {this, &Ground}; }
};

/// Can also change cards that stay where they are.
class ChangeGroundAdvancedBattleTutStep : public ChangeGroundBattleTutStep
{
    Q_OBJECT
    QML_ELEMENT

private:
    void Put(const GroundCard& card) const override;
};

/// A card goes from the hand to the pitch.
class DropCardBattleTutStep : public SideTutStep
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int slot MEMBER Slot)
    Q_PROPERTY(int cardId MEMBER Id)
    /// `cardId` is an index in the player's hand.
    Q_PROPERTY(bool isHandIndex MEMBER IsHandIndex)

public:
    int Slot = 0;
    int Id = 0;
    bool IsHandIndex = false;

private:
    void Act() override;
};

class SwapCardsBattleTutStep : public SideTutStep
{
    Q_OBJECT
    QML_ELEMENT
    /// The card's slot, and the one it goes to. A card that stands there takes its place.
    Q_PROPERTY(int from MEMBER From)
    Q_PROPERTY(int to MEMBER To)

public:
    int From = 0;
    int To = 0;

private:
    void Act() override;
};

class ChangeExhaustCardBattleTutStep : public SideTutStep
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int slot MEMBER Slot)
    Q_PROPERTY(bool exhaust MEMBER Exhaust)

public:
    int Slot = 0;
    bool Exhaust = false;

private:
    void Act() override;
};

}

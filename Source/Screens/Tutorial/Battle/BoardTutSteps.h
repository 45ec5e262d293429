#pragma once

#include "Tutorial/Battle/BattleTutStep.h"

#include <QQmlListProperty>

/// Steps that change the board of a scripted match. They don't wait for its animations. `player` always means
/// the player's own side.
namespace OlvexApp {

class BoardTutStep : public BattleTutStep
{
    Q_OBJECT
    QML_ANONYMOUS

public:
    bool ChangesState() const override { return true; }
};

class SideTutStep : public BoardTutStep
{
    Q_OBJECT
    QML_ANONYMOUS
    Q_PROPERTY(bool player MEMBER Player)

public:
    bool Player = false;

protected:
    int PlayerId() const { return GetPlayerId(Player); }
};

// The pitch and the ball

class ChangeSideBattleTutStep : public BoardTutStep
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int playSide MEMBER PlaySide)

public:
    void Play() override;

    int PlaySide = MatchWords::Center;

private:
    void Act() override;
};

class ChangeBallPositionBattleTutStep : public BoardTutStep
{
    Q_OBJECT
    QML_ELEMENT
    /// The slot is on the player's side.
    Q_PROPERTY(bool playerPosition MEMBER PlayerPosition)
    Q_PROPERTY(int ballSlot MEMBER BallSlot)
    /// Neither side has the ball.
    Q_PROPERTY(bool none MEMBER None)

public:
    void Play() override;

    bool PlayerPosition = false;
    int BallSlot = 0;
    bool None = false;

private:
    void Act() override;
};

/// Sets where the ball rests while neither side has it: in a goal or, with `reset`, in its usual place.
class SetBallIdlePositionInsideGoalBattleTutStep : public BattleTutStep
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool playerGoal MEMBER PlayerGoal)
    Q_PROPERTY(bool reset MEMBER Reset)

public:
    bool PlayerGoal = false;
    bool Reset = false;

private:
    void Act() override;
};

// The hands

class HandCard : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int cardId MEMBER CardId)
    Q_PROPERTY(bool deployable MEMBER Deployable)

public:
    int CardId = 0;
    bool Deployable = false;
};

class HandTutStep : public BoardTutStep
{
    Q_OBJECT
    QML_ANONYMOUS
    Q_PROPERTY(QQmlListProperty<OlvexApp::HandCard> cards READ CardList CONSTANT)
    Q_CLASSINFO("DefaultProperty", "cards")

public:
    QList<HandCard*> Cards;

protected:
    std::vector<BattleEngine::CardDto> CardDtos() const;
    void AllowDeployables() const;

private:
    QQmlListProperty<HandCard> CardList() { return {this, &Cards}; }
};

/// Adds and removes cards until the player's hand has exactly these.
class ChangePlayerHandBattleTutStep : public HandTutStep
{
    Q_OBJECT
    QML_ELEMENT
    /// The player can't touch these cards.
    Q_PROPERTY(bool disableIntractability MEMBER DisableIntractability)

public:
    void Play() override;

    bool DisableIntractability = false;

private:
    void Act() override { SetHand(false); }
    void SetHand(bool animate) const;
};

/// The cards come from the player's draw pile.
class AddToPlayerHandBattleTutStep : public HandTutStep
{
    Q_OBJECT
    QML_ELEMENT

private:
    void Act() override;
};

class ChangeOpponentHandBattleTutStep : public BoardTutStep
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int handCount MEMBER HandCount)

public:
    int HandCount = 0;

private:
    void Act() override;
};

// The numbers around the board

class ChangeEnergyBattleTutStep : public SideTutStep
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int energy MEMBER Energy)

public:
    int Energy = 0;

private:
    void Act() override;
};

class ChangeDrawPileBattleTutStep : public SideTutStep
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int count MEMBER Count)

public:
    int Count = 0;

private:
    void Act() override;
};

class ChangeScoreBattleTutStep : public SideTutStep
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int score MEMBER Score)

public:
    int Score = 0;

private:
    void Act() override;
};

// Turns and rounds

class ChangeTurnBattleTutStep : public BoardTutStep
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool playerTurn MEMBER PlayerTurn)
    /// The player attacks in this round.
    Q_PROPERTY(bool attacker MEMBER Attacker)
    Q_PROPERTY(int phase MEMBER Phase)
    /// The turn ends, and no other begins.
    Q_PROPERTY(bool none MEMBER None)

public:
    bool PlayerTurn = false;
    bool Attacker = false;
    int Phase = MatchWords::Positioning;
    bool None = false;

private:
    void Act() override;
};

class ChangeRoundBattleTutStep : public BoardTutStep
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int round MEMBER Round)

public:
    int Round = 0;

private:
    void Act() override;
};

// What the end of the match has to know

class BagAddPassCountBattleTutStep : public BattleTutStep
{
    Q_OBJECT
    QML_ELEMENT

private:
    void Act() override;
};

/// For a match in which the player may choose who scores: `EndTheMatchBattleTutStep` can replace the old
/// scorer by the new one.
class BagAddGoalScorerChangeBattleTutStep : public BattleTutStep
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int oldScorerId MEMBER OldScorerId)
    Q_PROPERTY(int newScorerId MEMBER NewScorerId)

public:
    int OldScorerId = 0;
    int NewScorerId = 0;

private:
    void Act() override;
};

}

#pragma once

#include <QQmlEngine>

namespace OlvexApp {

/// Enums for the steps of a scripted match: `slot: Match.TopMid`. Their values are those of the battle
/// screen's own enums.
class MatchWords : public QObject
{
    Q_OBJECT
    QML_NAMED_ELEMENT(Match)
    QML_UNCREATABLE("It only has names.")

public:
    /// As `EMatchSlot`.
    enum Slot
    {
        TopLeft,
        TopMid,
        TopRight,
        BotLeft,
        BotMid,
        BotRight,
        GoalKeeper
    };
    Q_ENUM(Slot)

    /// As `EMatchRoundPhase`.
    enum Phase
    {
        Positioning,
        Action
    };
    Q_ENUM(Phase)

    /// As `EPlaySide`.
    enum PlaySide
    {
        Center,
        Self,
        Opponent,
        SelfGoal,
        OpponentGoal
    };
    Q_ENUM(PlaySide)

    /// As `PersonalAttribute`. Flags: `Match.Speed | Match.Power`.
    enum Attribute
    {
        Control = 1,
        Speed = 2,
        Accuracy = 4,
        Power = 8,
        Leadership = 16
    };
    Q_ENUM(Attribute)
};

}

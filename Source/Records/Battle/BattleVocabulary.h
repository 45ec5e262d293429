#pragma once

#include <boost/describe/enum.hpp>

/// A battle in the words of its screen, which sees everything from the local player's side.
namespace OlvexApp {

/// The seven places of a side: forwards, backs, goalkeeper, each row from left to right.
BOOST_DEFINE_ENUM_CLASS(EMatchSlot, TopLeft, TopMid, TopRight, BotLeft, BotMid, BotRight, GoalKeeper)

/// Where the ball is.
BOOST_DEFINE_ENUM_CLASS(EPlaySide, Center, Self, Opponent, SelfGoal, OpponentGoal)

/// Who has won.
BOOST_DEFINE_ENUM_CLASS(EMatchResult, Draw, Self, Opponent)

// Abilities, as the client's own records number them.

BOOST_DEFINE_ENUM_CLASS(EAbilityEvent, Passive, Use, OnDeploy, OnThirdClub, OnBackrowDeploy, OnThirdPass,
                        OnDiscard, OnGoalScored, OnBallReceive, OnBallPass, OnSwap, OnReplace, OnReplaced,
                        OnSecondClub, OnSecondPass, OnGoalReceive, OnCounterAttack, OnRoundStart)

BOOST_DEFINE_ENUM_CLASS(EAbilityFunction, AddEnergy, RemoveEnergy, StealEnergy, BoostAttack, BoostDefence,
                        BoostAttackDefence, Exhaust, Cleanse, DrawCard, Resilience, Revitalizer, Recall, Stun)

enum class EAbilityTeamTarget
{
    Selection_SelectOneCard = 0,
    Positional_LeftLane = 100,
    Positional_RightLane,
    Positional_BothLanes,
    Positional_Wingers,
    Positional_LeftWing,
    Positional_RightWing,
    Positional_Fullbacks,
    Positional_LeftBack,
    Positional_RightBack,
    Positional_CenterLane,
    Positional_CenterFront,
    Positional_CenterSupport,
    Positional_FrontRow,
    Positional_SupportRow,
    Positional_All,
    Relative_ToTheLeft = 200,
    Relative_ToTheRight,
    Relative_Adjacent,
    Relative_Behind,
    Relative_InFrontOf,
    Relative_SameRow,
    Relative_SameLane,
    Relative_Self
};

enum class EAbilityEnemyTarget
{
    Selection_SelectOneCard = 0,
    Positional_LeftLane = 100,
    Positional_RightLane,
    Positional_BothLanes,
    Positional_Wingers,
    Positional_LeftWing,
    Positional_RightWing,
    Positional_Fullbacks,
    Positional_LeftBack,
    Positional_RightBack,
    Positional_CenterLane,
    Positional_CenterFront,
    Positional_CenterSupport,
    Positional_FrontRow,
    Positional_SupportRow,
    Positional_All,
    Relative_AcrossMe = 200,
    Relative_SameRow,
    Relative_SameLane
};

}

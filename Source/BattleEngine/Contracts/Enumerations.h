/*
 * Defines the vocabulary that the battle records share, and lets code turn values into names and
 * back through Boost.Describe. BOOST_DEFINE_ENUM_CLASS defines and describes an enumeration in one
 * step; those with explicit numbers are written out and described separately. In an enumeration
 * without explicit numbers a new member belongs at the end, because inserting one shifts all that
 * follow. A digit in a name is not the number: SlotId::ALF0 is 1, since None takes 0, and BLF0 is
 * 8. Three enumerations serve as bit sets, and the operators at the end work on those alone.
 */
#pragma once

#include <boost/describe/enum.hpp>

#include <concepts>

/// The enumerations of a battle. Client and server exchange their numbers, and screens build text keys from
/// their names: neither may change. Members without a number of their own count up from 0.
namespace BattleEngine {

// The board

BOOST_DEFINE_ENUM_CLASS(TeamId, A, B)

/// Side, lane (left, centre, right) and row (forward, back), or goalkeeper, then the place within the side.
BOOST_DEFINE_ENUM_CLASS(SlotId, None, ALF0, ACF1, ARF2, ALB3, ACB4, ARB5, AGK6, BLF0, BCF1, BRF2, BLB3, BCB4,
                        BRB5, BGK6)

BOOST_DEFINE_ENUM_CLASS(SlotType, Forward, Back, Goalkeeper)
BOOST_DEFINE_ENUM_CLASS(SlotLane, Left, Center, Right, Goalkeeper)
BOOST_DEFINE_ENUM_CLASS(BoardPosition, GoalA, PenaltyAreaGoalA, MiddleCircle, PenaltyAreaGoalB, GoalB)
BOOST_DEFINE_ENUM_CLASS(BallCarrierType, MiddleBoard, DeployedCard)

// Flow, turns and permissions

BOOST_DEFINE_ENUM_CLASS(BattleFlowPhase, PreBattle, BattleStart, InitialToss, RoundStart,
                        PlayerNormalTurnStart, PlayerNormalTurnEnd, PlayerFastTurnStart, PlayerFastTurnEnd,
                        DuelStart, DuelResult, RoundEnd, BattleResult)

BOOST_DEFINE_ENUM_CLASS(PermissionGroupType, None, NormalTurnPermissions, FastTurnPermissions, SurrenderOnly)

enum class PermissionType
{
    // The members are single bits, so that one value can hold several permissions: DeployCard,
    // PassTheBall and EndTurn together give 1 + 4 + 64 = 69. A new member needs the next free
    // power of two, 256. None is the empty set, not a bit that can be tested.
    None = 0,
    DeployCard = 1,
    FastDeployCard = 2,
    PassTheBall = 4,
    FastPassTheBall = 8,
    MoveCard = 16,
    UseCard = 32,
    EndTurn = 64,
    Surrender = 128
};
// The list must repeat each member of the enumeration above; one left out still compiles but has
// no name at run time.
BOOST_DESCRIBE_ENUM(PermissionType, None, DeployCard, FastDeployCard, PassTheBall, FastPassTheBall, MoveCard,
                    UseCard, EndTurn, Surrender)

BOOST_DEFINE_ENUM_CLASS(PlayerActionType, DeployCard, PassTheBall, MoveCard, SwapCard, UseCard, EndTurn)
BOOST_DEFINE_ENUM_CLASS(ConnectReason, InitialConnect, StateChecking, Reconnect, ModeratorForcedReconnect,
                        ClientForcedReconnect)
BOOST_DEFINE_ENUM_CLASS(MatchStartResult, Failed, Success)

// Cards

BOOST_DEFINE_ENUM_CLASS(CardZone, InDeck, InHand, OnTheField, SkillFlipDrawn, Discarded)

enum class CardRarity
{
    // Counting starts at 1, so a value-initialised CardRarity is 0, which matches no member and
    // has no name. Records that default the field with empty braces hold that 0 until it is
    // filled.
    Basic = 1,
    Advance = 2,
    Premium = 3
};
BOOST_DESCRIBE_ENUM(CardRarity, Basic, Advance, Premium)

enum class TraitType
{
    // Bits again, since one card can have several traits: Fast with Range is 1 + 4 = 5. The value
    // 5 has no name of its own, so a lookup by name works only for single traits.
    None = 0,
    Fast = 1,
    GoalKeeper = 2,
    Range = 4,
    LongBall = 8,
    LongMove = 16,
    Resilience = 32,
    FootballGrabber = 64
};
BOOST_DESCRIBE_ENUM(TraitType, None, Fast, GoalKeeper, Range, LongBall, LongMove, Resilience, FootballGrabber)

enum class PersonalAttribute
{
    // Has the form of a bit set as well, so test it with HasFlag rather than ==, which fails as
    // soon as a second attribute is set.
    None = 0,
    Control = 1,
    Speed = 2,
    Accuracy = 4,
    Power = 8,
    Leadership = 16
};
BOOST_DESCRIBE_ENUM(PersonalAttribute, None, Control, Speed, Accuracy, Power, Leadership)

BOOST_DEFINE_ENUM_CLASS(CardAbilityUseState, PlayerDoesNotHavePermission, CardNotFound,
                        CardHasNoUsableAbility, NotEnoughEnergy, UseOnCoolDown, UseAvailable)
BOOST_DEFINE_ENUM_CLASS(DiscardReason, GoalScored, Stunned, Replaced, GkRightsRevoked, SkillFlipDrawn)

// Abilities

enum class TriggerType
{
    // These are plain numbers, not bits: OnThirdClub is 3 and has nothing to do with OnUse and
    // OnDeploy, 1 and 2. That is why FlagEnum leaves this type out. No member is 0, so a
    // default-initialised trigger, as in an empty TikiTakaEffectDto, names none of them.
    OnUse = 1,
    OnDeploy = 2,
    OnThirdClub = 3,
    OnBackRowDeploy = 4,
    OnThirdPass = 5,
    OnDiscard = 6,
    OnGoalScore = 7,
    OnBallReceive = 8,
    OnBallPass = 9,
    OnMove = 10,
    OnReplace = 11,
    OnReplaced = 12,
    OnSecondClub = 13,
    OnSecondPass = 14,
    OnGoalReceive = 15,
    OnCounterAttack = 16,
    // The numbers do not follow the subject: the second-club and second-pass triggers stand at 13
    // and 14, far from their third-time counterparts at 3 and 5. Add new triggers after 17 instead
    // of sorting them in.
    OnRoundStart = 17
};
BOOST_DESCRIBE_ENUM(TriggerType, OnUse, OnDeploy, OnThirdClub, OnBackRowDeploy, OnThirdPass, OnDiscard,
                    OnGoalScore, OnBallReceive, OnBallPass, OnMove, OnReplace, OnReplaced, OnSecondClub,
                    OnSecondPass, OnGoalReceive, OnCounterAttack, OnRoundStart)

BOOST_DEFINE_ENUM_CLASS(FunctionType, AddEnergy, RemoveEnergy, StealEnergy, BoostAttack, BoostDefense,
                        BoostAttackDefense, Exhaust, Cleanse, DrawCard, Revitalizer, Recall, Stun)
BOOST_DEFINE_ENUM_CLASS(Positional, LeftLane, RightLane, BothLanes, Wingers, LeftWing, RightWing, Fullbacks,
                        LeftBack, RightBack, CenterLane, CenterFront, CenterSupport, FrontRow, SupportRow,
                        All)
BOOST_DEFINE_ENUM_CLASS(MyTeamRelative, ToTheLeft, ToTheRight, Adjacent, Behind, InFrontOf, SameRow, SameLane,
                        Self)
BOOST_DEFINE_ENUM_CLASS(EnemyTeamRelative, AcrossMe, SameRow, SameLane)

BOOST_DEFINE_ENUM_CLASS(TriggerFailType, BackRowDeployFailure, ReplaceFailure, SecondClubFailure,
                        ThirdClubFailure)
BOOST_DEFINE_ENUM_CLASS(FormationFailType, NoDeployedCardFoundInFormation)
BOOST_DEFINE_ENUM_CLASS(FunctionFailType, NoEnergyToRemove, NoEnergyToSteal, FormationAlreadyExhausted,
                        FormationAlreadyCleansed, NoDeckCardToDraw, CantDrawHandCannotReceiveCard,
                        NoCardToRevitalize, CantRecallBallCarrier)
BOOST_DEFINE_ENUM_CLASS(TraitFailType, ResilienceFailedHandCannotReceiveCard, FootballGrabFailed)

// Effects, energy, duels, results

BOOST_DEFINE_ENUM_CLASS(EffectType, BackRowAttackPenalty, Exhaust, TikiTakaCounter, AbilityUseCooldown,
                        BoostAttack, BoostDefense, BoostAttackDefense)
BOOST_DEFINE_ENUM_CLASS(EffectExpiryType, Permanent, Temporary)
BOOST_DEFINE_ENUM_CLASS(EnergyUpdateReason, Initialization, RoundStartCharge, DeployCost, UseCost, AddEnergy,
                        RemoveEnergy)
BOOST_DEFINE_ENUM_CLASS(DuelResult, AttackerWonDuel, DefenderWonDuel)
BOOST_DEFINE_ENUM_CLASS(DuelConclusionReason, BothDecksAreEmpty, AttackerHasNoBall, DefenderHasNoCard,
                        SkillFlipHasConcluded)
BOOST_DEFINE_ENUM_CLASS(BattleResultType, PlayerAWins, PlayerBWins, DrawnBattle, BattleAbandoned)
BOOST_DEFINE_ENUM_CLASS(BattleEndReason, ReachedMaxGoals, ReachedMaxRounds, PlayerReceivedRedCard,
                        PlayerSurrendered, ModeratorForceStoppedTheBattle)
BOOST_DEFINE_ENUM_CLASS(PlayerScoreType, HandCardDraw, SkillFlipCardDraw, CardDeploy, CardMove, CardSwap,
                        BallPass, AbilityTrigger, Opportunity, ShotBlock, GoalScore, YellowCard)

// Engine modes, recordings, bots

/// Who runs an engine: the server's moderator, or the client of one player.
BOOST_DEFINE_ENUM_CLASS(BattleEngineMode, Moderator, PlayerA, PlayerB)

BOOST_DEFINE_ENUM_CLASS(RecordedCommandType, UserConnect, DeployCard, PassTheBall, MoveCard, UseCard,
                        Surrender, EndTurn, PlayerTurnTimeout, StartBattle, ScenarioRestartPlayerTurn,
                        ContinueBattleAfterDuel)
BOOST_DEFINE_ENUM_CLASS(RecordedCommandRejectionPlace, RejectedByClient, RejectedByModerator)
BOOST_DEFINE_ENUM_CLASS(BotSide, None, Self, Opponent)

enum class PlayerCommands
{
    // Do not cast between this and PlayerActionType: here DeployCard is 1 and PassTheBall 3, there
    // they are 0 and 1.
    DeployCard = 1,
    MoveCard = 2,
    PassTheBall = 3,
    UseCard = 4,
    EndTurn = 5,
    DeployCardRandom = 6,
    MoveCardRandom = 7,
    PassTheBallRandom = 8,
    AllActionsRandom = 9,
    Surrender = 10,
    Help = 11
};
BOOST_DESCRIBE_ENUM(PlayerCommands, DeployCard, MoveCard, PassTheBall, UseCard, EndTurn, DeployCardRandom,
                    MoveCardRandom, PassTheBallRandom, AllActionsRandom, Surrender, Help)

/// Enumerations whose values are sets of their members.
template <class E>
concept FlagEnum =
    std::same_as<E, PermissionType> || std::same_as<E, TraitType> || std::same_as<E, PersonalAttribute>;

// Scoped enumerations have no built-in bit operators, so this goes through int and back. The
// result may be a number without a member, which is valid because the underlying type is int. The
// constraint keeps ordinary enumerations from being combined by mistake.
template <FlagEnum E>
constexpr E operator|(E a, E b)
{
    return static_cast<E>(static_cast<int>(a) | static_cast<int>(b));
}

// True if the two values share at least one bit. For a set of 69, PassTheBall gives 69 & 4 = 4 and
// so true, while MoveCard gives 69 & 16 = 0 and so false.
template <FlagEnum E>
constexpr bool HasFlag(E set, E flag)
{
    // A combined flag therefore asks for any of its bits, not for all of them. Passing None gives
    // false for every set, even the empty one; compare with == None to find an empty set.
    return (static_cast<int>(set) & static_cast<int>(flag)) != 0;
}

}

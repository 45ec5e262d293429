/*
 * Describes a board as the local player sees it, in plain records whose members Boost.Describe
 * lists. `MatchStateChanged` joins the two sides with the round, the phase and the ball, and
 * `MatchStart` wraps such a board with facts about the match and its players. The sides differ in
 * what they reveal: the player's own has the cards of the hand and a target selection, the
 * opponent's only the size of the hand.
 */
#pragma once

#include "Battle/MatchModifiedCard.h"
#include "Realtime/MatchMakingRecords.h"

#include <memory>
#include <vector>

namespace OlvexApp {

// Used only by reference and by pointer here, so the declarations are enough.
class JsonReader;
class Sound;

/// `std::vector<bool>` needs its own function, because its elements have no address.
void ReadJson(JsonReader& reader, std::vector<bool>& list);

BOOST_DEFINE_ENUM_CLASS(EMatchRoundPhase, Positioning, Action)

struct MatchPlayerHandData
{
    // Runs parallel to `Deployable`: the same index means the same card.
    std::vector<int> Id;
    /// Whether each can be deployed.
    std::vector<bool> Deployable;
};
BOOST_DESCRIBE_STRUCT(MatchPlayerHandData, (), (Id, Deployable))

struct MatchTargetSelection
{
    int CardId = 0;
    bool SelfSide = false;
    std::vector<bool> Slots;
};
BOOST_DESCRIBE_STRUCT(MatchTargetSelection, (), (CardId, SelfSide, Slots))

struct MatchBallPosition
{
    bool Self = false;
    // Defaults to `TopLeft`, which is a real place, so a ball without a position has to be an
    // empty `Ball` in `MatchStateChanged`.
    EMatchSlot Placement{};
};
BOOST_DESCRIBE_STRUCT(MatchBallPosition, (), (Self, Placement))

struct MatchStateSelfData
{
    int Energy = 0;
    int Goals = 0;
    int CurrentTurn = 0;
    MatchPlayerHandData Hand;
    int DrawPile = 0;
    int DiscardPile = 0;
    int YellowCards = 0;
    // A slot without a card is an entry whose `Card` is empty.
    std::vector<MatchSlotData> Ground;
    std::optional<MatchTargetSelection> TargetSelection;
};
BOOST_DESCRIBE_STRUCT(MatchStateSelfData, (),
                      (Energy, Goals, CurrentTurn, Hand, DrawPile, DiscardPile, YellowCards, Ground,
                       TargetSelection))

struct MatchStateOpponentData
{
    int Energy = 0;
    int Goals = 0;
    int CurrentTurn = 0;
    int DrawPile = 0;
    int DiscardPile = 0;
    int YellowCards = 0;
    /// How many cards it has.
    int Hand = 0;
    std::vector<MatchSlotData> Ground;
};
BOOST_DESCRIBE_STRUCT(MatchStateOpponentData, (),
                      (Energy, Goals, CurrentTurn, DrawPile, DiscardPile, YellowCards, Hand, Ground))

/// A board in a `MatchStart`.
struct MatchStateChanged
{
    QString Hint;
    std::shared_ptr<MatchStateSelfData> Self;
    std::shared_ptr<MatchStateOpponentData> Opponent;
    // Empty differs from 0 here: round, phase and ball can each be absent, while an unset `Side`
    // is `Center`.
    std::optional<int> Round;
    std::optional<EMatchRoundPhase> Phase;
    std::optional<MatchBallPosition> Ball;
    EPlaySide Side{};
    bool IsAttacker = false;
};
BOOST_DESCRIBE_STRUCT(MatchStateChanged, (), (Hint, Self, Opponent, Round, Phase, Ball, Side, IsAttacker))

/// Isn't used: battles start with a `BattleEngine::BattleReconnectDto`.
struct MatchStart
{
    BattleStreamState::ELobbyRoom Room{};
    std::int64_t StartedTicks = 0;
    int MatchId = 0;
    int MaxRounds = 0;
    int Trophy = 0;
    int OpponentTrophy = 0;
    QString Self;
    QString SelfAvatar;
    QString Opponent;
    QString OpponentAvatar;
    bool OpponentBot = false;
    int MaxTimeout = 0;
    bool IsReconnected = false;
    int SelfCardToss = 0;
    int OpponentCardToss = 0;
    std::shared_ptr<MatchStateChanged> State;

    /// Replaces the sound of the intro.
    Sound* IntroOpenSoundOverride = nullptr;
};
// `IntroOpenSoundOverride` is left out, so it isn't part of the described data.
BOOST_DESCRIBE_STRUCT(MatchStart, (),
                      (Room, StartedTicks, MatchId, MaxRounds, Trophy, OpponentTrophy, Self, SelfAvatar,
                       Opponent, OpponentAvatar, OpponentBot, MaxTimeout, IsReconnected, SelfCardToss,
                       OpponentCardToss, State))

}

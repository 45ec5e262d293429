/*
 * Plays battles between accounts 1 and 2 inside the test process and checks turns, cards, messages
 * and endings. Match ties a seeded random generator, a clock, the rules and the moderator
 * together. A test moves the clock, lets the moderator take the steps that are due, and then acts
 * for whoever has the turn, through BattleClient or SimpleOpponent. The clients record the names
 * of the messages they hear, while scores and cards are read from the moderator's own state. Steps
 * that are due have to run before a test asks for the current player or compares states.
 */
#include "Battle/Battles.h"
#include "BattleClient.h"
#include "Catalogue/Catalogue.h"
#include "Matchmaking/OpponentChoice.h"

#include <QRandomGenerator>

using namespace BattleEngine;
using namespace LocalServer;
using namespace std::chrono_literals;
using testing::Contains;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

/// A battle between the accounts 1 and 2.
struct Match
{
    // The seed fixes the sequence of random numbers drawn by the rules. Shifting by one bit drops
    // the 32-bit value into the range of a non-negative int: 4294967295 becomes 2147483647. The
    // lambda keeps `this`, so a Match has to stay where it was built.
    explicit Match(unsigned seed = 1, const BattleSettingsDto& settings = BattleOptions::WithoutWaits().Rules)
        : Seeds(seed),
          Rules(settings, [this] { return int(Seeds.generate() >> 1); }),
          Moderator(Rules,
                    Rules.Deal({.PlayerId = 1, .Name = "Sara", .Deck = Catalogue::StarterDeck(1)},
                               {.PlayerId = 2, .Name = "Omid", .Deck = Catalogue::StarterDeck(2)}),
                    Clock)
    {}

    // Advance returns true as long as it has taken a step, so this ends when nothing more is due
    // at the clock's present time.
    void AdvanceAll()
    {
        while (Moderator.Advance()) {
        }
    }
    /// Moves the clock second by second, so that each step runs when it is due.
    void Wait(std::chrono::seconds time)
    {
        // Steps already due run before the clock moves: Wait(2s) advances at 0, 1 and 2 seconds,
        // and Wait(0s) just once.
        for (AdvanceAll(); time > 0s; time -= 1s) {
            Clock.Move(1s);
            AdvanceAll();
        }
    }

    // Dereferences the turn info without a check, so call it only while the flow has a current
    // turn.
    int CurrentPlayer() const { return Moderator.CurrentFlow().CurrentTurnInfo()->CurrentPlayerId; }

    // Members are built in this order, and the moderator's initializer needs the three above it:
    // Rules deals the decks, which may draw from Seeds, and Clock is handed over. Moving Moderator
    // up would use them before they exist.
    QRandomGenerator Seeds;
    ServerClock Clock{OlvexApp::UtcClock::now()};
    BattleRules Rules;
    BattleModerator Moderator;
};

}

// Compares both clients with the moderator once per turn rather than after each action, and lets
// the player on turn act until the match is over.
TEST(ModeratorTests, KeepsBothClientsInItsOwnStateThroughWholeMatches)
{
    for (const unsigned seed : {1, 2, 3, 4}) {
        SCOPED_TRACE(seed);
        Match match(seed);
        BattleClient sara(match.Moderator, 1);
        BattleClient omid(match.Moderator, 2);
        for (int turn = -1; !match.Moderator.IsOver();) {
            match.AdvanceAll();
            const Flow& flow = match.Moderator.CurrentFlow();
            // The exchange stores the new number and yields the former one, so the states are
            // compared only when the turn has changed. The initial -1 makes the first pass count
            // as a change.
            if (std::exchange(turn, flow.CurrentTurnNumber()) != flow.CurrentTurnNumber()) {
                SCOPED_TRACE(testing::Message() << "turn " << turn);
                sara.ExpectTheModeratorsState();
                omid.ExpectTheModeratorsState();
            }
            if (flow.IsTurnRunning()) (match.CurrentPlayer() == 1 ? sara : omid).Act();
            // Expectations inside the clients don't stop the test by themselves. This ends it at
            // the first difference, before later turns pile up failures that follow from it.
            ASSERT_FALSE(HasFailure());
        }
        EXPECT_EQ(sara.Messages.last(), "BattleFinish");
        EXPECT_EQ(omid.Messages.last(), "BattleFinish");
        // A refused action is answered with ForceReconnect, so its absence shows that the
        // moderator accepted what the clients did.
        EXPECT_THAT(sara.Messages + omid.Messages, testing::Not(Contains(QString("ForceReconnect"))));
    }
}

TEST(ModeratorTests, TakesAPlayerBackBetweenTwoRounds)
{
    BattleSettingsDto settings = BattleOptions::WithoutWaits().Rules;
    // Without a wait here AdvanceAll would run straight through the end of a round, and the loop
    // below would not see that phase.
    settings.ClientWaitTimes.RoundEndTime = 1;
    Match match(1, settings);
    BattleClient omid(match.Moderator, 2);
    auto sara = std::make_unique<BattleClient>(match.Moderator, 1);
    int returns = 0;
    while (!match.Moderator.IsOver()) {
        match.AdvanceAll();
        const Flow& flow = match.Moderator.CurrentFlow();
        if (flow.IsTurnRunning()) {
            (match.CurrentPlayer() == 1 ? *sara : omid).Act();
        } else if (flow.CurrentBattleFlowPhase() == BattleFlowPhase::RoundEnd) {
            // The new client joins before the old one is destroyed, because the assignment
            // releases the old one last. For a moment both are there for account 1.
            sara = std::make_unique<BattleClient>(match.Moderator, 1);
            ++returns;
            match.Wait(1s);
        }
        sara->ExpectTheModeratorsState();
        ASSERT_FALSE(HasFailure());
    }
    // Guards against an empty success: if the phase were never seen, the state checks would pass
    // without a single return.
    EXPECT_GE(returns, 5);
}

// Lets two equally skilled opponents play five matches per arena and adds up the statistics of
// account 1.
TEST(ModeratorTests, LetsNobodyPassOrMoveInTheFirstArena)
{
    for (const int arena : {1, 6}) {
        Contestant opponent{.Deck = Catalogue::StarterDeck(1)};
        AdaptToArena(opponent, arena);
        int passes = 0;
        int moves = 0;
        for (int seed = 0; seed < 5; ++seed) {
            Match match(seed);
            // In the loop below, `||` stops at the first one that did something: an opponent is
            // asked only when the moderator has no step left, and b only when a does nothing.
            SimpleOpponent a(match.Moderator, 1, match.Clock, 0, opponent.Skill);
            SimpleOpponent b(match.Moderator, 2, match.Clock, 0, opponent.Skill);
            while (!match.Moderator.IsOver()) match.Moderator.Advance() || a.Advance() || b.Advance();
            const PlayerStatsDto& stats = match.Moderator.StateFor(1).ScoreboardDto.PlayerStatsDtoA;
            passes += stats.BallPasses;
            moves += stats.CardMoves + stats.CardSwaps;
        }
        // Checks both directions: the sum has to be zero in arena 1 and above zero in arena 6.
        EXPECT_EQ(passes > 0, arena == 6);
        EXPECT_EQ(moves > 0, arena == 6);
    }
}

// Judges the balance of the game by sums over 50 seeded matches, since a single match may end in
// any way. A change to the rules or to the opponents' choices can shift these sums past the
// limits.
TEST(ModeratorTests, LeadsLivelyMatchesOfSimpleOpponents)
{
    constexpr int Matches = 50;
    int withGoals = 0;
    int typical = 0;
    int duels = 0;
    int blocks = 0;
    for (int seed = 0; seed < Matches; ++seed) {
        Match match(seed);
        SimpleOpponent a(match.Moderator, 1, match.Clock, 0);
        SimpleOpponent b(match.Moderator, 2, match.Clock, 0);
        // The limit turns a match that gets stuck into a failure with its seed instead of an
        // endless loop.
        for (int step = 0; step < 2000 && !match.Moderator.IsOver(); ++step) {
            match.Moderator.Advance();
            a.Advance();
            b.Advance();
        }
        ASSERT_TRUE(match.Moderator.IsOver()) << "seed " << seed;
        const auto& [statsA, statsB] = match.Moderator.StateFor(1).ScoreboardDto;
        const int goals = statsA.Goals + statsB.Goals;
        withGoals += goals > 0;
        typical += goals >= 2 && goals <= 5;
        // The number of the last round is added as the count of duels in this match.
        duels += match.Moderator.CurrentFlow().CurrentRoundNumber();
        blocks += statsA.ShotBlocks + statsB.ShotBlocks;
        EXPECT_EQ(statsA.YellowCards + statsB.YellowCards, 0);
    }
    // For 50 matches this asks for at least 45 with a goal and 35 with two to five goals. With 300
    // duels in all, the blocks would have to lie between 120 and 180.
    EXPECT_GE(withGoals, Matches * 9 / 10);
    EXPECT_GE(typical, Matches * 7 / 10);
    EXPECT_GE(blocks, duels * 4 / 10) << "Defending hardly pays.";
    EXPECT_LE(blocks, duels * 6 / 10) << "Attacking hardly pays.";
}

// Neither client acts, so turns end by time alone. Three cards are given: one to the attacker, one
// to the defender, and a second to the defender, which ends the match well within the five
// minutes.
TEST(ModeratorTests, BooksWhoeverLetsANormalTurnRunOutAndEndsTheMatchAtTheSecondTime)
{
    Match match;
    BattleClient sara(match.Moderator, 1);
    BattleClient omid(match.Moderator, 2);
    match.AdvanceAll();
    const int attacker = match.CurrentPlayer();
    match.Wait(5min);

    ASSERT_TRUE(match.Moderator.IsOver());
    const auto& [statsA, statsB] = match.Moderator.StateFor(1).ScoreboardDto;
    // Nobody had the ball: the defender won it, and had the first turn of the next round.
    EXPECT_EQ((attacker == 1 ? statsA : statsB).YellowCards, 1);
    EXPECT_EQ((attacker == 1 ? statsB : statsA).YellowCards, 2);
    EXPECT_EQ(sara.Messages, omid.Messages);
    sara.ExpectTheModeratorsState();
}

TEST(ModeratorTests, BooksNobodyWhoHasActedInTheTurnThatRunsOut)
{
    Match match;
    BattleClient sara(match.Moderator, 1);
    BattleClient omid(match.Moderator, 2);
    // Reads the scoreboard anew at each call. As it takes the larger count, 0 means that neither
    // player has a card.
    const auto mostCards = [&] {
        const auto& [statsA, statsB] = match.Moderator.StateFor(1).ScoreboardDto;
        return std::max(statsA.YellowCards, statsB.YellowCards);
    };
    match.AdvanceAll();
    // Has to be remembered before the clock moves, because the loop below waits until somebody
    // else has the turn.
    const int first = match.CurrentPlayer();
    (first == 1 ? sara : omid).Act();
    while (match.CurrentPlayer() == first) match.Wait(1s);
    EXPECT_EQ(mostCards(), 0);
    // The counterpart to the check above: once both are idle, cards are given again up to the
    // second one.
    match.Wait(5min);
    EXPECT_EQ(mostCards(), 2) << "nobody has acted since then";
}

TEST(ModeratorTests, SkipsTurnsInWhichNothingCanBePlayed)
{
    // The card with the ball is exhausted: Sara can move the other one, but not pass in her fast turn.
    DeployedCardDto exhausted = CardOn(SlotId::ACF1, 1);
    exhausted.DeployedCardEffectsDto.emplace().ExhaustedEffectDto = ExhaustedEffectDto(1, 9, 9);
    PlayerReconnectDto sara = Side(TeamId::A);
    sara.PlayerCardSetsReconnectDto.FieldCards.Cards = {exhausted, CardOn(SlotId::ALF0, 2)};
    // Omid's goalkeeper can't leave the goal, and the card in his hand costs too much.
    PlayerReconnectDto omid = Side(TeamId::B);
    omid.PlayerCardSetsReconnectDto.FieldCards.Cards = {
        CardOn(SlotId::BGK6, 3, {.TraitTypes = TraitType::GoalKeeper})};
    omid.PlayerCardSetsReconnectDto.HandCards.Cards = {BattleEngine::Card(4, {.DeployEnergyCost = 99})};
    BattleReconnectDto state = StateOf(sara, omid);
    state.PlayerIdA = state.InitialTossDto.FirstPlayerId = 1;
    state.PlayerIdB = 2;
    state.GeneralReconnectDto = {BoardPosition::PenaltyAreaGoalB, 1, 0};

    // Lends only its rules and clock. The moderator under test is the one below, which starts from
    // the prepared state. The default settings keep their waiting times, without which a skipped
    // turn would look like any other.
    Match match(1, BattleRules::DefaultSettings());
    BattleModerator moderator(match.Rules, state, match.Clock);
    // Moves the clock in one leap, unlike Match::Wait, and then runs what has become due. With 0s
    // it runs only what is due already.
    const auto wait = [&](std::chrono::seconds time) {
        match.Clock.Move(time);
        while (moderator.Advance()) {
        }
    };
    // No client joins here, so this takes as long as the wait for a missing player in
    // WaitsForBothPlayersButNotForever.
    wait(20s);
    EXPECT_TRUE(moderator.EndPlayerTurn(EndTurnRequestDto(1, 1)));
    // Turns 2, 3 and 4 may last one second each. If one of them waited for its player, the number
    // would stand still and the next pass would fail.
    for (int turn = 2; turn <= 4; ++turn) {
        wait(0s);
        EXPECT_EQ(moderator.CurrentFlow().CurrentTurnNumber(), turn);
        wait(1s);
    }
    EXPECT_EQ(moderator.CurrentFlow().CurrentBattleFlowPhase(), BattleFlowPhase::DuelStart);
    // A skipped turn must not count as one that Omid let run out.
    EXPECT_EQ(moderator.StateFor(2).ScoreboardDto.PlayerStatsDtoB.YellowCards, 0);
}

TEST(ModeratorTests, HasOnlyTheSenderOfARefusedActionLoadTheStateAgain)
{
    Match match;
    BattleClient sara(match.Moderator, 1);
    BattleClient omid(match.Moderator, 2);
    match.AdvanceAll();
    // The player who is not on turn, so that both requests below come at the wrong time. The
    // second also names a slot number outside the board.
    const int late = match.Moderator.OpponentOf(match.CurrentPlayer());
    BattleClient& refused = late == 1 ? sara : omid;
    BattleClient& other = late == 1 ? omid : sara;
    // A copy from before the refusals; comparing with it shows that the other player hears nothing
    // at all.
    const QStringList heard = other.Messages;

    EXPECT_FALSE(match.Moderator.EndPlayerTurn(EndTurnRequestDto(late, 1)));
    EXPECT_FALSE(match.Moderator.DeployCard(DeployCardRequestDto(late, 1, static_cast<SlotId>(99))));
    EXPECT_EQ(refused.Messages.last(2), QStringList({"ForceReconnect", "ForceReconnect"}));
    EXPECT_EQ(other.Messages, heard);
}

// Checks each limit from both sides: a lone player still waits after 19 seconds and starts after
// 20, two players still wait after 7 and start after 8.
TEST(ModeratorTests, WaitsForBothPlayersButNotForever)
{
    Match apart(1, BattleRules::DefaultSettings());
    BattleClient alone(apart.Moderator, 1);
    apart.Wait(19s);
    EXPECT_THAT(alone.Messages, ElementsAre(QString("StartMatch")));
    apart.Wait(1s);
    EXPECT_THAT(alone.Messages, Contains(QString("RoundStart")));

    Match together(1, BattleRules::DefaultSettings());
    BattleClient sara(together.Moderator, 1);
    BattleClient omid(together.Moderator, 2);
    together.Wait(7s);
    EXPECT_THAT(sara.Messages, ElementsAre(QString("StartMatch")));
    together.Wait(1s);
    EXPECT_THAT(sara.Messages, Contains(QString("RoundStart")));
}

TEST(ModeratorTests, TellsALateComerHowTheMatchEnded)
{
    Match match;
    BattleClient sara(match.Moderator, 1);
    match.AdvanceAll();
    match.Moderator.Surrender(SurrenderRequestDto(1));
    EXPECT_EQ(sara.Messages.last(), "BattleFinish");
    // The next line reads the result at once, so the update has to be complete when this call
    // returns.
    FireAndForget(sara.Battle->UpdateState(ConnectReason::StateChecking));
    EXPECT_EQ(sara.Messages.last(), "StartMatch") << "the match must not end twice for her";

    BattleClient omid(match.Moderator, 2);
    EXPECT_THAT(omid.Messages, ElementsAre(QString("StartMatch"), QString("BattleFinish")));
    EXPECT_FALSE(match.Moderator.IsForgotten());
    // Moving the clock is enough: IsForgotten is asked without another Advance.
    match.Clock.Move(2min);
    EXPECT_TRUE(match.Moderator.IsForgotten());
}

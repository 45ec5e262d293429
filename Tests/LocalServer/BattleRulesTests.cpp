/*
 * Checks the decisions that the moderator's rules take: who wins a duel, how cards are dealt, who
 * attacks and when a match ends. Most tests build a small state or scoreboard by hand, ask one
 * rule and compare the answer with a table. Chance comes from seeds that simply count up, so a
 * failure can be repeated. Duel decisions are also played on the battle engine, since a replica
 * has to be able to carry them out.
 */
#include "Battle/BattleRules.h"
#include "Catalogue/Catalogue.h"
#include "TestBattle.h"

#include <gmock/gmock.h>

#include <set>

using namespace BattleEngine;
using namespace LocalServer;
using testing::ElementsAre;
using testing::SizeIs;

namespace {

// Gives out firstSeed, then the number after it, and so on: RulesOf(5) yields 5, 6, 7. The count
// belongs to one object, so each call of RulesOf starts again from its own seed.
BattleRules RulesOf(int firstSeed = 1)
{
    return BattleRules(BattleRules::DefaultSettings(), [seed = firstSeed]() mutable { return seed++; });
}

/// Assists count where the attribute is that of the cards on the field: accuracy.
CardDto DeckCard(int id, int assist, PersonalAttribute attribute = PersonalAttribute::Accuracy)
{
    return BattleEngine::Card(id, {.PersonalAttribute = attribute, .AssistValue = assist});
}

struct DuelCase
{
    const char* Name;
    /// The forces of the cards in the lane of the ball. Empty if there is no such card.
    std::optional<int> Attack;
    std::optional<int> Defence;
    std::optional<int> Goalkeeper;
    /// The assists of the cards in the decks, from the bottom to the top.
    std::vector<int> AttackersAssists;
    std::vector<int> DefendersAssists;

    DuelResult Result;
    DuelConclusionReason Reason;
    // How many cards each side turns over, not how many remain.
    int AttackersDraws;
    int DefendersDraws;
};

// Found by GoogleTest through the type of its argument. Failures show the name of the case and not
// the bytes of the struct.
void PrintTo(const DuelCase& duel, std::ostream* stream) { *stream << duel.Name; }

class DuelRulesTests : public testing::TestWithParam<DuelCase>
{};

}

TEST_P(DuelRulesTests, DecidesWhoWinsAndWhatIsDrawn)
{
    const DuelCase& duel = GetParam();
    // Each card gets only the value that its side of the duel needs; the other is 0 and cannot add
    // to the result unnoticed.
    const auto onField = [](int attack, int defence) {
        return CardInfoDto{
            .PersonalAttribute = PersonalAttribute::Accuracy, .AttackValue = attack, .DefenseValue = defence};
    };
    PlayerReconnectDto sara = Side(TeamId::A);
    PlayerReconnectDto omid = Side(TeamId::B);
    if (duel.Attack)
        sara.PlayerCardSetsReconnectDto.FieldCards.Cards.push_back(
            CardOn(SlotId::ACF1, 11, onField(*duel.Attack, 0)));
    if (duel.Defence)
        omid.PlayerCardSetsReconnectDto.FieldCards.Cards.push_back(
            CardOn(SlotId::BCB4, 21, onField(0, *duel.Defence)));
    if (duel.Goalkeeper)
        omid.PlayerCardSetsReconnectDto.FieldCards.Cards.push_back(
            CardOn(SlotId::BGK6, 22, onField(0, *duel.Goalkeeper)));
    // Deck ids start at 100 to keep clear of 11, 21 and 22 on the field. The attackers' deck is
    // filled first and the defenders' goes on counting, so no id occurs twice.
    int id = 100;
    for (const int assist : duel.AttackersAssists)
        sara.PlayerCardSetsReconnectDto.DeckCards.Cards.push_back(DeckCard(id++, assist));
    for (const int assist : duel.DefendersAssists)
        omid.PlayerCardSetsReconnectDto.DeckCards.Cards.push_back(DeckCard(id++, assist));
    BattleReconnectDto state = StateOf(sara, omid);
    // Set in every case, also in "WithoutTheBall". There no card 11 is on the field, and that is
    // how the attacker comes to have no ball.
    state.GeneralReconnectDto.CurrentBallCarrierId = 11;

    TestBattle battle(state);
    const DuelRequestDto decision = RulesOf().DecideDuel(1, battle.Battle.GetPlayer(1));
    EXPECT_EQ(decision.DuelResult, duel.Result);
    EXPECT_EQ(decision.DuelConclusionReason, duel.Reason);
    EXPECT_THAT(decision.AttackerSkillFlipCards, SizeIs(duel.AttackersDraws));
    EXPECT_THAT(decision.DefenderSkillFlipCards, SizeIs(duel.DefendersDraws));

    // The cards are the tops of the decks: a replica can draw every one of them.
    battle.Battle.PlayerCreateDuelSimulation(decision);
    // One event for each drawn card of both sides: "AfterATie" needs 2 + 2 = 4.
    EXPECT_THAT(battle.Log->Of<CardDrawnToSkillFlipEventData>(),
                SizeIs(duel.AttackersDraws + duel.DefendersDraws));
}

using enum DuelResult;
using enum DuelConclusionReason;

// The last assist in a list is drawn first and added to the force. "ByTheGoalkeeper": 5 + 0
// against 4 + 2 + 0, so the defender wins. "ByADrawnCard": 4 + 2 against 5 + 0. "AfterATie": 4 + 1
// against 4 + 1, then 5 + 0 against 5 + 1. With one empty deck the other side draws alone: 4 + 0
// is a tie, then 2 more decide. If both run out at a tie, the defender wins. "ByForce" shows that
// a card is drawn even where the forces differ from the start.
static const DuelCase Duels[] = {
    {"WithoutTheBall", {}, 1, {}, {9}, {}, DefenderWonDuel, AttackerHasNoBall, 0, 0},
    {"WithNobodyInTheWay", 1, {}, {}, {}, {9}, AttackerWonDuel, DefenderHasNoCard, 0, 0},
    {"ByForce", 5, 4, {}, {0, 0}, {0, 0}, AttackerWonDuel, SkillFlipHasConcluded, 1, 1},
    {"ByTheGoalkeeper", 5, 4, 2, {0, 0}, {0, 0}, DefenderWonDuel, SkillFlipHasConcluded, 1, 1},
    {"ByTheGoalkeeperAlone", 5, {}, 6, {0}, {0}, DefenderWonDuel, SkillFlipHasConcluded, 1, 1},
    {"ByADrawnCard", 4, 5, {}, {0, 2}, {0, 0}, AttackerWonDuel, SkillFlipHasConcluded, 1, 1},
    {"AfterATie", 4, 4, {}, {0, 0, 1}, {3, 1, 1}, DefenderWonDuel, SkillFlipHasConcluded, 2, 2},
    {"WithOneEmptyDeck", 4, 4, {}, {}, {2, 0}, DefenderWonDuel, SkillFlipHasConcluded, 0, 2},
    {"WithBothDecksEmptyAtATie", 4, 4, {}, {1}, {1}, DefenderWonDuel, BothDecksAreEmpty, 1, 1},
};
// The name becomes the end of the test's name, so it must be unique and consist of letters, digits
// and underscores.
INSTANTIATE_TEST_SUITE_P(All, DuelRulesTests, testing::ValuesIn(Duels),
                         [](const auto& info) { return std::string(info.param.Name); });

TEST(BattleRulesTests, DealsCardsThatNobodyCanRecognise)
{
    // Both get the same deck, so that differences in order can come only from the shuffling.
    const Contestant sara{.PlayerId = 1, .Deck = Catalogue::StarterDeck(1)};
    const Contestant omid{.PlayerId = 2, .Deck = Catalogue::StarterDeck(1)};
    const BattleReconnectDto start = RulesOf().Deal(sara, omid);

    std::set<int> ids;
    std::vector<int> orders[2];
    for (const PlayerReconnectDto* player : {&start.PlayerReconnectDtoA, &start.PlayerReconnectDtoB})
        for (const CardDto& card : player->PlayerCardSetsReconnectDto.DeckCards.Cards) {
            ids.insert(card.CardId);
            // The comparison serves as the index: 0 for player A and 1 for player B.
            orders[player == &start.PlayerReconnectDtoB].push_back(card.CardInfoDto->DigitalCardId);
        }
    // Two decks of 20 cards give 40 ids only if the players share none, although their cards are
    // the same.
    EXPECT_EQ(ids.size(), 40u);
    EXPECT_FALSE(ids.contains(Battle::BallIdleCarrierId));
    // Shuffling may change the order, but it must neither lose nor swap a card.
    EXPECT_THAT(orders[0], testing::UnorderedElementsAreArray(sara.Deck));
    EXPECT_NE(orders[0], orders[1]);
    // A client that knew the seeds could put the opponent's deck into the same order.
    EXPECT_EQ(start.SeedPoolDto.InitialShuffleSeedB, 0);
    // The toss shows a card without its id, so it cannot be linked to a card in the deck.
    EXPECT_EQ(start.InitialTossDto.CardB.CardId, 0);
}

TEST(BattleRulesTests, LetsTheHigherAssistAttackFirst)
{
    // A single deal could name the right player by chance, so seeds 1 to 19 are tried.
    for (int seed = 1; seed < 20; ++seed) {
        const auto toss = RulesOf(seed)
                              .Deal({.PlayerId = 1, .Deck = Catalogue::StarterDeck(1)},
                                    {.PlayerId = 2, .Deck = Catalogue::StarterDeck(2)})
                              .InitialTossDto;
        const int a = toss.CardA.CardInfoDto->AssistValue;
        const int b = toss.CardB.CardInfoDto->AssistValue;
        // Equal assists would leave nobody to attack first, so the toss must not end with such a
        // pair.
        EXPECT_NE(a, b);
        EXPECT_EQ(toss.FirstPlayerId, a > b ? 1 : 2);
    }
}

TEST(BattleRulesTests, GivesTheNextAttackToTheDuelsWinnerOrToWhoConcededAGoal)
{
    // Player 1 attacks in all three rounds. Winning in front of the goal lets him attack again.
    // Winning with the position in goal B means that he has scored, so player 2, who conceded, is
    // next. If the defender wins, player 2 takes the ball and attacks.
    const struct
    {
        DuelResult Result;
        BoardPosition Position;
        int NextAttacker;
        bool DefenderClaimsTheBall;
    } rounds[]{
        {DuelResult::AttackerWonDuel, BoardPosition::PenaltyAreaGoalB, 1, false},
        {DuelResult::AttackerWonDuel, BoardPosition::GoalB, 2, false},
        {DuelResult::DefenderWonDuel, BoardPosition::MiddleCircle, 2, true},
    };
    for (const auto& round : rounds) {
        DuelRequestDto duel;
        duel.AttackerPlayerId = 1;
        duel.DefenderPlayerId = 2;
        duel.DuelResult = round.Result;
        // NextAttacker needs the result of EndRound, so the round is closed first.
        const RoundEndRequestDto end = BattleRules::EndRound(duel, round.Position);
        EXPECT_EQ(end.DefenderClaimedTheBall, round.DefenderClaimsTheBall);
        EXPECT_EQ(BattleRules::NextAttacker(duel, end), round.NextAttacker);
    }
}

TEST(BattleRulesTests, AllowsAGoalkeeperOnlyWhilePlayStandsBeforeItsGoal)
{
    TestBattle battle(StateOf(Side(TeamId::A), Side(TeamId::B)));
    // Starts a round with the given attacker and reads the rights of the other side. With player 1
    // attacking, the goalkeeper of B counts only in front of goal B; the area before goal A is the
    // attacker's own and gives the defender nothing. The last check is the mirror image.
    const auto hasGkRights = [&](int attacker, BoardPosition position) {
        return RulesOf()
            .StartRound(2, battle.Battle.GetPlayer(attacker), position)
            .DefenderRoundStartDto.HasGkRights;
    };
    EXPECT_TRUE(hasGkRights(1, BoardPosition::PenaltyAreaGoalB));
    EXPECT_FALSE(hasGkRights(1, BoardPosition::MiddleCircle));
    EXPECT_FALSE(hasGkRights(1, BoardPosition::PenaltyAreaGoalA));
    EXPECT_TRUE(hasGkRights(2, BoardPosition::PenaltyAreaGoalA));
}

TEST(BattleRulesTests, EndsAMatchByCardsGoalsAndRounds)
{
    // Empty result and reason mean that the match goes on, as at 2:2 after nine rounds with one
    // yellow card. The third goal ends it before the tenth round; after ten rounds the goals
    // decide, and equal goals make a draw. In the last row B leads 2:0 but has two yellow cards,
    // which count as a red one, so A wins: cards go before goals.
    const struct
    {
        int Rounds, GoalsA, GoalsB, YellowB;
        std::optional<BattleResultType> Result;
        std::optional<BattleEndReason> Reason;
    } cases[]{
        {9, 2, 2, 1, {}, {}},
        {3, 3, 2, 0, BattleResultType::PlayerAWins, BattleEndReason::ReachedMaxGoals},
        {10, 1, 2, 0, BattleResultType::PlayerBWins, BattleEndReason::ReachedMaxRounds},
        {10, 1, 1, 0, BattleResultType::DrawnBattle, BattleEndReason::ReachedMaxRounds},
        {3, 0, 2, 2, BattleResultType::PlayerAWins, BattleEndReason::PlayerReceivedRedCard},
    };
    for (const auto& match : cases) {
        ScoreboardDto scoreboard;
        scoreboard.PlayerStatsDtoA.Goals = match.GoalsA;
        scoreboard.PlayerStatsDtoB.Goals = match.GoalsB;
        scoreboard.PlayerStatsDtoB.YellowCards = match.YellowB;
        const BattleResultDto result = RulesOf().ResultAfter(match.Rounds, scoreboard);
        EXPECT_EQ(result.ResultType, match.Result);
        EXPECT_EQ(result.EndReason, match.Reason);
    }
}

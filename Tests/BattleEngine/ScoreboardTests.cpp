/*
 * Raises events through the publisher a scoreboard listens to, then reads the totals back from the
 * scoreboard and its announcements from the log. Player 2 is in the battle and player 3 is not, so
 * counting without a look at the player id would show in the totals.
 */
#include "Rules/Scoreboard.h"
#include "TwoSides.h"

using namespace BattleEngine;

TEST(ScoreboardTest, CountsWhatIsAnnouncedOfItsPlayers)
{
    EventLog log;
    BattleEventPublisher events(log, QUuid());
    ScoreboardDto start;
    start.PlayerStatsDtoA.PlayerId = 1;
    start.PlayerStatsDtoB.PlayerId = 2;
    start.PlayerStatsDtoB.GoalScorerCardIds = {500};
    const Scoreboard scoreboard(start, events);

    // Each player gets twelve events. Those of player 2 give twelve of the 13 announcements below,
    // and those of player 3 must give none.
    for (const int playerId : {2, 3}) {
        // Three cards in one event raise the count by 3 but make one announcement.
        events.OnCardsDrawnToHand.Raise({{playerId, "Omid"}, {Card(1), Card(2), Card(3)}, 0});
        events.OnCardDrawnToSkillFlip.Raise({{playerId, "Omid"}});
        events.OnCardDeployed.Raise({{playerId, "Omid"}, 1, {}});
        events.OnCardMoved.Raise({{playerId, "Omid"}});
        events.OnCardsSwapped.Raise({{playerId, "Omid"}});
        events.OnBallPassed.Raise({{playerId, "Omid"}});
        events.OnAbilityTriggerRaised.Raise({{playerId, "Omid", 1}});
        events.OnGoalOpportunityCreated.Raise({{playerId, "Omid"}});
        events.OnCounterAttacked.Raise({{playerId, "Omid"}});
        events.OnGoalScored.Raise({{playerId, "Omid"}, 1, true, 501});
        // A goal without a card counts as a goal but adds no scorer.
        events.OnGoalScored.Raise({{playerId, "Omid"}, 2, false, {}});
        events.OnPlayerReceivedYellowCard.Raise({{playerId, "Omid"}, 1});
    }

    const auto& [sara, omid] = scoreboard.ToDto();
    EXPECT_EQ(omid.HandCardDraws, 3);
    for (const auto counter :
         {&PlayerStatsDto::SkillFlipCardDraws, &PlayerStatsDto::CardDeploys, &PlayerStatsDto::CardMoves,
          &PlayerStatsDto::CardSwaps, &PlayerStatsDto::BallPasses, &PlayerStatsDto::AbilityTriggers,
          &PlayerStatsDto::Opportunities, &PlayerStatsDto::ShotBlocks, &PlayerStatsDto::YellowCards}) {
        EXPECT_EQ(omid.*counter, 1);
        EXPECT_EQ(sara.*counter, 0);
    }
    // Scorer 500 from the start does not count here: the 2 comes from the two events.
    EXPECT_EQ(scoreboard.GetPlayerGoalCount(2), 2);
    EXPECT_THAT(omid.GoalScorerCardIds, testing::ElementsAre(500, 501));
    // Its own first announcement, and one for each count.
    EXPECT_EQ(log.Of<ScoreboardUpdatedEventData>().size(), 13u);
}

/*
 * Builds the end of a scripted match from values set in QML and hands it to the board as if a
 * finished match had been reported. Each data object converts its own part: result and reason, the
 * statistics of a side, and the predicted rewards as JSON. Play joins these with what earlier
 * steps have noted in the tutorial context, and passes the whole to the board before it performs
 * the step.
 */
#include "Tutorial/Battle/MatchEndTutStep.h"

#include "Battle/BattleMenu.h"
#include "Battle/MatchEnd.h"
#include "Battle/MatchRewardDTO.h"
#include "JsonHelper.h"
#include "Tutorial/TutorialGameContext.h"

using namespace BattleEngine;

namespace OlvexApp {

BattleResultDto MatchEndData::ToDto() const
{
    const auto type = [this] {
        switch (EMatchResult(m_Result)) {
        case EMatchResult::Draw: return BattleResultType::DrawnBattle;
        case EMatchResult::Self: return BattleResultType::PlayerAWins;
        case EMatchResult::Opponent: return BattleResultType::PlayerBWins;
        }
        // An unknown result is an error, whereas an unknown reason below falls back to the round
        // limit.
        throw ArgumentOutOfRangeException(QStringLiteral("No match ends with result %1.").arg(m_Result));
    };
    const auto reason = [this] {
        switch (EMatchEndReason(m_Reason)) {
        case EMatchEndReason::Finished: return BattleEndReason::ReachedMaxGoals;
        case EMatchEndReason::RedCard: return BattleEndReason::PlayerReceivedRedCard;
        case EMatchEndReason::Surrendered: return BattleEndReason::PlayerSurrendered;
        }
        return BattleEndReason::ReachedMaxRounds;
    };
    return {true, type(), reason()};
}

PlayerStatsDto MatchEndStats::ToDto(int playerId) const
{
    // CardsPlayed fills both draws and deploys, so 5 cards played are shown as 5 of each. The goal
    // count comes from the scorer list and can't disagree with it.
    return {.PlayerId = playerId,
            .HandCardDraws = CardsPlayed,
            .CardDeploys = CardsPlayed,
            .CardMoves = CardsMoved,
            .BallPasses = Passes,
            .AbilityTriggers = AbilitiesUsed,
            .Opportunities = Opportunities,
            .ShotBlocks = Clearances,
            .Goals = int(GoalScorers.size()),
            .GoalScorerCardIds = {GoalScorers.begin(), GoalScorers.end()}};
}

RewardPrediction MatchRewardPrediction::ToJson() const
{
    MatchRewardPredictionDTO prediction;
    prediction.Reward = std::make_shared<MatchRewardDTO>();
    // A draw gets the current trophies, since it changes nothing.
    prediction.CurrentTrophy = prediction.TiedTrophy = m_CurrentTrophy;
    prediction.WiningTrophy = m_WiningTrophy;
    prediction.LossingTrophy = m_LossingTrophy;
    for (const MatchRewardItem* const item : m_Items)
        prediction.Reward->Items.push_back(std::make_shared<MatchRewardDTO::Item>(
            MatchRewardDTO::Item{EResourceType(item->ResourceType), item->Amount}));
    return RewardPrediction(JsonHelper::SerializeUTF8(prediction));
}

/// Gives one goal of the old scorer to the new one. The player's goals are searched first.
static void Exchange(int oldScorer, int newScorer, PlayerStatsDto& player, PlayerStatsDto& opponent)
{
    // Pointers, so that the goal is changed in the caller's statistics and not in a copy.
    for (PlayerStatsDto* const side : {&player, &opponent}) {
        const auto goal = std::ranges::find(side->GoalScorerCardIds, oldScorer);
        if (goal == side->GoalScorerCardIds.end()) continue;
        *goal = newScorer;
        // One change moves one goal: with scorers 4, 4 and 9, changing 4 to 7 gives 7, 4 and 9. If
        // neither side has the old scorer, nothing happens.
        return;
    }
}

void EndTheMatchBattleTutStep::Play()
{
    // These are fresh copies, so the additions below leave m_Data as it was and don't pile up if
    // the step is played again.
    PlayerStatsDto player = m_Data.Player.ToDto(GetPlayerId(true));
    PlayerStatsDto opponent = m_Data.Opponent.ToDto(GetPlayerId(false));
    // Passes noted in the context are added to the scripted number, and only for the player.
    player.BallPasses += Context().BagPassCount();
    if (m_GhangeGoalScorerByBagData) {
        const auto changes = Context().BagGoalScorerChanges();
        for (auto change = changes.begin(); change != changes.end(); ++change)
            Exchange(change.key(), *change, player, opponent);
    }
    BattleFinishedEventData end;
    end.BattleResultDto = m_Data.ToDto();
    // The statistics are moved away here, so every correction to them has to come earlier.
    end.ScoreboardDto = {std::move(player), std::move(opponent)};
    end.BattleRewardPredictionA = m_Data.RewardPrediction.ToJson();
    Board().SetEnd(end, BattleStreamState::ELobbyRoom::Mmr, {});
    Perform();
}

}

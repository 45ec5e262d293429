#include "Rules/Scoreboard.h"

namespace BattleEngine {

Scoreboard::Scoreboard(const ScoreboardDto& scoreboard, BattleEventPublisher& eventPublisher)
    : m_Scoreboard(scoreboard),
      m_EventPublisher(eventPublisher)
{
    m_EventPublisher.OnScoreboardChanged.Raise({{}, Summary(m_Scoreboard)});

    auto& events = m_EventPublisher;
    events.OnCardsDrawnToHand.RegisterActionToEvent([this](const CardsDrawnToHandEventData& event) {
        IncreasePlayerNumber(event.PlayerId, &PlayerStatsDto::HandCardDraws,
                             static_cast<int>(event.DrawnCards.size()));
    });
    Count(events.OnCardDrawnToSkillFlip, &PlayerStatsDto::SkillFlipCardDraws);
    Count(events.OnCardDeployed, &PlayerStatsDto::CardDeploys);
    Count(events.OnCardMoved, &PlayerStatsDto::CardMoves);
    Count(events.OnCardsSwapped, &PlayerStatsDto::CardSwaps);
    Count(events.OnBallPassed, &PlayerStatsDto::BallPasses);
    Count(events.OnAbilityTriggerRaised, &PlayerStatsDto::AbilityTriggers);
    Count(events.OnGoalOpportunityCreated, &PlayerStatsDto::Opportunities);
    Count(events.OnCounterAttacked, &PlayerStatsDto::ShotBlocks);
    events.OnGoalScored.RegisterActionToEvent([this](const GoalScoredEventData& event) {
        IncreasePlayerNumber(event.PlayerId, &PlayerStatsDto::Goals);
        PlayerStatsDto* stats = FindPlayerStats(event.PlayerId);
        if (stats && event.GoalScorerCardId) stats->GoalScorerCardIds.push_back(*event.GoalScorerCardId);
    });
    Count(events.OnPlayerReceivedYellowCard, &PlayerStatsDto::YellowCards);
}

template <class Event>
void Scoreboard::Count(BattleEventPublisher::Trigger<Event>& trigger, Counter counter)
{
    trigger.RegisterActionToEvent(
        [this, counter](const Event& event) { IncreasePlayerNumber(event.PlayerId, counter); });
}

void Scoreboard::IncreasePlayerNumber(int playerId, Counter counter, int amount)
{
    PlayerStatsDto* stats = FindPlayerStats(playerId);
    if (!stats) return;
    stats->*counter += amount;
    m_EventPublisher.OnScoreboardChanged.Raise({{}, Summary(m_Scoreboard)});
}

int Scoreboard::GetPlayerNumber(int playerId, Counter counter) const
{
    const auto& [a, b] = m_Scoreboard;
    return playerId == a.PlayerId ? a.*counter : playerId == b.PlayerId ? b.*counter : 0;
}

PlayerStatsDto* Scoreboard::FindPlayerStats(int playerId)
{
    auto& [a, b] = m_Scoreboard;
    return playerId == a.PlayerId ? &a : playerId == b.PlayerId ? &b : nullptr;
}

}

/*
 * Records a battle as text by listening to its events. The listeners replace the stored summaries
 * and counts with the latest ones, and `Render` joins the texts on request. Counts and hands are
 * kept only for the two players whose ids were set from outside.
 */
#include "Rules/BattleConsole.h"

#include "Log.h"

namespace BattleEngine {

namespace {

/// Two summaries, which are joined only when somebody reads them.
struct JoinedSummaries
{
    Summary First;
    const char* Between;
    Summary Second;

    QString ToString() const { return First.ToString() + Between + Second.ToString(); }
};

}

// The listeners keep a pointer to this console, so it must stay at its address for as long as the
// publisher raises events.
BattleConsole::BattleConsole(BattleEngineMode mode, DebugLevel level, BattleEventPublisher& publisher)
    : m_Title("Battle " + OlvexApp::EnumName(mode)),
      m_Debug(level)
{
    publisher.OnDebugLogGenerated.RegisterActionToEvent({this, &BattleConsole::OnDebugLogGenerated});
    publisher.OnBoardChanged.RegisterActionToEvent(
        [this](const BoardUpdatedEventData& event) { m_BoardState = event.BoardSummary; });
    publisher.OnScoreboardChanged.RegisterActionToEvent(
        [this](const ScoreboardUpdatedEventData& event) { m_ScoreboardState = event.ScoreboardSummary; });
    publisher.OnFlowUpdated.RegisterActionToEvent({this, &BattleConsole::OnFlowUpdated});
    publisher.OnHandUpdated.RegisterActionToEvent({this, &BattleConsole::OnHandUpdated});
    publisher.OnDeckUpdated.RegisterActionToEvent([this](const DeckUpdatedEventData& event) {
        // Events of a player who isn't being watched find no state and are dropped.
        if (auto* const player = FindPlayer(event.PlayerId)) player->DeckCardCount = event.DeckCardCount;
    });
    publisher.OnDiscardPileUpdated.RegisterActionToEvent([this](const DiscardPileUpdatedEventData& event) {
        if (auto* const player = FindPlayer(event.PlayerId))
            player->DiscardPileCardCount = event.DiscardPileCardCount;
    });
    publisher.OnEnergyUpdated.RegisterActionToEvent([this](const EnergyUpdatedEventData& event) {
        if (auto* const player = FindPlayer(event.PlayerId)) player->Energy = event.EnergyAmount;
    });
    publisher.OnDuelCompleted.RegisterActionToEvent({this, &BattleConsole::OnDuelCompleted});
}

void BattleConsole::FinishTheBattle(const QString& battleResult) const
{
    OlvexApp::Log::Trace('[' + m_Title +
                         "] ================== Battle Is Finished ========================\r\n" +
                         battleResult + "\r\n==============================================================");
}

QString BattleConsole::Render() const
{
    return QStringList{BoardState(), m_FlowState.ToString(), m_ScoreboardState.ToString(), LastDuelState()}
        .join("\r\n");
}

void BattleConsole::OnDebugLogGenerated(const DebugLogEventData& event)
{
    // `Debug` keeps everything, `Critical` only the critical messages, and `None` nothing.
    if (m_Debug == DebugLevel::Debug || (m_Debug == DebugLevel::Critical && event.IsCritical))
        m_DebugLogs.emplace_back(event.Color, "\r\n" + event.LogMessage);
}

void BattleConsole::OnFlowUpdated(const FlowUpdatedEventData& event)
{
    // With the history on, the new summary wraps the earlier one. The chain grows by one link with
    // each update, and reading it walks through them all.
    m_FlowState = HoldFlowHistory ? Summary(JoinedSummaries{m_FlowState, "\r\n", event.FlowSummary})
                                  : event.FlowSummary;
}

void BattleConsole::OnHandUpdated(const PlayerHandUpdatedEventData& event)
{
    // The two sides are recorded differently: the full hand for one's own player, but just the
    // number of cards for the opponent.
    if (event.PlayerId == MyPlayer.PlayerId)
        MyPlayer.Hand = event.HandSummary;
    else if (event.PlayerId == OpponentPlayer.PlayerId)
        OpponentPlayer.HandCardCount = event.FinalHandCardCount;
}

void BattleConsole::OnDuelCompleted(const DuelCompletedEventData& event)
{
    // The board summary is the last one announced. The battle raises this event before it moves
    // play, so the text shows the position before the duel took effect.
    m_LastDuelState = Summary(
        JoinedSummaries{event.DuelCompleteSummary, "\r\nBoard before Resolving the duel: ", m_BoardState});
}

BattleConsole::PlayerState* BattleConsole::FindPlayer(int playerId)
{
    // If both ids are the same, `MyPlayer` is found.
    if (playerId == MyPlayer.PlayerId) return &MyPlayer;
    return playerId == OpponentPlayer.PlayerId ? &OpponentPlayer : nullptr;
}

}

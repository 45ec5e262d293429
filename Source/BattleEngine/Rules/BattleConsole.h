#pragma once

#include "Rules/BattleEventPublisher.h"

namespace BattleEngine {

/// The state of a battle as text, for debugging. No rule reads any of this.
class BattleConsole
{
public:
    enum class DebugLevel
    {
        None,
        Critical,
        Debug
    };

    struct PlayerState
    {
        /// Whose state this is. Set it for debugging: until then, nothing is recorded.
        int PlayerId = -1;
        /// Recorded only for `MyPlayer`.
        Summary Hand;
        /// Recorded only for `OpponentPlayer`.
        int HandCardCount = 0;
        int DeckCardCount = 0;
        int DiscardPileCardCount = 0;
        int Energy = 0;
    };

    BattleConsole(BattleEngineMode mode, DebugLevel level, BattleEventPublisher& publisher);
    BattleConsole(const BattleConsole&) = delete;

    /// Writes to the log how the battle ended.
    void FinishTheBattle(const QString& battleResult) const;

    /// The board, the flow, the score and the last duel.
    QString Render() const;

    QString BoardState() const { return m_BoardState.ToString(); }
    /// The last duel, and the board at that moment.
    QString LastDuelState() const { return m_LastDuelState.ToString(); }
    const std::vector<std::pair<ConsoleColor, QString>>& DebugLogs() const { return m_DebugLogs; }

    PlayerState MyPlayer;
    PlayerState OpponentPlayer;
    /// Keeps every phase of the battle, and not only the last one.
    bool HoldFlowHistory = false;

private:
    void OnDebugLogGenerated(const DebugLogEventData& event);
    void OnFlowUpdated(const FlowUpdatedEventData& event);
    void OnHandUpdated(const PlayerHandUpdatedEventData& event);
    void OnDuelCompleted(const DuelCompletedEventData& event);
    PlayerState* FindPlayer(int playerId);

    QString m_Title;
    DebugLevel m_Debug;
    Summary m_BoardState;
    Summary m_FlowState;
    Summary m_ScoreboardState;
    Summary m_LastDuelState;
    std::vector<std::pair<ConsoleColor, QString>> m_DebugLogs;
};

}

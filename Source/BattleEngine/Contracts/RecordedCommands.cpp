/*
 * Ties each recorded command type to its name in JSON. The first eight names are also used for
 * player requests, but the two tables are separate, with discriminators of their own.
 */
#include "Contracts/RecordedCommands.h"

#include "JsonConversions.h"

using namespace BattleEngine;
using Command = OlvexApp::JsonKind<BattleRecordedCommand>;

// The count of 11 must match the header. With constinit the table is ready before any dynamic
// initialization runs.
constinit const std::array<Command, 11> OlvexApp::JsonFamily<BattleRecordedCommand>::Kinds{
    Command::Of<UserConnectRecordedCommand>("user-connect"),
    Command::Of<DeployCardRecordedCommand>("deploy-card"),
    Command::Of<PassTheBallRecordedCommand>("pass-the-ball"),
    Command::Of<MoveCardRecordedCommand>("move-card"),
    Command::Of<UseCardRecordedCommand>("use-card"),
    Command::Of<SurrenderRecordedCommand>("surrender"),
    Command::Of<EndTurnRecordedCommand>("end-turn"),
    Command::Of<PlayerTurnTimeoutRecordedCommand>("turn-timeout"),
    Command::Of<StartBattleRecordedCommand>("start-battle"),
    Command::Of<ScenarioRestartPlayerTurnRecordedCommand>("scenario-restart-player-turn"),
    Command::Of<ContinueBattleAfterDuelRecordedCommand>("continue-battle-after-duel"),
};

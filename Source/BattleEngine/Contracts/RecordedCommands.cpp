#include "Contracts/RecordedCommands.h"

#include "JsonConversions.h"

using namespace BattleEngine;
using Kind = OlvexApp::JsonKind<BattleRecordedCommand>;

constinit const std::array<Kind, 11> OlvexApp::JsonFamily<BattleRecordedCommand>::Kinds{
    Kind::Of<UserConnectRecordedCommand>("user-connect"),
    Kind::Of<DeployCardRecordedCommand>("deploy-card"),
    Kind::Of<PassTheBallRecordedCommand>("pass-the-ball"),
    Kind::Of<MoveCardRecordedCommand>("move-card"),
    Kind::Of<UseCardRecordedCommand>("use-card"),
    Kind::Of<SurrenderRecordedCommand>("surrender"),
    Kind::Of<EndTurnRecordedCommand>("end-turn"),
    Kind::Of<PlayerTurnTimeoutRecordedCommand>("turn-timeout"),
    Kind::Of<StartBattleRecordedCommand>("start-battle"),
    Kind::Of<ScenarioRestartPlayerTurnRecordedCommand>("scenario-restart-player-turn"),
    Kind::Of<ContinueBattleAfterDuelRecordedCommand>("continue-battle-after-duel"),
};

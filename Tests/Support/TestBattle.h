#pragma once

#include "Json.h"
#include "Rules/Battle.h"
#include "Rules/ListUtils.h"
#include "TwoSides.h"

namespace BattleEngine {

/// A battle in the middle of Sara's normal turn, number 7. Her side attacks, and the ball lies in the middle.
inline BattleReconnectDto StateOf(const PlayerReconnectDto& sara, const PlayerReconnectDto& omid)
{
    BattleReconnectDto state;
    state.BattleSettingsDto.BackRowAttackPenalty = TwoSides::BackRowAttackPenalty;
    state.BattleSettingsDto.BattleEngineMode = BattleEngineMode::PlayerA;
    state.CurrentFlowDto = {BattleFlowPhase::PlayerNormalTurnStart, 3, TurnInfo{1, 7, 30, {}, false, false}};
    state.ScoreboardDto.PlayerStatsDtoA.PlayerId = 1;
    state.ScoreboardDto.PlayerStatsDtoB.PlayerId = 2;
    state.GeneralReconnectDto = {BoardPosition::MiddleCircle, Battle::BallIdleCarrierId, 0};
    state.PlayerReconnectDtoA = sara;
    state.PlayerReconnectDtoB = omid;
    return state;
}

/// The log begins after the battle has been built.
struct TestBattle
{
    explicit TestBattle(const BattleReconnectDto& state) : Battle(state, Log) { Log->Clear(); }

    std::shared_ptr<EventLog> Log = std::make_shared<EventLog>();
    BattleEngine::Battle Battle;
};

/// The board, and below it its cards with their effects.
inline std::string InWords(const BattleReconnectDto& state)
{
    TestBattle test(state);
    QString text = test.Battle.Console().BoardState();
    for (const int playerId : {state.PlayerReconnectDtoA.PlayerId, state.PlayerReconnectDtoB.PlayerId})
        for (const auto& card : test.Battle.GetPlayer(playerId).FieldCards().Cards())
            text += "\r\n" + card->ToString() + ListUtils::ListToString(card->EffectSummaries());
    return text.remove('\r').toStdString();
}

/// Shows both boards where they differ.
inline void ExpectSameState(const BattleReconnectDto& state, const BattleReconnectDto& expected)
{
    const auto textOf = [](const auto& one) {
        return OlvexApp::ToJson(one, {.Indented = true}).toStdString();
    };
    EXPECT_EQ(textOf(state), textOf(expected)) << InWords(state) << "\n\nExpected:" << InWords(expected);
}

}

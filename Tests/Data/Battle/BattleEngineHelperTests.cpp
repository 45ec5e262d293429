/*
 * Checks the stateless translations between the battle engine's data and the client's view of it:
 * which player is local, where a slot or position lies for a team, who has won and what an ability
 * targets. Each test fills in just the fields that matter to the helper. Unknown input is answered
 * in two ways, by an ArgumentException for places on the board and by an empty optional for
 * abilities.
 */
#include "Battle/BattleEngineHelper.h"

#include "Exceptions.h"

#include <gtest/gtest.h>

using namespace OlvexApp;
using namespace OlvexApp::BattleEngineHelper;
using namespace BattleEngine;

TEST(BattleEngineHelper, SeesTheBattleFromTheLocalPlayersSide)
{
    BattleReconnectDto state;
    state.PlayerReconnectDtoA.PlayerId = 1;
    state.PlayerReconnectDtoB.PlayerId = -1;
    // The mode decides who is local: with PlayerB, GetPlayer gives id -1 and GetOpponent gives 1.
    // This id also counts as a bot's.
    state.BattleSettingsDto.BattleEngineMode = BattleEngineMode::PlayerB;
    EXPECT_EQ(GetPlayer(state).PlayerId, -1);
    EXPECT_EQ(GetOpponent(state).PlayerId, 1);
    EXPECT_TRUE(IsBot(GetPlayer(state)));
    state.BattleSettingsDto.BattleEngineMode = BattleEngineMode::PlayerA;
    EXPECT_EQ(GetPlayer(state).PlayerId, 1);

    // The opening phases BattleStart and InitialToss mean a fresh match, while PreBattle and
    // RoundStart count as a return. The first entry names the pair type for the others.
    for (const auto& [phase, isReconnected] : {std::pair(BattleFlowPhase::PreBattle, true),
                                               {BattleFlowPhase::BattleStart, false},
                                               {BattleFlowPhase::InitialToss, false},
                                               {BattleFlowPhase::RoundStart, true}}) {
        state.CurrentFlowDto.BattlePhase = phase;
        EXPECT_EQ(IsReconnected(state), isReconnected);
    }
}

TEST(BattleEngineHelper, FindsItsWayOnTheBoard)
{
    EXPECT_EQ(ToSlotId(EMatchSlot::TopLeft, TeamId::A), SlotId::ALF0);
    EXPECT_EQ(ToSlotId(EMatchSlot::GoalKeeper, TeamId::B), SlotId::BGK6);
    // The index counts within a team, so B's first slot is 0 just like A's.
    EXPECT_EQ(ToSlotIndex(SlotId::BLF0), 0);
    EXPECT_THROW(ToSlotIndex(SlotId::None), ArgumentException);

    using enum EPlaySide;
    // One row for each position, with the view of team A and then of team B. Position 0 is
    // SelfGoal for A and OpponentGoal for B, and the center is the same for both.
    const EPlaySide sides[][2]{{SelfGoal, OpponentGoal},
                               {Self, Opponent},
                               {Center, Center},
                               {Opponent, Self},
                               {OpponentGoal, SelfGoal}};
    for (int position = 0; position < 5; ++position) {
        EXPECT_EQ(ToPlaySide(BoardPosition(position), TeamId::A), sides[position][0]);
        EXPECT_EQ(ToPlaySide(BoardPosition(position), TeamId::B), sides[position][1]);
    }
    // The first value past the five positions.
    EXPECT_THROW(ToPlaySide(BoardPosition(5), TeamId::A), ArgumentException);
}

TEST(BattleEngineHelper, KnowsWhoHasWon)
{
    const auto result = [](std::optional<BattleResultType> type, bool isPlayerA) {
        BattleFinishedEventData end;
        end.BattleResultDto = {true, type, {}};
        return MatchResult(end, isPlayerA);
    };
    EXPECT_EQ(result(BattleResultType::PlayerBWins, false), EMatchResult::Self);
    EXPECT_EQ(result(BattleResultType::PlayerBWins, true), EMatchResult::Opponent);
    EXPECT_EQ(result(BattleResultType::PlayerAWins, true), EMatchResult::Self);
    EXPECT_EQ(result(BattleResultType::DrawnBattle, true), EMatchResult::Draw);
    // A battle that ended without a result type counts as a draw.
    EXPECT_EQ(result({}, false), EMatchResult::Draw);
}

TEST(BattleEngineHelper, TranslatesAbilities)
{
    EXPECT_EQ(ToAbilityEventType(TriggerType::OnRoundStart), EAbilityEvent::OnRoundStart);
    EXPECT_EQ(ToAbilityEventType(TriggerType(99)), std::nullopt);
    EXPECT_EQ(ToLegacyAbilityFunction(FunctionType::DrawCard), EAbilityFunction::DrawCard);
    EXPECT_EQ(ToLegacyAbilityFunction(FunctionType::Stun), EAbilityFunction::Stun);
    EXPECT_EQ(ToLegacyAbilityFunction(FunctionType(99)), std::nullopt);

    using Targets = std::pair<std::optional<EAbilityTeamTarget>, std::optional<EAbilityEnemyTarget>>;
    // The flag chooses the side of the pair that is filled. When both a positional and a relative
    // target are given, the positional one wins.
    EXPECT_EQ(ConvertFormationTargeting(true, Positional::All, MyTeamRelative::Self, {}),
              Targets(EAbilityTeamTarget::Positional_All, {}));
    EXPECT_EQ(ConvertFormationTargeting(true, {}, MyTeamRelative::Self, {}),
              Targets(EAbilityTeamTarget::Relative_Self, {}));
    EXPECT_EQ(ConvertFormationTargeting(false, {}, {}, EnemyTeamRelative::SameLane),
              Targets({}, EAbilityEnemyTarget::Relative_SameLane));
    // With the flag false, a target in the own team is ignored, so both sides stay empty.
    EXPECT_EQ(ConvertFormationTargeting(false, {}, MyTeamRelative::Self, {}), Targets());
}

/*
 * Checks which action the tactics choose for Omid, who plays team B as player 2, in small
 * positions made for one question each. A test fills the cards of both sides, joins them into a
 * state, and ActionOfOmid builds a battle from it and hands the possible actions of both players
 * to the tactics. The result is empty if the tactics prefer to do nothing. The same positions can
 * so be put to players of different strength.
 */
#include "Battle/Tactics.h"

#include "Rules/PlayerPossibleActions.h"
#include "TestBattle.h"

using namespace BattleEngine;
using namespace LocalServer;

/// What Omid does in his turn.
static std::optional<PlayerAction> ActionOfOmid(decltype(NextAction)& tactics, BattleReconnectDto state)
{
    // The state is a copy, so giving Omid the turn doesn't change the caller's.
    state.CurrentFlowDto.TurnInfo->CurrentPlayerId = 2;
    const auto battle = std::make_shared<Battle>(state, std::make_shared<EventLog>());
    const auto actionsOf = [&](int player) {
        // This pointer leads to the player but shares the ownership of the battle. The battle thus
        // lives as long as the actions need it, and the player is never deleted separately.
        return PlayerPossibleActions(std::shared_ptr<const Player>(battle, &battle->GetPlayer(player)));
    };
    return tactics(actionsOf(2), actionsOf(1));
}

/// Sara has the ball in the middle, Omid has one defender there, and another in his hand.
TEST(TacticsTest, GuardAlsoWhereTheBallCanBePassed)
{
    const struct
    {
        const char* Name;
        SlotId Receiver;
        SlotId Guarded;
    } cases[]{{"on the left", SlotId::ALF0, SlotId::BLF0},
              {"behind on the right", SlotId::ARB5, SlotId::BRF2}};
    for (const auto& [name, receiver, guarded] : cases) {
        SCOPED_TRACE(name);
        PlayerReconnectDto sara = Side(TeamId::A);
        PlayerReconnectDto omid = Side(TeamId::B);
        sara.PlayerCardSetsReconnectDto.FieldCards.Cards = {CardOn(SlotId::ACF1, 1, {.AttackValue = 5}),
                                                            CardOn(receiver, 2, {.AttackValue = 5})};
        // This defender's 5 already meets the attack of 5 by the card with the ball, which leaves
        // the card in the hand for the possible receiver.
        omid.PlayerCardSetsReconnectDto.FieldCards.Cards = {CardOn(SlotId::BCF1, 3, {.DefenseValue = 5})};
        omid.PlayerCardSetsReconnectDto.HandCards.Cards = {BattleEngine::Card(4, {.DefenseValue = 4})};
        BattleReconnectDto state = StateOf(sara, omid);
        state.GeneralReconnectDto.CurrentBallCarrierId = 1;
        const auto action = ActionOfOmid(NextAction, state);
        // Has to be an ASSERT, because the next line reads the action as a deployment and would
        // fail on anything else.
        ASSERT_TRUE(action && std::holds_alternative<DeployCardRequestDto>(*action));
        EXPECT_EQ(std::get<DeployCardRequestDto>(*action).SlotId, guarded);
    }
}

/// Omid's card on the left has the ability. The only other card is on the side that it aims at.
TEST(TacticsTest, UseOnlyAbilitiesThatChangeSomething)
{
    using enum FunctionType;
    constexpr AbilityTargetingDto across{.EnemyTeamRelativeTarget = EnemyTeamRelative::AcrossMe};
    // TargetsMyTeam also decides where the loop puts the other card: on Omid's side if it is set,
    // otherwise on Sara's.
    constexpr AbilityTargetingDto wholeTeam{.TargetsMyTeam = true, .PositionalTarget = Positional::All};
    constexpr AbilityTargetingDto player{.TargetsMyTeam = true};
    const struct
    {
        const char* Name;
        FunctionType Function;
        AbilityTargetingDto Target;
        // The place decides whether the ability hits. From BLF0, a stun aimed across reaches a
        // card on ALF0, but not one on ACF1.
        SlotId Other;
        bool IsExhausted;
        bool HasTheBall;
        bool IsUseful;
    } cases[]{
        {"stun the opponent", Stun, across, SlotId::ALF0, false, false, true},
        {"stun nobody", Stun, across, SlotId::ACF1, false, false, false},
        {"exhaust a fresh card", Exhaust, across, SlotId::ALF0, false, false, true},
        {"exhaust an exhausted card", Exhaust, across, SlotId::ALF0, true, false, false},
        {"recall a card", Recall, across, SlotId::ALF0, false, false, true},
        {"recall a card with the ball, which stays", Recall, across, SlotId::ALF0, false, true, false},
        {"cleanse an exhausted card", Cleanse, wholeTeam, SlotId::BCF1, true, false, true},
        {"cleanse fresh cards", Cleanse, wholeTeam, SlotId::BCF1, false, false, false},
        {"gain energy", AddEnergy, player, SlotId::BCF1, false, false, true},
    };
    // Beginners are held to the same table, so they may play worse but must not waste an ability
    // either.
    for (const auto tactics : {&NextAction, &NextActionOfABeginner})
        for (const auto& [name, function, target, slot, isExhausted, hasTheBall, isUseful] : cases) {
            SCOPED_TRACE(name);
            PlayerReconnectDto sara = Side(TeamId::A);
            PlayerReconnectDto omid = Side(TeamId::B);
            const CardInfoDto user{.AbilityDto = {{{TriggerType::OnUse, 1}, {function, target}}}};
            DeployedCardDto other = CardOn(slot, 1);
            if (isExhausted)
                other.DeployedCardEffectsDto.emplace().ExhaustedEffectDto = ExhaustedEffectDto(1, 1, 1);
            omid.PlayerCardSetsReconnectDto.FieldCards.Cards = {CardOn(SlotId::BLF0, 2, user)};
            (target.TargetsMyTeam ? omid : sara).PlayerCardSetsReconnectDto.FieldCards.Cards.push_back(other);
            BattleReconnectDto state = StateOf(sara, omid);
            // The other card has the id 1, so this gives it the ball. Recalling it would then
            // change nothing.
            if (hasTheBall) state.GeneralReconnectDto.CurrentBallCarrierId = 1;
            const auto action = ActionOfOmid(*tactics, state);
            // Any other action, or none, counts as not using the ability, so a useless case
            // doesn't prescribe what Omid does instead.
            EXPECT_EQ(action && std::holds_alternative<UseCardRequestDto>(*action), isUseful);
        }
}

TEST(TacticsTest, OnlyMastersSaveTheirEnergy)
{
    // A free card is played by both tactics. At a cost of 3, NextAction still acts, while the
    // master returns no action and keeps the energy.
    for (const int cost : {0, 3}) {
        PlayerReconnectDto omid = Side(TeamId::B);
        omid.PlayerCardSetsReconnectDto.HandCards.Cards = {
            BattleEngine::Card(1, {.DeployEnergyCost = cost, .DefenseValue = 4})};
        const BattleReconnectDto state = StateOf(Side(TeamId::A), omid);
        EXPECT_TRUE(ActionOfOmid(NextAction, state));
        EXPECT_EQ(ActionOfOmid(NextActionOfAMaster, state).has_value(), cost == 0);
    }
}

#include "Battle/Tactics.h"

#include "Rules/PlayerPossibleActions.h"
#include "TestBattle.h"

using namespace BattleEngine;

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
        omid.PlayerCardSetsReconnectDto.FieldCards.Cards = {CardOn(SlotId::BCF1, 3, {.DefenseValue = 5})};
        omid.PlayerCardSetsReconnectDto.HandCards.Cards = {Card(4, {.DefenseValue = 4})};
        BattleReconnectDto state = StateOf(sara, omid);
        state.GeneralReconnectDto.CurrentBallCarrierId = 1;
        state.CurrentFlowDto.TurnInfo->CurrentPlayerId = omid.PlayerId;
        const auto battle = std::make_shared<Battle>(state, std::make_shared<EventLog>());
        const auto actionsOf = [&](int player) {
            return PlayerPossibleActions(std::shared_ptr<const Player>(battle, &battle->GetPlayer(player)));
        };
        const auto action = LocalServer::NextAction(actionsOf(omid.PlayerId), actionsOf(sara.PlayerId));
        ASSERT_TRUE(action && std::holds_alternative<DeployCardRequestDto>(*action));
        EXPECT_EQ(std::get<DeployCardRequestDto>(*action).SlotId, guarded);
    }
}

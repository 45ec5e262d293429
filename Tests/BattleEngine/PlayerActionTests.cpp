/*
 * Checks which actions a player is refused in a battle and what two accepted actions leave behind.
 * A table pairs a request with the exact refusal text and, where needed, a change to a common
 * starting position. One test builds that position anew for each row, applies the change, makes
 * the sides from it and sends the request to the validator for its type. The change must come
 * before the sides are made, because they are built from that record. The last two tests go
 * through the whole battle object and read its event log, player or exported state.
 */
#include "TestBattle.h"

#include <variant>

using namespace BattleEngine;

namespace {

// The default cost of 0 keeps the energy rule out of rows about something else, such as those for
// goalkeeper card 22.
CardInfoDto With(TraitType traits, int cost = 0)
{
    CardInfoDto info;
    info.TraitTypes = traits;
    info.DeployEnergyCost = cost;
    return info;
}

// The cost belongs to the trigger, not to deploying the card: with 3 energy, Usable(1) can be paid
// and Usable(4) cannot.
CardInfoDto Usable(int cost)
{
    CardInfoDto info;
    info.AbilityDto = {{TriggerType::OnUse, cost}, {FunctionType::AddEnergy, {true, {}, {}, {}}, 1, {}}};
    return info;
}

void Exhaust(DeployedCardDto& card)
{
    // Replaces any effects the card had with a new record that holds one exhaust effect. The two
    // ones reappear in refusals as "Exhausted 1 / 1".
    card.DeployedCardEffectsDto.emplace().ExhaustedEffectDto.emplace(card.CardId, 1, 1);
}

/// Sara, whose turn it is, has 3 energy and the ball at her card 1 on the left wing.
struct SaraSide : PlayerReconnectDto
{
    // The references Hand and Field are bound before this body runs, so filling them writes
    // straight into the base record.
    SaraSide() : PlayerReconnectDto(Side(TeamId::A))
    {
        Energy = 3;
        // Each hand card meets a different rule: 20 is affordable but not Fast, 21 is Fast but
        // costs 4 of the 3 energy, 22 is a goalkeeper, and 23 has no card info and so counts as
        // not revealed.
        Hand = {Card(20, With(TraitType::None, 2)),
                Card(21, With(TraitType::Fast, 4)),
                Card(22, With(TraitType::GoalKeeper)),
                {23, CardZone::InHand, nullptr}};
        // Rows reach these cards by position: Field[0] is card 1, Field[3] is card 4 and Field[4]
        // is card 7. Reordering the list changes what those rows test.
        Field = {CardOn(SlotId::ALF0, 1), CardOn(SlotId::ACF1, 2, Usable(1)),
                 CardOn(SlotId::ARF2, 3, Usable(4)), CardOn(SlotId::ALB3, 4),
                 CardOn(SlotId::AGK6, 7, With(TraitType::GoalKeeper))};
    }

    // Refers into this object's own base part. A copied SaraSide would still refer to the lists of
    // the original, so tests construct a new one each time.
    std::vector<CardDto>& Hand = PlayerCardSetsReconnectDto.HandCards.Cards;
    std::vector<DeployedCardDto>& Field = PlayerCardSetsReconnectDto.FieldCards.Cards;
};

using Request =
    std::variant<DeployCardRequestDto, PassTheBallRequestDto, MoveCardRequestDto, UseCardRequestDto>;

// Picks the validator from the type held in the request. std::visit needs a matching overload for
// each alternative, so a new request type in the variant does not compile until it gets one here.
ActionResult Validate(const Player& player, const Request& request)
{
    struct Validate
    {
        const Player& By;
        ActionResult operator()(const DeployCardRequestDto& request)
        {
            return By.DeployCardValidator(request);
        }
        ActionResult operator()(const PassTheBallRequestDto& request)
        {
            return By.PassTheBallValidator(request);
        }
        ActionResult operator()(const MoveCardRequestDto& request) { return By.MoveCardValidator(request); }
        ActionResult operator()(const UseCardRequestDto& request) { return By.UseCardValidator(request); }
    };
    return std::visit(Validate{player}, request);
}

// The test unpacks these members by position, so a change to their number or order must be matched
// in its loop and in the rows.
struct Refusal
{
    Request Asked;
    const char* Text;
    // Rows without a change fall back to this empty function, so the test can call it without
    // checking whether one was given.
    std::function<void(SaraSide&)> Before = [](SaraSide&) {};
};

// The default slot is an outfield slot whose card 3 does not have the ball, so it gives no reason
// for refusal itself.
DeployCardRequestDto Deploy(int cardId, SlotId slotId = SlotId::ARF2)
{
    return DeployCardRequestDto(1, cardId, slotId);
}
PassTheBallRequestDto Pass(int receiver, int issuer = 1) { return PassTheBallRequestDto(issuer, receiver); }
MoveCardRequestDto Move(int cardId, SlotId slotId, int issuer = 1)
{
    return MoveCardRequestDto(issuer, cardId, slotId);
}
UseCardRequestDto Use(int cardId, int issuer = 1) { return UseCardRequestDto(issuer, cardId); }

void OutOfTurn(SaraSide& sara) { sara.PermissionGroupType = PermissionGroupType::SurrenderOnly; }
// Deploying stays possible in a fast turn, but only for Fast cards: card 20 fails on its trait,
// while card 21 gets as far as the energy check.
void InAFastTurn(SaraSide& sara) { sara.PermissionGroupType = PermissionGroupType::FastTurnPermissions; }

// Slot ids appear in the JSON as numbers, one above the digit in the name for side A: ACB4 is 5
// and AGK6 is 7. On side B, BCB4 is 12.
const Refusal Refusals[] = {
    {Deploy(20), "Right now this player cannot deploy a card\r\n\tPlayer Permission Types: Surrender",
     OutOfTurn},
    {Deploy(20),
     "Right now this player cannot deploy a card\r\n\tPlayer Permission Types: None\r\n\tAnd Hand is empty.",
     [](SaraSide& sara) {
         // Both changes show in the text: "None" takes the place of "Surrender", and the emptied
         // hand adds the last line.
         sara.PermissionGroupType = PermissionGroupType::None;
         sara.Hand.clear();
     }},
    {Deploy(23), "Player 1 cannot extractCard 23 from their Hand to Deploy it\r\n\tThe card is either not in "
                 "the hand or is not revealed"},
    {Deploy(20), "Deploy Card Failed, The player Can only Deploy Fast Cards\r\n\tBut Card 20 is not Fast",
     InAFastTurn},
    {Deploy(21),
     "Deploy Card Failed, Player 1 cannot Pay the Energy Cost\r\n\tAvailable Energy Amount is 3, Deploy "
     "Energy Cost is 4",
     InAFastTurn},
    {Deploy(20, SlotId::BLF0), "Deploy Card Failed, Slot with Id BLF0 is not found"},
    {Deploy(22, SlotId::ALB3), "Deploy Card Failed, selected slot ALB3 is not a GK slot"},
    {Deploy(20, SlotId::AGK6), "Deploy Card Failed, selected card 20 is not a GK card"},
    {Deploy(22, SlotId::AGK6), "Deploy Card Failed, GK slot AGK6 is not active and cannot accept a GK card"},
    {Deploy(20, SlotId::ALF0), "Deploy Card Failed, selected slot ALF0 has the ball"},

    {Pass(2), "Right now this player cannot pass the ball\r\n\tPlayer Permission Types: Surrender",
     OutOfTurn},
    {Pass(2, 2), R"(This is not the player who passed the ball|{"IssuerPlayerId":2,"BallReceiverCardId":2})"},
    {Pass(2), R"(This player does not possess the ball|{"IssuerPlayerId":1,"BallReceiverCardId":2})",
     [](SaraSide& sara) { sara.Field.erase(sara.Field.begin()); }},
    {Pass(2),
     "This player is not attacker ths round. Player Has the ball: True"
     "Uh oh something is wrong here if this non attacker player somehow has The Ball|"
     R"({"IssuerPlayerId":1,"BallReceiverCardId":2})",
     [](SaraSide& sara) { sara.IsAttacker = false; }},
    {Pass(2),
     R"(Passer Card is Exhausted, 1 Exhaust Summary: Exhausted 1 / 1|{"IssuerPlayerId":1,"BallReceiverCardId":2})",
     [](SaraSide& sara) { Exhaust(sara.Field[0]); }},
    {Pass(9), R"(Receiver Card is not found or is not revealed|{"IssuerPlayerId":1,"BallReceiverCardId":9})"},
    {Pass(7),
     R"(Receiver Card Cannot Claim the ball, 7 Exhaust Summary: Not Exhausted|{"IssuerPlayerId":1,"BallReceiverCardId":7})"},
    {Pass(1),
     R"(Passer Slot and Receiver Slot are the same, this pass is invalid|{"IssuerPlayerId":1,"BallReceiverCardId":1})"},
    {Pass(3),
     R"(This passer and receiver slots are not pass-adjacent|{"IssuerPlayerId":1,"BallReceiverCardId":3})"},
    {Pass(7),
     R"(This passer and receiver slots are not long-pass-adjacent|{"IssuerPlayerId":1,"BallReceiverCardId":7})",
     [](SaraSide& sara) {
         // Card 1 needs LongBall to be judged by the long-pass rule. Card 7 must also lose its
         // goalkeeper trait, or the pass would stop earlier, at the rule that it cannot claim the
         // ball.
         sara.Field.front().CardInfoDto = Info(With(TraitType::LongBall));
         sara.Field.back().CardInfoDto = Info();
     }},

    {Move(4, SlotId::ACB4),
     "Right now this player cannot move/swap a card\r\n\tPlayer Permission Types: "
     "FastDeployCard, FastPassTheBall, UseCard, EndTurn, Surrender",
     InAFastTurn},
    {Move(4, SlotId::ACB4, 2),
     R"(This is not the player who moved a card|{"IssuerPlayerId":2,"MoveOriginCardId":4,"MoveDestinationSlotId":5})"},
    {Move(9, SlotId::ACB4),
     R"(Move Origin Card is not found or is not revealed|{"IssuerPlayerId":1,"MoveOriginCardId":9,"MoveDestinationSlotId":5})"},
    {Move(4, SlotId::ACB4),
     "Move Origin Card is Exhausted, 4 Exhaust Summary: Exhausted 1 / 1|"
     R"({"IssuerPlayerId":1,"MoveOriginCardId":4,"MoveDestinationSlotId":5})",
     [](SaraSide& sara) { Exhaust(sara.Field[3]); }},
    {Move(4, SlotId::BCB4),
     R"(Move Destination is invalid|{"IssuerPlayerId":1,"MoveOriginCardId":4,"MoveDestinationSlotId":12})"},
    {Move(4, SlotId::ALB3),
     R"(Cannot move to the same slot|{"IssuerPlayerId":1,"MoveOriginCardId":4,"MoveDestinationSlotId":4})"},
    {Move(4, SlotId::ACF1),
     R"(This origin and destination slots are not move-adjacent|{"IssuerPlayerId":1,"MoveOriginCardId":4,"MoveDestinationSlotId":2})"},
    {Move(4, SlotId::AGK6),
     R"(This origin and destination slots are not long-move-adjacent|{"IssuerPlayerId":1,"MoveOriginCardId":4,"MoveDestinationSlotId":7})",
     [](SaraSide& sara) { sara.Field[3].CardInfoDto = Info(With(TraitType::LongMove)); }},
    {Move(7, SlotId::ACB4),
     R"(Cannot move from a goal keeper slot|{"IssuerPlayerId":1,"MoveOriginCardId":7,"MoveDestinationSlotId":5})",
     [](SaraSide& sara) {
         // LongMove is added without dropping the goalkeeper trait, and the refusal still names
         // the goalkeeper slot, so the longer reach is no way out of it.
         sara.Field[4].CardInfoDto = Info(With(TraitType::GoalKeeper | TraitType::LongMove));
     }},
    {Move(1, SlotId::ACF1),
     R"(Cannot move a card that has the ball|{"IssuerPlayerId":1,"MoveOriginCardId":1,"MoveDestinationSlotId":2})"},
    {Move(4, SlotId::ALF0),
     R"(Cannot move on a card that has the ball|{"IssuerPlayerId":1,"MoveOriginCardId":4,"MoveDestinationSlotId":1})"},

    {Use(2), "Right now this player cannot use a card\r\n\tPlayer Permission Types: Surrender", OutOfTurn},
    {Use(2, 2), R"(This is not the player who used a card|{"IssuerPlayerId":2,"CardId":2})"},
    {Use(9), R"(Used Card 9 is not found or is not revealed|{"IssuerPlayerId":1,"CardId":9})"},
    {Use(1),
     "Used Card 1 has no Ability or Ability Trigger is not On Use or the ability trigger has no use Cost|"
     R"({"IssuerPlayerId":1,"CardId":1})"},
    {Use(2), R"(Used Card 2 Use Ability is on Cooldown|{"IssuerPlayerId":1,"CardId":2})",
     [](SaraSide& sara) { sara.Field[1].DeployedCardEffectsDto.emplace(); }},
    {Use(3), "Use Card Failed, Player 1 cannot Pay the Energy Cost\r\n\tAvailable Energy Amount is 3, Use "
             "Energy Cost is 4"},
};

}

TEST(PlayerActionTest, IsRefusedWithTheFirstRuleItBreaks)
{
    for (const auto& [request, text, before] : Refusals) {
        SaraSide sara;
        before(sara);
        // The ball is given to card 1 even in the row that erased that card, which is how the
        // player comes to be without it.
        const TwoSides sides(sara, Side(TeamId::B), 1);

        const auto result = Validate(sides.A, request);

        EXPECT_FALSE(result.Success);
        // Only a line break directly before a JSON tail becomes a bar, which lets rows use
        // one-line raw strings. Breaks followed by a tab stay and are spelled out in the rows.
        EXPECT_EQ(result.ErrorMessage().replace("\r\n{", "|{").toStdString(), text);
    }
}

TEST(PlayerActionTest, ASwapExhaustsOnlyTheCardThatWasMoved)
{
    SaraSide sara;
    TestBattle test(StateOf(sara, Side(TeamId::B)));

    // Card 3 already stands on ARF2, so the move turns into a swap: card 2 goes from ACF1 to ARF2
    // and card 3 goes the other way.
    const auto result = test.Battle.TryMoveCard(Move(2, SlotId::ARF2));

    EXPECT_EQ(result.IsSwap, true);
    EXPECT_EQ(test.Log->Of<PerformActionEventData>()[0]->PlayerAction, PlayerActionType::SwapCard);
    const auto* swapped = test.Log->Of<CardsSwappedEventData>()[0];
    EXPECT_EQ(swapped->DestinationCardId, 3);
    EXPECT_EQ(swapped->OriginSlotId, SlotId::ACF1);
    const Player& player = test.Battle.GetPlayer(1);
    EXPECT_EQ(player.FindDeployedCard(2)->Slot()->SlotId(), SlotId::ARF2);
    EXPECT_EQ(player.FindDeployedCard(3)->Slot()->SlotId(), SlotId::ACF1);
    EXPECT_TRUE(player.FindDeployedCard(2)->IsExhausted());
    EXPECT_FALSE(player.FindDeployedCard(3)->IsExhausted());
}

TEST(PlayerActionTest, AReplacedCardLeavesEvenWhenItsAbilityBringsItTheBall)
{
    SaraSide sara;
    CardInfoDto info;
    // The ability exhausts the centre front, which is card 2 on ACF1, at the moment card 1 is
    // being replaced.
    info.AbilityDto = {{TriggerType::OnReplaced, {}},
                       {FunctionType::Exhaust, {true, Positional::CenterFront, {}, {}}, {}, {}}};
    sara.Field[0].CardInfoDto = Info(info);
    auto state = StateOf(sara, Side(TeamId::B));
    // The ball must start away from card 1, since a slot that has the ball refuses a deployment.
    // Exhausting its carrier, card 2, then sends the ball to card 1 in the middle of the
    // replacement.
    state.GeneralReconnectDto.CurrentBallCarrierId = 2;
    TestBattle test(state);

    EXPECT_TRUE(test.Battle.TryDeployACard(Deploy(20, SlotId::ALF0)).Success);

    const auto after = test.Battle.ToFullStateDto();
    EXPECT_EQ(after.PlayerReconnectDtoA.PlayerCardSetsReconnectDto.DiscardCards.Cards[0].CardId, 1);
    // The ball ends with the newcomer and not with the discarded card, so the carrier is a card
    // that is still on the field.
    EXPECT_EQ(after.GeneralReconnectDto.CurrentBallCarrierId, 20);
}

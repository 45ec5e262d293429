/*
 * Tests one player's state and the rules around it: export, rounds, card piles, permissions and
 * the lists of possible actions. Each test that needs a player fills a plain state record, builds
 * both sides from it and then calls the player directly, without a whole battle. Results are read
 * from the piles, from the exported record or from the shared event log, where the order of events
 * counts as part of the behaviour. Piles keep their top card at the back, so expected id lists for
 * a deck read from bottom to top.
 */
#include "Contracts/ModeratorRequests.h"
#include "Json.h"
#include "TwoSides.h"

using namespace BattleEngine;
using testing::ElementsAre;
using testing::IsEmpty;
using enum EventType;

namespace {

// Keeps the stored order, so the last id of a deck is the card that would be drawn next.
std::vector<int> IdsOf(const CardList& pile)
{
    std::vector<int> ids;
    for (const CardDto& card : pile.Cards()) ids.push_back(card.CardId);
    return ids;
}

// Sets the zone explicitly, because the export test compares whole records and a wrong zone would
// show up as a difference.
CardDto Face(CardZone zone, int cardId, CardInfoDto info = {})
{
    return {cardId, zone, Info(std::move(info))};
}

// The trigger carries a cost of 2 and the function an amount of 1. Tests rely on both: the cost
// decides whether an ability can be used, the amount how much energy it adds.
AbilityDto Does(TriggerType trigger, FunctionType function)
{
    return {{trigger, 2}, {function, {.TargetsMyTeam = true}, 1, {}}};
}

// Comparing the JSON of two records covers all serialised fields in one check and prints both
// texts when they differ.
QByteArray Text(const PlayerReconnectDto& player) { return OlvexApp::ToJson(player, {}); }

}

// The record

TEST(PlayerTest, ExportsTheStateItWasBuiltFrom)
{
    // The fields get distinctive values so that one lost on the way through the player shows up in
    // the comparison.
    PlayerReconnectDto state = Side(TeamId::B);
    state.Trophy = 321;
    state.Avatar = "lion";
    state.Energy = 7;
    state.GkSlotIsActive = true;
    state.IsAttacker = true;
    state.RoundSeed = 99;
    state.HasPerformedAnActionThisTurn = true;
    state.PermissionGroupType = PermissionGroupType::FastTurnPermissions;
    state.BattleRewardPrediction = OlvexApp::RawJson("{\"trophy\":30}");

    auto& cards = state.PlayerCardSetsReconnectDto;
    // The second deck card has no info, so the export must also carry a hidden card through
    // unchanged.
    cards.DeckCards.Cards = {Face(CardZone::InDeck, 1), {2, CardZone::InDeck, nullptr}};
    cards.HandCards.Cards = {Face(CardZone::InHand, 3)};
    DeployedCardEffectsDto effects;
    effects.ExhaustedEffectDto.emplace(5, 1, 1);
    cards.FieldCards.Cards = {{4, Info({.AttackValue = 5}), SlotId::BGK6, 5, 0, true, effects}};
    cards.DiscardCards.Cards = {Face(CardZone::Discarded, 5)};
    cards.SkillFlipCards.Cards = {{Face(CardZone::SkillFlipDrawn, 6)}};

    const TwoSides sides(Side(TeamId::A), state);

    // The export sets this flag from its argument, so the expected record has to be given the same
    // value before comparing.
    state.IsMine = true;
    EXPECT_EQ(Text(sides.B.ToDto(true)), Text(state));

    // Seen from the other side, the record loses the reward prediction and the contents of deck
    // and hand. The rest, including field, discard pile and skill flip cards, must stay the same.
    state.IsMine = false;
    state.BattleRewardPrediction = {};
    // This is a reference into state, so the assignment also changes the record compared below.
    cards = cards.HideDeckAndHandCards();
    EXPECT_EQ(Text(sides.B.ToDto(false)), Text(state));
}

// Rounds

TEST(PlayerTest, ARoundBeginsWithItsRoleAndEndsWithItsCharge)
{
    PlayerReconnectDto state = Side(TeamId::A);
    state.Energy = 1;
    state.PlayerCardSetsReconnectDto.DeckCards.Cards = {Card(10), Card(11)};
    state.PlayerCardSetsReconnectDto.FieldCards.Cards = {
        CardOn(SlotId::ALF0, 1, {.AbilityDto = Does(TriggerType::OnRoundStart, FunctionType::AddEnergy)})};
    TwoSides sides(state, Side(TeamId::B));

    sides.A.RoundStartInit(PlayerRoundStartDto::Defender(1, 55, true, 3, 1));

    // The role and goalkeeper rights are settled before the round start ability fires, and the
    // ability's energy arrives before the cards and energy of the round itself.
    EXPECT_THAT(sides.Log.Types(),
                ElementsAre(PLayerRoleUpdatedEvent, PlayerGkRightsUpdatedEvent, CardTriggerRaisedEvent,
                            FunctionRanOnTargetEvent, EnergyUpdatedEvent, CardsDrawnToHandEvent,
                            DeckUpdatedEvent, HandUpdatedEvent, EnergyUpdatedEvent));
    EXPECT_FALSE(sides.A.IsAttacker());
    // 1 at the start, 1 from the ability and 3 from the round make 5. The trigger's cost of 2 is
    // not charged for an ability that fires by itself.
    EXPECT_EQ(sides.A.EnergyAmount(), 5);
    EXPECT_EQ(sides.A.ToDto(true).RoundSeed, 55);

    // The attacker's start says nothing about goalkeeper rights, so those granted in the round
    // before must remain.
    sides.A.RoundStartInit(PlayerRoundStartDto::Attacker(1, 56, 0, 0));
    EXPECT_TRUE(sides.A.HasGkRights()) << "a new round takes no rights away";
}

TEST(PlayerTest, DrawsFromTheTopOfTheDeckUntilTheHandIsFull)
{
    PlayerReconnectDto state = Side(TeamId::A);
    state.PlayerCardSetsReconnectDto.DeckCards.Cards = {Card(1), Card(2), Card(3)};
    state.PlayerCardSetsReconnectDto.HandCards.Capacity = 2;
    TwoSides sides(state, Side(TeamId::B));

    // Asks for more than fits: with room for two, cards 3 and 2 come off the back of the deck and
    // card 1 stays.
    sides.A.DrawCards(3);

    EXPECT_THAT(IdsOf(sides.A.Hand()), ElementsAre(3, 2));
    EXPECT_THAT(IdsOf(sides.A.Deck()), ElementsAre(1));
    // The whole draw is reported as one event that lists the two cards really drawn, not the three
    // asked for.
    EXPECT_EQ(sides.Log.Of<CardsDrawnToHandEventData>().at(0)->DrawnCards.size(), 2);
}

TEST(PlayerTest, LosesTheGoalkeeperTogetherWithTheRights)
{
    PlayerReconnectDto state = Side(TeamId::A);
    state.GkSlotIsActive = true;
    state.PlayerCardSetsReconnectDto.FieldCards.Cards = {CardOn(SlotId::AGK6, 1), CardOn(SlotId::ALF0, 2)};
    TwoSides sides(state, Side(TeamId::B));

    sides.A.DiscardGkCardAndRevokeGkRights();
    // The card leaves before the rights do, and card 2 on ALF0 is not touched.
    EXPECT_THAT(sides.Log.Types(), ElementsAre(CardDiscardedFromSlotEvent, DiscardPileUpdatedEvent,
                                               BoardUpdatedEvent, PlayerGkRightsUpdatedEvent));
    EXPECT_THAT(IdsOf(sides.A.DiscardPile()), ElementsAre(1));

    // Without clearing, the events of the first call would hide whether the second one is silent.
    // With no keeper and no rights left there is nothing to announce.
    sides.Log.Clear();
    sides.A.DiscardGkCardAndRevokeGkRights();
    EXPECT_THAT(sides.Log.Events, IsEmpty());
}

TEST(PlayerTest, AGoalClearsTheFieldInTheOrderOfTheSlots)
{
    PlayerReconnectDto state = Side(TeamId::A);
    // The cards are listed from the back of the team forwards, so the discard order can only come
    // out right if it follows the slots and not this list.
    state.PlayerCardSetsReconnectDto.FieldCards.Cards = {CardOn(SlotId::AGK6, 1), CardOn(SlotId::ALB3, 2),
                                                         CardOn(SlotId::ACF1, 3), CardOn(SlotId::ALF0, 4)};
    TwoSides sides(state, Side(TeamId::B), 3);

    sides.A.ResetPlayerBoardAfterGoal();

    // ALF0, ALB3 and AGK6 are cleared in that order, giving 4, 2, 1. Card 3 on ACF1 is skipped
    // because it holds the ball.
    EXPECT_THAT(IdsOf(sides.A.DiscardPile()), ElementsAre(4, 2, 1));
    EXPECT_TRUE(sides.A.FindDeployedCard(3)) << "a card that holds the ball stays";
}

// Cards that come back

TEST(PlayerTest, AResilientCardReturnsToTheHandIfThereIsRoom)
{
    // Each row names the owner, the room in the hand and an optional ability, then the hand and
    // discard pile expected once card 1 is discarded. In the last row the card ends in neither,
    // because its own ability has already moved it to the deck.
    const struct
    {
        const char* Name;
        TeamId Owner;
        int HandCapacity;
        std::optional<AbilityDto> Ability;
        std::vector<int> Hand, DiscardPile;
    } cases[] = {
        {"own", TeamId::A, 1, {}, {1}, {}},
        {"the opponent's", TeamId::B, 1, {}, {1}, {}},
        {"full hand", TeamId::A, 0, {}, {}, {1}},
        {"gone to the deck by its own ability",
         TeamId::A,
         1,
         Does(TriggerType::OnDiscard, FunctionType::Revitalizer),
         {},
         {}},
    };
    for (const auto& test : cases) {
        SCOPED_TRACE(test.Name);
        PlayerReconnectDto states[] = {Side(TeamId::A), Side(TeamId::B)};
        // The comparison serves as an index: false picks side A and true picks side B.
        auto& cards = states[test.Owner == TeamId::B].PlayerCardSetsReconnectDto;
        cards.HandCards.Capacity = test.HandCapacity;
        cards.FieldCards.Cards = {CardOn(test.Owner == TeamId::A ? SlotId::ALF0 : SlotId::BLF0, 1,
                                         {.TraitTypes = TraitType::Resilience, .AbilityDto = test.Ability})};
        TwoSides sides(states[0], states[1]);
        Player& owner = test.Owner == TeamId::A ? sides.A : sides.B;

        owner.DiscardCardFromSlot(*sides.FindCard(1)->Slot(), DiscardReason::Replaced);

        EXPECT_EQ(IdsOf(owner.Hand()), test.Hand);
        EXPECT_EQ(IdsOf(owner.DiscardPile()), test.DiscardPile);
        // The comparison counts as 1 or 0, so exactly one trait failure is expected with a full
        // hand and none otherwise. The card that went to the deck is therefore not reported as a
        // failure.
        EXPECT_EQ(sides.Log.Of<TraitFailedEventData>().size(), test.HandCapacity == 0);
        // Rows in which the card does not return have no such event, so this loop simply checks
        // nothing there.
        for (const auto* event : sides.Log.Of<ResilientCardAppliedEventData>())
            EXPECT_EQ(event->CardDto.CardInfoDto != nullptr, owner.IsMine())
                << "the opponent's hand is hidden";
    }
}

TEST(PlayerTest, ARecalledCardLiesOnTopOfTheDeckAndHiddenFromTheOpponent)
{
    for (const TeamId team : {TeamId::A, TeamId::B}) {
        PlayerReconnectDto states[] = {Side(TeamId::A), Side(TeamId::B)};
        auto& cards = states[team == TeamId::B].PlayerCardSetsReconnectDto;
        cards.DeckCards.Cards = {Card(1)};
        cards.FieldCards.Cards = {CardOn(team == TeamId::A ? SlotId::ALF0 : SlotId::BLF0, 2)};
        TwoSides sides(states[0], states[1]);
        Player& owner = team == TeamId::A ? sides.A : sides.B;

        // Runs for both teams, since the card must land on top either way but keeps its info only
        // in a deck that is the viewer's own.
        owner.RecallCardFromSlot(*sides.FindCard(2)->Slot());

        EXPECT_THAT(IdsOf(owner.Deck()), ElementsAre(1, 2));
        EXPECT_EQ(owner.Deck().Cards().back().CardInfoDto != nullptr, owner.IsMine());
    }
}

TEST(PlayerTest, ASkillFlipDrawsRevealedCardsAndDiscardsThemAfterTheDuel)
{
    PlayerReconnectDto omid = Side(TeamId::B);
    // The deck is hidden, so the card passed to the draw supplies the face that the deck does not
    // know.
    omid.PlayerCardSetsReconnectDto.DeckCards.Cards = {{1, CardZone::InDeck, nullptr},
                                                       {2, CardZone::InDeck, nullptr}};
    TwoSides sides(Side(TeamId::A), omid);

    // Card 1 is in the deck but not on top, so the draw is refused and leaves no event behind.
    // Card 2 lies at the back and is accepted.
    EXPECT_FALSE(sides.B.PlayerDrawDeckCardToSkillFlip({Card(1)}));
    EXPECT_THAT(sides.Log.Events, IsEmpty());
    EXPECT_TRUE(sides.B.PlayerDrawDeckCardToSkillFlip({Card(2)}));
    sides.B.DiscardAllSkillFlipCards();

    EXPECT_THAT(sides.Log.Types(), ElementsAre(CardDrawnToSkillFlipEvent, DeckUpdatedEvent,
                                               CardDiscardedFromSkillFlipEvent, DiscardPileUpdatedEvent));
    EXPECT_THAT(IdsOf(sides.B.DiscardPile()), ElementsAre(2));
}

// What the player may and could do

TEST(PlayerTest, ThePermissionsFollowTheGroup)
{
    using enum PermissionType;
    // The sums are bit masks. Both turn groups share UseCard, EndTurn and Surrender, which make
    // 224; the normal turn adds 21 for 245 and the fast turn adds 10 for 234. The last row casts a
    // raw 4 and expects the same empty result as None.
    const struct
    {
        PermissionGroupType Group;
        int Types;
        PermissionType Deploy, Pass;
        bool CanMove;
        const char* Summary;
    } cases[] = {
        {PermissionGroupType::NormalTurnPermissions, 245, DeployCard, PassTheBall, true,
         "DeployCard, PassTheBall, MoveCard, UseCard, EndTurn, Surrender"},
        {PermissionGroupType::FastTurnPermissions, 234, FastDeployCard, FastPassTheBall, false,
         "FastDeployCard, FastPassTheBall, UseCard, EndTurn, Surrender"},
        {PermissionGroupType::SurrenderOnly, 128, None, None, false, "Surrender"},
        {PermissionGroupType::None, 0, None, None, false, "None"},
        {PermissionGroupType(4), 0, None, None, false, "None"},
    };
    for (const auto& test : cases) {
        SCOPED_TRACE(test.Summary);
        const Permissions permissions(test.Group);
        EXPECT_EQ(static_cast<int>(permissions.CurrentPermissionTypes()), test.Types);
        EXPECT_EQ(permissions.DeployCardPermissionType(), test.Deploy);
        EXPECT_EQ(permissions.PassTheBallPermissionType(), test.Pass);
        EXPECT_EQ(permissions.HasMoveCardPermission(), test.CanMove);
        EXPECT_EQ(permissions.ToString(), test.Summary);
    }
}

TEST(PlayerTest, AnnouncesOnlyNewPermissions)
{
    TwoSides sides(Side(TeamId::A), Side(TeamId::B));
    // The side already has these permissions, so setting them again must not raise an event.
    sides.A.SetPlayerPermissions(PermissionGroupType::NormalTurnPermissions);
    EXPECT_THAT(sides.Log.Events, IsEmpty());
    sides.A.SetPlayerPermissions(PermissionGroupType::SurrenderOnly);
    EXPECT_THAT(sides.Log.Types(), ElementsAre(PermissionsUpdatedEvent));
}

TEST(PlayerTest, TellsWhetherAnAbilityCanBeUsed)
{
    using enum CardAbilityUseState;
    // When several reasons apply, the row fixes which one is reported: card 2 is on cooldown and 1
    // energy is also too little for its cost of 2, yet the cooldown is the answer.
    const struct
    {
        CardAbilityUseState State;
        int CardId;
        int Energy;
        PermissionGroupType Group = PermissionGroupType::NormalTurnPermissions;
    } cases[] = {
        {UseAvailable, 1, 2},
        {UseAvailable, 1, 2, PermissionGroupType::FastTurnPermissions},
        {PlayerDoesNotHavePermission, 1, 2, PermissionGroupType::SurrenderOnly},
        {NotEnoughEnergy, 1, 1},
        {UseOnCoolDown, 2, 1},
        {CardHasNoUsableAbility, 3, 2},
        {CardNotFound, 4, 2},
    };
    for (const auto& test : cases) {
        const CardInfoDto usable{.AbilityDto = Does(TriggerType::OnUse, FunctionType::AddEnergy)};
        const CardInfoDto unusable{.AbilityDto = Does(TriggerType::OnMove, FunctionType::AddEnergy)};
        PlayerReconnectDto state = Side(TeamId::A);
        state.Energy = test.Energy;
        state.PermissionGroupType = test.Group;
        state.PlayerCardSetsReconnectDto.FieldCards.Cards = {CardOn(SlotId::ALF0, 1, usable),
                                                             CardOn(SlotId::ACF1, 2, usable),
                                                             CardOn(SlotId::ARF2, 3, unusable)};
        TwoSides sides(state, Side(TeamId::B));
        // Puts card 2 on cooldown in every row, while card 1 with the same ability stays ready.
        sides.FindCard(2)->NotifyAbilityUsed();

        EXPECT_EQ(sides.A.GetAbilityUseState(test.CardId), test.State);
        const auto usableIds = sides.A.GetUsableCardIds();
        // A card is listed once if its state is available and not at all otherwise, so the list
        // and the single query cannot drift apart.
        EXPECT_EQ(std::ranges::count(usableIds, test.CardId), test.State == UseAvailable);
    }
}

TEST(PlayerTest, OffersEveryActionExceptOnTheBallCarriersSlot)
{
    PlayerReconnectDto state = Side(TeamId::A);
    state.GkSlotIsActive = true;
    state.Energy = 3;
    // With 3 energy, card 10 is just affordable, card 11 costs nothing and card 12 is one short.
    state.PlayerCardSetsReconnectDto.HandCards.Cards = {Card(10, {.DeployEnergyCost = 3}),
                                                        Card(11, {.TraitTypes = TraitType::GoalKeeper}),
                                                        Card(12, {.DeployEnergyCost = 4})};
    state.PlayerCardSetsReconnectDto.FieldCards.Cards = {
        CardOn(SlotId::ACF1, 1), CardOn(SlotId::ALF0, 2), CardOn(SlotId::ALB3, 3), CardOn(SlotId::ARB5, 4),
        CardOn(SlotId::AGK6, 5, {.TraitTypes = TraitType::GoalKeeper})};
    TwoSides sides(state, Side(TeamId::B), 1);
    const Player& player = sides.A;
    // Exhausting card 4 takes it out of passing and moving, but its slot ARB5 can still receive a
    // new card.
    sides.FindCard(4)->TryAttachDefaultExhaustEffect();

    using enum SlotId;
    EXPECT_THAT(player.GetDeployableCardIds(), ElementsAre(10, 11));
    // Empty and occupied outfield slots are both offered. Only ACF1 is left out, because its card
    // has the ball.
    EXPECT_THAT(player.GetDeployableSlotIds(10), ElementsAre(ALF0, ARF2, ALB3, ACB4, ARB5));
    EXPECT_THAT(player.GetDeployableSlotIds(11), ElementsAre(AGK6));
    EXPECT_THAT(player.GetDeployableSlotIds(12), IsEmpty());
    EXPECT_THAT(player.GetPossibleBallReceiverCardIds(), ElementsAre(2, 3)) << "4 is exhausted";
    // The carrier 1 and the exhausted 4 are missing. Keeper 5 is listed although it turns out
    // below to have no destination, so being movable does not promise a target.
    EXPECT_THAT(player.GetMovableCardIds(), ElementsAre(2, 3, 5));
    EXPECT_THAT(player.GetPossibleMoveDestinationSlotIds(2), ElementsAre(ALB3));
    EXPECT_THAT(player.GetPossibleMoveDestinationSlotIds(5), IsEmpty());

    // The position stays the same and only the permissions change, so the empty lists below come
    // from the permissions alone.
    sides.A.SetPlayerPermissions(PermissionGroupType::SurrenderOnly);
    EXPECT_THAT(player.GetDeployableCardIds(), IsEmpty());
    EXPECT_THAT(player.GetPossibleBallReceiverCardIds(), IsEmpty());
    EXPECT_THAT(player.GetMovableCardIds(), IsEmpty());
    EXPECT_THAT(player.GetPossibleMoveDestinationSlotIds(2), IsEmpty());
}

TEST(PlayerTest, KnowsTheCatalogueIdOfEveryCardThatIsNotHidden)
{
    PlayerReconnectDto state = Side(TeamId::A);
    auto& cards = state.PlayerCardSetsReconnectDto;
    cards.DeckCards.Cards = {{1, CardZone::InDeck, nullptr}};
    cards.HandCards.Cards = {Card(2, {.DigitalCardId = 22})};
    cards.DiscardCards.Cards = {Card(3, {.DigitalCardId = 33})};
    cards.SkillFlipCards.Cards = {{Card(4, {.DigitalCardId = 44})}};
    cards.FieldCards.Cards = {CardOn(SlotId::ALF0, 5, {.DigitalCardId = 55})};
    const TwoSides sides(state, Side(TeamId::B));

    // Card 1 is hidden and card 6 does not exist, and both give no id. The index is the card id
    // minus one.
    const std::optional<int> expected[] = {{}, 22, 33, 44, 55, {}};
    for (int cardId = 1; cardId <= 6; ++cardId)
        EXPECT_EQ(sides.A.GetDigitalCardId(cardId), expected[cardId - 1]);
    // A hidden card can still be found, it just has no catalogue id. Card 5 lies on the field, so
    // this search must not return it.
    EXPECT_TRUE(sides.A.FindNonDeployedCardDto(1));
    EXPECT_EQ(sides.A.FindNonDeployedCardDto(4)->Zone, CardZone::SkillFlipDrawn);
    EXPECT_FALSE(sides.A.FindNonDeployedCardDto(5));
}

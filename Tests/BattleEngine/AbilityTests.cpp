/*
 * Runs card abilities on small boards and checks the events that they write to the log. The
 * Describe functions turn a log into one line of text, so a single comparison covers the kinds,
 * the order and the values of the events. FunctionCases feeds the first test, one situation per
 * row, while TargetsFromEachSlot moves one ability through all slots to check whom it reaches. The
 * other tests deal with the choice between several targets, abilities that can't be built, cards
 * off the field and abilities that set off others. A board is described by two PlayerReconnectDto,
 * which must be complete before TwoSides is built from them.
 */
#include "EnumNames.h"
#include "Exceptions.h"
#include "Json.h"
#include "Rules/Ability.h"
#include "Rules/AbilityUtils.h"
#include "TwoSides.h"

using namespace BattleEngine;
using OlvexApp::EnumName;

namespace {

// Values for the targetsMyTeam flag, which make a targeting readable: At(Enemy,
// Positional::LeftWing).
constexpr bool Team = true;
constexpr bool Enemy = false;

// The fields are the team flag, the positional target, the target relative to the own team and the
// one relative to the enemy team. With the last three empty, the ability is aimed at a player and
// not at cards.
AbilityTargetingDto AtPlayer(bool targetsMyTeam) { return {targetsMyTeam, {}, {}, {}}; }
AbilityTargetingDto At(bool targetsMyTeam, Positional target) { return {targetsMyTeam, target, {}, {}}; }
// For relative targets the enum's type already tells the side, so these overloads set the flag
// themselves and the two can't contradict each other.
AbilityTargetingDto At(MyTeamRelative target) { return {Team, {}, target, {}}; }
AbilityTargetingDto At(EnemyTeamRelative target) { return {Enemy, {}, {}, target}; }

CardInfoDto WithAbility(TriggerType trigger, AbilityFunctionDto function)
{
    CardInfoDto info;
    info.AbilityDto = {{trigger, {}}, function};
    return info;
}

// Writes out the events whose values matter to the tests. An event without a branch here ends at
// the last line and gives just the name of its type, such as DeckUpdatedEvent, so it still counts
// in the order of the log.
QString Describe(IBattleEvent& event)
{
    // Numbers and strings both become words through arg(), joined by spaces: text("energy of", 2,
    // -2, "RemoveEnergy") gives "energy of 2 -2 RemoveEnergy".
    const auto text = [](auto... parts) {
        QStringList words;
        (words.append(QStringLiteral("%1").arg(parts)), ...);
        return words.join(' ');
    };
    if (const auto* e = As<EnergyUpdatedEventData>(event))
        return text("energy of", e->PlayerId, e->SignedChangeAmount, EnumName(e->Reason));
    // A card is named by its slot, as in "ran on BLF0", and a player by the id, as in "ran on 2".
    if (const auto* e = As<AbilityFunctionRanOnTargetEventData>(event))
        return e->TargetSlotId ? text("ran on", EnumName(*e->TargetSlotId))
                               : text("ran on", e->TargetPlayerId);
    if (const auto* e = As<BallClaimedEventData>(event))
        return text("ball from", e->PreviousCarrierId, "to", e->NewCarrierId);
    if (const auto* e = As<EffectAttachedEventData>(event)) {
        // Null for effects of another type, such as Exhaust, and for boosts without a time limit.
        // The text then has no rounds at its end.
        const auto* timed = dynamic_cast<const BoostTimedEffectDto*>(e->EffectDto.get());
        return text(EnumName(e->EffectDto->EffectType), "makes", e->CardId, "worth",
                    e->DeployedCardDto.AttackForce, e->DeployedCardDto.DefenceForce) +
               (timed ? QStringLiteral(" for %1 rounds").arg(timed->RemainingRounds) : QString());
    }
    if (const auto* e = As<EffectDestroyedEventData>(event))
        return text(EnumName(e->EffectDto->EffectType), "leaves", e->CardId);
    if (const auto* e = As<CardExhaustedEventData>(event)) return text("exhausted", e->CardId);
    if (const auto* e = As<CardCleansedEventData>(event)) return text("cleansed", e->CardId);
    if (const auto* e = As<CardRecalledEventData>(event)) return text("recalled", e->CardId);
    if (const auto* e = As<CardDiscardedFromSlotEventData>(event))
        return text("discarded", e->CardId, EnumName(e->Reason));
    if (const auto* e = As<AbilityFunctionFailedEventData>(event))
        return text("failed:", EnumName(e->FunctionFailType));
    if (const auto* e = As<AbilityFormationFailedEventData>(event))
        return text("nobody in", e->FormationName);
    return EnumName(event.EventType);
}

QString Describe(const EventLog& log)
{
    QStringList lines;
    for (const auto& event : log.Events) lines.append(Describe(*event));
    return lines.join(", ");
}

}

namespace {

/// Sara's card 1 on the left wing has the ability. Omid's cards 8, 9 and 11 face her 1, 2 and 4.
struct FunctionCase
{
    const char* Name;
    AbilityFunctionDto Function;
    // The whole log as Describe writes it, so an additional event fails the test as well as a
    // missing one.
    const char* Announced;
    // Changes the two sides before the battle is built from them. Rows that set a ball carrier
    // need to pass an empty function here to get to the next field.
    std::function<void(PlayerReconnectDto& sara, PlayerReconnectDto& omid)> Before = [](auto&, auto&) {};
    int BallCarrierId = TheBall::IdleCarrierId;
};

// Gives the named cards an exhausted effect from the start, so the log has no event about it. Ids
// that aren't on the field are passed over. The first value differs from card to card: 108 for
// card 8, 109 for card 9.
void Exhaust(PlayerReconnectDto& player, std::initializer_list<int> cardIds)
{
    for (DeployedCardDto& card : player.PlayerCardSetsReconnectDto.FieldCards.Cards) {
        if (std::ranges::find(cardIds, card.CardId) == cardIds.end()) continue;
        card.DeployedCardEffectsDto.emplace().ExhaustedEffectDto.emplace(100 + card.CardId, 1, 1);
    }
}

// With a capacity of 0 even an empty hand is full, so no cards have to be made up for it.
void FillHand(PlayerReconnectDto& player) { player.PlayerCardSetsReconnectDto.HandCards.Capacity = 0; }
void FillDeck(PlayerReconnectDto& player)
{
    // One card more than the two that the rows draw.
    player.PlayerCardSetsReconnectDto.DeckCards.Cards = {Card(20), Card(21), Card(22)};
}

// The expected values follow from the board in the test below, where each card starts with attack
// 5 and defence 4 and Omid has 2 energy. A boost of 2 to the attack therefore gives "worth 7 4",
// and removing or stealing 5 energy yields just the 2 that are there. In the texts, 9999 is the
// carrier while the ball lies in the middle: an exhausted or stunned carrier drops it first, and a
// fit teammate picks it up after the effect.
const FunctionCase FunctionCases[] = {
    {"adds energy", {FunctionType::AddEnergy, AtPlayer(Team), 3, {}}, "ran on 1, energy of 1 3 AddEnergy"},
    {"adds no energy", {FunctionType::AddEnergy, AtPlayer(Team), {}, {}}, "ran on 1"},
    {"removes what there is",
     {FunctionType::RemoveEnergy, AtPlayer(Enemy), 5, {}},
     "ran on 2, energy of 2 -2 RemoveEnergy"},
    {"finds no energy to remove",
     {FunctionType::RemoveEnergy, AtPlayer(Enemy), 5, {}},
     "failed: NoEnergyToRemove",
     [](auto&, auto& omid) { omid.Energy = 0; }},
    {"steals what there is",
     {FunctionType::StealEnergy, AtPlayer(Team), 5, {}},
     "ran on 1, energy of 2 -2 RemoveEnergy, energy of 1 2 AddEnergy"},
    {"finds no energy to steal",
     {FunctionType::StealEnergy, AtPlayer(Team), 5, {}},
     "failed: NoEnergyToSteal",
     [](auto&, auto& omid) { omid.Energy = 0; }},

    {"draws cards",
     {FunctionType::DrawCard, AtPlayer(Team), 2, {}},
     "ran on 1, CardsDrawnToHandEvent, DeckUpdatedEvent, HandUpdatedEvent",
     [](auto& sara, auto&) { FillDeck(sara); }},
    {"finds no card to draw, though the hand is full too",
     {FunctionType::DrawCard, AtPlayer(Team), 2, {}},
     "failed: NoDeckCardToDraw",
     [](auto& sara, auto&) { FillHand(sara); }},
    {"has no room for a drawn card",
     {FunctionType::DrawCard, AtPlayer(Team), 2, {}},
     "failed: CantDrawHandCannotReceiveCard",
     [](auto& sara, auto&) {
         // The deck needs cards here. An empty one is reported first, as the row above shows, and
         // the full hand would go unnoticed.
         FillDeck(sara);
         FillHand(sara);
     }},
    {"revitalizes the deck",
     {FunctionType::Revitalizer, AtPlayer(Team), {}, {}},
     "ran on 1, DiscardPileUpdatedEvent, DeckUpdatedEvent, PlayerDeckRevitalizedEvent",
     [](auto& sara, auto&) { sara.PlayerCardSetsReconnectDto.DiscardCards.Cards = {Card(30)}; }},
    {"has nothing to revitalize",
     {FunctionType::Revitalizer, AtPlayer(Team), {}, {}},
     "failed: NoCardToRevitalize"},

    {"boosts the attack",
     {FunctionType::BoostAttack, At(MyTeamRelative::Self), 2, {}},
     "ran on ALF0, BoostAttack makes 1 worth 7 4"},
    {"boosts the defence",
     {FunctionType::BoostDefense, At(Team, Positional::LeftLane), 2, 3},
     "ran on ALF0, BoostDefense makes 1 worth 5 6 for 3 rounds, ran on ALB3, BoostDefense makes 4 worth 5 6 "
     "for 3 rounds"},
    {"boosts both",
     {FunctionType::BoostAttackDefense, At(MyTeamRelative::ToTheRight), 2, {}},
     "ran on ACF1, BoostAttackDefense makes 2 worth 7 6"},

    {"exhausts the ball carrier",
     {FunctionType::Exhaust, At(EnemyTeamRelative::AcrossMe), {}, {}},
     "ran on BLF0, ball from 8 to 9999, Exhaust makes 8 worth 5 4, exhausted 8, ball from 9999 to 9",
     [](auto&, auto&) {},
     8},
    {"leaves the ball in the middle when nobody is fit to take it",
     {FunctionType::Exhaust, At(EnemyTeamRelative::AcrossMe), {}, {}},
     "ran on BLF0, ball from 8 to 9999, Exhaust makes 8 worth 5 4, exhausted 8",
     [](auto&, auto& omid) {
         // Card 8 is exhausted by the ability and the other two already are, so the log ends
         // without a new carrier.
         Exhaust(omid, {9, 11});
     },
     8},
    {"exhausts only who is fresh",
     {FunctionType::Exhaust, At(EnemyTeamRelative::SameRow), {}, {}},
     "ran on BLF0, ran on BCF1, Exhaust makes 9 worth 5 4, exhausted 9",
     [](auto&, auto& omid) { Exhaust(omid, {8}); }},
    {"finds everybody exhausted",
     {FunctionType::Exhaust, At(EnemyTeamRelative::SameRow), {}, {}},
     "ran on BLF0, ran on BCF1, failed: FormationAlreadyExhausted",
     [](auto&, auto& omid) {
         // These are all of Omid's cards in the front row. Card 11 stands behind them and stays
         // fresh, but SameRow doesn't reach it.
         Exhaust(omid, {8, 9});
     }},

    {"cleanses",
     {FunctionType::Cleanse, At(MyTeamRelative::SameLane), {}, {}},
     "ran on ALF0, ran on ALB3, Exhaust leaves 4, cleansed 4",
     [](auto& sara, auto&) { Exhaust(sara, {4}); }},
    {"finds everybody fresh",
     {FunctionType::Cleanse, At(MyTeamRelative::SameLane), {}, {}},
     "ran on ALF0, ran on ALB3, failed: FormationAlreadyCleansed"},

    {"stuns the ball carrier",
     {FunctionType::Stun, At(Enemy, Positional::Wingers), {}, {}},
     "ran on BLF0, ball from 8 to 9999, discarded 8 Stunned, DiscardPileUpdatedEvent, BoardUpdatedEvent, "
     "ball from 9999 to 9",
     [](auto&, auto&) {},
     8},

    {"recalls all but the ball carrier",
     {FunctionType::Recall, At(Enemy, Positional::FrontRow), {}, {}},
     "ran on BLF0, ran on BCF1, recalled 9, DeckUpdatedEvent, BoardUpdatedEvent",
     [](auto&, auto&) {},
     8},
    {"cannot recall the ball carrier",
     {FunctionType::Recall, At(EnemyTeamRelative::AcrossMe), {}, {}},
     "ran on BLF0, failed: CantRecallBallCarrier",
     [](auto&, auto&) {},
     8},

    {"meets nobody in an enemy position",
     {FunctionType::Stun, At(Enemy, Positional::RightWing), {}, {}},
     "nobody in Enemy RightWing"},
    {"meets nobody beside the card",
     {FunctionType::Cleanse, At(MyTeamRelative::ToTheLeft), {}, {}},
     "nobody in MyTeam ToTheLeft"},
};

}

TEST(AbilityTest, EachFunctionDoesItsWorkOrTellsWhyNot)
{
    CardInfoDto plain;
    plain.AttackValue = 5;
    plain.DefenseValue = 4;

    // Each row gets a new board and a new log, so nothing carries over from one row to the next.
    for (const FunctionCase& test : FunctionCases) {
        SCOPED_TRACE(test.Name);
        CardInfoDto owner = plain;
        owner.AbilityDto = {{TriggerType::OnDeploy, {}}, test.Function};

        PlayerReconnectDto sara = Side(TeamId::A);
        // Both sides fill the left wing, the centre front and the left back. The right side stays
        // empty, which lets a target such as RightWing meet nobody, and so does the place to the
        // left of card 1.
        sara.PlayerCardSetsReconnectDto.FieldCards.Cards = {
            CardOn(SlotId::ALF0, 1, owner), CardOn(SlotId::ACF1, 2, plain), CardOn(SlotId::ALB3, 4, plain)};
        PlayerReconnectDto omid = Side(TeamId::B);
        omid.Energy = 2;
        omid.PlayerCardSetsReconnectDto.FieldCards.Cards = {
            CardOn(SlotId::BLF0, 8, plain), CardOn(SlotId::BCF1, 9, plain), CardOn(SlotId::BLB3, 11, plain)};
        // Has to come before TwoSides, which takes its state from the two sides.
        test.Before(sara, omid);
        TwoSides sides(sara, omid, test.BallCarrierId);

        // Executed directly and not through its trigger, so the expected texts contain no
        // CardTriggerRaisedEvent.
        sides.FindCard(1)->Ability()->Execute();

        EXPECT_EQ(Describe(sides.Log), QString(test.Announced));
        // A failure must also report the targeting that was asked for. Comparing the JSON covers
        // all its fields at once. Rows without a failure skip this loop.
        for (const auto* failure : sides.Log.Of<AbilityFunctionFailedEventData>())
            EXPECT_EQ(OlvexApp::ToJson(failure->TargetingDto, {}),
                      OlvexApp::ToJson(test.Function.AbilityTargetingDto, {}));
    }
}

namespace {

/// The numbers of the slots that an ability reaches from each of the seven slots, on a full field.
QStringList TargetsFromEachSlot(const AbilityTargetingDto& targeting)
{
    QStringList targets;
    // One battle for each slot that the ability can stand in. The result has seven strings, and
    // the one at index 0 belongs to slot 1.
    for (int ownSlot = 1; ownSlot <= 7; ++ownSlot) {
        PlayerReconnectDto sara = Side(TeamId::A);
        PlayerReconnectDto omid = Side(TeamId::B);
        // On Sara's side the card ids equal the slot numbers 1 to 7, and Omid's go from 8 to 14.
        // The card in ownSlot alone has the ability; the others are there to be reached.
        for (int id = 1; id <= 7; ++id) {
            sara.PlayerCardSetsReconnectDto.FieldCards.Cards.push_back(
                CardOn(SlotId(id), id,
                       id == ownSlot
                           ? WithAbility(TriggerType::OnDeploy, {FunctionType::BoostAttack, targeting, 1, {}})
                           : CardInfoDto()));
            omid.PlayerCardSetsReconnectDto.FieldCards.Cards.push_back(CardOn(SlotId(7 + id), 7 + id));
        }
        TwoSides sides(sara, omid);
        sides.FindCard(ownSlot)->Ability()->Execute();

        QString reached;
        for (const auto* event : sides.Log.Of<AbilityFunctionRanOnTargetEventData>()) {
            EXPECT_EQ(event->TargetPlayerId, targeting.TargetsMyTeam ? 1 : 2);
            // Brings both sides to the digits 0 to 6: cards 4 and 11 both give 3. So the same
            // expected text serves for the own team and for the enemy.
            reached += QString::number((*event->TargetCardId - 1) % 7);
        }
        targets.append(reached);
    }
    return targets;
}

}

TEST(AbilityTest, APositionalTargetIsTheSameFromEverySlotAndOnBothSides)
{
    // The digits 0 to 2 are the front row from left to right, and 3 to 5 the row behind it. Slot 6
    // belongs to neither: not even All reaches it. The value 99 isn't a known position and must
    // reach nobody, without an error.
    const std::pair<Positional, const char*> cases[] = {
        {Positional::LeftLane, "03"},   {Positional::RightLane, "25"},   {Positional::BothLanes, "0235"},
        {Positional::Wingers, "02"},    {Positional::LeftWing, "0"},     {Positional::RightWing, "2"},
        {Positional::Fullbacks, "35"},  {Positional::LeftBack, "3"},     {Positional::RightBack, "5"},
        {Positional::CenterLane, "14"}, {Positional::CenterFront, "1"},  {Positional::CenterSupport, "4"},
        {Positional::FrontRow, "012"},  {Positional::SupportRow, "345"}, {Positional::All, "012345"},
        {Positional(99), ""},
    };
    for (const auto& [target, slotNumbers] : cases) {
        SCOPED_TRACE(EnumName(target).toStdString());
        // Where the card stands makes no difference to a positional target, hence the same text
        // for all seven slots.
        const QStringList everywhere(7, slotNumbers);
        EXPECT_EQ(TargetsFromEachSlot(At(Team, target)), everywhere);
        EXPECT_EQ(TargetsFromEachSlot(At(Enemy, target)), everywhere);
    }
}

TEST(AbilityTest, ARelativeTargetLiesAroundTheCardOrAcrossFromIt)
{
    // The entry at index i is what a card in slot i reaches. Slot 6 forms a row and a lane of its
    // own, so it finds just itself there, or the enemy's slot 6.
    const QStringList rows = {"012", "012", "012", "345", "345", "345", "6"};
    const QStringList lanes = {"03", "14", "25", "03", "14", "25", "6"};
    const QStringList same = {"0", "1", "2", "3", "4", "5", "6"};

    // Adjacent means beside, in front or behind, but not diagonal: slot 1 has 0 and 2 at its sides
    // and 4 behind it, which gives "024". At the edges nothing wraps around, so slot 3 has no one
    // to its left, although slot 2 comes before it in number.
    const std::pair<AbilityTargetingDto, QStringList> cases[] = {
        {At(MyTeamRelative::ToTheLeft), {"", "0", "1", "", "3", "4", ""}},
        {At(MyTeamRelative::ToTheRight), {"1", "2", "", "4", "5", "", ""}},
        {At(MyTeamRelative::Adjacent), {"13", "024", "15", "04", "135", "24", ""}},
        {At(MyTeamRelative::Behind), {"3", "4", "5", "", "", "", ""}},
        {At(MyTeamRelative::InFrontOf), {"", "", "", "0", "1", "2", ""}},
        {At(MyTeamRelative::SameRow), rows},
        {At(MyTeamRelative::SameLane), lanes},
        {At(MyTeamRelative::Self), same},
        {At(EnemyTeamRelative::AcrossMe), same},
        {At(EnemyTeamRelative::SameRow), rows},
        {At(EnemyTeamRelative::SameLane), lanes},
    };
    for (const auto& [targeting, slotNumbers] : cases) {
        // Each case sets exactly one of the two relative targets, so when the first is empty the
        // second can be read.
        SCOPED_TRACE(targeting.MyTeamRelativeTarget
                         ? EnumName(*targeting.MyTeamRelativeTarget).toStdString()
                         : EnumName(*targeting.EnemyTeamRelativeTarget).toStdString());
        EXPECT_EQ(TargetsFromEachSlot(targeting), slotNumbers);
    }
}

TEST(AbilityTest, APositionalTargetGoesFirstAndTheOtherSidesRelativeOneIsIgnored)
{
    // All three targets are set, and the positional one wins.
    const AbilityTargetingDto everything{Enemy, Positional::LeftWing, MyTeamRelative::Self,
                                         EnemyTeamRelative::AcrossMe};
    EXPECT_EQ(AbilityTargeting::TryCreateFormationTargeting(everything)->FormationName(), "Enemy LeftWing");

    // Without a positional target the flag decides: for the enemy, the target relative to the own
    // team doesn't count.
    const AbilityTargetingDto relatives{Enemy, {}, MyTeamRelative::Self, EnemyTeamRelative::SameRow};
    EXPECT_EQ(AbilityTargeting::TryCreateFormationTargeting(relatives)->FormationName(), "Enemy SameRow");

    // The flag says own team, but the one target given is for the enemy's side. Nothing usable is
    // left, and no targeting is created.
    const AbilityTargetingDto otherSide{Team, {}, {}, EnemyTeamRelative::AcrossMe};
    EXPECT_FALSE(AbilityTargeting::TryCreateFormationTargeting(otherSide));
}

TEST(AbilityTest, ACardWithABrokenAbilityCannotBeBuilt)
{
    // The messages spell the functions with spaces, as in "Boost Attack", so the names are written
    // out here and not taken from the enum.
    const auto formationError = [](const char* name) {
        return QStringLiteral("Could not create %1 ability's Formation Targeting").arg(name);
    };
    // The loop aims each function at a player. Functions that work on cards can't make a formation
    // from that. AddEnergy could run with such a target, so its row fails because of the trigger
    // alone: OnUse needs a cost, and WithAbility gives none.
    const std::tuple<TriggerType, FunctionType, QString> cases[] = {
        {TriggerType::OnDeploy, FunctionType(99), "Could not find function type"},
        {TriggerType::OnDeploy, FunctionType::Stun, formationError("Stun")},
        {TriggerType::OnDeploy, FunctionType::Exhaust, formationError("Exhaust")},
        {TriggerType::OnDeploy, FunctionType::Cleanse, formationError("Cleanse")},
        {TriggerType::OnDeploy, FunctionType::Recall, formationError("Recall")},
        {TriggerType::OnDeploy, FunctionType::BoostAttack, formationError("Boost Attack")},
        {TriggerType::OnDeploy, FunctionType::BoostDefense, formationError("Boost Defense")},
        {TriggerType::OnDeploy, FunctionType::BoostAttackDefense, formationError("Boost Attack Defense")},
        {TriggerType::OnUse, FunctionType::AddEnergy,
         "Could not create OnUse trigger, no use cost is provided"},
    };
    for (const auto& [trigger, function, message] : cases) {
        PlayerReconnectDto sara = Side(TeamId::A);
        sara.PlayerCardSetsReconnectDto.FieldCards.Cards = {
            CardOn(SlotId::ALF0, 1, WithAbility(trigger, {function, AtPlayer(Team), {}, {}}))};
        try {
            TwoSides sides(sara, Side(TeamId::B));
            // Reached if the constructor didn't throw, and names the message that was expected. An
            // exception of another type isn't caught here and fails the test through the
            // framework.
            ADD_FAILURE() << message.toStdString();
        } catch (const OlvexApp::ArgumentException& error) {
            EXPECT_EQ(error.Message(), message);
        }
    }
}

TEST(AbilityTest, OffTheFieldOnlyFunctionsForAWholePlayerAct)
{
    PlayerReconnectDto sara = Side(TeamId::A);
    // Both cards act on being discarded, so discarding them is enough to try their abilities.
    const auto drawn = [](int cardId, AbilityFunctionDto function) {
        return ActiveCardDto{Card(cardId, WithAbility(TriggerType::OnDiscard, function))};
    };
    sara.PlayerCardSetsReconnectDto.SkillFlipCards.Cards = {
        drawn(1, {FunctionType::Stun, At(Enemy, Positional::All), {}, {}}),
        drawn(2, {FunctionType::AddEnergy, AtPlayer(Team), 1, {}})};
    PlayerReconnectDto omid = Side(TeamId::B);
    // Gives the Stun of card 1 someone to hit. That card 8 stays untouched is thus due to the rule
    // and not to an empty field.
    omid.PlayerCardSetsReconnectDto.FieldCards.Cards = {CardOn(SlotId::BLF0, 8)};
    TwoSides sides(sara, omid);

    sides.A.DiscardAllSkillFlipCards();

    // Both cards leave before an ability runs. There is one CardTriggerRaisedEvent for the two of
    // them: card 1's Stun leaves no trace, not even a failure, while card 2 adds its energy.
    EXPECT_EQ(Describe(sides.Log), "CardDiscardedFromSkillFlipEvent, CardDiscardedFromSkillFlipEvent, "
                                   "CardTriggerRaisedEvent, ran on 1, energy of 1 1 AddEnergy, "
                                   "DiscardPileUpdatedEvent");
}

TEST(AbilityTest, ATargetThatAnotherTargetTookAlongIsLeftOut)
{
    PlayerReconnectDto sara = Side(TeamId::A);
    // The front row holds cards 8 and 9 when the Stun picks its targets. Card 8 goes first, and
    // its own ability then recalls card 9, to its right, before the Stun gets there.
    sara.PlayerCardSetsReconnectDto.FieldCards.Cards = {CardOn(
        SlotId::ALF0, 1,
        WithAbility(TriggerType::OnDeploy, {FunctionType::Stun, At(Enemy, Positional::FrontRow), {}, {}}))};
    PlayerReconnectDto omid = Side(TeamId::B);
    omid.PlayerCardSetsReconnectDto.FieldCards.Cards = {
        CardOn(SlotId::BLF0, 8,
               WithAbility(TriggerType::OnDiscard,
                           {FunctionType::Recall, At(MyTeamRelative::ToTheRight), {}, {}})),
        CardOn(SlotId::BCF1, 9)};
    TwoSides sides(sara, omid);

    sides.FindCard(1)->Ability()->Execute();

    // The "ran on BCF1" comes from the Recall. The Stun has no such entry for card 9 and doesn't
    // discard it. The events of the inner ability stand in the middle, and the last two updates
    // belong to the Stun, which finishes after it.
    EXPECT_EQ(Describe(sides.Log), "ran on BLF0, discarded 8 Stunned, CardTriggerRaisedEvent, "
                                   "ran on BCF1, recalled 9, DeckUpdatedEvent, BoardUpdatedEvent, "
                                   "DiscardPileUpdatedEvent, BoardUpdatedEvent");
}

TEST(AbilityTest, HelpingTheTeamAndHarmingTheEnemyAreBeneficial)
{
    using AbilityUtils::IsFunctionBeneficial;
    // The second argument tells whether the own team is the target. Each function is asked for
    // both sides, since the answer has to change with the side: drawing is good for the team, and
    // a stun is good against the enemy.
    EXPECT_TRUE(IsFunctionBeneficial(FunctionType::DrawCard, Team));
    EXPECT_FALSE(IsFunctionBeneficial(FunctionType::DrawCard, Enemy));
    EXPECT_TRUE(IsFunctionBeneficial(FunctionType::Stun, Enemy));
    EXPECT_FALSE(IsFunctionBeneficial(FunctionType::Stun, Team));
}

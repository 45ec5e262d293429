/*
 * Runs single actions against a small battle and compares the lines made from its event log with
 * the expected ones. Match builds the starting state, a Row may change it, and TestBattle is made
 * from the result, so changes must come before that. The action then fills the log, and Shown
 * turns the events it keeps into a name and a trimmed JSON text by way of VisitEvent, ToJson and
 * Brief. Order, ids and counts are part of the comparison. Two further tests reuse Match to check
 * the turn's action flag and very large numbers.
 */
#include "Contracts/VisitEvent.h"
#include "EnumNames.h"
#include "Json.h"
#include "TestBattle.h"

#include <QJsonArray>
#include <QJsonDocument>
#include <QJsonObject>

using namespace BattleEngine;
using OlvexApp::EnumName;

namespace {

/// Leaves out summaries and what is empty or the same everywhere. Of what is printed on a card, its number is
/// enough.
QJsonValue Brief(const QJsonValue& value)
{
    // These names are dropped at any depth, because Brief calls itself for nested records.
    // EventType isn't missed, since Shown puts the event's name in front of the line.
    static const QStringList Common{"BattleId",   "EventId",         "EventType",
                                    "SequenceId", "ActionRequestId", "PlayerName"};
    // Items are trimmed one by one and keep their order. An empty array turns into null, which
    // makes the object around it drop the member: a draw of no cards is shown without DrawnCards.
    if (value.isArray()) {
        QJsonArray brief;
        for (const auto& item : value.toArray()) brief.append(Brief(item));
        return brief.isEmpty() ? QJsonValue() : brief;
    }
    // An empty string counts as nothing, but zero and false are kept. They carry meaning in the
    // expected lines, such as a Reason of 0 or an IsExhausted that is false.
    if (!value.isObject()) return value == QString() ? QJsonValue() : value;

    QJsonObject brief;
    const QJsonObject record = value.toObject();
    // QJsonObject keeps its members sorted by name, so the expected lines list them alphabetically
    // and not in the order of the C++ records.
    for (const QString& name : record.keys()) {
        const QJsonValue member = record[name];
        // A hidden card has null for its CardInfoDto, and looking up a member in null gives an
        // undefined value. This is why undefined is checked along with null below: card 71, drawn
        // by the opponent, shows just its CardId and Zone.
        const QJsonValue shown = name == "CardInfoDto" ? member["DigitalCardId"] : Brief(member);
        const bool isLeftOut = Common.contains(name) || name.endsWith("Summary");
        if (!isLeftOut && !shown.isNull() && !shown.isUndefined()) brief[name] = shown;
    }
    // An object left without members turns into null and so vanishes from its parent in turn.
    // BoostEffectsDto goes this way when both of its lists are empty.
    return brief.isEmpty() ? QJsonValue() : brief;
}

/// What the board can show, one event to a line.
QStringList Shown(const EventLog& log)
{
    QStringList lines;
    for (const auto& event : log.Events) {
        // These five kinds of events are kept out of the comparison, so the rows say nothing about
        // whether or when they are raised.
        const bool isDiagnostic = As<PerformActionEventData>(*event) ||
                                  As<PermissionsUpdatedEventData>(*event) ||
                                  As<BoardUpdatedEventData>(*event) ||
                                  As<ScoreboardUpdatedEventData>(*event) || As<FlowUpdatedEventData>(*event);
        if (isDiagnostic) continue;
        // The log gives access to an event through its common base. VisitEvent calls the lambda
        // with the concrete record, which ToJson needs in order to write the members that the
        // derived event adds.
        VisitEvent(*event, [&](const auto& record) {
            // Default options leave the names capitalised. Brief depends on that spelling when it
            // looks for CardInfoDto or the names in Common.
            const auto json = QJsonDocument::fromJson(OlvexApp::ToJson(record, {})).object();
            // Taking out the word Event turns EffectAttachedEvent into EffectAttached. Otherwise
            // the name stays as the enum spells it, and the rows have to follow, as in
            // PLayerRoleUpdated.
            lines.append(EnumName(event->EventType).remove("Event") + " " +
                         QJsonDocument(Brief(json).toObject()).toJson(QJsonDocument::Compact));
        });
    }
    return lines;
}

CardInfoDto Footballer(int cardId)
{
    CardInfoDto info;
    // The offset keeps the number of the print apart from the number of the card in the battle.
    // Card 11 has print 111, and a goal by it names 111 as the scorer.
    info.DigitalCardId = 100 + cardId;
    // With the back row penalty of -3 in these battles, an attack of 5 shows up as 2 on a back
    // slot, which is easy to tell from the unchanged value.
    info.AttackValue = 5;
    info.DefenseValue = 4;
    return info;
}

// The card is taken by value and the changed copy is returned, so calls can be nested. The grabber
// row uses this to give one card both a trait and an ability.
CardInfoDto With(CardInfoDto info, AbilityDto ability)
{
    info.AbilityDto = ability;
    return info;
}

CardInfoDto With(CardInfoDto info, TraitType trait)
{
    info.TraitTypes = trait;
    return info;
}

DeployedCardDto On(SlotId slotId, int cardId) { return CardOn(slotId, cardId, Footballer(cardId)); }

/// Sara attacks, and her card 11 on the left wing has the ball. Cards and slots have numbers of their own.
struct Match
{
    // Sara and Omid refer to parts of State, so State has to be declared before them. In a copied
    // Match they would still refer to the State of the first one, which is why a Match is handed
    // on by reference.
    BattleReconnectDto State = StateOf(Side(TeamId::A), Side(TeamId::B));
    PlayerCardSetsReconnectDto& Sara = State.PlayerReconnectDtoA.PlayerCardSetsReconnectDto;
    PlayerCardSetsReconnectDto& Omid = State.PlayerReconnectDtoB.PlayerCardSetsReconnectDto;

    Match()
    {
        State.GeneralReconnectDto.CurrentBallCarrierId = 11;
        CardInfoDto costly = Footballer(20);
        // Card 20 costs 2 of the 10 energy that Sara starts with. The other footballers keep a
        // cost of 0, and deploying them announces no change of energy.
        costly.DeployEnergyCost = 2;
        Sara.HandCards.Cards = {Card(20, costly), Card(21, Footballer(21))};
        // The rows rely on this order: they take Cards[0] for card 11, Cards[1] for card 12 and
        // Cards[2] for card 14.
        Sara.FieldCards.Cards = {On(SlotId::ALF0, 11), On(SlotId::ACF1, 12), On(SlotId::ALB3, 14)};
        // The back of the list is the top of the deck, so 32 is drawn first and 31 next.
        Sara.DeckCards.Cards = {Card(30, Footballer(30)), Card(31, Footballer(31)), Card(32, Footballer(32))};
        Omid.FieldCards.Cards = {On(SlotId::BLF0, 51), On(SlotId::BCF1, 52), On(SlotId::BLB3, 54)};
        // Omid's hand and deck are known by card number alone. Events about these cards can't show
        // a print unless a request brings it.
        Omid.HandCards.Cards = {{60, CardZone::InHand, nullptr}};
        Omid.DeckCards.Cards = {{70, CardZone::InDeck, nullptr}, {71, CardZone::InDeck, nullptr}};
        // With two cards in the pile from the start, Omid's first discard is announced with a
        // count of 3.
        Omid.DiscardCards.Cards = {Card(80, Footballer(80)), Card(81, Footballer(81))};
    }
};

// One case of the table. Before changes the Match, Action works on the battle made from it, and
// Events lists the expected lines in order. An extra event fails the row just as a missing one
// does.
struct Row
{
    const char* Name;
    std::function<void(Battle&)> Action;
    QStringList Events;
    // Rows without preparation leave this out. The default does nothing, so the test can call
    // Before without asking whether it is set; calling an empty std::function would throw.
    std::function<void(Match&)> Before = [](Match&) {};
};

// The request names 52 as the defender's card, but the battle finds the main cards itself: the
// ball is on the left wing, and the completed duel shows 51, the card that faces it. The round
// number and the reason for the end are carried over into the event.
DuelRequestDto DuelOf(DuelResult result)
{
    DuelRequestDto duel;
    duel.DuelRoundNumber = 3;
    duel.AttackerPlayerId = 1;
    duel.DefenderPlayerId = 2;
    duel.AttackerCardId = 11;
    duel.DefenderCardId = 52;
    duel.DuelResult = result;
    duel.DuelConclusionReason = DuelConclusionReason::SkillFlipHasConcluded;
    return duel;
}

// Without a position or a relative target, the ability is aimed at a side as a whole.
// FunctionRanOnTarget then names the target player but no card and no slot.
const AbilityTargetingDto TheTeam{true, {}, {}, {}};
const AbilityTargetingDto Opponent{false, {}, {}, {}};

// Slot numbers in the lines are one above the digit in the name for Sara's side, so ARF2 is 3 and
// ARB5 is 6, and eight above it for Omid's, so BLB3 is 11. New effects are numbered from 1 in
// these battles, even where the state already holds an effect with a higher id such as 9.
std::vector<Row> Rows()
{
    // A deploy takes the card from the hand first and closes with the hand's final count. On a
    // back slot the penalty is attached after CardDeployed, so that line still shows an attack of
    // 5 and the next one shows 2.
    return {
        {"a deploy on a free slot",
         [](Battle& battle) { battle.TryDeployACard(DeployCardRequestDto(1, 20, SlotId::ARF2)); },
         {R"(CardExtractedFromHand {"CardId":20,"FinalHandCardCount":1,"PlayerId":1})",
          R"(EnergyUpdated {"EnergyAmount":8,"PlayerId":1,"Reason":2,"SignedChangeAmount":-2})",
          R"(CardDeployed {"CardId":20,"DeployEnergyCost":2,"DeployedCardDto":{"AttackForce":5,"CardId":20,"CardInfoDto":120,"DefenceForce":4,"IsExhausted":false,"SlotId":3,"Zone":2},"PlayerId":1,"SlotId":3})",
          R"(HandUpdated {"FinalHandCardCount":1,"PlayerId":1})"}},
        {"a deploy on the right back's slot",
         [](Battle& battle) { battle.TryDeployACard(DeployCardRequestDto(1, 20, SlotId::ARB5)); },
         {R"(CardExtractedFromHand {"CardId":20,"FinalHandCardCount":1,"PlayerId":1})",
          R"(EnergyUpdated {"EnergyAmount":8,"PlayerId":1,"Reason":2,"SignedChangeAmount":-2})",
          R"(CardDeployed {"CardId":20,"DeployEnergyCost":2,"DeployedCardDto":{"AttackForce":5,"CardId":20,"CardInfoDto":120,"DefenceForce":4,"IsExhausted":false,"SlotId":6,"Zone":2},"PlayerId":1,"SlotId":6})",
          R"(EffectAttached {"CardId":20,"DeployedCardDto":{"AttackForce":2,"CardId":20,"CardInfoDto":120,"DefenceForce":4,"DeployedCardEffectsDto":{"BackRowAttackPenaltyEffectDto":{"EffectId":1,"EffectType":0,"Penalty":-3}},"IsExhausted":false,"SlotId":6,"Zone":2},"EffectDto":{"EffectId":1,"EffectType":0},"PlayerId":1})",
          R"(HandUpdated {"FinalHandCardCount":1,"PlayerId":1})"}},
        {"a deploy in place of a boosted card",
         [](Battle& battle) { battle.TryDeployACard(DeployCardRequestDto(1, 21, SlotId::ALB3)); },
         {R"(CardExtractedFromHand {"CardId":21,"FinalHandCardCount":1,"PlayerId":1})",
          R"(EffectDestroyed {"CardId":14,"DeployedCardDto":{"AttackForce":5,"CardId":14,"CardInfoDto":114,"DefenceForce":4,"IsExhausted":false,"SlotId":4,"Zone":2},"EffectDto":{"EffectId":9,"EffectType":4},"PlayerId":1})",
          R"(CardDiscardedFromSlot {"CardId":14,"PlayerId":1,"Reason":2,"SlotId":4})",
          R"(DiscardPileUpdated {"DiscardPileCardCount":1,"PlayerId":1})",
          R"(CardDeployed {"CardId":21,"DeployEnergyCost":0,"DeployedCardDto":{"AttackForce":5,"CardId":21,"CardInfoDto":121,"DefenceForce":4,"IsExhausted":false,"SlotId":4,"Zone":2},"PlayerId":1,"SlotId":4})",
          R"(EffectAttached {"CardId":21,"DeployedCardDto":{"AttackForce":2,"CardId":21,"CardInfoDto":121,"DefenceForce":4,"DeployedCardEffectsDto":{"BackRowAttackPenaltyEffectDto":{"EffectId":1,"EffectType":0,"Penalty":-3}},"IsExhausted":false,"SlotId":4,"Zone":2},"EffectDto":{"EffectId":1,"EffectType":0},"PlayerId":1})",
          R"(HandUpdated {"FinalHandCardCount":1,"PlayerId":1})"},
         [](Match& match) {
             // Card 14 on the left back's slot gets a permanent boost of 2. The boost is taken off
             // before the card is discarded, and the event shows the card afterwards, with an
             // attack of 5 and not 7. The old card is gone from the slot before the new one is
             // deployed.
             match.Sara.FieldCards.Cards[2]
                 .DeployedCardEffectsDto.emplace()
                 .BoostEffectsDto.PermanentBoostDtos.emplace_back(9, EffectType::BoostAttack, 2);
         }},
        {"a resilient card returns to the hand",
         [](Battle& battle) { battle.TryDeployACard(DeployCardRequestDto(1, 21, SlotId::ALB3)); },
         {R"(CardExtractedFromHand {"CardId":21,"FinalHandCardCount":1,"PlayerId":1})",
          R"(CardDiscardedFromSlot {"CardId":14,"PlayerId":1,"Reason":2,"SlotId":4})",
          R"(ResilientCardApplied {"CardDto":{"CardId":14,"CardInfoDto":114,"Zone":1},"CardId":14,"HandFinalCardCount":2,"PlayerId":1})",
          R"(DiscardPileUpdated {"DiscardPileCardCount":0,"PlayerId":1})",
          R"(HandUpdated {"FinalHandCardCount":2,"PlayerId":1})",
          R"(DiscardPileUpdated {"DiscardPileCardCount":0,"PlayerId":1})",
          R"(CardDeployed {"CardId":21,"DeployEnergyCost":0,"DeployedCardDto":{"AttackForce":5,"CardId":21,"CardInfoDto":121,"DefenceForce":4,"IsExhausted":false,"SlotId":4,"Zone":2},"PlayerId":1,"SlotId":4})",
          R"(EffectAttached {"CardId":21,"DeployedCardDto":{"AttackForce":2,"CardId":21,"CardInfoDto":121,"DefenceForce":4,"DeployedCardEffectsDto":{"BackRowAttackPenaltyEffectDto":{"EffectId":1,"EffectType":0,"Penalty":-3}},"IsExhausted":false,"SlotId":4,"Zone":2},"EffectDto":{"EffectId":1,"EffectType":0},"PlayerId":1})",
          R"(HandUpdated {"FinalHandCardCount":2,"PlayerId":1})"},
         [](Match& match) {
             // Resilience brings card 14 back to the hand after it has been pushed off its slot.
             // The hand goes from 2 cards to 1 and back to 2, and the discard pile is announced as
             // empty twice, once by the return and once by the discard itself.
             match.Sara.FieldCards.Cards[2].CardInfoDto = Info(With(Footballer(14), TraitType::Resilience));
         }},
        {"a deploy takes the free ball",
         [](Battle& battle) { battle.TryDeployACard(DeployCardRequestDto(1, 21, SlotId::ARF2)); },
         {R"(CardExtractedFromHand {"CardId":21,"FinalHandCardCount":1,"PlayerId":1})",
          R"(CardDeployed {"CardId":21,"DeployEnergyCost":0,"DeployedCardDto":{"AttackForce":5,"CardId":21,"CardInfoDto":121,"DefenceForce":4,"IsExhausted":false,"SlotId":3,"Zone":2},"PlayerId":1,"SlotId":3})",
          R"(BallClaimed {"NewCarrierId":21,"NewCarrierPlayerId":1,"NewCarrierSlotId":3,"PreviousCarrierId":9999})",
          R"(HandUpdated {"FinalHandCardCount":1,"PlayerId":1})"},
         [](Match& match) {
             // An idle ball is marked by a carrier id of its own, which shows up as 9999 in
             // PreviousCarrierId. The deployed card claims the ball after CardDeployed, when it
             // already has its slot.
             match.State.GeneralReconnectDto.CurrentBallCarrierId = Battle::BallIdleCarrierId;
         }},
        {"a pass",
         [](Battle& battle) { battle.TryPassTheBall(PassTheBallRequestDto(1, 12)); },
         {R"(BallPassed {"BallPasserCardId":11,"BallReceiverCardId":12,"PlayerId":1})",
          R"(BallClaimed {"NewCarrierId":12,"NewCarrierPlayerId":1,"NewCarrierSlotId":2,"PreviousCarrierId":11})",
          R"(EffectAttached {"CardId":11,"DeployedCardDto":{"AttackForce":5,"CardId":11,"CardInfoDto":111,"DefenceForce":4,"DeployedCardEffectsDto":{"ExhaustedEffectDto":{"EffectId":1,"EffectType":1,"RemainingRounds":1,"TotalRounds":1}},"IsExhausted":true,"SlotId":1,"Zone":2},"EffectDto":{"EffectId":1,"EffectType":1},"PlayerId":1})",
          R"(CardExhausted {"CardId":11,"PlayerId":1,"SlotId":1})"}},
        {"a pass in a fast turn ends it",
         [](Battle& battle) { battle.TryPassTheBall(PassTheBallRequestDto(1, 14)); },
         {R"(BallPassed {"BallPasserCardId":11,"BallReceiverCardId":14,"PlayerId":1})",
          R"(BallClaimed {"NewCarrierId":14,"NewCarrierPlayerId":1,"NewCarrierSlotId":4,"PreviousCarrierId":11})",
          R"(EffectAttached {"CardId":11,"DeployedCardDto":{"AttackForce":5,"CardId":11,"CardInfoDto":111,"DefenceForce":4,"DeployedCardEffectsDto":{"ExhaustedEffectDto":{"EffectId":1,"EffectType":1,"RemainingRounds":1,"TotalRounds":1}},"IsExhausted":true,"SlotId":1,"Zone":2},"EffectDto":{"EffectId":1,"EffectType":1},"PlayerId":1})",
          R"(CardExhausted {"CardId":11,"PlayerId":1,"SlotId":1})", R"(PlayerEndedTheirTurn {"PlayerId":1})",
          R"(TurnEnded {"CurrentPlayerId":1,"IsFastTurn":true,"IsNoAction":false,"TurnNumber":7})"},
         [](Match& match) { match.State.CurrentFlowDto.BattlePhase = BattleFlowPhase::PlayerFastTurnStart; }},
        {"a move",
         [](Battle& battle) { battle.TryMoveCard(MoveCardRequestDto(1, 12, SlotId::ARF2)); },
         {R"(CardMoved {"DestinationSlotId":3,"OriginCardId":12,"OriginSlotId":2,"PlayerId":1})",
          R"(EffectAttached {"CardId":12,"DeployedCardDto":{"AttackForce":5,"CardId":12,"CardInfoDto":112,"DefenceForce":4,"DeployedCardEffectsDto":{"ExhaustedEffectDto":{"EffectId":1,"EffectType":1,"RemainingRounds":1,"TotalRounds":1}},"IsExhausted":true,"SlotId":3,"Zone":2},"EffectDto":{"EffectId":1,"EffectType":1},"PlayerId":1})",
          R"(CardExhausted {"CardId":12,"PlayerId":1,"SlotId":3})"}},
        {"a swap",
         [](Battle& battle) { battle.TryMoveCard(MoveCardRequestDto(1, 14, SlotId::ACB4)); },
         {R"(EffectAttached {"CardId":14,"DeployedCardDto":{"AttackForce":2,"CardId":14,"CardInfoDto":114,"DefenceForce":4,"DeployedCardEffectsDto":{"BackRowAttackPenaltyEffectDto":{"EffectId":1,"EffectType":0,"Penalty":-3}},"IsExhausted":false,"SlotId":5,"Zone":2},"EffectDto":{"EffectId":1,"EffectType":0},"PlayerId":1})",
          R"(EffectAttached {"CardId":15,"DeployedCardDto":{"AttackForce":2,"CardId":15,"CardInfoDto":115,"DefenceForce":4,"DeployedCardEffectsDto":{"BackRowAttackPenaltyEffectDto":{"EffectId":2,"EffectType":0,"Penalty":-3}},"IsExhausted":false,"SlotId":4,"Zone":2},"EffectDto":{"EffectId":2,"EffectType":0},"PlayerId":1})",
          R"(CardsSwapped {"DestinationCardId":15,"DestinationSlotId":5,"OriginCardId":14,"OriginSlotId":4,"PlayerId":1})",
          R"(EffectAttached {"CardId":14,"DeployedCardDto":{"AttackForce":2,"CardId":14,"CardInfoDto":114,"DefenceForce":4,"DeployedCardEffectsDto":{"BackRowAttackPenaltyEffectDto":{"EffectId":1,"EffectType":0,"Penalty":-3},"ExhaustedEffectDto":{"EffectId":3,"EffectType":1,"RemainingRounds":1,"TotalRounds":1}},"IsExhausted":true,"SlotId":5,"Zone":2},"EffectDto":{"EffectId":3,"EffectType":1},"PlayerId":1})",
          R"(CardExhausted {"CardId":14,"PlayerId":1,"SlotId":5})"},
         [](Match& match) { match.Sara.FieldCards.Cards.push_back(On(SlotId::ACB4, 15)); }},
        {"a used card boosts its neighbour for a while",
         [](Battle& battle) { battle.TryUseCard(UseCardRequestDto(1, 12)); },
         {R"(EnergyUpdated {"EnergyAmount":7,"PlayerId":1,"Reason":3,"SignedChangeAmount":-3})",
          R"(AbilityUsed {"AbilityOwnerCardId":12,"AbilityUseCoolDownEffectDto":{"EffectId":1,"EffectType":3,"IsUseAvailable":false},"PlayerId":1})",
          R"(CardTriggerRaised {"CardId":12,"PlayerId":1,"SlotId":2,"TriggerType":1})",
          R"(FunctionRanOnTarget {"CardId":12,"FunctionType":4,"PlayerId":1,"TargetCardId":11,"TargetPlayerId":1,"TargetSlotId":1})",
          R"(EffectAttached {"CardId":11,"DeployedCardDto":{"AttackForce":5,"CardId":11,"CardInfoDto":111,"DefenceForce":6,"DeployedCardEffectsDto":{"BoostEffectsDto":{"TimedBoostDtos":[{"BoostAmount":2,"EffectId":2,"EffectType":5,"RemainingRounds":4,"TotalRounds":4}]}},"IsExhausted":false,"SlotId":1,"Zone":2},"EffectDto":{"EffectId":2,"EffectType":5},"PlayerId":1})"},
         [](Match& match) {
             // Card 12 pays 3 of 10 energy and raises the defence of the left wing, card 11, from
             // 4 to 6. The 2 is the amount and the 4 the number of rounds. The cooldown on card 12
             // takes effect id 1 before the ability runs, so the boost gets 2.
             match.Sara.FieldCards.Cards[1].CardInfoDto = Info(With(
                 Footballer(12), {{TriggerType::OnUse, 3},
                                  {FunctionType::BoostDefense, {true, Positional::LeftWing, {}, {}}, 2, 4}}));
         }},
        {"third passes are counted",
         [](Battle& battle) { battle.TryPassTheBall(PassTheBallRequestDto(1, 12)); },
         {R"(BallPassed {"BallPasserCardId":11,"BallReceiverCardId":12,"PlayerId":1})",
          R"(BallClaimed {"NewCarrierId":12,"NewCarrierPlayerId":1,"NewCarrierSlotId":2,"PreviousCarrierId":11})",
          R"(EffectAttached {"CardId":11,"DeployedCardDto":{"AttackForce":5,"CardId":11,"CardInfoDto":111,"DefenceForce":4,"DeployedCardEffectsDto":{"ExhaustedEffectDto":{"EffectId":2,"EffectType":1,"RemainingRounds":1,"TotalRounds":1}},"IsExhausted":true,"SlotId":1,"Zone":2},"EffectDto":{"EffectId":2,"EffectType":1},"PlayerId":1})",
          R"(CardExhausted {"CardId":11,"PlayerId":1,"SlotId":1})",
          R"(TikiTakaPassCountUpdated {"AbilityOwnerCardId":14,"IsJustTriggered":false,"PlayerId":1,"TikiTakaEffectDto":{"EffectId":1,"EffectType":2,"ObservedPassCount":1,"TriggerType":5}})"},
         [](Match& match) {
             // Card 14 counts passes although it takes no part in this one. The first of three is
             // announced with a count of 1 and triggers nothing, so no energy is added. Its
             // counter holds effect id 1 before the pass, which leaves 2 for the exhaustion of the
             // passer.
             match.Sara.FieldCards.Cards[2].CardInfoDto =
                 Info(With(Footballer(14),
                           {{TriggerType::OnThirdPass, {}}, {FunctionType::AddEnergy, TheTeam, 1, {}}}));
         }},
        {"the end of a turn",
         [](Battle& battle) { battle.TryEndPlayerTurn(EndTurnRequestDto(1, 7)); },
         {R"(PlayerEndedTheirTurn {"PlayerId":1})",
          R"(TurnEnded {"CurrentPlayerId":1,"IsFastTurn":false,"IsNoAction":false,"TurnNumber":7})"}},
        {"a new round with other roles",
         [](Battle& battle) {
             // The last two numbers are the energy and the cards for the round. Player 2 gets 3
             // energy and one card, player 1 gets 4 energy and two cards, so both rise from 10, to
             // 13 and 14. The attacker's events come first, even though that is now the second
             // player. The true gives the defender goalkeeper rights.
             battle.RoundStart({4, PlayerRoundStartDto::Attacker(2, 5, 3, 1),
                                PlayerRoundStartDto::Defender(1, 6, true, 4, 2)});
         },
         {R"(RoundStarted {"RoundNumber":4})", R"(PLayerRoleUpdated {"IsAttacker":true,"PlayerId":2})",
          R"(CardsDrawnToHand {"DrawnCards":[{"CardId":71,"Zone":1}],"FinalDeckCardCount":1,"PlayerId":2})",
          R"(DeckUpdated {"DeckCardCount":1,"PlayerId":2})",
          R"(HandUpdated {"FinalHandCardCount":2,"PlayerId":2})",
          R"(EnergyUpdated {"EnergyAmount":13,"PlayerId":2,"Reason":1,"SignedChangeAmount":3})",
          R"(PLayerRoleUpdated {"IsAttacker":false,"PlayerId":1})",
          R"(PlayerGkRightsUpdated {"GkSlotId":7,"HasGkRights":true,"PlayerId":1})",
          R"(CardsDrawnToHand {"DrawnCards":[{"CardId":32,"CardInfoDto":132,"Zone":1},{"CardId":31,"CardInfoDto":131,"Zone":1}],"FinalDeckCardCount":1,"PlayerId":1})",
          R"(DeckUpdated {"DeckCardCount":1,"PlayerId":1})",
          R"(HandUpdated {"FinalHandCardCount":4,"PlayerId":1})",
          R"(EnergyUpdated {"EnergyAmount":14,"PlayerId":1,"Reason":1,"SignedChangeAmount":4})"}},
        {"a new round wears off what lies on a card",
         [](Battle& battle) {
             // With zeros for energy and cards, no change of energy is announced, but the draw,
             // the deck and the hand are, with unchanged counts.
             battle.RoundStart({4, PlayerRoundStartDto::Attacker(1, 5, 0, 0),
                                PlayerRoundStartDto::Defender(2, 6, false, 0, 0)});
         },
         {R"(RoundStarted {"RoundNumber":4})", R"(PLayerRoleUpdated {"IsAttacker":true,"PlayerId":1})",
          R"(EffectDestroyed {"CardId":12,"DeployedCardDto":{"AttackForce":7,"CardId":12,"CardInfoDto":112,"DefenceForce":4,"DeployedCardEffectsDto":{"BoostEffectsDto":{"TimedBoostDtos":[{"BoostAmount":2,"EffectId":8,"EffectType":4,"RemainingRounds":3,"TotalRounds":5}]}},"IsExhausted":false,"SlotId":2,"Zone":2},"EffectDto":{"EffectId":7,"EffectType":1},"PlayerId":1})",
          R"(TimedEffectReduced {"CardId":12,"EffectDto":{"EffectId":8,"EffectType":4},"PlayerId":1})",
          R"(CardsDrawnToHand {"FinalDeckCardCount":3,"PlayerId":1})",
          R"(DeckUpdated {"DeckCardCount":3,"PlayerId":1})",
          R"(HandUpdated {"FinalHandCardCount":2,"PlayerId":1})",
          R"(PLayerRoleUpdated {"IsAttacker":false,"PlayerId":2})",
          R"(CardsDrawnToHand {"FinalDeckCardCount":2,"PlayerId":2})",
          R"(DeckUpdated {"DeckCardCount":2,"PlayerId":2})",
          R"(HandUpdated {"FinalHandCardCount":1,"PlayerId":2})"},
         [](Match& match) {
             auto& effects = match.Sara.FieldCards.Cards[1].DeployedCardEffectsDto.emplace();
             // One round is left, so the new round ends this exhaustion. Its event comes before
             // the boost is shortened and thus still shows the boost with 3 rounds.
             effects.ExhaustedEffectDto.emplace(7, 1, 1);
             // The boost adds 2 for 3 more rounds out of 5. The card shows an attack of 7, and the
             // boost is reduced rather than removed.
             effects.BoostEffectsDto.TimedBoostDtos.emplace_back(8, EffectType::BoostAttack, 2, 3, 5);
         }},
        {"a duel that the defender wins, with a card drawn by each",
         [](Battle& battle) {
             // The attacker's force is 5 and the defender's 4, yet the defender wins, because the
             // result comes from the request. Player 2 then gets a counter-attack and a goal
             // opportunity.
             auto duel = DuelOf(DuelResult::DefenderWonDuel);
             // This has to be the top card of the deck, as a drawn card that doesn't lie there is
             // passed over.
             duel.AttackerSkillFlipCards = {{battle.GetPlayer(1).Deck().Cards().back()}};
             // The battle knows card 71 by its number alone. The print sent here is what makes 171
             // appear in the completed duel.
             duel.DefenderSkillFlipCards = {{{71, CardZone::InDeck, Info(Footballer(71))}}};
             battle.PlayerCreateDuelSimulation(duel);
         },
         {R"(CardDrawnToSkillFlip {"PlayerId":1})", R"(DeckUpdated {"DeckCardCount":2,"PlayerId":1})", R"(CardDrawnToSkillFlip {"PlayerId":2})", R"(DeckUpdated {"DeckCardCount":1,"PlayerId":2})", R"(DuelCompleted {"AttackerFinalDeckCardCount":2,"AttackerFinalForce":5,"AttackerMainCard":{"AttackForce":5,"CardId":11,"CardInfoDto":111,"DefenceForce":4,"IsExhausted":false,"SlotId":1,"Zone":2},"AttackerPersonalAttributes":[0],"AttackerPlayerId":1,"DefenderFinalDeckCardCount":1,"DefenderFinalForce":4,"DefenderMainCard":{"AttackForce":5,"CardId":51,"CardInfoDto":151,"DefenceForce":4,"IsExhausted":false,"SlotId":8,"Zone":2},"DefenderPersonalAttributes":[0],"DefenderPlayerId":2,"DuelConclusionReason":3,"DuelResult":1,"DuelRoundNumber":3,"OrderedSkillFlipDrawnCards":[{"DrawnCard":{"CardId":32,"CardInfoDto":132,"Zone":0},"IsEffective":true,"PlayerId":1},{"DrawnCard":{"CardId":71,"CardInfoDto":171,"Zone":0},"IsEffective":true,"PlayerId":2}]})",
          R"(CardDiscardedFromSkillFlip {"CardId":32,"PlayerId":1,"Reason":4})",
          R"(DiscardPileUpdated {"DiscardPileCardCount":1,"PlayerId":1})",
          R"(CardDiscardedFromSkillFlip {"CardId":71,"PlayerId":2,"Reason":4})",
          R"(DiscardPileUpdated {"DiscardPileCardCount":3,"PlayerId":2})",
          R"(CounterAttacked {"PlayerId":2})", R"(GoalOpportunityCreated {"PlayerId":2})"}},
        {"a goal",
         [](Battle& battle) { battle.PlayerCreateDuelSimulation(DuelOf(DuelResult::AttackerWonDuel)); },
         {R"(DuelCompleted {"AttackerFinalDeckCardCount":3,"AttackerFinalForce":5,"AttackerMainCard":{"AttackForce":5,"CardId":11,"CardInfoDto":111,"DefenceForce":4,"IsExhausted":false,"SlotId":1,"Zone":2},"AttackerPersonalAttributes":[0],"AttackerPlayerId":1,"DefenderFinalDeckCardCount":2,"DefenderFinalForce":4,"DefenderMainCard":{"AttackForce":5,"CardId":51,"CardInfoDto":151,"DefenceForce":4,"IsExhausted":false,"SlotId":8,"Zone":2},"DefenderPersonalAttributes":[0],"DefenderPlayerId":2,"DuelConclusionReason":3,"DuelResult":0,"DuelRoundNumber":3})",
          R"(DiscardPileUpdated {"DiscardPileCardCount":0,"PlayerId":1})",
          R"(DiscardPileUpdated {"DiscardPileCardCount":2,"PlayerId":2})",
          R"(GoalScored {"GoalScorerCardId":111,"IsFirstGoal":false,"PlayerFinalGoalCount":1,"PlayerId":1})"},
         [](Match& match) {
             // From this position the attacker's won duel counts as a goal. Both discard piles are
             // announced before it even though no cards were drawn, with their counts still at 0
             // and 2.
             match.State.GeneralReconnectDto.CurrentBoardPosition = BoardPosition::PenaltyAreaGoalB;
             // Omid has already scored, so Sara's goal isn't the first of the battle, although it
             // is the first in her own count.
             match.State.ScoreboardDto.PlayerStatsDtoB.Goals = 1;
         }},
        {"the board is cleared after a goal",
         [](Battle& battle) {
             // The last value names the new ball carrier. Left empty, it sets the ball free before
             // the slots are cleared, so the ball is not with a card that is being discarded.
             // Omid's goalkeeper rights end after the last discard, and the 2 becomes the new
             // board position.
             battle.RoundEnd({3, true, false, false, 2, {}});
         },
         {R"(BallClaimed {"NewCarrierId":9999,"PreviousCarrierId":11})",
          R"(CardDiscardedFromSlot {"CardId":11,"PlayerId":1,"Reason":0,"SlotId":1})",
          R"(DiscardPileUpdated {"DiscardPileCardCount":1,"PlayerId":1})",
          R"(CardDiscardedFromSlot {"CardId":12,"PlayerId":1,"Reason":0,"SlotId":2})",
          R"(DiscardPileUpdated {"DiscardPileCardCount":2,"PlayerId":1})",
          R"(CardDiscardedFromSlot {"CardId":14,"PlayerId":1,"Reason":0,"SlotId":4})",
          R"(DiscardPileUpdated {"DiscardPileCardCount":3,"PlayerId":1})",
          R"(CardDiscardedFromSlot {"CardId":51,"PlayerId":2,"Reason":0,"SlotId":8})",
          R"(DiscardPileUpdated {"DiscardPileCardCount":3,"PlayerId":2})",
          R"(CardDiscardedFromSlot {"CardId":52,"PlayerId":2,"Reason":0,"SlotId":9})",
          R"(DiscardPileUpdated {"DiscardPileCardCount":4,"PlayerId":2})",
          R"(CardDiscardedFromSlot {"CardId":54,"PlayerId":2,"Reason":0,"SlotId":11})",
          R"(DiscardPileUpdated {"DiscardPileCardCount":5,"PlayerId":2})",
          R"(PlayerGkRightsUpdated {"GkSlotId":14,"HasGkRights":false,"PlayerId":2})",
          R"(BoardPositionUpdated {"UpdatedBoardPosition":2})"},
         [](Match& match) { match.State.PlayerReconnectDtoB.GkSlotIsActive = true; }},
        {"the defender takes the ball",
         [](Battle& battle) {
             // Here card 54 is named as the new carrier and the first flag is false. The cards
             // stay on the board, and just the ball and the board position change.
             battle.RoundEnd({3, false, false, true, 2, 54});
         },
         {R"(BallClaimed {"NewCarrierId":54,"NewCarrierPlayerId":2,"NewCarrierSlotId":11,"PreviousCarrierId":11})",
          R"(BoardPositionUpdated {"UpdatedBoardPosition":2})"}},
        {"a turn that ran out",
         [](Battle& battle) {
             // The yellow card goes to the player named in the request. That is player 2, even
             // though Sara attacks, and it raises the count from 1 to 2.
             TurnTimeoutRequestDto timeout;
             timeout.IssuerPlayerId = 2;
             timeout.ReceivedYellowCard = true;
             battle.PlayerTimeoutCurrentPlayerTurnSimulation(timeout);
         },
         {R"(PlayerReceivedYellowCard {"FinalNumberOfYellowCards":2,"PlayerId":2})"},
         [](Match& match) { match.State.ScoreboardDto.PlayerStatsDtoB.YellowCards = 1; }},
        {"the opponent's discarded cards go back face down",
         [](Battle& battle) { battle.TryDeployACard(DeployCardRequestDto(1, 21, SlotId::ARF2)); },
         {R"(CardExtractedFromHand {"CardId":21,"FinalHandCardCount":1,"PlayerId":1})",
          R"(CardDeployed {"CardId":21,"DeployEnergyCost":0,"DeployedCardDto":{"AttackForce":5,"CardId":21,"CardInfoDto":121,"DefenceForce":4,"IsExhausted":false,"SlotId":3,"Zone":2},"PlayerId":1,"SlotId":3})",
          R"(CardTriggerRaised {"CardId":21,"PlayerId":1,"SlotId":3,"TriggerType":2})",
          R"(FunctionRanOnTarget {"CardId":21,"FunctionType":9,"PlayerId":1,"TargetPlayerId":2})",
          R"(DiscardPileUpdated {"DiscardPileCardCount":0,"PlayerId":2})",
          R"(DeckUpdated {"DeckCardCount":4,"PlayerId":2})",
          R"(PlayerDeckRevitalized {"FinalDeckCardCount":4,"NewCardsFromDiscardPile":{"Cards":[{"CardId":80,"CardInfoDto":180,"Zone":4},{"CardId":81,"CardInfoDto":181,"Zone":4}]},"OrderedDeckCardsAfterShuffle":{"Cards":[{"CardId":70,"Zone":0},{"CardId":71,"Zone":0},{"CardId":81,"Zone":0},{"CardId":80,"Zone":0}]},"PlayerId":2})",
          R"(HandUpdated {"FinalHandCardCount":1,"PlayerId":1})"},
         [](Match& match) {
             // The ability runs on deploy and returns Omid's two discarded cards to his deck,
             // which grows from 2 to 4. They are listed with their prints as they leave the pile
             // and without them in the deck. The expected order 81, 80 comes from the shuffle, so
             // the row holds as long as the shuffle gives the same order for this state.
             match.Sara.HandCards.Cards[1].CardInfoDto =
                 Info(With(Footballer(21),
                           {{TriggerType::OnDeploy, {}}, {FunctionType::Revitalizer, Opponent, {}, {}}}));
         }},
        {"an ability recalls the opponent's front row",
         [](Battle& battle) { battle.TryUseCard(UseCardRequestDto(1, 12)); },
         {R"(EnergyUpdated {"EnergyAmount":9,"PlayerId":1,"Reason":3,"SignedChangeAmount":-1})",
          R"(AbilityUsed {"AbilityOwnerCardId":12,"AbilityUseCoolDownEffectDto":{"EffectId":1,"EffectType":3,"IsUseAvailable":false},"PlayerId":1})",
          R"(CardTriggerRaised {"CardId":12,"PlayerId":1,"SlotId":2,"TriggerType":1})",
          R"(FunctionRanOnTarget {"CardId":12,"FunctionType":10,"PlayerId":1,"TargetCardId":51,"TargetPlayerId":2,"TargetSlotId":8})",
          R"(CardRecalled {"CardId":51,"FinalDeckCardCount":3,"PlayerId":2,"SlotId":8})",
          R"(DeckUpdated {"DeckCardCount":3,"PlayerId":2})",
          R"(FunctionRanOnTarget {"CardId":12,"FunctionType":10,"PlayerId":1,"TargetCardId":52,"TargetPlayerId":2,"TargetSlotId":9})",
          R"(CardRecalled {"CardId":52,"FinalDeckCardCount":4,"PlayerId":2,"SlotId":9})",
          R"(DeckUpdated {"DeckCardCount":4,"PlayerId":2})"},
         [](Match& match) {
             // The false aims at the other side. Cards 51 and 52 make up Omid's front row, and its
             // empty third slot is passed over without an event. They are handled one after the
             // other, so the deck is announced with 3 cards and then with 4.
             match.Sara.FieldCards.Cards[1].CardInfoDto = Info(With(
                 Footballer(12), {{TriggerType::OnUse, 1},
                                  {FunctionType::Recall, {false, Positional::FrontRow, {}, {}}, {}, {}}}));
         }},
        {"an ability cleanses",
         [](Battle& battle) { battle.TryUseCard(UseCardRequestDto(1, 12)); },
         {R"(EnergyUpdated {"EnergyAmount":9,"PlayerId":1,"Reason":3,"SignedChangeAmount":-1})",
          R"(AbilityUsed {"AbilityOwnerCardId":12,"AbilityUseCoolDownEffectDto":{"EffectId":1,"EffectType":3,"IsUseAvailable":false},"PlayerId":1})",
          R"(CardTriggerRaised {"CardId":12,"PlayerId":1,"SlotId":2,"TriggerType":1})",
          R"(FunctionRanOnTarget {"CardId":12,"FunctionType":7,"PlayerId":1,"TargetCardId":14,"TargetPlayerId":1,"TargetSlotId":4})",
          R"(EffectDestroyed {"CardId":14,"DeployedCardDto":{"AttackForce":5,"CardId":14,"CardInfoDto":114,"DefenceForce":4,"IsExhausted":false,"SlotId":4,"Zone":2},"EffectDto":{"EffectId":7,"EffectType":1},"PlayerId":1})",
          R"(CardCleansed {"CardId":14,"PlayerId":1,"SlotId":4})"},
         [](Match& match) {
             // The ability is aimed at the left back's slot of the own side, where card 14 stands.
             // Using it costs 1 energy.
             match.Sara.FieldCards.Cards[1].CardInfoDto = Info(With(
                 Footballer(12), {{TriggerType::OnUse, 1},
                                  {FunctionType::Cleanse, {true, Positional::LeftBack, {}, {}}, {}, {}}}));
             // Without this exhaustion there would be nothing to cleanse. It is destroyed before
             // CardCleansed is raised, and the event already shows the card as not exhausted.
             match.Sara.FieldCards.Cards[2].DeployedCardEffectsDto.emplace().ExhaustedEffectDto.emplace(7, 1,
                                                                                                        1);
         }},
        {"a trigger reaches the last card though the first one sends the second away",
         [](Battle& battle) {
             // The triggers of the round start run before cards are drawn. They walk over Sara's
             // cards while an ability takes one of them off the board, so the walk has to bear a
             // slot becoming empty on the way.
             battle.RoundStart({4, PlayerRoundStartDto::Attacker(1, 5, 0, 0),
                                PlayerRoundStartDto::Defender(2, 6, false, 0, 0)});
         },
         {R"(RoundStarted {"RoundNumber":4})", R"(PLayerRoleUpdated {"IsAttacker":true,"PlayerId":1})",
          R"(CardTriggerRaised {"CardId":11,"PlayerId":1,"SlotId":1,"TriggerType":17})",
          R"(FunctionRanOnTarget {"CardId":11,"FunctionType":11,"PlayerId":1,"TargetCardId":12,"TargetPlayerId":1,"TargetSlotId":2})",
          R"(CardDiscardedFromSlot {"CardId":12,"PlayerId":1,"Reason":1,"SlotId":2})",
          R"(DiscardPileUpdated {"DiscardPileCardCount":1,"PlayerId":1})",
          R"(CardTriggerRaised {"CardId":14,"PlayerId":1,"SlotId":4,"TriggerType":17})",
          R"(FunctionRanOnTarget {"CardId":14,"FunctionType":0,"PlayerId":1,"TargetPlayerId":1})",
          R"(EnergyUpdated {"EnergyAmount":11,"PlayerId":1,"Reason":4,"SignedChangeAmount":1})",
          R"(CardsDrawnToHand {"FinalDeckCardCount":3,"PlayerId":1})",
          R"(DeckUpdated {"DeckCardCount":3,"PlayerId":1})",
          R"(HandUpdated {"FinalHandCardCount":2,"PlayerId":1})",
          R"(PLayerRoleUpdated {"IsAttacker":false,"PlayerId":2})",
          R"(CardsDrawnToHand {"FinalDeckCardCount":2,"PlayerId":2})",
          R"(DeckUpdated {"DeckCardCount":2,"PlayerId":2})",
          R"(HandUpdated {"FinalHandCardCount":1,"PlayerId":2})"},
         [](Match& match) {
             // Builds the print of a card whose ability runs by itself at the start of a round.
             // The empty braces leave out a cost, as nobody uses the ability by hand.
             const auto waiting = [](int cardId, AbilityFunctionDto function) {
                 return Info(With(Footballer(cardId), {{TriggerType::OnRoundStart, {}}, function}));
             };
             // Card 11 acts first and sends away the centre forward, card 12.
             match.Sara.FieldCards.Cards[0].CardInfoDto =
                 waiting(11, {FunctionType::Stun, {true, Positional::CenterFront, {}, {}}, {}, {}});
             // Card 14 comes after the gap. Its 1 energy, from 10 to 11, proves that it was still
             // reached.
             match.Sara.FieldCards.Cards[2].CardInfoDto =
                 waiting(14, {FunctionType::AddEnergy, TheTeam, 1, {}});
         }},
        {"a grabber that sends itself away takes no ball",
         [](Battle& battle) { battle.TryDeployACard(DeployCardRequestDto(1, 21, SlotId::ARF2)); },
         {R"(CardExtractedFromHand {"CardId":21,"FinalHandCardCount":1,"PlayerId":1})",
          R"(CardDeployed {"CardId":21,"DeployEnergyCost":0,"DeployedCardDto":{"AttackForce":5,"CardId":21,"CardInfoDto":121,"DefenceForce":4,"IsExhausted":false,"SlotId":3,"Zone":2},"PlayerId":1,"SlotId":3})",
          R"(CardTriggerRaised {"CardId":21,"PlayerId":1,"SlotId":3,"TriggerType":2})",
          R"(FunctionRanOnTarget {"CardId":21,"FunctionType":11,"PlayerId":1,"TargetCardId":21,"TargetPlayerId":1,"TargetSlotId":3})",
          R"(CardDiscardedFromSlot {"CardId":21,"PlayerId":1,"Reason":1,"SlotId":3})",
          R"(DiscardPileUpdated {"DiscardPileCardCount":1,"PlayerId":1})",
          R"(TraitFailed {"CardId":21,"PlayerId":1,"TraitFailType":1})",
          R"(HandUpdated {"FinalHandCardCount":1,"PlayerId":1})"},
         [](Match& match) {
             // The card is deployed on the right wing and its own ability is aimed at that
             // position, so it sends itself to the discard pile. The trait is looked at after the
             // ability has run. By then the card is off the board, so TraitFailed is raised and no
             // BallClaimed follows, and the ball stays with card 11.
             match.Sara.HandCards.Cards[1].CardInfoDto =
                 Info(With(With(Footballer(21), TraitType::FootballGrabber),
                           {{TriggerType::OnDeploy, {}},
                            {FunctionType::Stun, {true, Positional::RightWing, {}, {}}, {}, {}}}));
         }},
        {"the end of the battle",
         [](Battle& battle) {
             // The scoreboard in the event comes from the statistics of this request. The ids have
             // to be set here, as they are the players' ids in the expected line.
             BattleFinishRequestDto end;
             end.PlayerStatsA.PlayerId = 1;
             end.PlayerStatsB.PlayerId = 2;
             // Raw JSON goes into the event as it stands, so 10 appears as a number without
             // quotes.
             end.BattleRewardPredictionA = OlvexApp::RawJson("10");
             end.BattleRewardPredictionB = OlvexApp::RawJson("20");
             battle.FinishTheBattle(end);
         },
         {R"(BattleFinished {"BattleResultDto":{"HasEnded":false},"BattleRewardPredictionA":10,"BattleRewardPredictionB":20,"ScoreboardDto":{"PlayerStatsDtoA":{"AbilityTriggers":0,"BallPasses":0,"CardDeploys":0,"CardMoves":0,"CardSwaps":0,"Goals":0,"HandCardDraws":0,"Opportunities":0,"PlayerId":1,"ShotBlocks":0,"SkillFlipCardDraws":0,"YellowCards":0},"PlayerStatsDtoB":{"AbilityTriggers":0,"BallPasses":0,"CardDeploys":0,"CardMoves":0,"CardSwaps":0,"Goals":0,"HandCardDraws":0,"Opportunities":0,"PlayerId":2,"ShotBlocks":0,"SkillFlipCardDraws":0,"YellowCards":0}}})"}},
    };
}

}

TEST(EventTableTest, EveryActionTellsTheBoardWhatItDid)
{
    for (const auto& [name, action, events, before] : Rows()) {
        SCOPED_TRACE(name);
        // A fresh Match for each row keeps the changes made by one row out of the next.
        Match match;
        // This has to happen before the battle is built, because TestBattle takes its starting
        // state from match.State.
        before(match);
        TestBattle test(match.State);

        action(test.Battle);

        // The lists are joined into one text of many lines, for which a failed comparison prints
        // the lines that differ. The conversion to std::string makes them readable in that output.
        EXPECT_EQ(Shown(*test.Log).join("\n").toStdString(), events.join("\n").toStdString());
    }
}

// Deploying, passing, moving and using an ability have to mark the turn as one in which the player
// did something. The flag is read from the full state that the battle writes, not from its events.
TEST(EventTableTest, EveryActionOnCardsCountsAsTheTurnsAction)
{
    const std::function<bool(Battle&)> actions[]{
        [](Battle& battle) {
            return battle.TryDeployACard(DeployCardRequestDto(1, 21, SlotId::ARF2)).Success;
        },
        [](Battle& battle) { return battle.TryPassTheBall(PassTheBallRequestDto(1, 12)).Success; },
        [](Battle& battle) { return battle.TryMoveCard(MoveCardRequestDto(1, 12, SlotId::ARF2)).Success; },
        [](Battle& battle) { return battle.TryUseCard(UseCardRequestDto(1, 12)).Success; },
    };
    for (const auto& action : actions) {
        Match match;
        // Card 12 gets an ability that costs nothing, so that the last action can succeed. It
        // needs no use in the other three.
        match.Sara.FieldCards.Cards[1].CardInfoDto =
            Info(With(Footballer(12), {{TriggerType::OnUse, 0}, {FunctionType::AddEnergy, TheTeam, 1, {}}}));
        TestBattle test(match.State);
        // An action that was refused wouldn't have to set the flag, so its success is checked
        // first.
        EXPECT_TRUE(action(test.Battle));
        EXPECT_TRUE(test.Battle.ToFullStateDto().PlayerReconnectDtoA.HasPerformedAnActionThisTurn);
    }
}

// Counters and energy start at the largest int and are then raised further. In C++ a signed
// overflow has no defined result, so the sums mustn't be made as plain int additions that go past
// the limit.
TEST(EventTableTest, TheLargestNumbersGoThroughARound)
{
    constexpr int Most = std::numeric_limits<int>::max();
    Match match;
    // The round adds 1 to this, and the card drawn adds 1 to the count of draws below.
    match.State.PlayerReconnectDtoA.Energy = Most;
    match.State.ScoreboardDto.PlayerStatsDtoA.HandCardDraws = Most;
    TestBattle test(match.State);
    // Omid has the opposite case: an ordinary amount of energy to which the largest int is added.
    test.Battle.RoundStart({4, PlayerRoundStartDto::Attacker(1, Most, 1, 1),
                            PlayerRoundStartDto::Defender(2, Most, false, Most, 1)});
    // Both draws are announced, so the round got through to the second player. The energy and
    // counts that come out are left open here.
    EXPECT_EQ(test.Log->Of<CardsDrawnToHandEventData>().size(), 2);
}

/*
 * Checks when the triggers and traits of cards take effect, and in what order with the other
 * things a battle announces. Each case sets up a small battle, carries out one action and turns
 * the event log into a short line such as "deployed 20, raised 20", which must match word for
 * word. The position of a word matters as much as its presence, because it shows whether a trigger
 * comes before or after the event that causes it.
 */
#include "EnumNames.h"
#include "TestBattle.h"

using namespace BattleEngine;
using OlvexApp::EnumName;

namespace {

// Shared by card 20, by Omid's cards and by as many of Sara's field cards as a case asks for. It
// must differ from the card numbers, which serve as clubs for the rest.
constexpr int ClubOfAll = 50;

/// A card that waits for the trigger and then gives nothing, so that only its moment shows.
CardInfoDto Waiting(TriggerType trigger, int clubId = 0)
{
    CardInfoDto info;
    // Cost 0 and amount 0 keep the energy out of the test.
    info.AbilityDto = {{trigger, 0}, {FunctionType::AddEnergy, {true, {}, {}, {}}, 0, {}}};
    info.FootballerMetaDataDto.ClubId = clubId;
    return info;
}

// Turns the log into one line, in the order of the events. Kinds of events not named here are left
// out, so a battle may announce more without breaking the cases.
QString Describe(const EventLog& log)
{
    QStringList moments;
    const auto add = [&](const char* what, auto... whom) {
        // Starts a new entry and appends each further argument to it after a blank, as in "failed
        // 20 ReplaceFailure".
        moments.append(what);
        ((moments.back() += QStringLiteral(" %1").arg(whom)), ...);
    };
    for (const auto& event : log.Events) {
        if (const auto* e = As<AbilityTriggerRaisedEventData>(*event)) add("raised", e->CardId);
        if (const auto* e = As<AbilityTriggerFailedEventData>(*event))
            add("failed", e->CardId, EnumName(e->TriggerFailType));
        // Failed triggers and failed traits share one word; the reason tells them apart.
        if (const auto* e = As<TraitFailedEventData>(*event))
            add("failed", e->CardId, EnumName(e->TraitFailType));
        if (const auto* e = As<CardDeployedEventData>(*event)) add("deployed", e->CardId);
        if (const auto* e = As<CardDiscardedFromSlotEventData>(*event)) add("discarded", e->CardId);
        // Reads the same as a discard from the field. The card number shows which it was, as 30
        // starts in the deck.
        if (const auto* e = As<CardDiscardedFromSkillFlipEventData>(*event)) add("discarded", e->CardId);
        if (const auto* e = As<BallClaimedEventData>(*event)) add("ball to", e->NewCarrierId);
        if (const auto* e = As<CardExhaustedEventData>(*event)) add("exhausted", e->CardId);
        if (const auto* e = As<AbilityUsedEventData>(*event)) add("used", e->AbilityOwnerCardId);
        if (const auto* e = As<PlayerRoleUpdatedEventData>(*event)) add("role of", e->PlayerName);
        if (const auto* e = As<CardsDrawnToHandEventData>(*event)) add("cards of", e->PlayerName);
        if (As<GoalScoredEventData>(*event)) add("goal");
        if (As<CounterAttackEventData>(*event)) add("counter-attack");
    }
    return moments.join(", ");
}

// Has a duel end as the case wants, whatever the cards are worth. Without draws the request lists
// no flipped cards for Sara.
void Duel(Battle& battle, DuelResult result, std::vector<ActiveCardDto> saraDraws = {})
{
    DuelRequestDto duel;
    duel.DuelResult = result;
    duel.AttackerSkillFlipCards = std::move(saraDraws);
    battle.PlayerCreateDuelSimulation(duel);
}

// Gives back the action instead of doing it, because the table of cases is built before any battle
// exists. Player 1 is Sara, and 20 is the card in her hand.
std::function<void(Battle&)> Deploy(SlotId slotId)
{
    return [slotId](Battle& battle) { battle.TryDeployACard(DeployCardRequestDto(1, 20, slotId)); };
}

// Passes to the receivers one after the other. A request names just the receiver, so each pass
// starts from whoever got the ball last: {1, 4} means 2 to 1, then 1 to 4.
std::function<void(Battle&)> Pass(std::initializer_list<int> receivers)
{
    // The list does not own its numbers and the action runs much later, so they are copied into a
    // vector.
    return [receivers = std::vector(receivers)](Battle& battle) {
        for (const int receiver : receivers) battle.TryPassTheBall(PassTheBallRequestDto(1, receiver));
    };
}

/// Sara has the cards 2 with the ball, 1, 4 and 5, and 20 in her hand; Omid has 8 and 9. They stand on the
/// slots of these numbers, and all of them wait for the same trigger.
struct TriggerCase
{
    TriggerType Trigger;
    std::function<void(Battle&)> Moment;
    // The complete line expected from Describe, failures included.
    const char* Announced;
    // How many of Sara's field cards share the club of card 20, counted in the order 2, 1, 4, 5.
    int ClubMates = 0;
};

// Cases of one trigger stand together, its failures next to its successes. ALF0 holds card 1, so a
// deploy there replaces it; ARF2 and ARB5 are free, in the front and the back row. OnReplaced
// comes before the card is discarded, OnDiscard after it. One club mate is enough for
// OnSecondClub, while OnThirdClub needs two.
const TriggerCase Cases[] = {
    {TriggerType::OnUse, [](Battle& battle) { battle.TryUseCard(UseCardRequestDto(1, 4)); },
     "used 4, raised 4"},

    {TriggerType::OnDeploy, Deploy(SlotId::ARF2), "deployed 20, raised 20"},
    {TriggerType::OnBackRowDeploy, Deploy(SlotId::ARB5), "deployed 20, raised 20"},
    {TriggerType::OnBackRowDeploy, Deploy(SlotId::ARF2), "deployed 20, failed 20 BackRowDeployFailure"},
    {TriggerType::OnReplace, Deploy(SlotId::ALF0), "discarded 1, deployed 20, raised 20"},
    {TriggerType::OnReplace, Deploy(SlotId::ARF2), "deployed 20, failed 20 ReplaceFailure"},
    {TriggerType::OnReplaced, Deploy(SlotId::ALF0), "raised 1, discarded 1, deployed 20"},
    {TriggerType::OnSecondClub, Deploy(SlotId::ARF2), "deployed 20, failed 20 SecondClubFailure"},
    {TriggerType::OnSecondClub, Deploy(SlotId::ARF2), "deployed 20, raised 20", 1},
    {TriggerType::OnSecondClub, Deploy(SlotId::ARF2), "deployed 20, raised 20", 2},
    {TriggerType::OnThirdClub, Deploy(SlotId::ARF2), "deployed 20, failed 20 ThirdClubFailure"},
    {TriggerType::OnThirdClub, Deploy(SlotId::ARF2), "deployed 20, failed 20 ThirdClubFailure", 1},
    {TriggerType::OnThirdClub, Deploy(SlotId::ARF2), "deployed 20, raised 20", 2},

    {TriggerType::OnBallPass, Pass({1}), "ball to 1, exhausted 2, raised 2"},
    {TriggerType::OnBallReceive, Pass({1}), "ball to 1, exhausted 2, raised 1"},
    {TriggerType::OnSecondPass, Pass({1, 4}),
     "ball to 1, exhausted 2, ball to 4, exhausted 1, raised 2, raised 1, raised 4, raised 5"},
    {TriggerType::OnThirdPass, Pass({1, 4, 5}),
     "ball to 1, exhausted 2, ball to 4, exhausted 1, ball to 5, exhausted 4, raised 2, raised 1, raised 4, "
     "raised 5"},

    {TriggerType::OnMove, [](Battle& battle) { battle.TryMoveCard(MoveCardRequestDto(1, 4, SlotId::ALF0)); },
     "exhausted 4, raised 4"},

    {TriggerType::OnGoalScore, [](Battle& battle) { Duel(battle, DuelResult::AttackerWonDuel); },
     "raised 2, raised 1, raised 4, raised 5, goal"},
    {TriggerType::OnGoalReceive, [](Battle& battle) { Duel(battle, DuelResult::AttackerWonDuel); },
     "raised 9, raised 8, goal"},
    {TriggerType::OnCounterAttack, [](Battle& battle) { Duel(battle, DuelResult::DefenderWonDuel); },
     "raised 9, raised 8, counter-attack"},

    {TriggerType::OnDiscard, Deploy(SlotId::ALF0), "discarded 1, raised 1, deployed 20"},
    {TriggerType::OnDiscard,
     [](Battle& battle) {
         // Takes card 30 from the deck of the running battle as Sara's flipped card. The duel then
         // discards it, which raises its trigger although it never was on the field.
         Duel(battle, DuelResult::DefenderWonDuel, {{battle.GetPlayer(1).Deck().Cards().back()}});
     },
     "discarded 30, raised 30, counter-attack"},

    {TriggerType::OnRoundStart,
     [](Battle& battle) {
         // Omid, player 2, starts this round as the attacker. His role, triggers and cards are all
         // announced before the first of Sara's.
         battle.RoundStart({4, PlayerRoundStartDto::Attacker(2, 0, 1, 1),
                            PlayerRoundStartDto::Defender(1, 0, false, 1, 1)});
     },
     "role of Omid, raised 9, raised 8, cards of Omid, role of Sara, raised 2, raised 1, raised 4, raised 5, "
     "cards of Sara"},
};

}

TEST(TriggerTest, ReachesItsCardsAtItsMoment)
{
    for (const auto& [trigger, moment, announced, clubMates] : Cases) {
        SCOPED_TRACE((EnumName(trigger) + ": " + announced).toStdString());
        auto sara = Side(TeamId::A);
        auto& [deck, hand, field, discarded, skillFlip] = sara.PlayerCardSetsReconnectDto;
        // Not in the order of the slots on purpose of the check: the expected lines have "raised
        // 2, raised 1, raised 4, raised 5", the order of this list. The size is read before the
        // card is added, so with one club mate card 2 gets the shared club and card 1 its own
        // number.
        for (const int card : {2, 1, 4, 5})
            field.Cards.push_back(
                CardOn(SlotId(card), card,
                       Waiting(trigger, field.Cards.size() < std::size_t(clubMates) ? ClubOfAll : card)));
        hand.Cards = {Card(20, Waiting(trigger, ClubOfAll))};
        deck.Cards = {Card(30, Waiting(trigger))};
        auto omid = Side(TeamId::B);
        // Omid's cards have the shared club too, yet OnSecondClub fails without a club mate on
        // Sara's side: the opponent's cards do not count.
        for (const int card : {9, 8})
            omid.PlayerCardSetsReconnectDto.FieldCards.Cards.push_back(
                CardOn(SlotId(card), card, Waiting(trigger, ClubOfAll)));
        auto state = StateOf(sara, omid);
        // Card 2 has the ball, so the first pass of a case comes from it.
        state.GeneralReconnectDto = {BoardPosition::PenaltyAreaGoalB, 2, 0};
        TestBattle test(state);

        moment(test.Battle);

        EXPECT_EQ(Describe(*test.Log).toStdString(), announced);
    }
}

/// Sara deploys card 20 with a trait, in place of her card 1. Her card 2 may hold the ball.
TEST(TraitTest, ActsOnADeployOrTellsWhyNot)
{
    constexpr int Idle = Battle::BallIdleCarrierId;
    const struct
    {
        TraitType Trait;
        int BallCarrierId;
        bool IsAttacker;
        const char* Announced;
        // Set to 0 for Resilience, so that the replaced card 1 cannot go back to the hand and the
        // failure is announced.
        int HandCapacity = 6;
    } cases[] = {
        {TraitType::FootballGrabber, 2, true, "discarded 1, deployed 20, ball to 20, raised 2"},
        {TraitType::FootballGrabber, Idle, true,
         "discarded 1, deployed 20, ball to 20, failed 20 FootballGrabFailed"},
        {TraitType::FootballGrabber, 2, false, "discarded 1, deployed 20, failed 20 FootballGrabFailed"},
        {TraitType::FootballGrabber, Idle, false, "discarded 1, deployed 20, failed 20 FootballGrabFailed"},
        {TraitType::Resilience, 2, true,
         "discarded 1, failed 1 ResilienceFailedHandCannotReceiveCard, deployed 20", 0},
    };
    for (const auto& [trait, ballCarrierId, isAttacker, announced, handCapacity] : cases) {
        SCOPED_TRACE(announced);
        CardInfoDto info;
        info.TraitTypes = trait;
        auto sara = Side(TeamId::A);
        // Grabbing the ball works for the attacker only: the same deploy with the ball at card 2
        // fails when this is false.
        sara.IsAttacker = isAttacker;
        sara.PlayerCardSetsReconnectDto.HandCards = {{{Card(20, info)}}, handCapacity};
        // Card 1 has the trait as well, which Resilience needs, since it acts on the card being
        // replaced. Card 2 waits for a pass: when card 20 takes its ball, "raised 2" shows that
        // this counts as one, though without the "exhausted 2" of an ordinary pass.
        sara.PlayerCardSetsReconnectDto.FieldCards.Cards = {
            CardOn(SlotId::ALF0, 1, info), CardOn(SlotId::ACF1, 2, Waiting(TriggerType::OnBallPass))};
        auto state = StateOf(sara, Side(TeamId::B));
        state.GeneralReconnectDto.CurrentBallCarrierId = ballCarrierId;
        TestBattle test(state);

        Deploy(SlotId::ALF0)(test.Battle);

        EXPECT_EQ(Describe(*test.Log).toStdString(), announced);
    }
}

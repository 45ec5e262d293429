/*
 * Compares the readable texts of battle objects with their exact wording, down to tabs and line
 * breaks. Small helpers build a state, let the battle code turn it into live objects and return
 * the text these print; Rows puts the results next to the expected strings, and the single test at
 * the end walks through that table. A change of wording anywhere in those texts therefore has to
 * be made in the table too.
 */
#include "Rules/Ability.h"
#include "Rules/ListUtils.h"
#include "Rules/SlotRelatives.h"
#include "TestBattle.h"

using namespace BattleEngine;

namespace {

// One line of the table. Text is already computed when the row is made, so the test only compares
// strings, and Name tells which row differs.
struct Row
{
    const char* Name;
    QString Text;
    QString Expected;
};

// Builds the record of an ability, the form in which a card carries it. Leaving out the amount or
// the duration is a case of its own: the rules print a boost without a duration as "Permanent".
AbilityDto AbilityOf(TriggerType trigger, std::optional<int> useCost, FunctionType function,
                     AbilityTargetingDto targeting, std::optional<int> amount = {},
                     std::optional<int> duration = {})
{
    return {{trigger, useCost}, {function, targeting, amount, duration}};
}

// The first value picks the side, printed as "Team" for true and "Enemy" for false. The others
// narrow the target down and may stay empty; in the record's text an empty target leaves a gap,
// hence the two blanks in "Enemy  By 2".
constexpr AbilityTargetingDto ThePlayer{true, {}, {}, {}};
constexpr AbilityTargetingDto TheOpponent{false, {}, {}, {}};
constexpr AbilityTargetingDto TheFrontRow{true, Positional::FrontRow, {}, {}};
constexpr AbilityTargetingDto WhoFacesMe{false, {}, {}, EnemyTeamRelative::AcrossMe};

/// The ability that a card on the field gets from its record.
QString InTheRules(const AbilityDto& ability)
{
    // The record is put on a fielded card, so that the battle builds its own ability from it. That
    // one words things differently: the record says "OnUse 2" and "By 2 For 1 Rounds", the rules
    // say "Cost:2" and "For 2 Round".
    auto side = Side(TeamId::A);
    side.PlayerCardSetsReconnectDto.FieldCards.Cards = {CardOn(SlotId::ALF0, 1, {.AbilityDto = ability})};
    // The sides are a temporary that lives until the end of this statement, long enough for the
    // card to be found and its text to be returned by value.
    return TwoSides(side, Side(TeamId::B)).FindCard(1)->Ability()->ToString();
}

// Gives the effect summaries of a fielded card as one string. The bar between them makes the
// comparison cover their number and order as well: a card without effects still gives six parts,
// one for each kind, and EveryEffect gives seven because it has two permanent boosts.
QString EffectsOf(const DeployedCardEffectsDto& effects)
{
    auto side = Side(TeamId::A);
    side.PlayerCardSetsReconnectDto.FieldCards.Cards = {CardOn(SlotId::ALF0, 1)};
    side.PlayerCardSetsReconnectDto.FieldCards.Cards[0].DeployedCardEffectsDto = effects;
    return TwoSides(side, Side(TeamId::B)).FindCard(1)->EffectSummaries().join('|');
}

// Sets each kind of effect with numbers that can be told apart in the text. The leading 1 to 7 are
// not printed.
DeployedCardEffectsDto EveryEffect()
{
    DeployedCardEffectsDto effects;
    effects.BackRowAttackPenaltyEffectDto.emplace(1, -3);
    // Printed as "Exhausted 1 / 2", from the last two numbers.
    effects.ExhaustedEffectDto.emplace(2, 1, 2);
    // Printed as "OnThirdPass: 2/3": the 2 is given here, the 3 follows from the trigger.
    effects.TikiTakaEffectDto.emplace(3, TriggerType::OnThirdPass, 2);
    effects.AbilityUseCoolDownEffectDto.emplace(4, true);
    // The 2 becomes the attack modifier, and the 1 and 3 are printed as "1 / 3". Defense stays 0,
    // as this type boosts attack alone.
    effects.BoostEffectsDto.TimedBoostDtos = {BoostTimedEffectDto(5, EffectType::BoostAttack, 2, 1, 3)};
    // Permanent boosts are listed one by one and not added up: the first gives attack 1 and
    // defense 1, the second attack 0 and defense 4.
    effects.BoostEffectsDto.PermanentBoostDtos = {
        BoostPermanentEffectDto(6, EffectType::BoostAttackDefense, 1),
        BoostPermanentEffectDto(7, EffectType::BoostDefense, 4)};
    return effects;
}

/// Omid's goalkeeper stands in the goal; Sara has none.
QString BoardSeenBy(BattleEngineMode mode, int ballCarrierId)
{
    // Sara's two cards stand in different rows and lanes, so a mirrored or swapped picture would
    // not match. Empty slots print as 000, while card numbers are not padded.
    auto sara = Side(TeamId::A);
    sara.PlayerCardSetsReconnectDto.FieldCards.Cards = {CardOn(SlotId::ALF0, 11), CardOn(SlotId::ACB4, 15)};
    auto omid = Side(TeamId::B);
    // The picture has a line for BGK6 and none for AGK6, as only Omid's side has this set here.
    omid.GkSlotIsActive = true;
    omid.PlayerCardSetsReconnectDto.FieldCards.Cards = {CardOn(SlotId::BRF2, 123), CardOn(SlotId::BGK6, 27)};
    auto state = StateOf(sara, omid);
    state.BattleSettingsDto.BattleEngineMode = mode;
    // The mark O shows where the ball is. With carrier 11 it stands at ALF0 and the middle line
    // has an X; with the idle id the middle line has the O and the slots all have an X.
    state.GeneralReconnectDto.CurrentBallCarrierId = ballCarrierId;
    // The mode decides who is looking: a player's own side is at the bottom, and the moderator
    // gets both pictures, one after the other. The row for the moderator is put together from the
    // two players' results for that reason.
    return TestBattle(state).Battle.Console().BoardState();
}

// A card whose cost 3, attack 5, defense 4 and assist 1 all differ, so that a mixed-up field shows
// in the text. Its two attributes are flags and print as "Control, Speed".
CardInfoDto Playmaker()
{
    return {.PersonalAttribute = PersonalAttribute::Control | PersonalAttribute::Speed,
            .DeployEnergyCost = 3,
            .AttackValue = 5,
            .DefenseValue = 4,
            .AssistValue = 1};
}

// Plays one duel with the given field cards and returns the text of its summary. The request names
// no field cards: the summary gets attacker 11 and defender 24 from the state of the battle. With
// empty fields it says "No Card" and has empty attribute lists, but the flipped card 30 is still
// listed.
QString DuelWith(const std::vector<DeployedCardDto>& sarasCards,
                 const std::vector<DeployedCardDto>& omidsCards)
{
    auto sara = Side(TeamId::A);
    sara.PlayerCardSetsReconnectDto.FieldCards.Cards = sarasCards;
    // The same card that the request below gives as flipped.
    sara.PlayerCardSetsReconnectDto.DeckCards.Cards = {Card(30, Playmaker())};
    auto omid = Side(TeamId::B);
    omid.GkSlotIsActive = true;
    omid.PlayerCardSetsReconnectDto.FieldCards.Cards = omidsCards;
    auto state = StateOf(sara, omid);
    // Card 11 is the attacker when it is on the field. The call without cards keeps this id, which
    // then belongs to no card.
    state.GeneralReconnectDto.CurrentBallCarrierId = 11;
    TestBattle test(state);

    DuelRequestDto request;
    request.DuelRoundNumber = 3;
    request.AttackerSkillFlipCards = {{Card(30, Playmaker())}};
    // The result and its reason are given here and printed as they are. They do not follow from
    // the forces: the expected text has attack 6 against defense 0, and the defender still wins.
    request.DuelResult = DuelResult::DefenderWonDuel;
    request.DuelConclusionReason = DuelConclusionReason::AttackerHasNoBall;
    test.Battle.PlayerCreateDuelSimulation(request);
    // Element 0 exists only if the request has completed the duel and announced it, so this must
    // come after the call above.
    return test.Log->Of<DuelCompletedEventData>()[0]->DuelCompleteSummary.ToString();
}

// Builds the whole table anew. The objects shared by several rows come first; the other texts come
// from the helpers above, each with a battle of its own.
std::vector<Row> Rows()
{
    // The empty last value means that no turn is running, and the text then ends after the round
    // number.
    const UpdateFlowRequestDto betweenTurns{BattleFlowPhase::DuelStart, 4, {}};
    // Player 7, turn 12 and a total time of 15.5 are printed in this order. The empty fourth value
    // does not appear, and the two flags come out as "False" and "True".
    const UpdateFlowRequestDto fastTurn{BattleFlowPhase::PlayerFastTurnStart, 4,
                                        TurnInfo{7, 12, 15.5, {}, false, true}};
    auto sara = Side(TeamId::A);
    // With card 11 alone on the field, slot 0 serves the row for a taken slot and slot 6 the one
    // for an empty slot.
    sara.PlayerCardSetsReconnectDto.FieldCards.Cards = {CardOn(SlotId::ALF0, 11)};
    const TwoSides sides(sara, Side(TeamId::B));
    ScoreboardDto scoreboard;
    // Rising numbers show which field lands on which line: 1 is the player, 2 the hand draws, 12
    // the yellow cards. The text leaves out 8, 9 and the scorer 500, and the 11 goals do not
    // depend on the length of the scorer list.
    scoreboard.PlayerStatsDtoA = {1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, {500}};
    scoreboard.PlayerStatsDtoB.PlayerId = 2;
    CardInfoDto full = Playmaker();
    full.TraitTypes = TraitType::Fast | TraitType::Range;
    // Cost 2, amount 2 and duration 1 give "OnUse 2, BoostAttack Team FrontRow By 2 For 1 Rounds".
    // The hidden form of the same card must show none of this, just the id 12.
    full.AbilityDto = AbilityOf(TriggerType::OnUse, 2, FunctionType::BoostAttack, TheFrontRow, 2, 1);

    return {
        {"record: a use without a cost that drains the opponent",
         AbilityOf(TriggerType::OnUse, {}, FunctionType::RemoveEnergy, TheOpponent, 2).ToString(),
         "Ability: OnUse 0, RemoveEnergy Enemy  By 2"},
        {"record: only a use has a cost",
         AbilityOf(TriggerType::OnDeploy, 3, FunctionType::Stun, WhoFacesMe).ToString(),
         "Ability: OnDeploy, Stun Enemy AcrossMe"},

        {"rules: a use that boosts for two rounds",
         InTheRules(AbilityOf(TriggerType::OnUse, 2, FunctionType::BoostAttack, TheFrontRow, 3, 2)),
         "Ability: OnUse Cost:2, BoostAttack 3 Team FrontRow \r\n\t\tFor 2 Round"},
        {"rules: a boost for good",
         InTheRules(AbilityOf(TriggerType::OnDeploy, {}, FunctionType::BoostDefense, TheFrontRow, 1)),
         "Ability: OnDeploy, BoostDefense 1 Team FrontRow \r\n\t\tPermanent"},
        {"rules: energy",
         InTheRules(AbilityOf(TriggerType::OnMove, 1, FunctionType::AddEnergy, ThePlayer, 2)),
         "Ability: OnMove, AddEnergy Team 2"},
        {"rules: a stun", InTheRules(AbilityOf(TriggerType::OnMove, {}, FunctionType::Stun, WhoFacesMe, 2)),
         "Ability: OnMove, Stun Enemy AcrossMe"},

        {"board: Sara sees the ball in the middle",
         BoardSeenBy(BattleEngineMode::PlayerA, TheBall::IdleCarrierId),
         "\r\n\tBoard Position MiddleCircle\r\n"
         "\t\t\tBGK6-X-27\r\n"
         "\tBLB3-X-000\tBCB4-X-000\tBRB5-X-000\r\n"
         "\tBLF0-X-000\tBCF1-X-000\tBRF2-X-123\r\n"
         "-----------------------------O---------------------------------\r\n"
         "\tALF0-X-11\tACF1-X-000\tARF2-X-000\r\n"
         "\tALB3-X-000\tACB4-X-15\tARB5-X-000"},
        {"board: Omid sees it with a card", BoardSeenBy(BattleEngineMode::PlayerB, 11),
         "\r\n\tBoard Position MiddleCircle\r\n"
         "\tALB3-X-000\tACB4-X-15\tARB5-X-000\r\n"
         "\tALF0-O-11\tACF1-X-000\tARF2-X-000\r\n"
         "-----------------------------X---------------------------------\r\n"
         "\tBLF0-X-000\tBCF1-X-000\tBRF2-X-123\r\n"
         "\tBLB3-X-000\tBCB4-X-000\tBRB5-X-000\r\n"
         "\t\t\tBGK6-X-27"},
        {"board: the moderator sees what both see", BoardSeenBy(BattleEngineMode::Moderator, 11),
         "\r\nPerspective of Player A:" + BoardSeenBy(BattleEngineMode::PlayerA, 11) +
             ":\r\nPerspective of Player B:" + BoardSeenBy(BattleEngineMode::PlayerB, 11)},

        {"slot: empty", sides.A.PlayerBoard()[6].ToString(), "SlotId: AGK6 is empty"},
        {"slot: taken", sides.A.PlayerBoard()[0].ToString(), "SlotId: ALF0, DeployedCard: 11"},
        {"ball", sides.Board.TheBall().ToString(), "Ball 92:48"},
        {"slot: the right back's own side", SlotRelatives::MyTeamToString(TeamId::A, 5),
         "I'm slot ARB5, My Team Relatives are as follows:\r\n"
         "Self: ARB5\r\nGk Slot: AGK6\r\nSame Row: [ALB3, ACB4, ARB5]\r\nSame Lane: [ARF2, ARB5]\r\n"
         "Adjacent: [ARF2, ACB4]\r\nDiagonal: [ACF1]\r\nAll Neighbors: [ACF1, ARF2, ACB4]\r\n"
         "Front: ARF2\r\nRight:\r\nBehind:\r\nLeft: ACB4\r\n"
         "Front Right:\r\nBehind Right:\r\nBehind Left:\r\nFront Left: ACF1\r\n"},
        {"slot: the right back's enemies", SlotRelatives::EnemyTeamToString(TeamId::A, 5),
         "I'm slot ARB5, Enemy Team Relatives are as follows:\r\n"
         "\tSelf: ARB5\r\nEnemy Across: BRB5\r\n"
         "Enemy Same Row: [BLB3, BCB4, BRB5]\r\nEnemy Same Lane: [BRF2, BRB5]\r\n"},

        {"effects: none", EffectsOf({}),
         "Back Row Attack Penalty: 0|Not Exhausted|No Tiki Taka|No Ability Use Effect|"
         "Timed Boost No Boost: AttackModifier:0 DefenseModifier:0|"
         "Permanent Boost: AttackModifier:0 DefenseModifier:0"},
        {"effects: every kind", EffectsOf(EveryEffect()),
         "Back Row Attack Penalty: -3|Exhausted 1 / 2|OnThirdPass: 2/3|Use Ready|"
         "Timed Boost 1 / 3: AttackModifier:2 DefenseModifier:0|"
         "Permanent Boost: AttackModifier:1 DefenseModifier:1|"
         "Permanent Boost: AttackModifier:0 DefenseModifier:4"},

        {"card: with traits and an ability", Card(12, full).ToString(),
         "CardId:12, Cost:3, Attack:5, Defense:4, Assist:1, PA:Control, Speed"
         "\r\n\t\tTrait Types: Fast, Range"
         "\r\n\t\tAbility: OnUse 2, BoostAttack Team FrontRow By 2 For 1 Rounds"},
        {"card: hidden", Card(12, full).ToHiddenDto().ToString(), "CardId:12, No Card Info exists"},
        {"list: empty", ListUtils::ListToString(std::vector<int>()), ""},
        {"list: with a missing element", ListUtils::ListToString(std::vector<std::optional<int>>{1, {}, 3}),
         "\r\n\t1,\r\n\t,\r\n\t3\r\n"},

        {"flow: between turns", betweenTurns.ToString(),
         "\r\n\tCurrent Phase: DuelStart,\r\n\tCurrent Round Number: 4"},
        {"flow: in a turn", fastTurn.ToString(),
         "\r\n\tCurrent Phase: PlayerFastTurnStart,\r\n\tCurrent Round Number: 4\r\n\tCurrent Turn Info: "
         "\r\n\t\tCurrent Player: 7, \r\n\t\tCurrent Turn Number: 12\r\n\t\tCurrent Turn Total Time: 15.5"
         "\r\n\t\tIsFinished: False\r\n\t\tIsNoAction: True"},

        {"duel: with cards",
         DuelWith({CardOn(SlotId::ALF0, 11, Playmaker())},
                  {CardOn(SlotId::BLB3, 24), CardOn(SlotId::BGK6, 27)}),
         "Duel 3 is Completed:\r\nAttacker Player: 1\r\nDefender Player: 2\r\n"
         "Attacker Card: \r\n\tCardId:11, Cost:3, Attack:5, Defense:4, Assist:1, PA:Control, Speed\r\n"
         "Attacker Attributes: [\r\n\tControl, Speed\r\n]\r\n"
         "Attacker Skill Flip Cards: [\r\n\tCardId:30, Cost:3, Attack:5, Defense:4, Assist:1, PA:Control, "
         "Speed\r\n]\r\n"
         "Defender Card: \r\n\tCardId:24, Cost:0, Attack:0, Defense:0, Assist:0, PA:None\r\n"
         "Defender Attributes: [\r\n\tNone\r\n]\r\n"
         "Goalkeeper Card: \r\n\tCardId:27, Cost:0, Attack:0, Defense:0, Assist:0, PA:None\r\n"
         "Defender Skill Flip Cards: []\r\n"
         "Attack Force: 6\r\nDefense Force: 0\r\n"
         "Duel Result: DefenderWonDuel\r\nDuel Conclusion Reason: AttackerHasNoBall"},
        {"duel: without cards", DuelWith({}, {}).section("\r\n", 3, 11),
         "Attacker Card: \r\n\tNo Card\r\nAttacker Attributes: []\r\n"
         "Attacker Skill Flip Cards: [\r\n\tCardId:30, Cost:3, Attack:5, Defense:4, Assist:1, PA:Control, "
         "Speed\r\n]\r\n"
         "Defender Card: \r\n\tNo Card\r\nDefender Attributes: []"},

        {"scoreboard", scoreboard.ToString(),
         "Scoreboard is Changed:\r\n\tPlayer A Stats: 1 Stats: "
         "\r\n\tHand Card Draws: 2\r\n\tDuel Card Draws: 3\r\n\tCard Deploys:    4\r\n\tCard Moves:      5"
         "\r\n\tCard Swaps:      6\r\n\tBall Passes:     7\r\n\tShot Blocks:     10\r\n\tScored Goals:    11"
         "\r\n\tYellow Cards:    12\r\n\tPlayer B Stats: 2 Stats: "
         "\r\n\tHand Card Draws: 0\r\n\tDuel Card Draws: 0\r\n\tCard Deploys:    0\r\n\tCard Moves:      0"
         "\r\n\tCard Swaps:      0\r\n\tBall Passes:     0\r\n\tShot Blocks:     0\r\n\tScored Goals:    0"
         "\r\n\tYellow Cards:    0"},
    };
}

}

// The table is complete before the first comparison, so an exception in one helper fails the test
// without any row being compared. A differing text, however, does not stop the rows after it.
TEST(TextTest, EverythingInABattleCanBeRead)
{
    for (const auto& [name, text, expected] : Rows())
        EXPECT_EQ(text.toStdString(), expected.toStdString()) << name;
}

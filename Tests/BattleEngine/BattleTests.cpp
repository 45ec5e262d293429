/*
 * Runs whole battles through the calls of Battle and checks what comes back: the result of a
 * request, the order of the published events, and the state read afterwards. A test shapes a
 * reconnect state, with Sara as player 1 on side A and Omid as player 2 on side B, builds a battle
 * from it and sends its request. Unless a test changes it, turn 7 of player 1 is running. The log
 * of a TestBattle starts without the events of construction, so the expected lists begin with the
 * request itself.
 */
#include "EnumNames.h"
#include "Exceptions.h"
#include "TestBattle.h"

using namespace BattleEngine;
using OlvexApp::EnumName;
using testing::ElementsAre;
using testing::IsEmpty;
using enum EventType;

namespace {

PlayerReconnectDto SideWith(TeamId team, std::vector<DeployedCardDto> fieldCards)
{
    auto side = Side(team);
    side.PlayerCardSetsReconnectDto.FieldCards.Cards = std::move(fieldCards);
    return side;
}

CardInfoDto WithTrait(TraitType trait)
{
    CardInfoDto info;
    info.TraitTypes = trait;
    return info;
}

// Reads both permission groups from the full state, side A first, and joins them into one string,
// so that a single comparison covers both players, as in "SurrenderOnly / None".
QString PermissionsIn(const TestBattle& battle)
{
    const auto state = battle.Battle.ToFullStateDto();
    return EnumName(state.PlayerReconnectDtoA.PermissionGroupType) + " / " +
           EnumName(state.PlayerReconnectDtoB.PermissionGroupType);
}

}

TEST(BattleTest, AnnouncesTheStateItIsBuiltFrom)
{
    const auto log = std::make_shared<EventLog>();
    // The log is handed to the constructor because the announcements are made there, before a
    // caller could make any other call. The numbering of events starts at 1 with the first of
    // them.
    const Battle battle(StateOf(SideWith(TeamId::A, {CardOn(SlotId::ALF0, 1)}), Side(TeamId::B)), log);

    EXPECT_THAT(log->Types(),
                ElementsAre(ScoreboardUpdatedEvent, PermissionsUpdatedEvent, PLayerRoleUpdatedEvent,
                            PermissionsUpdatedEvent, PLayerRoleUpdatedEvent, BoardUpdatedEvent,
                            PermissionsUpdatedEvent, FlowUpdatedEvent, TurnStartedEvent));
    EXPECT_EQ(log->Events.front()->EventId, 1);
}

TEST(BattleTest, AnnouncesADeployAroundTheStateBeforeAndAfterIt)
{
    auto sara = Side(TeamId::A);
    CardInfoDto info;
    info.DeployEnergyCost = 2;
    sara.PlayerCardSetsReconnectDto.HandCards.Cards = {Card(20, info)};
    TestBattle test(StateOf(sara, Side(TeamId::B)));

    // The card costs 2, so the state sent with the performing event still shows 10 energy and the
    // one sent with the performed event shows 8. The ball was free, so the new card 20 also
    // becomes its carrier, and that claim falls between the two snapshots.
    const auto result = test.Battle.TryDeployACard(DeployCardRequestDto(1, 20, SlotId::ALF0));

    EXPECT_TRUE(result.Success);
    EXPECT_EQ(result.CardInfoDto->DeployEnergyCost, 2);
    EXPECT_THAT(test.Log->Types(),
                ElementsAre(PerformingActionEvent, CardExtractedFromHandEvent, EnergyUpdatedEvent,
                            ScoreboardUpdatedEvent, CardDeployedEvent, BallClaimedEvent, HandUpdatedEvent,
                            PerformedActionEvent, BoardUpdatedEvent));
    const auto actions = test.Log->Of<PerformActionEventData>();
    EXPECT_EQ(actions[0]->PlayerAction, PlayerActionType::DeployCard);
    EXPECT_EQ(actions[0]->PlayerRequestDto->IssuerPlayerId, 1);
    EXPECT_EQ(actions[0]->BattleReconnectDto->PlayerReconnectDtoA.Energy, 10);
    EXPECT_EQ(actions[1]->BattleReconnectDto->PlayerReconnectDtoA.Energy, 8);
    EXPECT_EQ(actions[1]->BattleReconnectDto->GeneralReconnectDto.CurrentBallCarrierId, 20);
}

TEST(BattleTest, RefusesAnActionWhileAnotherOneRuns)
{
    /// Answers each event with a deploy, and the end of the turn.
    struct Hasty : EventLog
    {
        void PublishEvent(std::shared_ptr<IBattleEvent> event) override
        {
            EventLog::PublishEvent(event);
            // The constructor of Battle publishes events before the test can set the pointer, so
            // those events are recorded and not answered.
            if (!Battle) return;
            EXPECT_FALSE(Battle->TryDeployACard(DeployCardRequestDto(1, 22, SlotId::ARF2)).Success);
            EXPECT_FALSE(Battle->TryEndPlayerTurn(EndTurnRequestDto(1, 7)));
        }
        BattleEngine::Battle* Battle = nullptr;
    };
    auto sara = Side(TeamId::A);
    // Card 20 is for the outer deploy, 21 for the one after it, and 22 is what the nested requests
    // keep asking for. Were one of those let through, 22 would show up as a second deployed card.
    sara.PlayerCardSetsReconnectDto.HandCards.Cards = {Card(20), Card(21), Card(22)};
    const auto log = std::make_shared<Hasty>();
    Battle battle(StateOf(sara, Side(TeamId::B)), log);
    log->Battle = &battle;

    EXPECT_TRUE(battle.TryDeployACard(DeployCardRequestDto(1, 20, SlotId::ALF0)).Success);
    EXPECT_EQ(log->Of<CardDeployedEventData>().size(), 1);
    // With the listener quiet, a second deploy must succeed, which shows that the block is lifted
    // once an action has ended. The listener is then switched on again to try the same during the
    // end of a turn.
    log->Battle = nullptr;
    EXPECT_TRUE(battle.TryDeployACard(DeployCardRequestDto(1, 21, SlotId::ACF1)).Success);
    log->Battle = &battle;
    EXPECT_TRUE(battle.TryEndPlayerTurn(EndTurnRequestDto(1, 7)));
}

TEST(BattleTest, EndsAFastTurnWithAPass)
{
    auto state =
        StateOf(SideWith(TeamId::A, {CardOn(SlotId::ALF0, 1), CardOn(SlotId::ACF1, 2)}), Side(TeamId::B));
    state.CurrentFlowDto.BattlePhase = BattleFlowPhase::PlayerFastTurnStart;
    // Card 1 has to hold the ball, since the request that follows moves it on to card 2.
    state.GeneralReconnectDto.CurrentBallCarrierId = 1;
    TestBattle test(state);

    const auto result = test.Battle.TryPassTheBall(PassTheBallRequestDto(1, 2));

    EXPECT_TRUE(result.Success);
    EXPECT_EQ(result.EndedTurnNumber, 7);
    EXPECT_EQ(test.Battle.CurrentFlow().CurrentBattleFlowPhase(), BattleFlowPhase::PlayerFastTurnEnd);
    EXPECT_TRUE(test.Battle.CurrentFlow().CurrentTurnInfo()->IsFinished);
    EXPECT_EQ(PermissionsIn(test), "None / None");
    // Two performing and performed pairs follow each other: the first is the pass, the second the
    // end of the turn that the pass brings about. Permissions are withdrawn and the flow updated
    // before the turn is announced as ended, so a listener that hears the last event already finds
    // "None / None".
    EXPECT_THAT(test.Log->Types(),
                ElementsAre(PerformingActionEvent, ScoreboardUpdatedEvent, BallPassedEvent, BallClaimedEvent,
                            EffectAttachedEvent, CardExhaustedEvent, PerformedActionEvent, BoardUpdatedEvent,
                            PerformingActionEvent, PlayerEndedTheirTurnEvent, PerformedActionEvent,
                            PermissionsUpdatedEvent, PermissionsUpdatedEvent, FlowUpdatedEvent,
                            TurnEndedEvent));
}

TEST(BattleTest, EndsOnlyTheRunningTurnAndOnlyForItsPlayer)
{
    const auto state = StateOf(Side(TeamId::A), Side(TeamId::B));
    auto withoutATurn = state;
    withoutATurn.CurrentFlowDto.TurnInfo.reset();
    auto afterTheTurn = state;
    afterTheTurn.CurrentFlowDto.BattlePhase = BattleFlowPhase::PlayerNormalTurnEnd;

    // One condition is broken at a time: the wrong turn number, the wrong player, a phase in which
    // the turn is already over, and no turn at all. The number -1 in the last case makes sure that
    // a missing turn does not match a request that names no real turn.
    const std::pair<BattleReconnectDto, EndTurnRequestDto> cases[] = {
        {state, EndTurnRequestDto(1, 6)},
        {state, EndTurnRequestDto(2, 7)},
        {afterTheTurn, EndTurnRequestDto(1, 7)},
        {withoutATurn, EndTurnRequestDto(1, -1)}};
    for (const auto& [before, request] : cases) {
        TestBattle test(before);
        EXPECT_FALSE(test.Battle.TryEndPlayerTurn(request));
        EXPECT_THAT(test.Log->Types(), IsEmpty());
    }
    // The counter-check: the unchanged state accepts player 1 and turn 7, so the refusals above
    // come from what each case altered.
    EXPECT_TRUE(TestBattle(state).Battle.TryEndPlayerTurn(EndTurnRequestDto(1, 7)));
}

TEST(BattleTest, GrantsPermissionsByPhaseAndAnnouncesTurns)
{
    using enum BattleFlowPhase;
    const TurnInfo omidsTurn{2, 8, 30, {}, false, false};
    // Differs from omidsTurn in the last flag alone. With it set, Omid gets no permissions, though
    // the start of the turn is still announced.
    const TurnInfo idleTurn{2, 8, 30, {}, false, true};
    const struct
    {
        UpdateFlowRequestDto Flow;
        const char* Permissions;
        // The event expected right after the flow update; empty for a phase that neither starts
        // nor ends a turn, and for a flow that carries no turn.
        std::vector<EventType> Turn;
    } cases[] = {
        {{PlayerNormalTurnStart, 3, omidsTurn}, "SurrenderOnly / NormalTurnPermissions", {TurnStartedEvent}},
        {{PlayerNormalTurnEnd, 3, omidsTurn}, "None / None", {TurnEndedEvent}},
        {{PlayerFastTurnStart, 3, omidsTurn}, "SurrenderOnly / FastTurnPermissions", {TurnStartedEvent}},
        {{PlayerFastTurnStart, 3, idleTurn}, "SurrenderOnly / None", {TurnStartedEvent}},
        {{PlayerFastTurnEnd, 3, omidsTurn}, "None / None", {TurnEndedEvent}},
        {{DuelStart, 3, omidsTurn}, "None / None", {}},
        {{PlayerNormalTurnStart, 3, {}}, "None / None", {}},
    };
    for (const auto& [flow, permissions, turn] : cases) {
        SCOPED_TRACE(EnumName(flow.BattlePhase).toStdString());
        auto omid = Side(TeamId::B);
        // Set beforehand so that the test can see it being cleared. The start of a turn resets it,
        // while the end of a turn, a duel or a flow without a turn leaves it as it was.
        omid.HasPerformedAnActionThisTurn = true;
        TestBattle test(StateOf(Side(TeamId::A), omid));

        test.Battle.UpdateFlow(flow);

        EXPECT_EQ(PermissionsIn(test).toStdString(), permissions);
        std::vector<EventType> expected{FlowUpdatedEvent};
        expected.insert(expected.end(), turn.begin(), turn.end());
        auto events = test.Log->Types();
        // Permission updates are taken out because the resulting permissions are checked above;
        // what remains shows that the flow update comes before the turn event.
        std::erase(events, PermissionsUpdatedEvent);
        EXPECT_EQ(events, expected);
        // The comparison gives the expected flag: for DuelStart the list is empty, differs from a
        // started turn, and the flag must still be true.
        EXPECT_EQ(test.Battle.ToFullStateDto().PlayerReconnectDtoB.HasPerformedAnActionThisTurn,
                  turn != std::vector{TurnStartedEvent});
    }
}

TEST(BattleTest, StartsARoundForTheAttackerFirst)
{
    auto sara = Side(TeamId::A);
    sara.PlayerCardSetsReconnectDto.DeckCards.Cards = {Card(30), Card(31), Card(32)};
    TestBattle test(StateOf(sara, Side(TeamId::B)));

    // Player 2 attacks in this round, so the events of side B come first although side A is stored
    // first. The defender's block has one event more, for the goalkeeper rights, and the board
    // update closes the list.
    test.Battle.RoundStart(
        {4, PlayerRoundStartDto::Attacker(2, 11, 3, 0), PlayerRoundStartDto::Defender(1, 12, true, 2, 2)});

    EXPECT_THAT(test.Log->Types(),
                ElementsAre(RoundStartedEvent, PLayerRoleUpdatedEvent, ScoreboardUpdatedEvent,
                            CardsDrawnToHandEvent, DeckUpdatedEvent, HandUpdatedEvent, EnergyUpdatedEvent,
                            PLayerRoleUpdatedEvent, PlayerGkRightsUpdatedEvent, ScoreboardUpdatedEvent,
                            CardsDrawnToHandEvent, DeckUpdatedEvent, HandUpdatedEvent, EnergyUpdatedEvent,
                            BoardUpdatedEvent));
    const auto state = test.Battle.ToFullStateDto();
    EXPECT_TRUE(state.PlayerReconnectDtoB.IsAttacker);
    EXPECT_EQ(state.PlayerReconnectDtoA.RoundSeed, 12);
    // Side A began with 10 energy and receives 2 for the round. Its deck holds three cards, enough
    // for the two draws counted below.
    EXPECT_EQ(state.PlayerReconnectDtoA.Energy, 12);
    EXPECT_EQ(state.ScoreboardDto.PlayerStatsDtoA.HandCardDraws, 2);

    // Without goalkeeper rights the board stays as it is.
    test.Log->Clear();
    test.Battle.RoundStart(
        {5, PlayerRoundStartDto::Attacker(1, 1, 1, 0), PlayerRoundStartDto::Defender(2, 2, false, 1, 0)});
    EXPECT_EQ(test.Log->Types().back(), EnergyUpdatedEvent);
}

TEST(BattleTest, LetsEffectsWearOffBeforeTheAbilitiesOfARoundBegin)
{
    CardInfoDto info;
    const AbilityTargetingDto itself{true, {}, MyTeamRelative::Self, {}};
    // The card boosts its own attack by 2 at the start of each round, and the boost is short
    // enough to run out by the next one.
    info.AbilityDto = {{TriggerType::OnRoundStart, {}}, {FunctionType::BoostAttack, itself, 2, 1}};
    TestBattle test(StateOf(SideWith(TeamId::A, {CardOn(SlotId::ALF0, 1, info)}), Side(TeamId::B)));

    for (const int round : {4, 5}) {
        test.Battle.RoundStart({round, PlayerRoundStartDto::Attacker(1, 0, 0, 0),
                                PlayerRoundStartDto::Defender(2, 0, false, 0, 0)});
        // Reads 2 in both rounds. In round 5 the boost of round 4 has gone and a new one has taken
        // its place; had the old one outlived the new, or the new one been swept away with it, the
        // number would differ.
        EXPECT_EQ(test.Battle.GetPlayer(1).FindDeployedCard(1)->AttackForce(), 2) << "in round " << round;
    }
}

TEST(BattleTest, MovesPlayByTheResultOfADuel)
{
    // Turns the goal, counter-attack and opportunity events into one line of text and passes over
    // the others, so that a single comparison checks which were published, in what order and for
    // whom.
    const auto describe = [](const EventLog& log) {
        QStringList words;
        for (const auto& event : log.Events) {
            if (const auto* e = As<GoalScoredEventData>(*event)) {
                words += QStringLiteral("%1%2 goal of %3 by %4")
                             .arg(e->IsFirstGoal ? "the first, " : "")
                             .arg(e->PlayerFinalGoalCount)
                             .arg(e->PlayerName)
                             .arg(e->GoalScorerCardId.value_or(0));
            } else if (const auto* e = As<CounterAttackEventData>(*event)) {
                words += "counter-attack of " + e->PlayerName;
            } else if (const auto* e = As<GoalOpportunityCreatedEventData>(*event)) {
                words += "opportunity for " + e->PlayerName;
            }
        }
        return words.join(", ");
    };

    using enum BoardPosition;
    constexpr auto Won = DuelResult::AttackerWonDuel;
    constexpr auto Lost = DuelResult::DefenderWonDuel;
    // A won duel moves play one step towards the goal of the attacker's opponent, a lost one a
    // step the other way. Stepping from the middle into a penalty area creates an opportunity;
    // stepping back to the middle, as in the fourth case, is just a counter-attack.
    const struct
    {
        TeamId Attacker;
        BoardPosition Before;
        DuelResult Result;
        BoardPosition After;
        const char* Announced;
        // Goals that side A has before the duel. With 2 of them, Omid's goal is still his own
        // number 1 but no longer the first of the battle, so the words "the first" are absent.
        int OtherGoals = 0;
    } cases[] = {
        {TeamId::A, PenaltyAreaGoalB, Won, GoalB, "the first, 1 goal of Sara by 501"},
        {TeamId::A, MiddleCircle, Won, PenaltyAreaGoalB, "opportunity for Sara"},
        {TeamId::A, MiddleCircle, Lost, PenaltyAreaGoalA, "counter-attack of Omid, opportunity for Omid"},
        {TeamId::A, PenaltyAreaGoalB, Lost, MiddleCircle, "counter-attack of Omid"},
        {TeamId::B, PenaltyAreaGoalA, Won, GoalA, "1 goal of Omid by 501", 2},
        {TeamId::B, MiddleCircle, Lost, PenaltyAreaGoalB, "counter-attack of Sara, opportunity for Sara"},
        // A defender who pushes play into the goal has not scored.
        {TeamId::A, PenaltyAreaGoalA, Lost, GoalA, "counter-attack of Omid"},
    };
    for (const auto& [attacker, before, result, after, announced, otherGoals] : cases) {
        SCOPED_TRACE(announced);
        CardInfoDto info;
        // Both cards share this id, which differs from their field ids 1 and 8, so the text "by
        // 501" shows that the scorer is named by its digital card id.
        info.DigitalCardId = 501;
        auto sara = SideWith(TeamId::A, {CardOn(SlotId::ALF0, 1, info)});
        auto omid = SideWith(TeamId::B, {CardOn(SlotId::BLF0, 8, info)});
        sara.IsAttacker = attacker == TeamId::A;
        omid.IsAttacker = attacker == TeamId::B;
        auto state = StateOf(sara, omid);
        state.GeneralReconnectDto.CurrentBoardPosition = before;
        // The scorer is found through the ball, so it has to start with the card of whichever side
        // attacks.
        state.GeneralReconnectDto.CurrentBallCarrierId = attacker == TeamId::A ? 1 : 8;
        state.ScoreboardDto.PlayerStatsDtoA.Goals = otherGoals;
        TestBattle test(state);

        DuelRequestDto duel;
        duel.DuelResult = result;
        test.Battle.PlayerCreateDuelSimulation(duel);

        EXPECT_EQ(test.Battle.BoardPosition(), after);
        EXPECT_EQ(describe(*test.Log).toStdString(), announced);
    }
}

TEST(BattleTest, ClearsTheBoardAfterAGoal)
{
    auto omid = SideWith(
        TeamId::B, {CardOn(SlotId::BLF0, 8), CardOn(SlotId::BGK6, 14, WithTrait(TraitType::GoalKeeper))});
    omid.GkSlotIsActive = true;
    auto state = StateOf(SideWith(TeamId::A, {CardOn(SlotId::ALF0, 1)}), omid);
    // The state right after a goal: play stands in goal B and Sara's card 1 still has the ball.
    state.GeneralReconnectDto = {BoardPosition::GoalB, 1, 0};
    TestBattle test(state);

    test.Battle.RoundEnd({3, true, false, false, 2, {}});

    const auto after = test.Battle.ToFullStateDto();
    EXPECT_THAT(after.PlayerReconnectDtoA.PlayerCardSetsReconnectDto.FieldCards.Cards, IsEmpty());
    // Both of Omid's cards leave the field, the goalkeeper included, and the goalkeeper slot is
    // closed as well.
    EXPECT_EQ(after.PlayerReconnectDtoB.PlayerCardSetsReconnectDto.DiscardCards.Cards.size(), 2u);
    EXPECT_FALSE(after.PlayerReconnectDtoB.GkSlotIsActive);
    EXPECT_EQ(after.GeneralReconnectDto.CurrentBallCarrierId, Battle::BallIdleCarrierId);
    EXPECT_EQ(after.GeneralReconnectDto.CurrentBoardPosition, BoardPosition::MiddleCircle);
    EXPECT_EQ(test.Log->Of<BoardPositionUpdatedEventData>().size(), 1u);
}

TEST(BattleTest, GivesTheBallToTheDefenderWhoClaimedIt)
{
    // A claimed ball goes to the named card if that card is fit, otherwise to another fit card,
    // and to nobody if there is none. With no card named, 8 is chosen although 9 comes first in
    // the list of cards. Without a claim, Sara's card 1 keeps the ball.
    const struct
    {
        bool DefenderClaims;
        std::optional<int> NamedCard;
        std::vector<int> FitCards;
        int Carrier;
    } cases[] = {
        {true, 9, {8, 9}, 9},  {true, 9, {8}, 8},
        {true, {}, {8, 9}, 8}, {true, 9, {}, Battle::BallIdleCarrierId},
        {false, 9, {8, 9}, 1},
    };
    for (const auto& [defenderClaims, namedCard, fitCards, carrier] : cases) {
        auto omid = SideWith(TeamId::B, {CardOn(SlotId::BCF1, 9), CardOn(SlotId::BLF0, 8),
                                         CardOn(SlotId::BGK6, 14, WithTrait(TraitType::GoalKeeper))});
        omid.GkSlotIsActive = true;
        // Exhausts each card that the case does not list as fit. The goalkeeper 14 is in none of
        // the lists, so it is exhausted in all the cases.
        for (auto& card : omid.PlayerCardSetsReconnectDto.FieldCards.Cards)
            if (std::ranges::find(fitCards, card.CardId) == fitCards.end())
                card.DeployedCardEffectsDto.emplace().ExhaustedEffectDto.emplace(card.CardId, 1, 1);
        auto state = StateOf(SideWith(TeamId::A, {CardOn(SlotId::ALF0, 1)}), omid);
        state.GeneralReconnectDto.CurrentBallCarrierId = 1;
        TestBattle test(state);

        test.Battle.RoundEnd({3, false, false, defenderClaims, 2, namedCard});

        const auto after = test.Battle.ToFullStateDto();
        EXPECT_EQ(after.GeneralReconnectDto.CurrentBallCarrierId, carrier);
        // The goalkeeper has done its work.
        for (const auto* discarded : test.Log->Of<CardDiscardedFromSlotEventData>())
            EXPECT_EQ(discarded->Reason, DiscardReason::GkRightsRevoked);
        // The loop above also passes when nothing was discarded. The slot flag and the card count
        // settle it: after a claim the goalkeeper is gone and two cards remain, otherwise all
        // three stay.
        EXPECT_EQ(after.PlayerReconnectDtoB.GkSlotIsActive, !defenderClaims);
        EXPECT_EQ(after.PlayerReconnectDtoB.PlayerCardSetsReconnectDto.FieldCards.Cards.size(),
                  defenderClaims ? 2u : 3u);
        EXPECT_EQ(test.Log->Of<BoardPositionUpdatedEventData>().size(), 1u);
        EXPECT_EQ(test.Log->Types().back(), BoardUpdatedEvent);
    }
}

TEST(BattleTest, BooksAPlayerWhoseTurnRanOut)
{
    auto state = StateOf(Side(TeamId::A), Side(TeamId::B));
    state.ScoreboardDto.PlayerStatsDtoB.YellowCards = 1;
    TestBattle test(state);

    TurnTimeoutRequestDto timeout(2);
    // A timeout without a yellow card publishes nothing and must not touch the count, which is why
    // the second call ends at 2, one more than at the start.
    test.Battle.PlayerTimeoutCurrentPlayerTurnSimulation(timeout);
    EXPECT_THAT(test.Log->Types(), IsEmpty());

    timeout.ReceivedYellowCard = true;
    test.Battle.PlayerTimeoutCurrentPlayerTurnSimulation(timeout);
    EXPECT_EQ(test.Log->Of<PlayerReceivedYellowCardEventData>()[0]->FinalNumberOfYellowCards, 2);
    EXPECT_EQ(test.Battle.ToFullStateDto().ScoreboardDto.PlayerStatsDtoB.YellowCards, 2);
}

TEST(BattleTest, FinishesWithWhatTheModeratorSays)
{
    TestBattle test(StateOf(Side(TeamId::A), Side(TeamId::B)));
    BattleFinishRequestDto finish;
    finish.BattleResultDto = BattleResultDto::EndedBySurrender(BattleResultType::PlayerAWins);
    // This figure goes out with the finishing event, but the battle does not take it over: its own
    // scoreboard still shows 0 goals for side B afterwards.
    finish.PlayerStatsB.Goals = 3;

    test.Battle.FinishTheBattle(finish);

    const auto* finished = test.Log->Of<BattleFinishedEventData>()[0];
    EXPECT_EQ(finished->BattleResultDto.EndReason, BattleEndReason::PlayerSurrendered);
    EXPECT_EQ(finished->ScoreboardDto.PlayerStatsDtoB.Goals, 3);
    EXPECT_EQ(test.Battle.ToFullStateDto().ScoreboardDto.PlayerStatsDtoB.Goals, 0);
}

TEST(BattleTest, KnowsOnlyItsOwnPlayers)
{
    TestBattle test(StateOf(Side(TeamId::A), Side(TeamId::B)));

    // The requests carry nothing but the unknown player id 3. They are turned down before an
    // action is announced, so the log stays empty, whereas the direct lookups throw.
    EXPECT_EQ(test.Battle.TryDeployACard(DeployCardRequestDto(3)).ErrorMessage(), "Invalid Player Id.");
    EXPECT_EQ(test.Battle.TryPassTheBall(PassTheBallRequestDto(3)).ErrorMessage(), "Invalid Player Id.");
    EXPECT_EQ(test.Battle.TryMoveCard(MoveCardRequestDto(3)).ErrorMessage(), "Invalid Player Id.");
    EXPECT_EQ(test.Battle.TryUseCard(UseCardRequestDto(3)).ErrorMessage(), "Invalid Player Id.");
    EXPECT_THAT(test.Log->Types(), IsEmpty());
    EXPECT_THROW(test.Battle.GetPlayer(3), OlvexApp::ArgumentException);
    EXPECT_THROW(test.Battle.GetOpponent(3), OlvexApp::ArgumentException);
}

TEST(BattleTest, ShowsAPlayerTheOpponentsCardsFaceDown)
{
    auto sara = Side(TeamId::A);
    sara.PlayerCardSetsReconnectDto.HandCards.Cards = {Card(20)};
    sara.BattleRewardPrediction = RewardPrediction("7");
    auto omid = SideWith(TeamId::B, {CardOn(SlotId::BLF0, 8)});
    omid.PlayerCardSetsReconnectDto.HandCards.Cards = {Card(40)};
    omid.BattleRewardPrediction = RewardPrediction("8");
    const TestBattle test(StateOf(sara, omid));

    const auto forOmid = test.Battle.ToPlayerDto(2, BattleEngineMode::PlayerB);

    EXPECT_EQ(forOmid.BattleSettingsDto.BattleEngineMode, BattleEngineMode::PlayerB);
    EXPECT_FALSE(forOmid.PlayerReconnectDtoA.IsMine);
    // The card is still listed, so Omid can count Sara's hand, but what the card is has been taken
    // out. Her reward prediction is withheld too, while his own side keeps both.
    EXPECT_FALSE(forOmid.PlayerReconnectDtoA.PlayerCardSetsReconnectDto.HandCards.Cards[0].CardInfoDto);
    EXPECT_TRUE(forOmid.PlayerReconnectDtoA.BattleRewardPrediction.IsNull());
    EXPECT_TRUE(forOmid.PlayerReconnectDtoB.IsMine);
    EXPECT_TRUE(forOmid.PlayerReconnectDtoB.PlayerCardSetsReconnectDto.HandCards.Cards[0].CardInfoDto);
    EXPECT_FALSE(forOmid.PlayerReconnectDtoB.BattleRewardPrediction.IsNull());
}

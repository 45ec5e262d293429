/*
 * Drives a BattleEngineInteractor through a fake gateway and checks three things: the calls it
 * sends, the changes it makes to its local battle and the failures it reports. The fixture builds
 * one battle state, which Start() requests and then feeds in through the gateway, so that a test
 * begins with a loaded battle and empty records. Tests then act as the player through the
 * interactor's methods, or as the moderator by sending messages and settling held answers. Several
 * of them edit State before sending it again, to tell a newly loaded battle from the old one.
 */
#include "Interactor/BattleEngineInteractor.h"
#include "TestBattle.h"
#include "TestGateway.h"

using namespace BattleEngine;
using OlvexApp::Task;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

const QUuid BattleId(QStringLiteral("0b5d2c1e-7c1f-4a55-9a55-3f2b8d6f0c11"));

// Folds the outcome of a task into one string that can be compared: "pending", "cancelled", the
// error's message, or an empty string for success. Cancellation is caught ahead of the general
// handler, so it gives a fixed word rather than its message.
QString ErrorOf(const auto& task)
{
    if (!task.IsDone()) return QStringLiteral("pending");
    try {
        task.Result();
        return {};
    } catch (const OlvexApp::OperationCancelledException&) {
        return QStringLiteral("cancelled");
    } catch (const std::exception& error) {
        return error.what();
    }
}

/// Sara's client. The test is the moderator.
class InteractorTest : public testing::Test
{
protected:
    InteractorTest()
    {
        Interactor->ActionSimulationFailed().Add([this](const QString& reason) { Failures.append(reason); });

        auto sara = Side(TeamId::A);
        sara.PlayerCardSetsReconnectDto.HandCards.Cards = {Card(20)};
        sara.PlayerCardSetsReconnectDto.FieldCards.Cards = {CardOn(SlotId::ALF0, 1), CardOn(SlotId::ALB3, 4)};
        auto omid = Side(TeamId::B);
        // Omid's hand card has no info, since this client may not know it yet. The info arrives
        // with the request that deploys the card.
        omid.PlayerCardSetsReconnectDto.HandCards.Cards = {{40, CardZone::InHand, nullptr}};
        omid.PlayerCardSetsReconnectDto.FieldCards.Cards = {CardOn(SlotId::BLF0, 8)};
        State = StateOf(sara, omid);
        State.BattleId = BattleId;
        // Card 1 stands on ALF0, so that slot has the ball. The refused deploy onto ALF0 and the
        // passes to card 4 rest on this.
        State.GeneralReconnectDto.CurrentBallCarrierId = 1;
    }

    // The request has to come before the state, because a state that nobody asked for makes Send
    // throw. Calling this again reloads the battle from State, which undoes what earlier actions
    // did. Both records are cleared last, so later checks don't see the Connect call or the events
    // of loading.
    void Start()
    {
        const auto state = Interactor->UpdateState(ConnectReason::InitialConnect);
        Gateway.Send("StartMatch", State);
        ASSERT_EQ(ErrorOf(state), QString());
        Gateway.Calls.clear();
        Log->Clear();
    }

    /// Starts a battle whose screen calls `reacts` in the middle of a deploy.
    void StartWithAScreenThat(std::function<void()> reacts)
    {
        struct Screen : IEventPublisher
        {
            void PublishEvent(std::shared_ptr<IBattleEvent> event) override
            {
                if (event->EventType == EventType::CardDeployedEvent) React();
            }
            std::function<void()> React;
        };
        const auto screen = std::make_shared<Screen>();
        screen->React = std::move(reacts);
        // The first interactor shares the gateway with its replacement, so it is disposed first
        // and no longer reacts to the messages meant for the new one.
        Interactor->Dispose();
        Interactor = std::make_shared<BattleEngineInteractor>(BattleId, 1, Gateway, screen);
        // The handler added in the constructor belongs to the replaced interactor, so the new one
        // needs its own.
        Interactor->ActionSimulationFailed().Add([this](const QString& reason) { Failures.append(reason); });
        Start();
    }

    // Hands the turn to player 2. From then on player 1 may only surrender, and requests from
    // player 2 are accepted.
    void LetOmidPlay()
    {
        Gateway.Send("UpdateBattleFlow", UpdateFlowRequestDto{BattleFlowPhase::PlayerNormalTurnStart, 3,
                                                              TurnInfo{2, 8, 30, {}, false, false}});
    }

    // Log and Gateway must stay declared above Interactor: its initializer uses both, and members
    // are destroyed in reverse order, so they also outlive the fixture's hold on it.
    std::shared_ptr<EventLog> Log = std::make_shared<EventLog>();
    TestGateway Gateway;
    std::shared_ptr<BattleEngineInteractor> Interactor =
        std::make_shared<BattleEngineInteractor>(BattleId, 1, Gateway, Log);
    QStringList Failures;
    BattleReconnectDto State;
};

// BattleId as the gateway records it, in quotes and followed by a space. It must match the literal
// in BattleId.
const QString Id = "\"0b5d2c1e-7c1f-4a55-9a55-3f2b8d6f0c11\" ";

}

// The full state

TEST_F(InteractorTest, AsksForTheStateAndPlaysFromIt)
{
    EXPECT_FALSE(Interactor->Player() || Interactor->GetLocalBattleState());

    const auto state = Interactor->UpdateState(ConnectReason::Reconnect);
    EXPECT_THAT(Gateway.Calls, ElementsAre("Connect " + Id + R"({"issuerPlayerId":1,"connectReason":2})"));
    EXPECT_FALSE(state.IsDone());
    Gateway.Send("StartMatch", State);

    EXPECT_EQ(state.Result()->BattleId, BattleId);
    EXPECT_EQ(Interactor->Player()->PlayerId(), 1);
    EXPECT_EQ(Interactor->Opponent()->PlayerId(), 2);
    EXPECT_EQ(Interactor->GetLocalBattleState()->BattleSettingsDto.BattleEngineMode,
              BattleEngineMode::PlayerA);
}

TEST_F(InteractorTest, AnswersTheOldestRequestFirstAndOnlyFetchesAStateToCheck)
{
    Start();
    const auto player = Interactor->Player();
    const auto check = Interactor->UpdateState(ConnectReason::StateChecking);
    const auto reconnect = Interactor->UpdateState(ConnectReason::Reconnect);

    // The loaded battle has energy 10, so 5 shows whether a state was only handed to the caller or
    // also replaced the battle.
    State.PlayerReconnectDtoA.Energy = 5;
    Gateway.Send("StartMatch", State);
    EXPECT_EQ(check.Result()->PlayerReconnectDtoA.Energy, 5);
    EXPECT_FALSE(reconnect.IsDone());
    // The first state went to the check, the older request, which leaves the local battle alone:
    // same player object, still energy 10.
    EXPECT_EQ(Interactor->Player(), player);
    EXPECT_EQ(player->EnergyAmount(), 10);

    Gateway.Send("StartMatch", State);
    EXPECT_TRUE(reconnect.IsDone());
    EXPECT_EQ(Interactor->Player()->EnergyAmount(), 5);
    EXPECT_EQ(player->EnergyAmount(), 10) << "a screen may still show the old battle";

    EXPECT_THROW(Gateway.Send("StartMatch", State), OlvexApp::InvalidOperationException)
        << "nobody asked for it";
}

TEST_F(InteractorTest, FailsOnlyTheRequestThatCouldNotConnect)
{
    Gateway.Answers.insert("Connect", {});
    // This handle is kept because the next insert under the same key replaces the stored answer,
    // and each request has to be settled separately.
    const auto refusal = Gateway.Answers["Connect"];
    const auto refused = Interactor->UpdateState(ConnectReason::InitialConnect);
    Gateway.Answers.insert("Connect", {});
    const auto failure = Gateway.Answers["Connect"];
    const auto failed = Interactor->UpdateState(ConnectReason::InitialConnect);
    Gateway.Answers.clear();
    const auto accepted = Interactor->UpdateState(ConnectReason::InitialConnect);

    // The answers come in the opposite order to the requests, so each failure has to remove its
    // own request and not simply the oldest. With both gone, the single state goes to the third
    // request.
    failure.SetError(OlvexApp::Exception("The line is dead."));
    refusal.SetResult(OlvexApp::RawJson("0"));
    Gateway.Send("StartMatch", State);

    EXPECT_EQ(ErrorOf(refused), "Failed to connect!");
    EXPECT_EQ(ErrorOf(failed), "The line is dead.");
    EXPECT_EQ(ErrorOf(accepted), QString());
}

TEST_F(InteractorTest, KeepsTheOldBattleWhenTheNewStateIsUnusable)
{
    Start();
    const auto player = Interactor->Player();

    const auto unreadable = Interactor->UpdateState(ConnectReason::Reconnect);
    Gateway.Send("StartMatch", QString("no state"));
    EXPECT_TRUE(unreadable.IsFailed());

    const auto impossible = Interactor->UpdateState(ConnectReason::Reconnect);
    // Moves Sara's card 1 to the slot where Omid's card 8 stands. The message can still be read,
    // but no battle can be built from it.
    State.PlayerReconnectDtoA.PlayerCardSetsReconnectDto.FieldCards.Cards[0].SlotId = SlotId::BLF0;
    Gateway.Send("StartMatch", State);
    EXPECT_TRUE(impossible.IsFailed());

    EXPECT_EQ(Interactor->Player(), player);
}

TEST_F(InteractorTest, EndsEveryWaitForAStateThatCannotComeAnyMore)
{
    const auto lost = Interactor->UpdateState(ConnectReason::Reconnect);
    const auto lostCheck = Interactor->UpdateState(ConnectReason::StateChecking);
    Gateway.Interrupted.Raise();
    EXPECT_TRUE(lost.IsFailed());
    // An interruption is an error for a reconnect, while a mere check is just cancelled.
    EXPECT_NE(ErrorOf(lost), "cancelled");
    EXPECT_EQ(ErrorOf(lostCheck), "cancelled");
    // Both requests have left the queue, so a late state finds no one waiting.
    EXPECT_THROW(Gateway.Send("StartMatch", State), OlvexApp::InvalidOperationException);

    const auto disposed = Interactor->UpdateState(ConnectReason::Reconnect);
    Interactor->Dispose();
    EXPECT_EQ(ErrorOf(disposed), "cancelled");
}

// The player's own actions

TEST_F(InteractorTest, SendsAcceptedActionsAndReportsRefusedOnes)
{
    // Each case gives the action, the text it returns (empty when accepted) and the exact gateway
    // call. A refused deploy is still sent, as ClientRejectedCommand with the request and the
    // reason. Slots travel as numbers: ALF0 is 1, ACF1 is 2, ACB4 is 5.
    const struct
    {
        std::function<Task<QString>(IBattleEngineInteractor&)> Act;
        QString Answer;
        QString Call;
    } cases[] = {
        {[](auto& battle) { return battle.DeployCard(20, SlotId::ACF1); },
         {},
         "DeployCard " + Id + R"({"issuerPlayerId":1,"cardId":20,"slotId":2,"cardInfoDto":null})"},
        {[](auto& battle) { return battle.PassBall(4); },
         {},
         "PassTheBall " + Id + R"({"issuerPlayerId":1,"ballReceiverCardId":4})"},
        {[](auto& battle) { return battle.MoveCard(4, SlotId::ACB4); },
         {},
         "MoveCard " + Id + R"({"issuerPlayerId":1,"moveOriginCardId":4,"moveDestinationSlotId":5})"},
        {[](auto& battle) { return battle.EndTurn(); },
         {},
         "EndPlayerTurn " + Id + R"({"issuerPlayerId":1,"endingTurnNumber":7})"},
        {[](auto& battle) { return battle.Surrender(); }, {}, "Surrender " + Id + R"({"issuerPlayerId":1})"},

        {[](auto& battle) { return battle.DeployCard(20, SlotId::ALF0); },
         "Deploy Card Failed, selected slot ALF0 has the ball",
         "ClientRejectedCommand " + Id + R"({"issuerPlayerId":1,"cardId":20,"slotId":1,"cardInfoDto":null})" +
             R"( 1 "Deploy Card Failed, selected slot ALF0 has the ball")"},
    };
    for (const auto& [act, answer, call] : cases) {
        SCOPED_TRACE(call.toStdString());
        // Without a fresh battle, a case would inherit the moved card or the ended turn of the one
        // before it.
        Start();
        EXPECT_EQ(act(*Interactor).Result(), answer);
        EXPECT_THAT(Gateway.Calls, ElementsAre(call));
    }
}

// Unlike a refused deploy, a refused end of turn or surrender sends nothing, not even a rejection.
TEST_F(InteractorTest, TellsNobodyOfATurnThatMayNotEnd)
{
    Start();
    LetOmidPlay();
    EXPECT_EQ(Interactor->EndTurn().Result(), "Right now this player cannot end their turn\r\n\tSurrender");
    // This phase comes without turn info and leaves the player no permissions, so even
    // surrendering is refused.
    Gateway.Send("UpdateBattleFlow", UpdateFlowRequestDto{BattleFlowPhase::DuelStart, 3, {}});
    EXPECT_EQ(Interactor->Surrender().Result(), "Right now this player cannot surrender the game\r\n\tNone");
    EXPECT_THAT(Gateway.Calls, IsEmpty());
}

TEST_F(InteractorTest, ChangesTheBattleBeforeTheModeratorAnswersAndMayBeGoneByThen)
{
    Start();
    // Holds the moderator's answer open, so the state between the local change and the reply can
    // be observed.
    Gateway.Answers.insert("PassTheBall", {});
    const auto pass = Interactor->PassBall(4);
    EXPECT_EQ(Log->Of<BallPassedEventData>().size(), 1u);
    EXPECT_FALSE(pass.IsDone());

    const auto card = Interactor->Player()->GetDeployedCardInfo(4);
    // Drops the fixture's interactor while the call is in flight. The pending task must still
    // complete, and the card obtained earlier stays usable.
    Interactor.reset();
    Gateway.Answers["PassTheBall"].SetResult();
    EXPECT_EQ(pass.Result(), QString());
    EXPECT_TRUE(card->HasTheBall());
}

TEST_F(InteractorTest, DoesNothingOnceDisposed)
{
    Start();
    Interactor->Dispose();

    // In a live battle this deploy would be refused because of the ball. The empty text shows that
    // a disposed interactor returns before that check, with the same result as a success.
    EXPECT_EQ(Interactor->DeployCard(20, SlotId::ALF0).Result(), QString());
    EXPECT_EQ(Interactor->EndTurn().Result(), QString());
    EXPECT_EQ(Interactor->Surrender().Result(), QString());
    EXPECT_EQ(ErrorOf(Interactor->UpdateState(ConnectReason::Reconnect)), "cancelled");
    LetOmidPlay();
    EXPECT_THAT(Gateway.Calls, IsEmpty());
    EXPECT_THAT(Log->Types(), IsEmpty());
}

// The opponent and the moderator

TEST_F(InteractorTest, RevealsTheCardThatTheOpponentPlays)
{
    Start();
    LetOmidPlay();
    Gateway.Send("DeployCard", DeployCardRequestDto(2, 40, SlotId::BCF1, Info({.AttackValue = 6})));
    EXPECT_EQ(Interactor->Opponent()->GetDeployedCardAttackForce(40), 6);
    EXPECT_THAT(Failures, IsEmpty());
}

TEST_F(InteractorTest, TellsItsOwnerWhenItCannotFollow)
{
    Start();
    // The first four requests name player 1, this client's own player, and are refused as not
    // coming from the opponent. The next two do come from player 2, but during player 1's turn.
    Gateway.Send("DeployCard", DeployCardRequestDto(1, 20, SlotId::ACF1));
    Gateway.Send("PassTheBall", PassTheBallRequestDto(1, 4));
    Gateway.Send("MoveCard", MoveCardRequestDto(1, 4, SlotId::ACB4));
    Gateway.Send("UseCard", UseCardRequestDto(1, 4));
    Gateway.Send("MoveCard", MoveCardRequestDto(2, 8, SlotId::BCF1));
    Gateway.Send("EndPlayerTurn", EndTurnRequestDto(2, 7));
    // Checked before the round start is sent, so it covers only the six refused requests: none of
    // them published an event.
    EXPECT_THAT(Log->Types(), IsEmpty());
    Gateway.Send("RoundStart", RoundStartRequestDto{4, {1}, {3}});

    // Failures arrive in sending order. The quoted requests have capitalised property names here,
    // unlike the JSON in the gateway calls.
    EXPECT_THAT(Failures,
                ElementsAre("Unable to Simulate Opponent Card Deploy: player id dont match.\r\n"
                            R"({"IssuerPlayerId":1,"CardId":20,"SlotId":2,"CardInfoDto":null})",
                            "Unable to Simulate Opponent Pass Action: player id dont match.\r\n"
                            R"({"IssuerPlayerId":1,"BallReceiverCardId":4})",
                            "Unable to Simulate Opponent Move Card Action: player id dont match.\r\n"
                            R"({"IssuerPlayerId":1,"MoveOriginCardId":4,"MoveDestinationSlotId":5})",
                            "Unable to Simulate Opponent Use Card Action: player id dont match.\r\n"
                            R"({"IssuerPlayerId":1,"CardId":4})",
                            "Unable to Simulate Opponent Move Card Action: Right now this player cannot "
                            "move/swap a card\r\n\t"
                            "Player Permission Types: Surrender\r\n"
                            R"({"IssuerPlayerId":2,"MoveOriginCardId":8,"MoveDestinationSlotId":9})",
                            "Ending Opponent Turn Error\r\nReceived request: "
                            R"({"IssuerPlayerId":2,"EndingTurnNumber":7})",
                            "Player is not found. 3 is not a valid player id"));
}

TEST_F(InteractorTest, DoesNotSendAnActionThatBrokeOffHalfWay)
{
    // The exception leaves the screen while the deploy is still publishing its events. Its message
    // becomes the action's result and is also raised as a simulation failure, yet nothing is sent.
    StartWithAScreenThat([] { throw OlvexApp::Exception("The screen is broken."); });

    EXPECT_EQ(Interactor->DeployCard(20, SlotId::ACF1).Result(), "The screen is broken.");

    EXPECT_THAT(Gateway.Calls, IsEmpty());
    EXPECT_THAT(Failures, ElementsAre("The screen is broken."));
}

TEST_F(InteractorTest, DoesNotSendAnActionThatTheNextStateWouldMiss)
{
    // Interactor is read when the event arrives, so this disposes the one that is in the middle of
    // deploying.
    StartWithAScreenThat([this] { Interactor->Dispose(); });
    EXPECT_EQ(Interactor->DeployCard(20, SlotId::ACF1).Result(), QString());
    EXPECT_THAT(Gateway.Calls, IsEmpty());
}

TEST_F(InteractorTest, MayBeReplacedByItsOwnerWhileItTellsOfAFailure)
{
    int replaced = 0;
    // Runs inside an event of the very interactor it replaces, which therefore has to survive
    // losing its owner until the event returns. The replacement starts without handlers, so each
    // round below adds its own.
    const auto replace = [&] {
        Interactor->Dispose();
        Interactor = std::make_shared<BattleEngineInteractor>(BattleId, 1, Gateway, Log);
        ++replaced;
    };

    Start();
    Interactor->StateResetForced().Add(replace);
    Gateway.Send("ForceReconnect", ForceReconnectRequestDto(1));
    EXPECT_EQ(replaced, 1);

    Start();
    Interactor->ActionSimulationFailed().Add([&](const QString&) { replace(); });
    // Player 2 can't end a turn that belongs to player 1, so this raises the failure that triggers
    // the second replacement.
    Gateway.Send("EndPlayerTurn", EndTurnRequestDto(2, 7));
    EXPECT_EQ(replaced, 2);

    Start();
    EXPECT_EQ(Interactor->PassBall(4).Result(), QString()) << "the new one hears its messages";
}

/*
 * Plays real battles against a test server, breaks the connection in various ways, and checks
 * whether the client catches up, loads the battle anew or ends the login. The fixture is itself
 * the stage that BattleSync drives: each call adds a word to Shown, and the tests compare their
 * order. A battle is reached through the maker channel, which names the address and match for the
 * runner channel. Time moves by hand: Clock.Pass lets it go by without a frame, as when the client
 * is in the background, and Frames::Step runs a frame.
 */
#include "Battle/BattleSync.h"
#include "Battle/CurrentBattleRunner.h"
#include "Contracts/FlowEvents.h"
#include "DialogRecorder.h"
#include "Dispatcher.h"
#include "EventHub.h"
#include "Realtime/BattleMakerChannel.h"
#include "Realtime/HubTest.h"
#include "Texts/Localization.h"

#include <QTcpServer>
#include <QTcpSocket>

using namespace OlvexApp;
using namespace BattleEngine;
using testing::ElementsAre;
using testing::IsEmpty;
using EState = RealtimeChannel::EState;

namespace {

const QString Moderators = "/moderator/battle";

/// A connection to the server that breaks once: right before the next message of this name.
class BreakingLine : public QTcpServer
{
public:
    BreakingLine(const QUrl& server, QByteArray message) : m_Server(server), m_Message(std::move(message))
    {
        // Without a port given, the system picks a free one, which Address then reports.
        listen(QHostAddress::LocalHost);
        connect(this, &QTcpServer::newConnection, this, [this] { Join(nextPendingConnection()); });
    }
    QString Address() const { return QStringLiteral("http://127.0.0.1:%1").arg(serverPort()); }

private:
    // Couples the client with a new connection to the real server. The onward socket is the
    // client's child, and each socket is the context of the other's lambda, so neither is used
    // after its partner is gone.
    void Join(QTcpSocket* client)
    {
        auto* const server = new QTcpSocket(client);
        connect(client, &QTcpSocket::readyRead, server, [=] { server->write(client->readAll()); });
        connect(server, &QTcpSocket::readyRead, client, [=, this] { Pass(server->readAll(), *client); });
        server->connectToHost(m_Server.host(), quint16(m_Server.port()));
    }
    void Pass(const QByteArray& data, QTcpSocket& client)
    {
        // Once the name is cleared, everything passes, so a reconnect through the same line works.
        // The check for empty is needed because indexOf finds an empty pattern at 0, which would
        // cut off all later data.
        const qsizetype end = m_Message.isEmpty() ? -1 : data.indexOf(m_Message);
        if (end < 0) return void(client.write(data));
        m_Message.clear();
        // What came before the message still arrives: with the name at offset 40, the first 40
        // bytes are passed on. disconnectFromHost writes out pending data before it closes.
        client.write(data.first(end));
        client.disconnectFromHost();
    }

    const QUrl m_Server;
    QByteArray m_Message;
};

/// A battle against a simple opponent. It is the player's turn, so nothing happens unless a test does it.
class BattleSyncTest : public HubTest, public IBattleStage
{
protected:
    // Each step waits for what the next one needs: a room, then the address and id of the match,
    // then the joined battle.
    BattleSyncTest()
    {
        Server.PlayWithoutWaits({});
        ResultOf(Maker.Connect());
        ResultOf(Maker.Request());
        WaitUntil([this] { return Maker.Room != BattleStreamState::ELobbyRoom::None; });
        const auto match = ResultOf(Maker.GetCurrentState());
        Runner = ResultOf(Runners.GetOrCreateRunner(match->DestAddr + "battle"));
        EXPECT_EQ(ResultOf(Runner->StartMatch(*match->MatchId)), EStartMatchResult::Success);
        OpenScreen();
        WaitUntil([this] { return Runner->Player()->HasEndTurnPermission(); });
    }

    // Ends the former BattleSync, if there is one, before the new one is built.
    void OpenScreen() { Sync.emplace(Runner, Runner->BattleInteractor(), *this); }

    void Setup(const MatchStartEvent&) override
    {
        // Noted before the throw, so a failed setup can be seen in Shown as well.
        Shown += "battle";
        if (IsBroken) throw std::bad_alloc();
    }
    std::shared_ptr<const void> BlockInteraction() override
    {
        Shown += "blocked";
        // The pointer is null, but a shared_ptr with a deleter still runs it when the last copy
        // goes. So "free" marks the moment when the input is released.
        return {nullptr, [this](const void*) { Shown += "free"; }};
    }
    void ShowDisconnection(bool isDisconnected) override { Shown += isDisconnected ? "cut off" : "back"; }

    void DropConnection()
    {
        Server.DropClients(Moderators);
        WaitUntil([this] { return Runner->State() == EState::Reconnecting; });
        // Lets the frame-driven code notice the break without using up any of the time allowed for
        // it.
        Frames::Step(0);
    }
    void WaitToBeBack()
    {
        // Long enough for a new attempt to connect, yet well below the ten seconds after which the
        // login ends.
        Frames::Step(2);
        WaitUntil([this] { return Shown.contains("back"); });
    }
    BattleFinishedEventData WaitForResult()
    {
        std::optional<BattleFinishedEventData> result;
        // Declared after result and so destroyed before it. The handler that writes to result is
        // registered with this object.
        const QObject life;
        EventHub<BattleFinishedEventData>::Subscribe({&life, [&](const auto& data) { result = data; }});
        WaitUntil([&] {
            // No board plays animations here, so each round reports the current event until the
            // result comes up. The queue is fetched anew because loading the battle replaces it.
            Runner->EventQueue()->SetCurrentEventPerformed();
            return result.has_value();
        });
        return *result;
    }

    BattleMakerChannel Maker;
    CurrentBattleRunner Runners;
    std::shared_ptr<BattleRunnerChannel> Runner;
    // Optional, so that a test can close the screen while the channel lives on.
    std::optional<BattleSync> Sync;
    QStringList Shown;
    bool IsBroken = false;
};

}

TEST_F(BattleSyncTest, LoadsTheBattleAnewWhenAMessageIsMissing)
{
    DropConnection();
    WaitToBeBack();
    for (const char* const next : {"BattleFinish", "RunDuel"}) {
        EXPECT_TRUE(ResultOf(Runner->ValidateLocalState()));
        Shown.clear();
        // The number 1000 is far ahead of this battle's messages, so the client must conclude that
        // some are missing.
        Server.Push(Moderators, next, R"([{"sequenceId": 1000, "data": {}}])");
        WaitUntil([this] { return Shown.contains("free"); });
        EXPECT_THAT(Shown, ElementsAre("blocked", "battle", "free")) << next;
        // The finish that revealed the gap must not itself be taken for a result.
        EXPECT_FALSE(Runner->EventQueue()->HasResult());
    }
    Shown.clear();
    Runner->BattleInteractor()->StateResetForced().Raise();
    WaitUntil([this] { return Shown.contains("free"); });
}

TEST_F(BattleSyncTest, LoadsTheBattleAnewAfterALongAbsence)
{
    // Loading the battle exchanges the event queue, so a different queue after the frame tells of
    // it.
    const auto isLoadedAfter = [this](double seconds) {
        const auto queue = Runner->EventQueue();
        Clock.Pass(seconds);
        Frames::Step(0.02);
        return Runner->EventQueue() != queue;
    };
    EXPECT_FALSE(isLoadedAfter(2));
    EXPECT_TRUE(isLoadedAfter(20));
    WaitUntil([this] { return Shown.contains("free"); });
    EXPECT_THAT(Shown, ElementsAre("blocked", "battle", "free"));

    // The player looks away while the match opens.
    Sync.reset();
    // Without a screen nothing is loaded, but the absence is not forgotten: the first frame after
    // opening makes up for it, even with no more time passed.
    EXPECT_FALSE(isLoadedAfter(20));
    OpenScreen();
    EXPECT_TRUE(isLoadedAfter(0));
    WaitUntil([this] { return Shown.count("free") == 2; });
}

TEST_F(BattleSyncTest, DoesNotWaitForAStateThatCameBroken)
{
    for (const char* const broken : {"[]", "[null]", R"([{"sequenceId": 1}])"}) {
        // The planned answer replaces the server's own handling of Connect, so the state comes
        // solely from the push below.
        Server.PlanCall({.Hub = Moderators, .Method = "Connect", .Result = RawJson("1")});
        const auto start = Runner->StartMatch(Runner->BattleId());
        Server.Push(Moderators, "StartMatch", broken);
        // The test lets no time pass, so the failure comes from the broken message and not from
        // the wait running out.
        EXPECT_EQ(ResultOf(start), EStartMatchResult::Failed) << broken;
    }
}

TEST_F(BattleSyncTest, CountsAStateThatDoesNotComeAsLost)
{
    Server.PlanCall({.Hub = Moderators, .Method = "Connect", .Result = RawJson("1")});
    const auto start = Runner->StartMatch(Runner->BattleId());
    // After 9.5 seconds the start is still waiting, and after 10.5 it has failed, so the limit
    // lies in between.
    Frames::Step(9.5);
    EXPECT_FALSE(start.IsDone());
    Frames::Step(1);
    EXPECT_EQ(ResultOf(start), EStartMatchResult::Failed);
    EXPECT_TRUE(Runner->HasLostConnection());
}

TEST_F(BattleSyncTest, GoesOnWhileTheModeratorIsSlowToSendTheStateForACheck)
{
    Server.PlanCall({.Hub = Moderators, .Method = "Connect", .Result = RawJson("1")});
    DropConnection();
    WaitToBeBack();
    // Thirty seconds are three times what a missing connection is allowed, but here the line is
    // up. Steps of one second keep this from looking like a long absence, which would load the
    // battle anew.
    for (int second = 0; second < 30; ++second) Frames::Step(1);
    EXPECT_TRUE(UserSession::Current());
    EXPECT_THAT(Shown, ElementsAre("cut off", "back"));
}

TEST_F(BattleSyncTest, SendsWhatThePlayerDidWithoutAConnection)
{
    DropConnection();
    const int card = Runner->Player()->GetDeployableCardIds().front();
    // The call fails for want of a connection, but the card is played locally and must reach the
    // moderator after the reconnect.
    FailureOf<Exception>(Runner->DeployCard(card, EMatchSlot::TopMid));
    WaitToBeBack();
    EXPECT_TRUE(ResultOf(Runner->ValidateLocalState()));
    EXPECT_THAT(Runner->Player()->GetDeployedCardId(SlotId::ACF1), testing::Optional(card));
    // No "blocked" or "battle": the action was sent later, without loading anything.
    EXPECT_THAT(Shown, ElementsAre("cut off", "back"));
}

TEST_F(BattleSyncTest, SendsThePlayersActionsInTheirOrder)
{
    DropConnection();
    const int card = Runner->Player()->GetDeployableCardIds().front();
    FailureOf<Exception>(Runner->DeployCard(card, EMatchSlot::TopMid));
    // If the surrender were sent first, the battle would be over and the card would not count, so
    // CardDeploys would be 0.
    FailureOf<Exception>(Runner->Surrender());
    WaitToBeBack();
    const auto& [a, b] = WaitForResult().ScoreboardDto;
    // The scoreboard lists both players, and IsMine tells which side is the local one.
    EXPECT_EQ((Runner->MatchStart()->PlayerReconnectDtoA.IsMine ? a : b).CardDeploys, 1);
}

TEST_F(BattleSyncTest, TakesUpAResetThatWasCutOff)
{
    const DialogRecorder dialogs;
    const auto reset = Sync->ResetState(ConnectReason::ClientForcedReconnect);
    DropConnection();
    // The reset does not hang on the lost line. Its task ends, and the work is taken up after the
    // reconnect, without a dialog.
    EXPECT_TRUE(reset.IsDone());
    WaitToBeBack();
    WaitUntil([this] { return Shown.contains("battle"); });
    EXPECT_FALSE(dialogs.WhenClosed);
}

/// Client and moderator have the same state then. Only the gap in the messages' numbers shows the loss.
TEST_F(BattleSyncTest, GetsTheResultWhenOnlyThatWasLost)
{
    Sync.reset();
    const BreakingLine line(Server.Addresses().Server, "BattleFinish");
    const QUuid battle = Runner->BattleId();
    // A new address means a new channel, so the same battle now runs through the breaking line.
    Runner = ResultOf(Runners.GetOrCreateRunner(line.Address() + Moderators));
    ResultOf(Runner->StartMatch(battle));
    OpenScreen();

    // Fails because the line breaks before the answer arrives.
    FailureOf<Exception>(Runner->Surrender());
    Frames::Step(0);
    const auto state = Runner->BattleInteractor()->GetLocalBattleState();
    // The surrender has already ended the battle locally, so comparing the states would reveal
    // nothing.
    EXPECT_EQ(state->CurrentFlowDto.BattlePhase, BattleFlowPhase::BattleResult);
    WaitToBeBack();
    EXPECT_EQ(WaitForResult().BattleResultDto.EndReason, BattleEndReason::PlayerSurrendered);
}

TEST_F(BattleSyncTest, RefusesWhatIsDoneWhileNoBattleIsLoaded)
{
    // The reset is under way when the line breaks, which leaves Runner without a loaded battle,
    // like the newcomer that has never joined one.
    const auto reset = Sync->ResetState(ConnectReason::ClientForcedReconnect);
    DropConnection();
    const auto newcomer = std::make_shared<BattleRunnerChannel>(Runner->Address());
    for (const auto& runner : {Runner, newcomer}) {
        // Refused with false, not with the exception that a playable card gets while the line is
        // down.
        EXPECT_FALSE(ResultOf(runner->DeployCard(1, EMatchSlot::TopMid)));
        EXPECT_FALSE(ResultOf(runner->SwapSlots(EMatchSlot::TopMid, EMatchSlot::TopLeft)));
        EXPECT_FALSE(ResultOf(runner->PassBall(EMatchSlot::TopMid)));
        EXPECT_FALSE(ResultOf(runner->UseAbility(EMatchSlot::TopMid)));
        ResultOf(runner->EndTurn());
        ResultOf(runner->Surrender());
    }
}

TEST_F(BattleSyncTest, TellsOfARefusalThatTheModeratorCannotHear)
{
    DropConnection();
    // No card has the id -1, so the client can refuse it by itself. A valid card would fail with
    // an exception here.
    EXPECT_FALSE(ResultOf(Runner->DeployCard(-1, EMatchSlot::TopMid)));
}

TEST_F(BattleSyncTest, FreesTheInputHoweverAResetEnds)
{
    Localization texts;
    texts.Init();
    const DialogRecorder dialogs;
    IsBroken = true;
    ResultOf(Sync->ResetState(ConnectReason::ClientForcedReconnect));
    // The input is released although Setup threw, and the dialog is left to tell the player.
    EXPECT_THAT(Shown, ElementsAre("blocked", "battle", "free"));
    EXPECT_TRUE(dialogs.WhenClosed);

    IsBroken = false;
    ResultOf(Sync->ResetState(ConnectReason::Reconnect));
    EXPECT_EQ(*dialogs.TakenBack, 1) << "the battle is in step again";
    Shown.clear();
    const auto reset = Sync->ResetState(ConnectReason::ClientForcedReconnect);
    // Closing the screen in the middle of a reset must release the input too, without a setup.
    Sync.reset();
    EXPECT_THAT(Shown, ElementsAre("blocked", "free"));
}

// The connection breaks before there is a screen

TEST_F(BattleSyncTest, OpensWithTheNoticeWhileTheLineIsDown)
{
    Sync.reset();
    DropConnection();
    // With the two seconds in WaitToBeBack, the break lasts 11. The login still survives, because
    // the time before the screen opened does not count towards the ten seconds.
    Clock.Pass(9);
    OpenScreen();
    EXPECT_THAT(Shown, ElementsAre("cut off"));
    WaitToBeBack();
    EXPECT_TRUE(ResultOf(Runner->ValidateLocalState()));
    EXPECT_TRUE(UserSession::Current());
}

TEST_F(BattleSyncTest, HearsTheModeratorAgainOverALineThatIsBack)
{
    Sync.reset();
    DropConnection();
    Frames::Step(2);
    WaitUntil([this] { return Runner->State() == EState::Connected; });
    Frames::Step(0);
    // This screen has seen neither the break nor the return, and must still receive the
    // moderator's messages.
    OpenScreen();
    // Ends the player's turn, and waits until the opponent has had its own.
    const int turn =
        Runner->BattleInteractor()->GetLocalBattleState()->CurrentFlowDto.TurnInfo->CurrentTurnNumber;
    ResultOf(Runner->EndTurn());
    WaitUntil([&] {
        const auto state = Runner->BattleInteractor()->GetLocalBattleState();
        // State and turn may be absent in between, so both are checked before the turn numbers are
        // compared.
        return state && state->CurrentFlowDto.TurnInfo &&
               state->CurrentFlowDto.TurnInfo->CurrentTurnNumber > turn;
    });
    EXPECT_TRUE(UserSession::Current());
}

/// As a screen does, without a frame in between.
static Task<EStartMatchResult> Join(CurrentBattleRunner& runners, QString address, QUuid battle)
{
    // Task and runner are locals of the coroutine, so they stay alive while it waits.
    const auto connection = runners.GetOrCreateRunner(address);
    const auto runner = co_await connection;
    co_return co_await runner->StartMatch(battle);
}

TEST_F(BattleSyncTest, JoinsABattleInTheFrameThatBringsTheLineBack)
{
    Sync.reset();
    DropConnection();
    Frames::Step(2);
    Frames::Step(0);
    // Handles what has been dispatched but runs no frame, so the line is already up while the
    // channel has yet to react.
    const auto isBack = [this] {
        Dispatcher::Drain(0);
        return Runner->State() == EState::Connected;
    };
    ASSERT_TRUE(RestUntil(isBack, 10'000));
    const auto start = Join(Runners, Runner->Address(), Runner->BattleId());
    // Only now does the channel notice that its connection is back.
    Frames::Step(0);
    // The late notice of the reconnect must not spoil the start that is already running.
    EXPECT_EQ(ResultOf(start), EStartMatchResult::Success);
}

// What ends the login

TEST_F(BattleSyncTest, LogsOutAfterTenSecondsWithoutAConnection)
{
    DropConnection();
    Frames::Step(9.5);
    EXPECT_TRUE(UserSession::Current());
    // Makes 10.5 seconds in all, just past the limit.
    Frames::Step(1);
    EXPECT_FALSE(UserSession::Current());
}

TEST_F(BattleSyncTest, LogsOutWhenTheConnectionComesBackTooLate)
{
    DropConnection();
    // The time passes without a frame, so the limit is first checked when the line may be
    // returning. The length of the break counts, even though the channel ends up connected.
    Clock.Pass(11);
    Frames::Step(0);
    WaitUntil([] { return !UserSession::Current(); });
    EXPECT_EQ(Runner->State(), EState::Connected);
}

TEST_F(BattleSyncTest, LogsOutWhenTheServerHasForgottenTheBattle)
{
    Server.Stop();
    // The restarted server no longer knows the battle, so the line comes back but the battle does
    // not.
    Server.Start();
    WaitToBeBack();
    WaitUntil([] { return !UserSession::Current(); });
}

TEST_F(BattleSyncTest, LogsOutOnceThePlayerHasReadThatTheBattleCannotBeLoaded)
{
    Localization texts;
    texts.Init();
    const DialogRecorder dialogs;
    // A random id, for which the server has no battle, so the reset below cannot load one either.
    EXPECT_EQ(ResultOf(Runner->StartMatch(QUuid::createUuid())), EStartMatchResult::Failed);
    ResultOf(Sync->ResetState(ConnectReason::ClientForcedReconnect));
    EXPECT_TRUE(UserSession::Current());
    // Plays the player closing the dialog. The login lasts until then, so that the message can be
    // read.
    dialogs.WhenClosed();
    EXPECT_FALSE(UserSession::Current());
}

// The result has come, and the moderator may forget the battle

TEST_F(BattleSyncTest, ShowsAResultThatComesBeforeTheScreen)
{
    Sync.reset();
    ResultOf(Runner->Surrender());
    Server.Stop();
    WaitUntil([this] { return Runner->State() != EState::Connected; });
    Frames::Step(0);
    OpenScreen();
    // Past the ten seconds, but with the result already here the lost line neither ends the login
    // nor brings up the notice.
    Frames::Step(11);
    EXPECT_TRUE(UserSession::Current());
    EXPECT_THAT(Shown, IsEmpty());
    EXPECT_EQ(WaitForResult().BattleResultDto.EndReason, BattleEndReason::PlayerSurrendered);
}

TEST_F(BattleSyncTest, ShowsAResultWhoseForerunnersWereLost)
{
    Server.PlanCall({.Hub = Moderators, .Method = "Connect", .Result = RawJson("0")});
    // Greets the reconnecting client with a finish far ahead of its messages. Unlike in
    // LoadsTheBattleAnewWhenAMessageIsMissing, it is accepted as the result, and nothing is
    // loaded.
    Server.GreetNextClient(Moderators, "BattleFinish", R"([{"sequenceId": 1000, "data": {}}])");
    DropConnection();
    Frames::Step(2);
    WaitForResult();
    EXPECT_TRUE(UserSession::Current());
    EXPECT_FALSE(Shown.contains("blocked"));
}

TEST_F(BattleSyncTest, SkipsToAResultThatComesWhileThePlayerIsAway)
{
    // The card is still on its way when the player leaves.
    Runner->EventQueue()->SetIntroEventPerformed();
    ResultOf(Runner->DeployCard(Runner->Player()->GetDeployableCardIds().front(), EMatchSlot::TopMid));
    const Task<> surrender = Runner->Surrender();
    // Waits without frames, so the card's event is still unfinished in the queue when the absence
    // begins.
    const auto isAnswered = [&] {
        Dispatcher::Drain(0);
        return surrender.IsDone();
    };
    ASSERT_TRUE(RestUntil(isAnswered, 10'000));
    Server.Stop();
    Clock.Pass(20);
    // The server has stopped, so the battle can be set up anew just from what the client already
    // has.
    Frames::Step(0.02);
    EXPECT_EQ(Shown.last(), "battle");
    Frames::Step(11);
    EXPECT_TRUE(UserSession::Current());

    bool isResultShown = false;
    const QObject life;
    EventHub<BattleFinishedEventData>::Subscribe({&life, [&](const auto&) { isResultShown = true; }});
    // The new queue goes straight to the result. The old one would still be waiting for the card.
    Runner->EventQueue()->SetIntroEventPerformed();
    EXPECT_TRUE(isResultShown);
}

TEST_F(BattleSyncTest, UsesOneChannelForEachAddress)
{
    Runner->Disconnect();
    // The same address gives the same channel, connected again after the disconnect.
    EXPECT_EQ(ResultOf(Runners.GetOrCreateRunner(Runner->Address())), Runner);
    EXPECT_EQ(Runner->State(), EState::Connected);

    const auto other = ResultOf(Runners.GetOrCreateRunner(Maker.Address()));
    EXPECT_NE(other, Runner);
    // Turning to another address closes the previous channel.
    EXPECT_EQ(Runner->State(), EState::Disconnected);
}

#include "Battle/BattleSync.h"
#include "Battle/CurrentBattleRunner.h"
#include "EventHub.h"
#include "Networking/IDialogs.h"
#include "Realtime/BattleMakerChannel.h"
#include "Realtime/HubTest.h"
#include "Texts/Localization.h"

using namespace OlvexApp;
using namespace BattleEngine;
using testing::ElementsAre;
using testing::IsEmpty;
using EState = RealtimeChannel::EState;

namespace {

const QString Moderators = "/moderator/battle";

/// The player's own turn against a simple opponent: nothing happens unless a test does it.
class BattleSyncTest : public HubTest, public IBattleStage
{
protected:
    BattleSyncTest()
    {
        Server.PlayWithoutWaits();
        ResultOf(Maker.Connect());
        ResultOf(Maker.Request());
        WaitUntil([this] { return Maker.Room != BattleStreamState::ELobbyRoom::None; });
        const auto match = ResultOf(Maker.GetCurrentState());
        Runner = ResultOf(Runners.GetOrCreateRunner(match->DestAddr + "battle"));
        EXPECT_EQ(ResultOf(Runner->StartMatch(*match->MatchId)), EStartMatchResult::Success);
        Sync.emplace(Runner, *this);
        WaitUntil([this] { return Runner->Player()->HasEndTurnPermission(); });
    }

    void Setup(const MatchStartEvent&) override { Shown += "battle"; }
    void BlockInteraction(bool isBlocked) override { Shown += isBlocked ? "blocked" : "free"; }
    void ShowDisconnection(bool isDisconnected) override { Shown += isDisconnected ? "cut off" : "back"; }

    void CutTheLine()
    {
        Server.DropClients(Moderators);
        WaitUntil([this] { return Runner->State() == EState::Reconnecting; });
        Frames::Step(0);
    }
    void WaitToBeBack()
    {
        Frames::Step(2);
        WaitUntil([this] { return Shown.contains("back"); });
    }

    BattleMakerChannel Maker;
    CurrentBattleRunner Runners;
    std::shared_ptr<BattleRunnerChannel> Runner;
    std::optional<BattleSync> Sync;
    QStringList Shown;
};

struct DialogDouble : IDialogs
{
    DialogDouble() { Current = this; }
    ~DialogDouble() override { Current = nullptr; }
    void ShowErrorAlone(const QString&, Handler<> whenClosed, std::source_location) override
    {
        Close = whenClosed;
    }
    void ShowNotice(const QString&, const QString&, Handler<>) override {}
    void ClearPopupStack() override {}
    void ReturnToWelcome() override {}

    Handler<> Close;
};

}

TEST_F(BattleSyncTest, LoadsTheBattleAnewWhenAMessageIsMissing)
{
    Server.Push(Moderators, "RunDuel", R"([{"sequenceId": 1000, "data": {}}])");
    WaitUntil([this] { return Shown.contains("free"); });
    EXPECT_THAT(Shown, ElementsAre("blocked", "battle", "free"));
    EXPECT_TRUE(ResultOf(Runner->ValidateLocalState()));
}

TEST_F(BattleSyncTest, SendsWhatThePlayerDidWithoutAConnection)
{
    CutTheLine();
    const int card = Runner->Player()->GetDeployableCardIds().front();
    FailureOf<Exception>(Runner->DeployCard(card, EMatchSlot::TopMid));
    WaitToBeBack();
    EXPECT_TRUE(ResultOf(Runner->ValidateLocalState()));
    EXPECT_THAT(Runner->Player()->GetDeployedCardId(SlotId::ACF1), testing::Optional(card));
    EXPECT_THAT(Shown, ElementsAre("cut off", "back"));
}

TEST_F(BattleSyncTest, TakesUpAResetThatWasCutOff)
{
    const DialogDouble dialogs;
    const auto reset = Sync->ResetState(ConnectReason::ClientForcedReconnect);
    CutTheLine();
    EXPECT_TRUE(reset.IsDone());
    WaitToBeBack();
    WaitUntil([this] { return Shown.contains("battle"); });
    EXPECT_FALSE(dialogs.Close);
}

// What ends the login

TEST_F(BattleSyncTest, LogsOutAfterTenSecondsWithoutAConnection)
{
    CutTheLine();
    Frames::Step(9.9);
    EXPECT_TRUE(UserSession::Current());
    Frames::Step(0.1);
    EXPECT_FALSE(UserSession::Current());
}

TEST_F(BattleSyncTest, LogsOutWhenTheConnectionComesBackTooLate)
{
    CutTheLine();
    Clock.Pass(11);
    Frames::Step(0);
    WaitUntil([] { return !UserSession::Current(); });
    EXPECT_EQ(Runner->State(), EState::Connected);
}

TEST_F(BattleSyncTest, LogsOutWhenTheServerHasForgottenTheBattle)
{
    Server.Stop();
    Server.Start();
    WaitToBeBack();
    WaitUntil([] { return !UserSession::Current(); });
}

TEST_F(BattleSyncTest, LogsOutOnceThePlayerHasReadThatTheBattleCannotBeLoaded)
{
    Localization texts;
    texts.Init();
    const DialogDouble dialogs;
    EXPECT_EQ(ResultOf(Runner->StartMatch(QUuid::createUuid())), EStartMatchResult::Failed);
    ResultOf(Sync->ResetState(ConnectReason::ClientForcedReconnect));
    EXPECT_TRUE(UserSession::Current());
    dialogs.Close();
    EXPECT_FALSE(UserSession::Current());
}

TEST_F(BattleSyncTest, LetsGoWhenTheBattleIsOver)
{
    bool isOver = false;
    const EventHub<BattleFinishedEventData>::Handler finish(
        [&](const BattleFinishedEventData&) { isOver = true; });
    EventHub<BattleFinishedEventData>::Subscribe(finish);
    Runner->EventQueue()->SetIntroEventPerformed();
    ResultOf(Runner->Surrender());
    WaitUntil([&] {
        Runner->EventQueue()->SetCurrentEventPerformed();
        return isOver;
    });
    EventHub<BattleFinishedEventData>::Unsubscribe(finish);

    CutTheLine();
    Frames::Step(10);
    EXPECT_TRUE(UserSession::Current());
    EXPECT_THAT(Shown, IsEmpty());
}

TEST_F(BattleSyncTest, UsesOneChannelForEachAddress)
{
    Runner->Disconnect();
    EXPECT_EQ(ResultOf(Runners.GetOrCreateRunner(Runner->Address())), Runner);
    EXPECT_EQ(Runner->State(), EState::Connected);

    const auto other = ResultOf(Runners.GetOrCreateRunner(Maker.Address()));
    EXPECT_NE(other, Runner);
    EXPECT_EQ(Runner->State(), EState::Disconnected);
}

/*
 * Checks the way of an event through BattleEventPublisher and what BattleConsole makes of it.
 * Raise stamps the event with its own id and the battle's id, calls the registered listeners in
 * order and at last hands it to the outside IEventPublisher, here a recorder. The console tests
 * raise events on the same publisher and read the console's logs and texts. The last test finishes
 * a real battle and catches what goes to Qt's message log.
 */
#include "TestBattle.h"

using namespace BattleEngine;
using testing::ElementsAre;

namespace {

// A listener can add its own entry to Calls, which shows who came first. The shared pointers keep
// the events readable after Raise has returned.
struct Outside : IEventPublisher
{
    void PublishEvent(std::shared_ptr<IBattleEvent> event) override
    {
        Events.push_back(event);
        Calls << QStringLiteral("outside");
    }

    std::vector<std::shared_ptr<IBattleEvent>> Events;
    QStringList Calls;
};

struct PublisherTest : testing::Test
{
    const QUuid BattleId = QUuid::createUuid();
    Outside World;
    // World and BattleId have to stay above this member, because its initializer uses them and
    // members are built in the order of declaration.
    BattleEventPublisher Publisher{World, BattleId};
};

}

TEST_F(PublisherTest, StampsEachEventAndHandsItOutAsWhatItIs)
{
    Publisher.OnRoundStarted.Raise({{}, 3});
    Publisher.OnCardMoved.Raise({{7, QStringLiteral("Sara")}, 12, SlotId::ALF0, SlotId::ACF1});

    ASSERT_EQ(World.Events.size(), 2);
    EXPECT_EQ(World.Events[0]->EventId, 1);
    EXPECT_EQ(World.Events[1]->EventId, 2);
    EXPECT_EQ(World.Events[1]->BattleId, BattleId);
    EXPECT_EQ(World.Events[1]->ActionRequestId, 0);

    const auto* moved = As<CardMovedEventData>(*World.Events[1]);
    ASSERT_TRUE(moved);
    EXPECT_EQ(moved->PlayerId, 7);
    EXPECT_EQ(moved->OriginCardId, 12);
    EXPECT_EQ(moved->DestinationSlotId, SlotId::ACF1);
    EXPECT_FALSE(As<CardsSwappedEventData>(*World.Events[1]));
}

TEST_F(PublisherTest, WhatAListenerRaisesGetsTheLargerIdAndGoesOutFirst)
{
    // The goal takes id 1 before its listeners run. This one raises the scoreboard event, which
    // takes id 2 and reaches the outside while the goal is still with its listener, so the ids
    // arrive as 2, 1.
    Publisher.OnGoalScored.RegisterActionToEvent([this](const GoalScoredEventData&) {
        World.Calls << QStringLiteral("listener");
        Publisher.OnScoreboardChanged.Raise({});
    });

    Publisher.OnGoalScored.Raise({{7, QStringLiteral("Sara")}, 1, true});

    EXPECT_EQ(World.Calls.join(' '), "listener outside outside");
    ASSERT_EQ(World.Events.size(), 2);
    EXPECT_EQ(World.Events[0]->EventType, EventType::ScoreboardUpdatedEvent);
    EXPECT_EQ(World.Events[0]->EventId, 2);
    EXPECT_EQ(World.Events[1]->EventType, EventType::GoalScoredEvent);
    EXPECT_EQ(World.Events[1]->EventId, 1);
}

TEST_F(PublisherTest, AListenerRegisteredAgainIsCalledOnceAndLast)
{
    std::vector<int> calls;
    // Held in a variable so that the same handler can be registered twice. The second registration
    // moves it behind the other one, hence 2, 1 and not 1, 2, 1.
    const OlvexApp::Handler<const BoardUpdatedEventData&> first = [&](const auto&) { calls.push_back(1); };
    Publisher.OnBoardChanged.RegisterActionToEvent(first);
    Publisher.OnBoardChanged.RegisterActionToEvent([&](const auto&) { calls.push_back(2); });
    Publisher.OnBoardChanged.RegisterActionToEvent(first);

    Publisher.OnBoardChanged.Raise({});

    EXPECT_THAT(calls, ElementsAre(2, 1));
}

TEST_F(PublisherTest, AFailingListenerStopsTheEventAndTheCallerHears)
{
    Publisher.OnBoardChanged.RegisterActionToEvent([](const auto&) { throw std::runtime_error("no"); });

    EXPECT_THROW(Publisher.OnBoardChanged.Raise({}), std::runtime_error);
    // The outside comes after the listeners, so an exception in one of them leaves it without the
    // event.
    EXPECT_TRUE(World.Events.empty());
}

namespace {

// Not a local variable, because Qt takes a plain function pointer as its message handler and a
// lambda with captures cannot become one.
QStringList s_Log;

template <class F>
QStringList LoggedBy(F action)
{
    s_Log.clear();
    const auto previous = qInstallMessageHandler(
        [](QtMsgType, const QMessageLogContext&, const QString& line) { s_Log << line; });
    action();
    qInstallMessageHandler(previous);
    return s_Log;
}

}

TEST_F(PublisherTest, TheConsoleKeepsWhatItsLevelAllows)
{
    using enum BattleConsole::DebugLevel;
    const BattleConsole silent(BattleEngineMode::PlayerA, None, Publisher);
    const BattleConsole usual(BattleEngineMode::PlayerA, Critical, Publisher);
    const BattleConsole chatty(BattleEngineMode::PlayerA, Debug, Publisher);
    const QStringList log = LoggedBy([this] {
        // The flag after the text tells the levels apart: with false the text is kept at Debug
        // only, with true at Critical as well, and None keeps neither.
        Publisher.OnDebugLogGenerated.Raise({{}, QStringLiteral("chatter"), false, ConsoleColor::Green});
        Publisher.OnDebugLogGenerated.Raise({{}, QStringLiteral("alarm"), true, ConsoleColor::Red});
    });

    const std::pair chatter(ConsoleColor::Green, QString("\r\nchatter"));
    const std::pair alarm(ConsoleColor::Red, QString("\r\nalarm"));
    EXPECT_THAT(silent.DebugLogs(), ElementsAre());
    EXPECT_THAT(usual.DebugLogs(), ElementsAre(alarm));
    EXPECT_THAT(chatty.DebugLogs(), ElementsAre(chatter, alarm));
    EXPECT_THAT(log, ElementsAre());
}

TEST_F(PublisherTest, TheConsoleFollowsThePlayersWhoseIdsItKnows)
{
    BattleConsole console(BattleEngineMode::PlayerA, BattleConsole::DebugLevel::Critical, Publisher);
    console.MyPlayer.PlayerId = 1;
    console.OpponentPlayer.PlayerId = 2;
    // Id 3 belongs to neither player and must change nothing. Each kind of event has its own range
    // of tens, so a count that lands in the wrong field shows; the opponent's hand of 12 is 10 +
    // 2.
    for (const int id : {1, 2, 3}) {
        Publisher.OnHandUpdated.Raise({{id, "Sara"}, Summary(QString::number(id)), 10 + id});
        Publisher.OnDeckUpdated.Raise({{id, "Sara"}, 20 + id});
        Publisher.OnDiscardPileUpdated.Raise({{id, "Sara"}, 30 + id});
        Publisher.OnEnergyUpdated.Raise({{id, "Sara"}, 40 + id, 1});
    }
    EXPECT_EQ(console.MyPlayer.Hand.ToString(), "1");
    EXPECT_EQ(console.OpponentPlayer.HandCardCount, 12);
    for (const auto& player : {console.MyPlayer, console.OpponentPlayer}) {
        EXPECT_EQ(player.DeckCardCount, 20 + player.PlayerId);
        EXPECT_EQ(player.DiscardPileCardCount, 30 + player.PlayerId);
        EXPECT_EQ(player.Energy, 40 + player.PlayerId);
    }
}

TEST_F(PublisherTest, TheConsoleShowsTheLastTextOfEachKind)
{
    BattleConsole console(BattleEngineMode::PlayerA, BattleConsole::DebugLevel::Critical, Publisher);
    DuelCompletedEventData duel;
    duel.DuelCompleteSummary = Summary(QString("duel"));
    for (const char* const flow : {"first flow", "flow"}) {
        Publisher.OnFlowUpdated.Raise({{}, Summary(QString(flow))});
        Publisher.OnScoreboardChanged.Raise({{}, Summary(QString("score"))});
        Publisher.OnBoardChanged.Raise({{}, Summary(QString("board"))});
    }
    Publisher.OnDuelCompleted.Raise(duel);
    // Raised after the duel, so Render has to show this newest board and also the one that stood
    // when the duel completed.
    Publisher.OnBoardChanged.Raise({{}, Summary(QString("later board"))});
    EXPECT_EQ(console.Render(),
              "later board\r\nflow\r\nscore\r\nduel\r\nBoard before Resolving the duel: board");

    // From here on a new flow text is added after the last one instead of replacing it.
    console.HoldFlowHistory = true;
    Publisher.OnFlowUpdated.Raise({{}, Summary(QString("next flow"))});
    EXPECT_TRUE(console.Render().contains("\r\nflow\r\nnext flow\r\n"));
}

TEST_F(PublisherTest, TheLogTellsOnceHowTheBattleEnded)
{
    TestBattle test(StateOf(Side(TeamId::A), Side(TeamId::B)));
    const QStringList log = LoggedBy([&] {
        test.Battle.FinishTheBattle({BattleResultDto::EndedByForceStop(), {}, {}, {}, {}});
    });
    // The literals join into one string, so exactly one logged message is expected.
    EXPECT_THAT(log,
                ElementsAre("[Battle PlayerA] ================== Battle Is Finished ========================"
                            "\r\nBattle is Ended.\r\n\tBattle Result: BattleAbandoned,"
                            "\r\n\tBattle End Reason: ModeratorForceStoppedTheBattle"
                            "\r\n=============================================================="));
}

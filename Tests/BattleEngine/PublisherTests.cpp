#include "Rules/BattleConsole.h"

#include <gmock/gmock.h>

using namespace BattleEngine;
using testing::ElementsAre;

namespace {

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
    EXPECT_TRUE(World.Events.empty());
}

namespace {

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

TEST_F(PublisherTest, TheConsoleLogsWhatIsCriticalAndHowTheBattleEnded)
{
    const BattleConsole console(BattleEngineMode::PlayerA, BattleConsole::DebugLevel::Critical, Publisher);
    const QStringList log = LoggedBy([this] {
        Publisher.OnDebugLogGenerated.Raise({{}, QStringLiteral("chatter"), false});
        Publisher.OnDebugLogGenerated.Raise({{}, QStringLiteral("alarm"), true});
        Publisher.OnBattleFinished.Raise({{}, BattleResultDto::EndedByForceStop(), {}});
    });

    EXPECT_THAT(log, ElementsAre("[Battle PlayerA] alarm",
                                 "[Battle PlayerA] Battle is Ended.\r\n\tBattle Result: BattleAbandoned,"
                                 "\r\n\tBattle End Reason: ModeratorForceStoppedTheBattle"));
}

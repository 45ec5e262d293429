/*
 * Feeds numbered messages to a sequence out of order, twice or not at all, and checks which
 * handlers run and how often a missing number is reported. The fixture's helpers give each message
 * a handler that notes its id in Handled, while Misses counts the timeouts. The tests let time
 * pass with Wait, so they decide when a gap is due.
 */
#include "Battle/MessageSequence.h"
#include "Frames.h"
#include "StartedApp.h"

#include <gmock/gmock.h>

using namespace OlvexApp;
using testing::ElementsAre;

namespace {

class MessageSequenceTest : public testing::Test
{
protected:
    MessageSequenceTest()
    {
        Messages.MissedMessageTimedOut.Add([this] { ++Misses; });
    }

    void Receive(std::initializer_list<int> ids)
    {
        for (const int id : ids) Messages.Receive(id, [=, this] { Handled.push_back(id); });
    }
    void ReceiveState(int id)
    {
        Messages.ReceiveState(id, [=, this] { Handled.push_back(id); });
    }
    static void Wait()
    {
        // Together the steps make 0.11, which is enough for a gap to be reported.
        Frames::Step(0.05);
        Frames::Step(0.06);
    }

    HandClock Clock;
    MessageSequence Messages;
    std::vector<int> Handled;
    int Misses = 0;
};

}

TEST_F(MessageSequenceTest, HandlesEachMessageOnceAndInOrder)
{
    ReceiveState(5);
    Receive({7});
    ReceiveState(8);
    Receive({6, 6, 9});
    Wait();
    EXPECT_THAT(Handled, ElementsAre(5, 6, 7, 8, 9)) << "A state that no reset waits for has its turn too.";
    EXPECT_EQ(Misses, 0);
}

TEST_F(MessageSequenceTest, NoticesOnceThatAMessageDoesNotCome)
{
    ReceiveState(5);
    Receive({7, 8, 9, 7});
    Wait();
    Wait();
    EXPECT_THAT(Handled, ElementsAre(5));
    EXPECT_EQ(Misses, 1);
}

TEST_F(MessageSequenceTest, NoticesASecondGapBehindTheFirst)
{
    ReceiveState(5);
    // 6 closes the first gap and lets 7 follow, but 9 still lacks 8.
    Receive({7, 9, 6});
    Wait();
    EXPECT_THAT(Handled, ElementsAre(5, 6, 7));
    EXPECT_EQ(Misses, 1);
}

TEST_F(MessageSequenceTest, NoticesAModeratorWhoCountsAnew)
{
    ReceiveState(5);
    Receive({1});
    Wait();
    EXPECT_EQ(Misses, 1);
}

TEST_F(MessageSequenceTest, BeginsAnewWithTheStateOfAReset)
{
    ReceiveState(5);
    Receive({7, 24});
    Messages.AwaitState();
    // 19 and 6 are older than state 20 and are dropped, while 21 and 22 wait for it. 24 came
    // before AwaitState and isn't handled even after 23.
    Receive({19, 6, 21, 22});
    Wait();
    EXPECT_EQ(Misses, 0) << "The reset is under way.";
    ReceiveState(20);
    Receive({23});
    Wait();
    EXPECT_THAT(Handled, ElementsAre(5, 20, 21, 22, 23));
    EXPECT_EQ(Misses, 0) << "Nobody waits for what the state has outdated.";
}

TEST_F(MessageSequenceTest, StopsWhereAMessageOrdersAReset)
{
    ReceiveState(5);
    Receive({7, 8});
    // 7 and 8 already wait for 6. Its handler asks for a reset, so they must not follow it.
    Messages.Receive(6, [this] { Messages.AwaitState(); });
    EXPECT_THAT(Handled, ElementsAre(5));
}

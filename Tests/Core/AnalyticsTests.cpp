/*
 * Checks what reaches the analytics client, and when. A recorder takes the client's place and
 * keeps each report as a line of text, so the tests can compare content and order. Reports made
 * before the start are held back, and on a platform that asks the player they wait for consent.
 */
#include "Analytics/Analytics.h"
#include "AnalyticsRecorder.h"
#include "Device.h"
#include "Dispatcher.h"
#include "SceneTest.h"

using namespace testing;

namespace OlvexApp {

class AnalyticsTest : public SceneTest
{
protected:
    // Client is declared below but already made here, as members are initialized before the
    // constructor's body runs.
    AnalyticsTest() { Analytics::SetClient(Client); }

    std::shared_ptr<AnalyticsRecorder> Client = std::make_shared<AnalyticsRecorder>();
};

TEST_F(AnalyticsTest, EarlyReportsFollowTheStart)
{
    Analytics::DesignEvent("Startup:LoadingStarted");
    Analytics::DesignEvent("Startup:Frames", 2.5);
    Analytics::ErrorEvent("no sound");
    Analytics::DesignEvent("Menu:Album:Opened");
    EXPECT_THAT(Client->Lines(), IsEmpty());

    Analytics::Init();
    // The second start must add nothing: the lines below hold one session start.
    Analytics::Init();
    Analytics::DesignEvent("Menu:Album:Closed");
    EXPECT_THAT(Client->Lines(), ElementsAre("session start", "build " + Device::AppVersion() + "[rel]",
                                             "event Startup:AppInit", "event Startup:LoadingStarted",
                                             "event Startup:Frames 2.5", "error no sound",
                                             "event Menu:Album:Opened", "event Menu:Album:Closed"));
}

TEST_F(AnalyticsTest, EarlyMarksAreSetByTheStart)
{
    // Segment 3 is reported as Treatment2 and 0 as NoTestGroup, while the arena keeps its number.
    Analytics::SetSegment(3);
    Analytics::SetArena(7);
    Analytics::Init();
    EXPECT_THAT(Client->Lines(), IsSupersetOf({"dimension 01 Treatment2", "dimension 02 Arena7"}));
    Analytics::SetSegment(0);
    EXPECT_EQ(Client->Lines().back(), "dimension 01 NoTestGroup");
}

TEST_F(AnalyticsTest, FrequentEventsAreSentAsOne)
{
    Analytics::Init();
    // Five calls become one event with the value 5, sent by the flush.
    for (int i = 0; i < 5; ++i) Analytics::DesignEventBuffered("Menu:Deck:Filter");
    for (int i = 0; i < 2; ++i) Analytics::DesignEventBuffered("Menu:Deck:Sort");
    Analytics::FlushBufferedEvents();
    EXPECT_THAT(Client->Lines().last(2), ElementsAre("event Menu:Deck:Filter 5", "event Menu:Deck:Sort 2"));
    const auto count = Client->Lines().size();
    // The first flush emptied the buffer, so this one sends nothing.
    Analytics::FlushBufferedEvents();
    EXPECT_EQ(Client->Lines().size(), count);
}

/// A platform on which the player is asked first.
struct AskingRecorder : AnalyticsRecorder
{
    bool NeedsTrackingAuthorization() const override { return true; }
    void RequestTrackingAuthorization(std::function<void(ETracking)> answer) override
    {
        // Kept instead of called, so the test chooses the moment and the answer.
        Answer = std::move(answer);
    }

    std::function<void(ETracking)> Answer;
};

TEST_F(AnalyticsTest, NothingIsSentUntilThePlayerAllowsIt)
{
    const auto client = std::make_shared<AskingRecorder>();
    Analytics::SetClient(client);
    AddComponent<Analytics>(&Root);
    // The question is asked in the course of this frame.
    Frames::Step(0.1);
    ASSERT_TRUE(client->Answer);

    client->Answer(IAnalyticsClient::ETracking::Denied);
    // The answer takes effect through the dispatcher, so it is drained before looking.
    Dispatcher::Drain(0);
    EXPECT_THAT(client->Lines(), IsEmpty());

    client->Answer(IAnalyticsClient::ETracking::Authorized);
    Dispatcher::Drain(0);
    EXPECT_THAT(client->Lines(), Contains("event Startup:AppInit"));
}

}

/*
 * Publishes badge updates to two views and checks that both receive them although each fails on a
 * negative count.
 */
#include "EventHub.h"
#include "LogLines.h"

#include <gmock/gmock.h>

#include <stdexcept>

namespace OlvexApp {

using testing::ElementsAre;

struct Badge
{
    int Count;
};

struct BadgeView : Mortal
{
    BadgeView() { EventHub<DataUpdatedEvent<Badge>>::Subscribe({this, &BadgeView::OnUpdated}); }
    // The same object and method as in the constructor identify the subscription to remove.
    ~BadgeView() { EventHub<DataUpdatedEvent<Badge>>::Unsubscribe({this, &BadgeView::OnUpdated}); }

    void OnUpdated(const DataUpdatedEvent<Badge>& event)
    {
        // Records before throwing, so the failing call still shows in Seen.
        Seen.push_back(event.Data.Count);
        if (event.Data.Count < 0) throw std::runtime_error("no such badge");
    }

    std::vector<int> Seen;
};

TEST(EventHub, ReachesEverySubscriberThoughOneFails)
{
    const LogLines lines;
    BadgeView first;
    {
        // Gone before the first event, so it must add neither a call nor a log line.
        BadgeView closed;
    }
    BadgeView second;
    EventHub<DataUpdatedEvent<Badge>>::Publish(Badge{-3});
    EventHub<DataUpdatedEvent<Badge>>::Publish(Badge{4});
    EXPECT_THAT(first.Seen, ElementsAre(-3, 4));
    EXPECT_THAT(second.Seen, ElementsAre(-3, 4));
    EXPECT_THAT(lines.Get(), ElementsAre("no such badge", "no such badge"));
}

}

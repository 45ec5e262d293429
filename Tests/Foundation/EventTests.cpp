/*
 * Records in the shared s_Seen which handlers an event calls and in what order. The number tells
 * who was called: 13 is listener 1 with value 3, 103 the free function. The vector outlives each
 * test, so a test clears it first.
 */
#include "Event.h"

#include <QScopeGuard>

#include <gmock/gmock.h>

namespace OlvexApp {

using testing::ElementsAre;

static std::vector<int> s_Seen;
static void Free(int value) { s_Seen.push_back(100 + value); }

struct Listener : Mortal
{
    explicit Listener(int id) : Id(id) {}
    void On(int value) { s_Seen.push_back(10 * Id + value); }
    void Other(int value) { s_Seen.push_back(-value); }
    void Die() { EndLife(); }
    int Id;
};

TEST(Event, HandlersAreComparedByObjectAndMember)
{
    s_Seen.clear();
    Listener one(1), two(2);
    Event<int> event;
    event.AddOnce({&one, &Listener::On});
    event.AddOnce({&one, &Listener::On});
    event.AddOnce({&two, &Listener::On});
    event.AddOnce({&one, &Listener::Other});
    event.AddOnce(&Free);
    event.Remove({&two, &Listener::On});
    event.Raise(3);
    EXPECT_THAT(s_Seen, ElementsAre(13, -3, 103));
}

TEST(Event, AHandlerMayChangeTheListThatCallsIt)
{
    s_Seen.clear();
    Listener late(2);
    Event<int> event;
    Event<int>::Handler once;
    once = [&](int value) {
        s_Seen.push_back(value);
        // The event is in the middle of calling once here; late joins but is first called by the
        // next Raise, giving 22.
        event.Remove(once);
        event.Add({&late, &Listener::On});
    };
    event.Add(once);
    event.Raise(1);
    event.Raise(2);
    EXPECT_THAT(s_Seen, ElementsAre(1, 22));
    once = {};
}

TEST(Event, AHandlerMayChangeTheListAtItsOwnEnd)
{
    s_Seen.clear();
    Event<int> event;
    event.Add(&Free);
    // The guard runs when the handler is destroyed, so Clear calls back into Remove on the same
    // event.
    event.Add([end = qScopeGuard([&] { event.Remove(&Free); })](int) {});
    event.Clear();
    event.Raise(1);
    EXPECT_THAT(s_Seen, ElementsAre());
}

TEST(Event, SkipsAHandlerWhoseObjectIsGone)
{
    s_Seen.clear();
    Listener one(1), two(2);
    Event<int> event;
    event.Add({&one, &Listener::On});
    event.Add({&two, &Listener::On});
    one.Die();
    event.Raise(1);
    EXPECT_THAT(s_Seen, ElementsAre(21));
}

}

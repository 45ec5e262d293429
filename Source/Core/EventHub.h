#pragma once

#include "Event.h"
#include "Task.h"

namespace OlvexApp {

/// Connects parts of the client that don't know each other: publishers and listeners share only the type `T`.
/// A listener is called once for each event, even if it has subscribed twice. `Publish` calls all listeners
/// before it returns, in the order of subscribing.
template <class T>
class EventHub
{
public:
    using Handler = typename Event<const T&>::Handler;

    static void Subscribe(Handler handler) { s_Subscribers.AddOnce(std::move(handler)); }
    static void Unsubscribe(const Handler& handler) { s_Subscribers.Remove(handler); }
    static void Publish(const T& event)
    {
        // What listeners begin doesn't belong to a fetch that publishes this.
        const QScopedValueRollback publisher(IsFetchingQuietly, false);
        s_Subscribers.RaiseEach(event);
    }

private:
    static inline Event<const T&> s_Subscribers;
};

/// A value of the model was fetched again. `Publish` also takes the value itself:
/// `EventHub<DataUpdatedEvent<IdleRewardDTO>>::Publish(reward)`.
template <class T>
struct DataUpdatedEvent
{
    DataUpdatedEvent(T data) : Data(std::move(data)) {}

    T Data;
};

}

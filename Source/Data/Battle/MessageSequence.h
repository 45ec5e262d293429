#pragma once

#include "Event.h"
#include "Routine.h"

#include <functional>
#include <map>

namespace OlvexApp {

/// Brings the moderator's messages into the order of their numbers. One that comes early is held until the
/// others are there. The first message is always a full state, whatever its number, and so it is after each
/// reset.
class MessageSequence : public Mortal
{
public:
    using Message = std::function<void()>;

    /// The next message hasn't come in time: the state has to be loaded again.
    Event<> MissedMessageTimedOut;

    /// Forgets what is held. From now on everything is held, until a full state comes.
    void AwaitState();
    void ReceiveState(int sequenceId, Message message);
    void Receive(int sequenceId, Message message);
    /// After a lost connection, the result of the battle waits for no other message: the moderator may have
    /// forgotten the battle, and send neither those that are missing nor a new state.
    void ReceiveResult(int sequenceId, Message message);

private:
    void Hold(int sequenceId, Message message);
    void HandleMissed(int sequenceId, const Message& message);
    void Handle(int sequenceId, const Message& message);
    void DropOutdated();
    void HandleHeld();
    void WatchForMiss();
    void TellOfMiss();

    bool m_IsAwaitingState = true;
    int m_NextMessageId = 0;
    std::map<int, Message> m_UnhandledMessages;
    RoutineHandle m_MissTimer;
};

}

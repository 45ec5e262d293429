/*
 * Runs numbered messages one at a time in the order of their numbers, and parks early ones in a
 * map that is sorted by number. It starts out waiting for a full state, whose number becomes the
 * new base of the count. One timer guards against gaps: it starts when a message is held or
 * ignored, and stops when one is handled. When it runs out, only the event is raised; the reset
 * itself is left to its listeners, who have to call `AwaitState`.
 */
#include "Battle/MessageSequence.h"

#include "App.h"
#include "Battle/BattleSettings.h"
#include "DeferredCall.h"

namespace OlvexApp {

static void Warn(const QString& line) { Log::Warning("[BattleRunner:MessageQueue] " + line); }

void MessageSequence::AwaitState()
{
    m_IsAwaitingState = true;
    m_UnhandledMessages.clear();
    m_MissTimer.Stop();
}

void MessageSequence::ReceiveState(int sequenceId, Message message)
{
    // A state that nobody waits for is an ordinary message: held if it is early, ignored if it is
    // old.
    if (!m_IsAwaitingState) return Receive(sequenceId, std::move(message));
    // Cleared before the handler runs, which may set it again. With 4, 6 and 8 held, state 5 makes
    // 6 the expected number: 4 is dropped, 6 runs, and 8 stays held while the timer waits for 7.
    m_IsAwaitingState = false;
    HandleMissed(sequenceId, message);
    DropOutdated();
    HandleHeld();
}

void MessageSequence::Receive(int sequenceId, Message message)
{
    if (m_IsAwaitingState || sequenceId > m_NextMessageId) {
        Hold(sequenceId, std::move(message));
    } else if (sequenceId == m_NextMessageId) {
        HandleMissed(sequenceId, message);
        HandleHeld();
    } else {
        // Usually a repeated message. But if the moderator has started to count from the beginning, the
        // expected number will never come, so wait for it only for a while.
        Warn(
            QStringLiteral("expected message %1 received: %2. ignored").arg(m_NextMessageId).arg(sequenceId));
        WatchForMiss();
    }
}

void MessageSequence::ReceiveResult(int sequenceId, Message message)
{
    if (m_IsAwaitingState || sequenceId < m_NextMessageId) return Receive(sequenceId, std::move(message));
    // These would have come before the result or are of no more use. With 7 expected and 9 held,
    // result 12 drops 9 and makes 13 the next number, so a late 7 is ignored.
    m_UnhandledMessages.clear();
    Handle(sequenceId, message);
}

void MessageSequence::Hold(int sequenceId, Message message)
{
    // If the number is already held, `emplace` keeps the first message and drops this one.
    m_UnhandledMessages.emplace(sequenceId, std::move(message));
    Warn(QStringLiteral("expected message %1 received: %2. added to queue, count: %3")
             .arg(m_NextMessageId)
             .arg(sequenceId)
             .arg(m_UnhandledMessages.size()));
    WatchForMiss();
}

/// Handles the message that was expected. Later ones may have been held until it came.
void MessageSequence::HandleMissed(int sequenceId, const Message& message)
{
    // The log leaves one of them out, which usually follows at once.
    if (!m_UnhandledMessages.empty())
        Warn(QStringLiteral("executing missed message %1, remaining: %2")
                 .arg(sequenceId)
                 .arg(m_UnhandledMessages.size() - 1));
    Handle(sequenceId, message);
}

/// The handler may call `AwaitState`, so the state changes before it runs.
void MessageSequence::Handle(int sequenceId, const Message& message)
{
    m_NextMessageId = sequenceId + 1;
    m_MissTimer.Stop();
    // A message that throws still counts as handled, so one bad message doesn't stop those after
    // it.
    try {
        message();
    } catch (...) {
        Log::CurrentException();
    }
}

void MessageSequence::DropOutdated()
{
    while (!m_UnhandledMessages.empty() && m_UnhandledMessages.begin()->first < m_NextMessageId) {
        Warn(QStringLiteral("state has been reset. removing message %1")
                 .arg(m_UnhandledMessages.begin()->first));
        m_UnhandledMessages.erase(m_UnhandledMessages.begin());
    }
}

void MessageSequence::HandleHeld()
{
    while (!m_IsAwaitingState && m_UnhandledMessages.contains(m_NextMessageId)) {
        // Taken out of the map before it runs, since its handler may clear the map through
        // `AwaitState`.
        const auto held = m_UnhandledMessages.extract(m_NextMessageId);
        Warn(QStringLiteral("executing unhandled message %1, remaining: %2")
                 .arg(held.key())
                 .arg(m_UnhandledMessages.size()));
        Handle(held.key(), held.mapped());
    }
    // `Handle` has stopped the timer, so a gap that remains needs a new one.
    if (!m_UnhandledMessages.empty()) WatchForMiss();
}

void MessageSequence::WatchForMiss()
{
    // A running timer is left alone. Otherwise, a stream of early messages would put off the
    // timeout again and again.
    if (m_IsAwaitingState || m_MissTimer.IsRunning()) return;
    m_MissTimer =
        DeferredCall::Delayed(App::ProxyComponent(), BattleSettings::Get().ServerMessagedMissTimeout,
                              {this, &MessageSequence::TellOfMiss});
}

void MessageSequence::TellOfMiss()
{
    Warn(QStringLiteral("ServerMessage %1 miss timeout -> resetting").arg(m_NextMessageId));
    MissedMessageTimedOut.RaiseEach();
}

}

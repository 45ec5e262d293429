#pragma once

#include "Battle/BattleEvent.h"
#include "Task.h"

#include <deque>

namespace OlvexApp {

/// Hands the events of a battle to its board, one after the other: the next comes when the last has been
/// shown. The first waits for the end of the intro. In a scenario of the tutorial, every event counts as
/// shown at once.
class BattleEventQueue : public Mortal
{
public:
    BattleEventQueue();
    ~BattleEventQueue() { Dispose(); }
    /// From here on events and signals are ignored.
    void Dispose();

    /// The battle's result has come, though the board may not have shown it yet.
    bool HasResult() const { return m_HasResult; }
    /// An event of this type has come, and the board hasn't shown it yet.
    bool IsWaiting(BattleEngine::EventType type) const;
    /// Leaves out what the board hasn't shown before the result, which comes after `SetIntroEventPerformed`.
    /// False if the result doesn't wait for anything.
    bool SkipToResult();

    void SetIntroEventPerformed();
    /// Call it when the board has shown an event. To call it later, keep a copy, `EventData(data)`: the event
    /// itself may be gone by then.
    void OnEventPerformed(BattleEngine::IBattleEvent& data);
    /// For tests that run a battle without a board.
    void SetCurrentEventPerformed();
    /// For developers, when the board waits for an event that nobody completes.
    void Test_SetCurrentEventPerformed() { SetCurrentEventPerformed(); }

private:
    using SharedEvent = std::shared_ptr<BattleEngine::IBattleEvent>;

    void OnBattleEvent(const BattleEvent& event);
    void PlayNext();
    Task<> SetPerformedAfter(SharedEvent event, double seconds);

    std::deque<BattleEvent> m_EventQueue;
    /// Null between events.
    SharedEvent m_CurrentPlayingEvent;
    bool m_HasResult = false;
};

}

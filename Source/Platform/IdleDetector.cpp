#include "IdleDetector.h"

#include "Press.h"

#include <QQmlEngine>

// Qt has no public API for the moment of garbage collection.
#include <private/qv4engine_p.h>
#include <private/qv4mm_p.h>

namespace OlvexApp {

/// By itself, the engine collects garbage as soon as there is as much of it as of live objects: every few
/// seconds in an animation. This lets it wait for an idle moment, unless none comes for long.
static void PostponeCollection(QV4::MemoryManager& memory)
{
    /// In bytes
    constexpr std::size_t limit = 8 << 20;
    // The engine collects when twice as much is in use.
    memory.usedSlotsAfterLastFullSweep =
        std::max(memory.usedSlotsAfterLastFullSweep, limit / QV4::Chunk::SlotSize / 2);
    memory.unmanagedHeapSizeGCLimit = std::max(memory.unmanagedHeapSizeGCLimit, limit);
}

bool IdleDetector::IsIdle()
{
    // One movement often follows another.
    constexpr double rest = 0.3;
    const bool isStill = Frames::Time() < s_StillUntil || Frames::Time() > s_LastMove + rest;
    return isStill && !Press::IsUnderWay();
}

void IdleDetector::CollectGarbage(QQmlEngine& engine)
{
    PostponeCollection(*engine.handle()->memoryManager);
    constexpr double pause = 5;
    const bool isWorthIt = s_LastMove > s_LastCollection;
    if (!isWorthIt || Frames::Time() < s_LastCollection + pause || !IsIdle()) return;
    engine.collectGarbage();
    s_LastCollection = Frames::Time();
}

}

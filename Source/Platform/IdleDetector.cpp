/*
 * Derives idleness from the reported times and the current press, and leaves at least five seconds
 * between garbage collections.
 */
#include "IdleDetector.h"

#include "Press.h"

#include <QQmlEngine>

namespace OlvexApp {

bool IdleDetector::IsIdle()
{
    // One movement often follows another.
    constexpr double rest = 0.3;
    // Announced stillness outweighs recent movement, but not a press.
    const bool isStill = Frames::Time() < s_StillUntil || Frames::Time() > s_LastMove + rest;
    return isStill && !Press::IsUnderWay();
}

void IdleDetector::CollectGarbage(QQmlEngine& engine)
{
    constexpr double pause = 5;
    const bool isWorthIt = s_LastMove > s_LastCollection;
    if (!isWorthIt || Frames::Time() < s_LastCollection + pause || !IsIdle()) return;
    engine.collectGarbage();
    s_LastCollection = Frames::Time();
}

}

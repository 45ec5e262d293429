#pragma once

#include "Frames.h"

class QQmlEngine;

namespace OlvexApp {

/// Finds idle moments: no finger is down, and nothing moves that the player would follow. Work that takes
/// longer than a frame and can wait is done then.
class IdleDetector
{
public:
    /// Call it in each frame of a movement that comes to an end: menus and popups that open or close, lists
    /// that scroll, everything on the board of a battle. Endless loops, as on the home screen, don't call it.
    static void ReportMotion() { s_LastMove = Frames::Time(); }

    /// Call it when a full-screen picture won't move for the next `seconds`.
    static void ReportStillness(double seconds) { s_StillUntil = Frames::Time() + seconds; }

    static bool IsIdle();

    /// Collects garbage in an idle moment, if anything has moved since the last time. Otherwise the engine
    /// might do it in the middle of an animation.
    static void CollectGarbage(QQmlEngine& engine);

private:
    // In game time.
    static inline double s_LastMove = 0;
    static inline double s_StillUntil = 0;
    static inline double s_LastCollection = 0;
};

}

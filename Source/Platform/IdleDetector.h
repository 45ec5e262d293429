#pragma once

#include "Frames.h"

class QQmlEngine;

namespace OlvexApp {

/// A moment in which the player follows nothing, neither with a finger nor with the eyes. What takes longer
/// than a frame and may wait, waits for one.
class IdleDetector
{
public:
    /// Whatever moves to an end says so in each frame: menus and popups that come or go, lists that glide,
    /// and all that happens on a board. What always moves a little, as at home, says nothing.
    static void ReportMotion() { s_LastMove = Frames::Time(); }

    /// What covers the whole screen and stands still there for so long, in seconds, says so.
    static void ReportStillness(double seconds) { s_StillUntil = Frames::Time() + seconds; }

    static bool IsIdle();

    /// If it is worth it. Left alone, the engine would choose the middle of an animation.
    static void CollectGarbage(QQmlEngine& engine);

private:
    // In game time.
    static inline double s_LastMove = 0;
    static inline double s_StillUntil = 0;
    static inline double s_LastCollection = 0;
};

}

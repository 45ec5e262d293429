#pragma once

#include "Frames.h"

class QQmlEngine;

namespace OlvexApp {

/// Finds idle moments: no finger is down, and nothing moves that the player would follow. Work that takes
/// longer than a frame and can wait is done then.
class IdleDetector
{
public:
    /// Call it in each frame of a movement that ends by itself: menus and popups that open or close, lists
    /// that scroll, everything on the board of a battle. Don't call it for endless animations, such as those
    /// of the home screen: no moment would be idle.
    static void ReportMotion() { s_LastMove = Frames::Time(); }

    /// Call it when a picture that covers the screen stays still for the next `seconds`. They count as idle,
    /// whatever moves behind the picture.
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

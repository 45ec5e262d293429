#pragma once

#include <QPointF>

class QObject;

namespace OlvexApp {

/// The mouse's left button or the first finger, whatever lies under it. The answers hold for a whole frame; a
/// press and its release between two frames are both seen in the next one.
class PrimaryPointer
{
public:
    static bool WentDown();
    static bool IsHeld();
    static bool WentUp();
    /// Where it is in the window, or was last.
    static QPointF Position();
    /// True from the mouse's first movement until a finger touches the screen.
    static bool IsMouse();

    /// Presses and releases since the start, counted as they happen. To wait for the next click, remember
    /// `PressCount()`: the click is over when `ReleaseCount()` exceeds it.
    static int PressCount();
    static int ReleaseCount();

    /// Listens to a window, before its items do, and takes nothing away from them.
    static void Watch(QObject* window);
};

}

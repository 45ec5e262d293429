/*
 * Turns the mouse and touch events of the watched windows into one pointer whose state can be
 * asked for once per frame. An event filter counts presses and releases as events arrive, and at
 * the input phase of each frame `BeginFrame` compares the counts with those of the frame before.
 * `WentDown`, `IsHeld` and `WentUp` therefore stay the same until the next input phase, while the
 * position, `IsMouse` and the two counts change with the events. All windows share one state, and
 * `Watch` must be called for a window before its events count.
 */
#include "PrimaryPointer.h"

#include "FrameTick.h"

#include <QMouseEvent>
#include <QTouchEvent>

namespace OlvexApp {

namespace {

class PointerState : public QObject
{
public:
    PointerState() : m_Input(FramePhase::Input, {this, &PointerState::BeginFrame}) { m_Input.TurnOn(); }

    static PointerState& Instance()
    {
        static PointerState instance;
        return instance;
    }

    int Presses = 0;
    int Releases = 0;
    bool WentDown = false;
    bool WentUp = false;
    bool IsHeld = false;
    bool IsMouse = false;
    QPointF Position;

protected:
    bool eventFilter(QObject*, QEvent* event) override
    {
        // Comes before the switch, so a press is counted when its position is already known.
        // `m_Finger` is still that of the last touch here, which is why `Follow` takes the first
        // finger of a `TouchBegin` itself.
        Follow(event);
        switch (event->type()) {
        case QEvent::MouseButtonPress:
            if (IsPrimary(static_cast<QMouseEvent*>(event))) Press();
            break;
        case QEvent::MouseButtonRelease:
            if (IsPrimary(static_cast<QMouseEvent*>(event))) Release();
            break;
        case QEvent::TouchBegin:
            m_Finger = static_cast<QTouchEvent*>(event)->points().first().id();
            Press();
            break;
        case QEvent::TouchUpdate:
        case QEvent::TouchEnd:
            for (const QEventPoint& point : static_cast<QTouchEvent*>(event)->points()) {
                if (point.id() == m_Finger && point.state() == QEventPoint::Released) Release();
            }
            break;
        // A cancelled touch looks like a lifted finger: `WentUp` becomes true for it as well.
        case QEvent::TouchCancel: Release(); break;
        default: break;
        }
        return false;
    }

private:
    // If no item takes a touch, Qt sends it again as mouse events.
    static bool IsFromMouse(const QMouseEvent* event)
    {
        return event->pointingDevice()->type() != QInputDevice::DeviceType::TouchScreen;
    }
    static bool IsPrimary(const QMouseEvent* event)
    {
        return event->button() == Qt::LeftButton && IsFromMouse(event);
    }

    void Follow(QEvent* event)
    {
        if (event->type() == QEvent::MouseButtonPress || event->type() == QEvent::MouseMove) {
            Position = static_cast<QMouseEvent*>(event)->scenePosition();
            IsMouse = IsFromMouse(static_cast<QMouseEvent*>(event));
        } else if (event->type() == QEvent::TouchBegin || event->type() == QEvent::TouchUpdate) {
            const QList<QEventPoint>& fingers = static_cast<QTouchEvent*>(event)->points();
            IsMouse = false;
            const int primary = event->type() == QEvent::TouchBegin ? fingers.first().id() : m_Finger;
            // Until the window has handled a touch, its `scenePosition` counts from the screen's corner.
            for (const QEventPoint& finger : fingers)
                if (finger.id() == primary) Position = finger.position();
        }
    }

    void Press()
    {
        // Another window may have received the last release.
        Release();
        ++Presses;
    }
    // Sets the count instead of raising it, so a release without an open press changes nothing.
    void Release() { Releases = Presses; }

    // Counts keep what a mere flag would lose between two frames. A quick tap raises both from 0
    // to 1: `WentDown` and `WentUp` are true, `IsHeld` is false. If a second press follows without
    // a release, there are 2 presses and 1 release, and all three are true.
    void BeginFrame()
    {
        WentDown = Presses > m_SeenPresses;
        WentUp = Releases > m_SeenReleases;
        IsHeld = Presses > Releases;
        m_SeenPresses = Presses;
        m_SeenReleases = Releases;
    }

    FrameTick m_Input;
    int m_SeenPresses = 0;
    int m_SeenReleases = 0;
    int m_Finger = -1;
};

}

bool PrimaryPointer::WentDown() { return PointerState::Instance().WentDown; }
bool PrimaryPointer::IsHeld() { return PointerState::Instance().IsHeld; }
bool PrimaryPointer::WentUp() { return PointerState::Instance().WentUp; }
bool PrimaryPointer::IsMouse() { return PointerState::Instance().IsMouse; }
QPointF PrimaryPointer::Position() { return PointerState::Instance().Position; }
int PrimaryPointer::PressCount() { return PointerState::Instance().Presses; }
int PrimaryPointer::ReleaseCount() { return PointerState::Instance().Releases; }
void PrimaryPointer::Watch(QObject* window) { window->installEventFilter(&PointerState::Instance()); }

}

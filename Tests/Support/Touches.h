#pragma once

#include <QPointingDevice>
#include <QWindow>
#include <QtTest/qtesttouch.h>

#include <memory>
#include <set>

#include <qpa/qwindowsysteminterface.h>

namespace OlvexApp {

/// Fingers on a window, as the system reports them: each event contains all fingers that are down.
class Touches
{
public:
    explicit Touches(QWindow& window) : m_Window(&window) {}

    void Press(int finger, QPointF place)
    {
        m_Event.press(finger, place.toPoint());
        Send(finger);
        m_Down.insert(finger);
    }
    void Move(int finger, QPointF place)
    {
        m_Event.move(finger, place.toPoint());
        Send(finger);
    }
    void Lift(int finger, QPointF place)
    {
        m_Event.release(finger, place.toPoint());
        m_Down.erase(finger);
        Send(finger);
    }
    void Tap(int finger, QPointF place)
    {
        Press(finger, place);
        Lift(finger, place);
    }
    /// Cancels all touches, as the system does when it needs them for a gesture of its own.
    void TakeAway()
    {
        m_Down.clear();
        QWindowSystemInterface::handleTouchCancelEvent<QWindowSystemInterface::SynchronousDelivery>(
            m_Window, m_Screen.get());
    }

private:
    void Send(int finger)
    {
        for (const int other : m_Down) {
            if (other != finger) m_Event.stationary(other);
        }
        m_Event.commit(false);
    }

    QWindow* m_Window;
    const std::unique_ptr<QPointingDevice> m_Screen{QTest::createTouchDevice()};
    QTest::QTouchEventSequence m_Event = QTest::touchEvent(m_Window, m_Screen.get(), false);
    std::set<int> m_Down;
};

}

#pragma once

#include <QCoreApplication>
#include <QWheelEvent>
#include <QWindow>

namespace OlvexApp {

/// The wheel of a mouse, or a touchpad, over a window.
class Wheel
{
public:
    explicit Wheel(QWindow& window) : m_Window(&window) {}

    /// A notch is 120: positive away from the hand, or to the left. `rest` is the time since the last turn,
    /// in milliseconds.
    void Turn(QPointF place, QPoint angle, int rest = 500)
    {
        QWheelEvent event(place, place, {}, angle, Qt::NoButton, {}, Qt::NoScrollPhase, false);
        event.setTimestamp(m_Time += quint64(rest));
        QCoreApplication::sendEvent(m_Window, &event);
    }

private:
    QWindow* m_Window;
    quint64 m_Time = 0;
};

}

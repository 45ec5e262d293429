/*
 * Builds QML widgets from short text and sends mouse events straight to the test window, so input
 * takes Qt's own delivery path to the items.
 */
#pragma once

#include "SceneSearch.h"
#include "Touches.h"
#include "UITest.h"

#include <QMouseEvent>

namespace OlvexApp {

/// Widgets on a scene, under the player's finger.
class WidgetTest : public UITest
{
protected:
    template <class T = QQuickItem>
    T* MakeWidget(const QByteArray& text)
    {
        T* const widget = Make<T>("import Olvex.UI\n" + text);
        Frames::Step(0);
        return widget;
    }

    void Send(QEvent::Type type, QPointF place, Qt::MouseButton button = Qt::LeftButton)
    {
        // Qt's buttons() holds the state after the event, so a release carries no button while a
        // press or move still carries its own.
        const bool isHeld = type != QEvent::MouseButtonRelease;
        QMouseEvent event(type, place, place, button, isHeld ? button : Qt::NoButton, {});
        event.setTimestamp(m_Time += 100);
        QCoreApplication::sendEvent(&Window, &event);
    }
    void Click(QPointF place, Qt::MouseButton button = Qt::LeftButton)
    {
        Send(QEvent::MouseButtonPress, place, button);
        Send(QEvent::MouseButtonRelease, place, button);
    }

    Touches Fingers{Window};

private:
    ulong m_Time = 0;
};

}

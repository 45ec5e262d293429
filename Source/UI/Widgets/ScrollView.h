#pragma once

#include "Event.h"
#include "PointerItem.h"
#include "Widgets/ScrollAxis.h"

namespace OlvexApp {

/// Shows a part of one item, its content, which fingers and the wheel move:
///
///     ScrollView { anchors.fill: parent; clip: true; Column { … } }
///
/// It takes over drags in its own direction from all items in the content. Scroll views may be nested.
class ScrollView : public PointerItem
{
    Q_OBJECT
    QML_ELEMENT
    Q_CLASSINFO("DefaultProperty", "content")
    Q_PROPERTY(QQuickItem* content READ Content WRITE SetContent NOTIFY contentChanged)
    Q_PROPERTY(bool horizontal READ IsHorizontal WRITE SetHorizontal)
    Q_PROPERTY(bool vertical READ IsVertical WRITE SetVertical)
    Q_PROPERTY(bool glides MEMBER Glides)

public:
    explicit ScrollView(QQuickItem* parent = nullptr);

    QQuickItem* Content() const { return m_X.Content; }
    void SetContent(QQuickItem* content);

    // The directions in which fingers may move it, by default both.
    bool IsHorizontal() const { return m_X.IsOn; }
    void SetHorizontal(bool isOn) { m_X.IsOn = isOn; }
    bool IsVertical() const { return m_Y.IsOn; }
    void SetVertical(bool isOn) { m_Y.IsOn = isOn; }

    /// Goes on for a while when the finger is lifted.
    bool Glides = true;

    /// The content has been moved, by a finger or by code.
    Event<> OnScroll;

    /// The wheel or a touchpad asks for the page at the right (1) or at the left (-1). Only a view that rests
    /// on pages needs a handler: any other one is moved by the wheel itself.
    Event<int> OnPageTurn;

    /// The direction is allowed, and there is something out of sight.
    bool CanScrollHorizontally() const { return m_X.CanScroll(); }
    bool CanScrollVertically() const { return m_Y.CanScroll(); }

    // The position of the content: 0 is left or bottom, 1 is right or top. Beyond the ends, it is less than 0
    // or more than 1. Content that fits into the view doesn't move.

    double HorizontalPosition() const;
    double VerticalPosition() const;
    void SetHorizontalPosition(double position);
    void SetVerticalPosition(double position);

    /// True if the view can scroll in the main direction of the finger's movement.
    bool GoesAlong(const Finger& finger) const;

    // Public, so that `DragEventsPropagator` can pass on a drag that began elsewhere.

    bool IsDrag(const Finger& finger) const override;
    bool OnDragBegan(const Finger& finger) override;
    void OnDragged(const Finger& finger) override;
    void OnDragEnded(const Finger& finger) override;

signals:
    void contentChanged();

protected:
    void OnDisabled() override;
    void OnPressed(const Finger& finger) override;
    bool childMouseEventFilter(QQuickItem* item, QEvent* event) override;
    void wheelEvent(QWheelEvent* event) override;

    /// A finger moves the content.
    bool IsHeld() const { return !m_Fingers.empty(); }
    void Stop();

private:
    /// All that a wheel or a touchpad has reported without a rest.
    struct WheelGesture
    {
        QPoint Way;
        quint64 LastTime = 0;
        bool HasTurnedPage = false;
    };

    void OnUpdate() override;
    void TurnPage(int way);

    ScrollAxis m_X{this, &QQuickItem::width, &QQuickItem::x, &QQuickItem::setX};
    ScrollAxis m_Y{this, &QQuickItem::height, &QQuickItem::y, &QQuickItem::setY};
    /// The text field that was touched last.
    QPointer<QQuickItem> m_TextField;
    /// All fingers that drag the content. It follows the first one.
    std::vector<const Finger*> m_Fingers;
    WheelGesture m_Wheel;
};

}

#pragma once

#include "Event.h"
#include "PointerItem.h"
#include "Widgets/ScrollAxis.h"

namespace OlvexApp {

/// Shows a part of one item, its content, which fingers move:
///
///     ScrollView { anchors.fill: parent; clip: true; Column { … } }
///
/// It takes the drags that go its way from all that lies in the content. Views may lie in one another.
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

    /// The content has moved, whoever did it.
    Event<> OnScroll;

    /// The direction is allowed, and there is something out of sight.
    bool CanScrollHorizontally() const { return m_X.CanScroll(); }
    bool CanScrollVertically() const { return m_Y.CanScroll(); }

    // Shares of the way that the content can go, with or without a finger: from 0, the left end and the
    // bottom, to 1, the right end and the top. Beyond the ends they go on. What has nothing out of sight
    // stays where it is.

    double HorizontalPosition() const;
    double VerticalPosition() const;
    void SetHorizontalPosition(double position);
    void SetVerticalPosition(double position);

    /// It scrolls in the direction in which the finger has mostly gone.
    bool GoesAlong(const Finger& finger) const;

    // Open to whoever hands a drag on.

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
    void OnUpdate() override;

    ScrollAxis m_X{this, &QQuickItem::width, &QQuickItem::x, &QQuickItem::setX};
    ScrollAxis m_Y{this, &QQuickItem::height, &QQuickItem::y, &QQuickItem::setY};
    /// The last one that was touched.
    QPointer<QQuickItem> m_TextField;
    /// All that drag it. It follows the first.
    std::vector<const Finger*> m_Fingers;
};

}

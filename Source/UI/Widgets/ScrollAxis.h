#pragma once

#include <QPointer>
#include <QQuickItem>

#include <algorithm>

namespace OlvexApp {

/// One axis of a `ScrollView`: where its content is, and how it moves on when no finger holds it.
class ScrollAxis
{
public:
    using Getter = qreal (QQuickItem::*)() const;
    using Setter = void (QQuickItem::*)(qreal);

    ScrollAxis(const QQuickItem* view, Getter size, Getter place, Setter setPlace)
        : m_View(view),
          m_Size(size),
          m_Place(place),
          m_SetPlace(setPlace)
    {}

    bool IsOn = true;
    QPointer<QQuickItem> Content;

    /// How much longer the content is than the view, or 0.
    double Length() const;
    /// How far the content is scrolled, from 0 to `Length()`. Outside this range, it is pulled beyond an end.
    double Place() const { return Content ? -(Content->*m_Place)() : 0; }
    bool CanScroll() const { return IsOn && Length() > 0; }

    /// Moves the content there at once, and ends all movement.
    void StopAt(double place);
    /// The same, but not beyond the ends.
    void MoveBy(double way) { StopAt(std::clamp(Place() + way, 0.0, Length())); }
    void Stop() { m_Speed = m_Pulled = 0; }
    /// Ends all movement. Content that is beyond an end returns at once.
    void Settle();
    /// True if the content moves fast enough to be noticed.
    bool IsGliding() const;

    /// A finger moves the content, and feels a resistance beyond the ends.
    void Pull(double way);
    /// Called each frame. When no finger holds the view, the content glides on.
    void Step(double seconds, bool isHeld);

private:
    void MoveTo(double place) { (Content->*m_SetPlace)(-place); }
    void Measure(double seconds);
    void Glide(double seconds);

    const QQuickItem* m_View;
    Getter m_Size;
    Getter m_Place;
    Setter m_SetPlace;
    /// In units a second.
    double m_Speed = 0;
    /// How far fingers have moved the content since the last frame.
    double m_Pulled = 0;
    /// A finger has moved the content, which hasn't come to rest within the ends since.
    bool m_IsLoose = false;
};

}

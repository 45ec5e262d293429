#pragma once

#include <QPointer>
#include <QQuickItem>

namespace OlvexApp {

/// One direction of a scroll view: how far its content has gone, and how it goes on by itself.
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

    /// How much of the content is out of sight,
    double Length() const;
    /// and how much of that lies before the view. Beyond the ends it is less than nothing or more than all.
    double Place() const { return Content ? -(Content->*m_Place)() : 0; }
    bool CanScroll() const { return IsOn && Length() > 0; }

    void StopAt(double place);
    void Stop() { m_Speed = m_Pulled = 0; }
    /// At rest, and within the ends.
    void Settle();
    /// So that everybody sees it.
    bool IsGliding() const;

    /// A finger moves the content, and feels a resistance beyond the ends.
    void Pull(double way);
    /// One frame, in which a finger holds the view or doesn't.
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
    /// Since the last frame.
    double m_Pulled = 0;
    /// A finger has moved the content, which hasn't come to rest within the ends since.
    bool m_IsLoose = false;
};

}

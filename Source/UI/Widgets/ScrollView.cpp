#include "Widgets/ScrollView.h"

#include "Frames.h"

#include <cmath>

namespace OlvexApp {

ScrollView::ScrollView(QQuickItem* parent) : PointerItem(parent)
{
    m_CanBeDropped = false;
    setFiltersChildMouseEvents(true);
}

void ScrollView::SetContent(QQuickItem* content)
{
    m_X.Content = m_Y.Content = content;
    content->setParentItem(this);
    connect(content, &QQuickItem::xChanged, this, [this] { OnScroll.RaiseEach(); });
    connect(content, &QQuickItem::yChanged, this, [this] { OnScroll.RaiseEach(); });
    emit contentChanged();
}

double ScrollView::HorizontalPosition() const { return m_X.Length() > 0 ? m_X.Place() / m_X.Length() : 0; }

double ScrollView::VerticalPosition() const { return m_Y.Length() > 0 ? 1 - m_Y.Place() / m_Y.Length() : 1; }

void ScrollView::SetHorizontalPosition(double position)
{
    if (m_X.Length() > 0) m_X.StopAt(position * m_X.Length());
}

void ScrollView::SetVerticalPosition(double position)
{
    if (m_Y.Length() > 0) m_Y.StopAt((1 - position) * m_Y.Length());
}

/// The way between two scene positions, in the item's coordinates.
static QPointF WayIn(const QQuickItem* item, QPointF from, QPointF to)
{
    return item->mapFromScene(to) - item->mapFromScene(from);
}

static const ScrollView* ViewAround(const QQuickItem* item)
{
    const QQuickItem* parent = item->parentItem();
    while (parent && !qobject_cast<const ScrollView*>(parent)) parent = parent->parentItem();
    return static_cast<const ScrollView*>(parent);
}

template <class Condition>
static bool IsAnyAround(const ScrollView* view, Condition isWanted)
{
    while ((view = ViewAround(view)))
        if (std::invoke(isWanted, view)) return true;
    return false;
}

bool ScrollView::GoesAlong(const Finger& finger) const
{
    const QPointF way = WayIn(this, finger.PressPosition, finger.Position);
    return (std::abs(way.x()) > std::abs(way.y()) ? m_X : m_Y).CanScroll();
}

bool ScrollView::IsDrag(const Finger& finger) const
{
    if (!PointerItem::IsDrag(finger)) return false;
    if (GoesAlong(finger)) return true;
    // Thumbs don't move straight: a slanted drag scrolls, too, unless a view around this one suits it better.
    const QPointF way = WayIn(this, finger.PressPosition, finger.Position);
    const double x = std::abs(way.x()), y = std::abs(way.y());
    const bool isAslant = 2 * std::min(x, y) >= std::max(x, y);
    if (!isAslant || !(x > y ? m_Y : m_X).CanScroll()) return false;
    return !IsAnyAround(this, [&](const ScrollView* view) { return view->GoesAlong(finger); });
}

bool ScrollView::OnDragBegan(const Finger& finger)
{
    if (m_TextField) m_TextField->ungrabMouse();
    if (!IsHeld()) Stop();
    m_Fingers.push_back(&finger);
    return true;
}

void ScrollView::OnDragged(const Finger& finger)
{
    if (m_Fingers.empty() || m_Fingers.front() != &finger) return;
    const QPointF way = WayIn(this, finger.Position - finger.Movement, finger.Position);
    m_X.Pull(-way.x());
    m_Y.Pull(-way.y());
}

void ScrollView::OnDragEnded(const Finger& finger)
{
    std::erase(m_Fingers, &finger);
    if (!IsHeld() && (!Glides || finger.Movement.isNull())) Stop();
}

/// When the view is shown again, its content stands still and within the ends.
void ScrollView::OnDisabled()
{
    PointerItem::OnDisabled();
    m_X.Settle();
    m_Y.Settle();
}

void ScrollView::OnPressed(const Finger&) { Stop(); }

void ScrollView::Stop()
{
    m_X.Stop();
    m_Y.Stop();
}

bool ScrollView::childMouseEventFilter(QQuickItem* item, QEvent* event)
{
    // Qt asks a second time with the mouse event that it makes from a touch.
    const bool isPress =
        event->type() == QEvent::TouchBegin ||
        (event->type() == QEvent::MouseButtonPress &&
         static_cast<QMouseEvent*>(event)->pointingDevice()->type() != QInputDevice::DeviceType::TouchScreen);
    if (!isPress) return false;
    // A finger that stops a moving list doesn't press anything in it.
    if (m_X.IsGliding() || m_Y.IsGliding()) return QQuickItem::event(event);
    // Qt's text fields are no `PointerItem`, so the view has to receive their presses, too, to notice a drag.
    if (item->flags().testFlag(ItemAcceptsInputMethod) && ViewAround(item) == this) {
        m_TextField = item;
        QQuickItem::event(event);
    }
    return false;
}

/// What scrolls only sideways also follows a wheel that turns up and down, unless a view around it does.
void ScrollView::wheelEvent(QWheelEvent* event)
{
    // In milliseconds.
    constexpr int RestTime = 150;
    if (event->timestamp() - m_Wheel.LastTime > RestTime) m_Wheel = {};
    m_Wheel.LastTime = event->timestamp();
    m_Wheel.Way += event->angleDelta();

    const bool isSideways = std::abs(m_Wheel.Way.x()) > std::abs(m_Wheel.Way.y());
    if (!isSideways && m_Y.CanScroll()) return m_Y.MoveBy(-event->angleDelta().y());
    const bool isForOther = !isSideways && IsAnyAround(this, &ScrollView::CanScrollVertically);
    if (!m_X.CanScroll() || isForOther) return PointerItem::wheelEvent(event);

    // Down leads on: to the left if the content begins at the right.
    const auto direction = Content()->property("layoutDirection").value<Qt::LayoutDirection>();
    const auto toRight = [=](QPoint way) {
        return isSideways ? -way.x() : direction == Qt::RightToLeft ? way.y() : -way.y();
    };
    OnPageTurn.IsEmpty() ? m_X.MoveBy(toRight(event->angleDelta())) : TurnPage(toRight(m_Wheel.Way));
}

/// A touchpad reports much more than a notch of a wheel, also after the fingers have left it. So a gesture
/// turns one page, however long it is.
void ScrollView::TurnPage(int way)
{
    constexpr int Notch = 120;
    if (m_Wheel.HasTurnedPage || std::abs(way) < Notch || IsHeld()) return;
    m_Wheel.HasTurnedPage = true;
    OnPageTurn.RaiseEach(way > 0 ? 1 : -1);
}

void ScrollView::OnUpdate()
{
    m_X.Step(Frames::DeltaTime(), IsHeld());
    m_Y.Step(Frames::DeltaTime(), IsHeld());
}

}

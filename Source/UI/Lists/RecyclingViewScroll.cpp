#include "Frames.h"
#include "Lists/RecyclingView.h"

#include <cmath>

namespace OlvexApp {

double RecyclingView::GetItemToContentEndInset(int itemIndex, double pivot) const
{
    const int row = RowOf(itemIndex);
    return m_Rows.End() + m_BottomPadding - m_Rows.Top(row) - pivot * m_Rows.Height(row);
}

void RecyclingView::Scroll(Routine scroll)
{
    if (IsHeld()) return;
    CancelUserAnimations();
    Stop();
    m_ScrollAnimation = StartRoutine(std::move(scroll));
}

void RecyclingView::CancelUserAnimations() { m_ScrollAnimation.Stop(); }

void RecyclingView::wheelEvent(QWheelEvent* event)
{
    CancelUserAnimations();
    ScrollView::wheelEvent(event);
}

void RecyclingView::ForceSetNormalizedPosition(double value)
{
    // Hidden items get their final heights only when they appear.
    if (!IsActive()) return SetVerticalPosition(value);
    Scroll(HoldPosition(value));
}

Routine RecyclingView::HoldPosition(double value)
{
    int changes;
    do {
        changes = m_SizeChanges;
        SetVerticalPosition(value);
        co_await NextFrame();
    } while (m_SizeChanges != changes);
}

bool RecyclingView::ScrollBy(double way)
{
    const double place = std::clamp(ContentPlace() + way, 0.0, ScrollLength());
    if (place == ContentPlace()) return false;
    Content()->setY(-place);
    return true;
}

double RecyclingView::WayTo(int index, double viewShare, double itemShare, double offset) const
{
    if (index < 0 || index >= m_ItemCount) return 0;
    const int row = RowOf(index);
    const double point = m_Rows.Top(row) + itemShare * m_Rows.Height(row);
    return point + offset - viewShare * height() - ContentPlace();
}

void RecyclingView::SmoothScrollTo(int itemIndex, double seconds, double normalizedOffsetFromViewportStart,
                                   double normalizedPositionOfItemPivotToUse)
{
    Scroll(ScrollInTime(itemIndex, seconds, normalizedOffsetFromViewportStart,
                        normalizedPositionOfItemPivotToUse));
}

Routine RecyclingView::ScrollInTime(int index, double seconds, double viewShare, double itemShare)
{
    double left = 1;
    for (const double start = Frames::Time(); left > 0;) {
        co_await NextFrame();
        if (IsHeld()) co_return;
        const double time = seconds > 0 ? std::min((Frames::Time() - start) / seconds, 1.0) : 1;
        // Starts quickly, and is slower at the end. Items may still change their heights, so each step
        // measures what is left.
        const double next = std::pow(1 - std::pow(time, 1.5), 3);
        ScrollBy(WayTo(index, viewShare, itemShare) * (1 - next / left));
        left = next;
    }
}

void RecyclingView::SmoothScrollToBySpeed(int itemIndex, double speed,
                                          double normalizedOffsetFromViewportStart,
                                          double normalizedPositionOfItemPivotToUse, double offset)
{
    Scroll(ScrollAtSpeed(itemIndex, speed, normalizedOffsetFromViewportStart,
                         normalizedPositionOfItemPivotToUse, offset));
}

static constexpr double EaseInSeconds = 0.15;

Routine RecyclingView::ScrollAtSpeed(int index, double speed, double viewShare, double itemShare,
                                     double offset)
{
    const double start = Frames::Time();
    double way;
    do {
        way = WayTo(index, viewShare, itemShare, offset);
        const auto isIt = [index](const Item& item) { return item.Index == index; };
        const bool isInSight = std::any_of(m_InSight.begin(), m_InSight.end(), isIt);
        const double pace = isInSight ? std::min(std::abs(way), speed) : speed;
        const double ease = std::pow(std::min((Frames::Time() - start) / EaseInSeconds, 1.0), 3);
        const double step = std::max(pace * ease * Frames::DeltaTime(), 1.0);
        if (IsHeld() || !ScrollBy(std::copysign(std::min(step, std::abs(way)), way))) co_return;
        co_await NextFrame();
    } while (std::abs(way) > 1);
    ScrollBy(WayTo(index, viewShare, itemShare, offset));
}

}

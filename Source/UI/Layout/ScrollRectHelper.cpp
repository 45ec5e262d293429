/*
 * Turns a point in a view's content, or an item reduced to a point, into the scroll position that
 * shows it at a chosen share of the view. Each axis is worked out by itself, and one that can't
 * scroll keeps its position. The result is only returned; scrolling is left to the caller.
 */
#include "Layout/ScrollRectHelper.h"

namespace OlvexApp::ScrollRectHelper {

static double Focus(double point, double content, double view, double viewPosition)
{
    // At position p the view starts at p * (content - view), and this is solved for p. With a
    // content of 1000, a view of 200 and a share of 0.5, point 500 gives 400 / 800 = 0.5. Point 50
    // would give less than 0 and is held at 0.
    return std::clamp((point - view * viewPosition) / (content - view), 0.0, 1.0);
}

QPointF CalculateFocusedScrollPosition(const ScrollView* view, QPointF focusPoint,
                                       double viewNormalizedPosition)
{
    const QQuickItem* const content = view->Content();
    const double x = Focus(focusPoint.x(), content->width(), view->width(), viewNormalizedPosition);
    // Counted from the bottom.
    const double y =
        Focus(content->height() - focusPoint.y(), content->height(), view->height(), viewNormalizedPosition);
    return {view->CanScrollHorizontally() ? x : view->HorizontalPosition(),
            view->CanScrollVertically() ? y : view->VerticalPosition()};
}

QPointF CalculateNormalizedPosition(const ScrollView* view, const QQuickItem* item,
                                    double itemNormalizedPosition, double viewNormalizedPosition)
{
    const double share = std::clamp(itemNormalizedPosition, 0.0, 1.0);
    // The share counts from the lower left, but an item's y runs downwards: 0 is the lower left
    // corner, 1 the upper right.
    const QPointF point(item->width() * share, item->height() * (1 - share));
    return CalculateFocusedScrollPosition(view, item->mapToItem(view->Content(), point),
                                          viewNormalizedPosition);
}

Tween AnimateScrollVertical(ScrollView* view, double from, double to, double duration)
{
    return Tween::Create(duration, ETweenCurve::Linear)
        .SetDependency(view)
        .TweenScrollViewVertical(view, {from, to})
        .Play();
}

}

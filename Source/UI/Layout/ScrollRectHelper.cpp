#include "Layout/ScrollRectHelper.h"

#include <private/qquickflickable_p.h>

namespace OlvexApp::ScrollRectHelper {

namespace {

/// The content's length along one direction, and how much of it is out of sight.
struct Way
{
    double Origin;
    double Content;
    double View;
    bool IsFree;

    double Length() const { return Content - View; }
    bool CanScroll() const { return IsFree && Length() > 0; }
};

}

static Way Horizontal(const QQuickFlickable* view)
{
    return {.Origin = view->originX() - view->leftMargin(),
            .Content = view->leftMargin() + view->contentWidth() + view->rightMargin(),
            .View = view->width(),
            .IsFree = view->flickableDirection() != QQuickFlickable::VerticalFlick};
}

static Way Vertical(const QQuickFlickable* view)
{
    return {.Origin = view->originY() - view->topMargin(),
            .Content = view->topMargin() + view->contentHeight() + view->bottomMargin(),
            .View = view->height(),
            .IsFree = view->flickableDirection() != QQuickFlickable::HorizontalFlick};
}

bool CanScrollHorizontally(const QQuickFlickable* view) { return Horizontal(view).CanScroll(); }
bool CanScrollVertically(const QQuickFlickable* view) { return Vertical(view).CanScroll(); }

double HorizontalPosition(const QQuickFlickable* view)
{
    const Way way = Horizontal(view);
    return way.CanScroll() ? (view->contentX() - way.Origin) / way.Length() : 0;
}

double VerticalPosition(const QQuickFlickable* view)
{
    const Way way = Vertical(view);
    return way.CanScroll() ? 1 - (view->contentY() - way.Origin) / way.Length() : 1;
}

void SetHorizontalPosition(QQuickFlickable* view, double position)
{
    const Way way = Horizontal(view);
    if (way.CanScroll()) view->setContentX(way.Origin + position * way.Length());
}

void SetVerticalPosition(QQuickFlickable* view, double position)
{
    const Way way = Vertical(view);
    if (way.CanScroll()) view->setContentY(way.Origin + (1 - position) * way.Length());
}

static double Focus(const Way& way, double point, double viewPosition)
{
    return std::clamp((point - way.View * viewPosition) / way.Length(), 0.0, 1.0);
}

QPointF CalculateFocusedScrollPosition(const QQuickFlickable* view, QPointF focusPoint,
                                       double viewNormalizedPosition)
{
    const Way x = Horizontal(view), y = Vertical(view);
    return {x.CanScroll() ? Focus(x, focusPoint.x() - x.Origin, viewNormalizedPosition)
                          : HorizontalPosition(view),
            // Counted from the bottom.
            y.CanScroll() ? Focus(y, y.Content - (focusPoint.y() - y.Origin), viewNormalizedPosition)
                          : VerticalPosition(view)};
}

QPointF CalculateNormalizedPosition(const QQuickFlickable* view, const QQuickItem* item,
                                    double itemNormalizedPosition, double viewNormalizedPosition)
{
    const double share = std::clamp(itemNormalizedPosition, 0.0, 1.0);
    const QPointF point(item->width() * share, item->height() * (1 - share));
    return CalculateFocusedScrollPosition(view, item->mapToItem(view->contentItem(), point),
                                          viewNormalizedPosition);
}

Tween AnimateScrollVertical(QQuickFlickable* view, double from, double to, double duration)
{
    return Tween::Create(duration, ETweenCurve::Linear)
        .SetDependency(view)
        .TweenScrollViewVertical(view, {from, to})
        .Play();
}

}

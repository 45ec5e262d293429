#pragma once

#include "Motion/Tween.h"

/// Where scroll views stand. Positions are shares of the way that a view can scroll: from 0, the left end and
/// the bottom, to 1, the right end and the top.
namespace OlvexApp::ScrollRectHelper {

/// The direction is allowed, and there is something out of sight.
bool CanScrollHorizontally(const QQuickFlickable* view);
bool CanScrollVertically(const QQuickFlickable* view);

double HorizontalPosition(const QQuickFlickable* view);
double VerticalPosition(const QQuickFlickable* view);
/// What cannot scroll stays where it is.
void SetHorizontalPosition(QQuickFlickable* view, double position);
void SetVerticalPosition(QQuickFlickable* view, double position);

/// The positions, horizontal and vertical, that bring a point of the content to a share of the view's width
/// and height. A direction in which the view cannot scroll keeps its own.
QPointF CalculateFocusedScrollPosition(const QQuickFlickable* view, QPointF focusPoint,
                                       double viewNormalizedPosition);

/// The same for the point at a share of an item's width and height: 0.5 is the item's middle.
QPointF CalculateNormalizedPosition(const QQuickFlickable* view, const QQuickItem* item,
                                    double itemNormalizedPosition, double viewNormalizedPosition);

/// In seconds. The tween ends with the view.
Tween AnimateScrollVertical(QQuickFlickable* view, double from, double to, double duration);

}

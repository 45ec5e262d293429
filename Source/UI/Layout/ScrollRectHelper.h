#pragma once

#include "Motion/Tween.h"
#include "Widgets/ScrollView.h"

/// Brings places of a scroll view's content into sight. All shares and positions go from 0, left or bottom,
/// to 1, right or top.
namespace OlvexApp::ScrollRectHelper {

/// The positions, horizontal and vertical, that bring a point of the content to a share of the view's width
/// and height. A direction in which the view cannot scroll keeps its own.
QPointF CalculateFocusedScrollPosition(const ScrollView* view, QPointF focusPoint,
                                       double viewNormalizedPosition);

/// The same for the point at a share of an item's width and height: 0.5 is the item's middle.
QPointF CalculateNormalizedPosition(const ScrollView* view, const QQuickItem* item,
                                    double itemNormalizedPosition, double viewNormalizedPosition);

/// In seconds. The tween ends with the view.
Tween AnimateScrollVertical(ScrollView* view, double from, double to, double duration);

}

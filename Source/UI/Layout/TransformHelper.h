#pragma once

#include "SceneSearch.h"

#include <span>

/// What screens do with objects and their places. The scene's units and directions are those of Qt Quick.
namespace OlvexApp::TransformHelper {

/// The first object of that name, breadth first, `parent` itself included.
inline QQuickItem* SearchChildren(QQuickItem* parent, QStringView name) { return FindByName(parent, name); }

inline void SetLocalY(QQuickItem* object, double y) { object->setY(y); }
inline void SetSizeDeltaY(QQuickItem* object, double height) { object->setHeight(height); }

/// The middle of an object in the scene, however it and its parents are turned and scaled.
QPointF WorldPosition(const QQuickItem* object);
/// Moves the object there.
void SetWorldPosition(QQuickItem* object, QPointF middle);

/// How large one of the object's own units is in the scene, and by how many degrees it is turned there. A
/// scale of 0 counts as 1, so that others can divide by it.
double WorldScale(const QQuickItem* object);
double WorldRotation(const QQuickItem* object);

/// Lays out everything below an object now, from the innermost out, instead of before the next drawing.
void ForceRebuildAllLayoutsImmediate(QQuickItem* root);

/// Destroys the objects at `startIndex` and behind, from the last one on; the hidden ones only when asked to.
void DestroyChildren(QQuickItem* parent, bool includeInactive, int startIndex = 0);

/// Keeps the object as large as its parent.
void MakeStretched(QQuickItem* object);

/// The width and height that an object takes up in the scene, as if it were not scaled itself when asked to.
QSizeF CalculateWorldSize(const QQuickItem* object, bool withoutLocalScale = false);

/// Points of the scene, as the smallest upright rectangle around them in the coordinates of `container`.
QRectF GetCanvasRectInfoFromWorldCorners(std::span<const QPointF> corners, const QQuickItem* container);

/// Lays an object over those points.
void FitRectToWorldCorners(QQuickItem* object, std::span<const QPointF> corners);
void FitRectToWorldBounds(QQuickItem* object, const QRectF& bounds);

/// The names from the root of the scene to the object: "Root/Panel/Title".
QString GetTransformPath(const QQuickItem* object);

}

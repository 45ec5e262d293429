#pragma once

#include "SceneSearch.h"

#include <span>

/// Helpers for objects and their positions. The scene's units and directions are those of Qt Quick.
namespace OlvexApp::TransformHelper {

/// The first object of that name, breadth first, `parent` itself included.
inline QQuickItem* SearchChildren(QQuickItem* parent, QStringView name) { return FindByName(parent, name); }

/// The `T` of that object, or none.
template <class T>
T* SearchChildren(QQuickItem* parent, QStringView name)
{
    QQuickItem* const object = SearchChildren(parent, name);
    return object ? ComponentOf<T>(object) : nullptr;
}

/// Fills the list with the first `T` of each object, breadth first, `root` itself included.
template <class T>
void GetComponentsInChildrenBFS(QQuickItem* root, std::vector<T*>& list)
{
    list.clear();
    FindBreadthFirst(root, [&list](QQuickItem* object) {
        T* const component = qobject_cast<Behaviour*>(object) ? nullptr : ComponentOf<T>(object);
        if (component) list.push_back(component);
        return false;
    });
}

/// Null if the object isn't an item.
inline QQuickItem* AsRect(QObject* object) { return qobject_cast<QQuickItem*>(object); }

/// The middle of an object in the scene, however it and its parents are turned and scaled.
QPointF WorldPosition(const QQuickItem* object);
void SetWorldPosition(QQuickItem* object, QPointF middle);

// One axis alone. z only decides the order in which siblings are drawn.

inline void SetX(QQuickItem* object, double x) { SetWorldPosition(object, {x, WorldPosition(object).y()}); }
inline void SetY(QQuickItem* object, double y) { SetWorldPosition(object, {WorldPosition(object).x(), y}); }
inline void SetZ(QQuickItem* object, double z) { object->setZ(z); }
inline void SetLocalX(QQuickItem* object, double x) { object->setX(x); }
inline void SetLocalY(QQuickItem* object, double y) { object->setY(y); }
inline void SetLocalZ(QQuickItem* object, double z) { object->setZ(z); }
inline void SetSizeDeltaX(QQuickItem* object, double width) { object->setWidth(width); }
inline void SetSizeDeltaY(QQuickItem* object, double height) { object->setHeight(height); }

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

/// The width and height that an object takes up in the scene. `withoutLocalScale` leaves out its own scale.
QSizeF CalculateWorldSize(const QQuickItem* object, bool withoutLocalScale = false);

/// The smallest upright rectangle around points of the scene, in the coordinates of `container` or, without
/// one, of the whole interface.
QRectF GetCanvasRectInfoFromWorldCorners(std::span<const QPointF> corners, const QQuickItem* container);
QRectF GetCanvasRectInfoFromWorldBounds(const QRectF& bounds, const QQuickItem* container);

/// Lays an object over that rectangle.
void FitRectToWorldCorners(QQuickItem* object, std::span<const QPointF> corners);
/// The object turns and grows around its middle from now on.
void FitRectToWorldBounds(QQuickItem* object, const QRectF& bounds);

/// The names from the root of the scene to the object: "Root/Panel/Title".
QString GetTransformPath(const QQuickItem* object);

}

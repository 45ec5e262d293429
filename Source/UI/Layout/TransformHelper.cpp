#include "Layout/TransformHelper.h"

#include "Manager/UIManager.h"
#include "Scene.h"
#include "Widgets/ChildObjects.h"

#include <private/qquickanchors_p.h>
#include <private/qquickitem_p.h>

#include <array>

namespace OlvexApp::TransformHelper {

QPointF WorldPosition(const QQuickItem* object)
{
    return object->mapToScene(QPointF(object->width(), object->height()) / 2);
}

void SetWorldPosition(QQuickItem* object, QPointF middle)
{
    const QQuickItem* const parent = object->parentItem();
    const auto toParent = [parent](QPointF place) { return parent ? parent->mapFromScene(place) : place; };
    object->setPosition(object->position() + toParent(middle) - toParent(WorldPosition(object)));
}

static QLineF UnitInScene(const QQuickItem* object)
{
    return {object->mapToScene({0, 0}), object->mapToScene({1, 0})};
}

double WorldScale(const QQuickItem* object)
{
    const double length = UnitInScene(object).length();
    return qFuzzyIsNull(length) ? 1 : length;
}

// `QLineF` measures angles counterclockwise, Qt Quick clockwise.
double WorldRotation(const QQuickItem* object) { return -UnitInScene(object).angle(); }

void ForceRebuildAllLayoutsImmediate(QQuickItem* root)
{
    for (QQuickItem* const child : root->childItems()) ForceRebuildAllLayoutsImmediate(child);
    root->ensurePolished();
}

void DestroyChildren(QQuickItem* parent, bool includeInactive, int startIndex)
{
    const std::vector<QQuickItem*> children = ChildObjects(parent);
    for (int i = int(children.size()) - 1; i >= startIndex; --i) {
        QQuickItem* const child = children[std::size_t(i)];
        if (includeInactive || IsActiveSelf(child)) Destroy(child);
    }
}

void MakeStretched(QQuickItem* object)
{
    QQuickItemPrivate::get(object)->anchors()->setFill(object->parentItem());
}

QSizeF CalculateWorldSize(const QQuickItem* object, bool withoutLocalScale)
{
    const QSizeF size = object->mapRectToScene({QPointF(), object->size()}).size();
    return withoutLocalScale ? size / object->scale() : size;
}

QRectF GetCanvasRectInfoFromWorldCorners(std::span<const QPointF> corners, const QQuickItem* container)
{
    if (!container) container = UIManager::Instance();
    QPolygonF points;
    for (const QPointF corner : corners) points << (container ? container->mapFromScene(corner) : corner);
    return points.boundingRect();
}

QRectF GetCanvasRectInfoFromWorldBounds(const QRectF& bounds, const QQuickItem* container)
{
    return GetCanvasRectInfoFromWorldCorners(
        std::array{bounds.topLeft(), bounds.topRight(), bounds.bottomLeft(), bounds.bottomRight()},
        container);
}

static void Place(QQuickItem* object, const QRectF& place)
{
    object->setPosition(place.topLeft());
    object->setSize(place.size());
}

void FitRectToWorldCorners(QQuickItem* object, std::span<const QPointF> corners)
{
    Place(object, GetCanvasRectInfoFromWorldCorners(corners, object->parentItem()));
}

void FitRectToWorldBounds(QQuickItem* object, const QRectF& bounds)
{
    object->setTransformOrigin(QQuickItem::Center);
    Place(object, GetCanvasRectInfoFromWorldBounds(bounds, object->parentItem()));
}

QString GetTransformPath(const QQuickItem* object)
{
    const QQuickItem* const parent = object->parentItem();
    return parent ? GetTransformPath(parent) + u'/' + object->objectName() : object->objectName();
}

}

/*
 * Builds the host's size and middle from the horizontal extent of one object and the vertical
 * extent of another, with the host standing in for a missing one. The late update repeats this
 * when one of the three has changed its place or size in the scene.
 */
#include "Layout/FitToRects.h"

#include "Layout/TransformHelper.h"

namespace OlvexApp {

void FitToRects::Fit()
{
    QQuickItem* const object = Host();
    const QQuickItem* const wide = m_WidthReference ? m_WidthReference.data() : object;
    const QQuickItem* const high = m_HeightReference ? m_HeightReference.data() : object;
    const double scale = object->parentItem() ? TransformHelper::WorldScale(object->parentItem()) : 1;
    // Read before the host is changed, since either reference may be the host itself.
    const QPointF middle(TransformHelper::WorldPosition(wide).x(), TransformHelper::WorldPosition(high).y());
    // The parent's scale will be applied to the size again, so it is divided out: a width of 100
    // at scale 2, under a parent of scale 4, gives 50.
    const QSizeF size(TransformHelper::WorldScale(wide) * wide->width() / scale,
                      TransformHelper::WorldScale(high) * high->height() / scale);
    object->setRotation(0);
    object->setSize(size);
    // Comes after the size, because `setSize` keeps the upper left corner and so shifts the
    // middle.
    TransformHelper::SetWorldPosition(object, middle);
    m_LastPlaces = Places();
}

std::array<PlaceInScene, 3> FitToRects::Places()
{
    return {PlaceInScene(Host()), PlaceInScene(m_WidthReference), PlaceInScene(m_HeightReference)};
}

void FitToRects::OnLateUpdate()
{
    if (Places() != m_LastPlaces) Fit();
}

}

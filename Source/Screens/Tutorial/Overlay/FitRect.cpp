/*
 * Lays one item over another by a matrix, which a single `FittedPlace` per item holds and later
 * calls reuse.
 */
#include "Tutorial/Overlay/FitRect.h"

namespace OlvexApp {

FittedPlace::FittedPlace(QQuickItem* item) : QQuickTransform(item) { appendToItem(item); }

void FittedPlace::SetMatrix(const QTransform& matrix)
{
    m_Matrix = QMatrix4x4(matrix);
    update();
}

void FitRect(QQuickItem* rect, const QQuickItem* element)
{
    auto* place = rect->findChild<FittedPlace*>(QString(), Qt::FindDirectChildrenOnly);
    if (!place) place = new FittedPlace(rect);
    // The matrix holds the whole offset; a position would add to it.
    rect->setPosition({});
    rect->setSize(element->size());
    place->SetMatrix(element->itemTransform(rect->parentItem(), nullptr));
}

}

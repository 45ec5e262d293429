/*
 * Spreads the children over a grid that fills the item. Changes to the properties, the item's
 * geometry, the children's sizes or their number only ask for a polish, so several of them in one
 * frame lead to a single run of `updatePolish`, which does the placing.
 */
#include "Layout/RectLayout.h"

#include "Widgets/ChildObjects.h"

namespace OlvexApp {

RectLayout::RectLayout(QQuickItem* parent) : QQuickItem(parent)
{
    connect(this, &RectLayout::changed, this, &QQuickItem::polish);
}

void RectLayout::itemChange(ItemChange change, const ItemChangeData& data)
{
    if (change == ItemChildAddedChange) {
        connect(data.item, &QQuickItem::widthChanged, this, &QQuickItem::polish);
        connect(data.item, &QQuickItem::heightChanged, this, &QQuickItem::polish);
    } else if (change == ItemChildRemovedChange) {
        // Drops both size connections, so that a child that now lives elsewhere no longer causes a
        // layout here.
        data.item->disconnect(this);
    }
    if (change == ItemChildAddedChange || change == ItemChildRemovedChange) polish();
    QQuickItem::itemChange(change, data);
}

void RectLayout::geometryChange(const QRectF& newGeometry, const QRectF& oldGeometry)
{
    QQuickItem::geometryChange(newGeometry, oldGeometry);
    polish();
}

void RectLayout::updatePolish()
{
    const std::vector<QQuickItem*> children = ChildObjects(this);
    const int count = int(children.size());
    if (count == 0) return;
    const int columns = m_Segments > 0 ? std::min(m_Segments, count) : 1;
    // Rounds up: 7 children in 3 columns need 3 rows.
    const int rows = (count + columns - 1) / columns;
    const QSizeF cell(width() / columns, height() / rows);
    for (int i = 0; i < count; ++i) {
        // `i / columns` is a whole-number division. With 3 columns and cells of 100 x 50, child 4
        // is in column 1 of row 1, and its middle is (150, 75).
        const QPointF middle((i % columns + 0.5) * cell.width(), (i / columns + 0.5) * cell.height());
        // Only the position and `z` are written. A new size would ask for another polish through
        // the connections above.
        children[i]->setPosition(middle - QPointF(children[i]->width(), children[i]->height()) / 2);
        children[i]->setZ(m_ZOffset * i);
    }
}

}

#pragma once

#include "Component.h"
#include "Helpers/ColorHelper.h"

#include <QLineF>
#include <QMatrix4x4>

namespace OlvexApp {

/// Draws a line through `points`, which are in the item's own coordinates. Its alpha is the item's opacity.
class LineRenderer : public Component
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QList<QPointF> points READ Points WRITE SetPoints)
    Q_PROPERTY(double lineWidth MEMBER m_Width)
    /// The last point leads back to the first.
    Q_PROPERTY(bool loop MEMBER m_Loop)

public:
    explicit LineRenderer(QQuickItem* parent = nullptr);

    const QList<QPointF>& Points() const { return m_Points; }
    void SetPoints(const QList<QPointF>& points);
    void SetColorGradient(const LineGradient& gradient);

protected:
    QSGNode* updatePaintNode(QSGNode* node, UpdatePaintNodeData* data) override;

    bool m_Loop = false;

private:
    QLineF Piece(qsizetype index) const;
    QMatrix4x4 MatrixOf(int index, int pieces) const;

    QList<QPointF> m_Points;
    double m_Width = 12;
    QColor m_Color = Qt::white;
    bool m_HasNewColor = false;
};

}

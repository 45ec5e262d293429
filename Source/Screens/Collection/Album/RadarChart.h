#pragma once

#include <QQuickPaintedItem>

#include <vector>

namespace OlvexApp {

/// A radar chart. Each value has an axis of its own, which starts in the middle:
///
///     RadarChart { values: [0.8, 0.5, 0.9]; startAngle: 90; color: Style.gold }
class RadarChart : public QQuickPaintedItem
{
    Q_OBJECT
    QML_ELEMENT
    /// From 0 to 1.
    Q_PROPERTY(QList<double> values MEMBER Values NOTIFY changed)
    Q_PROPERTY(QColor color MEMBER m_Color NOTIFY changed)
    Q_PROPERTY(double fillAreaAlpha MEMBER FillAreaAlpha NOTIFY changed)
    /// Half the width of a line, which fades out to both sides.
    Q_PROPERTY(double lineThickness MEMBER LineThickness NOTIFY changed)
    /// The direction of the first axis, in degrees: 0 is right, 90 is up. The others follow
    /// counter-clockwise.
    Q_PROPERTY(double startAngle MEMBER Rotation NOTIFY changed)
    /// The length of the axes. At 1 they reach the edge of the item.
    Q_PROPERTY(double reach MEMBER Scale NOTIFY changed)

public:
    explicit RadarChart(QQuickItem* parent = nullptr);

    void paint(QPainter* painter) override;
    /// One for each value.
    std::vector<QPointF> Points() const;

    QList<double> Values;
    double FillAreaAlpha = 0.3;
    double LineThickness = 2;
    double Rotation = 0;
    double Scale = 1;

signals:
    void changed();

private:
    /// The angle is in radians, counter-clockwise.
    QPointF CalculatePoint(double angle, double value, double radius) const;
    void DrawLine(QPainter* painter, QPointF start, QPointF end) const;

    QColor m_Color = Qt::white;
};

}

#pragma once

#include <QQuickPaintedItem>

#include <vector>

namespace OlvexApp {

/// Shows several values at one glance, each on a way of its own out of the middle:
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
    /// From the middle of a line to where it has faded.
    Q_PROPERTY(double lineThickness MEMBER LineThickness NOTIFY changed)
    /// Of the first way, in degrees: 0 leads to the right, 90 up.
    Q_PROPERTY(double startAngle MEMBER Rotation NOTIFY changed)
    /// Of the longest way, as a share of what there is room for.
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
    /// The angle is in radians, and turns against the clock.
    QPointF CalculatePoint(double angle, double value, double radius) const;
    void DrawLine(QPainter* painter, QPointF start, QPointF end) const;

    QColor m_Color = Qt::white;
};

}

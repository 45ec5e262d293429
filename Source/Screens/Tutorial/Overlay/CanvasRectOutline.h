#pragma once

#include "Tutorial/Overlay/LineRenderer.h"

#include <QPointer>

namespace OlvexApp {

/// A line around a target, with round corners. It is turned and seen in perspective like the target.
class CanvasRectOutline : public LineRenderer
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQuickItem* target MEMBER m_Target)
    /// In the target's own units.
    Q_PROPERTY(double cornerRadius MEMBER m_CornerRadius)
    Q_PROPERTY(int segmentsPerCorner MEMBER m_SegmentsPerCorner)
    Q_PROPERTY(bool drawOnStart MEMBER m_DrawOnStart)
    /// Follows the target.
    Q_PROPERTY(bool drawOnUpdate MEMBER m_DrawOnUpdate)

public:
    explicit CanvasRectOutline(QQuickItem* parent = nullptr) : LineRenderer(parent) { m_Loop = true; }

    int PointCount() const { return 4 * m_SegmentsPerCorner + 4; }
    void DrawOutline() { SetPoints(GetOutlinePoints()); }
    void DrawOutline(QQuickItem* rect, const QColor& color) { SetPoints(GetOutlinePoints(rect, color)); }
    /// None without a target.
    QList<QPointF> GetOutlinePoints() const;
    /// Also sets the line's target and colour.
    QList<QPointF> GetOutlinePoints(QQuickItem* rect, const QColor& color);

protected:
    void OnStarted() override;

private:
    void OnUpdate() override;

    QPointer<QQuickItem> m_Target;
    double m_CornerRadius = 25;
    int m_SegmentsPerCorner = 5;
    bool m_DrawOnStart = false;
    bool m_DrawOnUpdate = false;
};

}

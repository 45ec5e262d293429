#pragma once

#include "Tutorial/Overlay/LineRenderer.h"

#include <QPointer>

namespace OlvexApp {

/// A curved arrow from the middle of one object to the middle of another. To let it grow, lower
/// `NumSkipFinalSegments` step by step.
class CurvedArrow : public Component
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(OlvexApp::LineRenderer* line MEMBER m_Line)
    Q_PROPERTY(QQuickItem* start MEMBER m_Start)
    Q_PROPERTY(QQuickItem* end MEMBER m_End)
    // Both heads are drawn pointing up, with their tip at the origin of an item without a size.
    Q_PROPERTY(OlvexApp::LineRenderer* arrowEnd MEMBER m_ArrowEnd)
    Q_PROPERTY(OlvexApp::LineRenderer* arrowStart MEMBER m_ArrowStart)
    Q_PROPERTY(int segments MEMBER m_Segments)
    /// While the arrow grows, its head is at the end of the drawn line. If false, always at the end object.
    Q_PROPERTY(bool arrowFollowLastVisiblePoint MEMBER m_ArrowFollowLastVisiblePoint)
    Q_PROPERTY(bool drawOnStart MEMBER m_DrawOnStart)
    /// Draws the arrow again in each frame, for ends that move and for an arrow that grows.
    Q_PROPERTY(bool drawOnUpdate MEMBER m_DrawOnUpdate)
    // The height of the curve when `Shape` doesn't set it. It grows from the least to the greatest while the
    // arrow's length goes from `minLineLengthRef` to `maxLineLengthRef`.
    Q_PROPERTY(double minCurveHeight MEMBER m_MinCurveHeight)
    Q_PROPERTY(double maxCurveHeight MEMBER m_MaxCurveHeight)
    Q_PROPERTY(double minLineLengthRef MEMBER m_MinLineLengthRef)
    Q_PROPERTY(double maxLineLengthRef MEMBER m_MaxLineLengthRef)

public:
    struct Shape
    {
        /// Below 0 it follows from the arrow's length.
        double CurveHeight = -1;
        /// 2 for one at the start as well.
        int NumHeads = 1;
        bool InvertCurve = false;
    };

    /// `skipAllSegments`: the arrow begins without a length, to grow later.
    void DrawArrow(QQuickItem* start, QQuickItem* end, const Shape& shape, const QColor& color,
                   bool skipAllSegments);
    void DrawArrow();

    int Segments() const { return m_Segments; }
    int NumSkipFinalSegments() const { return m_NumSkipFinalSegments; }
    void SetNumSkipFinalSegments(int count) { m_NumSkipFinalSegments = count; }

    const LineRenderer& Line() const { return *m_Line; }

protected:
    void OnStarted() override;

private:
    void OnUpdate() override;
    double CurveHeightOf(QPointF way) const;

    LineRenderer* m_Line = nullptr;
    LineRenderer* m_ArrowEnd = nullptr;
    LineRenderer* m_ArrowStart = nullptr;
    QPointer<QQuickItem> m_Start;
    QPointer<QQuickItem> m_End;
    Shape m_Shape;
    int m_Segments = 50;
    int m_NumSkipFinalSegments = 0;
    bool m_ArrowFollowLastVisiblePoint = true;
    bool m_DrawOnStart = false;
    bool m_DrawOnUpdate = false;
    double m_MinCurveHeight = 100;
    double m_MaxCurveHeight = 200;
    double m_MinLineLengthRef = 100;
    double m_MaxLineLengthRef = 200;
};

}

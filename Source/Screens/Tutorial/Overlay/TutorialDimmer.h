#pragma once

#include "Motion/Tween.h"
#include "PointerItem.h"

#include <QColor>

class QSGTexture;

namespace OlvexApp {

/// Darkens the screen except for some holes, and blocks all touches except those in one hole.
class TutorialDimmer : public PointerItem
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QColor color MEMBER m_Color)
    /// Of a hole's corners.
    Q_PROPERTY(double radius MEMBER m_Radius)

public:
    struct Hole : Mortal
    {
        /// Where it is now, and where it will come to rest.
        QRectF Area;
        QRectF Goal;
        bool IsActive = false;
        bool IsLeaving = false;
        Tween Movement;
    };

    explicit TutorialDimmer(QQuickItem* parent = nullptr);

    /// Holes are never removed. Those that aren't needed are inactive.
    std::vector<std::unique_ptr<Hole>>& Holes() { return m_Holes; }
    void GrowTo(std::size_t count);
    bool HasActiveHoles() const;
    /// Touches in this hole reach what lies behind it. Without one, all touches are blocked.
    void SetHitTarget(const Hole* hole) { m_HitTarget = hole; }

    bool contains(const QPointF& place) const override;

protected:
    QSGNode* updatePaintNode(QSGNode* node, UpdatePaintNodeData* data) override;

private:
    std::vector<QRectF> DarkAreas() const;

    QColor m_Color = Qt::black;
    double m_Radius = 36;
    std::vector<std::unique_ptr<Hole>> m_Holes;
    const Hole* m_HitTarget = nullptr;
};

}

#pragma once

#include "Component.h"
#include "Event.h"

#include <QImage>
#include <QPointer>

namespace OlvexApp {

/// The icons of a reward, which fly from where it was won to the number that counts it: they spread out, stay
/// in the air for a moment, and dive to their target, one after the other. This one item draws all of them,
/// and is destroyed a second after the first arrival. If the number is hidden meanwhile, because another
/// screen has opened, they arrive at once.
///
///     ScoreParticleObject { size: 80 }
class ScoreParticleObject : public Component
{
    Q_OBJECT
    QML_ELEMENT
    /// How large an icon is.
    Q_PROPERTY(double size MEMBER m_Size)

public:
    explicit ScoreParticleObject(QQuickItem* parent = nullptr);

    Event<> FirstArrived;

    /// `source` is in scene coordinates. The first icon arrives after `seconds`.
    void Fly(const QImage& icon, QPointF source, const QQuickItem* target, int count, double seconds);

protected:
    QSGNode* updatePaintNode(QSGNode* node, UpdatePaintNodeData* data) override;

private:
    struct Icon
    {
        /// Where it hangs before it dives.
        QPointF Rest;
        double Delay;
    };
    struct Pose
    {
        QPointF Place;
        double Scale;
    };

    void OnUpdate() override;
    Pose PoseOf(const Icon& icon) const;

    double m_Size = 76;
    QImage m_Image;
    QPointF m_Source;
    QPointer<const QQuickItem> m_Number;
    QPointF m_Target;
    double m_Seconds = 1;
    double m_Time = 0;
    bool m_HasArrived = false;
    std::vector<Icon> m_Icons;
};

}

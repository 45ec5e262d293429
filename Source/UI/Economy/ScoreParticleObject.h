#pragma once

#include "Component.h"
#include "Event.h"

#include <QImage>

namespace OlvexApp {

/// Gains that fly from where they were won to the number that counts them: they burst out, hang in the air
/// for a moment and dive into their goal, one behind the other. A second after the first, the object is
/// destroyed. All of them are drawn by this one item.
///
///     ScoreParticleObject { icon: "Rewards/Gold"; size: 80 }
class ScoreParticleObject : public Component
{
    Q_OBJECT
    QML_ELEMENT
    /// How large an icon is.
    Q_PROPERTY(double size MEMBER m_Size)

public:
    explicit ScoreParticleObject(QQuickItem* parent = nullptr);

    /// Of the first icon.
    Event<> FirstArrived;

    /// Places are those of the scene. The first icon arrives after so many seconds.
    void Fly(const QImage& icon, QPointF source, QPointF target, int count, double seconds);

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
    QPointF m_Target;
    double m_Seconds = 1;
    double m_Time = 0;
    bool m_HasArrived = false;
    std::vector<Icon> m_Icons;
};

}

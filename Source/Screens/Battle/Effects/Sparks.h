#pragma once

#include "Component.h"
#include "World/Place.h"

#include <QColor>

namespace OlvexApp {

class World;

/// Many small things that fly off a place in the 3D world: sparks, dust, confetti. This one item draws all of
/// them, and stands in its `World` without a `Projection`. Lengths are in units of the world.
///
///     Sparks { spot: goal; colors: [Style.gold]; speed: 6; gravity: 9 }
class Sparks : public Component
{
    Q_OBJECT
    QML_ELEMENT
    /// Those that leave while it moves stay behind as its trail.
    Q_PROPERTY(OlvexApp::Place* spot MEMBER m_Spot)
    Q_PROPERTY(OlvexApp::Sparks::EShape shape MEMBER m_Shape)
    Q_PROPERTY(int count MEMBER m_Count)
    Q_PROPERTY(QList<QColor> colors MEMBER m_Colors)
    Q_PROPERTY(double size MEMBER m_Size)
    /// They begin anywhere within this box around the spot.
    Q_PROPERTY(QVector3D area MEMBER m_Area)
    /// The velocity that all have in common, and how fast they fly apart.
    Q_PROPERTY(QVector3D heading MEMBER m_Heading)
    Q_PROPERTY(double speed MEMBER m_Speed)
    Q_PROPERTY(double gravity MEMBER m_Gravity)
    /// How soon the air stops them.
    Q_PROPERTY(double drag MEMBER m_Drag)
    /// How long each is seen, and how long it takes until the last has left, in seconds.
    Q_PROPERTY(double life MEMBER m_Life)
    Q_PROPERTY(double flow MEMBER m_Flow)
    /// Each spark starts again at the end of its life.
    Q_PROPERTY(bool loops MEMBER m_Loops)

public:
    enum EShape
    {
        /// A light that shrinks.
        Glow,
        /// A soft cloud that grows, and fades with its item.
        Puff,
        /// A sheet of paper that tumbles.
        Sheet
    };
    Q_ENUM(EShape)

    explicit Sparks(QQuickItem* parent = nullptr);

    /// How soon they are drawn back to the spot: see `ParticleReturnToOrigin`.
    double ReturnToOrigin = 0;

protected:
    void OnEnabled() override;
    QSGNode* updatePaintNode(QSGNode* node, UpdatePaintNodeData* data) override;

private:
    struct Spark
    {
        double Birth;
        double Life;
        double Size;
        QVector3D Offset;
        QVector3D Velocity;
        double Turn;
        QVector3D Start = {};
    };

    void OnUpdate() override;
    QMatrix4x4 MatrixOf(const Spark& spark) const;

    Place* m_Spot = nullptr;
    EShape m_Shape = Glow;
    int m_Count = 16;
    QList<QColor> m_Colors;
    double m_Size = 0.25;
    QVector3D m_Area;
    QVector3D m_Heading;
    double m_Speed = 3;
    double m_Gravity = 0;
    double m_Drag = 0;
    double m_Life = 0.4;
    double m_Flow = 0;
    bool m_Loops = false;

    World* m_World = nullptr;
    std::vector<Spark> m_Sparks;
    double m_Time = 0;
    QVector3D m_LastPosition;
};

}

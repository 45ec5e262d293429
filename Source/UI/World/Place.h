#pragma once

#include <QObject>
#include <QQmlEngine>
#include <QQuaternion>
#include <QVector3D>

#include <vector>

namespace OlvexApp {

/// A position, a rotation and a scale in the 3D world: seen from another place or, without one, from the
/// world itself. x goes right, y up, z away from the viewer.
///
///     Place { id: pitch; within: frame; position: Qt.vector3d(0, 35, 0); angles: Qt.vector3d(35, 0, 0) }
class Place : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(OlvexApp::Place* within READ Within WRITE SetWithin NOTIFY moved)
    Q_PROPERTY(QVector3D position READ LocalPosition WRITE SetLocalPosition NOTIFY moved)
    Q_PROPERTY(QVector3D angles READ Angles WRITE SetAngles NOTIFY moved)
    Q_PROPERTY(float size READ LocalScale WRITE SetLocalScale NOTIFY moved)

public:
    explicit Place(QObject* parent = nullptr, Place* within = nullptr);
    ~Place() override;

    Place* Within() const { return m_Within; }
    /// Keeps the local position, rotation and scale, so this place moves in the world.
    void SetWithin(Place* place);
    /// The same, but the place doesn't move in the world.
    void MoveWithin(Place* place);

    // Seen from the place that it is within

    QVector3D LocalPosition() const { return m_Position; }
    void SetLocalPosition(const QVector3D& position);
    QQuaternion LocalRotation() const { return m_Rotation; }
    void SetLocalRotation(const QQuaternion& rotation);
    float LocalScale() const { return m_Scale; }
    void SetLocalScale(float scale);
    /// Sets the local position and rotation back to 0.
    void Rest();

    /// In degrees about x, y and z.
    QVector3D Angles() const { return m_Rotation.toEulerAngles(); }
    void SetAngles(const QVector3D& angles) { SetLocalRotation(QQuaternion::fromEulerAngles(angles)); }

    // In the world

    QVector3D Position() const { return FromHere({}); }
    void SetPosition(const QVector3D& position);
    QQuaternion Rotation() const;
    void SetRotation(const QQuaternion& rotation);
    float Scale() const;

    /// Convert a point from this place's coordinates to the world's, and back.
    QVector3D FromHere(const QVector3D& point) const;
    QVector3D ToHere(const QVector3D& point) const;

signals:
    /// This place, or one that it is within, has moved.
    void moved();

private:
    void NotifyAll();

    Place* m_Within = nullptr;
    std::vector<Place*> m_Inside;
    QVector3D m_Position;
    QQuaternion m_Rotation;
    float m_Scale = 1;
};

}

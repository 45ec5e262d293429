/*
 * Keeps a tree of positions, rotations and uniform scales, each stored relative to the place
 * around it. World values aren't cached: their getters climb the chain of m_Within on each call,
 * and the world setters convert to local values first. The local setters and SetWithin end in
 * NotifyAll when something changes, which also tells the places further inside.
 */
#include "World/Place.h"

namespace OlvexApp {

Place::Place(QObject* parent, Place* within) : QObject(parent) { SetWithin(within); }

Place::~Place()
{
    SetWithin(nullptr);
    // The places inside live on. Their local values stay as they are and now count from the world
    // itself.
    for (Place* const inside : m_Inside) inside->m_Within = nullptr;
}

// A place must not come to lie within itself, directly or through others: NotifyAll and the world
// getters would never end.
void Place::SetWithin(Place* place)
{
    if (place == m_Within) return;
    if (m_Within) std::erase(m_Within->m_Inside, this);
    m_Within = place;
    if (m_Within) m_Within->m_Inside.push_back(this);
    NotifyAll();
}

void Place::MoveWithin(Place* place)
{
    const QVector3D position = Position();
    const QQuaternion rotation = Rotation();
    const float scale = Scale();
    SetWithin(place);
    // A world scale of 6 within a place of scale 2 becomes a local scale of 3.
    m_Scale = place ? scale / place->Scale() : scale;
    SetRotation(rotation);
    SetPosition(position);
}

void Place::SetLocalPosition(const QVector3D& position)
{
    if (position == m_Position) return;
    m_Position = position;
    NotifyAll();
}

void Place::SetLocalRotation(const QQuaternion& rotation)
{
    if (rotation == m_Rotation) return;
    m_Rotation = rotation;
    NotifyAll();
}

void Place::SetLocalScale(float scale)
{
    if (scale == m_Scale) return;
    m_Scale = scale;
    NotifyAll();
}

void Place::Rest()
{
    SetLocalPosition({});
    SetLocalRotation({});
}

void Place::SetPosition(const QVector3D& position)
{
    SetLocalPosition(m_Within ? m_Within->ToHere(position) : position);
}

QQuaternion Place::Rotation() const { return m_Within ? m_Within->Rotation() * m_Rotation : m_Rotation; }

void Place::SetRotation(const QQuaternion& rotation)
{
    SetLocalRotation(m_Within ? m_Within->Rotation().conjugated() * rotation : rotation);
}

float Place::Scale() const { return m_Within ? m_Within->Scale() * m_Scale : m_Scale; }

QVector3D Place::FromHere(const QVector3D& point) const
{
    const QVector3D local = m_Position + m_Rotation.rotatedVector(point * m_Scale);
    return m_Within ? m_Within->FromHere(local) : local;
}

QVector3D Place::ToHere(const QVector3D& point) const
{
    const QVector3D local = m_Within ? m_Within->ToHere(point) : point;
    // Undoes the steps of FromHere in reverse order. With position 10, scale 2 and no rotation, 3
    // goes out as 16 and comes back as (16 - 10) / 2 = 3.
    return m_Rotation.conjugated().rotatedVector(local - m_Position) / m_Scale;
}

void Place::NotifyAll()
{
    emit moved();
    for (Place* const inside : m_Inside) inside->NotifyAll();
}

}

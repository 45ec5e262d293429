#pragma once

#include "Animator.h"
#include "World/Place.h"

#include <QUrl>

namespace OlvexApp {

/// Something flies in a curve from one place of the world to another. An animation plays at both ends. Then
/// the effect destroys itself.
class TargetedAbilityVFX : public Component
{
    Q_OBJECT
    QML_ELEMENT
    // The start, what flies, and the end. Each has a place, and an item or an animator that shows it.
    Q_PROPERTY(OlvexApp::Place* start READ Start CONSTANT)
    Q_PROPERTY(OlvexApp::Place* ball READ Ball CONSTANT)
    Q_PROPERTY(OlvexApp::Place* end READ End CONSTANT)
    /// Must have the state "start".
    Q_PROPERTY(OlvexApp::Animator* startVFX MEMBER m_StartVFX)
    Q_PROPERTY(QQuickItem* ballVFX MEMBER m_BallVFX)
    /// Must have the state "end". Its item is hidden until then.
    Q_PROPERTY(OlvexApp::Animator* endVFX MEMBER m_EndVFX)
    /// Of the flight, in seconds.
    Q_PROPERTY(double duration MEMBER m_Duration)

public:
    static void Play(const QUrl& effectTemplate, QQuickItem* parent, QVector3D start, QVector3D end);

private:
    Place* Start() { return &m_Start; }
    Place* Ball() { return &m_Ball; }
    Place* End() { return &m_End; }
    void Play(QVector3D start, QVector3D end);

    Place m_Start;
    Place m_Ball;
    Place m_End;
    Animator* m_StartVFX = nullptr;
    QQuickItem* m_BallVFX = nullptr;
    Animator* m_EndVFX = nullptr;
    double m_Duration = 1;
};

}

#pragma once

#include "Component.h"

namespace OlvexApp {

/// Draws all `Sparks` of its object back to their spot, so much of the way in a second:
/// `ParticleReturnToOrigin { speed: 8 }`.
class ParticleReturnToOrigin : public Behaviour
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(double speed MEMBER m_Speed)

protected:
    void OnStarted() override;

private:
    double m_Speed = 2;
};

}

#pragma once

#include "Component.h"

namespace OlvexApp {

/// Pulls the particles of all `Sparks` items in its object back to their `spot`. The higher the speed, the
/// sooner they are there: `ParticleReturnToOrigin { speed: 8 }`.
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

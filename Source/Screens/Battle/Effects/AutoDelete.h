#pragma once

#include "Component.h"

namespace OlvexApp {

/// Destroys its parent object after some seconds: `AutoDelete { seconds: 0.8 }`.
class AutoDelete : public Behaviour
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(double seconds MEMBER m_Seconds)

protected:
    void OnStarted() override;

private:
    double m_Seconds = 1;
};

}

#pragma once

#include "Component.h"

namespace OlvexApp {

/// A child of every rectangle that darkens the screen. When the rectangle is hidden or destroyed, a dusk
/// takes its place, so that the screen becomes bright softly.
class ShadeLift : public Behaviour
{
    Q_OBJECT
    QML_ELEMENT

protected:
    void OnDisabled() override;

private:
    void OnLateUpdate() override;

    /// In the last frame: animators have already restored what they had moved and faded.
    QRectF m_Area;
    double m_Darkness = 0;
};

}

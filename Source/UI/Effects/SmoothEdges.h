#pragma once

#include "App.h"
#include "Component.h"

namespace OlvexApp {

/// Smooths the edges of everything on the screen while it is visible itself. That is expensive, so only parts
/// on which cards turn in 3D contain one.
class SmoothEdges : public Behaviour
{
    Q_OBJECT
    QML_ELEMENT

protected:
    void OnEnabled() override
    {
        if (s_Visible++ == 0) App::SetAntiAliasing(true);
    }
    void OnDisabled() override
    {
        if (--s_Visible == 0) App::SetAntiAliasing(false);
    }

private:
    static inline int s_Visible = 0;
};

}

#pragma once

#include "Animator.h"

namespace OlvexApp {

/// Stands behind an object's animator and keeps its first state in step with that of all others like it,
/// whenever they appear.
class AnimationTimeSync : public Behaviour
{
    Q_OBJECT
    QML_ELEMENT

protected:
    void OnEnabled() override;
};

}

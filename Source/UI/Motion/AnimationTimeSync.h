#pragma once

#include "Animator.h"

namespace OlvexApp {

/// Stands after an object's animator, and plays its first state in step with all others like it, whenever
/// each of them appears.
class AnimationTimeSync : public Behaviour
{
    Q_OBJECT
    QML_ELEMENT

protected:
    void OnEnabled() override;
};

}

#pragma once

#include "Animator.h"

namespace OlvexApp {

/// Plays the first state of its parent's animator in step with all other animators that have such a child,
/// even if they appeared at different times. It must be declared after the animator.
class AnimationTimeSync : public Behaviour
{
    Q_OBJECT
    QML_ELEMENT

protected:
    void OnEnabled() override;
};

}

/*
 * Starts the current state at the point that the shared frame clock dictates, so equal state
 * lengths give equal positions.
 */
#include "Motion/AnimationTimeSync.h"

#include "Frames.h"
#include "SceneSearch.h"

#include <cmath>

namespace OlvexApp {

void AnimationTimeSync::OnEnabled()
{
    Animator* const animator = ComponentOf<Animator>(Host());
    // At time 7.5 with a state of 2 seconds this is 3.75 loops, so play begins at 0.75 of the
    // state.
    const double loops = Frames::Time() / animator->StateLength();
    animator->Play(animator->CurrentState(), loops - std::floor(loops));
}

}

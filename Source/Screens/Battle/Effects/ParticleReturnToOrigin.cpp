/*
 * Copies its speed to the host's Sparks once at the start; later changes don't reach them.
 */
#include "Battle/Effects/ParticleReturnToOrigin.h"

#include "Battle/Effects/Sparks.h"
#include "Layout/MiscHelper.h"

namespace OlvexApp {

void ParticleReturnToOrigin::OnStarted()
{
    MiscHelper::ForeachComponent<Sparks>(Host(),
                                         [this](Sparks* sparks) { sparks->ReturnToOrigin = m_Speed; });
}

}

/*
 * Runs a tween that only waits, and then destroys the host object.
 */
#include "Battle/Effects/AutoDelete.h"

#include "Motion/Tween.h"
#include "Scene.h"

namespace OlvexApp {

void AutoDelete::OnStarted()
{
    const auto end = [this] { Destroy(Host()); };
    Tween::Create().SetDependency(this).Wait(m_Seconds).Call({this, end}).Play();
}

}

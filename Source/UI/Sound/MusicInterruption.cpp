#include "Sound/MusicInterruption.h"

#include "Sound/SoundManager.h"

namespace OlvexApp {

MusicInterruption::MusicInterruption()
{
    SoundManager* const manager = SoundManager::Instance();
    if (!manager) return;
    manager->BeginInterruption();
    m_End = {manager, &SoundManager::EndInterruption};
}

}

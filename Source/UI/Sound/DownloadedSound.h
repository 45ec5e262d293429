#pragma once

#include "Sound/SoundAssetBundle.h"
#include "Sound/SoundManager.h"

namespace OlvexApp {

/// One of the downloaded sounds, or null until they have been downloaded:
///
///     DownloadedSound(&SoundAssetBundle::BattleBallSounds, &BattleBallSounds::GoalSound)
template <class Set>
SharedSound DownloadedSound(Set SoundAssetBundle::*set, SharedSound Set::*sound)
{
    const auto bundle = SoundManager::Instance() ? SoundManager::Instance()->GetSoundAssetBundle() : nullptr;
    return bundle ? bundle.get()->*set.*sound : nullptr;
}

template <class Set>
void PlayDownloadedSound(Set SoundAssetBundle::*set, SharedSound Set::*sound)
{
    if (const SharedSound found = DownloadedSound(set, sound)) found->Play();
}

}

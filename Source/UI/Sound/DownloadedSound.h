#pragma once

#include "Sound/SoundAssetBundle.h"
#include "Sound/SoundManager.h"

namespace OlvexApp {

/// One of the sounds in the bundles, or null until a login has loaded them:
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

#pragma once

#include "Sound/SoundAssetBundle.h"
#include "Sound/SoundManager.h"

namespace OlvexApp {

/// One of the sounds in the bundles, or null until a login has loaded them:
///
///     BundleSound(&SoundAssetBundle::BattleBallSounds, &BattleBallSounds::GoalSound)
template <class Set>
SharedSound BundleSound(Set SoundAssetBundle::*set, SharedSound Set::*sound)
{
    const auto bundle = SoundManager::Instance() ? SoundManager::Instance()->GetSoundAssetBundle() : nullptr;
    return bundle ? bundle.get()->*set.*sound : nullptr;
}

template <class Set>
void PlayBundleSound(Set SoundAssetBundle::*set, SharedSound Set::*sound)
{
    if (const SharedSound found = BundleSound(set, sound)) found->Play();
}

}

#include "Economy/ResourceAnimationSettings.h"

#include "Settings/Assets.h"
#include "Settings/GlobalData.h"

namespace OlvexApp {

const ResourceAnimationSettings& ResourceAnimationSettings::Singleton()
{
    static const auto settings =
        Assets::ReadSettings<ResourceAnimationSettings>(GlobalData::Get().ResourceAnimationSettings);
    return settings;
}

float ResourceAnimationSettings::Duration()
{
    return Singleton().resourceValueUpdateDuration + Singleton().maxMoveDuration;
}

const std::vector<ResourceAnimationSettings::AnimationThreshold>&
ResourceAnimationSettings::GetAnimationThresholdSetting(EScoreElement element)
{
    const auto* const thresholds = Singleton().AnimationThresholdOverride.Find(element);
    return thresholds ? *thresholds : Singleton().DefaultAnimationThreshold;
}

int ResourceAnimationSettings::GetCountForScore(EScoreElement element, int score)
{
    const auto& thresholds = GetAnimationThresholdSetting(element);
    int count = thresholds.front().Count;
    for (const AnimationThreshold& threshold : thresholds)
        if (threshold.Score <= score) count = threshold.Count;
    return count;
}

}

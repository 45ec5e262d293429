#pragma once

#include "Economy/EconomyEnumerations.h"
#include "OrderedMap.h"
#include "Settings/AnimationCurve.h"
#include "Settings/ETweenCurve.h"

#include <boost/describe/class.hpp>

#include <QString>

#include <vector>

namespace OlvexApp {

/// How rewards fly to the bar that counts them. The values come from an asset, which the global settings
/// name. Times are in seconds, lengths in the coordinates of the UI.
struct ResourceAnimationSettings
{
    /// A reward of at least `Score` is shown as `Count` icons.
    struct AnimationThreshold
    {
        int Score = 0;
        int Count = 1;
    };

    /// The document is read on first use.
    static const ResourceAnimationSettings& Singleton();

    /// From the start of an icon to the end of the counting, in seconds.
    static float Duration();
    /// In ascending order.
    static const std::vector<AnimationThreshold>& GetAnimationThresholdSetting(EScoreElement element);
    static int GetCountForScore(EScoreElement element, int score);

    // For `ResourceGatherEffect`, whose icons fly one by one

    /// The address of a template.
    QString animObjectTemplate;
    float moveDelay = 0.35f;

    // For `ScoreParticleObject`, whose icons fly as a swarm. `destinationRadius`, `maxSpeed` and `movement`
    // have no effect.

    float particleLifeTimeMax = 3;
    float particleLifeTimeMin = 1;
    float particleMoveDelay = 0.1f;
    float destinationRadius = 0;
    float maxSpeed = 0;
    int movement = 0;
    AnimationCurve animationCurve;

    // Both

    int resourceValueUpdateDuration = 2;
    float battleRewardAnimDelayBefore = 0.35f;
    float battleRewardAnimDelayAfter = 0.5f;
    std::vector<AnimationThreshold> DefaultAnimationThreshold{{}};
    OrderedMap<EScoreElement, std::vector<AnimationThreshold>> AnimationThresholdOverride;
    float spawnDelay = 0.1f;

    // Only for `ResourceGatherEffect`

    float positionVariance = 100;
    QString spawnAnimationName = "SpawnAnimation";
    QString destinationAnimationName = "DestinationAnimation";
    float minMoveDuration = 1;
    float maxMoveDuration = 1.75f;
    AnimationCurve offsetCurve;
    AnimationCurve moveCurve;
    AnimationCurve scaleCurve;
    float curveOffset = -300;
    float moveScale = 1.5f;
    float edgeDistance = 150;
    float normalizedDestinationEdgeCheck = 0.6f;
};
BOOST_DESCRIBE_STRUCT(ResourceAnimationSettings::AnimationThreshold, (), (Score, Count))
BOOST_DESCRIBE_STRUCT(ResourceAnimationSettings, (),
                      (animObjectTemplate, moveDelay, particleLifeTimeMax, particleLifeTimeMin,
                       particleMoveDelay, destinationRadius, maxSpeed, movement, animationCurve,
                       resourceValueUpdateDuration, battleRewardAnimDelayBefore, battleRewardAnimDelayAfter,
                       DefaultAnimationThreshold, AnimationThresholdOverride, spawnDelay, positionVariance,
                       spawnAnimationName, destinationAnimationName, minMoveDuration, maxMoveDuration,
                       offsetCurve, moveCurve, scaleCurve, curveOffset, moveScale, edgeDistance,
                       normalizedDestinationEdgeCheck))

}

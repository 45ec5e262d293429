#pragma once

#include "Contracts/EventData.h"
#include "OrderedMap.h"
#include "Settings/AnimationCurve.h"
#include "Settings/ETweenCurve.h"

namespace OlvexApp {

/// How the `BattleEventQueue` knows that an event has been shown, so that it can show the next one.
enum class BattleEventPerformType
{
    /// The event isn't queued. It is shown as soon as it arrives, also while another one is being shown.
    Immediate = 0,
    /// At once.
    NoWait = 1,
    /// When the board calls `BattleEventQueue::OnEventPerformed`, for example at the end of an animation.
    AnimationFinish = 2,
    /// After `WaitValue` seconds.
    Duration = 3,
    /// Works like `AnimationFinish`.
    AnimationPercentage = 4
};
BOOST_DESCRIBE_ENUM(BattleEventPerformType, Immediate, NoWait, AnimationFinish, Duration, AnimationPercentage)

/// The designers' settings for the battle screen. They come from the asset that the global settings name as
/// `BattleViewSetting`. Times are in seconds.
struct BattleSettings
{
    struct EventPerformSetting
    {
        BattleEventPerformType PerformType = BattleEventPerformType::AnimationFinish;
        float WaitValue = 1;
    };

    /// The document is read on first use.
    static BattleSettings& Get();

    /// An event that is not in the list doesn't hold up the next.
    EventPerformSetting GetPerformSetting(BattleEngine::EventType eventType) const;

    // The field and its slots follow the ball.

    float CameraMoveDelay = 0.5f;
    float CameraMoveDuration = 0.5f;
    ETweenCurve CameraMoveCurve = ETweenCurve::EaseInOut;
    float SlotMoveDuration = 0.5f;
    ETweenCurve SlotMoveCurve = ETweenCurve::EaseInOut;

    float GroundCardScale = 24;

    // A card's numbers at their base value, below it and above it.

    QString WhiteColor = "#FFFFFF";
    QString RedColor = "#FF0404";
    QString GreenColor = "#23D700";

    /// How late a message of the moderator may be before the state is loaded again.
    float ServerMessagedMissTimeout = 0.1f;

    // A card flies from the deck to the hand. Those that are drawn together leave one after the other.

    float DrawCardAnimDuration = 2;
    float DrawCardAnimBatchDelay = 0.15f;
    /// Three curves: for x, y and z.
    std::vector<AnimationCurve> DrawCardPositionCurves;
    AnimationCurve DrawCardRotationCurve;
    AnimationCurve DrawCardScaleCurve;

    OrderedMap<BattleEngine::EventType, EventPerformSetting> EventPerformSettings;
};
BOOST_DESCRIBE_STRUCT(BattleSettings::EventPerformSetting, (), (PerformType, WaitValue))
BOOST_DESCRIBE_STRUCT(BattleSettings, (),
                      (CameraMoveDelay, CameraMoveDuration, CameraMoveCurve, SlotMoveDuration, SlotMoveCurve,
                       GroundCardScale, WhiteColor, RedColor, GreenColor, ServerMessagedMissTimeout,
                       DrawCardAnimDuration, DrawCardAnimBatchDelay, DrawCardPositionCurves,
                       DrawCardRotationCurve, DrawCardScaleCurve, EventPerformSettings))

}

#pragma once

#include "Contracts/EventData.h"
#include "OrderedMap.h"

namespace OlvexApp {

/// When an event of a battle has been shown, so that the next may follow.
enum class BattleEventPerformType
{
    /// Shown as soon as it comes, whatever else is being shown.
    Immediate = 0,
    NoWait = 1,
    /// When the board says so, at the end of an animation or at a moment of its choice.
    AnimationFinish = 2,
    /// After `WaitValue` seconds.
    Duration = 3,
    AnimationPercentage = 4
};

/// What designers decide about the course of a battle: the asset that the global settings name as
/// `BattleViewSetting`. The board reads its own timings there.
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

    /// How many seconds a message of the moderator may be late before the state is loaded anew.
    float ServerMessagedMissTimeout = 0.1f;
    OrderedMap<BattleEngine::EventType, EventPerformSetting> EventPerformSettings;
};
BOOST_DESCRIBE_STRUCT(BattleSettings::EventPerformSetting, (), (PerformType, WaitValue))
BOOST_DESCRIBE_STRUCT(BattleSettings, (), (ServerMessagedMissTimeout, EventPerformSettings))

}

#pragma once

#include "Task.h"

#include <QString>

#include <functional>
#include <set>

namespace OlvexApp {

/// What the rest of the client may know of the tutorial, and ask of it. Only the `TutorialManager` sets this:
/// without one, the flags are false and the functions are empty.
struct TutorialFlags
{
    /// A scenario of the tutorial is running. It answers the client instead of the server.
    static inline bool Running = false;
    /// The scenario is skipping the steps that the player has already done.
    static inline bool SkippingToCheckpoint = false;
    /// Steps that only prepare the next ones are running. They aren't animated.
    static inline bool RunningInitSteps = false;
    /// The states at which a duel pauses while the coach speaks, as numbers of `ESkillFlipPopupState`.
    static inline std::set<int> SkillFlipStatesToPause;
    /// Plays another sound instead of the usual one at the start of a battle's intro. Nothing sets it yet.
    static inline std::function<void()> PlayBattleIntroSound;
    /// Starts the next lesson that the player hasn't finished. False if there is none: then the home screen
    /// comes next.
    static inline std::function<Task<bool>()> TryStartTutorial;
    /// Plays a scenario once more, by its name. The player's progress stays as it is.
    static inline std::function<void(const QString&)> ReplayScenario;
    /// Leaves a scenario that is only replayed, for the home screen. Does nothing in a real lesson.
    static inline std::function<void()> LeaveReplay;
    /// For developers: ends the whole tutorial, as if the player had finished it.
    static inline std::function<void()> SkipTutorial;
};

}

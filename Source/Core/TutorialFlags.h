#pragma once

#include "Task.h"

#include <QString>

#include <functional>
#include <set>

namespace OlvexApp {

/// What everybody may know of the tutorial, and ask of it. Its manager sets all of this; until there is one,
/// the flags are false and nobody answers.
struct TutorialFlags
{
    /// A scenario takes the place of the server.
    static inline bool Running = false;
    /// It is being brought forward to where the player left it.
    static inline bool SkippingToCheckpoint = false;
    /// It sets the scene for its next step.
    static inline bool RunningInitSteps = false;
    /// The moments at which a duel waits for the coach, by their numbers.
    static inline std::set<int> SkillFlipStatesToPause;
    /// Takes the place of the sound with which a battle's intro opens.
    static inline std::function<void()> PlayBattleIntroSound;
    /// Begins what the player still has to learn. False when that is nothing: then home comes next.
    static inline std::function<Task<bool>()> TryStartTutorial;
    /// Plays a scenario once more, by its name. The player's progress stays as it is.
    static inline std::function<void(const QString&)> ReplayScenario;
    /// Leads home from a scenario that is only played once more. The real lessons go on.
    static inline std::function<void()> LeaveReplay;
    /// For developers: as if the player had learned everything.
    static inline std::function<void()> SkipTutorial;
};

}

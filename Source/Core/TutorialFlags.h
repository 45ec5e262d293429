#pragma once

#include <QString>

#include <functional>
#include <set>

namespace OlvexApp {

/// What everybody may know of the tutorial. Its manager sets them; all are false until there is one.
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
    /// Plays a scenario once more, by its name. The player's progress stays as it is.
    static inline std::function<void(const QString&)> ReplayScenario;
};

}

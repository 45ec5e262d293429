#pragma once

#include "Account/UserProfileDouble.h"
#include "Tutorial/Battle/TutorialBattleChannels.h"
#include "Tutorial/Battle/TutorialBattleInteractor.h"
#include "Tutorial/Scenario/LessonCards.h"

#include <QMap>
#include <QVariantMap>

namespace OlvexApp {

class TutorialUI;

/// What the steps of a running scenario share.
struct TutorialGameContext
{
    /// Key of the `Bag`: how often the player has passed the ball.
    static constexpr char PassCountKey[] = "BallPass";
    /// Key of the `Bag`: goal scorers to exchange, from the old card's id to the new one's.
    static constexpr char GoalScorerChangeKey[] = "SkillFlipMainCards";
    using GoalScorerChanges = QMap<int, int>;

    int BagPassCount() const { return Bag.value(PassCountKey).toInt(); }
    GoalScorerChanges BagGoalScorerChanges() const
    {
        return Bag.value(GoalScorerChangeKey).value<GoalScorerChanges>();
    }

    OlvexApp::TutorialUI* TutorialUI = nullptr;

    // The last scenario has none of these: it plays with the real player.

    /// The copy of the player that the scenario may change.
    std::unique_ptr<UserProfile::UserProfileDouble> ProfileDouble;
    std::optional<LessonCards> Cards;
    std::shared_ptr<TutorialBattleInteractor> BattleState;
    std::shared_ptr<OlvexApp::TutorialBattleRunnerChannel> TutorialBattleRunnerChannel;

    /// What one step leaves for another.
    QVariantMap Bag;
};

}

/*
 * Puts a reward on the road: it keeps the score and the reached state itself and leaves the rest
 * to a nested reward view.
 */
#pragma once

#include "Progression/Roads/RewardView.h"
#include "Progression/Roads/RoadProgressItemBase.h"

namespace OlvexApp {

/// A reward at its place on the road.
class RoadRewardView : public RoadProgressItemBase
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(OlvexApp::RewardView* rewardView MEMBER m_RewardView)
    Q_PROPERTY(int score MEMBER m_Score NOTIFY bound)
    /// The player's best score has reached it.
    Q_PROPERTY(bool reached MEMBER m_IsReached NOTIFY bound)

public:
    void Bind(const std::shared_ptr<IRoadItemViewModel>& item) override
    {
        // The cast isn't checked. It relies on the list making this view for rewards only.
        const auto reward = std::static_pointer_cast<RewardViewModel>(item);
        m_Score = reward->Score();
        m_IsReached = reward->ScoreUnlocked;
        // The template must have set `rewardView` before the first bind.
        m_RewardView->Bind(reward);
        emit bound();
    }

signals:
    void bound();

private:
    RewardView* m_RewardView = nullptr;
    int m_Score = 0;
    bool m_IsReached = false;
};

}

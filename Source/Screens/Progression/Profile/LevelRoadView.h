#pragma once

#include "Progression/Roads/RoadViewBase.h"

namespace OlvexApp {

/// The road of the player's levels. Each level shows its own rewards.
class LevelRoadView : public RoadViewBase<UserLevelDTO>
{
    Q_OBJECT
    QML_ELEMENT
    /// Scrolls up to the next level that unlocks something. Hidden when there is none.
    Q_PROPERTY(QQuickItem* nextFeatureButton MEMBER m_NextFeatureButton)
    /// What each row of rewards and of packs adds to a level's height.
    Q_PROPERTY(double levelRewardHeight MEMBER m_LevelRewardHeight)
    Q_PROPERTY(double levelPacksHeight MEMBER m_LevelPacksHeight)

public:
    int GetFirstClaimableRewardItemIndex() const override;
    Q_INVOKABLE void JumpToNextFeature();

protected:
    void OnCreated() override;
    void OnEnabled() override;
    RoadItems InitializeRoadItems(RoadItems items) const override;
    double HeightOf(const IRoadItemViewModel& item) const override;

private:
    void UpdateNextFeatureButton();

    QQuickItem* m_NextFeatureButton = nullptr;
    double m_LevelRewardHeight = 0;
    double m_LevelPacksHeight = 0;
    /// -1 when there is none.
    int m_NextFeatureItemIndex = -1;
};

}

#pragma once

#include "Lists/CollectionView.h"
#include "Progression/Roads/RewardView.h"
#include "Progression/Roads/RoadLevelViewBase.h"

namespace OlvexApp {

/// A card pack that a level unlocks.
class LevelRoadUnlockableFeature : public Component
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(OlvexApp::PackFace pack MEMBER m_Pack NOTIFY changed)
    Q_PROPERTY(bool unlocked MEMBER m_IsUnlocked NOTIFY changed)

public:
    void Init(const CardSetDtoExtended& pack, bool unlocked);

signals:
    void changed();

private:
    PackFace m_Pack;
    bool m_IsUnlocked = false;
};

class LevelRoadRewards : public CollectionView<RewardView>
{
    Q_OBJECT
    QML_ELEMENT
};

class LevelRoadUnlockables : public CollectionView<LevelRoadUnlockableFeature>
{
    Q_OBJECT
    QML_ELEMENT
};

/// A level at its place on the road, with all that it brings.
class LevelRoadLevelView : public RoadLevelViewBase
{
    Q_OBJECT
    QML_ELEMENT
    /// The level unlocks card packs.
    Q_PROPERTY(bool isSpecial MEMBER m_IsSpecial NOTIFY bound)
    Q_PROPERTY(int packsInRow READ PacksInRow CONSTANT)
    Q_PROPERTY(OlvexApp::LevelRoadRewards* rewards MEMBER m_Rewards)
    Q_PROPERTY(OlvexApp::LevelRoadUnlockables* unlockables MEMBER m_Unlockables)
    Q_PROPERTY(QQmlComponent* unlockableTemplate MEMBER m_UnlockableTemplate)

public:
    static constexpr int PacksInRow() { return 3; }

    void Bind(const std::shared_ptr<IRoadItemViewModel>& item) override;

private:
    bool m_IsSpecial = false;
    LevelRoadRewards* m_Rewards = nullptr;
    LevelRoadUnlockables* m_Unlockables = nullptr;
    QQmlComponent* m_UnlockableTemplate = nullptr;
};

}

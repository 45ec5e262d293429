#pragma once

#include "Lists/RecyclingCollectionView.h"
#include "Progression/Roads/RoadProgressItemBase.h"

namespace OlvexApp {

/// The items of a road, the first one at the bottom. Item indices count from there, rows from the top.
class RecyclingRoadItemCollectionView : public RecyclingCollectionView<RoadProgressItemBase>
{
    Q_OBJECT
    QML_ANONYMOUS
    Q_PROPERTY(QQmlComponent* levelTemplate MEMBER m_LevelTemplate)
    Q_PROPERTY(QQmlComponent* rewardTemplate MEMBER m_RewardTemplate)
    /// Without one, all rewards look alike.
    Q_PROPERTY(QQmlComponent* smallRewardTemplate MEMBER m_SmallRewardTemplate)
    Q_PROPERTY(double levelHeight MEMBER m_LevelHeight)
    Q_PROPERTY(double rewardHeight MEMBER m_RewardHeight)
    Q_PROPERTY(double smallRewardHeight MEMBER m_SmallRewardHeight)

public:
    using RoadItems = std::vector<std::shared_ptr<IRoadItemViewModel>>;

    const RoadItems& Items() const { return m_Items; }

    double GetItemToContentEndInset(int itemIndex, double pivot = 0) const override;
    void SmoothScrollTo(int itemIndex, double seconds, double normalizedOffsetFromViewportStart = 0,
                        double normalizedPositionOfItemPivotToUse = 0) override;

protected:
    /// Replaces the items. Those that the player sees stay in their place.
    void UpdateViewModels(RoadItems items);

    int GetReversedIndex(int index) const { return ItemCount() - 1 - index; }
    /// The highest item in sight, or -1.
    int HighestInSight() const;
    static bool IsReward(const IRoadItemViewModel& item);
    virtual double HeightOf(const IRoadItemViewModel& item) const;

private:
    QQmlComponent* TemplateOf(int row) const override;
    double SizeOf(int row) const override;
    std::int64_t IdOf(int row) const override;
    void UpdateViewsHolder(const ViewHolder& holder) override;

    const std::shared_ptr<IRoadItemViewModel>& ItemIn(int row) const
    {
        return m_Items[std::size_t(GetReversedIndex(row))];
    }
    bool FitsInto(const RoadItems& items) const;
    bool IsSmall(const IRoadItemViewModel& item) const;

    QQmlComponent* m_LevelTemplate = nullptr;
    QQmlComponent* m_RewardTemplate = nullptr;
    QQmlComponent* m_SmallRewardTemplate = nullptr;
    double m_LevelHeight = 0;
    double m_RewardHeight = 0;
    double m_SmallRewardHeight = 0;
    RoadItems m_Items;
};

}

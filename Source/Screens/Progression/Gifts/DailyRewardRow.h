#pragma once

#include "Lists/CollectionView.h"
#include "Progression/Gifts/DailyRewardView.h"
#include "Task.h"

namespace OlvexApp {

/// Today's rewards in the shop. When the day is over, the next ones come by themselves.
class DailyRewardRow : public CollectionView<DailyRewardView>
{
    Q_OBJECT
    QML_ELEMENT

protected:
    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;

private:
    void UpdateView();
    void Draw();
    void FollowDay(int);
    Task<> LoadNextDay();

    bool m_IsLoading = false;
};

}

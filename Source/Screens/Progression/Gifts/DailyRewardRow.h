#pragma once

#include "Lists/CollectionView.h"
#include "Progression/Gifts/DailyRewardView.h"
#include "Routine.h"

namespace OlvexApp {

/// Today's rewards in the shop. When the day ends, it loads the next ones.
class DailyRewardRow : public CollectionView<DailyRewardView>
{
    Q_OBJECT
    QML_ELEMENT
    /// Says when the next ones come. Empty while they load, or if the server never says it.
    Q_PROPERTY(QString nextGifts MEMBER m_NextGifts NOTIFY secondPassed)

signals:
    void secondPassed();

protected:
    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;

private:
    void UpdateView();
    void Draw();
    void FollowDay(int);
    void ShowTimeLeft();
    Routine LoadNextDay();

    RoutineHandle m_Loading;
    QString m_NextGifts;
};

}

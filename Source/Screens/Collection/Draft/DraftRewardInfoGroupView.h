#pragma once

#include "Component.h"
#include "Events/DraftEvent.h"

#include <QQmlComponent>

namespace OlvexApp {

/// The rewards for a range of ranks.
class DraftRewardInfoGroupView : public Component
{
    Q_OBJECT
    QML_ELEMENT
    /// Decides the group's colour: 0 and 1 for the first two groups, 2 for the others.
    Q_PROPERTY(int header MEMBER m_Header NOTIFY changed)
    Q_PROPERTY(QString title MEMBER m_Title NOTIFY changed)
    /// Makes a `SimpleRewardView`.
    Q_PROPERTY(QQmlComponent* rewardViewTemplate MEMBER m_RewardViewTemplate)
    Q_PROPERTY(QQuickItem* rewardsRoot MEMBER m_RewardsRoot)

public:
    void Init(const DraftRewardGroup& data, int index);

signals:
    void changed();

private:
    int m_Header = 0;
    QString m_Title;
    QQmlComponent* m_RewardViewTemplate = nullptr;
    QQuickItem* m_RewardsRoot = nullptr;
};

}

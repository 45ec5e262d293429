#pragma once

#include "Manager/Popup.h"
#include "Widgets/BaseButton.h"

#include <QQmlComponent>

namespace OlvexApp {

/// The rewards of the current draft event, from the first rank down.
class DraftRewardInfoPopup : public Popup
{
    Q_OBJECT
    QML_ELEMENT
    /// Makes a `DraftRewardInfoGroupView`.
    Q_PROPERTY(QQmlComponent* rewardGroupViewTemplate MEMBER m_RewardGroupViewTemplate)
    Q_PROPERTY(QQuickItem* rewardGroupsRoot MEMBER m_RewardGroupsRoot)

public:
    static DraftRewardInfoPopup* Open();

private:
    void Init();

    QQmlComponent* m_RewardGroupViewTemplate = nullptr;
    QQuickItem* m_RewardGroupsRoot = nullptr;
};

}

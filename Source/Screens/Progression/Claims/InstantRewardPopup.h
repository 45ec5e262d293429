#pragma once

#include "Manager/AwaitedPopup.h"
#include "Progression/Claims/ResourceRewards.h"

namespace OlvexApp {

/// The player gets the idle income of some hours at once.
class InstantRewardPopup : public AwaitedPopup
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString duration MEMBER m_Duration NOTIFY filled)
    Q_PROPERTY(OlvexApp::ResourceRewards* rewards MEMBER m_Rewards)

public:
    static Task<bool> Open(int minutes, const ResourceAmounts& rewards);

signals:
    void filled();

private:
    QString m_Duration;
    ResourceRewards* m_Rewards = nullptr;
};

}

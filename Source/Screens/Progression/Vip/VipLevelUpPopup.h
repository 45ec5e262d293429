#pragma once

#include "Animator.h"
#include "Progression/Roads/CelebrationPopup.h"

namespace OlvexApp {

/// Redeemed cards have brought a new VIP level. The template's timeline has the states "Normal" and
/// "FirstLevel", and calls the steps below when their time has come.
class VipLevelUpPopup : public CelebrationPopup
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(OlvexApp::Animator* timeline MEMBER m_Timeline)
    /// The number on the crown.
    Q_PROPERTY(int mainLevel MEMBER m_MainLevel NOTIFY changed)
    /// The level's name below the crown, which changes a little later than the number.
    Q_PROPERTY(QString levelName MEMBER m_LevelName NOTIFY changed)

public:
    /// The road's first level is VIP 0.
    static Task<bool> Open(int roadLevelNumber);

    // The steps, in their order

    Q_INVOKABLE void ShowNewMainLevel();
    Q_INVOKABLE void ShowNewImprovementsLevel();

signals:
    void changed();

private:
    Task<bool> Init(int level);

    Animator* m_Timeline = nullptr;
    int m_MainLevel = 0;
    QString m_LevelName;
    int m_LevelNumber = 0;
};

}

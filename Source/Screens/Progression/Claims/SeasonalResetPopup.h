#pragma once

#include "Manager/AwaitedPopup.h"

namespace OlvexApp {

/// Tells the player that a new season has begun, and with how many trophies they start.
class SeasonalResetPopup : public AwaitedPopup
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int newTrophy MEMBER m_NewTrophy NOTIFY filled)

public:
    static Task<bool> Open(int newTrophy);

    void Close() override;

signals:
    void filled();

private:
    int m_NewTrophy = 0;
};

}

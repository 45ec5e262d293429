#pragma once

#include <QDBusUnixFileDescriptor>
#include <QObject>

namespace OlvexApp {

/// What a desktop knows about its player: nobody plays while the screen is locked or the machine sleeps.
/// Without D-Bus, the player never leaves.
class DesktopSession : public QObject
{
    Q_OBJECT

public:
    DesktopSession();

signals:
    void playerLeft(bool isAway);

private slots:
    void FollowLock(bool isLocked);
    void FollowSleep(bool isAsleep);

private:
    void DelaySleep();

    bool m_IsLocked = false;
    bool m_IsAsleep = false;
    /// While it is open, the machine waits a few seconds with its sleep. Otherwise the game might learn of it
    /// only after waking, and take a night for a moment.
    QDBusUnixFileDescriptor m_SleepDelay;
};

}

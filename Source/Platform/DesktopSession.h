#pragma once

#include <QDBusUnixFileDescriptor>
#include <QObject>

namespace OlvexApp {

class GameWindow;

/// Connects the game with the player's desktop. The screen stays on while the game is played, and the game
/// pauses while the screen is locked or the machine sleeps. Without D-Bus, nothing of it happens.
class DesktopSession : public QObject
{
    Q_OBJECT

public:
    /// False if a game with the same data is running already. That one has come to the front then.
    static bool IsFirst(GameWindow& window);

    /// The window must outlive the session.
    explicit DesktopSession(GameWindow& window);

private slots:
    void FollowLock(bool isLocked);
    void FollowSleep(bool isAsleep);

private:
    void DelaySleep();

    GameWindow& m_Window;
    bool m_IsLocked = false;
    bool m_IsAsleep = false;
    /// While it is open, the machine waits a few seconds with its sleep. Otherwise the game might learn of it
    /// only after waking, and take a night for a moment.
    QDBusUnixFileDescriptor m_SleepDelay;
};

}

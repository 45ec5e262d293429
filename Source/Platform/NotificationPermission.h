#pragma once

#include <QtGlobal>

#ifdef Q_OS_ANDROID
#include <private/qandroidextras_p.h>
#endif

namespace OlvexApp {

/// Asks the player, where the system wants that, whether the game may post notifications. The system itself
/// remembers the answer.
class NotificationPermission
{
public:
    NotificationPermission();
    bool IsPending() const;

private:
#ifdef Q_OS_ANDROID
    QFuture<QtAndroidPrivate::PermissionResult> m_Answer;
#endif
};

}

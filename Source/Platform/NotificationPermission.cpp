/*
 * Requests Android's notification permission on construction and polls a future for the answer;
 * elsewhere, nothing is ever pending.
 */
#include "NotificationPermission.h"

namespace OlvexApp {

#ifdef Q_OS_ANDROID

NotificationPermission::NotificationPermission()
    : m_Answer(QtAndroidPrivate::requestPermission(QStringLiteral("android.permission.POST_NOTIFICATIONS")))
{}

// Also false after a refusal: only the request has to be finished.
bool NotificationPermission::IsPending() const { return !m_Answer.isFinished(); }

#else

NotificationPermission::NotificationPermission() = default;

bool NotificationPermission::IsPending() const { return false; }

#endif

}

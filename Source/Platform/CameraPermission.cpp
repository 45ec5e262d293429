/*
 * Asks Android for the camera and turns its reply into one of three answers; other platforms grant
 * it at once.
 */
#include "CameraPermission.h"

#ifdef Q_OS_ANDROID
#include "FrameWait.h"

#include <QCoreApplication>
#include <QJniObject>

#include <private/qandroidextras_p.h>
#endif

namespace OlvexApp {

#ifdef Q_OS_ANDROID

static bool IsAuthorized(const QFuture<QtAndroidPrivate::PermissionResult>& answer)
{
    // `result()` blocks until the future has finished, so `Request` waits for that before it comes
    // here.
    return answer.result() == QtAndroidPrivate::Authorized;
}

bool CameraPermission::IsGranted() const { return IsAuthorized(QtAndroidPrivate::checkPermission(Name)); }

/// After a refusal, Android recommends an explanation as long as it would still ask the player again.
static bool MayAskAgain()
{
    const QJniObject activity = QNativeInterface::QAndroidApplication::context();
    // The method belongs to Android's `Activity`, so the context must be one.
    return activity.callMethod<jboolean>("shouldShowRequestPermissionRationale", "(Ljava/lang/String;)Z",
                                         QJniObject::fromString(CameraPermission::Name).object<jstring>());
}

Task<EPermissionAnswer> CameraPermission::Request() const
{
    const auto answer = QtAndroidPrivate::requestPermission(Name);
    // Suspends the coroutine instead of blocking the thread while the player decides.
    co_await FrameUntil([&answer] { return answer.isFinished(); });
    if (IsAuthorized(answer)) co_return EPermissionAnswer::Granted;
    // Android's method also returns false before the first request, so its result means "for good"
    // only here, after a refusal.
    co_return MayAskAgain() ? EPermissionAnswer::Denied : EPermissionAnswer::DeniedForGood;
}

#else

bool CameraPermission::IsGranted() const { return true; }

Task<EPermissionAnswer> CameraPermission::Request() const { co_return EPermissionAnswer::Granted; }

#endif

}

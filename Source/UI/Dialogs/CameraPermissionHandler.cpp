/*
 * Finds out whether the camera may be used, asks the system if it may not yet, and offers the
 * settings to a player who keeps refusing. A request stores its callback and starts `Check`, which
 * ends in `Answer`. The callback, the count of requests and the flags are static, so all callers
 * share them.
 */
#include "Dialogs/CameraPermissionHandler.h"

#include "App.h"
#include "CameraPermission.h"
#include "Device.h"
#include "Dialogs/DialogPopup.h"
#include "FrameWait.h"
#include "Texts/StringHelper.h"
#include "Texts/StringIds.h"

#ifdef Q_OS_ANDROID
#include <QCoreApplication>
#include <QJniObject>
#endif

namespace OlvexApp {

using StringHelper::Translate;

static void OfferSettings()
{
    const auto open = [](DialogPopup::EButtons button) {
        if (button == DialogPopup::Yes) CameraPermissionHandler::OpenAppSettings();
    };
    DialogPopup::YesOrNo(Translate(StringIds::Device::CameraPermissionTitle),
                         Translate(StringIds::Device::CameraPermissionContent), open);
}

void CameraPermissionHandler::CallIfHasCameraPermission(Handler<> action)
{
    CheckAndRequestCameraPermission([action](bool isGranted) {
        // `Check` has updated the flag and the count before this runs. A first refusal stays
        // silent even if it is for good, since the count is still 1; the offer comes with the next
        // one.
        if (isGranted) {
            action();
        } else if (IsRequestingForbidden && _requestCount > 1) {
            OfferSettings();
        }
    });
}

void CameraPermissionHandler::CheckAndRequestCameraPermission(Handler<bool> callback)
{
    // Stored before the test, so that a request during a running check replaces the callback and
    // gets that check's answer.
    _checkCallback = std::move(callback);
    if (std::exchange(_checking, true)) return;
    FireAndForget(Check());
}

void CameraPermissionHandler::Answer(bool isGranted)
{
    // The callback may ask again at once.
    const Handler<bool> callback = std::exchange(_checkCallback, {});
    callback(isGranted);
}

Task<> CameraPermissionHandler::Check()
{
    if (CameraPermission::Current->IsGranted()) {
        // The permission may have been given in the settings since the last refusal, so the old
        // verdict is dropped.
        _checking = IsRequestingForbidden = false;
        co_return Answer(true);
    }
    Log::Trace("Android: Camera permission NOT granted. Requesting...");
    ++_requestCount;
    const EPermissionAnswer answer = co_await CameraPermission::Current->Request();
    // Cleared before `Answer`, or a callback that asks again would find a check running, start
    // none and never hear back.
    _checking = false;
    switch (answer) {
    case EPermissionAnswer::Granted:
        IsRequestingForbidden = false;
        // The system's dialog is still closing.
        co_await FrameSeconds(0.5, FrameClock::Real);
        co_return Answer(true);
    // This request is already counted: the first refusal gives 1 > 1, which is false, and the
    // second 2 > 1, which is true.
    case EPermissionAnswer::Denied: IsRequestingForbidden = _requestCount > 1; break;
    case EPermissionAnswer::DeniedForGood:
        Log::Warning(QStringLiteral("Android: %1 DENIED and Don't Ask Again!").arg(CameraPermission::Name));
        IsRequestingForbidden = true;
        break;
    }
    Answer(false);
}

#ifdef Q_OS_ANDROID

static int SdkLevel() { return QNativeInterface::QAndroidApplication::sdkVersion(); }

static void StartSettings()
{
    // Android demands this flag when the context that starts an activity isn't an activity itself.
    constexpr jint newTask = 0x10000000;
    const auto javaText = [](const QString& text) { return QJniObject::fromString(text); };
    // Makes an address of the form package:name, by which the settings page knows whose details to
    // show.
    const QJniObject address = QJniObject::callStaticObjectMethod(
        "android/net/Uri", "fromParts",
        "(Ljava/lang/String;Ljava/lang/String;Ljava/lang/String;)Landroid/net/Uri;",
        javaText("package").object<jstring>(), javaText(Device::PackageName()).object<jstring>(), nullptr);
    const QJniObject settings("android/content/Intent", "(Ljava/lang/String;Landroid/net/Uri;)V",
                              javaText("android.settings.APPLICATION_DETAILS_SETTINGS").object<jstring>(),
                              address.object());
    settings.callObjectMethod("addCategory", "(Ljava/lang/String;)Landroid/content/Intent;",
                              javaText("android.intent.category.DEFAULT").object<jstring>());
    settings.callObjectMethod("setFlags", "(I)Landroid/content/Intent;", newTask);
    const QJniObject activity = QNativeInterface::QAndroidApplication::context();
    activity.callMethod<void>("startActivity", "(Landroid/content/Intent;)V", settings.object());
}

#else

// The two methods below catch this and log it, so that one opens nothing and the other returns
// false.
static int SdkLevel() { throw Exception("This is no Android."); }
static void StartSettings() { throw Exception("This is no Android."); }

#endif

void CameraPermissionHandler::OpenAppSettings()
{
    Log::Trace("Attempting to open app settings...");
    try {
        // Players may spend a long time in the settings, and want to find the game as they left it.
        App::SignalStartingBackgroundActivity();
        StartSettings();
        Log::Trace("Android: Opened settings.");
    } catch (const Exception& failure) {
        Log::Error("Error opening Android app settings: " + failure.Message());
    }
}

bool CameraPermissionHandler::IsRuntimePermissionSupported()
{
    try {
        // Level 22 gives false and 23 gives true: from 23 on, Android lets apps ask for
        // permissions while they run. If the check throws, the answer is false.
        constexpr int lastWithout = 22;
        const int level = SdkLevel();
        const bool isSupported = level > lastWithout;
        Log::Trace(QStringLiteral("Android SDK Level: %1. Runtime Permissions Supported: %2")
                       .arg(QString::number(level), isSupported ? "True" : "False"));
        return isSupported;
    } catch (const Exception& failure) {
        Log::Error("Error checking Android SDK version: " + failure.Message());
        return false;
    }
}

}

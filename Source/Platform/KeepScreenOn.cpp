/*
 * Sets a flag on the window of the Android activity; elsewhere it does nothing.
 */
#include "KeepScreenOn.h"

#include <QtGlobal>

#ifdef Q_OS_ANDROID
#include <QCoreApplication>
#include <QJniObject>
#endif

namespace OlvexApp {

void KeepScreenOn()
{
#ifdef Q_OS_ANDROID
    // Android lets only its own main thread change a window's views, and Qt's main thread is
    // another one.
    QNativeInterface::QAndroidApplication::runOnAndroidMainThread([] {
        constexpr jint KeepScreenOnFlag = 0x80;
        const QJniObject activity = QNativeInterface::QAndroidApplication::context();
        activity.callObjectMethod("getWindow", "()Landroid/view/Window;")
            .callMethod<void>("addFlags", "(I)V", KeepScreenOnFlag);
    });
#endif
}

}

#include "KeepScreenOn.h"

#include <QtGlobal>

#ifdef Q_OS_ANDROID
#include <QCoreApplication>
#include <QJniObject>
#else
#include <QDBusConnection>
#include <QDBusMessage>
#include <QDBusPendingCall>
#include <QGuiApplication>
#endif

namespace OlvexApp {

void KeepScreenOn(bool isOn)
{
#ifdef Q_OS_ANDROID
    QNativeInterface::QAndroidApplication::runOnAndroidMainThread([=] {
        constexpr jint KeepScreenOnFlag = 0x80;
        const QJniObject activity = QNativeInterface::QAndroidApplication::context();
        activity.callObjectMethod("getWindow", "()Landroid/view/Window;")
            .callMethod<void>(isOn ? "addFlags" : "clearFlags", "(I)V", KeepScreenOnFlag);
    });
#else
    // Desktops forget the wish as soon as its connection ends, even when the game is killed.
    const QString connection = QStringLiteral("KeepScreenOn");
    if (!isOn) return QDBusConnection::disconnectFromBus(connection);
    const QString service = QStringLiteral("org.freedesktop.ScreenSaver");
    QDBusMessage call = QDBusMessage::createMethodCall(
        service, QStringLiteral("/org/freedesktop/ScreenSaver"), service, QStringLiteral("Inhibit"));
    call << QGuiApplication::applicationDisplayName() << QStringLiteral("بازی");
    QDBusConnection::connectToBus(QDBusConnection::SessionBus, connection).asyncCall(call);
#endif
}

}

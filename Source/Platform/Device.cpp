#include "Device.h"

#include "ApplicationPaths.h"
#include "GameWindow.h"
#include "Preferences.h"

#include <QCryptographicHash>
#include <QFile>
#include <QGuiApplication>
#include <QScreen>
#include <QSysInfo>
#include <QUuid>

namespace OlvexApp {

EPlatform Device::Platform()
{
#if defined(Q_OS_ANDROID)
    return EPlatform::Android;
#elif defined(Q_OS_IOS)
    return EPlatform::IOS;
#else
    return EPlatform::Desktop;
#endif
}

// The machine's own identifier is not for others to see. Some machines have one only until they start again,
// and some none at all: what was found first is kept.
static QString NewIdentifier()
{
    const QByteArray machine = QSysInfo::machineUniqueId();
    QCryptographicHash hash(QCryptographicHash::Sha256);
    hash.addData(machine.isEmpty() ? QUuid::createUuid().toByteArray() : machine);
    hash.addData(ApplicationPaths::Data().toUtf8());
    return QString::fromLatin1(hash.result().toHex().left(32));
}

QString Device::UniqueIdentifier()
{
    const QString key = QStringLiteral("device-id");
    if (!Preferences::Has(key)) Preferences::SetString(key, NewIdentifier());
    return Preferences::GetString(key);
}

QString Device::Model()
{
    QFile product(QStringLiteral("/sys/class/dmi/id/product_name"));
    const QString name =
        product.open(QIODevice::ReadOnly) ? QString::fromUtf8(product.readAll()).trimmed() : QString();
    return name.isEmpty() ? QSysInfo::prettyProductName() : name;
}

QString Device::OperatingSystem() { return QSysInfo::prettyProductName(); }

QString Device::AppVersion() { return QStringLiteral(APP_VERSION); }

QSize Device::ScreenSize()
{
    for (const QWindow* window : QGuiApplication::topLevelWindows()) {
        if (qobject_cast<const GameWindow*>(window)) return window->size() * window->devicePixelRatio();
    }
    const QScreen* const screen = QGuiApplication::primaryScreen();
    return screen->size() * screen->devicePixelRatio();
}

}

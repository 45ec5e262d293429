/*
 * Describes the device and the program to the rest of the client, with JNI calls on Android and Qt
 * or system files elsewhere. Most answers are read anew at each call. The identifier is different:
 * it is made once from the machine and the data folder, then read from the preferences.
 */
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

#include <map>

#ifdef Q_OS_ANDROID
#include <QCoreApplication>
#include <QJniObject>
#endif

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

/// Survives a new installation of the game.
static QByteArray MachineIdentifier()
{
#ifdef Q_OS_ANDROID
    const QJniObject context = QNativeInterface::QAndroidApplication::context();
    const QJniObject resolver =
        context.callObjectMethod("getContentResolver", "()Landroid/content/ContentResolver;");
    // JNI separates a nested class from its outer one with `$`.
    return QJniObject::callStaticObjectMethod(
               "android/provider/Settings$Secure", "getString",
               "(Landroid/content/ContentResolver;Ljava/lang/String;)Ljava/lang/String;", resolver.object(),
               QJniObject::fromString("android_id").object<jstring>())
        .toString()
        .toUtf8();
#else
    return QSysInfo::machineUniqueId();
#endif
}

// The machine's identifier is private, so it is hashed. On some machines it changes at each restart, and some
// have none, so the first result is saved.
static QString NewIdentifier()
{
    const QByteArray machine = MachineIdentifier();
    QCryptographicHash hash(QCryptographicHash::Sha256);
    // Without the random value, all machines that have no identifier would get the same hash for
    // the same folder.
    hash.addData(machine.isEmpty() ? QUuid::createUuid().toByteArray() : machine);
    // Gives two clients on one machine different identifiers if their data folders differ.
    hash.addData(ApplicationPaths::Data().toUtf8());
    // Keeps 32 of the 64 hexadecimal digits, which is 128 bits.
    return QString::fromLatin1(hash.result().toHex().left(32));
}

QString Device::UniqueIdentifier()
{
    const QString key = QStringLiteral("device-id");
    // The saved identifier wins, even if the machine's own has changed since.
    if (Preferences::Has(key)) return Preferences::GetString(key);
    // If the disk is full, the identifier can't be saved, but must still stay the same until the program
    // ends.
    static std::map<QString, QString> made;
    // There is one entry for each folder, since `OLVEX_DATA` is read at each call and may change
    // while the program runs.
    QString& identifier = made[ApplicationPaths::Data()];
    // Null marks an entry that `made` has only just created.
    if (identifier.isNull()) identifier = NewIdentifier();
    // Runs at each call until the key is found in the preferences, so a failed attempt is
    // repeated.
    Preferences::SetString(key, identifier);
    return identifier;
}

QString Device::Model()
{
#ifdef Q_OS_ANDROID
    return QJniObject::getStaticObjectField<jstring>("android/os/Build", "MODEL").toString();
#else
    // Linux shows the product name from the firmware here. If the file is missing or blank, the
    // system's name takes its place.
    QFile product(QStringLiteral("/sys/class/dmi/id/product_name"));
    const QString name =
        product.open(QIODevice::ReadOnly) ? QString::fromUtf8(product.readAll()).trimmed() : QString();
    return name.isEmpty() ? QSysInfo::prettyProductName() : name;
#endif
}

QString Device::OperatingSystem() { return QSysInfo::prettyProductName(); }

// The build must define `APP_VERSION` as a string literal, or this doesn't compile.
QString Device::AppVersion() { return QStringLiteral(APP_VERSION); }

QString Device::PackageName()
{
#ifdef Q_OS_ANDROID
    const QJniObject context = QNativeInterface::QAndroidApplication::context();
    return context.callObjectMethod("getPackageName", "()Ljava/lang/String;").toString();
#else
    // `DesktopSession` begins its bus name with this. Games with different values here wouldn't
    // notice each other on the same data.
    return QStringLiteral("example.olvex.app");
#endif
}

QSize Device::ScreenSize()
{
    for (const QWindow* window : QGuiApplication::topLevelWindows()) {
        // Qt's sizes are independent of the pixel density. At a ratio of 2.5, a window of 400 by
        // 800 has 1000 by 2000 real pixels.
        if (qobject_cast<const GameWindow*>(window)) return window->size() * window->devicePixelRatio();
    }
    // Used as long as there is no game window.
    const QScreen* const screen = QGuiApplication::primaryScreen();
    return screen->size() * screen->devicePixelRatio();
}

}

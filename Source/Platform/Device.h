#pragma once

#include <QSize>
#include <QString>

namespace OlvexApp {

enum class EPlatform
{
    Desktop,
    Android,
    IOS
};

/// Facts about the device and the build that runs on it.
class Device
{
public:
    static EPlatform Platform();
    /// Stays the same when the game is restarted or installed again. On a desktop, each data folder has
    /// another one, as if it were another device.
    static QString UniqueIdentifier();
    static QString Model();
    static QString OperatingSystem();
    static QString AppVersion();
    /// Identifies the game in app stores.
    static QString PackageName();
    /// In pixels. On a desktop, this is the size of the game's window.
    static QSize ScreenSize();
};

}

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
    /// The same at every start, also after the client was installed anew. Each data folder has its own.
    static QString UniqueIdentifier();
    static QString Model();
    static QString OperatingSystem();
    static QString AppVersion();
    /// By which app stores know the game.
    static QString PackageName();
    /// In pixels. On a desktop the game's window is its screen.
    static QSize ScreenSize();
};

}

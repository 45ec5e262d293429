#include "Game.h"
#include "GameWindow.h"

#include <QCommandLineParser>
#include <QGuiApplication>
#include <QQmlEngine>
#include <QScreen>

// Phones have no D-Bus, and start each program only once.
#ifdef QT_DBUS_LIB
#include "DesktopSession.h"
#endif

using namespace OlvexApp;

int main(int argc, char* argv[])
{
    Game::Configure();
    QGuiApplication application(argc, argv);
    QCommandLineParser options;
    options.addHelpOption();
    options.addOption({"open", "Begins with this menu and a loaded player.", "MENU"});
    options.process(application);

    QQmlEngine engine;
    GameWindow window(engine);
#ifdef QT_DBUS_LIB
    if (!DesktopSession::IsFirst(window)) return 0;
    const DesktopSession session(window);
#endif
    const int height = std::min(960, window.screen()->availableSize().height() * 9 / 10);
    window.resize(height * 9 / 16, height);
    // Black, like the beginning of the first video. Otherwise the window would be white at first.
    window.setColor(Qt::black);
    Game::StartServices(window);
    FireAndForget(Game::OpenFirstScene(window, options.value("open")));
    window.show();

    return QGuiApplication::exec();
}

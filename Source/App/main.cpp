#include "Game.h"
#include "GameWindow.h"

#include <QCommandLineParser>
#include <QGuiApplication>
#include <QQmlEngine>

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
    window.resize(540, 960);
    // Black, like the beginning of the first video. Otherwise the window would be white at first.
    window.setColor(Qt::black);
    Game::StartServices(window);
    FireAndForget(Game::OpenFirstScene(window, options.value("open")));
    window.show();

    return QGuiApplication::exec();
}

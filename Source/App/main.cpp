#include "Game.h"
#include "GameWindow.h"

#include <QGuiApplication>
#include <QQmlEngine>

using namespace OlvexApp;

int main(int argc, char* argv[])
{
    Game::Configure();
    QGuiApplication application(argc, argv);
    QQmlEngine engine;
    GameWindow window(engine);
    window.resize(540, 960);
    // As the night in which the first film begins, and not as a sheet of paper.
    window.setColor(Qt::black);
    Game::StartServices(window);
    FireAndForget(Game::OpenFirstScene(window));
    window.show();

    return QGuiApplication::exec();
}

#include "App.h"
#include "GameWindow.h"
#include "Networking/HttpRequest.h"

#include <QGuiApplication>
#include <QQmlEngine>
#include <QTemporaryDir>

#include <benchmark/benchmark.h>

using namespace OlvexApp;

int main(int argc, char** argv)
{
    qputenv("QT_QPA_PLATFORM", "offscreen");
    const QTemporaryDir folder;
    qputenv("OLVEX_DATA", folder.filePath("Data").toUtf8());
    qputenv("OLVEX_CACHE", folder.filePath("Cache").toUtf8());
    QGuiApplication application(argc, argv);
    QQmlEngine engine;
    GameWindow window(engine);
    App::Init(window, AutoloadList::Of<>());
    HttpRequest::Init();

    benchmark::Initialize(&argc, argv);
    benchmark::RunSpecifiedBenchmarks();
}

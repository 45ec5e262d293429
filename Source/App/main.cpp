#include "App.h"
#include "Frames.h"
#include "GameWindow.h"

#include <QCommandLineParser>
#include <QFontDatabase>
#include <QGuiApplication>
#include <QQmlEngine>
#include <QTimer>

using namespace OlvexApp;

// Every phone shows the same letters, whatever fonts it brings.
static void LoadFonts()
{
    for (const char* file : {":/fonts/Regular.ttf", ":/fonts/Bold.ttf"}) {
        const int font = QFontDatabase::addApplicationFont(QString::fromLatin1(file));
        QGuiApplication::setFont(QFontDatabase::applicationFontFamilies(font).constFirst());
    }
}

int main(int argc, char* argv[])
{
    QGuiApplication application(argc, argv);
    QGuiApplication::setApplicationName(QStringLiteral("OlvexApp"));
    QGuiApplication::setApplicationDisplayName(QStringLiteral("اُلوِکس"));
    QGuiApplication::setLayoutDirection(Qt::RightToLeft);
    LoadFonts();

    QCommandLineParser options;
    const QCommandLineOption picture(QStringLiteral("picture"),
                                     QStringLiteral("Save a picture of the first scene to FILE and quit."),
                                     QStringLiteral("FILE"));
    options.addOption(picture);
    options.addHelpOption();
    options.process(application);

    QQmlEngine engine;
    GameWindow window(engine);
    window.resize(540, 960);
    App::Init(window, AutoloadList::Of<>());
    window.OpenScene(QUrl(QStringLiteral("qrc:/qt/qml/Olvex/App/FirstScene.qml")));
    window.show();

    if (options.isSet(picture)) {
        QTimer::singleShot(3000, &window, [&] {
            window.SavePicture(options.value(picture));
            App::Terminate(0);
        });
    }

    const int exitCode = QGuiApplication::exec();
    Frames::AbandonWaits();
    return exitCode;
}

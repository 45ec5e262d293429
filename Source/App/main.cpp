#include "Account/Keychain.h"
#include "Account/UserSession.h"
#include "App.h"
#include "Frames.h"
#include "GameWindow.h"
#include "Networking/HttpRequest.h"
#include "Resources/AudioClip.h"
#include "Resources/ResourceFactories.h"
#include "Resources/ResourceManager.h"
#include "Sprite.h"
#include "Texts/Localization.h"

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

// From the first scene on, everybody may ask who the player is.
static Task<> OpenFirstScene(GameWindow& window)
{
    static Keychain keychain;
    co_await UserSession::LoadAuthorization(keychain);
    window.OpenScene(QUrl(QStringLiteral("qrc:/qt/qml/Olvex/App/FirstScene.qml")));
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
    HttpRequest::Init();
    App::Init(window,
              AutoloadList::Of<Localization, AudioClipResourceFactory, SpriteResourceFactory,
                               Texture2DResourceFactory, TranslationResourceFactory, ResourceManager>());
    FireAndForget(OpenFirstScene(window));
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

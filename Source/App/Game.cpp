#include "Game.h"

#include "Account/Keychain.h"
#include "Account/UserSession.h"
#include "App.h"
#include "ApplicationPaths.h"
#include "Badges/BadgeManager.h"
#include "Bundles/AssetBundleDownloadManager.h"
#include "Device.h"
#include "GameWindow.h"
#include "Home/Landing/LandingChain.h"
#include "Home/Landing/RewardPopups.h"
#include "Lottery/LotteryManager.h"
#include "Manager/UIManager.h"
#include "Matchmaking/MatchmakingSync.h"
#include "Networking/HttpRequest.h"
#include "Notifications/NotificationCenter.h"
#include "Offers/OfferPopup.h"
#include "Resources/AudioClip.h"
#include "Resources/ResourceFactories.h"
#include "Resources/ResourceManager.h"
#include "Sound/SoundManager.h"
#include "Sprite.h"
#include "Texts/Localization.h"

#include <QGuiApplication>
#include <QIcon>

namespace OlvexApp {

void Game::Configure()
{
    // The other backend for videos crashes where its plug-ins are missing. Phones may have no other.
    if (Device::Platform() == EPlatform::Desktop) qputenv("QT_MEDIA_BACKEND", "ffmpeg");
    // Templates consist of short bindings. Compiling them to machine code while a screen opens takes longer
    // than it saves.
    qputenv("QV4_FORCE_INTERPRETER", "1");
    // Qt keeps small pictures in one texture. It would be as large as the screen: 33 MB on most phones.
    for (const char* const side : {"QSG_ATLAS_WIDTH", "QSG_ATLAS_HEIGHT"}) qputenv(side, "1024");
    QGuiApplication::setApplicationName(QStringLiteral("OlvexApp"));
    QGuiApplication::setApplicationDisplayName(QStringLiteral("اُلوِکس"));
}

void Game::StartServices(GameWindow& window)
{
    QGuiApplication::setLayoutDirection(Qt::RightToLeft);
    QGuiApplication::setWindowIcon(QIcon(ApplicationPaths::Assets() + QStringLiteral("/Pictures/Ball.svg")));
    QGuiApplication::setApplicationVersion(Device::AppVersion());
    HttpRequest::Init();
    App::Init(window,
              AutoloadList::Of<LotteryManager, Localization, NotificationCenter, AudioClipResourceFactory,
                               SpriteResourceFactory, Texture2DResourceFactory, TranslationResourceFactory,
                               ResourceManager, AssetBundleDownloadManager, SoundManager, BadgeManager,
                               LandingService, MatchmakingSyncService, RewardPopups, OfferPromotion>());
}

// The player's authorization is loaded first, since any scene may ask for it.
Task<> Game::OpenFirstScene(GameWindow& window, QString menuToTest)
{
    static Keychain keychain;
    co_await UserSession::LoadAuthorization(keychain);
    UIManager* const manager = OpenScene(window);
    if (menuToTest.isEmpty()) co_return;
    manager->Testing = true;
    manager->StartMenu = menuToTest;
}

UIManager* Game::OpenScene(GameWindow& window)
{
    QQuickItem* const scene = window.OpenScene(QUrl(QStringLiteral("qrc:/qt/qml/Olvex/App/GameScene.qml")));
    // Without preloading, the first tap's sound would be late.
    for (Sound* const sound : scene->property("sounds").value<QObject*>()->findChildren<Sound*>())
        FireAndForget(sound->Preload());
    return static_cast<UIManager*>(scene);
}

}

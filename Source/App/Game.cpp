#include "Game.h"

#include "Account/Keychain.h"
#include "Account/UserSession.h"
#include "App.h"
#include "Badges/BadgeManager.h"
#include "Bundles/AssetBundleDownloadManager.h"
#include "Device.h"
#include "GameWindow.h"
#include "Home/Landing/LandingChain.h"
#include "Home/Matchmaking/MatchmakingSync.h"
#include "Lottery/LotteryManager.h"
#include "Manager/UIManager.h"
#include "Networking/HttpRequest.h"
#include "Notifications/NotificationCenter.h"
#include "Offers/OfferPopup.h"
#include "Progression/RewardPopups.h"
#include "Resources/AudioClip.h"
#include "Resources/ResourceFactories.h"
#include "Resources/ResourceManager.h"
#include "Sound/SoundManager.h"
#include "Sprite.h"
#include "Texts/Localization.h"

#include <QGuiApplication>

namespace OlvexApp {

void Game::Configure()
{
    // Qt's other way to play films crashes where its plug-ins are missing.
    qputenv("QT_MEDIA_BACKEND", "ffmpeg");
    // Templates are made of short bindings. To compile those while a screen opens takes longer than it saves.
    qputenv("QV4_FORCE_INTERPRETER", "1");
    QGuiApplication::setApplicationName(QStringLiteral("OlvexApp"));
    QGuiApplication::setApplicationDisplayName(QStringLiteral("اُلوِکس"));
}

void Game::StartServices(GameWindow& window)
{
    QGuiApplication::setLayoutDirection(Qt::RightToLeft);
    QGuiApplication::setApplicationVersion(Device::AppVersion());
    HttpRequest::Init();
    App::Init(window,
              AutoloadList::Of<LotteryManager, Localization, NotificationCenter, AudioClipResourceFactory,
                               SpriteResourceFactory, Texture2DResourceFactory, TranslationResourceFactory,
                               ResourceManager, AssetBundleDownloadManager, SoundManager, BadgeManager,
                               LandingService, MatchmakingSyncService, RewardPopups, OfferPromotion>());
}

// From the first scene on, everybody may ask who the player is.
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
    // The first tap is as quick as all others.
    for (Sound* const sound : scene->property("sounds").value<QObject*>()->findChildren<Sound*>())
        FireAndForget(sound->Preload());
    return static_cast<UIManager*>(scene);
}

}

#pragma once

#include "Account/UserSession.h"
#include "Dialogs/DialogPopup.h"
#include "DrawnPixmap.h"
#include "Game.h"
#include "GameWindow.h"
#include "JsonHelper.h"
#include "LiveObjects.h"
#include "Manager/Opens.h"
#include "Manager/UIManager.h"
#include "Networking/RemoteConfig.h"
#include "PrewarmedObjects.h"
#include "Scene.h"
#include "SceneSearch.h"
#include "Storage/UserPref.h"
#include "TestServer.h"
#include "WaitingTest.h"
#include "Widgets/BaseButton.h"

#include <QQmlComponent>
#include <QQmlEngine>

#include <iostream>
#include <map>
#include <optional>

namespace OlvexApp {

/// The client's services and their server, which start once in a process.
class StartedGame : public testing::Environment
{
public:
    static GameWindow& Window() { return *s_Game->m_Window; }
    static QQmlEngine& Engine() { return *s_Game->m_Engine; }
    static TestServer& Server() { return *s_Game->m_Server; }

private:
    void SetUp() override
    {
        m_Server.emplace();
        qputenv("OLVEX_ADDRESSES", JsonHelper::SerializeUTF8(m_Server->Addresses()));
        m_Engine.emplace();
        m_Window.emplace(*m_Engine);
        // The next test goes on with the game that one has ended.
        QObject::disconnect(qApp, &QCoreApplication::aboutToQuit, &*m_Window, nullptr);
        Game::StartServices(*m_Window);
        auto* const looks = new QTimer(&*m_Window);
        looks->callOnTimeout([this] { KeepPictures(m_Window->contentItem()); });
        looks->start(300);
    }
    void TearDown() override
    {
        m_Pictures.clear();
        // The next frame frees the textures of what was drawn. Otherwise the leak check would find and
        // suppress them, and read the symbols of the whole program for that, which takes longer than most
        // tests.
        m_Window->releaseResources();
        QCoreApplication::sendPostedEvents();
        m_Window->grabWindow();
        m_Window.reset();
        m_Engine.reset();
        // Pictures that were loaded for destroyed objects still wait in the event queue.
        QCoreApplication::sendPostedEvents();
        m_Server.reset();
    }

    /// Keeps the game's own pictures that are on the screen. Otherwise each test would draw them again, which
    /// takes longer than many a test.
    void KeepPictures(QQuickItem* item)
    {
        if (auto* const image = qobject_cast<QQuickImageBase*>(item)) {
            const QQuickPixmap& picture = DrawnPixmap(image);
            const QSize size = picture.requestSize();
            if (picture.isReady() && picture.url().scheme() == "qrc")
                m_Pictures[{picture.url(), size.width(), size.height()}].setPixmap(picture);
        }
        const QList<QQuickItem*> children = item->childItems();
        for (QQuickItem* const child : children) KeepPictures(child);
    }

    static StartedGame* const s_Game;

    std::optional<TestServer> m_Server;
    std::optional<QQmlEngine> m_Engine;
    std::optional<GameWindow> m_Window;
    /// By address, width and height.
    std::map<std::tuple<QUrl, int, int>, QQuickPixmap> m_Pictures;
};

inline StartedGame* const StartedGame::s_Game = [] {
    LiveObjects::Watch();
    auto* const game = new StartedGame;
    testing::AddGlobalTestEnvironment(game);
    return game;
}();

/// The real game, newly installed, against its real server.
class GameTest : public WaitingTest
{
protected:
    GameTest()
    {
        Server.Reset();
        Server.HoldBackRewardPages();
        Storage::UserPref::DeleteAll(Device, {});
    }
    ~GameTest() override
    {
        Close();
        UserSession::SetCurrent(nullptr);
        // A login that is still running may have no token yet. Any change of the token cancels it, and it
        // ends with its next answer.
        UserSession::SetAuthorization("none");
        UserSession::SetAuthorization({});
        const auto hasAllAnswers = [looks = 0]() mutable {
            looks = LiveObjects::IsAnswerAwaited() ? 0 : looks + 1;
            return looks == 3;
        };
        RestUntil(hasAllAnswers, 300);
        RemoteConfig::Clear();
    }

    void TearDown() override
    {
        if (HasFailure()) SavePicture();
    }

    /// Starts the game again with one of its menus. `more` is QML for the scene's body.
    void Open(const QByteArray& menu, const QByteArray& more = {})
    {
        Close();
        QQmlComponent scene(&StartedGame::Engine());
        scene.setData("import Olvex.App\nGameScene { startMenu: '" + menu + "'\n" + more + '}', {});
        m_Scene = Instantiate(&scene, StartedGame::Window().contentItem());
        Frames::Step(0);
    }

    /// Lets game time pass and handles what has arrived, without waiting for anything.
    static void StepFor(double seconds)
    {
        for (double time = 0; time < seconds; time += 0.05) {
            Frames::Step(0.05);
            QCoreApplication::processEvents();
        }
    }

    /// Frees the memory of objects that were destroyed.
    static void DeleteTheDestroyed() { QCoreApplication::sendPostedEvents(nullptr, QEvent::DeferredDelete); }

    static QString Menu() { return UIManager::Instance()->CurrentMenu()->objectName(); }

    /// The dialog that the player reads, once there is one.
    static DialogPopup* Dialog()
    {
        WaitUntil([] { return UIManager::Instance()->IsPopupOpen<DialogPopup>(); });
        return UIManager::Instance()->GetPopup<DialogPopup>();
    }
    static void Answer(DialogPopup::EButtons button) { Dialog()->CloseWithResult(button); }

    /// Finds a part by the screen's property of that name, or by the part's own name.
    static QQuickItem* Find(QQuickItem* screen, const char* part)
    {
        auto* const known = screen->property(part).value<QQuickItem*>();
        return known ? known : FindByName(screen, QString::fromLatin1(part));
    }
    static QQuickItem* Find(const char* part) { return Find(UIManager::Instance()->CurrentMenu(), part); }
    /// False also when another menu has opened, which has no such part.
    static bool IsShown(const char* property)
    {
        const QQuickItem* const part = Find(property);
        return part && part->isVisible();
    }
    /// Like a finger: the screen that the button opens is prewarmed before the press ends.
    static void Press(BaseButton* button)
    {
        const auto* const opens = qobject_cast<Opens*>(qmlAttachedPropertiesObject<Opens>(button, false));
        if (opens && !opens->Screen.isEmpty()) {
            UIManager::Instance()->Expect(opens->Screen);
            PrewarmedObjects::PrewarmNext();
        }
        button->Press();
    }
    static void Press(const char* property) { Press(static_cast<BaseButton*>(Find(property))); }

    /// The owner of preferences that belong to no player.
    static constexpr int Device = Storage::WHOLE_DEVICE;
    /// Whether one of the game's own pictures in the item is still loading.
    static bool IsDrawing(const QQuickItem* item)
    {
        const auto* const image = qobject_cast<const QQuickImageBase*>(item);
        if (image && image->status() == QQuickImageBase::Loading) return true;
        const QList<QQuickItem*> children = item->childItems();
        return std::any_of(children.begin(), children.end(), &IsDrawing);
    }

    TestServer& Server = StartedGame::Server();

private:
    /// Saves a picture of the failed test's screen beside the program.
    static void SavePicture()
    {
        GameWindow& window = StartedGame::Window();
        QQuickItem* const content = window.contentItem();
        const QSizeF size = content->size();
        if (size.isEmpty()) content->setSize({1080, 1920});
        window.resize(content->size().toSize());
        StepFor(0.5);
        RestUntil([content] { return !IsDrawing(content); }, 1'000);
        const testing::TestInfo& test = *testing::UnitTest::GetInstance()->current_test_info();
        const QString name = QStringLiteral("%1.%2.png").arg(test.test_suite_name(), test.name());
        const QString file = QCoreApplication::applicationDirPath() + '/' + QString(name).replace('/', '-');
        window.SavePicture(file);
        std::cout << "What the player saw: " << file.toStdString() << std::endl;
        // The next test in this process begins like the first one.
        content->setSize(size);
    }

    void Close()
    {
        // Pictures that still load when the program ends would leak in Qt.
        RestUntil([this] { return !m_Scene || !IsDrawing(m_Scene); }, 5'000);
        Destroy(std::exchange(m_Scene, nullptr));
        DeleteTheDestroyed();
    }

    QQuickItem* m_Scene = nullptr;
};

}

#pragma once

#include "Account/UserSession.h"
#include "Dialogs/DialogPopup.h"
#include "Game.h"
#include "GameWindow.h"
#include "JsonHelper.h"
#include "Manager/UIManager.h"
#include "Scene.h"
#include "Storage/UserPref.h"
#include "TestServer.h"
#include "WaitingTest.h"
#include "Widgets/BaseButton.h"

#include <QQmlComponent>
#include <QQmlEngine>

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
        Game::StartServices(*m_Window);
    }
    void TearDown() override
    {
        m_Window.reset();
        m_Engine.reset();
        m_Server.reset();
    }

    static StartedGame* const s_Game;

    std::optional<TestServer> m_Server;
    std::optional<QQmlEngine> m_Engine;
    std::optional<GameWindow> m_Window;
};

inline StartedGame* const StartedGame::s_Game = [] {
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
        Storage::UserPref::DeleteAll(Device, {});
    }
    ~GameTest() override
    {
        Close();
        // A login that is under way may have no token yet. It ends with any other.
        UserSession::SetAuthorization("none");
        UserSession::SetAuthorization({});
    }

    /// Starts the game anew with one of its menus.
    void Open(const QByteArray& menu)
    {
        Close();
        QQmlComponent scene(&StartedGame::Engine());
        scene.setData("import Olvex.App\nGameScene { startMenu: '" + menu + "' }", {});
        m_Scene = Instantiate(&scene, StartedGame::Window().contentItem());
        Frames::Step(0);
    }

    /// Objects that were destroyed leave the memory.
    static void DeleteTheDestroyed() { QCoreApplication::sendPostedEvents(nullptr, QEvent::DeferredDelete); }

    static QString Menu() { return UIManager::Instance()->CurrentMenu()->objectName(); }

    /// The dialog that the player reads, once there is one.
    static DialogPopup* Dialog()
    {
        WaitUntil([] { return UIManager::Instance()->IsPopupOpen<DialogPopup>(); });
        return UIManager::Instance()->GetPopup<DialogPopup>();
    }
    static void Answer(DialogPopup::EButtons button) { Dialog()->CloseWithResult(button); }

    static QQuickItem* Find(const char* property)
    {
        return UIManager::Instance()->CurrentMenu()->property(property).value<QQuickItem*>();
    }
    static bool IsShown(const char* property) { return Find(property)->isVisible(); }
    static void Press(const char* property) { static_cast<BaseButton*>(Find(property))->Press(); }

    /// The owner of preferences that belong to no player.
    static constexpr int Device = Storage::WHOLE_DEVICE;
    TestServer& Server = StartedGame::Server();

private:
    void Close()
    {
        Destroy(std::exchange(m_Scene, nullptr));
        DeleteTheDestroyed();
    }

    QQuickItem* m_Scene = nullptr;
};

}

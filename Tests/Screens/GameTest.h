#pragma once

#include "Account/UserSession.h"
#include "Dialogs/DialogPopup.h"
#include "Game.h"
#include "GameWindow.h"
#include "JsonHelper.h"
#include "Manager/UIManager.h"
#include "Scene.h"
#include "SceneSearch.h"
#include "Storage/UserPref.h"
#include "TestServer.h"
#include "WaitingTest.h"
#include "Widgets/BaseButton.h"

#include <QQmlComponent>
#include <QQmlEngine>

#include <private/qquickimagebase_p.h>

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
        // What was drawn leaves the memory with the next frame. The leak check would know it for Qt's own,
        // but only after it has read about all functions of the program, which takes longer than most tests.
        m_Window->releaseResources();
        QCoreApplication::sendPostedEvents();
        m_Window->grabWindow();
        m_Window.reset();
        m_Engine.reset();
        // Pictures that came for nobody are still to be handed out.
        QCoreApplication::sendPostedEvents();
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
        Server.HoldBackRewardPages();
        Storage::UserPref::DeleteAll(Device, {});
    }
    ~GameTest() override
    {
        Close();
        // A login that is under way may have no token yet. It ends with any other.
        UserSession::SetAuthorization("none");
        UserSession::SetAuthorization({});
        const QDeadlineTimer itsNextAnswer(300);
        while (!itsNextAnswer.hasExpired()) QCoreApplication::processEvents(QEventLoop::AllEvents, 10);
    }

    /// Starts the game anew with one of its menus, and with whatever else the scene shall have.
    void Open(const QByteArray& menu, const QByteArray& more = {})
    {
        Close();
        QQmlComponent scene(&StartedGame::Engine());
        scene.setData("import Olvex.App\nGameScene { startMenu: '" + menu + "'\n" + more + '}', {});
        m_Scene = Instantiate(&scene, StartedGame::Window().contentItem());
        Frames::Step(0);
    }

    /// Game time passes, and whatever has come meanwhile is heard. Nothing is waited for.
    static void StepFor(double seconds)
    {
        for (double time = 0; time < seconds; time += 0.05) {
            Frames::Step(0.05);
            QCoreApplication::processEvents();
        }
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

    /// By the property that holds it, or by its own name.
    static QQuickItem* Find(QQuickItem* screen, const char* part)
    {
        auto* const known = screen->property(part).value<QQuickItem*>();
        return known ? known : FindByName(screen, QString::fromLatin1(part));
    }
    static QQuickItem* Find(const char* part) { return Find(UIManager::Instance()->CurrentMenu(), part); }
    /// False when another menu has come meanwhile.
    static bool IsShown(const char* property)
    {
        const QQuickItem* const part = Find(property);
        return part && part->isVisible();
    }
    static void Press(const char* property) { static_cast<BaseButton*>(Find(property))->Press(); }

    /// The owner of preferences that belong to no player.
    static constexpr int Device = Storage::WHOLE_DEVICE;
    TestServer& Server = StartedGame::Server();

private:
    static bool IsDrawing(const QQuickItem* item)
    {
        const auto* const image = qobject_cast<const QQuickImageBase*>(item);
        if (image && image->status() == QQuickImageBase::Loading) return true;
        const QList<QQuickItem*> children = item->childItems();
        return std::any_of(children.begin(), children.end(), &IsDrawing);
    }

    void Close()
    {
        // Qt leaves behind what it draws while the program ends.
        const QDeadlineTimer patience(5'000);
        while (m_Scene && IsDrawing(m_Scene) && !patience.hasExpired())
            QCoreApplication::processEvents(QEventLoop::AllEvents, 10);
        Destroy(std::exchange(m_Scene, nullptr));
        DeleteTheDestroyed();
    }

    QQuickItem* m_Scene = nullptr;
};

}

#pragma once

#include "Account/UserProfile.h"
#include "Game.h"
#include "GameWindow.h"
#include "JsonHelper.h"
#include "Manager/UIManager.h"
#include "Storage/UserPref.h"
#include "TestServer.h"
#include "Texts/Localization.h"

#include <QCoreApplication>
#include <QElapsedTimer>
#include <QFile>
#include <QQmlEngine>
#include <QTemporaryDir>

#include <benchmark/benchmark.h>

#include <ctime>

namespace OlvexApp {

inline double MainThreadTime()
{
    timespec time{};
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return double(time.tv_sec) + double(time.tv_nsec) * 1e-9;
}

/// The game in its window, with a real server. No screen opens at the start.
class PlayedGame
{
public:
    static PlayedGame& Get()
    {
        if (!s_Game) s_Game.reset(new PlayedGame);
        return *s_Game;
    }
    /// Call it before the application object is destroyed.
    static void End()
    {
        s_Game.reset();
        // Objects that are still to be deleted would outlive the services.
        QCoreApplication::sendPostedEvents(nullptr, QEvent::DeferredDelete);
    }

    void DrawUntil(const std::function<bool()>& condition) const
    {
        while (!condition()) QCoreApplication::processEvents(QEventLoop::WaitForMoreEvents);
    }
    void DrawFrame()
    {
        const int next = m_Frames + 1;
        m_Window.update(); // or a picture at rest would never be drawn
        DrawUntil([&] { return m_Frames >= next; });
    }
    int DrawnFrames() const { return m_Frames; }
    void Open(const QString& menu)
    {
        Manager->SetMenu(menu, false);
        Manager->EnterLoginBackground();
        constexpr int settled = 120;
        for (int i = 0; i < settled; ++i) DrawFrame();
    }

    /// Writes a QML file, and returns its URL. The file lies outside the game's data and cache folders,
    /// because the game runs no QML from those.
    QString WriteTemplate(const QString& name, const QByteArray& content)
    {
        QFile file(m_Templates.filePath(name));
        if (!file.open(QIODevice::WriteOnly)) throw Exception(file.errorString());
        file.write(content);
        return QUrl::fromLocalFile(file.fileName()).toString();
    }

    TestServer Server;
    UIManager* Manager = nullptr;

private:
    PlayedGame()
    {
        qputenv("OLVEX_ADDRESSES", JsonHelper::SerializeUTF8(Server.Addresses()));
        qputenv("OLVEX_SKIP_TUTORIAL", "1");
        m_Window.resize(1080, 1920);
        Game::StartServices(m_Window);
        Manager = Game::OpenScene(m_Window);
        Manager->StartMenu.clear();
        // A threaded renderer emits this signal in its own thread. The context object brings the call to the
        // main thread.
        QObject::connect(&m_Window, &QQuickWindow::frameSwapped, &m_Window, [this] { ++m_Frames; });
        m_Window.show();
        DrawFrame();
        const Task<> texts = Localization::Instance()->LoadTranslations();
        DrawUntil([&] { return texts.IsDone(); });
    }

    static inline std::unique_ptr<PlayedGame> s_Game;

    const QTemporaryDir m_Templates;
    QQmlEngine m_Engine;
    GameWindow m_Window{m_Engine};
    int m_Frames = 0;
};

/// Lets the screen manager open a popup with nothing in it, the "BarePopup".
void AddBarePopup();

/// Measures the main thread's CPU time in each sixtieth of a second, drawing included. It doesn't measure
/// single frames: Qt's own animations draw some in which nothing has moved, and those should count, too.
inline void MeasureFrames(benchmark::State& state, PlayedGame& game)
{
    QElapsedTimer clock;
    clock.start();
    double end = 0;
    for (auto _ : state) {
        const double begin = MainThreadTime();
        end += 1000 / 60.;
        game.DrawUntil([&] { return double(clock.elapsed()) >= end; });
        state.SetIterationTime(MainThreadTime() - begin);
    }
}

/// The longest frame from the call of `start` on, in seconds of the main thread's CPU time.
template <class Start>
double LongestFrame(PlayedGame& game, Start start, int milliseconds = 2000)
{
    double begin = MainThreadTime(), longest = 0;
    start();
    QElapsedTimer clock;
    clock.start();
    while (clock.elapsed() < milliseconds) {
        game.DrawFrame();
        const double end = MainThreadTime();
        longest = std::max(longest, end - std::exchange(begin, end));
    }
    return longest;
}

inline QQuickItem* OpenHome(PlayedGame& game)
{
    game.Server.Reset();
    game.Server.HoldBackRewardPages();
    if (!UserProfile::Current()) {
        const auto load = []() -> Task<> {
            co_await UserProfile::LoadAuthSetting();
            co_await UserProfile::LoginAndLoadUser();
        };
        const auto loading = load();
        game.DrawUntil([&] { return loading.IsDone(); });
        loading.Result();
    }
    game.Manager->SetMenu("HomeMenu", false);
    game.Manager->ExitLoginBackground();
    constexpr int settled = 240;
    for (int i = 0; i < settled; ++i) game.DrawFrame();
    return game.Manager->OverlayRoot;
}

/// Another player, new to the game, on a device that remembers nobody.
inline void OpenHomeOfANewcomer(PlayedGame& game)
{
    game.Manager->DestroyAllMenus();
    UserSession::SetCurrent(nullptr);
    UserSession::SetAuthorization({});
    Storage::UserPref::DeleteAll(Storage::WHOLE_DEVICE, {});
    OpenHome(game);
}

/// Gives the player `count` friends.
inline void MakeFriends(PlayedGame& game, int count)
{
    QByteArrayList friends;
    for (int id = 0; id < count; ++id)
        friends << QStringLiteral(R"({"userId":%1,"name":"رفیق %1","avatar":1,"fc":"12345678"})")
                       .arg(1'000'000 + id)
                       .toUtf8();
    game.Server.Plan(
        {.Path = "/api/v1/friends/mine", .Times = 1000, .Body = "{\"items\":[" + friends.join(',') + "]}"});
    const auto loading = UserProfile::Current()->LoadFriends();
    game.DrawUntil([&] { return loading.IsDone(); });
}

}

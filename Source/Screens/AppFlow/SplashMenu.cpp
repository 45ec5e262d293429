#include "AppFlow/SplashMenu.h"

#include "AppFlow/BootMenu.h"
#include "FrameWait.h"
#include "Frames.h"
#include "Log.h"
#include "NotificationPermission.h"
#include "Scene.h"
#include "Settings/Assets.h"
#include "Settings/GlobalData.h"
#include "Sound/SoundManager.h"

#include <QFile>
#include <QQmlFile>

namespace OlvexApp {

void SplashMenu::OnStarted()
{
    SetActive(UIManager::Instance()->WideScreenCuts, false);
    StartRoutine(LogoMotion());
}

void SplashMenu::CountTap()
{
    constexpr int enough = 6;
    const GlobalData::Template& console = GlobalData::Get().Templates.DebugConsole;
    if (++m_Counter == enough && !console.isEmpty())
        Instantiate(QUrl(console), UIManager::Instance()->OverlayRoot);
}

/// If the video hangs or can't be shown, the game starts without it.
void SplashMenu::ShowFilm()
{
    const auto endAfter = [this](double seconds) { m_LatestEnd = Frames::RealTime() + seconds; };
    constexpr double patience = 3;
    endAfter(patience);
    // Slow phones need a while for the first picture. The video begins afterwards, or its end would be
    // missing.
    const auto showFirstPicture = [=, this] {
        endAfter(patience);
        m_Film->Pause();
        m_Film->SetTime(0);
    };
    const auto begin = [=, this] {
        endAfter(m_Film->Length() + 1);
        m_Sound->Play();
        m_Film->Play();
    };
    const auto end = [this] { m_LatestEnd = 0; };
    const auto endWith = [=](const QString& reason) {
        Log::Warning(QStringLiteral("[SplashMenu] The film can't be shown: ") + reason);
        end();
    };
    m_Film->OnPrepared.Add({this, showFirstPicture});
    m_Film->OnSeekCompleted.Add({this, begin});
    m_Film->OnEnded.Add({this, end});
    m_Film->OnError.Add({this, endWith});
    auto film =
        std::make_unique<QFile>(QQmlFile::urlToLocalFileOrQrc(Assets::Url(QStringLiteral("Splash.mp4"))));
    if (film->open(QIODevice::ReadOnly)) return m_Film->Prepare(std::move(film));
    endWith(film->errorString());
}

Routine SplashMenu::LogoMotion()
{
    SoundManager::Instance()->SyncMuteStates();
    // Draws the first frame before the video is loaded, which takes longer.
    co_await EndOfFrame();
    ShowFilm();
    co_await FrameUntil([this] { return Frames::RealTime() > m_LatestEnd; });
    m_Film->Stop();

    const NotificationPermission permission;
    co_await FrameUntil([&] { return !permission.IsPending(); });
    SetActive(UIManager::Instance()->WideScreenCuts, true);
    BootMenu::Open(false);
}

}

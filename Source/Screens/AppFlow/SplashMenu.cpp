#include "AppFlow/SplashMenu.h"

#include "AppFlow/BootMenu.h"
#include "FrameWait.h"
#include "NotificationPermission.h"
#include "Scene.h"
#include "Settings/GlobalData.h"
#include "Sound/SoundManager.h"

namespace OlvexApp {

void SplashMenu::OnCreated() { m_HiddenDebugConsoleButton->OnClick.Add({this, &SplashMenu::CountTap}); }

void SplashMenu::OnStarted()
{
    SetActive(UIManager::Instance()->WideScreenCuts, false);
    StartRoutine(LogoMotion());
}

void SplashMenu::CountTap(BaseButton*)
{
    constexpr int enough = 6;
    const GlobalData::Template& console = GlobalData::Get().Templates.DebugConsole;
    if (++m_Counter == enough && !console.isEmpty())
        Instantiate(QUrl(console), UIManager::Instance()->OverlayRoot);
}

Routine SplashMenu::LogoMotion()
{
    SoundManager::Instance()->SyncMuteStates();
    // Loading the film takes longer than drawing the first frame.
    co_await EndOfFrame();
    m_Film->OnPrepared.Add({m_Sound, [this] { m_Sound->Play(); }});
    m_Film->Play();
    const auto filmIsOver = [this] { return m_Film->IsOver(); };
    co_await FrameUntil(filmIsOver);
    m_Film->Stop();

    const NotificationPermission permission;
    const auto isAnswered = [&] { return !permission.IsPending(); };
    co_await FrameUntil(isAnswered);
    SetActive(UIManager::Instance()->WideScreenCuts, true);
    BootMenu::Open(false);
}

}

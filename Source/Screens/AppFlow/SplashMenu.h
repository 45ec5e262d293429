#pragma once

#include "Manager/MenuAccess.h"
#include "Scenery/VideoPlayer.h"
#include "Sound/Sound.h"
#include "Widgets/BaseButton.h"

namespace OlvexApp {

/// The first screen: a short film while nothing else is ready.
class SplashMenu : public Menu, public MenuAccess<SplashMenu>
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(OlvexApp::VideoPlayer* film MEMBER m_Film)
    Q_PROPERTY(OlvexApp::Sound* sound MEMBER m_Sound)
    Q_PROPERTY(OlvexApp::BaseButton* hiddenDebugConsoleButton MEMBER m_HiddenDebugConsoleButton)

public:
    using Menu::Menu;

protected:
    void OnCreated() override;
    void OnStarted() override;

private:
    void CountTap(BaseButton*);
    void ShowFilm();
    Routine LogoMotion();

    VideoPlayer* m_Film = nullptr;
    Sound* m_Sound = nullptr;
    /// Nobody sees it; who taps it often enough gets the console.
    BaseButton* m_HiddenDebugConsoleButton = nullptr;
    int m_Counter = 0;
    /// Of the film, in real time.
    double m_LatestEnd = 0;
};

}

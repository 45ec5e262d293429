#pragma once

#include "Manager/MenuAccess.h"
#include "Scenery/VideoPlayer.h"
#include "Sound/Sound.h"

namespace OlvexApp {

/// The first screen: a short video while nothing else is ready.
class SplashMenu : public Menu, public MenuAccess<SplashMenu>
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(OlvexApp::VideoPlayer* film MEMBER m_Film)
    Q_PROPERTY(OlvexApp::Sound* sound MEMBER m_Sound)

public:
    /// The sixth tap opens the debug console.
    Q_INVOKABLE void CountTap();

protected:
    void OnStarted() override;

private:
    void ShowFilm();
    Routine LogoMotion();

    VideoPlayer* m_Film = nullptr;
    Sound* m_Sound = nullptr;
    int m_Counter = 0;
    /// When the video is over at the latest, in real time.
    double m_LatestEnd = 0;
};

}

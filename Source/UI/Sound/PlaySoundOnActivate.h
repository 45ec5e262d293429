#pragma once

#include "Component.h"
#include "Sound/Sound.h"

namespace OlvexApp {

/// Plays a sound each time its parent item appears, also when the screen is shown again. For a sound at a
/// certain moment of an animation, use a `ClipEvent`.
class PlaySoundOnActivate : public Behaviour
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(OlvexApp::Sound* sound MEMBER m_Sound)

protected:
    void OnEnabled() override
    {
        if (m_Sound) m_Sound->Play();
    }

private:
    Sound* m_Sound = nullptr;
};

}

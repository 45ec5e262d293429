#pragma once

#include "Manager/Popup.h"
#include "Sound/MusicInterruption.h"
#include "Task.h"

#include <optional>

namespace OlvexApp {

/// A celebration with sounds of its own. The music stops until `OnTapToCloseEnable` is called, or until the
/// popup is gone.
class CelebrationPopup : public Popup
{
    Q_OBJECT
    QML_ANONYMOUS

public:
    void Close() override
    {
        m_IsClosed = true;
        Popup::Close();
    }
    /// Called by the template's animation when the player has seen everything.
    Q_INVOKABLE void OnTapToCloseEnable() { m_MusicInterruption.reset(); }

protected:
    /// Ends when the popup is gone: with true when it was closed, and with false when the game has cleared it
    /// away.
    Task<bool> Begin()
    {
        m_MusicInterruption.emplace();
        return m_PopupFinish.GetTask();
    }
    void OnDestroyed() override
    {
        Popup::OnDestroyed();
        m_MusicInterruption.reset();
        m_PopupFinish.SetResult(m_IsClosed);
    }

private:
    bool m_IsClosed = false;
    std::optional<MusicInterruption> m_MusicInterruption;
    TaskSource<bool> m_PopupFinish;
};

/// The task of a celebration that has no template.
inline Task<bool> NoCelebration() { co_return false; }

}

#pragma once

#include "Animator.h"
#include "Motion/Tween.h"
#include "Sound/SoundAssetBundle.h"

namespace OlvexApp {

/// The album's book, which opens once and turns its pages. Its controls, which are on it and around it, fade
/// out meanwhile.
class AlbumBook : public Component
{
    Q_OBJECT
    QML_ELEMENT
    /// Plays "Open" on the closed book.
    Q_PROPERTY(OlvexApp::Animator* bookAnimator MEMBER m_BookAnimator)
    /// Plays "SingleLeft", "SingleRight", "MultiLeft" and "MultiRight" on its pages.
    Q_PROPERTY(OlvexApp::Animator* pageAnimator MEMBER m_PageAnimator)
    Q_PROPERTY(QQuickItem* closedBook MEMBER m_ClosedBook)
    Q_PROPERTY(double openDelay MEMBER m_BookOpenDelay)
    /// The opacity of the controls. While they are locked, they get no input.
    Q_PROPERTY(double controlsAlpha READ ControlsAlpha NOTIFY controlsChanged)
    Q_PROPERTY(bool controlsLocked READ AreControlsLocked NOTIFY controlsChanged)

public:
    void Open();
    /// A negative count turns backwards. `showContent` is called when the controls have faded out.
    void TurnPages(int count, Handler<> showContent);

    double ControlsAlpha() const { return m_ControlsAlpha; }
    bool AreControlsLocked() const { return m_AreControlsLocked; }

signals:
    void controlsChanged();

protected:
    void OnDisabled() override;

private:
    void SetControls(double alpha, bool locked);
    void SetControlsAlpha(double alpha) { SetControls(alpha, m_AreControlsLocked); }
    /// Fades the controls in after the delay.
    void ReturnControls(double delay, bool areLockedInFade);
    static void Play(SharedSound GalleryMenuSounds::*sound);

    Animator* m_BookAnimator = nullptr;
    Animator* m_PageAnimator = nullptr;
    QQuickItem* m_ClosedBook = nullptr;
    double m_BookOpenDelay = 2;
    double m_ControlsAlpha = 1;
    bool m_AreControlsLocked = false;
    Tween m_Departure;
    Tween m_Return;
};

}

#pragma once

#include "Animator.h"
#include "Widgets/BaseButton.h"

namespace OlvexApp {

/// Makes a button the way to the lotteries. It shows that one is running, and marks what has happened there
/// since the player last looked.
class LotteryHomeButton : public Component
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(OlvexApp::BaseButton* content MEMBER m_Content)
    Q_PROPERTY(QQuickItem* notifyIcon MEMBER m_NotifyIcon)
    Q_PROPERTY(QQuickItem* vfxObject MEMBER m_VfxObject)
    /// Takes the triggers "Enable" and "Disable".
    Q_PROPERTY(OlvexApp::Animator* animator MEMBER m_Animator)

protected:
    void OnStarted() override;
    void OnShown() override;

private:
    void UpdateState();
    void Open(BaseButton*);

    BaseButton* m_Content = nullptr;
    QQuickItem* m_NotifyIcon = nullptr;
    QQuickItem* m_VfxObject = nullptr;
    Animator* m_Animator = nullptr;
};

}

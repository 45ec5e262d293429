#pragma once

#include "Widgets/TabPageTransition.h"

namespace OlvexApp {

class BaseButton;

/// A child of a tab button. A click on the button starts the transition to its page:
///
///     BaseButton { TabNavButtonRelay { transition: pages; pageIndex: 1; navAnimator: bounce } }
///
/// Nothing uses it yet.
class TabNavButtonRelay : public Behaviour
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(OlvexApp::TabPageTransition* transition MEMBER m_Transition)
    Q_PROPERTY(int pageIndex MEMBER m_PageIndex)
    Q_PROPERTY(OlvexApp::Animator* navAnimator MEMBER m_NavAnimator)

protected:
    void OnCreated() override;

private:
    void OnNavClicked(BaseButton*);

    /// By default the first one in the scene.
    TabPageTransition* m_Transition = nullptr;
    int m_PageIndex = 0;
    /// Receives the trigger "Click". By default the first animator in the button, if it has one.
    Animator* m_NavAnimator = nullptr;
};

}

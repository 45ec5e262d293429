#pragma once

#include "Widgets/TabPageTransition.h"

namespace OlvexApp {

class BaseButton;

/// Stands in a tab button and sends its click on to the transition:
///
///     BaseButton { TabNavButtonRelay { transition: pages; pageIndex: 1; navAnimator: bounce } }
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

    /// The scene's first one, unless the template names another.
    TabPageTransition* m_Transition = nullptr;
    int m_PageIndex = 0;
    /// Bounces at the trigger "Click"; the button's first one, if there is any, unless the template names
    /// another.
    Animator* m_NavAnimator = nullptr;
};

}

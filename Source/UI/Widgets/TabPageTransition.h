#pragma once

#include "Animator.h"
#include "Widgets/BooleanObjectGroup.h"

namespace OlvexApp {

/// Slides from one page of a screen to another. Each page has an animator with the state "Init" and the
/// triggers "Enter_Right", "Enter_Left", "Exit_Left" and "Exit_Right".
class TabPageTransition : public Component
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(OlvexApp::BooleanObjectGroup* pageGroup MEMBER m_PageGroup)
    Q_PROPERTY(OlvexApp::BooleanObjectGroup* navGroup MEMBER m_NavGroup)
    Q_PROPERTY(QQuickItem* blockRaycast MEMBER m_BlockRaycast)
    Q_PROPERTY(QQmlListProperty<OlvexApp::Animator> pageAnimators READ PageAnimators CONSTANT)
    Q_PROPERTY(double transitionDuration MEMBER m_TransitionDuration)

public:
    /// During a transition, starts a new one from the page that is being left. In the frame in which the
    /// screen opens, it opens with this page.
    Q_INVOKABLE void GoToPage(int index);

protected:
    void OnEnabled() override;

private:
    QQmlListProperty<Animator> PageAnimators() { return {this, &m_PageAnimators}; }
    QQuickItem* Page(int index) const { return m_PageAnimators[index]->Host(); }

    Routine ChangePage(int index);
    void Select(int index);
    /// Works also after a transition that was interrupted.
    void ShowAlone(int index);
    void SettleAtRest(int index);
    void Block(bool block);

    BooleanObjectGroup* m_PageGroup = nullptr;
    /// The selected looks of the tab buttons. May be null.
    BooleanObjectGroup* m_NavGroup = nullptr;
    /// Blocks input during a transition. May be null.
    QQuickItem* m_BlockRaycast = nullptr;
    QList<Animator*> m_PageAnimators;
    /// In seconds.
    double m_TransitionDuration = 0.25;
    /// The frame in which the screen has opened.
    std::int64_t m_FirstFrame = -1;
    RoutineHandle m_TransitionRoutine;
};

}

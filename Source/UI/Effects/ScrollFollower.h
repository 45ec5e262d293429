#pragma once

#include "Animator.h"
#include "Widgets/ScrollView.h"

namespace OlvexApp {

/// Follows the position of its parent in a scroll view: 0 is the view's lower edge, 1 the upper one.
class ScrollFollower : public Behaviour
{
    Q_OBJECT
    QML_ANONYMOUS

protected:
    void OnStarted() override;
    virtual void OnScrolled(double position) = 0;

private:
    void Measure();

    ScrollView* m_Scroll = nullptr;
};

/// Plays an animation when its parent is scrolled into sight. Nothing uses it yet.
class PlayAnimationOnScrollPos : public ScrollFollower
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(OlvexApp::Animator* animator MEMBER m_Animator)
    Q_PROPERTY(QString animationName MEMBER m_AnimationName)
    /// The animation starts when its parent is here or higher.
    Q_PROPERTY(double minViewPortPosition MEMBER m_MinViewPortPosition)
    /// If false, it plays again after the parent was hidden.
    Q_PROPERTY(bool playOnce MEMBER m_PlayOnce)

protected:
    void OnScrolled(double position) override;
    void OnDisabled() override { m_Played = m_Played && m_PlayOnce; }

private:
    Animator* m_Animator = nullptr;
    QString m_AnimationName;
    double m_MinViewPortPosition = 0;
    bool m_PlayOnce = false;
    bool m_Played = false;
};

/// Gives a layer of an animator more weight, the higher its parent is in the view. Nothing uses it yet.
class SetParallaxWeightOnScroll : public ScrollFollower
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(OlvexApp::Animator* animator MEMBER m_Animator)
    Q_PROPERTY(QString parallaxLayer MEMBER m_ParallaxLayer)
    /// The positions at which the weight is 0 and 1.
    Q_PROPERTY(QPointF viewPortPosRange MEMBER m_ViewPortPosRange)

protected:
    void OnScrolled(double position) override;

private:
    Animator* m_Animator = nullptr;
    QString m_ParallaxLayer;
    QPointF m_ViewPortPosRange{0.2, 0.8};
};

}

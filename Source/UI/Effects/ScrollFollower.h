#pragma once

#include "Animator.h"
#include "Widgets/ScrollView.h"

namespace OlvexApp {

/// Hears where in a scroll view its object is seen: from 0, the view's lower edge, to 1, the upper one.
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

/// An animation begins when its object is scrolled into sight.
class PlayAnimationOnScrollPos : public ScrollFollower
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(OlvexApp::Animator* animator MEMBER m_Animator)
    Q_PROPERTY(QString animationName MEMBER m_AnimationName)
    Q_PROPERTY(double minViewPortPosition MEMBER m_MinViewPortPosition)
    /// Otherwise it plays again when the object was hidden meanwhile.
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

/// A layer of an animator counts more the higher its object is seen.
class SetParallaxWeightOnScroll : public ScrollFollower
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(OlvexApp::Animator* animator MEMBER m_Animator)
    Q_PROPERTY(QString parallaxLayer MEMBER m_ParallaxLayer)
    /// Where it counts for nothing, and where for all.
    Q_PROPERTY(QPointF viewPortPosRange MEMBER m_ViewPortPosRange)

protected:
    void OnScrolled(double position) override;

private:
    Animator* m_Animator = nullptr;
    QString m_ParallaxLayer;
    QPointF m_ViewPortPosRange{0.2, 0.8};
};

}

/*
 * Plays a one-off effect between two world positions. The static Play instantiates the template,
 * and the instance places its parts, then leaves it to a tween to fly the ball, switch to the end
 * animation and destroy the effect.
 */
#include "Battle/Effects/TargetedAbilityVFX.h"

#include "Helpers/BezierHelper.h"
#include "Motion/Tween.h"
#include "Scene.h"

namespace OlvexApp {

void TargetedAbilityVFX::Play(const QUrl& effectTemplate, QQuickItem* parent, QVector3D start, QVector3D end)
{
    Instantiate<TargetedAbilityVFX>(effectTemplate, parent)->Play(start, end);
}

void TargetedAbilityVFX::Play(QVector3D start, QVector3D end)
{
    m_Start.SetPosition(start);
    m_Ball.SetPosition(start);
    m_End.SetPosition(end);
    SetActive(m_EndVFX->Host(), false);
    m_StartVFX->Play(QStringLiteral("start"));

    // The curve bends to the left, and towards the viewer.
    const QVector3D depth(0, 0, 1);
    // The sideways bend is half the distance, while the pull in depth is a fixed 5: from (0, 0, 0)
    // to (4, 0, 0) the control point is (2, 2, -5).
    const QVector3D control = (start + end) / 2 + QVector3D::crossProduct(start - end, depth) / 2 - depth * 5;
    const auto fly = [=](TargetedAbilityVFX* effect, float progress) {
        effect->m_Ball.SetPosition(BezierHelper::Quadratic(start, control, end, progress));
    };
    const auto arrive = [this] {
        SetActive(m_EndVFX->Host(), true);
        SetActive(m_BallVFX, false);
    };
    Tween::Create()
        .SetDependency(this)
        .TweenProperty<float>(this, fly, 0, 1, {m_Duration, ETweenCurve::Linear})
        .Call({this, arrive})
        .PlayAnimator(m_EndVFX, QStringLiteral("end"))
        .Call({this, [this] { Destroy(this); }})
        .Play();
}

}

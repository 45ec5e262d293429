/*
 * Flies a part of an effect along a curve, starts another effect where it lands, and reports the
 * arrival. A part first finds the effect around it, which later holds what starts at the target.
 * With several targets, each copy makes its own flight through MoveToTarget.
 */
#include "Battle/Effects/BattleTargetedAbilityFeedback.h"

#include "Battle/Effects/AbilityEffect.h"
#include "Helpers/BezierHelper.h"
#include "Motion/Tween.h"
#include "Scene.h"

namespace OlvexApp {

/// Not in `OnCreated`, which never runs for a part that its template hides: the effect needs those, too.
void BattleTargetedAbilityFeedback::componentComplete()
{
    Component::componentComplete();
    for (QQuickItem* above = parentItem(); above && !m_Effect; above = above->parentItem())
        m_Effect = qobject_cast<AbilityEffect*>(above);
    // The part must stand somewhere inside an AbilityEffect. A spot that already lies within
    // another place keeps it.
    if (!m_Spot.Within()) m_Spot.SetWithin(m_Effect->Spot());
}

void BattleTargetedAbilityFeedback::MoveToTarget(QVector3D target)
{
    const QVector3D end = target + m_TargetOffset;
    // Without a duration the part jumps at once: no delay, no effect at the target and no
    // `arrived`.
    if (m_Duration == 0) {
        m_Spot.SetPosition(end);
        return OnFinished.RaiseEach();
    }
    const QVector3D start = m_Spot.Position();
    // From (0, 0, 0) to (4, 0, 0), the default curve control puts this point at (2, 0, -1).
    const QVector3D control = (start + end) / 2 + m_CurveControl;
    const auto fly = [=](BattleTargetedAbilityFeedback* part, float progress) {
        part->m_Spot.SetPosition(BezierHelper::Quadratic(start, control, end, progress));
    };
    Tween::Create()
        .SetDependency(this)
        .Wait(m_Delay)
        .TweenProperty<float>(this, fly, 0, 1, {m_Duration, ETweenCurve(m_Transition)})
        .Call({this, [this, target] { Arrive(target); }})
        .Play();
}

void BattleTargetedAbilityFeedback::Arrive(QVector3D target)
{
    if (m_TargetVfxTemplate) {
        auto* const spot = Instantiate(m_TargetVfxTemplate, m_Effect)->property("spot").value<Place*>();
        // The target itself, without the offset that the flight's end has.
        spot->SetPosition(target);
        spot->SetLocalScale(m_Effect->ImpactScale);
    }
    emit arrived();
    OnFinished.RaiseEach();
}

void BattleTargetedAbilityFeedback::MoveToTargetMultiple(const std::vector<QVector3D>& targets)
{
    if (targets.empty()) return;
    for (std::size_t i = 1; i < targets.size() && CopyTemplate; ++i)
        Instantiate<BattleTargetedAbilityFeedback>(CopyTemplate, parentItem())->MoveToTarget(targets[i]);
    MoveToTarget(targets.front());
}

}

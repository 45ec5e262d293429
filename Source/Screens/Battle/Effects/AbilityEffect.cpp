/*
 * Creates an ability's effect from its template, places it at a slot, and collects the flying
 * parts inside it so that they can be sent to their targets.
 */
#include "Battle/Effects/AbilityEffect.h"

#include "Battle/Effects/AbilityTriggerFeedbackLib.h"
#include "Battle/Effects/BattleTargetedAbilityFeedback.h"
#include "Layout/MiscHelper.h"
#include "Scene.h"

namespace OlvexApp {

AbilityEffect* AbilityEffect::Make(const AbilityFeedback& feedback, const Place& slot, QQuickItem* parent)
{
    auto* const effect = Instantiate<AbilityEffect>(QUrl(feedback.Template), parent);
    effect->m_Spot.SetPosition(slot.Position() + feedback.Offset);
    effect->ImpactScale = slot.Scale();
    effect->setProperty("picture", feedback.Picture);
    return effect;
}

void AbilityEffect::OnCreated()
{
    // Parts that stand directly in the template get no CopyTemplate here, and without one a part
    // flies to the first target alone.
    if (m_Flight) Instantiate<BattleTargetedAbilityFeedback>(m_Flight, this)->CopyTemplate = m_Flight;
}

std::vector<BattleTargetedAbilityFeedback*> AbilityEffect::Feedbacks()
{
    std::vector<BattleTargetedAbilityFeedback*> found;
    const auto add = [&found](BattleTargetedAbilityFeedback* feedback) { found.push_back(feedback); };
    MiscHelper::ForeachComponent<BattleTargetedAbilityFeedback>(this, true, add);
    return found;
}

}

/*
 * Builds a card's ability from its record and describes it in text. The function is created first,
 * and only then is the trigger's cost checked.
 */
#include "Rules/Ability.h"

#include "EnumNames.h"
#include "Exceptions.h"
#include "Rules/AbilityUtils.h"

namespace BattleEngine {

std::unique_ptr<Ability> Ability::Create(const AbilityDto& ability, ActiveCard& ownerCard)
{
    auto function = AbilityFunction::TryCreate(ability.AbilityFunctionDto, ownerCard);
    if (!function) return nullptr;

    // A copy, so that the cost can be dropped for triggers that don't charge one. Afterwards a
    // cost is present exactly when the trigger is OnUse.
    AbilityTriggerDto trigger = ability.AbilityTriggerDto;
    if (!AbilityUtils::Contains(AbilityUtils::HasEnergyCostTriggers, trigger.Type))
        trigger.UseEnergyCost.reset();
    else if (!trigger.UseEnergyCost) {
        throw OlvexApp::ArgumentException(
            QStringLiteral("Could not create OnUse trigger, no use cost is provided"));
    }
    // The constructor is private, so make_unique couldn't call it.
    return std::unique_ptr<Ability>(new Ability(trigger, *std::move(function)));
}

QString Ability::ToString() const
{
    // An OnUse trigger with cost 2 that adds 3 energy to the own team reads "Ability: OnUse
    // Cost:2, AddEnergy Team 3".
    QString trigger = OlvexApp::EnumName(m_Trigger.Type);
    if (m_Trigger.UseEnergyCost) trigger += QStringLiteral(" Cost:%1").arg(*m_Trigger.UseEnergyCost);
    return QStringLiteral("Ability: %1, %2").arg(trigger, m_Function.ToString());
}

}

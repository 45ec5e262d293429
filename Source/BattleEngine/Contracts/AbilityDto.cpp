/*
 * Builds readable text for abilities from the inside out: the function's text includes its
 * targeting, and the ability joins trigger and function.
 */
#include "Contracts/AbilityDto.h"

#include "EnumNames.h"

using namespace Qt::StringLiterals;
using OlvexApp::EnumName;

namespace BattleEngine {

QString AbilityTargetingDto::ToString() const
{
    QString text = TargetsMyTeam ? u"Team "_s : u"Enemy "_s;
    // Names are appended without a separator; with no target set, the text is just the side and a
    // trailing space.
    if (PositionalTarget) text += EnumName(*PositionalTarget);
    if (MyTeamRelativeTarget) text += EnumName(*MyTeamRelativeTarget);
    if (EnemyTeamRelativeTarget) text += EnumName(*EnemyTeamRelativeTarget);
    return text;
}

QString AbilityTriggerDto::ToString() const
{
    const QString name = EnumName(Type);
    // Only OnUse shows a cost, and a missing one is printed as 0.
    return Type == TriggerType::OnUse ? u"%1 %2"_s.arg(name).arg(UseEnergyCost.value_or(0)) : name;
}

QString AbilityFunctionDto::ToString() const
{
    QString text = u"%1 %2"_s.arg(EnumName(Type), AbilityTargetingDto.ToString());
    if (Amount) text += u" By %1"_s.arg(*Amount);
    if (DurationRounds) text += u" For %1 Rounds"_s.arg(*DurationRounds);
    return text;
}

QString AbilityDto::ToString() const
{
    return u"Ability: %1, %2"_s.arg(AbilityTriggerDto.ToString(), AbilityFunctionDto.ToString());
}

}

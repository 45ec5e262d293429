/*
 * Decides which player an ability reaches and which slots on that side. Creation reduces the
 * record to the side and at most one formation, and the later queries test which one is present.
 * Fixed groups come from SlotSets, relative ones from SlotRelatives.
 */
#include "Rules/AbilityTargeting.h"

#include "EnumNames.h"
#include "Rules/Player.h"
#include "Rules/SlotRelatives.h"
#include "Rules/SlotSets.h"

namespace BattleEngine {

std::optional<AbilityTargeting>
AbilityTargeting::TryCreateFormationTargeting(const AbilityTargetingDto& targeting)
{
    const bool targetsMyTeam = targeting.TargetsMyTeam;
    // The other targets are left empty on purpose: the queries below rely on finding no more than
    // one.
    if (targeting.PositionalTarget)
        return AbilityTargeting({targetsMyTeam, targeting.PositionalTarget, {}, {}});
    // A relative target counts only if it belongs to the chosen side. With TargetsMyTeam false and
    // only MyTeamRelativeTarget given, the result is none.
    if (targetsMyTeam && targeting.MyTeamRelativeTarget)
        return AbilityTargeting({targetsMyTeam, {}, targeting.MyTeamRelativeTarget, {}});
    if (!targetsMyTeam && targeting.EnemyTeamRelativeTarget)
        return AbilityTargeting({targetsMyTeam, {}, {}, targeting.EnemyTeamRelativeTarget});
    return {};
}

Player& AbilityTargeting::GetTargetPlayer(Player& abilityOwner) const
{
    return m_Targeting.TargetsMyTeam ? abilityOwner : abilityOwner.Opponent();
}

SlotSet AbilityTargeting::GetTargetingSlots(int abilitySlotNumber) const
{
    // A fixed group doesn't depend on abilitySlotNumber. The two relative formations do.
    if (const auto target = m_Targeting.PositionalTarget)
        return SlotSets::GetPositionalTargetingSlotSet(*target);
    if (const auto target = m_Targeting.MyTeamRelativeTarget)
        return SlotRelatives::GetMyTeamRelativeTargetingSlotSet(abilitySlotNumber, *target);
    if (const auto target = m_Targeting.EnemyTeamRelativeTarget)
        return SlotRelatives::GetEnemyTeamRelativeTargetingSlotSet(abilitySlotNumber, *target);
    // Reached for a whole player, who has no formation.
    return {};
}

QString AbilityTargeting::FormationName() const
{
    // The prefixes differ from those in ToString, "MyTeam" here and "Team" there. The name goes
    // out with the event for an empty formation.
    return (m_Targeting.TargetsMyTeam ? "MyTeam " : "Enemy ") + TargetName();
}

QString AbilityTargeting::ToString() const
{
    const QString side = m_Targeting.TargetsMyTeam ? QStringLiteral("Team") : QStringLiteral("Enemy");
    const QString target = TargetName();
    // Leaves out the separating space when a whole player is the target.
    return target.isEmpty() ? side : side + ' ' + target;
}

QString AbilityTargeting::TargetName() const
{
    if (const auto target = m_Targeting.PositionalTarget) return OlvexApp::EnumName(*target);
    if (const auto target = m_Targeting.MyTeamRelativeTarget) return OlvexApp::EnumName(*target);
    if (const auto target = m_Targeting.EnemyTeamRelativeTarget) return OlvexApp::EnumName(*target);
    return {};
}

}

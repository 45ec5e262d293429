/*
 * Derives a player's permission flags from the one group that is stored, so the flags can't get
 * out of step with it.
 */
#include "Rules/Permissions.h"

#include "EnumNames.h"

#include <utility>

namespace BattleEngine {

PermissionType Permissions::CurrentPermissionTypes() const
{
    using enum PermissionType;
    switch (m_CurrentPermissionGroup) {
    case PermissionGroupType::NormalTurnPermissions:
        return DeployCard | PassTheBall | MoveCard | UseCard | EndTurn | Surrender;
    case PermissionGroupType::FastTurnPermissions:
        // A fast turn grants no `MoveCard`, and its deploy and pass are the fast variants.
        return FastDeployCard | FastPassTheBall | UseCard | EndTurn | Surrender;
    case PermissionGroupType::SurrenderOnly: return Surrender;
    case PermissionGroupType::None: break;
    }
    return None;
}

bool Permissions::UpdatePlayerPermissionTypes(PermissionGroupType group)
{
    // `exchange` stores the new group and returns the old one, so setting the same group twice
    // gives false.
    return std::exchange(m_CurrentPermissionGroup, group) != group;
}

PermissionType Permissions::DeployCardPermissionType() const
{
    // No group grants both variants, so the order of this list doesn't affect the result.
    for (const auto type : {PermissionType::DeployCard, PermissionType::FastDeployCard})
        if (Has(type)) return type;
    return PermissionType::None;
}

PermissionType Permissions::PassTheBallPermissionType() const
{
    for (const auto type : {PermissionType::PassTheBall, PermissionType::FastPassTheBall})
        if (Has(type)) return type;
    return PermissionType::None;
}

QString Permissions::ToString() const { return OlvexApp::FlagNames(CurrentPermissionTypes()); }

}

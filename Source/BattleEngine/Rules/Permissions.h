#pragma once

#include "Contracts/Enumerations.h"

#include <QString>

namespace BattleEngine {

/// What a player may do at the moment: one group of permissions at a time.
class Permissions
{
public:
    explicit Permissions(PermissionGroupType group) : m_CurrentPermissionGroup(group) {}

    PermissionGroupType CurrentPermissionGroup() const { return m_CurrentPermissionGroup; }
    PermissionType CurrentPermissionTypes() const;

    /// Tells whether this changed anything.
    bool UpdatePlayerPermissionTypes(PermissionGroupType group);

    /// Any card, only a fast one, or none.
    PermissionType DeployCardPermissionType() const;
    /// With `FastPassTheBall` the pass ends the turn.
    PermissionType PassTheBallPermissionType() const;

    bool HasDeployCardPermission() const { return DeployCardPermissionType() != PermissionType::None; }
    bool HasPassTheBallPermission() const { return PassTheBallPermissionType() != PermissionType::None; }
    bool HasMoveCardPermission() const { return Has(PermissionType::MoveCard); }
    bool HasUseCardPermission() const { return Has(PermissionType::UseCard); }
    bool HasEndTurnPermission() const { return Has(PermissionType::EndTurn); }
    bool HasSurrenderPermission() const { return Has(PermissionType::Surrender); }

    /// The names of the current permissions.
    QString ToString() const;

private:
    bool Has(PermissionType permission) const { return HasFlag(CurrentPermissionTypes(), permission); }

    PermissionGroupType m_CurrentPermissionGroup;
};

}

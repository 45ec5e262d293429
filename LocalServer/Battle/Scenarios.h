#pragma once

#include "Contracts/BattleSettingsDto.h"

#include <QString>

#include <span>

namespace LocalServer {

/// A match that shows one side of the game, with rules of its own.
struct Scenario
{
    int Id;
    /// With a folder: "folder/name". Clients show only the name.
    QString Name;
    /// Changes the settings of an ordinary match.
    void (*Adapt)(BattleEngine::BattleSettingsDto& settings);
};

std::span<const Scenario> Scenarios();
/// Null when there is none.
const Scenario* FindScenario(int id);

}

#pragma once

#include "Contracts/BattleSettingsDto.h"

#include <QString>

#include <span>

namespace LocalServer {

/// A match that shows one side of the game, with rules of its own.
struct Scenario
{
    int Id;
    /// With the folder that it belongs to.
    QString Name;
    /// Where it differs from any other match.
    void (*Adapt)(BattleEngine::BattleSettingsDto& settings);
};

std::span<const Scenario> Scenarios();
/// Null when there is none.
const Scenario* FindScenario(int id);

}

#pragma once

#include "Rules/BattleConsole.h"

namespace BattleEngine {

/// Tells the turning points of a battle on its console. What a player does is left to those who log the
/// events themselves.
class Snapshot
{
public:
    Snapshot(const BattleConsole& console, BattleEventPublisher& publisher);
};

}

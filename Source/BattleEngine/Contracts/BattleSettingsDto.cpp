/*
 * Copies the settings and changes only the engine mode, leaving the original untouched.
 */
#include "Contracts/BattleSettingsDto.h"

namespace BattleEngine {

BattleSettingsDto BattleSettingsDto::PrepareCloneForPlayer(BattleEngine::BattleEngineMode mode) const
{
    BattleSettingsDto clone = *this;
    clone.BattleEngineMode = mode;
    return clone;
}

}

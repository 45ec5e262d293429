/*
 * Describes a battle result as text, with one fixed sentence while the battle runs and otherwise
 * the result and the reason, each left blank if unset.
 */
#include "Contracts/BattleResultDto.h"

#include "EnumNames.h"

namespace BattleEngine {

QString BattleResultDto::ToString() const
{
    if (!HasEnded) return QStringLiteral("Battle is not Ended");
    return QStringLiteral("Battle is Ended.\r\n\tBattle Result: %1,\r\n\tBattle End Reason: %2")
        .arg(ResultType ? OlvexApp::EnumName(*ResultType) : QString(),
             EndReason ? OlvexApp::EnumName(*EndReason) : QString());
}

}

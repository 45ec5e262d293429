/*
 * Builds indented text that tells where the battle stands, with the turn nested below the phase
 * and round.
 */
#include "Contracts/UpdateFlowRequestDto.h"

#include "ToText.h"

using namespace Qt::StringLiterals;
using OlvexApp::ToText;

namespace BattleEngine {

QString TurnInfoDto::ToString() const
{
    // All five values go into one call of arg, so a percent sign in one value can't be taken for
    // the place of another. The start time is left out.
    return u"\r\n\t\tCurrent Player: %1, \r\n\t\tCurrent Turn Number: %2\r\n\t\tCurrent Turn Total Time: %3"
           "\r\n\t\tIsFinished: %4\r\n\t\tIsNoAction: %5"_s.arg(
               ToText(CurrentPlayerId), ToText(CurrentTurnNumber), ToText(CurrentTurnTotalTime),
               ToText(IsFinished), ToText(IsNoAction));
}

QString UpdateFlowRequestDto::ToString() const
{
    const QString text = u"\r\n\tCurrent Phase: %1,\r\n\tCurrent Round Number: %2"_s.arg(ToText(BattlePhase),
                                                                                         ToText(RoundNumber));
    // Before a turn has been set up there is no TurnInfo, and the text ends after the round
    // number.
    return TurnInfo ? text + "\r\n\tCurrent Turn Info: " + TurnInfo->ToString() : text;
}

}

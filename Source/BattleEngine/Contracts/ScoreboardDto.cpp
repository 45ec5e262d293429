/*
 * Turns the scoreboard into indented text for reading, one count to a line.
 */
#include "Contracts/ScoreboardDto.h"

using namespace Qt::StringLiterals;

namespace BattleEngine {

QString PlayerStatsDto::ToString() const
{
    // The names are padded to 17 characters so that the numbers line up. AbilityTriggers,
    // Opportunities and GoalScorerCardIds are not part of the text.
    const std::pair<const char*, int> counts[] = {
        {"Hand Card Draws: ", HandCardDraws}, {"Duel Card Draws: ", SkillFlipCardDraws},
        {"Card Deploys:    ", CardDeploys},   {"Card Moves:      ", CardMoves},
        {"Card Swaps:      ", CardSwaps},     {"Ball Passes:     ", BallPasses},
        {"Shot Blocks:     ", ShotBlocks},    {"Scored Goals:    ", Goals},
        {"Yellow Cards:    ", YellowCards}};
    QString text = u"%1 Stats: "_s.arg(PlayerId);
    // With two goals this adds a line break, a tab and "Scored Goals:    2".
    for (const auto& [name, count] : counts)
        text += "\r\n\t"_L1 + QLatin1String(name) + QString::number(count);
    return text;
}

QString ScoreboardDto::ToString() const
{
    return "Scoreboard is Changed:\r\n\tPlayer A Stats: "_L1 + PlayerStatsDtoA.ToString() +
           "\r\n\tPlayer B Stats: "_L1 + PlayerStatsDtoB.ToString();
}

}

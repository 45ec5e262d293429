/*
 * Keeps the place it comes from, the place it goes to and the one on show, and blends the first
 * two in `ShowRun`, either over time or in a single step.
 */
#include "Events/Draft/DraftStanding.h"

#include "Texts/StringHelper.h"
#include "Texts/StringIds.h"

#include <cmath>

namespace OlvexApp {

void DraftStanding::Show(const std::shared_ptr<DraftUserLeaderboard>& place)
{
    const DraftUserLeaderboard now = place ? *place : NoRank;
    if (now.Score == m_To.Score && now.Rank == m_To.Rank) return;
    m_Run.Destroy();
    m_From = std::exchange(m_To, now);
    // A rank of 0 or less means no place, so there is nothing to count from or to, and the values
    // jump.
    if (m_From.Rank <= 0 || now.Rank <= 0) return ShowRun(1);

    // A smaller rank is better. Climbs from 9 to 7 and then to 5 keep 9 here until it is cleared.
    if (now.Rank < m_From.Rank && !PlaceBeforeClimb) PlaceBeforeClimb = m_From;
    constexpr double pause = 0.5, duration = 1.2;
    m_Run = Tween::Create(duration)
                .SetDependency(this)
                .Wait(pause)
                .TweenProperty<double>(this, &DraftStanding::ShowRun, 0, 1)
                .Play();
}

void DraftStanding::Reset()
{
    Show(nullptr);
    PlaceBeforeClimb.reset();
}

void DraftStanding::ShowRun(double share)
{
    const auto between = [=](int from, int to) { return int(std::lround(std::lerp(from, to, share))); };
    m_Shown = {between(m_From.Score, m_To.Score), between(m_From.Rank, m_To.Rank)};
    emit changed();
}

static QString Fill(const QString& id, int number, int lowest)
{
    // With the limits below, rank 0 and score -1 become a dash, while a score of 0 is still a
    // number.
    const QString text = number >= lowest ? QString::number(number) : QStringLiteral("-");
    return StringHelper::TranslateTemplate(id, {{"{NUM}", text}});
}

QString DraftStanding::RankText() const { return Fill(StringIds::Draft::UserRank, m_Shown.Rank, 1); }
QString DraftStanding::ScoreText() const { return Fill(StringIds::Draft::UserScore, m_Shown.Score, 0); }

}

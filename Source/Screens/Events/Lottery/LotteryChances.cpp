/*
 * Turns a lottery's chances and progress into one running score, drawn as whole chances plus a bar
 * towards the next one. Show first draws the score the player has already seen. If the new score
 * is higher, FlyIn sends particles, and on CountUp a tween moves the drawn score through
 * UpdateProgress. The steps share m_LastScore (drawn), m_ComingScore (already scheduled) and
 * m_Score (the newest).
 */
#include "Events/Lottery/LotteryChances.h"

#include "DeferredCall.h"
#include "Economy/ResourceAnimationSettings.h"
#include "Layout/TransformHelper.h"
#include "Lottery/LotteryManager.h"
#include "Texts/StringHelper.h"
#include "Texts/StringIds.h"

#include <cmath>

namespace OlvexApp {

static std::int64_t ScoreOf(const LotteryModel::InfoModel& lottery)
{
    return LotteryManager::GetLotteryScore(lottery.ProgressTotal.value_or(0), lottery.Chance.value_or(0),
                                           lottery.ProgressCurrent.value_or(0));
}

void LotteryChances::Reset()
{
    m_Count.Destroy();
    // With no drawn score left, the next Show starts at its own score, so nothing flies in.
    m_LastScore = m_ComingScore = NotDrawn;
}

/// An interrupted animation runs when the player comes back.
void LotteryChances::OnDisabled()
{
    m_Count.Destroy();
    // m_LastScore stays, so the next Show still finds the gap between drawn and new score and
    // schedules the flight again.
    m_ComingScore = NotDrawn;
}

void LotteryChances::Show(const LotteryModel::InfoModel& lottery, bool hasGhost)
{
    m_Total = lottery.ProgressTotal.value_or(0);
    m_Label = StringHelper::Translate(hasGhost ? StringIds::Lottery::YourChancePlusGhost
                                               : StringIds::Lottery::YourChance);
    m_GhostChance.clear();
    m_GhostProgress = 0;
    // Without a total there is nothing to divide by, so the plain number of chances is shown and
    // any count stops.
    if (m_Total <= 0) {
        Reset();
        m_Chance = QString::number(lottery.Chance.value_or(0));
        m_ProgressText.clear();
        m_Progress = 0;
        return emit changed();
    }
    if (hasGhost) ShowGhost(lottery);

    m_Score = ScoreOf(lottery);
    if (m_LastScore < 0) m_LastScore = double(m_Score);
    UpdateProgress(m_LastScore);
    const double score = double(m_Score);
    // The exchange keeps repeated calls from starting a second flight: from 250 to 320, the first
    // Show schedules one, another Show with 320 doesn't, and one with 340 does.
    if (IsActive() && m_LastScore < score && std::exchange(m_ComingScore, score) != score)
        DeferredCall::Delayed(this, 0.27, {this, &LotteryChances::FlyIn});
}

/// What the player would have with a subscription.
void LotteryChances::ShowGhost(const LotteryModel::InfoModel& lottery)
{
    const std::int64_t score =
        ScoreOf(lottery) +
        LotteryManager::GetLotteryScore(m_Total, lottery.GhostChance, lottery.GhostProgressCurrent);
    // With m_Total 100, a combined score of 730 and Chance 2, this gives 7 - 2 = "+5" and a ghost
    // bar at 0.3.
    m_GhostChance = '+' + QString::number(score / m_Total - lottery.Chance.value_or(0));
    m_GhostProgress = double(score % m_Total) / m_Total;
}

void LotteryChances::FlyIn()
{
    const int count = ResourceAnimationSettings::GetCountForScore(EScoreElement::Lottery, int(m_Score));
    FireAndForget(m_GatherEffect->Spawn(TransformHelper::WorldPosition(m_ParticleSource),
                                        TransformHelper::WorldPosition(m_ParticleTarget),
                                        EScoreElement::Lottery, count, {this, &LotteryChances::CountUp}));
}

void LotteryChances::CountUp()
{
    // Meanwhile, another lottery may be shown that has no progress.
    if (!IsActive() || m_Total <= 0) return;
    m_Count.Complete();
    m_Count =
        Tween::Create(ResourceAnimationSettings::Singleton().resourceValueUpdateDuration, ETweenCurve::Linear)
            .TweenProperty<double>(this, &LotteryChances::UpdateProgress, m_LastScore, double(m_Score))
            .Play();
}

void LotteryChances::UpdateProgress(double score)
{
    // Cuts off the started chance: with m_Total 100, a step from 298 to 301 goes from 2 to 3
    // chances and sets the trigger. When Show redraws the old score, both are equal and nothing
    // triggers.
    const auto chancesAt = [this](double score) { return std::int64_t(score) / m_Total; };
    const std::int64_t known = chancesAt(std::exchange(m_LastScore, score));
    const std::int64_t chances = chancesAt(score);
    const double rest = score - double(chances * m_Total);
    // Each unit appears a little early, so the last one doesn't seem to be late.
    constexpr double lead = 0.4;
    m_Progress = rest / m_Total;
    // With m_Total 100 and a score of 306.7, rest is 6.7 and the text says "7 / 100", while the
    // bar stands at 0.067.
    m_ProgressText = QStringLiteral("%1 / %2").arg(int(rest + lead)).arg(m_Total);
    m_Chance = QString::number(chances);
    if (chances > known) m_ChanceAnimator->SetTrigger(QStringLiteral("Increase"));
    emit changed();
}

}

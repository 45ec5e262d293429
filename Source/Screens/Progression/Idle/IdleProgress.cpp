/*
 * Derives a fill, a picture and a clock text from an idle reward's times.
 */
#include "Progression/Idle/IdleProgress.h"

#include <QTime>

namespace OlvexApp::IdleProgress {

float FillOf(const IdleRewardDTO& reward)
{
    if (reward.CycleTotalTicks <= TimeSpan(0)) return 1;
    return float(TotalSeconds(reward.ElapsedTicks()) / TotalSeconds(reward.CycleTotalTicks));
}

int StageOf(const IdleRewardDTO& reward)
{
    const float fill = FillOf(reward);
    // Half a cycle gives 0.5, which isn't below 0.5, so the stage is 2.
    return fill < 0.1f ? 0 : fill < 0.5f ? 1 : fill < 0.9f ? 2 : 3;
}

QString ClockText(TimeSpan time, const QString& format)
{
    return QTime(0, 0).addSecs(int(std::chrono::floor<std::chrono::seconds>(time).count())).toString(format);
}

}

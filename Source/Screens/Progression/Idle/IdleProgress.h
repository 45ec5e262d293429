#pragma once

#include "Economy/IdleRewardDTO.h"

#include <QString>

/// How far the chest with the idle income has filled. A cycle is the time in which an empty chest fills.
namespace OlvexApp::IdleProgress {

/// From 0 to 1. A cycle without any length is full.
float FillOf(const IdleRewardDTO& reward);
/// The chest's picture, from 0, empty, to 3, full.
int StageOf(const IdleRewardDTO& reward);
inline bool IsComplete(const IdleRewardDTO& reward) { return reward.RemainingTicks <= TimeSpan(0); }

/// "07 : 05 : 09". Leaves out whole days.
QString ClockText(TimeSpan time, const QString& format = QStringLiteral("HH : mm : ss"));

}

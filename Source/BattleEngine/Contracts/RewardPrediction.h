#pragma once

#include <QByteArray>

namespace BattleEngine {
using RewardPrediction = QByteArray;
}

#pragma once

#include "DateTime.h"

#include <QString>

/// What players read about lotteries.
namespace LocalServer::LotteryTexts {

/// Names a lottery by the time of its draw.
QString TitleFor(OlvexApp::DateTime draw);
QString PrizeOf(int gold);

QString Summary();
QString Description();

}

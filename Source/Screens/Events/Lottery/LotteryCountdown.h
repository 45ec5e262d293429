#pragma once

#include "DateTime.h"

#include <QString>

namespace OlvexApp {

/// How long a lottery still runs, or that its time is up.
QString LotteryCountdown(TimeSpan left);

}

#pragma once

#include "DateTime.h"

#include <QStringView>

#include <optional>

namespace OlvexApp {

/// "2025-01-06T10:16:07.8901234Z", without the zeros at the end of the fraction.
QString ToIso8601(DateTime instant);

/// Reads a date and a time with up to 7 fraction digits and an offset. Without an offset the time is UTC.
std::optional<DateTime> FromIso8601(QStringView text);

}

/*
 * Maps regions to culture names; Iraq as a whole shares the Arabic one.
 */
#include "Settings/Region.h"

namespace OlvexApp {

QString ERegionExtensions::GetCultureInfoName(ERegion region)
{
    switch (region) {
    case ERegion::Iran: return QStringLiteral("fa-IR");
    case ERegion::Iraq:
    case ERegion::IraqArab: return QStringLiteral("ar-IQ");
    case ERegion::IraqKurd: return QStringLiteral("ku-IQ");
    }
    // Reached only by a number that names no region.
    return {};
}

}

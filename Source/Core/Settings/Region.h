#pragma once

#include <QString>

namespace OlvexApp {

enum class ERegion
{
    Iran,
    Iraq,
    IraqKurd,
    IraqArab
};

namespace ERegionExtensions {

/// "fa-IR"; null for a region that does not exist.
QString GetCultureInfoName(ERegion region);

}

}

/*
 * Formats a promotion as one line of text with all its fields.
 */
#include "Events/PromotionEventDto.h"

#include "EnumNames.h"
#include "Iso8601.h"

namespace OlvexApp {

QString PromotionEventDto::ToString() const
{
    // One call with all arguments fills the markers in a single pass, so a %1 inside Title or Link
    // stays untouched.
    return QStringLiteral(
               "PromotionEventDto { Id = %1, Title = %2, Status = %3, Variation = %4, EndTime = %5, "
               "Order = %6, Link = %7, BannerImageUrl = %8, HasEndTime = %9 }")
        .arg(QString::number(Id), Title, EnumName(Status), EnumName(Variation), ToIso8601(EndTime),
             QString::number(Order), Link, BannerImageUrl, HasEndTime ? "True" : "False");
}

}

/*
 * Formats the time left while it is positive; zero or less gives the text for a finished
 * countdown.
 */
#include "Events/Lottery/LotteryCountdown.h"

#include "Texts/StringHelper.h"
#include "Texts/StringIds.h"

namespace OlvexApp {

QString LotteryCountdown(TimeSpan left)
{
    return left > TimeSpan::zero() ? StringHelper::TranslateTimeSpanWithDaysAndTime(left)
                                   : StringHelper::Translate(StringIds::Lottery::CountDownFinished);
}

}

#include "Lottery/LotteryTexts.h"

#include "Economy/Numbers.h"
#include "Tehran.h"

#include <QStringList>

namespace LocalServer::LotteryTexts {

QString TitleFor(OlvexApp::DateTime draw)
{
    return QStringLiteral("قرعه‌کشی ساعت %1").arg(Tehran::TimeOf(draw));
}

QString PrizeOf(int gold) { return QStringLiteral("%1 سکه").arg(gold); }

QString Summary()
{
    return QStringLiteral(
        "بازی کن و شانس جمع کن! اگه ببری، جایزه‌ت خودش می‌رسه.");
}

QString Description()
{
    QStringList prizes;
    for (const int gold : Numbers().Lottery.Prizes)
        prizes += QStringLiteral("نفر %1: %2").arg(prizes.size() + 1).arg(PrizeOf(gold));
    return QStringLiteral(
               "هر نیم‌ساعت سه نفر برنده می‌شن.\n\n%1\n\n"
               "هر بازی که جایزه داره، یه شانس هم می‌آره. کارت چاپی ثبت کنی، بیشتر هم می‌شه. "
               "هرچی شانست بیشتر، برنده شدنت نزدیک‌تر!")
        .arg(prizes.join('\n'));
}

}

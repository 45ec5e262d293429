#include "Lottery/LotteryTexts.h"

#include "Economy/Numbers.h"
#include "Tehran.h"

#include <QLocale>
#include <QStringList>

namespace LocalServer::LotteryTexts {

static QString PersianDigits(int number) { return QLocale(QLocale::Persian).toString(number); }

QString TitleFor(OlvexApp::DateTime draw)
{
    return QStringLiteral("قرعه‌کشی ساعت %1").arg(Tehran::TimeOf(draw));
}

QString PrizeOf(int gold) { return PersianDigits(gold) + QStringLiteral(" سکه"); }

QString Summary() { return QStringLiteral("بازی کن، شانس جمع کن و سر ساعت اینجا باش!"); }

QString Description()
{
    QStringList prizes;
    for (const int gold : Numbers().Lottery.Prizes)
        prizes += QStringLiteral("نفر %1: %2").arg(PersianDigits(int(prizes.size()) + 1), PrizeOf(gold));
    return QStringLiteral(
               "هر نیم‌ساعت سه نفر برنده می‌شن.\n\n%1\n\n"
               "هر بازی که جایزه داره، یه شانس هم می‌آره. کارت چاپی ثبت کنی، بیشتر هم می‌شه. "
               "هرچی شانست بیشتر، برنده شدنت نزدیک‌تر!")
        .arg(prizes.join('\n'));
}

}

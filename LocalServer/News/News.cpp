#include "News/News.h"

#include <QCalendar>
#include <QDate>
#include <QLocale>

using namespace OlvexApp;

namespace LocalServer {

static QString DateText(DateTime instant)
{
    const auto days = std::chrono::floor<std::chrono::days>(instant.time_since_epoch());
    return QLocale(QLocale::Persian)
        .toString(QDate(1, 1, 1).addDays(days.count()), u"d MMMM yyyy", QCalendar(QCalendar::System::Jalali));
}

static std::shared_ptr<News> Entry(const QString& picture, DateTime published, const QString& subject,
                                   const QString& text)
{
    const QString address = "news/" + picture + ".png";
    return std::make_shared<News>(News{.Subject = subject,
                                       .Text = text,
                                       .Img = address,
                                       .Thumb = address,
                                       .Url = {},
                                       .Published = TicksOf(published),
                                       .PublishedText = DateText(published)});
}

static const QString AboutCodes = R"(کارت چاپی دم دستت نیست؟ غصه نخور! این کدها هنوز مال کسی نشده:

%1

موقع ثبت کارت، یکی از این‌ها رو به‌جای کد روی کارت وارد کن. زود بجنب: هر کد مال اولین نفریه که ثبتش می‌کنه.)";

static const QString AboutPacks =
    R"(با سکه‌هایی که از اول داری، همین الان می‌تونی پک باز کنی.

هر کارت تازه تجربه می‌آره و تو رو به سطح بعدی نزدیک‌تر می‌کنه. کارت تکراری اومد؟ بخشی از سکه‌هات برمی‌گرده.)";

static const QString AboutFriends =
    R"(هر بازیکن یه کد دوستی هشت‌رقمی داره. کد خودت رو برای رفیقات بفرست، یا اسمشون رو بین بازیکن‌ها جست‌وجو کن و درخواست دوستی بده.

قبول که کردن، نوبت یه بازی دوستانه‌ست!)";

std::vector<std::shared_ptr<News>> NewsOf(DateTime now, const QStringList& freeCodes)
{
    using std::chrono::days;
    return {
        Entry("album", now, "سه تا کد مجانی برای آلبومت", AboutCodes.arg(freeCodes.join("\n"))),
        Entry("packs", now - days(1), "سکه‌هات رو نگه ندار، پک باز کن!", AboutPacks),
        Entry("friends", now - days(3), "رفیقات رو بیار توی زمین", AboutFriends),
    };
}

}

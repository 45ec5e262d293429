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
                                   const QString& text, const QString& link = {})
{
    const QString address = "news/" + picture + ".png";
    return std::make_shared<News>(News{.Subject = subject,
                                       .Text = text,
                                       .Img = address,
                                       .Thumb = address,
                                       .Url = link,
                                       .Published = TicksOf(published),
                                       .PublishedText = DateText(published)});
}

static const QString AboutCodes = R"(کارت چاپی دم دستت نیست؟ غصه نخور! این کدها هنوز مال کسی نشده:

%1

موقع ثبت کارت، یکی از این‌ها رو به‌جای کد روی کارت وارد کن. زود بجنب: هر کد مال اولین نفریه که ثبتش می‌کنه.

به این سه تا نرسیدی؟ توی صفحهٔ کدها همیشه چندتای دیگه هست.)";

static const QString AboutPacks =
    R"(با سکه‌هایی که از اول داری، همین الان می‌تونی پک باز کنی.

هر کارت تازه تجربه می‌آره و تو رو به سطح بعدی نزدیک‌تر می‌کنه. کارت تکراری اومد؟ بخشی از سکه‌هات برمی‌گرده.)";

static const QString AboutFriends =
    R"(هر بازیکن یه کد دوستی هشت‌رقمی داره. کد خودت رو برای رفیقات بفرست، یا اسمشون رو بین بازیکن‌ها جست‌وجو کن و درخواست دوستی بده.

قبول که کردن، نوبت یه بازی دوستانه‌ست!)";

std::vector<std::shared_ptr<News>> NewsOf(DateTime now, const QStringList& freeCodes,
                                          const QString& codesPage)
{
    using std::chrono::days;
    const auto codes = Entry("cards/free-codes", now, "سه تا کد مجانی برای آلبومت",
                             AboutCodes.arg(freeCodes.join("\n")), codesPage);
    codes->Img = "news/codes/" + freeCodes.join('-') + ".png";
    return {
        codes,
        Entry("packs/first-packs", now - days(1), "سکه‌هات رو نگه ندار، پک باز کن!",
              AboutPacks),
        Entry("team/friends", now - days(3), "رفیقات رو بیار توی زمین", AboutFriends),
    };
}

static const QString Page = R"(<!DOCTYPE html>
<html lang="fa" dir="rtl">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width">
<title>کدهای مجانی</title>
<style>
body { background: #0a2457; color: white; font: 1.1em/1.8 sans-serif; margin: auto; max-width: 32em;
       padding: 1em }
img { border-radius: 1em; width: 100% }
ul { display: grid; gap: 1.2em; grid-template-columns: repeat(auto-fill, minmax(13em, 1fr)); padding: 0 }
li { direction: ltr; font: bold 1.2em monospace; letter-spacing: .1em; list-style: none; text-align: center }
</style>
<img src="/media/news/cards/free-codes.png" alt="">
<h1>کدهای مجانی</h1>
<p>این کدها هنوز مال کسی نشده. یکی رو بردار و موقع ثبت کارت وارد کن، یا دوربین گوشی رو جلوش بگیر!</p>
<ul>%1</ul>
)";

QByteArray CodesPage(const QStringList& freeCodes)
{
    QString cards;
    for (const QString& code : freeCodes)
        cards += QStringLiteral(R"(<li><img src="/media/printed-codes/%1.png" alt="">%1)").arg(code);
    return Page.arg(cards).toUtf8();
}

}

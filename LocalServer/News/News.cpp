/*
 * Builds the game's news and the web page for free codes. `NewsOf` makes three items through
 * `Entry`, which turns a picture's name into the paths of the image and its thumbnail, and stores
 * the date both as ticks and as Tehran text. Both public functions put the caller's codes into
 * fixed Persian texts, and neither keeps any state between calls.
 */
#include "News/News.h"

#include "Http/WebPage.h"
#include "Tehran.h"

using namespace OlvexApp;

namespace LocalServer {

static std::shared_ptr<News> Entry(const QString& picture, DateTime published, const QString& subject,
                                   const QString& text, const QString& link = {})
{
    return std::make_shared<News>(News{.Subject = subject,
                                       .Text = text,
                                       .Img = "news/" + picture + ".png",
                                       .Thumb = "news/thumbnails/" + picture + ".png",
                                       .Url = link,
                                       .Published = TicksOf(published),
                                       .PublishedText = Tehran::DateOf(published)});
}

static const QString AboutCodes = R"(کارت چاپی دم دستت نیست؟ غصه نخور! این کدها رو هنوز کسی ثبت نکرده:

%1

موقع ثبت کارت، یکی از این‌ها رو به‌جای کد پشت کارت وارد کن. زود بجنب: هر کد مال اولین نفریه که ثبتش می‌کنه.

به این سه تا نرسیدی؟ «بیشتر بخون» رو بزن؛ همیشه چند تای دیگه هست.)";

static const QString AboutPacks =
    R"(هر چند تا بازی، سکهٔ یه پک تازه جور می‌شه.

هر کارت تازه تجربه می‌آره و تو رو به سطح بعدی نزدیک‌تر می‌کنه. کارت تکراری اومد؟ بخشی از سکه‌هات برمی‌گرده.)";

static const QString AboutFriends =
    R"(هر بازیکن یه کد دوستی هشت‌رقمی داره. کد خودت رو برای رفیق‌هات بفرست، یا اسمشون رو بین بازیکن‌ها جست‌وجو کن و درخواست رفاقت بده.

قبول که کردن، نوبت یه بازی دوستانه‌ست!)";

std::vector<std::shared_ptr<News>> NewsOf(DateTime now, const QStringList& freeCodes,
                                          const QString& codesPage)
{
    using std::chrono::days;
    const auto codes = Entry("cards/free-codes", now, "سه تا کد مجانی برای آلبومت",
                             AboutCodes.arg(freeCodes.join("\n")), codesPage);
    // Replaces the picture that `Entry` set with one named after the codes: A and B give
    // `news/codes/A-B.png`. The thumbnail keeps the fixed picture.
    codes->Img = "news/codes/" + freeCodes.join('-') + ".png";
    // Newest first. The dates count back from `now`, so on each call the items are again zero, one
    // and three days old.
    return {
        codes,
        Entry("packs/first-packs", now - days(1), "سکه‌هات رو نگه ندار، پک باز کن!",
              AboutPacks),
        Entry("team/friends", now - days(3), "رفیق‌هات رو بیار توی زمین", AboutFriends),
    };
}

static const QString CodesContent = R"(<h1>کدهای مجانی</h1>
<p>این کدها رو هنوز کسی ثبت نکرده. یکی رو بردار و موقع ثبت کارت وارد کن، یا دوربین گوشی رو جلوش بگیر!</p>
<ul>%1</ul>
)";

HttpAnswer CodesPage(const QStringList& freeCodes)
{
    QString cards;
    // `arg` fills both `%1` marks with the same code, once in the picture's path and once as text.
    for (const QString& code : freeCodes)
        cards += QStringLiteral(R"(<li><img src="/media/printed-codes/%1.png" alt="">%1)").arg(code);
    return WebPage("کدهای مجانی", "news/cards/free-codes.png", CodesContent.arg(cards));
}

}

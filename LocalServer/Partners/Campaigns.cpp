/*
 * Describes two campaigns for players, and builds the web page for linking an account.
 * `CampaignsAt` uses the addresses it is given as links and computes when the first campaign ends;
 * the rest is fixed. `PartnerPage` only displays a code, which the caller has to supply.
 */
#include "Partners/Campaigns.h"

#include "Http/WebPage.h"
#include "Tehran.h"

using namespace OlvexApp;

namespace LocalServer {

ActivePromotionEventsRes CampaignsAt(DateTime time, const QString& partnerPage, const QString& codesPage)
{
    // The first campaign ends when the next Tehran week starts, so its end always lies ahead and
    // moves on by a week each Saturday.
    const PromotionEventDto campaigns[] = {
        {.Id = 1,
         .Title = "با فیلیمو توی شو امتیاز بگیر",
         .Status = ECrossPromotionStatus::Active,
         .Variation = ECrossPromotionVariation::Slot1,
         .EndTime = Tehran::StartOfWeek(Tehran::WeekAt(time) + 1),
         .Order = 1,
         .Link = partnerPage,
         .BannerImageUrl = "campaigns/films/week.png",
         .HasEndTime = true},
        {.Id = 2,
         .Title = "کد مجانی بردار، آلبوم پر کن",
         .Status = ECrossPromotionStatus::Active,
         .Variation = ECrossPromotionVariation::Slot2,
         .EndTime = {},
         .Order = 2,
         .Link = codesPage,
         .BannerImageUrl = "campaigns/shop/packs.png"},
    };
    ActivePromotionEventsRes answer;
    // The answer gets its own copies, since the array is gone after this call.
    for (const PromotionEventDto& campaign : campaigns)
        answer.Events.push_back(std::make_shared<PromotionEventDto>(campaign));
    return answer;
}

static const QString Content =
    R"(<p>این صفحه به‌جای سایت فیلیمو باز می‌شه. فیلم نداره، فقط کد اتصال داره.</p>
<h1>حسابت رو وصل کن</h1>
<p>این کد مال توئه. توی بازی، موقع وصل کردن حساب، واردش کن:</p>
<ul><li>%1</ul>
<p>هر کد برای یه حساب کار می‌کنه و ۳۰ روز اعتبار داره. کد تازه می‌خوای؟ صفحه رو دوباره باز کن.</p>
)";

HttpAnswer PartnerPage(const QString& code)
{
    return WebPage("کد اتصال", "campaigns/films/week.png", Content.arg(code));
}

}

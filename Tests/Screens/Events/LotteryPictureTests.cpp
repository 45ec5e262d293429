/*
 * Brings the lottery screens, the partners' popups and the playground into known states and takes
 * a named picture of each. Apart from the first picture, which shows the server's own lotteries,
 * the lottery screens show models made by Lottery and Archived and put straight into
 * LotteryManager. Lists and the partner link have to be set before the popup or menu that shows
 * them is opened. Where one screen has several states, the test goes through them in the order in
 * which a player would reach them.
 */
#include "Events/Lottery/LotteryListPopup.h"
#include "Events/Lottery/LotteryMenu.h"
#include "Events/Partners/DigiKalaPopup.h"
#include "Events/Partners/LinkFilimoPopup.h"
#include "Iso8601.h"
#include "LotterySetupPlayground.h"
#include "Networking/RemoteAddress.h"
#include "PictureTest.h"

namespace OlvexApp {

namespace {

const QString LongName = QStringLiteral("سلطان دریبل محله بالا");

// Derives the numbers from the id, so that each lottery looks different: number 2 has 2 chances,
// stands at 22 of 100 and has 50'000 seconds left. The 30 ghost points would bring it to 52, which
// isn't enough for a further chance.
std::shared_ptr<LotteryModel> Lottery(int id, LotteryModel::EStatus status,
                                      LotteryType type = LotteryType::Normal)
{
    const auto info = std::make_shared<LotteryModel::InfoModel>();
    info->Id = id;
    info->Title = "قرعه‌کشی ساعت ۱۷:۳۰";
    info->Desc =
        "هر نیم‌ساعت سه نفر برنده می‌شن.\n\nنفر ۱: ۱٬۵۰۰ سکه\nنفر ۲: ۸۰۰ سکه\nنفر ۳: ۴۰۰ سکه\n\n"
        "هر بازی که جایزه داره، یه شانس هم می‌آره. هرچی شانست بیشتر، برنده شدنت نزدیک‌تر!";
    info->Summary =
        "بازی کن و شانس جمع کن! اگه ببری، جایزه‌ت خودش می‌رسه.";
    info->Banner = "lottery-banner-half-hour.png";
    info->ProgressTotal = 100;
    info->Type = type;
    // These are seconds: id 1 gives 27:46:40 and id 4 gives 6:56:40. The id must not be 0 unless
    // the lottery is finished.
    info->Next = status == LotteryModel::EStatus::Finished ? 0 : 100'000 / id;
    info->Chance = id;
    info->ProgressCurrent = 20 + id;
    info->GhostChance = 2;
    info->GhostProgressCurrent = 30;
    return std::make_shared<LotteryModel>(LotteryModel{status, info});
}

// Makes an ended lottery with three winners. If an id is given, it goes to the winner of the first
// prize and the lottery counts as not yet seen.
std::shared_ptr<LotteryManager::ArchiveItem> Archived(int id, std::optional<int> winner = {})
{
    const auto item = std::make_shared<LotteryManager::ArchiveItem>();
    item->Id = id;
    item->Content = {.Id = id,
                     .Title = "قرعه‌کشی ساعت ۱۷:۳۰",
                     .Thumb = "lottery-thumbnail-half-hour.png",
                     .StartedText = "۳ اردیبهشت ۱۴۰۵",
                     .IsSeen = !winner,
                     .ArchiveTime = ToIso8601(UserSession::Current()->ServerTime())};
    // The exchange hands the id to the first winner and leaves nothing for the other two. IsSeen
    // was set from it above, before it is emptied.
    for (const char* const prize : {"۱٬۵۰۰ سکه", "۸۰۰ سکه", "۴۰۰ سکه"})
        item->Content.Winners.push_back(std::make_shared<LotteryHistoryItem::Winner>(
            LotteryHistoryItem::Winner{std::exchange(winner, {}), LongName, {}, prize}));
    // Only the last winner has a real name besides the user name, so one picture shows both kinds.
    item->Content.Winners.back()->RealName = "فاطمه میرزاابراهیم‌تهرانی";
    return item;
}

}

TEST_P(PictureTest, Lotteries)
{
    using enum LotteryModel::EStatus;
    Server.KeepLotteriesRunning(std::chrono::minutes(5));
    Server.Plan({.Path = "/api/v1/server/config", .Body = R"({"items": {"feature.lottery": "1"}})"});
    ResultOf(RemoteConfig::Load());
    OpenHome();
    LotteryManager& manager = *LotteryManager::Instance();
    // The first picture needs the server's lotteries, and they must have arrived before the lists
    // are replaced below.
    WaitUntil([&] { return !manager.LotteryItems.empty(); });
    Take("home-lottery");

    const auto partners = LotteryType::CrossPromotionFilimo;
    manager.LotteryItems = {Lottery(1, Active), Lottery(2, Active, partners), Lottery(3, Finished),
                            Lottery(4, InTheQueue)};
    manager.ArchiveItems = {Archived(5), Archived(6)};
    LotteryListPopup::Open();
    Take("lottery-list");
    manager.LotteryItems.clear();
    manager.ArchiveItems.clear();
    // The popup is closed and opened again, so that it is built from the emptied lists.
    UIManager::Instance()->ClearPopupStack();
    LotteryListPopup::Open();
    Take("lottery-list-empty");
    UIManager::Instance()->GetPopup<LotteryListPopup>()->OpenHistory();
    Take("lottery-history-empty");

    // An expired link is what makes lottery 2 the picture "lottery-expired"; without a link it
    // becomes "lottery-link" further down.
    UserSession::Current()->UpdateFilimoLink(UserSession::Current()->ServerTime() - std::chrono::hours(1));
    // The third is being drawn.
    manager.LotteryItems = {Lottery(1, Active), Lottery(2, Active, partners), Lottery(3, Finished),
                            Lottery(4, InTheQueue, partners)};
    manager.LotteryItems.back()->Info->Title = LongTitle;
    // The player wins the first prize of lottery 6, which leads to "lottery-won". Lottery 5 has no
    // winner with an id and serves for the winners' pages below.
    manager.ArchiveItems = {Archived(5), Archived(6, UserSession::Current()->Id())};
    const std::pair<int, const char*> pages[]{{1, "lottery-active"},
                                              {2, "lottery-expired"},
                                              {3, "lottery-drawing"},
                                              {4, "lottery-waiting"},
                                              {6, "lottery-won"}};
    for (const auto& [lottery, picture] : pages) {
        // Goes home before each lottery, so that no picture starts from the page that the last one
        // left behind.
        Open("HomeMenu");
        LotteryMenu::Open(lottery, true);
        Take(picture);
    }
    // From here on no account is linked, and the same lottery 2 asks for a link instead of a
    // renewal.
    UserSession::Current()->UpdateFilimoLink({});
    Open("HomeMenu");
    LotteryMenu* menu = LotteryMenu::Open(2, true);
    Take("lottery-link");
    menu->ShowDesc();
    Take("lottery-description");
    Open("HomeMenu");
    menu = LotteryMenu::Open(5, true);
    // The prizes are drawn from the third to the first within one opening of the menu, so these
    // calls can't change places.
    Draw("lottery-third", 0.9);
    Draw("lottery-second", 0.9);
    Draw("lottery-first", 0.75);
    Take("lottery-winners");
    menu->ShowAllWinners();
    Take("lottery-history");
}

TEST_P(PictureTest, PartnersPopups)
{
    OpenHome();
    // The task isn't awaited, because the test has to go on while the popup is open.
    FireAndForget(LinkFilimoPopup::Open());
    UIManager::Instance()->GetPopup<LinkFilimoPopup>()->OnSubmitError(CrossLinkErrorReason::AlreadyExpired);
    Take("link-partner");
    UIManager::Instance()->ClearPopupStack();
    DigiKalaPopup::Open();
    Take("partner-shop");
}

TEST_P(PictureTest, LotterySetupPlayground)
{
    // The type and the template must both be known before Open, which loads QML that uses them.
    qmlRegisterType<LotterySetupPlayground>("Olvex.Tests", 1, 0, "LotterySetupPlayground");
    GlobalData::Get().Templates.MenuTemplates.push_back("qrc:/LotteryPlaygroundMenuTemplate.qml");
    Open("LotteryPlaygroundMenu");
    auto* const playground =
        UIManager::Instance()->CurrentMenu()->findChild<LotterySetupPlayground*>("Playground");
    playground->BannerFile = RemoteAddress::Media() + "lottery-banner-half-hour.png";
    // This picture doesn't exist, so that its download fails while the banner's succeeds.
    playground->ThumbFile = RemoteAddress::Media() + "none.png";
    playground->UpdateSprites();
    const auto* const banner = playground->property("bannerImage").value<Picture*>();
    // Load colours an item white as its last step, so white means that the banner has its texture.
    WaitUntil([=] { return banner->Color() == Qt::white; });
    playground->ChangeState("Finished");
    // The capitals are intended: SelectObject ignores case.
    playground->SelectObject("List-Item")->setProperty("text", LongName);
    EXPECT_THROW(playground->SelectObject("price"), ArgumentException);
    Take("lottery-playground");
    // The failed download left Load before it could change the item.
    EXPECT_NE(playground->property("thumbImage").value<Picture*>()->Color(), Qt::white);
}

}

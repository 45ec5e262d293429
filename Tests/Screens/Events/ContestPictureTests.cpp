/*
 * Drives the hubs and menus of the contests into one state after another and takes a picture of
 * each. Every test first plans the server's answers and loads the configuration, then opens the
 * home screen and fills the leaderboards, since the states are made by changing the view model
 * that the player's profile holds. The menus share that model, so a change stays for the later
 * pictures of the same test, and their order matters. After a change, a test waits for the page,
 * calls Init or opens the menu again before the picture.
 */
#include "EventHub.h"
#include "Events/Contests/OlvexShowEventMenuBase.h"
#include "Events/Hubs/OlvexShowHubMenu.h"
#include "Events/Hubs/PromotionHubMenu.h"
#include "Home/HomeMenu.h"
#include "Networking/RemoteConfig.h"
#include "PictureTest.h"

namespace OlvexApp {

using enum EOlvexShowEventStatus;

static const QString LongName = QStringLiteral("دروازه‌بان سرمست شهرک");

// Builds the list of the first three places. Place 1 gets the given id, while places 2 and 3 get
// -1 - place, that is -3 and -4, so that a single argument decides whether the player has won.
static std::shared_ptr<EventWinnersDto> Winners(int first)
{
    EventWinnersDto winners;
    for (int place = 1; place <= 3; ++place)
        winners.Winners.push_back(std::make_shared<EventWinnerItemDto>(
            EventWinnerItemDto{.UserId = place == 1 ? first : -1 - place,
                               .Place = place,
                               .Prize = QStringLiteral("۳٬۰۰۰ سکه و ۵۰ الماس"),
                               .RealName = LongName,
                               .AvatarId = place}));
    return std::make_shared<EventWinnersDto>(winners);
}

static OlvexShowEventViewModel& Model() { return *UserProfile::Current()->Economy->OlvexShowEventViewModel; }

// The result of the search is dereferenced without a check for the end, so an event of this type
// must already be in the model.
static OlvexShowEventMenuBase::EventRecord Contest(EOlvexShowEventType type)
{
    return *std::ranges::find(Model().Events, type, &OlvexShowEventDto::EventType);
}

// %1 is filled with the long title on use. The orders run against the sequence of the entries: the
// second has order 1, the first order 2, and just the first has an end time.
static const QString Campaigns = R"({"events": [
    {"id": 1, "title": "%1", "variation": 10, "order": 2, "hasEndTime": true, "endTime": 646000000000000000,
     "link": "https://partners.example/", "bannerImageUrl": "news/packs/summer.png"},
    {"id": 2, "title": "فیلیمو رو باز کن", "variation": 30, "order": 1, "link": "https://partners.example/",
     "bannerImageUrl": "news/team/film.png"}]})";

static Task<> LoadEvents(TestServer& server)
{
    const QString features = R"({"items": {"feature.olvexshow": "1", "feature.promotion": "1",
                                           "feature.draft": "1", "feature.lottery": "1"}})";
    server.Plan({.Path = "/api/v1/server/config", .Body = features});
    server.Plan({.Path = "/api/v1/cross-promotion/active", .Body = Campaigns.arg(LongTitle)});
    return RemoteConfig::Load();
}

/// The player is the second, among people with long names.
static void FillTables()
{
    // Each table needs at least two rows. UserEntry shares the object at index 1, so the new id
    // also marks that row of the table as the player's.
    for (const auto& [event, table] : Model().Leaderboards) {
        table->UserEntry = table->TopEntries[1];
        table->UserEntry->UserId = UserProfile::Current()->Id();
        for (const auto& row : table->TopEntries) row->Username = LongName;
    }
}

static bool IsNextStep(const char* step)
{
    const QVariant steps = OlvexShowHubMenu::Instance()->property("userState");
    return steps.value<PageSelector*>()->CurrentPageName() == step;
}

TEST_P(PictureTest, ShowHub)
{
    ResultOf(LoadEvents(Server));
    OpenHome();
    FillTables();
    Take("home-show");
    OlvexShowHubMenu::Open(false);
    Take("show-hub-register");
    UserProfile::Current()->UserInfo.PhoneNumber = "09120000000";
    UserProfile::Current()->UserInfo.Email = "fan@olvex.example";
    Model().FanSideState->SelectedSide = EFanSide::Zorvik;
    WaitUntil([] { return IsNextStep("Link"); });
    Take("show-hub-link");
    // The end of the link is counted from the server's time: 500 hours ahead is a link that holds
    // for 20 days and 20 hours, -1 hour one that has already ended. The event goes out after the
    // change, so that its listeners find the new end.
    const auto link = [](std::chrono::hours left) {
        UserProfile::Current()->UpdateFilimoLink(UserProfile::Current()->ServerTime() + left);
        EventHub<FilimoLinkUpdatedEvent>::Publish({});
    };
    link(std::chrono::hours(500));
    WaitUntil([] { return IsNextStep("Linked"); });
    Take("show-hub-linked");
    link(std::chrono::hours(-1));
    WaitUntil([] {
        return OlvexShowHubMenu::Instance()->property("caption") ==
               Translate("olvexshow_menu_user_state_sub");
    });
    Take("show-hub-link-ended");
    auto* const list = FindComponent<ScrollView>(UIManager::Instance()->CurrentMenu());
    list->SetVerticalPosition(0);
    Take("show-hub-end");

    Model().FanSideState->SelectedSide = EFanSide::None;
    OlvexShowHubMenu::Instance()->OpenFanSideScreen();
    // It lies in front of the hub's own texts.
    Draw("show-poll");
    Model().FanSideState->SelectedSide = EFanSide::Zorvik;
    auto* const poll = UIManager::Instance()->CurrentMenu()->findChild<FanSidePollScreen*>("Poll");
    poll->Close();
    OlvexShowHubMenu::Instance()->OpenFanSideScreen();
    Draw("show-poll-chosen");
    poll->Close();

    // The background changes while both menus slide.
    HomeMenu::Open(true);
    Draw("home-arrives", 0.05);
    StepFor(1);
    OlvexShowHubMenu::Open(true);
    Draw("show-hub-arrives", 0.05);
}

TEST_P(PictureTest, WorldCupHub)
{
    ResultOf(LoadEvents(Server));
    OpenHome();
    FillTables();
    auto* const hub = PromotionHubMenu::Open(false);
    Take("world-cup-hub");
    hub->OpenPage(1);
    Take("world-cup-hub-season");
}

TEST_P(PictureTest, Contests)
{
    ResultOf(LoadEvents(Server));
    OpenHome();
    FillTables();
    const auto contest = Contest(EOlvexShowEventType::Weekly);
    contest->Title = LongTitle;
    auto* const menu = OlvexShowEventMenu::Open(contest, false);
    Take("contest-running");
    menu->OpenTab(1);
    Take("contest-points");
    contest->Status = End;
    menu->Init(contest);
    Take("contest-finished");
    // Rank -1 without a score is how a player who has no place in the table appears.
    Model().Leaderboards[contest->Id]->UserEntry =
        std::make_shared<LeaderboardEntryDto>(LeaderboardEntryDto{.Rank = -1});
    menu->Init(contest);
    Take("contest-finished-no-score");
    Model().Leaderboards[contest->Id] = std::make_shared<LeaderboardDto>();
    Model().Leaderboards[contest->Id]->UserEntry = std::make_shared<LeaderboardEntryDto>();
    menu->Init(contest);
    Take("contest-table-empty");
    contest->Status = Result;
    Model().Winners[contest->Id] = Winners(UserProfile::Current()->Id());
    menu->Init(contest);
    Take("contest-winner");

    const auto cup = Contest(EOlvexShowEventType::WorldCupSeasonal);
    PromotionEventMenu::Open(cup, false);
    Take("world-cup-running");
    cup->Status = Result;
    // None of the ids -9, -3 and -4 belongs to the player, so the same status now shows the other
    // outcome.
    Model().Winners[cup->Id] = Winners(-9);
    PromotionEventMenu::Open(cup, false);
    Take("world-cup-not-winner");
}

}

/*
 * Walks the draft event through its life and takes a picture at each stage, then pictures the
 * event parts that stand on other screens. The first test pays and picks through the menu's real
 * options, but sets later stages such as the climb, the expiry and the summary by writing to the
 * view model's data. Such writes show once UpdateView is called, so each group of them is followed
 * by that call and a picture. The second test builds its page from inline QML and feeds it made-up
 * winners and status events.
 */
#include "EventHub.h"
#include "Events/Draft/DraftEventMenu.h"
#include "Events/Tables/WinnersView.h"
#include "Networking/RemoteConfig.h"
#include "PictureTest.h"

#include <QQmlListReference>

namespace OlvexApp {

TEST_P(PictureTest, DraftEvent)
{
    // The answer has to be planned before Load asks for the config, and the flag loaded before the
    // home screen opens.
    Server.Plan({.Path = "/api/v1/server/config", .Body = R"({"items": {"feature.draft": "1"}})"});
    ResultOf(RemoteConfig::Load());
    // In the middle of a cup, whatever time it is.
    const DateTime now = UtcClock::now();
    // Noon of the following day, so the clock moves forward by 12 to 36 hours. At 15:00 today the
    // floor gives 00:00, plus 36 hours is 12:00 tomorrow, a step of 21 hours.
    const DateTime noon = std::chrono::floor<std::chrono::days>(now) + std::chrono::hours(36);
    Server.MoveClock(std::chrono::round<std::chrono::seconds>(noon - now));
    OpenHome();
    const auto model = UserProfile::Current()->Economy->DraftEventViewModel;
    auto* menu = DraftEventMenu::Open(false);
    Take("draft-idle");
    menu->OpenTab(1);
    Take("draft-table");
    menu->OpenTab(0);

    ResultOf(model->PayDraftCost());
    // Long names go in before the next menus open, so that the pictures show how the layout copes
    // with them.
    model->EventData->Name = LongTitle;
    for (const auto& bucket : model->EventData->Buckets) bucket->Name = LongTitle;
    Open("HomeMenu");
    Take("home-draft");
    menu = DraftEventMenu::Open(false);
    Take("draft-pick");
    const auto area = menu->property("drafting").value<DraftingArea*>();
    // Looks the option up by list name and place on each call, so no pointer to an option is kept
    // from one pick to the next.
    const auto optionOf = [&](const char* list, int place) {
        return qobject_cast<DraftOption*>(QQmlListReference(area, list).at(place));
    };
    // Lifts and selects an option, then runs 30 steps of 0.05, 1.5 in all, so that the next pick
    // or picture doesn't start in the middle of this one's animation.
    const auto pick = [&](const char* list, int place) {
        DraftOption* const option = optionOf(list, place);
        option->Lift();
        QMetaObject::invokeMethod(option, "Select");
        for (int i = 0; i < 30; ++i) Frames::Step(0.05);
    };
    // Draws a numbered series, name-1 to name-frames, each 0.1 after the one before.
    const auto film = [&](const char* name, int frames) {
        for (int i = 1; i <= frames; ++i) Draw(QStringLiteral("%1-%2").arg(name).arg(i), 0.1);
    };
    pick("singleCardOptions", 0);
    optionOf("singleCardOptions", 1)->Lift();
    Take("draft-lifted");
    // Selected directly and not through pick, whose 1.5 of extra time would pass before the first
    // picture of the flight.
    QMetaObject::invokeMethod(optionOf("singleCardOptions", 1), "Select");
    film("draft-flight", 8);
    // Five single cards are taken in all: one before the lifted picture, one for the flight and
    // three here. Five buckets follow, three before the deck view and two after it.
    for (int i = 0; i < 3; ++i) pick("singleCardOptions", i % 3);
    for (int i = 0; i < 3; ++i) pick("bucketOptions", i);
    optionOf("bucketOptions", 2)->Lift();
    Take("draft-buckets");
    menu->OpenDeckView();
    // It lies in front of the screen's own texts.
    Draw("draft-deck");
    menu->findChild<DraftDeckView*>("DeckView")->Close();
    for (int i = 0; i < 2; ++i) pick("bucketOptions", i);
    const auto* const pages = menu->property("menuState").value<PageSelector*>();
    // The page changes some time after the last pick, so the test waits for it before the picture.
    WaitUntil([&] { return pages->CurrentPageName() == "Active"; });
    Take("draft-active");
    // Back from a match
    model->UserData->State->LostCount = 1;
    ResultOf(model->UpdateLeaderboard());
    const auto own = model->Leaderboard->UserScore;
    auto& rows = model->Leaderboard->TopPlayerScores;
    const auto place = rows.begin() + own->Rank - 1;
    // Moves the player's row up five places and the five rows it passes down by one. From rank 20,
    // index 19 goes to index 14, and indexes 14 to 18 become 15 to 19. The own rank must be at
    // least 6 and within the list, or the iterators leave it.
    std::rotate(place - 5, place, place + 1);
    // The rows still carry their old ranks after the rotation, so they are numbered again from 1.
    for (std::size_t i = 0; i < rows.size(); ++i) rows[i]->Rank = int(i) + 1;
    own->Rank -= 5;
    own->Score += 3;
    // The user data holds its own copy of score and rank. It is built after both have changed, so
    // that it agrees with the table.
    model->UserData->Leaderboard =
        std::make_shared<DraftUserLeaderboard>(DraftUserLeaderboard{own->Score, own->Rank});
    menu->UpdateView();
    Draw("draft-climb", 1.1);
    menu->OpenTab(1);
    film("draft-climb-table", 12);
    menu->OpenTab(0);
    model->UserData->State->LostCount = 3;
    model->UserData->State->Status = EDraftDeckStatus::Expired;
    menu->UpdateView();
    Take("draft-expired");
    // Battles are locked from the very start of the event, which has passed already, so the
    // finished look comes without moving the clock.
    model->EventData->BattleLockDownTime = model->EventData->StartTime;
    menu->UpdateView();
    Take("draft-finished");
    model->EventData->Status = EDraftEventStatus::Summary;
    menu->UpdateView();
    Take("draft-summary");
}
/// The parts of events that other screens show.
TEST_P(PictureTest, EventParts)
{
    Server.Plan({.Path = "/api/v1/server/config", .Body = R"({"items": {"feature.draft": "1"}})"});
    ResultOf(RemoteConfig::Load());
    OpenHome();
    QQmlComponent parts(&StartedGame::Engine());
    parts.setData(R"(
        import QtQuick
        import Olvex.Screens
        import Olvex.UI
        Rectangle {
            width: 960
            height: 1700
            color: Style.dusk
            DraftEventTile { id: tile; x: 20; y: 20; width: 920 }
            WinnersView {
                anchors { top: tile.bottom; topMargin: 40; bottom: parent.bottom }
                x: 20
                width: 920
                horizontal: false
                defaultItemSize: 132
                itemTemplate: Component { WinnerRow {} }
            }
        })",
                  {});
    QQuickItem* const page = Instantiate(&parts, UIManager::Instance()->OverlayRoot);
    const auto player = UserProfile::Current();
    const QString prizes[] = {QStringLiteral("گوشی پرچم‌دار"),
                              QStringLiteral("۵ میلیون تومان کارت هدیه"),
                              QStringLiteral("توپ امضاشدهٔ تیم ملی و پیراهن")};
    WinnersView::Entries winners;
    // Nine winners with mixed lengths: odd places get the long name, and the prizes rotate, so
    // place 1 takes the second one and place 3 the first. Place 2 is the player and place 8 has
    // the id -1. The others get -10 - place, from -11 to -19, and so can't collide with either.
    for (int place = 1; place <= 9; ++place)
        winners.push_back(std::make_shared<EventWinnerItemDto>(EventWinnerItemDto{
            .UserId = place == 2   ? player->Id()
                      : place == 8 ? -1
                                   : -10 - place,
            .Place = place,
            .Prize = prizes[place % 3],
            .RealName = place % 2 ? QStringLiteral("محمدمهدی حسینی‌نژاد")
                                  : QStringLiteral("سارا")}));
    FindComponent<WinnersView>(page)->Init(winners);
    Draw("event-parts");
    for (const EDraftEventStatus status : {EDraftEventStatus::InQueue, EDraftEventStatus::Summary}) {
        // The status comes with the event alone, and the model's data stays as it is.
        EventHub<DraftEventStatusChangedEvent>::Publish({status});
        Draw(QStringLiteral("event-parts-%1").arg(int(status)));
    }
}

}

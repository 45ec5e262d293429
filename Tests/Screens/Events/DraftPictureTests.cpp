#include "Events/Draft/DraftEventMenu.h"
#include "Networking/RemoteConfig.h"
#include "PictureTest.h"

#include <QQmlListReference>

namespace OlvexApp {

TEST_P(PictureTest, DraftEvent)
{
    Server.Plan({.Path = "/api/v1/server/config", .Body = R"({"items": {"feature.draft": "1"}})"});
    ResultOf(RemoteConfig::Load());
    // In the middle of a cup, whatever time it is.
    const DateTime now = UtcClock::now();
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
    Open("HomeMenu");
    Take("home-draft");
    menu = DraftEventMenu::Open(false);
    const auto area = menu->findChild<DraftingArea*>("Draft");
    Take("draft-pick");
    const auto optionOf = [&](const char* list, int place) {
        return qobject_cast<DraftOption*>(QQmlListReference(area, list).at(place));
    };
    const auto pick = [&](const char* list, int place) {
        DraftOption* const option = optionOf(list, place);
        option->Lift();
        QMetaObject::invokeMethod(option, "Select");
        for (int i = 0; i < 30; ++i) Frames::Step(0.05);
    };
    pick("singleCardOptions", 0);
    optionOf("singleCardOptions", 1)->Lift();
    Take("draft-lifted");
    for (int i = 0; i < 4; ++i) pick("singleCardOptions", i % 3);
    for (int i = 0; i < 3; ++i) pick("bucketOptions", i);
    optionOf("bucketOptions", 2)->Lift();
    Take("draft-buckets");
    menu->OpenDeckView();
    // It lies in front of the screen's own texts.
    Draw("draft-deck");
    menu->findChild<DraftDeckView*>("DeckView")->Close();
    for (int i = 0; i < 2; ++i) pick("bucketOptions", i);
    WaitUntil([&] { return model->UserData->State->Status == EDraftDeckStatus::Active; });
    model->UserData->State->LostCount = 1;
    menu->UpdateView();
    Take("draft-active");
    model->EventData->Status = EDraftEventStatus::Summary;
    menu->UpdateView();
    Take("draft-summary");
}

}

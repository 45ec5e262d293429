#include "EventHub.h"
#include "Events/Draft/DraftEventItemUI.h"
#include "Events/DraftTest.h"

using namespace testing;
using namespace std::chrono_literals;

namespace OlvexApp {

TEST_F(DraftTest, TheTileFollowsTheCup)
{
    QQmlComponent file(&StartedGame::Engine());
    file.setData("import Olvex.Screens\nDraftEventTile { width: 1000 }", {});
    auto* const tile = Instantiate<DraftEventItemUI>(&file, UIManager::Instance()->CurrentMenu());
    const auto look = [tile] {
        const auto* const score = tile->property("scorePages").value<PageSelector*>();
        const QString state = tile->property("statePages").value<PageSelector*>()->CurrentPageName();
        return state + (IsActiveSelf(score) ? " with score " + tile->property("score").toString() : "");
    };
    const auto& model = *m_Player->Economy->DraftEventViewModel;
    Settle();
    EXPECT_EQ(look(), "Active with score 0");
    EXPECT_NE(tile->property("time").toString(), "-");

    for (const auto& [status, expected] : {std::pair(EDraftEventStatus::InQueue, "Upcoming"),
                                           {EDraftEventStatus::Summary, "Result"},
                                           {EDraftEventStatus::Draft, "Upcoming"}}) {
        EventHub<DraftEventStatusChangedEvent>::Publish({status});
        EXPECT_EQ(look(), expected);
    }
    // The summary has begun, though the phase says something else.
    model.EventData->Status = EDraftEventStatus::Draft;
    UserSession::ServerTimeOffset = 12h + 15min;
    PlayUntil([tile] { return tile->property("time").toString() == "-"; });

    UserSession::ServerTimeOffset = {};
    Touch(tile);
    Settle();
    EXPECT_EQ(Menu(), "DraftEventMenu");
}

}

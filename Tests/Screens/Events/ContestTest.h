/*
 * Gives the contest tests a logged-in player and a clock that stands one day into a season. The
 * constructor moves the server's clock before it logs in, and the tests then use the helpers to
 * earn points, jump in time and read the page a menu or tile shows. The client's offset from the
 * server's time is shared static state, which is why it's reset at a new login and at the end of a
 * test.
 */
#pragma once

#include "Battle/BattleTest.h"
#include "Events/Contests/OlvexShowItemUI.h"
#include "Home/HomeMenu.h"
#include "Networking/RemoteConfig.h"
#include "Realtime/AppChannel.h"

#include <QQmlListReference>

namespace OlvexApp {

using namespace std::chrono_literals;

/// A player on the home screen, in the first days of a season.
class ContestTest : public BattleTest
{
protected:
    ContestTest()
    {
        constexpr TimeSpan season = 4 * 168h, firstBeginning = 4 * 24h + 20h + 30min;
        const DateTime now = UtcClock::now();
        // A season is 672 hours, counted from 116.5 hours after the epoch. With 100 hours gone
        // since the last beginning, the clock moves by 672 - 100 + 24 = 596 hours, which is 24
        // hours into the next season.
        const auto sinceBeginning = (now.time_since_epoch() - firstBeginning) % season;
        Server.MoveClock(std::chrono::ceil<std::chrono::seconds>(season - sinceBeginning + 24h));
        LogIn();
    }

    ~ContestTest() override { UserSession::ServerTimeOffset = {}; }

    // Tests also call this midway to begin a new session. It hides the method of the same name in
    // PlayerTest and calls that one after the old session is gone and the configuration is loaded.
    void LogIn()
    {
        Open("");
        UserSession::ServerTimeOffset = {};
        UserSession::SetCurrent(nullptr);
        Server.Plan({.Path = "/api/v1/server/config",
                     .Body = R"({"items": {"feature.olvexshow": "1", "feature.promotion": "1",
                                           "feature.draft": "1"}})"});
        Server.Plan(
            {.Path = "/api/v1/cross-promotion/active", .Times = 2, .Body = R"({"events": [{"id": 1}]})"});
        ResultOf(RemoteConfig::Load());
        PlayerTest::LogIn();
        Open("HomeMenu");
        StepFor(1);
        // Without a connection to the app hub, the client isn't notified that a contest has ended.
        WaitUntil([this] { return m_Player->AppChannel->State() == RealtimeChannel::EState::Connected; });
    }

    OlvexShowEventViewModel& Model() const { return *m_Player->Economy->OlvexShowEventViewModel; }
    std::shared_ptr<OlvexShowEventDto> Contest(EOlvexShowEventType type) const
    {
        return *std::ranges::find(Model().Events, type, &OlvexShowEventDto::EventType);
    }
    static QString PrizeOf(int winner) { return "prize of " + QString::number(winner); }
    /// Takes the ids of the players, the winner first.
    static std::shared_ptr<EventWinnersDto> WinnersWith(const std::vector<int>& players)
    {
        EventWinnersDto winners;
        for (const int player : players)
            winners.Winners.push_back(std::make_shared<EventWinnerItemDto>(
                EventWinnerItemDto{.UserId = player, .Prize = PrizeOf(player)}));
        return std::make_shared<EventWinnersDto>(winners);
    }
    /// 750 points, more than any rival gets in a week.
    void GainPoints()
    {
        // 25 actions for 750 points make 30 points a card.
        Server.Give(
            {.UserId = m_Player->Id(), .Actions = std::vector(25, EOlvexShowEventActions::CardRedeemed)});
    }
    /// Moves the server's clock and the client's.
    void GoTo(DateTime time)
    {
        // Rounded up, so the clock never stops short of the given time. Both clocks move by the
        // same step, or the client would see the end of a contest at another moment than the
        // server.
        const auto by = std::chrono::ceil<std::chrono::seconds>(time - m_Player->ServerTime());
        Server.MoveClock(by);
        UserSession::SetServerTime(UserSession::ServerTime() + by, Frames::RealTime());
    }

    template <class Menu>
    static QString StateOf(const Menu* menu)
    {
        return menu->property("menuState").template value<PageSelector*>()->CurrentPageName();
    }
    static OlvexShowItemUI* TileOf(const char* list, int place = 0)
    {
        // Looks through the lists of the current menu by object name. The place counts from 0 and
        // must exist, while an unknown list throws.
        const auto tiles = QQmlListReference(UIManager::Instance()->CurrentMenu(), "contests");
        for (int i = 0; i < tiles.count(); ++i) {
            auto* const root = tiles.at(i)->property("itemsRoot").value<QQuickItem*>();
            if (tiles.at(i)->objectName() == list)
                return qobject_cast<OlvexShowItemUI*>(root->childItems().at(place));
        }
        throw Exception("There is no such list.");
    }
    static QString StateOf(const OlvexShowItemUI* tile)
    {
        return tile->property("statePages").value<PageSelector*>()->CurrentPageName();
    }
};

}

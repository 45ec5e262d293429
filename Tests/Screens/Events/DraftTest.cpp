/*
 * Plays the draft event with taps, as a player would, for the tests built on this fixture. The
 * constructor prepares the server and logs in through Restart. After that a test goes through
 * OpenCup, Pay and PickTheRest, or Enter for the three together, then BeginMatch and GoOn. The
 * steps wait for a state or let the game settle before they return, so they can be called in a
 * row.
 */
#include "Events/DraftTest.h"

#include "Battle/End/BattleEndPopup.h"
#include "Layout/TransformHelper.h"
#include "Networking/RemoteConfig.h"

#include <QQmlListReference>

namespace OlvexApp {

// The flag, the clock and the way of play are set before Restart, so the login already meets them.
// The clock goes to noon of the next day, always forward.
DraftTest::DraftTest()
{
    Server.Plan({.Path = "/api/v1/server/config", .Body = R"({"items": {"feature.draft": "1"}})"});
    ResultOf(RemoteConfig::Load());
    const DateTime now = UtcClock::now();
    const DateTime noon = std::chrono::floor<std::chrono::days>(now) + std::chrono::hours(36);
    Server.MoveClock(std::chrono::round<std::chrono::seconds>(noon - now));
    Server.PlayWithoutWaits({.Seed = 7, .AreOpponentsIdle = true});
    Restart();
}

void DraftTest::Restart()
{
    Open("");
    // There may be no player yet. Without the DeleteToken flag the next login finds the same
    // account.
    if (const auto player = UserProfile::Current()) player->Logout(ELogoutFlags::None);
    UserSession::ServerTimeOffset = {};
    Open("LoginMenu");
    // A login in the middle of a match ends in the battle and not at home, so either menu will do.
    PlayUntil([] { return Menu() == "HomeMenu" || Menu() == "BattleMenu"; });
    Settle();
    // The login makes another profile current, and tests that kept the old pointer would look at
    // stale data.
    m_Player = UserProfile::Current();
    UIManager::Instance()->ClearPopupStack();
}

// Both clocks move by the same amount. With one alone, client and server would disagree about
// which phase the cup is in.
void DraftTest::PassTime(std::chrono::seconds time)
{
    Server.MoveClock(time);
    UserSession::SetServerTime(UserSession::ServerTime() + time, Frames::RealTime());
}

void DraftTest::Touch(QQuickItem* item)
{
    // A tap goes to where the item lies, so pending layout changes are applied first.
    TransformHelper::ForceRebuildAllLayoutsImmediate(UIManager::Instance()->CurrentMenu());
    TapOn(item);
    Frames::Step(0.05);
}

DraftEventMenu& DraftTest::Cup()
{
    auto* const menu = dynamic_cast<DraftEventMenu*>(UIManager::Instance()->CurrentMenu());
    return menu ? *menu : throw Exception("The player is at " + Menu());
}

void DraftTest::OpenCup()
{
    Touch(Find("draftEventButton"));
    Settle();
}

void DraftTest::Pay()
{
    Touch(Part(&Cup(), "PayButton"));
    PlayUntil([] { return Status() == EDraftDeckStatus::Payed; });
    Settle();
}

void DraftTest::Pick(int place)
{
    // The place must exist in both lists, as the single cards are looked up first even when
    // buckets are on offer.
    DraftingArea* const area = Cup().property("drafting").value<DraftingArea*>();
    for (const char* const list : {"singleCardOptions", "bucketOptions"}) {
        auto* const option = qobject_cast<DraftOption*>(QQmlListReference(area, list).at(place));
        if (!option->IsActive()) continue;
        Touch(option);
        // A bucket has its own button, single cards share one.
        QQuickItem* const own = Part(option, "Take");
        QQuickItem* const take = own ? own : Part(option->parentItem(), "Take");
        Touch(take);
        Touch(take);
        break;
    }
    Settle();
}

void DraftTest::PickTheRest()
{
    // The places go round as 0, 1, 2, 0 until no deck is being drafted. The server's confirmation
    // comes later and is awaited below.
    for (int i = 0; Model().DraftingDeck; ++i) Pick(i % 3);
    PlayUntil([] { return Status() == EDraftDeckStatus::Active; });
}

void DraftTest::Enter()
{
    OpenCup();
    Pay();
    PickTheRest();
}

void DraftTest::BeginMatch()
{
    Touch(Part(&Cup(), "PlayButton"));
    // Instance is checked first, so the board isn't asked for before the battle menu exists.
    PlayUntil([] { return BattleMenu::Instance() && Board().TurnTimeout(); });
    Settle();
}

void DraftTest::GoOn()
{
    Settle();
    TapOn(Popup<BattleEndPopup>()->property("continueButton").value<BaseButton*>());
    PlayUntil([] { return Menu() != "BattleMenu"; });
    Settle();
    Settle();
}

}

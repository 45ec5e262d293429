/*
 * Tests what the screen does between the player's wish for a match and the server's answer. The
 * base fixture keeps the answer in a task source: one function hands its pending task to the menu,
 * the test body then does something else, and another function completes the task with a match or
 * a refusal. The closing checks wait for the search and the battle and require that nothing is
 * left above them. Derived fixtures add a camera, a new level, a code to redeem or news for the
 * home screen. Some of them already ask for the match in their constructor, so their tests must
 * not ask again.
 */
#include "CameraPermission.h"
#include "CameraRoll.h"
#include "Collection/Packs/CardSetOpeningPopup.h"
#include "Collection/Packs/CardSetPurchasePopup.h"
#include "Economy/EconomyBar.h"
#include "Economy/IRewardPopups.h"
#include "Events/OlvexShowEventViewModel.h"
#include "Home/HomeMenu.h"
#include "Home/Landing/LandingChain.h"
#include "Matchmaking/MatchMakingMenu.h"
#include "Networking/RemoteConfig.h"
#include "PhysicalCards/AR/ARRoot.h"
#include "PhysicalCards/Scan/CodeScanPopup.h"
#include "Progression/Claims/WonPrizePopup.h"
#include "Progression/LevelUpPopup.h"
#include "Progression/Vip/VipRoadMenu.h"
#include "RawHubClient.h"
#include "Sound/SoundManager.h"
#include "Tutorial/TutorialTest.h"

using namespace testing;
using LocalServer::RawHubClient;
using LocalServer::TestPlayer;

namespace OlvexApp {

/// The player has tapped "play!", and does something else until the server answers.
class MatchOnItsWayTest : public TutorialTest
{
protected:
    MatchOnItsWayTest()
    {
        // Paired with the destructor, which sets the server back to its usual play.
        Server.PlayWithoutWaits({.AreOpponentsIdle = true});
        StepFor(1);
    }
    ~MatchOnItsWayTest() override { Server.PlayAsUsual(); }

    void AskForMatch()
    {
        // The request sends nothing to the server. It returns the pending task of m_Answer, which
        // one of the two functions below completes. FireAndForget lets the test go on meanwhile;
        // waiting here would block it, since the same test has to set the answer.
        const MatchMakingMenu::MatchRequest request = [this] { return m_Answer.GetTask(); };
        FireAndForget(MatchMakingMenu::RequestMatch(request));
    }
    // Sends the real request only now, waits for its result and passes that on to the waiting
    // menu.
    void LetTheServerAnswer() { m_Answer.SetResult(ResultOf(m_Player->BattleMakerChannel->Request())); }
    void LetTheServerRefuse()
    {
        // The plan must stand before LetTheServerAnswer, which sends the request at once. The
        // planned status then reaches the menu by the same path as a real answer.
        Server.PlanCall({.Hub = "/battle", .Method = "Request", .Result = RawJson(R"({"status": 10})")});
        LetTheServerAnswer();
    }

    /// A lesson with a battle of its own.
    static constexpr char Lesson[] = "tutorial_scenario_first_match";

    static bool IsAt(const char* menu)
    {
        // None while the menus are being cleared away.
        const auto* const current = UIManager::Instance()->CurrentMenu();
        return current && current->objectName() == menu;
    }
    static bool IsSearching() { return IsAt("MatchMakingMenu"); }
    static bool IsPlaying() { return IsAt("BattleMenu"); }
    // The root may not exist yet, so the pointer is tested first. A root that exists but is
    // inactive counts as closed.
    static bool IsViewerOpen() { return ARRoot::Instance() && ARRoot::Instance()->IsActive(); }

    /// Checks that nothing lies above the match or its search.
    static void ExpectNothingAbove()
    {
        const UIManager& manager = *UIManager::Instance();
        EXPECT_EQ(manager.PopupCount(), 0);
        EXPECT_FALSE(IsViewerOpen());
        EXPECT_TRUE(manager.OverlayRoot->childItems().isEmpty()) << "a cover, or the coach";
        EXPECT_FALSE(TutorialFlags::Running);
        EXPECT_EQ(SoundManager::Instance()->CurrentSoloMusicLine(), SoundManager::NoMusic);
    }
    static void ExpectMatch()
    {
        // The search has to be seen before the battle, because the full check belongs to that
        // moment. The 0.2 seconds give popups and covers time to go. Once the battle is open, the
        // viewer and the lesson are checked again, in case one of them starts late.
        WaitUntil(&IsSearching);
        StepFor(0.2);
        ExpectNothingAbove();
        WaitUntil(&IsPlaying);
        EXPECT_FALSE(IsViewerOpen() || TutorialFlags::Running);
    }

private:
    const TaskSource<BattleMakerChannel::Result> m_Answer;
};

// The lesson is asked for while the answer is pending and must not start: after 5 seconds the home
// menu is still open. ExpectMatch then makes sure that it doesn't begin during the match either.
TEST_F(MatchOnItsWayTest, LetsNoLessonBegin)
{
    AskForMatch();
    TutorialFlags::ReplayScenario(Lesson);
    StepFor(5);
    EXPECT_EQ(Menu(), "HomeMenu");
    LetTheServerAnswer();
    ExpectMatch();
}

// The check lies in ExpectMatch, which demands that no solo music line is left. The menu gets a
// second to settle before the answer takes it away.
TEST_F(MatchOnItsWayTest, SilencesTheMenuThatIsOpen)
{
    AskForMatch();
    UIManager::Instance()->SetMenu("VipRoadMenu", true);
    StepFor(1);
    LetTheServerAnswer();
    ExpectMatch();
}

// Server and bar get the same 40 gold, the bar by way of the optimistic reward. The answer comes
// 0.2 seconds later and may catch the coins in flight. If those still on their way were not
// counted, the bar would show less than the wallet in the last check.
TEST_F(MatchOnItsWayTest, EndsTheFlightOfCoins)
{
    AskForMatch();
    Server.Give({.UserId = m_Player->Id(), .Resources = {{EResourceType::Gold, 40}}});
    EconomyBar::Instance()->UpdateForOptimisticReward({{EResourceType::Gold, 40}}, {}, false);
    StepFor(0.2);
    LetTheServerAnswer();
    ExpectMatch();
    EXPECT_EQ(EconomyBar::Instance()->State()->GetScore(EScoreElement::Gold),
              m_Player->Economy->Wallet->Gold);
}

// The camera

class MatchBehindTheCameraTest : public MatchOnItsWayTest
{
protected:
    // Base class and members are complete before this body runs, so m_Answer and the camera roll
    // exist by now. The request comes first, so that the album opens while its answer is pending.
    MatchBehindTheCameraTest()
    {
        AskForMatch();
        UIManager::Instance()->SetMenu("GalleryMenu", true);
    }
    // Current is static and would outlive the fixture, so a Permission that a test has put there
    // is replaced.
    ~MatchBehindTheCameraTest() override { CameraPermission::Current = std::make_unique<CameraPermission>(); }

    /// A permission dialog that stays open until the test sets `Answer`.
    struct Permission : CameraPermission
    {
        // Not granted yet, so whoever wants the camera has to go through Request and wait for
        // Answer.
        bool IsGranted() const override { return false; }
        Task<EPermissionAnswer> Request() const override { return Answer.GetTask(); }

        TaskSource<EPermissionAnswer> Answer;
    };

    /// `open` asks for the camera. The player allows it only when the search has opened.
    void AllowCameraDuringTheSearch(const std::function<void()>& open)
    {
        auto permission = std::make_unique<Permission>();
        // Copied before the permission is moved away. The copy completes the same task that
        // Request has handed out, so the test can still answer the dialog later.
        const auto answer = permission->Answer;
        CameraPermission::Current = std::move(permission);
        open();
        StepFor(1);
        LetTheServerAnswer();
        WaitUntil(&IsSearching);
        // The permission comes late on purpose: the search is already open, and whoever waited for
        // the camera resumes now. ExpectMatch fails if a viewer opens at this point.
        answer.SetResult(EPermissionAnswer::Granted);
        ExpectMatch();
    }

private:
    const CameraRoll m_Camera;
};

// A pending request alone must not close the viewer. It stays for the whole second and goes only
// after the answer.
TEST_F(MatchBehindTheCameraTest, EndsTheViewer)
{
    ARRoot::Open();
    PlayUntil(&IsViewerOpen);
    StepFor(1);
    EXPECT_TRUE(IsViewerOpen()) << "it belongs to the album, which has just opened";
    LetTheServerAnswer();
    ExpectMatch();
}

// Unlike the test above, this one just lets time pass, and after 2 seconds the viewer is still not
// open. The answer arrives in that state, and ExpectMatch requires an empty overlay root, where a
// cover would show up.
TEST_F(MatchBehindTheCameraTest, EndsTheViewersCover)
{
    ARRoot::Open();
    StepFor(2);
    EXPECT_FALSE(IsViewerOpen());
    LetTheServerAnswer();
    ExpectMatch();
}

TEST_F(MatchBehindTheCameraTest, OpensNoViewerWhenThePlayerHasLeft)
{
    AllowCameraDuringTheSearch(&ARRoot::TryOpenWithPermission);
}

TEST_F(MatchBehindTheCameraTest, OpensNoScannerWhenThePlayerHasLeft)
{
    // Waits for the recognition data first, so that the permission is what holds up Scan.
    ResultOf(Tesseract::PrepareData({}));
    auto* const page = VipRoadMenu::Open(false)->property("redeemUI").value<RedeemUI*>();
    AllowCameraDuringTheSearch([=] { page->Scan(); });
    // ExpectMatch counts popups during the search. This looks again once the battle is open, in
    // case the scanner came later.
    EXPECT_FALSE(Popup<CodeScanPopup>());
}

// What the player does meanwhile

class LevelOnItsWayTest : public MatchOnItsWayTest
{
protected:
    /// Gives the player gems. The next pack brings a new level.
    void PrepareLevel()
    {
        UserEconomy& economy = *m_Player->Economy;
        Gift gift{.UserId = m_Player->Id(), .Resources = {{EResourceType::Gem, 200}}};
        // Takes up to 12 cards from set 1 that the player doesn't own yet, and fewer if fewer are
        // missing. Cards already owned are passed over.
        for (const auto& [card, isOwned] : economy.CardSets[1]->CardsOwnershipStatus)
            if (!isOwned && gift.NextCards.size() < 12) gift.NextCards.push_back(card);
        Server.Give(gift);
        // The gift was made on the server, so the client's wallet has to catch up before anything
        // is bought.
        ResultOf(economy.ResetWallet());
    }
    void WaitForLevel()
    {
        WaitUntil([this] { return m_Player->Economy->LevelRoad->UserLevel == 2 && m_Player->IsQuiet(); });
        // The price has left the screen.
        StepFor(3);
    }
    /// Buys a pack that brings a new level. The celebration comes as soon as the pack's popup is gone.
    void OpenPackWithLevel()
    {
        PrepareLevel();
        UserEconomy& economy = *m_Player->Economy;
        // Not awaited: WaitForLevel watches the player's level instead. The pack's popup stays
        // open, and the test or the match has to remove it.
        FireAndForget(economy.BuyCardSet(economy.CardSets[0], false, true, {}));
        WaitForLevel();
    }
    static bool IsLevelShown() { return Popup<LevelUpPopup>(); }
};

// The match takes away the pack's popup, which would otherwise be the signal for the celebration.
// The level must be kept through the battle and appear after the return from it.
TEST_F(LevelOnItsWayTest, IsCelebratedAfterTheMatchIfItComesDuringTheSearch)
{
    AskForMatch();
    OpenPackWithLevel();
    LetTheServerAnswer();
    ExpectMatch();
    EXPECT_FALSE(IsLevelShown());
    LandingChain::ReturnFromBattle(false, {});
    WaitUntil(&IsLevelShown);
}

// The level from the first pack is held back twice: by the pending match, so that the shop stays
// usable, and after the refusal by the popup of the second pack. It is celebrated when that popup
// closes.
TEST_F(LevelOnItsWayTest, LetsThePlayerBuyTheNextPack)
{
    AskForMatch();
    PrepareLevel();
    const auto* const shop = CardSetPurchasePopup::Open(1, true);
    StepFor(0.5);
    TapOn(shop->PurchaseByGemButton());
    WaitForLevel();
    UIManager::Instance()->ClosePopup<CardSetOpeningPopup>();
    StepFor(1);
    // The button ignores taps until the first purchase is over.
    PlayUntil([=, this] {
        TapOn(shop->PurchaseByGemButton());
        StepFor(1);
        return Popup<CardSetOpeningPopup>() != nullptr;
    });

    LetTheServerRefuse();
    Answer(DialogPopup::Confirm);
    StepFor(1);
    EXPECT_FALSE(IsLevelShown()) << "the player looks at the new cards";
    UIManager::Instance()->ClosePopup<CardSetOpeningPopup>();
    WaitUntil(&IsLevelShown);
}

// Levels 2 and 3 are both announced while the match is pending. After the refusal a single popup
// may open, and it must show 3. The size is asserted, not just expected, so that the test stops
// before front() is called on an empty list.
TEST_F(LevelOnItsWayTest, IsCelebratedWithoutTheOneBefore)
{
    AskForMatch();
    for (const int level : {2, 3}) FireAndForget(IRewardPopups::Get().ShowLevelUp(level));
    LetTheServerRefuse();
    Answer(DialogPopup::Confirm);
    WaitUntil(&IsLevelShown);
    const auto levels = UIManager::Instance()->FindPopups(
        [](const auto* popup) { return popup->objectName() == "LevelUpPopup"; });
    ASSERT_EQ(levels.size(), 1);
    EXPECT_EQ(levels.front()->property("level"), 3);
}

class CodeOnItsWayTest : public MatchOnItsWayTest
{
protected:
    // Presses the button while the match is pending and checks that the code is held back: after a
    // second no request has arrived. Each test then decides how the wait ends.
    CodeOnItsWayTest()
    {
        AskForMatch();
        m_Player->UserInfo.PhoneNumber = "09120000000";
        auto* const page = VipRoadMenu::Open(false)->property("redeemUI").value<RedeemUI*>();
        StepFor(0.5);
        page->property("redeemField").value<InputField*>()->SetText("ABCDEFGHKL");
        page->property("redeemButton").value<BaseButton*>()->Press();
        StepFor(1);
        EXPECT_FALSE(IsSent());
    }
    bool IsSent() { return !Server.Requests("/api/v1/cards/redeem").empty(); }
};

TEST_F(CodeOnItsWayTest, IsStillUnusedAfterTheMatch)
{
    LetTheServerAnswer();
    ExpectMatch();
    StepFor(1);
    EXPECT_FALSE(IsSent());
}

TEST_F(CodeOnItsWayTest, IsRedeemedWhenThereIsNoMatch)
{
    LetTheServerRefuse();
    WaitUntil([this] { return IsSent(); });
}

// The same refusal as in the test above, but the player has already pressed back. The held code
// must then be dropped, not sent.
TEST_F(CodeOnItsWayTest, IsStillUnusedWhenThePlayerIsLeaving)
{
    VipRoadMenu::Instance()->BackPressed();
    LetTheServerRefuse();
    WaitUntil([] { return IsAt("HomeMenu"); });
    StepFor(1);
    EXPECT_FALSE(IsSent());
}

// News on the home screen

class MatchBeforeTheNewsTest : public LevelOnItsWayTest
{
protected:
    // The order matters. The config is loaded before the new login, so that the session starts
    // with the feature switched on, and the winner is entered after it, on the player who is then
    // logged in. The match is asked for as soon as the home menu opens, and the news must stay
    // away for 5 seconds.
    MatchBeforeTheNewsTest()
    {
        Server.Plan({.Path = "/api/v1/server/config", .Body = R"({"items": {"feature.olvexshow": "1"}})"});
        ResultOf(RemoteConfig::Load());
        UserSession::SetCurrent(nullptr);
        LogIn();
        const EventWinnerItemDto winner{.UserId = m_Player->Id(), .Prize = "A ball"};
        m_Player->Economy->OlvexShowEventViewModel->Winners[7] = std::make_shared<EventWinnersDto>(
            EventWinnersDto{.Winners = {std::make_shared<EventWinnerItemDto>(winner)}});
        Open("HomeMenu");
        AskForMatch();
        StepFor(5);
        EXPECT_EQ(UIManager::Instance()->PopupCount(), 0);
    }

    static bool IsPrizeShown() { return Popup<WonPrizePopup>(); }
};

// Gathers three pieces of news during the wait: a challenge, a new level and a prize. Even a
// change of menu must not bring them out before the match.
TEST_F(MatchBeforeTheNewsTest, KeepsThemForTheNextLanding)
{
    Server.Push("/battle", "FriendlyMatchRequested", "[7]");
    WaitUntil([this] { return !m_Player->BattleMakerChannel->Challengers().empty(); });
    OpenPackWithLevel();
    UIManager::Instance()->ClosePopup<CardSetOpeningPopup>();
    UIManager::Instance()->SetMenu("OlvexShowHubMenu", true);
    StepFor(5);
    EXPECT_EQ(UIManager::Instance()->PopupCount(), 0);
    LetTheServerAnswer();
    ExpectMatch();

    // The landing shows them one at a time: level, prize, challenge. Each one waits until the one
    // before is closed.
    LandingChain::ReturnFromBattle(false, {});
    WaitUntil(&IsLevelShown);
    UIManager::Instance()->ClosePopup<LevelUpPopup>();
    WaitUntil(&IsPrizeShown);
    UIManager::Instance()->ClosePopup<WonPrizePopup>();
    EXPECT_EQ(Dialog()->Title(), Translate("title_friendly_match_requested"));
    Answer(DialogPopup::No);
    // Leaves the home menu and comes back, which would show again whatever had not been marked as
    // told.
    UIManager::Instance()->SetMenu("TrophyRoadMenu", false);
    UIManager::Instance()->SetMenu("HomeMenu", false);
    StepFor(5);
    EXPECT_EQ(UIManager::Instance()->PopupCount(), 0) << "each comes once";
}

TEST_F(MatchBeforeTheNewsTest, TellsThemWhenThereIsNoMatch)
{
    LetTheServerRefuse();
    Answer(DialogPopup::Confirm);
    WaitUntil(&IsPrizeShown);
}

TEST_F(MatchBeforeTheNewsTest, KeepsThemUntilTheLineIsBack)
{
    Server.DropClients("/battle");
    const auto& channel = *m_Player->BattleMakerChannel;
    WaitUntil([&] { return channel.State() != RealtimeChannel::EState::Connected; });
    // The client has noticed the loss by now, so this request fails, and the menu gets an error
    // instead of an answer.
    LetTheServerAnswer();
    EXPECT_EQ(Dialog()->Text(), Translate("err_stream_exception"));
    Answer(DialogPopup::Confirm);
    StepFor(1);
    EXPECT_FALSE(IsPrizeShown()) << "the match may have begun without the player's hearing of it";
    WaitUntil(&IsPrizeShown);
    EXPECT_EQ(channel.State(), RealtimeChannel::EState::Connected);
}

// A friend who comes back

class AcceptedChallengeTest : public MatchOnItsWayTest, public WithParamInterface<bool>
{};

TEST_P(AcceptedChallengeTest, LeadsOutOfALesson)
{
    const TestPlayer omid(Server, "another-phone");
    Server.MakeFriends(m_Player->Id(), omid.Id);
    // Optional, so that the friend's connection can be closed and opened again during the test.
    std::optional<RawHubClient> line(std::in_place, Server, "/battle", omid);
    line->SendCall("RequestFriendlyMatch", m_Player->Id());
    EXPECT_EQ(Dialog()->Title(), Translate("title_friendly_match_requested"));
    line.reset();
    // The server accepts at once but would answer only after a minute. The cut below comes
    // earlier, so the acceptance counts although the client never hears of it.
    Server.PlanCall(
        {.Hub = "/battle", .Method = "AcceptFriendlyMatch", .DelayMilliseconds = 60'000, .ActsAtOnce = true});
    Answer(DialogPopup::Yes);
    auto& channel = *m_Player->BattleMakerChannel;
    // The lobby on the server proves that the acceptance has arrived. Cutting earlier could lose
    // the call itself, not just its answer.
    WaitUntil(
        [&] { return ResultOf(channel.GetCurrentState())->Type == BattleStreamState::EStateType::Lobby; });
    Server.DropClients("/battle");
    EXPECT_EQ(Dialog()->Text(), Translate("err_stream_exception"));
    Answer(DialogPopup::Confirm);

    TutorialFlags::ReplayScenario(Lesson);
    PlayUntil(&IsTaught);
    PlayUntil([&] { return channel.State() == RealtimeChannel::EState::Connected; });
    PlayFor(5);
    EXPECT_TRUE(TutorialFlags::Running);
    // The friend's return lets the match begin on the server while the lesson is still running on
    // the screen.
    line.emplace(Server, "/battle", omid);
    const auto hasBegun = [&] { return line->Ask<BattleStreamState>("GetCurrentState").MatchId.has_value(); };
    while (!hasBegun()) {
    }
    const bool isLeaving = GetParam();
    // With true the player is already skipping the lesson when the match calls; with false the
    // lesson simply goes on. Both must reach the battle in less than 12 seconds.
    if (isLeaving) Manager().OnSkippedByButton();
    const double begin = Frames::Time();
    WaitUntil([] { return IsPlaying() && !TutorialFlags::Running; });
    EXPECT_LT(Frames::Time() - begin, 12);
}

INSTANTIATE_TEST_SUITE_P(Each, AcceptedChallengeTest, Bool(),
                         [](const auto& info) { return info.param ? "WhichIsLeft" : "WhichGoesOn"; });

}

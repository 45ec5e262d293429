/*
 * Plays the home screen against the test server and checks what the player would see. News reaches
 * the client in one of two ways, pushed by the server or published straight to an EventHub. The
 * tests then let game time pass and read the popup stack, the current menu's name or a grabbed
 * picture. Steps build on each other through that one shared stack, so a test that goes through
 * several cases clears it or closes its dialogs before the next case. Numbers such as gold are
 * compared with a value read at the start, not with fixed amounts.
 */
#include "Home/HomeMenu.h"

#include "Battle/Intro/BattleIntroPopup.h"
#include "EventHub.h"
#include "Home/BurgerMenuButton.h"
#include "Home/Landing/LandingChain.h"
#include "Home/News/NewsBadge.h"
#include "Home/News/NewsPopup.h"
#include "LoadingPictures.h"
#include "Matchmaking/MatchMakingMenu.h"
#include "Networking/RestAPI/Cards.h"
#include "PlayerTest.h"
#include "Progression/LevelUpPopup.h"
#include "Texts/Localization.h"
#include "Widgets/RemotePicture.h"

#include <QBuffer>
#include <QRegularExpression>

using namespace testing;

namespace OlvexApp {

using EStatus = MatchMakeRequestResult::EMatchRequestStatus;

class HomeTest : public PlayerTest
{
protected:
    // It toggles, so call it only while the small menu is closed.
    static void OpenMenu() { FindComponent<BurgerMenuButton>(HomeMenu::Instance())->Toggle(); }

    // Returns once the client itself lists the friend as a challenger. The dialog may come later,
    // so tests that need it wait for Titles() or a popup as well.
    void Challenge(int friendId)
    {
        // The arguments travel as a JSON array: friend 7 becomes "[7]".
        Server.Push("/battle", "FriendlyMatchRequested", '[' + QByteArray::number(friendId) + ']');
        const auto& challengers = m_Player->BattleMakerChannel->Challengers();
        WaitUntil([&] { return std::ranges::count(challengers, friendId) > 0; });
    }
    /// The titles of all dialogs, from back to front.
    static QStringList Titles()
    {
        QStringList titles;
        // The titles are gathered as a side effect of the filter, and the list of matches that
        // FindPopups returns is dropped.
        UIManager::Instance()->FindPopups([&](const OlvexApp::Popup* popup) {
            const auto* const dialog = dynamic_cast<const DialogPopup*>(popup);
            if (dialog) titles << dialog->Title();
            return dialog != nullptr;
        });
        return titles;
    }

    // Sizes the window, which Brightness() grabs, together with its content item, which holds the
    // scene.
    static void ShowOnAPhone()
    {
        StartedGame::Window().resize(1080, 1920);
        StartedGame::Window().contentItem()->setSize({1080, 1920});
    }
    // Average gray of the whole window, from 0 for black to 255 for white. Smooth scaling down to
    // a single pixel does the averaging, so a small bright spot counts for little and a dark page
    // over everything for much.
    static int Brightness()
    {
        const QImage picture = StartedGame::Window().grabWindow();
        return qGray(picture.scaled(1, 1, Qt::IgnoreAspectRatio, Qt::SmoothTransformation).pixel(0, 0));
    }

    // Feeds a ready answer to the match request. The coroutine ends without awaiting anything, so
    // a test sees only what the client makes of the answer, with no server involved in giving it.
    static void Request(MatchMakeRequestResult answer)
    {
        const auto request = [answer]() -> Task<BattleMakerChannel::Result> { co_return answer; };
        ResultOf(MatchMakingMenu::RequestMatch(request));
    }
};

TEST_F(HomeTest, EveryWayLeadsSomewhere)
{
    OpenMenu();
    struct Way
    {
        const char* Button;
        const char* Screen;
    };
    for (const auto& [button, screen] :
         {Way{"NewsButton", "NewsPopup"}, Way{"FriendsButton", "FriendsPopup"},
          Way{"SettingButton", "SettingPopup"}, Way{"academyButton", "AcademyPopup"},
          Way{"ageButton", "AgePopup"}}) {
        auto* const way = static_cast<BaseButton*>(Find(button));
        EXPECT_TRUE(IsActiveSelf(way)) << button;
        // Pressed directly and not through GameTest::Press, which would prewarm the screen first.
        way->Press();
        const auto isIt = [&](const OlvexApp::Popup* popup) { return popup->objectName() == screen; };
        // Exactly one, so a button that opens its screen twice fails as well.
        EXPECT_EQ(UIManager::Instance()->FindPopups(isIt).size(), 1u) << screen;
        UIManager::Instance()->ClearPopupStack();
    }
}

TEST_F(HomeTest, TheNewsOfferNoCodeThatIsUsed)
{
    // A function and not a value: it reads the player's first news anew at each call, so the wait
    // below notices when the text is replaced.
    const auto text = [this] { return m_Player->News.front()->Text; };
    // The code is the first run of ten capital letters in the text.
    const QString code = QRegularExpression("[A-Z]{10}").match(text()).captured();
    ResultOf(RestAPI::Cards::Redeem(code));
    NewsPopup::Open();
    PlayUntil([&] { return !text().contains(code); });
}

TEST_F(HomeTest, TheBackKeyClosesTheSmallMenuBeforeItAsksWhetherToQuit)
{
    OpenMenu();
    HomeMenu::Instance()->BackPressed();
    EXPECT_FALSE(IsShown("NewsButton"));
    EXPECT_EQ(UIManager::Instance()->PopupCount(), 0);
    // With the small menu closed, the same key now brings up the question. Dialog() waits until it
    // is there.
    HomeMenu::Instance()->BackPressed();
    EXPECT_EQ(Dialog()->Title(), Translate("title_ask_quit"));
    UIManager::Instance()->ClearPopupStack();
}

/// Films the end of popups that fade out.
TEST_F(HomeTest, DoesNotBlinkWhenAPopupHasFadedOut)
{
    ShowOnAPhone();
    const auto intro = []() -> OlvexApp::Popup* { return BattleIntroPopup::Open({}); };
    // This popup goes only after its continue button is pressed, and the button takes a while to
    // appear. Hence the play until it is visible.
    const auto newLevel = []() -> OlvexApp::Popup* {
        (void)LevelUpPopup::Open(2);
        auto* const next = Popup<LevelUpPopup>()->property("continueButton").value<BaseButton*>();
        PlayUntil([=] { return next->isVisible(); });
        next->Press();
        return Popup<LevelUpPopup>();
    };
    for (const auto& open : {std::function(intro), std::function(newLevel)}) {
        const OlvexApp::Popup* const popup = open();
        SCOPED_TRACE(popup->objectName().toStdString());
        int last = 0;
        while (!popup->IsGone()) {
            // Keeps the brightness of the latest frame in which the popup was almost invisible.
            // Earlier frames would still show the popup itself and say nothing about the screen
            // behind it.
            if (popup->opacity() < 0.2) last = Brightness();
            Frames::Step(1 / 60.);
        }
        // Still 0 if no frame below an opacity of 0.2 was seen. Then there was no fade to judge,
        // and the comparison below would mean nothing.
        EXPECT_GT(last, 0);
        // The frame after the fade may differ by a tenth: after 120, anything from 108 to 132
        // passes. A flash or a dark frame falls outside.
        EXPECT_NEAR(Brightness(), last, 0.1 * last);
    }
}

/// These popups hide the home screen, but never darken it.
TEST_F(HomeTest, IsBrightAsSoonAsAnOpaquePageHasGone)
{
    ShowOnAPhone();
    StepFor(1);
    // A picture that arrived after this point would change the brightness and spoil the comparison
    // with `before`.
    WaitUntil([] { return !IsLoading(StartedGame::Window().contentItem()); });
    const int before = Brightness();
    for (const char* const page :
         {"BattleEndPopup", "ArenaLevelUpPopup", "VipLevelUpPopup", "CardSetOpeningPopup"}) {
        UIManager::Instance()->OpenPopup(page);
        StepFor(1);
        UIManager::Instance()->ClearPopupStack();
        // A single frame is all the home screen gets. If it faded in again or were drawn later,
        // the grab would be darker than the 2 percent allow: from 150, only 147 to 153 pass.
        Frames::Step(1 / 60.);
        EXPECT_NEAR(Brightness(), before, 0.02 * before) << page;
    }
}

TEST_F(HomeTest, LooksForAMatchUntilThereIsNone)
{
    StepFor(1);
    GameTest::Press("battleButton");
    WaitUntil([] { return Menu() == "MatchMakingMenu"; });
    StepFor(1);
    // Friend 7 was never challenged here, so the end of that challenge must not end this search.
    EventHub<FriendlyMatchTimeOutEvent>::Publish({7});
    StepFor(1);
    EXPECT_EQ(Menu(), "MatchMakingMenu") << "somebody else's challenge";
    const UIManager& manager = *UIManager::Instance();
    // Later children are drawn over earlier ones. The menu's layer has to come after the bar's; if
    // it were no sibling of the bar, indexOf would give -1 and the check would fail too.
    const QList<QQuickItem*> layers = manager.NavigationBar->parentItem()->childItems();
    EXPECT_GT(layers.indexOf(manager.CurrentMenu()->parentItem()), layers.indexOf(manager.NavigationBar))
        << "home's bars come back behind it";
    manager.CurrentMenu()->BackPressed();
    WaitUntil([] { return Menu() == "HomeMenu"; });
    // Going back is the player's own wish, so no dialog explains it.
    EXPECT_EQ(UIManager::Instance()->PopupCount(), 0);
}

TEST_F(HomeTest, KeepsTheQuestionOfTheOtherChallenger)
{
    const QString question = Translate("title_friendly_match_requested");
    Challenge(7);
    Challenge(8);
    // Both dialogs have the same title, so the length of the list tells that there are two.
    WaitUntil([=] { return Titles() == QStringList({question, question}); });
    Server.Push("/battle", "FriendlyMatchCancelled", "[7]");
    WaitUntil([=] {
        // The question about 7 has gone, the one about 8 stays behind, and the notice lies in
        // front because titles run from back to front.
        return Titles() == QStringList({question, Translate("title_friendly_match_cancelled")});
    });
    // The remaining question must also be tied to the right friend, or an answer would go to 7.
    EXPECT_EQ(m_Player->BattleMakerChannel->FriendlyMatchRequestFriendID(), 8);
    UIManager::Instance()->ClearPopupStack();
}

TEST_F(HomeTest, AsksAgainWhenAFriendCancelsAndChallengesInOneFrame)
{
    const QStringList question{Translate("title_friendly_match_requested")};
    Challenge(7);
    WaitUntil([=] { return Titles() == question; });
    // Published in the client instead of pushed, since two messages from the server could be
    // handled in different frames. No frame passes between these two lines.
    EventHub<FriendlyMatchCancelledEvent>::Publish({7});
    EventHub<FriendlyMatchRequestedEvent>::Publish({7});
    StepFor(1);
    // One question, neither none nor two: the cancellation must not take the new question along,
    // nor leave the old one beside it.
    EXPECT_EQ(Titles(), question);
    EXPECT_THAT(m_Player->BattleMakerChannel->Challengers(), ElementsAre(7));
    UIManager::Instance()->ClearPopupStack();
}

TEST_F(HomeTest, AsksInPersianAboutAFriendWithALatinName)
{
    ResultOf(Localization::Instance()->LoadTranslations());
    // The friends are loaded before the challenge arrives, so that the question can use the name.
    Server.Plan({.Path = "/api/v1/friends/mine", .Body = R"({"items": [{"userId": 7, "name": "Leila"}]})"});
    ResultOf(m_Player->LoadFriends());
    Challenge(7);
    WaitUntil([] { return Popup<DialogPopup>() != nullptr; });
    const QString question = Popup<DialogPopup>()->Text();
    EXPECT_TRUE(question.contains("Leila"));
    // Qt judges by the first character that has a strong direction. A question that began with
    // "Leila" would count as left to right, although the rest is Persian.
    EXPECT_TRUE(question.isRightToLeft()) << question.toStdString();
}

TEST_F(HomeTest, AsksAboutEveryFriendWhoWaits)
{
    StepFor(1);
    const QString question = Translate("title_friendly_match_requested");
    const QStringList both{question, question};
    // Answers both questions, one after the other, and returns when no challenger is left. The
    // next round challenges with the same two friends and needs an empty list.
    const auto answerNo = [&] {
        Popup<DialogPopup>()->CloseWithResult(DialogPopup::No);
        StepFor(1);
        EXPECT_EQ(Titles(), QStringList(question)) << "the other one still waits";
        Popup<DialogPopup>()->CloseWithResult(DialogPopup::No);
        WaitUntil([this] { return m_Player->BattleMakerChannel->Challengers().empty(); });
    };
    // The release note is no popup that can be opened by name. It is put into the player's
    // preferences, and the home screen shows it as a dialog when it updates.
    const auto openNews = [this](const char* news) -> OlvexApp::Popup* {
        if (const QString name = news; name != "release note") return UIManager::Instance()->OpenPopup(name);
        Storage::UserPref::SetString(m_Player->PrefsId(), Storage::PATCH_NOTE_CONTENT, "A new stadium!");
        HomeMenu::Instance()->UpdateView();
        return Dialog();
    };
    for (const char* const news : {"LevelUpPopup", "ArenaLevelUpPopup", "WonPrizePopup", "release note"}) {
        SCOPED_TRACE(news);
        OlvexApp::Popup* const popup = openNews(news);
        Challenge(7);
        Challenge(8);
        StepFor(1);
        // Only the news is open: both questions are held back while it is there, and they follow
        // when it closes.
        EXPECT_EQ(UIManager::Instance()->PopupCount(), 1);
        popup->Close();
        StepFor(1);
        EXPECT_EQ(Titles(), both);
        answerNo();
    }
    // The same with another menu in place of a popup. The challenges arrive away from home, and
    // the questions come after the return.
    UIManager::Instance()->SetMenu("TrophyRoadMenu", false);
    Challenge(7);
    Challenge(8);
    UIManager::Instance()->SetMenu("HomeMenu", false);
    WaitUntil([&] { return Titles() == both; });
    answerNo();
}

TEST_F(HomeTest, TellsWhyThereIsNoMatch)
{
    struct Answer
    {
        int Status;
        const char* Text;
    };
    // Each row pairs a status number with the key of the text that the dialog must show: status 2
    // has to give "msg_incomplete_deck".
    for (const auto& [status, text] :
         {Answer{0, "err_stream_exception"}, Answer{2, "msg_incomplete_deck"},
          Answer{4, "matchmake_err_opponent_is_playing"}, Answer{5, "unreachable"},
          Answer{10, "msg_matchmake_standby"}, Answer{11, "matchmake_err_no_runner"}}) {
        Request({.Status = EStatus(status)});
        EXPECT_EQ(Dialog()->Text(), Translate(text));
        UIManager::Instance()->ClearPopupStack();
    }
    EXPECT_EQ(Menu(), "HomeMenu");
}

TEST_F(HomeTest, TellsWhyASearchHasEnded)
{
    struct Message
    {
        const char* Name;
        // The message's arguments as a JSON array: "[]" for none, "[7]" for the friend who was
        // asked.
        QByteArray Arguments;
        const char* Title;
        const char* Text;
    };
    for (const auto& [name, arguments, title, text] :
         {Message{"RequestSearchRangeExceeded", "[]", "title_matchmake_timeout", "msg_matchmake_timeout"},
          Message{"DispatchFailed", R"([{"reason": 22}])", "title_matchmake_dispatch_failed",
                  "msg_matchmake_dispatch_failed"},
          Message{"FriendlyMatchDeclined", "[7]", "title_friendly_match_declined",
                  "msg_friendly_match_declined"},
          Message{"FriendlyMatchTimedOut", "[7]", "title_friendly_match_timeout",
                  "msg_friendly_match_timeout"}}) {
        SCOPED_TRACE(name);
        // Opened again for each row, because confirming the dialog leads back to the home screen.
        MatchMakingMenu::Open(7, MatchMakingMenu::ELobbyRoom::Mmr);
        Server.Push("/battle", name, arguments);
        EXPECT_EQ(Dialog()->Title(), Translate(title));
        EXPECT_EQ(Dialog()->Text(), Translate(text));
        Answer(DialogPopup::Confirm);
        WaitUntil([] { return Menu() == "HomeMenu"; });
    }
    EXPECT_TRUE(IsReported("Matchmaking:Friendly:Declined"));
}

TEST_F(HomeTest, LetsTheRewardsOfABattleFlyIntoTheBar)
{
    StepFor(3);
    const int gold = m_Player->Economy->Wallet->Gold;
    // The server's 40 equal the predicted 30 and 10 of the battle result below. The client shows
    // the prediction first and then learns the real amount, and the two must come out the same.
    Server.Give({.UserId = m_Player->Id(), .Resources = {{EResourceType::Gold, 40}}});
    MatchResultData match;
    match.IsPlayerA = true;
    match.Result.ScoreboardDto.PlayerStatsDtoA.Goals = 1;
    match.Result.BattleRewardPredictionA = RawJson(
        R"({"reward":{"items":[{"resourceType":2,"amount":30,"vipAmount":10},{"resourceType":99,"amount":1}],
            "remainingRewardableBattle":3},"currentTrophy":0,"tiedTrophy":0,"winingTrophy":0,"lossingTrophy":0})");
    UIManager::Instance()->SetMenu<MatchMakingMenu>(false);
    LandingChain::ReturnFromBattle(false, match);
    WaitUntil([&] { return m_Player->Economy->Wallet->Gold == gold + 40; });
    // The wallet is right before the bar is: the flight of the rewards needs time of its own.
    StepFor(10);
    // The bar keeps its own count beside the wallet. From 500 both must reach 540; a reward
    // counted twice would leave the bar at 580.
    EXPECT_EQ(EconomyBar::Instance()->State()->GetScore(EScoreElement::Gold), gold + 40);
    EXPECT_EQ(m_Player->Economy->Wallet->Gold, gold + 40);
    EXPECT_EQ(m_Player->BattleRewardSummary->RewardableBattleInThisCycle, 3);
    // A blocker that stayed active after the flight would keep the player from pressing anything.
    EXPECT_FALSE(IsActiveSelf(UIManager::Instance()->InteractionBlocker));
    EXPECT_EQ(UIManager::Instance()->PopupCount(), 0) << "the wallets agree";
}

TEST_F(HomeTest, GivesTallPicturesInTheNewsMoreRoom)
{
    // Height of a picture 300 wide, and the proportion of height to width at which it must be
    // shown. 100 / 300 is 0.33 and is raised to 0.56, 270 / 300 is 0.9 and stays, 900 / 300 is 3
    // and is cut to 1.
    const std::pair<int, double> rows[]{{100, 0.56}, {270, 0.9}, {900, 1}};
    for (const auto& [height, proportion] : rows) {
        QImage picture(300, height, QImage::Format_RGB32);
        picture.fill(Qt::red);
        QBuffer file;
        picture.save(&file, "PNG");
        News news;
        // The height is part of the name, so each row loads a picture of its own and not one from
        // an earlier row.
        news.Img = QStringLiteral("news/%1.png").arg(height);
        Server.PutMedia(news.Img, file.data());

        NewsPopup::Open();
        Popup<NewsPopup>()->Expand(std::make_shared<News>(news));
        const auto* const shown = Popup<NewsPopup>()->property("newsImage").value<RemotePicture*>();
        WaitUntil([=] { return shown->IsThere(); });
        // The height follows from the loaded picture, so the layout gets a moment to take it over.
        StepFor(0.1);
        EXPECT_NEAR(shown->height() / shown->width(), proportion, 0.01);
        UIManager::Instance()->ClearPopupStack();
    }
}

TEST_F(HomeTest, KnowsReadNewsAgain)
{
    const auto news = [](int id) {
        auto item = std::make_shared<News>();
        item->Id = id;
        return item;
    };
    // The values are fixed on purpose of comparison: any change to the hash fails here. The order
    // counts, as the same two news the other way round give another value.
    EXPECT_EQ(NewsBadge::HashNews({news(1), news(2)}), -556232602);
    EXPECT_EQ(NewsBadge::HashNews({news(2), news(1)}), 108523670);
    EXPECT_TRUE(NewsBadge::HasUnread());
    OpenMenu();
    GameTest::Press("NewsButton");
    EXPECT_FALSE(NewsBadge::HasUnread());

    // Dropping the session and logging in again stands for a restart by the same player.
    UserSession::SetCurrent(nullptr);
    ResultOf(UserProfile::LoginAndLoadUser());
    EXPECT_FALSE(NewsBadge::HasUnread()) << "after a restart";
    UserSession::Current()->Logout(ELogoutFlags::DeleteToken);
    // Planned before the login that uses it. With the token deleted, this answer to the recovery
    // makes the login bring another player.
    Server.Plan({.Path = "/api/v1/auth/recover", .Body = R"({"status":0})"});
    ResultOf(UserProfile::LoginAndLoadUser());
    EXPECT_TRUE(NewsBadge::HasUnread()) << "for another player";
}

TEST_F(HomeTest, BeatsTheHeartWhileALevelRewardWaits)
{
    // Watches the portrait for 60 steps of 0.05, which is 3 seconds, and keeps the largest scale.
    // A single look could fall between two beats, when the scale is back at 1.
    const auto beats = [] {
        double largest = 0;
        for (int i = 0; i < 60; ++i) {
            Frames::Step(0.05);
            largest = std::max(largest, FindByName(HomeMenu::Instance(), u"Portrait")->scale());
        }
        return largest > 1;
    };
    EXPECT_TRUE(beats());
    // Changed in the client's own records only. The event below is what announces it to the
    // screen.
    for (const auto& reward : m_Player->Economy->LevelRoad->Rewards) reward->Status = ERewardStatus::Claimed;
    EventHub<RewardClaimedEvent>::Publish({ERoadType::Level, nullptr, false});
    EXPECT_FALSE(beats());
}

}

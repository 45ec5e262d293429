/*
 * Plays whole matches or hands over made-up results, and checks what the player owns and sees
 * afterwards: wallet, trophies, the order of popups and menus, and challenges from friends. Many
 * tests first change the account or plan a server answer, then call LandingChain, let game time
 * pass and look at the open menu and popups. Where a result contains the task of an open
 * TaskSource, the landing waits there until the test has interfered and sets the result. Where no
 * popup is expected because the wallets agree, a difference between the game and the server would
 * show as one.
 */
#include "MatchDayTest.h"

#include "Battle/End/BattleEndPopup.h"
#include "Economy/IRewardPopups.h"
#include "Home/HomeMenu.h"
#include "Matchmaking/MatchMakingMenu.h"
#include "Messages/Messenger.h"
#include "Networking/RestAPI/Economy.h"
#include "Networking/RestAPI/Roads.h"
#include "Networking/RestAPI/User.h"
#include "Progression/Idle/IdleRewardPopup.h"
#include "Progression/LevelUpPopup.h"
#include "Progression/Pages/RewardsPagePopup.h"
#include "Progression/Roads/ArenaLevelUpPopup.h"
#include "RawHubClient.h"
#include "TutorialFlags.h"

using namespace testing;

namespace OlvexApp {

TEST_F(MatchDayTest, BringsHomeWhatTheServerHasPaid)
{
    struct Match
    {
        const char* Name;
        bool Acts;
        bool IsOpponentIdle;
        bool Surrenders;
        EMatchResult Result;
    };
    int games = 0;
    // The three matches follow each other on one account, so the number of games and the trophies
    // carry over from row to row.
    for (const auto& [name, acts, isOpponentIdle, surrenders, result] :
         {Match{"won", true, true, false, EMatchResult::Self},
          Match{"lost", false, false, false, EMatchResult::Opponent},
          Match{"surrendered", false, true, true, EMatchResult::Opponent}}) {
        SCOPED_TRACE(name);
        Server.PlayWithoutWaits({.AreOpponentsIdle = isOpponentIdle});
        HeadlessClient client;
        client.Acts = acts;
        StartMatch();
        if (surrenders) {
            // Giving up isn't possible from the start, so the match runs until the player may.
            PlayUntil([&] { return client.Runner().Player()->GetCanSurrender(); });
            ResultOf(client.Runner().Surrender());
        }
        client.Play();
        PlayUntil([&] { return client.IsOver; });
        const bool isA = client.Runner().MatchStart()->PlayerReconnectDtoA.IsMine;
        EXPECT_EQ(BattleEngineHelper::MatchResult(client.Result, isA), result);
        const auto& [a, b] = client.Result.ScoreboardDto;
        // Checks both ways: the surrender came before any goal, and each of the other two matches
        // had at least one.
        EXPECT_EQ(a.Goals + b.Goals == 0, surrenders);

        // Both values are read before the result is handed over, since a request or feedback that
        // comes quickly would otherwise be taken for an old one.
        const auto before = Server.Requests("/api/v1/economy/wallet").size();
        const int feedbacks = s_Feedbacks;
        Return(client);
        PlayUntil([&] { return s_Feedbacks > feedbacks; });
        StepFor(5);
        // After a reward, the economy bar loads the wallet by itself.
        if (!surrenders) PlayUntil([&] { return Server.Requests("/api/v1/economy/wallet").size() > before; });

        const auto wallet = ResultOf(RestAPI::Economy::Wallet());
        // Comparing the serialized form covers the whole wallet and not just the two scores below.
        EXPECT_EQ(JsonHelper::Serialize(*m_Player->Economy->Wallet), JsonHelper::Serialize(*wallet));
        EXPECT_EQ(Score(EScoreElement::Gold), wallet->Gold);
        EXPECT_EQ(Score(EScoreElement::Gem), wallet->Gem);
        EXPECT_EQ(Score(EScoreElement::Trophy),
                  ResultOf(m_Player->Economy->FetchTrophyRoad())->UserCurrentScore);
        // Raises the counter within the check, so the server has to report 1, 2 and 3 games.
        EXPECT_EQ(ResultOf(RestAPI::User::Profile())->GamesPlayed, ++games);
        EXPECT_EQ(UIManager::Instance()->PopupCount(), 0) << "the wallets agree";
        // The first win leads to a reward.
        EXPECT_EQ(Menu(), result == EMatchResult::Self ? "TrophyRoadMenu" : "HomeMenu");
        // The won match ends on the trophy road, but the next row needs the battle button of the
        // home screen.
        UIManager::Instance()->SetMenu("HomeMenu", false);
    }
}

TEST_F(MatchDayTest, LeadsFromAWonMatchIntoANewArenaAndToItsReward)
{
    constexpr int Trophies = 45;
    Server.Give({.UserId = m_Player->Id(), .Scores = {{ERoadType::Trophy, Trophies}}});
    // Claims everything that 45 trophies already allow, so that the reward at the end can only
    // come from the match.
    for (const auto& reward : m_Player->Economy->TrophyRoad->Rewards)
        if (reward->Score <= Trophies) ResultOf(RestAPI::Roads::ClaimReward(ERoadType::Trophy, reward->Id));

    // The trophies were given on the server alone. A new login brings them into the game's own
    // data before the match starts.
    UserSession::SetCurrent(nullptr);
    m_Player = ResultOf(UserProfile::LoginAndLoadUser());
    Open("HomeMenu");
    StepFor(1);

    HeadlessClient client;
    StartMatch();
    client.Play();
    PlayUntil([&] { return client.IsOver; });
    const int gold = m_Player->Economy->Wallet->Gold;
    Return(client);
    PlayUntil([] { return Popup<ArenaLevelUpPopup>(); });
    // The celebration stays open for nine seconds, and the gold must not move until it is closed.
    StepFor(9);
    EXPECT_EQ(m_Player->Economy->Wallet->Gold, gold) << "one thing after the other";
    Popup<ArenaLevelUpPopup>()->Close();
    PlayUntil([&] { return m_Player->Economy->Wallet->Gold > gold; });
    // The gold is paid at home, and only then does the game go on to the trophy road.
    EXPECT_EQ(Menu(), "HomeMenu");
    PlayUntil([] { return Menu() == "TrophyRoadMenu"; });
    StepFor(3);
    EXPECT_EQ(UIManager::Instance()->PopupCount(), 0);
    const auto road = ResultOf(RestAPI::Roads::Trophy());
    EXPECT_EQ(road->UserLevel, 2);
    EXPECT_EQ(Score(EScoreElement::Trophy), road->UserCurrentScore);
}

TEST_F(MatchDayTest, PaysAlsoWhenTheCelebrationIsClearedAway)
{
    // Only the server books this gold, as it would after a real win. The prediction below promises
    // the same 40, so the two wallets agree once the game has paid it.
    Server.Give({.UserId = m_Player->Id(), .Resources = {{EResourceType::Gold, 40}}});
    const int gold = m_Player->Economy->Wallet->Gold;
    MatchResultData match{.IsPlayerA = true};
    match.Result.BattleResultDto.ResultType = BattleEngine::BattleResultType::PlayerAWins;
    match.Result.ScoreboardDto.PlayerStatsDtoA.Goals = 1;
    match.Result.BattleRewardPredictionA = RawJson(R"({"currentTrophy":50,"winingTrophy":70,
        "reward":{"items":[{"resourceType":2,"amount":40}],"remainingRewardableBattle":3}})");
    UIManager::Instance()->SetMenu("BattleMenu", false);
    LandingChain::ReturnFromBattle(false, match);
    PlayUntil([] { return Popup<ArenaLevelUpPopup>(); });
    StepFor(1);
    // Goes to the shop while the celebration is open, instead of closing it. The 40 gold must be
    // paid even so.
    EconomyBar::Instance()->OpenShop();
    PlayUntil([&] { return m_Player->Economy->Wallet->Gold == gold + 40; });
    EXPECT_EQ(UIManager::Instance()->PopupCount(), 0) << "the wallets agree";
}

TEST_F(MatchDayTest, PaysOnceWhenAGiftWasTakenFirst)
{
    const int gold = m_Player->Economy->Wallet->Gold;
    Server.Give({.UserId = m_Player->Id(), .Resources = {{EResourceType::Gold, 40}}});
    // Stays open at first, so that the landing waits while the wallet is loaded again.
    const TaskSource<> road;
    MatchResultData match{.IsPlayerA = true, .FetchTrophyRoad = road.GetTask()};
    match.Result.BattleResultDto.ResultType = BattleEngine::BattleResultType::PlayerAWins;
    match.Result.ScoreboardDto.PlayerStatsDtoA.Goals = 1;
    match.Result.BattleRewardPredictionA = RawJson(R"({"currentTrophy":0,"winingTrophy":30,
        "reward":{"items":[{"resourceType":2,"amount":40}],"remainingRewardableBattle":3}})");
    UIManager::Instance()->SetMenu("BattleMenu", false);
    LandingChain::ReturnFromBattle(false, match);
    StepFor(1);
    // A card that the player owns already, or a new level, brings the server's wallet.
    ResultOf(m_Player->Economy->ResetWallet());
    const int feedbacks = s_Feedbacks;
    road.SetResult();
    PlayUntil([&] { return s_Feedbacks > feedbacks; });
    StepFor(3);
    EXPECT_EQ(m_Player->Economy->Wallet->Gold, gold + 40);
    EXPECT_EQ(Score(EScoreElement::Gold), gold + 40);
    EXPECT_EQ(UIManager::Instance()->PopupCount(), 0) << "the wallets agree";
}

TEST_F(MatchDayTest, StartsAMatchThatIsPreparedBeforeTheHubAnswers)
{
    // The server acts on the request at once but answers half a second later, so the match is
    // prepared before the answer arrives. StartMatch is the whole check, as it waits for the
    // battle.
    Server.PlanCall({.Hub = "/battle", .Method = "Request", .DelayMilliseconds = 500, .ActsAtOnce = true});
    StartMatch();
}

TEST_F(MatchDayTest, LeavesAQuestionForAChallenge)
{
    // With no rewarded battle left, the button leads to a question instead of a search.
    m_Player->BattleRewardSummary->RewardableBattleInThisCycle = 0;
    GameTest::Press("battleButton");
    Question("battle_has_no_reward_prompt_title");

    const LocalServer::TestPlayer account(Server, "another-phone");
    Server.MakeFriends(m_Player->Id(), account.Id);
    LocalServer::RawHubClient challenger(Server, "/battle", account);
    // The challenge arrives while the first question is still open, and has to be asked
    // nonetheless.
    challenger.SendCall("RequestFriendlyMatch", m_Player->Id());
    DialogPopup* const challenge = Question("title_friendly_match_requested");
    Server.PlanCall(
        {.Hub = "/battle", .Method = "AcceptFriendlyMatch", .DelayMilliseconds = 500, .ActsAtOnce = true});
    challenge->CloseWithResult(DialogPopup::Yes);
    PlayUntil(&IsInBattle);

    // Without a result there is nothing to celebrate. The old question must not be open any more,
    // and must come back when the button is pressed again.
    LandingChain::ReturnFromBattle(false, {});
    StepFor(1);
    EXPECT_EQ(UIManager::Instance()->PopupCount(), 0);
    GameTest::Press("battleButton");
    Question("battle_has_no_reward_prompt_title");
}

TEST_F(MatchDayTest, PlaysWithTheFirstOfTwoFriendsAndDeclinesTheOther)
{
    const LocalServer::TestPlayer omid(Server, "another-phone"), leila(Server, "third-phone");
    LocalServer::RawHubClient omidsLine(Server, "/battle", omid), leilasLine(Server, "/battle", leila);
    for (const auto& [account, line] : {std::pair(&omid, &omidsLine), {&leila, &leilasLine}}) {
        Server.MakeFriends(m_Player->Id(), account->Id);
        line->SendCall("RequestFriendlyMatch", m_Player->Id());
        const auto& challengers = m_Player->BattleMakerChannel->Challengers();
        // Waits for each challenge before the next one is sent, so that their order is certain.
        PlayUntil([&, id = account->Id] { return std::ranges::count(challengers, id) > 0; });
    }
    // The answer takes two seconds, so the second challenge is accepted while the first acceptance
    // is still open.
    Server.PlanCall(
        {.Hub = "/battle", .Method = "AcceptFriendlyMatch", .DelayMilliseconds = 2'000, .ActsAtOnce = true});
    Question("title_friendly_match_requested")->CloseWithResult(DialogPopup::Yes);
    // A step without any time lets the closed dialog go, so that the next search finds the second
    // challenge.
    Frames::Step(0);
    Question("title_friendly_match_requested")->CloseWithResult(DialogPopup::Yes);
    StepFor(0.5);
    EXPECT_EQ(Menu(), "HomeMenu") << "the server hasn't answered yet";
    // The second friend is declined although the player said yes to both, and the first one gets
    // the match.
    EXPECT_EQ(leilasLine.WaitForMessage<int>("FriendlyMatchDeclined"), m_Player->Id());
    EXPECT_FALSE(omidsLine.WaitForMessage<MatchOverviewEvent>("MatchPrepared").MatchId.isNull());
    PlayUntil(&IsInBattle);
}

TEST_F(MatchDayTest, StaysInTheSearchWhileTheLastMatchIsCounted)
{
    // A search of one minute keeps the matchmaking screen open for the whole test.
    Server.PlayWithoutWaits({.Search = std::chrono::minutes(1)});
    PutMenu("TrophyRoadMenu");
    // Below every possible score, so a reward that can be claimed counts as not yet seen, and the
    // landing has a reason to go to the trophy road.
    m_Player->Economy->TrophyLastSeenClaimableRewardScore = -1;
    UIManager::Instance()->SetMenu("BattleMenu", false);
    const TaskSource<> road;
    ReturnWithTrophies(road.GetTask());
    StepFor(1);
    GameTest::Press("battleButton");
    PlayUntil([] { return Menu() == "MatchMakingMenu"; });
    StepFor(1);
    road.SetResult();
    // Checked right after the release and again 5 seconds later: a landing that goes on in the
    // background must not block the screen, since the player still has to reach the cancel button.
    EXPECT_FALSE(IsActiveSelf(UIManager::Instance()->InteractionBlocker));
    StepFor(5);
    EXPECT_EQ(Menu(), "MatchMakingMenu");
    EXPECT_FALSE(IsActiveSelf(UIManager::Instance()->InteractionBlocker));
    GameTest::Press("cancelButton");
    PlayUntil([] { return Menu() == "HomeMenu"; });
}

TEST_F(MatchDayTest, LeavesTheGiftOpenUntilThePlayerHasTakenIt)
{
    PutMenu("TrophyRoadMenu");
    UserEconomy& economy = *m_Player->Economy;
    economy.TrophyLastSeenClaimableRewardScore = -1;
    const auto gift = economy.RewardsPages.emplace_back(std::make_shared<RewardsPageDTO>());
    // One item without content is enough for a page that can be shown.
    gift->Items.push_back(std::make_shared<RewardsPageDTO::RewardItem>());
    UIManager::Instance()->SetMenu("BattleMenu", false);
    const TaskSource<> road;
    ReturnWithTrophies(road.GetTask());
    StepFor(1);
    // Leaving home and coming back opens the gift while the landing still waits for the trophy
    // road.
    for (const char* const menu : {"ShopMenu", "HomeMenu"}) UIManager::Instance()->SetMenu(menu, false);
    PlayUntil([] { return Popup<RewardsPagePopup>(); });

    road.SetResult();
    StepFor(3);
    // The landing may go on now, but must neither cover the gift nor lead away from it.
    EXPECT_EQ(UIManager::Instance()->PopupCount(), 1);
    EXPECT_EQ(Menu(), "HomeMenu");
    // Stands for taking the gift. It is marked before the popup closes, so that the page is no
    // longer pending when the game looks for what comes next.
    gift->IsConsumed = true;
    Popup<RewardsPagePopup>()->Close();
    PlayUntil([] { return Menu() == "TrophyRoadMenu"; });
}

TEST_F(MatchDayTest, OpensNoChestAboveTheOneThatThePlayerLooksInto)
{
    // A static flag that outlasts a test. It is cleared so that the full chest may open by itself.
    IdleRewardPopup::HadForceOpen = false;
    m_Player->Economy->IdleReward->RemainingTicks = {};
    UIManager::Instance()->SetMenu("BattleMenu", false);
    const TaskSource<> stats;
    LandingChain::ReturnFromBattle(false, MatchResultData{.FetchProfileStats = stats.GetTask()});
    StepFor(1);
    // The player opens the chest while the landing still waits for the statistics. Once they are
    // there, the landing would open it too, and there would be 2 popups.
    IdleRewardPopup::Open();
    stats.SetResult();
    StepFor(2);
    EXPECT_EQ(UIManager::Instance()->PopupCount(), 1);
}

TEST_F(MatchDayTest, KeepsTheOtherNewsWhenThePlayerGoesToTheShop)
{
    Storage::UserPref::SetString(m_Player->PrefsId(), Storage::PATCH_NOTE_CONTENT, "A new stadium!");
    UIManager::Instance()->SetMenu("BattleMenu", false);
    // Isn't awaited, because the popup stays open while the test goes on.
    FireAndForget(IRewardPopups::Get().ShowLevelUp(2));
    LandingChain::ReturnFromBattle(false, {});
    PlayUntil([] { return Popup<LevelUpPopup>(); });
    // Clears the celebration away. The release note hasn't been shown by then, and must wait for
    // the next visit home instead of getting lost.
    EconomyBar::Instance()->OpenShop();
    StepFor(1);
    EXPECT_EQ(UIManager::Instance()->PopupCount(), 0) << "they are told at home";
    UIManager::Instance()->SetMenu("HomeMenu", false);
    Question("lbl_release_note");
}

TEST_F(MatchDayTest, CelebratesALevelOnlyAfterTheLesson)
{
    TutorialFlags::Running = true;
    FireAndForget(IRewardPopups::Get().ShowLevelUp(2));
    StepFor(1);
    EXPECT_FALSE(Popup<LevelUpPopup>()) << "the coach would catch its button";
    TutorialFlags::Running = false;
    // The level is kept during the lesson. Leaving home and coming back gives the game the
    // occasion to show it.
    UIManager::Instance()->SetMenu("ShopMenu", false);
    UIManager::Instance()->SetMenu("HomeMenu", false);
    PlayUntil([] { return Popup<LevelUpPopup>(); });
}

TEST_F(MatchDayTest, ReturnsAfterARestartToTheMatchAsItBegan)
{
    StartMatch();
    // The scores at the start of the match, to which the battle has to return after the restart.
    const int trophies = Score(EScoreElement::Trophy);
    const int gold = Score(EScoreElement::Gold);
    Open("");
    m_Player->Logout(ELogoutFlags::None);
    // Changes the account on the server while the game is closed, so that the login brings other
    // numbers than those the match began with.
    Server.Give({.UserId = m_Player->Id(),
                 .Resources = {{EResourceType::Gold, 70}},
                 .Scores = {{ERoadType::Trophy, 50}}});

    Open("LoginMenu");
    PlayUntil([] { return Menu() == "MatchMakingMenu"; });
    const double begin = Frames::Time();
    // Lets the screen take over the new scores without any time passing.
    Frames::Step(0);
    EXPECT_EQ(Score(EScoreElement::Trophy), trophies + 50);
    EXPECT_FALSE(IsShown("cancelButton"));
    PlayUntil(&IsInBattle);
    // The matchmaking screen stays for at least a second, even though the match is running
    // already.
    EXPECT_GE(Frames::Time() - begin, 1);
    // The 50 trophies and 70 gold from the meantime are hidden again, as the battle shows the
    // player's state from its beginning.
    EXPECT_EQ(Score(EScoreElement::Trophy), trophies);
    EXPECT_EQ(Score(EScoreElement::Gold), gold);
    EXPECT_EQ(UserProfile::Current()->Economy->Wallet->Gold, gold);
}

TEST_F(MatchDayTest, AsksAboutAChallengeBehindTheFullChest)
{
    IdleRewardPopup::HadForceOpen = false;
    m_Player->Economy->IdleReward->RemainingTicks = {};
    PutMenu("TrophyRoadMenu");
    UIManager::Instance()->SetMenu("TrophyRoadMenu", false);
    // The challenge arrives away from home, together with a full chest. Both wait for the home
    // screen, where the chest comes first.
    Server.Push("/battle", "FriendlyMatchRequested", "[7]");
    PlayUntil([this] { return m_Player->BattleMakerChannel->FriendlyMatchRequestFriendID() == 7; });
    UIManager::Instance()->SetMenu("HomeMenu", false);
    PlayUntil([] { return Popup<IdleRewardPopup>(); });
    StepFor(1);
    EXPECT_FALSE(Popup<DialogPopup>());
    Popup<IdleRewardPopup>()->Close();
    Question("title_friendly_match_requested");
}

TEST_F(MatchDayTest, AsksAboutAChallengeWhateverHasFailed)
{
    // The message about the season makes the landing fetch messages, and the plan below lets that
    // fail.
    Server.Write(m_Player->Id(), int(EMessageContentType::SeasonReset), R"({"minimumScore": 0})");
    ResultOf(Messenger::Reload(m_Player));
    Server.Plan({.Path = "/api/v1/messenger/message/get-range", .Status = 500});
    const TaskSource<> stats;
    stats.SetError(Exception("There are none."));
    const MatchResultData battle{.FetchProfileStats = stats.GetTask()};
    // The first row has no result, so only the season's message can fail. The second has one whose
    // statistics have failed before the landing starts.
    for (const auto& failing : {std::optional<MatchResultData>(), {battle}}) {
        SCOPED_TRACE(failing ? "the battle's result" : "the season's message");
        UIManager::Instance()->SetMenu("BattleMenu", false);
        Server.Push("/battle", "FriendlyMatchRequested", "[7]");
        PlayUntil([this] { return !m_Player->BattleMakerChannel->Challengers().empty(); });
        LandingChain::ReturnFromBattle(false, failing);
        Question("title_friendly_match_requested")->CloseWithResult(DialogPopup::No);
        // The list has to be empty before the next row, whose own wait would otherwise end at once
        // with the old challenge.
        PlayUntil([this] { return m_Player->BattleMakerChannel->Challengers().empty(); });
    }
}

TEST_F(MatchDayTest, AMatchBecomesBrightSoftly)
{
    StartedGame::Window().resize(1080, 1920);
    StartedGame::Window().contentItem()->setSize({1080, 1920});
    // A rectangle is white unless told otherwise, so the pixel in the middle of the window has a
    // brightness of 255 once nothing darkens it.
    PutMenu("BattleMenu", "StandInBattleMenu { anchors.fill: parent; Rectangle { anchors.fill: parent } }");
    const auto brightness = [] { return StartedGame::Window().grabWindow().pixelColor(540, 960).value(); };
    StartMatch();
    // Taken in the first moment of the battle, when less than half of the brightness may be there.
    // Half a second later it has to be complete.
    EXPECT_LT(brightness(), 128) << "the search was dark";
    StepFor(0.5);
    EXPECT_EQ(brightness(), 255);
}

TEST_F(MatchDayTest, IsDarkBetweenTheResultAndANewArena)
{
    StartedGame::Window().resize(1080, 1920);
    StartedGame::Window().contentItem()->setSize({1080, 1920});
    QQmlComponent red(&StartedGame::Engine());
    red.setData("import QtQuick\nRectangle { anchors.fill: parent; color: 'red' }", {});
    // Colours the home screen red, so that even one frame in which it shines through has a high
    // red value.
    Instantiate(&red, UIManager::Instance()->CurrentMenu());
    UIManager::Instance()->SetMenu("BattleMenu", false);
    // A single win with just enough trophies for the second level, so that the landing celebrates
    // a new arena.
    const MatchResultData match = Victory(m_Player->Economy->TrophyRoad->Levels[1]->StartScore);
    auto* const result =
        BattleEndPopup::Open({.ResultData = match.Result,
                              .StartData = std::make_shared<BattleEngine::BattleReconnectDto>(),
                              .IsPlayerA = true,
                              .Callback = [match] { LandingChain::ReturnFromBattle(false, match); }});
    StepFor(1);
    result->property("continueButton").value<BaseButton*>()->Press();
    const auto isOpen = [] {
        const auto* const popup = Popup<ArenaLevelUpPopup>();
        return popup && popup->opacity() == 1;
    };
    // Looks at each frame until the popup is fully opaque, for 60 frames or one second at most.
    // The check after the loop tells whether it opened in time.
    for (int frame = 0; frame < 60 && !isOpen(); ++frame) {
        Frames::Step(1. / 60);
        QCoreApplication::processEvents();
        EXPECT_LE(StartedGame::Window().grabWindow().pixelColor(40, 960).red(), 20) << frame;
    }
    EXPECT_TRUE(isOpen());
}

TEST_F(MatchDayTest, ShowsWhatIsNewOneAfterTheOther)
{
    PutMenu("TrophyRoadMenu");
    // Logs in afresh before the news is prepared, since the login replaces the player whose data
    // is changed below.
    UserSession::SetCurrent(nullptr);
    LogIn();
    IdleRewardPopup::HadForceOpen = false;
    Storage::UserPref::SetString(m_Player->PrefsId(), Storage::PATCH_NOTE_CONTENT, "A new stadium!");
    UserEconomy& economy = *m_Player->Economy;
    economy.TrophyLastSeenClaimableRewardScore = -1;
    economy.IdleReward->RemainingTicks = {};
    const auto presents = economy.RewardsPages.emplace_back(std::make_shared<RewardsPageDTO>());
    presents->Items.push_back(std::make_shared<RewardsPageDTO::RewardItem>());

    Open("BattleMenu");
    ReturnWithTrophies(EndOf(economy.FetchTrophyRoad()));
    PlayUntil([feedbacks = s_Feedbacks] { return s_Feedbacks > feedbacks; });
    // Home is still open after 0.8 seconds and the trophy road after 1.3, so the change has to
    // fall in between.
    StepFor(0.8);
    EXPECT_EQ(Menu(), "HomeMenu");
    StepFor(0.5);
    EXPECT_EQ(Menu(), "TrophyRoadMenu");
    StepFor(2);
    EXPECT_EQ(UIManager::Instance()->PopupCount(), 0);

    // Closes the one open popup and returns its name. With none or several open, it returns their
    // number and closes nothing, so news that overlaps fails the comparison.
    const auto closeNext = [presents] {
        StepFor(1);
        const auto open = UIManager::Instance()->FindPopups([](OlvexApp::Popup*) { return true; });
        if (open.size() != 1) return QStringLiteral("%1 popups").arg(open.size());
        const QString name = open.front()->objectName();
        // Only the gift's own popup marks the gift as taken. The other popups leave the flag as it
        // is.
        presents->IsConsumed |= name == "RewardsPagePopup";
        if (auto* const dialog = dynamic_cast<DialogPopup*>(open.front()))
            dialog->CloseWithResult(DialogPopup::Confirm);
        else
            open.front()->Close();
        return name;
    };
    // The other news was held back on the trophy road. Back home it comes one by one: the release
    // note, the gift, then the chest.
    UIManager::Instance()->SetMenu("HomeMenu", false);
    EXPECT_EQ(closeNext(), "DialogPopup");
    EXPECT_EQ(closeNext(), "RewardsPagePopup");
    EXPECT_EQ(closeNext(), "IdleRewardPopup");
    EXPECT_EQ(closeNext(), "0 popups");
    // A second visit must not repeat anything that the player has closed.
    UIManager::Instance()->SetMenu("TrophyRoadMenu", false);
    UIManager::Instance()->SetMenu("HomeMenu", false);
    EXPECT_EQ(closeNext(), "0 popups");
}

}

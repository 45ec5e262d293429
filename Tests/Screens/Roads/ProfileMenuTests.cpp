/*
 * Walks through the profile menu with its two pages, the level road and the profile, and the
 * editor for name and face. OpenProfile starts from the home menu, and the tests then step frames
 * until the menu has settled. They change the player's data directly or plan the server's answers,
 * and read the result from the views. What was really saved is checked with LogInAgain, which
 * loads the player anew. Which page opens first depends on rewards that can be claimed, so several
 * tests mark them as claimed beforehand.
 */
#include "Dialogs/StringInputPopup.h"
#include "Home/HomeMenu.h"
#include "Progression/Profile/LevelRoadLevelView.h"
#include "Progression/Profile/LevelRoadProfileMenu.h"
#include "Progression/Profile/UserPropertyView.h"
#include "Roads/RoadTest.h"
#include "Widgets/UIAvatarSelection.h"

#include <QClipboard>
#include <QGuiApplication>

using namespace testing;

namespace OlvexApp {

class ProfileMenuTest : public RoadTest
{
protected:
    // The home menu must be showing, since its button is tapped. Take the returned menu anew after
    // each visit home.
    LevelRoadProfileMenu* OpenProfile()
    {
        Tap(GameTest::Find("ProfileButton"));
        StepFor(3);
        return LevelRoadProfileMenu::Instance();
    }
    static int PageOf(LevelRoadProfileMenu* menu)
    {
        return menu->property("pageGroup").value<BooleanObjectGroup*>()->ActiveIndex();
    }

    /// It is at the foot of the road.
    static LevelRoadLevelView* FirstLevel(const LevelRoadView* road)
    {
        const QList<QQuickItem*> rows = road->Content()->childItems();
        // The road runs upwards, so the first level is the row with the greatest y. There must be
        // at least one row.
        return FindComponent<LevelRoadLevelView>(*std::ranges::max_element(rows, {}, &QQuickItem::y));
    }

    /// Enters the name in the profile's editor.
    static void Rename(const QString& name)
    {
        GameTest::Press("EditUsernameButton");
        auto* const question = Popup<StringInputPopup>();
        question->property("inputField").value<InputField*>()->SetText(name);
        question->property("confirmButton").value<BaseButton*>()->Press();
    }
    static std::shared_ptr<UserProfile> LogInAgain()
    {
        // Drops the session without deleting the token, so the login leads to the same account
        // with what the server has stored.
        UserSession::SetCurrent(nullptr);
        return ResultOf(UserProfile::LoginAndLoadUser());
    }
};

TEST_F(ProfileMenuTest, OpensWhereSomethingWaits)
{
    StepFor(1);
    LevelRoadProfileMenu* menu = OpenProfile();
    EXPECT_EQ(PageOf(menu), LevelRoadProfileMenu::RoadPageIndex);
    auto* const road = menu->property("levelRoadView").value<LevelRoadView*>();
    EXPECT_EQ(road->GetFirstClaimableRewardItemIndex(), 0);
    auto* reward = FindComponent<RewardView>(FirstLevel(road));
    ASSERT_TRUE(reward->IsClaimable());

    // Back from the shop, the player finds the page again. Whoever has gone home sees the reward first.
    menu->OpenPage(LevelRoadProfileMenu::ProfilePageIndex);
    // The shop opens on top and the menu stays, so going back finds the page as it was left.
    EconomyBar::Instance()->OpenShop();
    StepFor(1);
    UIManager::Instance()->CurrentMenu()->BackPressed();
    StepFor(1);
    EXPECT_EQ(PageOf(menu), LevelRoadProfileMenu::ProfilePageIndex);
    EconomyBar::Instance()->OpenShop();
    // Going home ends the visit. The reward is still unclaimed, so the next visit begins at the
    // road again.
    UIManager::Instance()->SetMenu("HomeMenu", false);
    StepFor(1);
    menu = OpenProfile();
    EXPECT_EQ(PageOf(menu), LevelRoadProfileMenu::RoadPageIndex);
    reward = FindComponent<RewardView>(FirstLevel(menu->property("levelRoadView").value<LevelRoadView*>()));
    const int gold = m_Player->Economy->Wallet->Gold;
    Tap(reward);
    // The gold is added while the claim is still under way.
    EXPECT_EQ(m_Player->Economy->Wallet->Gold, gold + reward->Data()->Amount);
    EXPECT_TRUE(reward->IsClaiming());
    StepFor(6);
    ExpectEqualWallets();

    menu->BackPressed();
    StepFor(1);
    // With nothing left to claim, the menu opens on the profile page.
    menu = OpenProfile();
    EXPECT_EQ(PageOf(menu), LevelRoadProfileMenu::ProfilePageIndex);
    EXPECT_EQ(menu->property("maxTrophies").toInt(), m_Player->Economy->TrophyRoad->UserMaximumScore);
    EXPECT_EQ(GameTest::Find("UserName")->property("originalText"), m_Player->Name);
}

TEST_F(ProfileMenuTest, FindsThePlayersLevelAfterARefresh)
{
    Return({.Scores = {{ERoadType::Level, 700}}});
    for (const auto& reward : m_Player->Economy->LevelRoad->Rewards) reward->Status = ERewardStatus::Claimed;
    LevelRoadProfileMenu* const menu = OpenProfile();
    auto* const road = menu->property("levelRoadView").value<LevelRoadView*>();
    // Marked once more, in case opening the menu has brought new data.
    for (const auto& reward : m_Player->Economy->LevelRoad->Rewards) reward->Status = ERewardStatus::Claimed;
    // Announces a refresh while the road's page isn't the open one. The road must still find the
    // player's level when it is shown.
    EventHub<DataUpdatedEvent<std::shared_ptr<RoadDTO<UserLevelDTO>>>>::Publish(
        {m_Player->Economy->LevelRoad});
    menu->OpenPage(LevelRoadProfileMenu::RoadPageIndex);
    StepFor(2.5);
    // Levels count from 1, rows from 0.
    const int level = m_Player->Economy->LevelRoad->UserLevel - 1;
    // The inset is measured from the end of the content, so taking it from the height gives the
    // distance from the top. Added to the content's y, that is the place in the view, which should
    // be 70 percent of the way down, within a pixel.
    const double foot = road->Content()->height() - road->GetItemToContentEndInset(level, 1);
    EXPECT_NEAR(road->Content()->y() + foot, 0.7 * road->height(), 1);

    // The next packs lie ahead.
    auto* const next = road->property("nextFeatureButton").value<BaseButton*>();
    EXPECT_FALSE(next->isVisible()) << "the last ones are unlocked";
    // 0 is the start of the road, where the locked packs lie ahead again.
    road->SetVerticalPosition(0);
    StepFor(0.1);
    EXPECT_TRUE(next->isVisible());
    next->Press();
    StepFor(2);
    EXPECT_TRUE(IsReported("Menu:Profile:Level Road:New Packs"));
}

/// The road of a new player opens at its start and doesn't scroll. The button to the next packs must work
/// there, too.
TEST_F(ProfileMenuTest, LeadsToTheNextPacksFromTheFirstLook)
{
    StepFor(1);
    const auto rest = [this] {
        for (const auto& reward : m_Player->Economy->LevelRoad->Rewards)
            reward->Status = ERewardStatus::Claimed;
    };
    rest();
    LevelRoadProfileMenu* const menu = OpenProfile();
    // Fetching brings rewards with their status from the server, so they have to be marked again.
    ResultOf(m_Player->Economy->FetchLevelRoad());
    rest();
    auto* const road = menu->property("levelRoadView").value<LevelRoadView*>();
    menu->OpenPage(LevelRoadProfileMenu::RoadPageIndex);
    StepFor(2.5);
    road->property("nextFeatureButton").value<BaseButton*>()->Press();
    EXPECT_TRUE(IsReported("Menu:Profile:Level Road:New Packs"));
}

TEST_F(ProfileMenuTest, OpensWhereverThePlayerStands)
{
    RoadDTO<UserLevelDTO>& road = *m_Player->Economy->LevelRoad;
    for (const auto& reward : road.Rewards) reward->Status = ERewardStatus::Claimed;
    // A copy, from which the road gets its levels back in each round that needs them.
    const auto levels = road.Levels;
    const int beyond = int(levels.size()) + 5;
    // A level five past the last one, a negative one, and a road without any levels.
    for (const auto& [isThere, level] : {std::pair(true, beyond), {true, -3}, {false, 1}}) {
        SCOPED_TRACE(level);
        road.Levels = isThere ? levels : std::vector<std::shared_ptr<UserLevelDTO>>();
        road.UserLevel = level;
        LevelRoadProfileMenu* const menu = OpenProfile();
        menu->OpenPage(LevelRoadProfileMenu::RoadPageIndex);
        StepFor(2.5);
        const auto* const view = menu->property("levelRoadView").value<LevelRoadView*>();
        // Beyond the last level the road stands at its end, 1, and below the first at its start,
        // 0. An empty road has no place to check; it just has to open and close.
        EXPECT_TRUE(!isThere || view->VerticalPosition() == (level == beyond ? 1 : 0));
        menu->BackPressed();
        StepFor(1);
    }
}

TEST_F(ProfileMenuTest, ShowsAllPacksOfALevel)
{
    UserLevelDTO& level = *m_Player->Economy->LevelRoad->Levels.front();
    level.CardSets = {1, 2, 3, 4, 5, 6, 7};
    LevelRoadProfileMenu* const menu = OpenProfile();
    menu->OpenPage(LevelRoadProfileMenu::RoadPageIndex);
    StepFor(2.5);
    auto* const row = FirstLevel(menu->property("levelRoadView").value<LevelRoadView*>());
    const auto* const packs = row->property("unlockables").value<LevelRoadUnlockables*>();
    ASSERT_EQ(packs->Count(), 7);
    const QRectF board = packs->parentItem()->mapRectToScene(packs->parentItem()->boundingRect());
    const QQuickItem* const rewards = row->property("rewards").value<LevelRoadRewards*>();
    // Starts with the rewards, so that no pack may cover them either. Each pack is compared with
    // whatever was placed before it, which covers each pair once.
    std::vector<QRectF> places{rewards->mapRectToScene(rewards->boundingRect())};
    for (const LevelRoadUnlockableFeature* const pack : packs->Items()) {
        const QRectF place = pack->mapRectToScene(pack->boundingRect());
        EXPECT_TRUE(board.contains(place));
        // Shrunk by one on each side, so that packs which merely touch don't count as overlapping.
        for (const QRectF& other : places) EXPECT_FALSE(other.intersects(place.adjusted(1, 1, -1, -1)));
        places.push_back(place);
    }
}

TEST_F(ProfileMenuTest, ChangesTheNameAlsoForWhoeverHasGoneHome)
{
    const QString before = m_Player->Name;
    LevelRoadProfileMenu* const menu = OpenProfile();
    menu->OpenPage(LevelRoadProfileMenu::ProfilePageIndex);
    menu->OpenEditor();
    // Two letters are too few, three are enough below.
    Rename("ab");
    EXPECT_EQ(Dialog()->Text(), Translate("err_username_invalid"));
    EXPECT_EQ(menu->UserName(), before);
    // Clears both the error and the question for the name; the editor itself stays open for the
    // next try.
    UIManager::Instance()->ClearPopupStack();
    StepFor(1);

    // Holds the answer back, so that the player can leave the menu before it comes.
    Server.Plan({.Path = "/api/v1/user/update-username", .DelayMilliseconds = 300});
    Rename("abc");
    // The first step back closes just the editor, the second leads home.
    for (const char* const next : {"LevelRoadProfileMenu", "HomeMenu"}) {
        menu->BackPressed();
        StepFor(1);
        EXPECT_EQ(Menu(), next);
    }
    WaitUntil([&] { return HomeMenu::Instance()->property("userName") == "abc"; });
    EXPECT_EQ(LogInAgain()->Name, "abc");
}

TEST_F(ProfileMenuTest, SavesAnotherFaceAndAnotherName)
{
    LevelRoadProfileMenu* const menu = OpenProfile();
    menu->OpenPage(LevelRoadProfileMenu::ProfilePageIndex);
    menu->OpenEditor();
    StepFor(0.2);
    const auto isOther = [&](const auto& avatar) { return avatar != m_Player->ActiveAvatar; };
    const auto other = *std::ranges::find_if(m_Player->Avatars, isOther);
    Press(menu, other->Name.toUtf8());
    // Renames between choosing the face and saving it. The choice must survive the new name.
    Rename("abc");
    // The name must have arrived before the face is saved, so that the two changes are checked one
    // after the other.
    WaitUntil([] { return GameTest::Find("UserName")->property("originalText") == "abc"; });
    FindComponent<UIAvatarSelection>(menu)->property("saveButton").value<BaseButton*>()->Press();
    WaitUntil([this] { return IsReported("Menu:Profile:AvatarSelect"); });
    EXPECT_EQ(menu->AvatarAddress(), other->ImageAddr());
    const auto player = LogInAgain();
    EXPECT_EQ(player->Name, "abc");
    EXPECT_EQ(player->ActiveAvatar->Id, other->Id);
}

TEST_F(ProfileMenuTest, HasRoomForAnyNumberOfFaces)
{
    // Repeats the first face until there are 64, far more than fit without scrolling or wrapping.
    auto& faces = m_Player->Avatars;
    while (faces.size() < 64) faces.push_back(faces.front());
    LevelRoadProfileMenu* const menu = OpenProfile();
    menu->OpenPage(LevelRoadProfileMenu::ProfilePageIndex);
    menu->OpenEditor();
    StepFor(0.5);
    // Lays out the faces.
    StartedGame::Window().grabWindow();
    // Scene coordinates, because the two items have different parents.
    const auto place = [](const QQuickItem* item) { return item->mapRectToScene(item->boundingRect()); };
    EXPECT_FALSE(place(FindByName(menu, u"CloseButton")).intersects(place(EconomyBar::Instance())));
}

TEST_F(ProfileMenuTest, LosesNoFaceWhileAnotherOneIsBeingSaved)
{
    LevelRoadProfileMenu* const menu = OpenProfile();
    menu->OpenPage(LevelRoadProfileMenu::ProfilePageIndex);
    const auto choose = [&](const auto& avatar) {
        menu->OpenEditor();
        StepFor(0.2);
        Press(menu, avatar->Name.toUtf8());
        auto* const button =
            FindComponent<UIAvatarSelection>(menu)->property("saveButton").value<BaseButton*>();
        button->Press();
        return button;
    };
    auto avatars = m_Player->Avatars;
    // Without the active face, the first two entries are both real changes.
    std::erase(avatars, m_Player->ActiveAvatar);
    Server.Plan({.Path = "/api/v1/avatars/change", .Status = 500});
    // Both choices are made while the server is silent. The first request is then answered with
    // the planned error.
    Server.Pause();
    BaseButton* const save = choose(avatars[0]);
    EXPECT_FALSE(save->isVisible()) << "the editor closes";
    // The first save is still pending, so this press sends nothing, and the editor stays open with
    // the second face chosen.
    choose(avatars[1]);
    EXPECT_TRUE(save->isVisible()) << "nothing would be saved";
    Server.Resume();
    // The button works again once the first save has failed. Pressing it then must save the second
    // face, not the first.
    WaitUntil([=] { return save->IsInteractable(); });
    save->Press();
    WaitUntil([=] { return save->IsInteractable(); });
    EXPECT_EQ(LogInAgain()->ActiveAvatar->Id, avatars[1]->Id);
}

TEST_F(ProfileMenuTest, CopiesTheBareFriendCode)
{
    LevelRoadProfileMenu* const menu = OpenProfile();
    menu->OpenPage(LevelRoadProfileMenu::ProfilePageIndex);
    StepFor(0.2);
    auto* const code = FindComponent<UserPropertyView>(menu);
    // The view shows more than the code itself, and the copy must leave that out.
    EXPECT_NE(code->property("text").toString(), m_Player->UserInfo.FriendCode);
    code->Press();
    EXPECT_EQ(QGuiApplication::clipboard()->text(), m_Player->UserInfo.FriendCode);
}

}

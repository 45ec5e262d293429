/*
 * Takes pictures of the trophy, level, vip and arena screens. Where a test needs progress, it
 * opens the home screen to have a current user, gives that user scores and resources on the
 * server, drops the session and opens home again, which loads the new values. Some tests then
 * change the loaded profile in place. Such changes have to come after the last sign-in and before
 * the menu or popup is opened.
 */
#include "PictureTest.h"
#include "Progression/Profile/LevelRoadProfileMenu.h"
#include "Progression/Roads/ArenaInfoPopup.h"
#include "Progression/Roads/ArenaLevelUpPopup.h"
#include "Progression/Roads/TrophyRoadMenu.h"
#include "Progression/Vip/VipLevelInfoPopup.h"
#include "Progression/Vip/VipLevelUpPopup.h"
#include "Progression/Vip/VipRoadMenu.h"
#include "Roads/SampleRoads.h"

namespace OlvexApp {

/// Gives the player this progress, and ends the session. `OpenHome` then signs in again.
static void SignInWith(TestServer& server, Gift gift)
{
    // The id is read while the session still stands. The gift was passed by value, so the caller's
    // own isn't changed.
    gift.UserId = UserProfile::Current()->Id();
    server.Give(gift);
    UserSession::SetCurrent(nullptr);
}

TEST_P(PictureTest, TrophyRoad)
{
    struct Player
    {
        const char* Name;
        int Trophies;
        int Experience;
        int Gold;
    };
    for (const auto& [name, trophies, experience, gold] :
         {Player{"newcomer", 0, 0, 0}, Player{"half-way", 1480, 200, 2400},
          Player{"top", 5500, 1400, 87654}}) {
        // SignInWith needs a current user, so this call has to come before it. The second OpenHome
        // loads what was given.
        OpenHome();
        SignInWith(Server, {.Resources = {{EResourceType::Gold, gold}},
                            .Scores = {{ERoadType::Trophy, trophies}, {ERoadType::Level, experience}}});
        OpenHome();
        // All but the last ones were claimed.
        int waiting = 3;
        // Goes from the end of the road and counts claimable rewards alone: waiting falls from 3
        // to 2, 1 and 0 for the last three, which stay, and is below zero from the fourth on. A
        // player with three or fewer keeps them all.
        for (const auto& reward : std::views::reverse(UserProfile::Current()->Economy->TrophyRoad->Rewards))
            if (reward->Status == ERewardStatus::Claimable && --waiting < 0)
                reward->Status = ERewardStatus::Claimed;
        TrophyRoadMenu::Open(false);
        Take(QStringLiteral("trophy-road-%1").arg(name));
        auto* const road = TrophyRoadMenu::Instance()->property("trophyRoadView").value<TrophyRoadView*>();
        road->ScrollToScore();
        Take(QStringLiteral("trophy-road-%1-score").arg(name));
        road->SetVerticalPosition(0.5);
        Take(QStringLiteral("trophy-road-%1-middle").arg(name));
        road->SetVerticalPosition(1);
        Take(QStringLiteral("trophy-road-%1-end").arg(name));
    }
}

TEST_P(PictureTest, SampleRoads)
{
    const char* const module = "SampleRoads";
    // QML finds a C++ type only once it is registered, so this comes before the menu is set.
    qmlRegisterType<TrophyRoadTest>(module, 1, 0, "TrophyRoadTest");
    qmlRegisterType<TrophyRoadArenaTest>(module, 1, 0, "TrophyRoadArenaTest");
    qmlRegisterType<LevelRoadTest>(module, 1, 0, "LevelRoadTest");
    qmlRegisterType<VipRoadTest>(module, 1, 0, "VipRoadTest");
    OpenHome();
    // The template has to be in the list before SetMenu asks for the menu by its name.
    GlobalData::Get().Templates.MenuTemplates.push_back("qrc:/RoadsMenuTemplate.qml");
    UIManager::Instance()->SetMenu("RoadsMenu", false);
    Draw("roads");
}

TEST_P(PictureTest, Profile)
{
    OpenHome();
    LevelRoadProfileMenu::Open(false);
    Take("level-road-newcomer");
    SignInWith(Server, {.Scores = {{ERoadType::Trophy, 2300}, {ERoadType::Level, 600}}});
    OpenHome();
    // Twenty times the same Arabic letter: a long name that is written from right to left. It is
    // set after OpenHome, which loads the profile anew.
    UserProfile::Current()->Name = QString(20, u'م');
    *UserProfile::Current()->Economy->ProfileStats = {1204, 733, 158, 3210, 1987};
    auto* const menu = LevelRoadProfileMenu::Open(false);
    Take("level-road-half-way");
    menu->OpenPage(LevelRoadProfileMenu::ProfilePageIndex);
    Take("profile");
    menu->OpenEditor();
    Take("profile-edit");
}

TEST_P(PictureTest, Vip)
{
    OpenHome();
    SignInWith(Server, {.Resources = {{EResourceType::Gold, 12345}},
                        .Scores = {{ERoadType::Vip, 230}, {ERoadType::Level, 600}}});
    OpenHome();
    auto* const menu = VipRoadMenu::Open(false);
    Take("vip-redeem");
    const auto* const pages = menu->property("pageGroup").value<BooleanObjectGroup*>();
    menu->OpenRoadPage();
    // A picture taken before the page group reports the new page could still show the old one.
    WaitUntil([=] { return pages->ActiveIndex() == VipRoadMenu::RoadPageIndex; });
    Take("vip-road");
    menu->OpenPage(VipRoadMenu::AboutPageIndex);
    WaitUntil([=] { return pages->ActiveIndex() == VipRoadMenu::AboutPageIndex; });
    Take("vip-about");
    // Here the popup gets the index itself as the number, 8 for Levels[8]. In the Arena test it
    // gets one more, 4 for Levels[3].
    const auto& level = *UserProfile::Current()->Economy->VipRoad->Levels[8];
    VipLevelInfoPopup::Open(8, level.ClubFund, level.Battle);
    Take("vip-info");
    // Takes the info popup away, so that the celebration is drawn without it.
    UIManager::Instance()->ClearPopupStack();
    // The task is kept but not awaited, so the pictures are taken while the celebration is under
    // way.
    const Task<bool> celebration = VipLevelUpPopup::Open(4);
    Draw("vip-new-before", 0.7);
    Take("vip-new");
}

TEST_P(PictureTest, Arena)
{
    OpenHome();
    const auto& arena = *UserProfile::Current()->Economy->TrophyRoad->Levels[3];
    // Overwrites the loaded level, so no sign-in may come between this and the popup.
    UserProfile::Current()->Economy->LevelRoad->UserLevel = 20;
    ArenaInfoPopup::Open(4, arena.ClubFund, arena.Battle, true);
    Take("arena-info");
    UIManager::Instance()->ClearPopupStack();

    const Task<bool> celebration = ArenaLevelUpPopup::Open({440, 460});
    // These pictures follow one running celebration, so they have to stay in the order of its
    // steps.
    Draw("arena-new-before", 0.4);
    Draw("arena-new-arrival", 2);
    Draw("arena-new-bonus", 2);
    Draw("arena-new-counted", 4);
    Take("arena-new");
}

}

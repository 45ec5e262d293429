/*
 * Brings the friends popup and the rating popup into one state after another and takes a named
 * picture of each with Take. The test server is told beforehand which lists of players to answer
 * with, so the friends pictures depend on plans made before the popup opens or searches. Each test
 * starts from the home screen.
 */
#include "Home/Rating/RateUsPopup.h"
#include "PictureTest.h"
#include "SceneSearch.h"
#include "Social/FriendListItem.h"
#include "Social/FriendsFindUI.h"
#include "Social/FriendsPopup.h"

#include <private/qquicktextedit_p.h>

namespace OlvexApp {

/// Players of all kinds: online and offline, with long names, and without a name.
static QByteArray Players(int count)
{
    const QStringList names{"سارا", "Omid Karimi",     QString(20, u'م'),
                            "",     "علی‌رضا", "WWWWWWWWWWWWWWWWWWWW"};
    QStringList players;
    // Names repeat after six players and avatars run from 1 to 5. The first half is online,
    // rounded down: of 14 players 7, of 3 players only one. With a count of 0 the list of items is
    // empty. Names go into the JSON unescaped, so they must not contain quotes or backslashes.
    for (int i = 0; i < count; ++i)
        players << QStringLiteral(R"({"userId":%1,"name":"%2","avatar":%3,"isOnline":%4,"fc":"%5"})")
                       .arg(QString::number(900'000 + i), names[i % names.size()], QString::number(1 + i % 5),
                            i < count / 2 ? "true" : "false", QString::number(12'345'678 + i));
    return "{\"items\":[" + players.join(',').toUtf8() + "]}";
}

TEST_P(PictureTest, Friends)
{
    OpenHome();
    FriendsPopup::Open();
    Take("friends-none");
    UIManager::Instance()->ClearPopupStack();

    const auto answer = [this](const char* list, int players) {
        Server.Plan(
            {.Path = QStringLiteral("/api/v1/friends/%1").arg(list), .Times = 2, .Body = Players(players)});
    };
    answer("mine", 14);
    answer("pending", 3);
    answer("suggested", 12);
    ResultOf(UserProfile::Current()->LoadFriends());
    auto* const popup = FriendsPopup::Open();
    Take("friends-many");
    static_cast<FriendListItem*>((*popup->property("friends").value<PlayerList*>())[1])->Press();
    Take("friends-remove");
    FindComponent<FriendRequestsUI>(popup)->ToggleExpand();
    Take("friends-requests");
    popup->ToggleTab();
    Frames::Step(0.1);
    WaitUntil([&] { return !FindComponent<FriendsFindUI>(popup)->IsSearching(); });
    Take("friends-search");
    // The plan for twelve suggested players has to go first, or it might still answer the refresh
    // that should find nobody.
    Server.ForgetPlans();
    answer("suggested", 0);
    FindComponent<FriendsFindUI>(popup)->Refresh();
    WaitUntil([&] { return !FindComponent<FriendsFindUI>(popup)->IsSearching(); });
    Take("friends-nobody-found");
    UIManager::Instance()->ClearPopupStack();
}

TEST_P(PictureTest, RateUs)
{
    OpenHome();
    FireAndForget(RateUsPopup::Open());
    auto* const popup = UIManager::Instance()->GetPopup<RateUsPopup>();
    Frames::Step(0);
    popup->OnStarSelected(4);
    Take("rate-us-stars");
    auto* const pages = popup->property("states").value<PageSelector*>();
    pages->SetPage(1, false);
    FindComponent<QQuickTextEdit>(popup)->setText(
        "بازی خیلی خوبه، ولی:\n۱. حریف‌ها گاهی خیلی قوی‌ترن و من هر بار می‌بازم.\n2. More goals!");
    Take("rate-us-comment");
    pages->SetPage(2, false);
    Take("rate-us-thanks");
}

}

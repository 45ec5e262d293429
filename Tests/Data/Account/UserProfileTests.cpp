/*
 * Changes a logged-in player's name, avatar, friends and battle connections while the server
 * accepts, refuses or answers late. The tests compare three things: what the player object holds,
 * which requests were sent and which error dialogs appeared. Changes may show before the server
 * has agreed, so several tests plan a refusal or a delay and then check which state is left.
 */
#include "Account/UserProfile.h"

#include "ProfileTest.h"
#include "Texts/StringHelper.h"

using namespace testing;

namespace OlvexApp {

namespace {

class UserProfileTest : public ProfileTest
{
protected:
    // Collects the error dialogs. A test takes the expected ones out, so that a later check sees
    // none but new ones.
    DialogRecorder Dialogs;
};

}

TEST_F(UserProfileTest, ChangesTheNameOnlyToAGoodOne)
{
    const auto player = Login();
    const QString path = "/api/v1/user/update-username";
    // Each name breaks another rule: 2 characters are too few, 21 too many, a hyphen isn't allowed
    // and blanks alone are no name. Together with the lengths 3 and 20 accepted below, this pins
    // down both limits.
    for (const QString& name : {QString("ab"), QString(21, 'a'), QString("a-b"), QString("    ")}) {
        EXPECT_EQ(FailureOf<HttpRequestException>(player->ChangeName(name)).ResponseCode(), 400);
        EXPECT_EQ(Dialogs.Errors.takeLast(), StringHelper::Translate("err_username_invalid"));
    }
    // The client has made the code 400 itself: none of the bad names was sent.
    EXPECT_THAT(Server.Requests(path), IsEmpty());

    for (const QString& name : {QString("abc"), QString(20, 'a')}) {
        ResultOf(player->ChangeName(name));
        EXPECT_EQ(player->Name, name);
    }
    Server.Plan({.Path = path, .Status = 500});
    EXPECT_EQ(FailureOf<HttpRequestException>(player->ChangeName("other")).ResponseCode(), 500);
    EXPECT_EQ(Dialogs.Errors, QStringList(StringHelper::Translate("err_server")));
    EXPECT_EQ(player->Name, QString(20, 'a'));
}

TEST_F(UserProfileTest, TakesAnAvatarBackThatTheServerRefuses)
{
    const auto player = Login();
    std::vector<std::shared_ptr<Avatar>> shown;
    QObject life;
    EventHub<AvatarChangedEvent>::Subscribe(
        {&life, [&](const AvatarChangedEvent& event) { shown.push_back(event.Avatar); }});
    // New players get a random avatar.
    const auto first = player->ActiveAvatar;
    // Takes the entry at 1 if the one at 0 is active, and otherwise the one at 0, so the two
    // differ whichever avatar the player was given.
    const auto second = player->Avatars.at(first == player->Avatars.at(0) ? 1 : 0);

    const QString path = "/api/v1/avatars/change";
    ResultOf(player->ChangeAvatar(first));
    EXPECT_THAT(Server.Requests(path), IsEmpty());
    // A refusal inside a successful answer takes the avatar back silently, while the status 500
    // below also shows a dialog.
    Server.Plan({.Path = path, .Body = R"({"status": false})"});
    ResultOf(player->ChangeAvatar(second));
    EXPECT_THAT(Dialogs.Errors, IsEmpty());
    Server.Plan({.Path = path, .Status = 500});
    ResultOf(player->ChangeAvatar(second));
    EXPECT_EQ(Dialogs.Errors.size(), 1);
    ResultOf(player->ChangeAvatar(second));
    // A change shows at once and is undone on refusal: second and first for the false status,
    // second and first for the 500, then second for the success. Choosing the active avatar has
    // published nothing.
    EXPECT_THAT(shown, ElementsAre(second, first, second, first, second));

    // The refusal comes when the player has already chosen another one.
    Server.Plan({.Path = path, .DelayMilliseconds = 200, .Status = 500});
    const Task<> refused = player->ChangeAvatar(first);
    // Three requests were sent for the second avatar, so the fourth is the delayed one. It must be
    // under way before another avatar is chosen.
    WaitUntil([&] { return Server.Requests(path).size() == 4; });
    const auto isThird = [&](const auto& avatar) { return avatar != first && avatar != second; };
    const auto third = *std::ranges::find_if(player->Avatars, isThird);
    ResultOf(player->ChangeAvatar(third));
    ResultOf(refused);
    EXPECT_EQ(player->ActiveAvatar, third);

    // Both changes are refused. Returning to the avatar shown just before would bring back the
    // first one, which was refused as well; the right one is the third, the last that the server
    // has accepted.
    for (const unsigned delay : {100, 200})
        Server.Plan({.Path = path, .DelayMilliseconds = delay, .Status = 500});
    const Task<> alsoRefused = player->ChangeAvatar(first);
    ResultOf(player->ChangeAvatar(second));
    ResultOf(alsoRefused);
    EXPECT_EQ(player->ActiveAvatar, third);
}

TEST_F(UserProfileTest, KeepsTheFriendsThatTheServerHasAccepted)
{
    const auto player = Login();
    const auto reloads = Count<FriendsReloadedEvent>();
    Server.Plan({.Path = "/api/v1/friends/mine",
                 .DelayMilliseconds = 100,
                 .Body = R"({"items": [{"userId": 8, "name": "Omid"}]})"});
    Server.Push(AppHub, "Friend_RequestAccepted", R"([{"userId": 7, "name": "Sara"}])");
    WaitUntil([&] { return player->Friends().contains(7); });
    const auto sara = std::make_shared<FriendItem>();
    sara->UserId = 7;
    // The name differs from the pushed one, so the check below shows that accepting replaces the
    // entry that the push has made.
    sara->Name = "Sara the first";
    Server.Plan({.Path = "/api/v1/friends/accept", .Body = "{}"});
    ResultOf(player->AcceptFriend(sara));
    EXPECT_EQ(player->GetFriendName(7), "Sara the first");
    // Afterwards the client fetches the server's list.
    WaitUntil([&] { return *reloads == 1; });
    // The planned list names only player 8. It replaces the local entries, and Sara is gone with
    // them.
    EXPECT_EQ(player->GetFriendName(7), "Unknown");

    Server.Plan({.Path = "/api/v1/friends/break-up", .Body = "{}"});
    ResultOf(player->RemoveFriend(8));
    EXPECT_FALSE(player->Friends().contains(8));
}

TEST_F(UserProfileTest, PlaysAllBattlesOfAnAddressOverOneLine)
{
    const auto player = Login();
    // The addresses differ in nothing but the query, which is enough to need a runner of its own.
    const QString first = Server.Addresses().Server + "/moderator/battle", second = first + "?second";
    const auto runner = ResultOf(player->GetOrCreateRunner(first));
    EXPECT_EQ(ResultOf(player->GetOrCreateRunner(first)), runner);
    const auto other = ResultOf(player->GetOrCreateRunner(second));
    EXPECT_NE(other, runner);
    // Asking for another address ends the runner of the former one, so a player never keeps two
    // lines open here.
    EXPECT_TRUE(runner->IsGone());

    player->Logout(ELogoutFlags::None);
    EXPECT_TRUE(other->IsGone());
    EXPECT_TRUE(player->Economy->IsGone());
    // After the logout no runner may be created, or it would outlive its player.
    FailureOf<OperationCancelledException>(player->GetOrCreateRunner(second));
}

}

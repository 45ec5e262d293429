/*
 * Tests friendships between players of one test server: requests, answers, break-ups, searches and
 * suggestions. Each step is sent by one player, and its effect is then read from the lists of both
 * sides. Lists keep the server's order, so comparisons with ElementsAre also check sorting. The
 * three players of the fixture start as strangers to each other.
 */
#include "Economy/EconomyControl.h"
#include "RawHubClient.h"
#include "RestAPI/FriendsRecords.h"

#include <gmock/gmock.h>

using namespace LocalServer;
using namespace OlvexApp;
using namespace OlvexApp::RestAPI::Friends;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::UnorderedElementsAreArray;

namespace {

class FriendTests : public testing::Test
{
protected:
    /// The ids of the players in a list.
    static std::vector<int> List(const TestPlayer& player, const QString& path)
    {
        std::vector<int> ids;
        for (const auto& item : player.Ask<UserListResp>("GET", "friends/" + path).Items)
            ids.push_back(item->UserId);
        return ids;
    }
    static std::vector<int> Search(const TestPlayer& player, const QString& text)
    {
        // Encoding keeps characters such as & and = inside the searched name instead of starting
        // another parameter.
        return List(player, "search?username=" + QUrl::toPercentEncoding(text));
    }

    static void Tell(const TestPlayer& player, const QByteArray& method, const QString& path,
                     const TestPlayer& other)
    {
        const QByteArray body = R"({"userId": )" + QByteArray::number(other.Id) + '}';
        // Every step must answer 200, including those that have nothing to change.
        EXPECT_EQ(player.Send(method, "friends/" + path, body).Status, 200);
    }
    static void Rename(const TestPlayer& player, const QByteArray& name)
    {
        // The name goes into the JSON as it is, so it must not need escaping.
        EXPECT_EQ(player.Send("PUT", "user/update-username", R"({"value": ")" + name + R"("})").Status, 200);
    }

    // The server stands before the players because they are created on it.
    TestServer Server;
    TestPlayer Sara{Server};
    TestPlayer Omid{Server};
    TestPlayer Nima{Server};
};

}

TEST_F(FriendTests, BecomeFriendsWhenBothWishItAndPartWhenOneDoes)
{
    Tell(Sara, "POST", "request", Omid);
    EXPECT_THAT(List(Omid, "pending"), ElementsAre(Sara.Id));
    // Only the player who was asked sees the request as pending.
    EXPECT_THAT(List(Sara, "pending"), IsEmpty());
    EXPECT_THAT(List(Omid, "mine"), IsEmpty());

    Tell(Omid, "PUT", "accept", Sara);
    EXPECT_THAT(List(Omid, "pending"), IsEmpty());
    EXPECT_THAT(List(Omid, "mine"), ElementsAre(Sara.Id));
    EXPECT_THAT(List(Sara, "mine"), ElementsAre(Omid.Id));

    Tell(Nima, "POST", "request", Sara);
    // Two requests that cross make a friendship without an accept.
    Tell(Sara, "POST", "request", Nima);
    EXPECT_THAT(List(Nima, "mine"), ElementsAre(Sara.Id));

    // One side is enough to end it for both. The friendship with Nima stays, and the old request
    // doesn't come back.
    Tell(Sara, "DELETE", "break-up", Omid);
    EXPECT_THAT(List(Omid, "mine"), IsEmpty());
    EXPECT_THAT(List(Sara, "mine"), ElementsAre(Nima.Id));
    EXPECT_THAT(List(Sara, "pending"), IsEmpty());
}

TEST_F(FriendTests, SucceedAndChangeNothingWhereNothingIsLeftToDo)
{
    // There is no request to accept yet, and nobody becomes their own friend by the next line.
    Tell(Omid, "PUT", "accept", Sara);
    Tell(Sara, "POST", "request", Sara);
    EXPECT_THAT(List(Sara, "mine"), IsEmpty());

    Tell(Sara, "POST", "request", Omid);
    // A repeated request is listed once.
    Tell(Sara, "POST", "request", Omid);
    // Breaking up ends friendships only, so the open request survives it. Rejecting removes the
    // request, and a later accept finds nothing.
    Tell(Omid, "DELETE", "break-up", Sara);
    EXPECT_THAT(List(Omid, "pending"), ElementsAre(Sara.Id));
    Tell(Omid, "PUT", "reject", Sara);
    EXPECT_THAT(List(Omid, "pending"), IsEmpty());
    Tell(Omid, "PUT", "accept", Sara);
    EXPECT_THAT(List(Omid, "mine"), IsEmpty());

    Tell(Sara, "POST", "request", Omid);
    Tell(Omid, "PUT", "accept", Sara);
    // Once accepted, a request can't be rejected any more, and a second accept doesn't list the
    // friend twice.
    Tell(Omid, "PUT", "reject", Sara);
    Tell(Omid, "PUT", "accept", Sara);
    EXPECT_THAT(List(Omid, "mine"), ElementsAre(Sara.Id));
}

TEST_F(FriendTests, FindPlayersByNamesAsPeopleReadThemAndByFriendCodes)
{
    Rename(Omid, "Omid Karimi");
    Rename(Nima, "علی‌رضا کریمی ۷");
    const QString code = Nima.Login().UserInfo->FriendCode;
    EXPECT_EQ(code.size(), 8);
    QString persianCode;
    // Replaces each digit by its Persian form: 7 becomes U+06F0 + 7, which is ۷.
    for (const QChar digit : code) persianCode += QChar(u'۰' + digit.digitValue());

    // Letter case is ignored and part of a name is enough. Arabic ي and ك match Persian ی and ک,
    // the invisible joiner in the name may be left out, and 7 finds ۷. Friend codes work in both
    // kinds of digits.
    const std::pair<QString, const TestPlayer&> searches[]{{"KARIM", Omid},  {"omid k", Omid},
                                                           {"عليرضا", Nima}, {"كريمي 7", Nima},
                                                           {code, Nima},     {persianCode, Nima}};
    for (const auto& [text, found] : searches) {
        SCOPED_TRACE(text.toStdString());
        EXPECT_THAT(Search(Sara, text), ElementsAre(found.Id));
    }
    // A friend code has to be complete: seven of its eight digits find nobody.
    EXPECT_THAT(Search(Sara, code.first(7)), IsEmpty());
    EXPECT_THAT(Search(Sara, "a&b=c"), IsEmpty());
    EXPECT_THAT(Search(Omid, "omid"), IsEmpty()) << "oneself";
}

TEST_F(FriendTests, AreNoTeamsThatWereGivenUp)
{
    const TestPlayer friendly(Server, "friends-phone");
    const TestPlayer asking(Server, "askers-phone");
    const TestPlayer stranger(Server, "strangers-phone");
    const TestPlayer registered(Server, "registered-phone");
    for (const TestPlayer* const old : {&friendly, &asking, &stranger, &registered}) Rename(*old, "Old team");
    // This leaves four different ties to Sara: two friends, one open request and one stranger.
    // Only one of the friends confirms a phone number below.
    for (const TestPlayer* const other : {&friendly, &asking, &registered})
        Tell(*other, "POST", "request", Sara);
    for (const TestPlayer* const other : {&friendly, &registered}) Tell(Sara, "PUT", "accept", *other);
    const QByteArray number = "09121234567";
    registered.Send("PUT", "user/update-phone", R"({"value": ")" + number + R"("})");
    registered.Send("PUT", "user/verify-phone",
                    R"({"value": ")" + number + R"(", "code": )" +
                        QByteArray::number(Server.CodeFor(number)) + '}');

    std::vector<int> others{Omid.Id, Nima.Id};
    for (const char* const phone : {"friends-phone", "askers-phone", "strangers-phone", "registered-phone"})
        others.push_back(TestPlayer(Server, phone).Id);
    EXPECT_THAT(List(Sara, "suggested"), UnorderedElementsAreArray(others));
    // The request of the team that was given up has vanished with it.
    EXPECT_THAT(List(Sara, "pending"), IsEmpty());
    for (const auto& found : {List(Sara, "mine"), Search(Sara, "Old team")})
        EXPECT_THAT(found, ElementsAre(registered.Id)) << "Its owner can still sign in.";
}

TEST_F(FriendTests, ShowThoseWhoMayStillBeAskedAndFirstWhoIsOnline)
{
    // With nobody online, Nima, who was created after Omid, comes first.
    EXPECT_THAT(List(Sara, "suggested"), ElementsAre(Nima.Id, Omid.Id));
    // The open hub connection makes Omid count as online, and it lasts until the end of the test.
    const RawHubClient online(Server, "/battle", Omid);
    EXPECT_THAT(List(Sara, "suggested"), ElementsAre(Omid.Id, Nima.Id));

    Rename(Nima, "Nima 1");
    Tell(Sara, "POST", "request", Nima);
    EXPECT_THAT(List(Sara, "suggested"), ElementsAre(Omid.Id));
    // An open request hides the player from both suggestions and search. Once accepted, Nima can
    // be found by name again but is no longer suggested.
    EXPECT_THAT(Search(Sara, "nima"), IsEmpty());
    Tell(Nima, "PUT", "accept", Sara);
    EXPECT_THAT(List(Sara, "suggested"), ElementsAre(Omid.Id));
    EXPECT_THAT(Search(Sara, "nima"), ElementsAre(Nima.Id));

    Tell(Omid, "POST", "request", Sara);
    Tell(Sara, "PUT", "accept", Omid);
    const Gift trophies{.UserId = Omid.Id, .Scores = {{ERoadType::Trophy, 70}}};
    EXPECT_EQ(Server.Send("POST", "/control/economy", JsonHelper::SerializeUTF8(trophies)).Status, 200);
    const auto friends = Sara.Ask<UserListResp>("GET", "friends/mine").Items;
    ASSERT_EQ(friends.size(), 2u);
    // Omid became a friend after Nima and still stands first.
    EXPECT_EQ(friends[0]->UserId, Omid.Id);
    EXPECT_EQ(friends[0]->Trophy, 70);
    EXPECT_TRUE(friends[0]->IsOnline);
    EXPECT_FALSE(friends[1]->IsOnline);
}

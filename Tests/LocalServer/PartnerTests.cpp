/*
 * Follows links from campaigns and settings to pages of the test server, and uses the codes found
 * there to link accounts. NewCode takes a code from a page, Link sends it for an account, and
 * FaultOf reads why it was refused. Each test gets a fresh server and player from the fixture.
 */
#include "Events/PromotionEventDto.h"
#include "Messages/MessageBox.h"
#include "RestAPI/ServerRecords.h"
#include "TestPlayer.h"

#include <QRegularExpression>
#include <QUrl>

#include <gmock/gmock.h>

using namespace LocalServer;
using namespace OlvexApp;
using namespace std::chrono_literals;
using namespace testing;

namespace {

class PartnerTest : public Test
{
protected:
    // Takes the first code listed on the page of the first campaign. If the page lists none, the
    // result is empty and the linking fails.
    QByteArray NewCode()
    {
        const auto campaigns = Player.Ask<ActivePromotionEventsRes>("GET", "cross-promotion/active").Events;
        const QString page = Server.Send("GET", QUrl(campaigns.at(0)->Link).path()).Body;
        return QRegularExpression("<li>([A-Z0-9]{10})").match(page).captured(1).toUtf8();
    }
    static ServerControl::Answer Link(const TestPlayer& player, const QByteArray& code)
    {
        return player.Send("POST", "filimo/link", R"({"token":")" + code + R"("})");
    }
    // For codes that have to be refused: expects status 400 and then reads the reason from the
    // body.
    static CrossLinkErrorReason FaultOf(const TestPlayer& player, const QByteArray& code)
    {
        const auto answer = Link(player, code);
        EXPECT_EQ(answer.Status, 400);
        return JsonHelper::DeserializeUTF8<CrossLinkBadResDTO>(answer.Body).Error;
    }

    // Has to stand before Player, which is built from it and destroyed first.
    TestServer Server;
    TestPlayer Player{Server};
};

}

TEST_F(PartnerTest, ACodeLinksOneAccountForThirtyDays)
{
    const TestPlayer other(Server);
    const QByteArray code = NewCode();
    ASSERT_EQ(Link(Player, code).Status, 200);
    const auto box = Player.Ask<CategorizedMessage>(
        "GET", "messenger/message/get-range?minId=0&maxId=1000&count=100&ContentType=1800");
    ASSERT_THAT(box.FilimoLinkUpdatedMessages, SizeIs(1));
    const auto left = box.FilimoLinkUpdatedMessages[0].Content.Expiry - UtcClock::now();
    // Allows a minute for the time that passes between linking and this line.
    EXPECT_NEAR(TotalSeconds(left), TotalSeconds(30 * 24h), 60);

    using enum CrossLinkErrorReason;
    EXPECT_EQ(FaultOf(other, code), AlreadyInUse);
    EXPECT_EQ(FaultOf(other, "AAAAAAAAAA"), InvalidToken);
    // A new code makes sure that the refusal is due to the account and not to a used code.
    EXPECT_EQ(FaultOf(Player, NewCode()), AlreadyLinked);
    // Fetched before the clock moves and never used, so that it can only fail by its age.
    const QByteArray old = NewCode();
    Server.MoveClock(30 * 24h + 1s);
    EXPECT_EQ(FaultOf(Player, old), AlreadyExpired);
    // The same code was AlreadyInUse for the other account before; once its time is over, expiry
    // is reported instead.
    EXPECT_EQ(FaultOf(Player, code), AlreadyExpired);
    // The link itself has run out too, so the account may be linked again.
    EXPECT_EQ(Link(Player, NewCode()).Status, 200);
}

TEST_F(PartnerTest, EveryButtonLeadsToAPage)
{
    // Values without "://" are ordinary settings and are passed over.
    for (const auto& [key, value] : Player.Ask<RestAPI::Server::ConfigResp>("GET", "server/config").Items) {
        // The address for friends opens nowhere in the game.
        if (!value.contains("://") || key == "link-storepage-android-myket") continue;
        EXPECT_EQ(Server.Send("GET", QUrl(value).path()).Status, 200) << key.toStdString();
    }
}

TEST_F(PartnerTest, TheShopOfCardsLeadsToFreeCodes)
{
    const auto campaigns = Player.Ask<ActivePromotionEventsRes>("GET", "cross-promotion/active").Events;
    const auto settings = Player.Ask<RestAPI::Server::ConfigResp>("GET", "server/config").Items;
    // Three ways to the shop: the second campaign and two settings. NewCode uses the first
    // campaign.
    for (const QString& link :
         {campaigns.at(1)->Link, settings.at("link-digikala"), settings.at("link-olvexshop")}) {
        const QString page = Server.Send("GET", QUrl(link).path()).Body;
        EXPECT_TRUE(page.contains(QRegularExpression(">[A-Z]{10}<li>"))) << link.toStdString();
    }
}

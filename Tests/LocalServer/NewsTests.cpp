/*
 * Reads the news as a player gets them, takes the printed codes out of their texts and redeems
 * them over the same interface. The codes come in a fixed order of worth, which the checks rely
 * on, and redeemed ones have to give way to others. A second test follows the pictures and the
 * link to what the server delivers for them.
 */
#include "Catalogue/Printed/PrintedCards.h"
#include "RestAPI/CardsRecords.h"
#include "RestAPI/ServerRecords.h"
#include "TestPlayer.h"

#include <QRegularExpression>
#include <QSet>
#include <QUrl>

#include <gmock/gmock.h>

using namespace LocalServer;
using namespace OlvexApp;
using namespace OlvexApp::RestAPI;

TEST(NewsTests, NamesThreePrintedCodesThatAreStillFree)
{
    TestServer server;
    const TestPlayer player(server);
    // Asks the server anew at each call and collects runs of ten capital letters in the order of
    // the news.
    const auto codes = [&] {
        QStringList found;
        for (const auto& entry : player.Ask<Server::NewsResp>("GET", "server/news").Items)
            for (const auto& code : QRegularExpression("[A-Z]{10}").globalMatch(entry->Text))
                found += code.captured();
        return found;
    };
    const QStringList first = codes();
    ASSERT_EQ(first.size(), 3);
    std::vector<Cards::RedeemResp> worth;
    for (const QString& code : first) {
        const QByteArray body = R"({"code": ")" + code.toUtf8() + R"("})";
        worth.push_back(player.Ask<Cards::RedeemResp>("PUT", "cards/redeem", body));
        EXPECT_EQ(worth.back().Status, Cards::RedeemResp::EStatus::Success);
    }
    // The order matters: first a basic card, then a premium one, then a club pack.
    EXPECT_EQ(Catalogue::FindPrintedCard(worth[0].CardId)->Rarity(), ECardRarity::Basic);
    EXPECT_EQ(Catalogue::FindPrintedCard(worth[1].CardId)->Rarity(), ECardRarity::Premium);
    EXPECT_EQ(worth[2].Type, ERedeemType::Multi);
    EXPECT_EQ(worth[2].SubType, EMultiRedeemSubType::Club);
    const QStringList later = codes();
    EXPECT_EQ(later.size(), 3);
    // All three were redeemed above, so none may be offered again.
    EXPECT_FALSE(QSet(first.begin(), first.end()).intersects({later.begin(), later.end()}));
}

TEST(NewsTests, HaveDifferentSubjectsAndPicturesAndALink)
{
    TestServer server;
    QSet<int> ids;
    QStringList links;
    const auto news = TestPlayer(server).Ask<Server::NewsResp>("GET", "server/news").Items;
    EXPECT_GT(news.size(), 1u);
    for (const auto& entry : news) {
        ids.insert(entry->Id);
        EXPECT_EQ(server.Send("GET", "/media/" + entry->Img).Status, 200);
        EXPECT_EQ(server.Send("GET", "/media/" + entry->Thumb).Status, 200);
        if (!entry->Url.isEmpty()) links += entry->Url;
    }
    // A set drops duplicates, so equal sizes mean that no two news share an id.
    EXPECT_EQ(ids.size(), news.size());
    // Has to stop the test on failure, because front() below needs an element.
    ASSERT_EQ(links.size(), 1);
    // Send takes a path, so the host is cut off the link.
    const QByteArray page = server.Send("GET", QUrl(links.front()).path()).Body;
    EXPECT_TRUE(QString(page).contains(QRegularExpression(">[A-Z]{10}<li>")));
}

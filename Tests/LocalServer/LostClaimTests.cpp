/*
 * Checks what a player owns after an answer is cut short or the server stops amid claims. One test
 * repeats a purchase whose answer broke off and expects wallet and library to show a single
 * opening. The other sends claims over many connections, restarts the server and compares the
 * wallet with the items marked as claimed.
 */
#include "TestPlayer.h"

#include "Economy/CardPacksClaimDTO.h"
#include "Economy/CardSetDTO.h"
#include "Economy/WalletDTO.h"
#include "RestAPI/CardsRecords.h"

#include <QTcpSocket>
#include <QUrl>

#include <gtest/gtest.h>

using namespace LocalServer;
using namespace OlvexApp;

namespace {

/// A real server, whose answers get lost and which dies at the wrong moment.
class LostClaimTests : public testing::Test
{
protected:
    WalletDTO Wallet() const { return Player.Ask<WalletDTO>("GET", "economy/wallet"); }

    TestServer Server;
    // Must be declared after Server, because members are built in this order and the player is
    // created on it.
    TestPlayer Player{Server};
};

}

TEST_F(LostClaimTests, BuyAPackOnce)
{
    const QString path = "cardset/purchase";
    const QByteArray body = R"({"cardSetId": 1, "payByGem": false, "multiple": false})";
    const WalletDTO before = Wallet();
    // Cuts the first answer off after 10 bytes, so the client can't read the outcome and has to
    // send the same purchase again.
    Server.Plan({.Path = "/api/v1/" + path, .BreakAfter = 10});
    EXPECT_EQ(Player.Send("POST", path, body).Body.size(), 10);

    const auto opening = Player.Ask<CardPacksClaimDTO>("POST", path, body);
    const auto pack = Player.Ask<std::vector<CardSetDTO>>("GET", "cardset/info").front();
    // A second charge would take another GoldCost and fail here.
    EXPECT_EQ(Wallet().Gold, before.Gold - pack.GoldCost + opening.RefundedGold);
    EXPECT_EQ(Wallet().TokenA, *before.TokenA - pack.TokenCost + opening.RefundedToken);
    const auto library = Player.Ask<RestAPI::DigitalCards::LibraryResp>("GET", "digitalcards/user-owned");
    for (const CardAllocationData& card : opening.Cards)
        EXPECT_TRUE(
            std::ranges::count(library.Items, card.CardId, &RestAPI::DigitalCards::LibraryResp::Item::Id));
    // A new account owns 20 cards, and a refunded card adds none to them.
    EXPECT_EQ(library.Items.size(),
              20 + std::ranges::count(opening.Cards, false, &CardAllocationData::Refunded));
}

TEST_F(LostClaimTests, ArePaidAndMarkedTogetherWhenTheServerIsKilled)
{
    RewardsPageDTO page;
    for (int amount = 1; amount <= 60; ++amount) {
        RewardsPageDTO::RewardItem item;
        item.Type = ERewardType::Gold;
        item.Amount = amount;
        page.Items.push_back(std::make_shared<RewardsPageDTO::RewardItem>(item));
    }
    Server.Give({.UserId = Player.Id, .RewardPages = {page}});
    const int before = Wallet().Gold;

    const QUrl address(Server.Addresses().Server);
    // Sockets can be neither copied nor moved, hence the pointers. Keeping them here also holds
    // the connections open until the server stops.
    std::vector<std::unique_ptr<QTcpSocket>> claims;
    for (int item = 1; item <= 60; ++item) {
        QTcpSocket& claim = *claims.emplace_back(std::make_unique<QTcpSocket>());
        claim.connectToHost(address.host(), address.port());
        ASSERT_TRUE(claim.waitForConnected());
        const QByteArray body = JsonHelper::SerializeUTF8(ClaimRewardPageItemDTO{2, item});
        claim.write("POST /api/v1/RewardPages/claim HTTP/1.1\r\n" + Player.Headers() +
                    "Content-Length: " + QByteArray::number(body.size()) + "\r\n\r\n" + body);
        // Pushes the claim out now, because only one of the sockets is waited on later.
        claim.flush();
    }
    ASSERT_TRUE(claims[5]->waitForReadyRead());
    Server.Stop();
    Server.Start();

    int paid = 0;
    const auto pages = Player.Ask<std::vector<RewardsPageDTO>>("GET", "RewardPages/info");
    for (const auto& item : pages.back().Items)
        if (item->Claimed) paid += item->Amount;
    EXPECT_GT(paid, 0);
    EXPECT_EQ(Wallet().Gold, before + paid);
}

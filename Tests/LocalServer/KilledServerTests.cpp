/*
 * Sends many reward claims down one connection, stops the server once the first answer arrives,
 * and starts it again. The wallet must then have grown by exactly the sum of the items marked as
 * claimed, however many claims got through.
 */
#include "TestPlayer.h"

#include "Economy/WalletDTO.h"

#include <QTcpSocket>
#include <QUrl>

#include <gtest/gtest.h>

using namespace LocalServer;
using namespace OlvexApp;

TEST(KilledServerTests, HasPaidWhateverIsMarkedAsClaimed)
{
    TestServer server;
    const TestPlayer player(server);
    const auto gold = [&] { return player.Ask<WalletDTO>("GET", "economy/wallet").Gold; };
    RewardsPageDTO page;
    for (int amount = 1; amount <= 60; ++amount) {
        auto& item = *page.Items.emplace_back(std::make_shared<RewardsPageDTO::RewardItem>());
        item.Type = ERewardType::Gold;
        // Each item has an amount of its own, so paying for one item while marking another shows
        // up in the sum.
        item.Amount = amount;
    }
    server.Give({.UserId = player.Id, .RewardPages = {page}});
    const int before = gold();

    const QUrl address(server.Addresses().Server);
    QTcpSocket client;
    client.connectToHost(address.host(), address.port());
    ASSERT_TRUE(client.waitForConnected());
    // The page is listed as long as something is left.
    for (int item = 1; item < 60; ++item) {
        const QByteArray body = JsonHelper::SerializeUTF8(ClaimRewardPageItemDTO{2, item});
        client.write("POST /api/v1/RewardPages/claim HTTP/1.1\r\n" + player.Headers() +
                     "Content-Length: " + QByteArray::number(body.size()) + "\r\n\r\n" + body);
    }
    // The test doesn't return to an event loop, so this wait is also what sends the buffered
    // requests.
    ASSERT_TRUE(client.waitForReadyRead());
    ASSERT_TRUE(client.readAll().startsWith("HTTP/1.1 200"));
    server.Stop();
    server.Start();

    int paid = 0;
    const auto pages = player.Ask<std::vector<RewardsPageDTO>>("GET", "RewardPages/info");
    for (const auto& item : pages.back().Items)
        if (item->Claimed) paid += item->Amount;
    EXPECT_GT(paid, 0);
    EXPECT_EQ(gold(), before + paid);
}

/*
 * Changes a player's profile through requests and then reads it back with a new login or list, so
 * that the tests see what the server has kept and not just what it answered. It covers avatar,
 * name, rating, age and province, and the texts of reminders. Each test starts its own server with
 * a new player.
 */
#include "Economy/EconomySettingsDTO.h"
#include "Economy/WalletDTO.h"
#include "RestAPI/AvatarsRecords.h"
#include "RestAPI/UserRecords.h"
#include "TestPlayer.h"

#include <gtest/gtest.h>

using namespace LocalServer;
using namespace OlvexApp;
using namespace OlvexApp::RestAPI::Avatars;

TEST(ProfileTests, KeepsTheAvatarThatAPlayerChooses)
{
    TestServer server;
    const TestPlayer player(server);
    const auto before = player.Ask<ListResp>("GET", "avatars/list");
    ASSERT_GT(before.Items.size(), 1u);
    // Picks an avatar that isn't active yet: the second if the first is active, otherwise the
    // first. This is why at least two are needed above.
    const auto& chosen = before.Items[before.Items[0]->Id == before.ActiveId ? 1 : 0];
    EXPECT_EQ(server.Send("GET", "/media/" + chosen->ImageAddr()).Status, 200);

    const auto change = [&](int id) {
        return player.Ask<ChangeResp>("PUT", "avatars/change", R"({"id": )" + QByteArray::number(id) + '}')
            .Status;
    };
    EXPECT_TRUE(change(chosen->Id));
    // Neither id may be accepted, and the last check shows that the refusals left the chosen
    // avatar in place.
    EXPECT_FALSE(change(0));
    EXPECT_FALSE(change(1000));
    EXPECT_EQ(player.Ask<ListResp>("GET", "avatars/list").ActiveId, chosen->Id);
}

/// A client whose answer was lost sends an equal request with the same id, however late.
TEST(ProfileTests, TakesBackAnEarlierName)
{
    TestServer server;
    const TestPlayer player(server);
    // The third request equals the first in name and id, but Berta came in between. A server that
    // merely repeated its stored answer would leave the name at Berta.
    for (const auto& [name, callId] : {std::pair("Anna", "first"), {"Berta", "second"}, {"Anna", "first"}}) {
        player.Send("PUT", "user/update-username", QByteArray(R"({"value": ")") + name + R"("})", callId);
        EXPECT_EQ(player.Login().Username, name);
    }
}

TEST(ProfileTests, RemembersWhatAPlayerHasTold)
{
    TestServer server;
    const TestPlayer player(server);
    // Closing the question without a rating must not count as one.
    player.Send("POST", "server/rate", R"({"submit": false, "star": null, "comment": null})");
    EXPECT_FALSE(player.Login().UserInfo->IsRated);

    player.Send("POST", "server/rate", R"({"submit": true, "star": 5, "comment": "عالیه"})");
    EXPECT_TRUE(player.Login().UserInfo->IsRated);
}

TEST(ProfileTests, PaysOnceForAgeAndProvince)
{
    TestServer server;
    const TestPlayer player(server);
    const auto rewards = player.Ask<EconomySettingsDTO>("GET", "economy/setting").AgeAndProvinceReward;
    EXPECT_FALSE(rewards.empty());
    const auto before = player.Ask<WalletDTO>("GET", "economy/wallet");
    EXPECT_FALSE(player.Login().UserInfo->HasAgeProvince);

    // Sends the same answer twice. Both passes compare with the wallet from before the first, so a
    // second payment would show up as twice the amount.
    for (const bool isFirst : {true, false}) {
        const QByteArray told = R"({"age": 25, "province": 8})";
        EXPECT_EQ(player.Ask<RestAPI::User::BoolStatusResp>("PUT", "user/update-ap", told).Success, isFirst);
        const auto after = player.Ask<WalletDTO>("GET", "economy/wallet");
        for (const auto& [resource, amount] : rewards)
            EXPECT_EQ(after.GetAmount(resource), before.GetAmount(resource) + amount);
        EXPECT_TRUE(player.Login().UserInfo->HasAgeProvince);
    }
}

TEST(ProfileTests, HasWordsForEveryReminder)
{
    TestServer server;
    const auto reminders = TestPlayer(server).Login().UserInfo->Experiment;
    // Stops the test here, because the pointer is dereferenced below.
    ASSERT_TRUE(reminders);
    for (const char* id :
         {"day-1-absence", "day-3-absence", "day-7-absence", "building-competition", "offer-more-time",
          "offer-daily-notif", "daily-reward-reset", "idle-reward-complete", "redeem-card-d1"})
        EXPECT_TRUE(reminders->Configs.Find(id)) << id;
    for (const QString table : {"fa", "ar"}) {
        // The text itself is the key in the first column: it has to follow a line break and end at
        // a comma. A match in the middle of a line doesn't count, nor does one in the very first
        // line.
        const QByteArray texts = server.Send("GET", "/media/localization/" + table + ".csv").Body;
        for (const auto& [id, words] : reminders->Configs)
            for (const QString& text : {words.Title, words.Body})
                EXPECT_TRUE(texts.contains('\n' + text.toUtf8() + ',')) << text.toStdString();
    }
}

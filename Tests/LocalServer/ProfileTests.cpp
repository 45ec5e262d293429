#include "RestAPI/AvatarsRecords.h"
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
    const auto& chosen = before.Items[before.Items[0]->Id == before.ActiveId ? 1 : 0];
    EXPECT_EQ(server.Send("GET", "/media/" + chosen->ImageAddr()).Status, 200);

    const auto change = [&](int id) {
        return player.Ask<ChangeResp>("PUT", "avatars/change", R"({"id": )" + QByteArray::number(id) + '}')
            .Status;
    };
    EXPECT_TRUE(change(chosen->Id));
    EXPECT_FALSE(change(0));
    EXPECT_FALSE(change(1000));
    EXPECT_EQ(player.Ask<ListResp>("GET", "avatars/list").ActiveId, chosen->Id);
}

TEST(ProfileTests, RemembersWhatAPlayerHasTold)
{
    TestServer server;
    const TestPlayer player(server);
    player.Send("POST", "server/rate", R"({"submit": false, "star": null, "comment": null})");
    EXPECT_FALSE(player.Login().UserInfo->IsRated);
    EXPECT_FALSE(player.Login().UserInfo->HasAgeProvince);

    player.Send("POST", "server/rate", R"({"submit": true, "star": 5, "comment": "عالیه"})");
    player.Send("PUT", "user/update-ap", R"({"age": 25, "province": 8})");
    EXPECT_TRUE(player.Login().UserInfo->IsRated);
    EXPECT_TRUE(player.Login().UserInfo->HasAgeProvince);
}

/*
 * Checks that addresses from the environment come out alike with or without a final slash: media
 * keeps one, the server and the streams have none.
 */
#include "Networking/RemoteAddress.h"

#include <gtest/gtest.h>

namespace OlvexApp {

TEST(RemoteAddressTest, DoesNotDependOnTheSlashAtTheEnd)
{
    const QByteArray before = qgetenv("OLVEX_ADDRESSES");
    for (const QByteArray end : {"", "/"}) {
        qputenv("OLVEX_ADDRESSES",
                QByteArray(R"({"Server": "https://a.example/", "Media": "https://b.example/media/",
                                                  "AppStream": "https://a.example/ws/",
                                                  "BattleStream": "https://c.example/battle/"})")
                    .replace("/\"", end + '"'));
        EXPECT_EQ(RemoteAddress::Server(), "https://a.example");
        EXPECT_EQ(RemoteAddress::Media(), "https://b.example/media/");
        EXPECT_EQ(RemoteAddress::AppStream(), "https://a.example/ws");
        EXPECT_EQ(RemoteAddress::BattleStream(), "https://c.example/battle");
    }
    qputenv("OLVEX_ADDRESSES", before);
}

}

/*
 * Checks the numbers made from user and key, and files that are replaced as a whole.
 */
#include "Storage/Storage.h"

#include "Exceptions.h"

#include <gmock/gmock.h>

using namespace OlvexApp;

TEST(StorageTests, NumbersKeysAsEveryVersionOfTheClientDoes)
{
    EXPECT_EQ(Storage::MakeId(0, "badge.news"), 162889649);
    // The user is mixed in by exclusive or: the last bits 001 become 110 with 7, which adds 5.
    EXPECT_EQ(Storage::MakeId(7, "badge.news"), 162889654);
    EXPECT_EQ(Storage::MakeId(0, {}), -2128831035);
}

TEST(StorageTests, KeepsFilesWhole)
{
    EXPECT_FALSE(Storage::FileExists("whole.json"));
    EXPECT_THROW(Storage::LoadFile("whole.json"), Exception);
    Storage::StoreFile("whole.json", "a long first content");
    // Shorter than the first content, so a leftover end would show. The size is given because the
    // text begins with a zero byte.
    Storage::StoreFile("whole.json", QByteArray("\0short", 6));
    EXPECT_TRUE(Storage::FileExists("whole.json"));
    EXPECT_EQ(Storage::LoadFile("whole.json"), QByteArray("\0short", 6));
}

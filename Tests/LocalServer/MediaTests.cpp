#include "TestServer.h"

#include "DateTime.h"

#include <QImage>

#include <gmock/gmock.h>

using namespace OlvexApp;

namespace {

class MediaTests : public testing::Test
{
protected:
    QByteArray Read(const QString& address) { return Server.Send("GET", "/media/" + address).Body; }

    /// The list's lines without its time, in the order of their addresses.
    QByteArrayList Checksums()
    {
        QByteArrayList lines = Server.Send("GET", "/api/v1/server/checksums?_=0").Body.trimmed().split('\n');
        EXPECT_NEAR(lines.takeFirst().toLongLong(), TicksOf(UtcClock::now()),
                    TimeSpan(std::chrono::minutes(1)).count());
        return lines;
    }

    TestServer Server;
};

}

TEST_F(MediaTests, ChangesTheChecksumOfAChangedFileAlone)
{
    Server.PutMedia("banners/cup.txt", "first");
    const QByteArrayList before = Checksums();
    EXPECT_TRUE(std::ranges::all_of(before, [](const QByteArray& line) { return line.count(':') == 1; }));

    Server.PutMedia("banners/cup.txt", "second");
    Server.PutMedia("localization/fa.csv", "id,text\n");
    const QByteArrayList after = Checksums();
    QByteArrayList changed;
    for (qsizetype i = 0; i < after.size(); ++i)
        if (after[i] != before[i]) changed += after[i].split(':').first();
    EXPECT_EQ(changed, (QByteArrayList{"banners/cup.txt", "localization/fa.csv"}));
    EXPECT_EQ(Read("banners/cup.txt"), "second");
    EXPECT_EQ(Read("localization/fa.csv"), "id,text\n");
}

TEST_F(MediaTests, BringsTheTextsOfBothLanguages)
{
    EXPECT_TRUE(Read("localization/fa.csv").contains("\nlbl_ok,"));
    EXPECT_TRUE(Read("localization/ar.csv").contains("\nlbl_ok,"));
}

TEST_F(MediaTests, DrawsEachNameItsOwnPictureAndAlwaysTheSame)
{
    for (const QString folder : {"avatars/", "clubs/", "digital-figures/"}) {
        SCOPED_TRACE(folder.toStdString());
        const QByteArray picture = Read(folder + "captain.png");
        EXPECT_FALSE(QImage::fromData(picture).isNull());
        EXPECT_EQ(Read(folder + "captain.png"), picture);
        EXPECT_NE(Read(folder + "keeper.png"), picture);
    }
}

/*
 * Fetches pictures, texts, films and checksums from a test server over HTTP and compares them with
 * the catalogue that names their addresses. Pictures are compared as bytes or as decoded pixels:
 * one address must give the same picture again, while different names or cards must give different
 * ones. Some tests first put a file of their own on the server with PutMedia. The outline test
 * needs no server and checks the reading of path strings alone.
 */
#include "TestServer.h"

#include "Catalogue/Catalogue.h"
#include "Catalogue/Printed/PrintedCards.h"
#include "Catalogue/Printed/PrintedCodes.h"
#include "DateTime.h"
#include "Media/Pictures/Outline.h"

#include <QImage>

#include <gmock/gmock.h>

#include <ranges>
#include <set>

using namespace OlvexApp;
using namespace LocalServer;

namespace {

class MediaTests : public testing::Test
{
protected:
    QByteArray Read(const QString& address) { return Server.Send("GET", "/media/" + address).Body; }

    /// The list's lines without its time, in the order of their addresses.
    QByteArrayList Checksums()
    {
        QByteArrayList lines = Server.Send("GET", "/api/v1/server/checksums?_=0").Body.trimmed().split('\n');
        // Takes the first line off while checking it, so that only the lines of files are
        // returned. A tick is 100 ns, which makes the tolerance of a minute 600,000,000 ticks.
        EXPECT_NEAR(lines.takeFirst().toLongLong(), TicksOf(UtcClock::now()),
                    TimeSpan(std::chrono::minutes(1)).count());
        return lines;
    }

    TestServer Server;
};

}

TEST_F(MediaTests, ChangesTheChecksumOfAChangedFileAlone)
{
    // The file has to exist before the first list is taken. The two lists are compared line by
    // line below, and a new address would shift all lines after it.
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
    // The line break in front makes sure that the key begins a row and isn't the end of a longer
    // one.
    EXPECT_TRUE(Read("localization/fa.csv").contains("\nlbl_ok,"));
    EXPECT_TRUE(Read("localization/ar.csv").contains("\nlbl_ok,"));
}

TEST_F(MediaTests, DrawsEachNameItsOwnPictureAndAlwaysTheSame)
{
    const std::pair<QString, QString> neighbours[]{{"avatars/captain.png", "avatars/keeper.png"},
                                                   {"clubs/simorgh.png", "clubs/tondar.png"},
                                                   {"digital-figures/2.png", "digital-figures/3.png"}};
    for (const auto& [address, other] : neighbours) {
        SCOPED_TRACE(address.toStdString());
        const QByteArray picture = Read(address);
        EXPECT_FALSE(QImage::fromData(picture).isNull());
        EXPECT_EQ(Read(address), picture);
        EXPECT_NE(Read(other), picture);
    }
}

TEST_F(MediaTests, GivesEachFootballerAFaceOfHisOwn)
{
    std::set<QByteArray> faces;
    for (const auto& card : Catalogue::Cards()) {
        const QImage figure = QImage::fromData(Read(card.FigureMiniImageAddr()));
        ASSERT_FALSE(figure.isNull()) << card.Id;
        // Between the eyes and the mouth, without hair and shirt.
        const QImage face = figure.copy(figure.width() / 2 - 40, 90, 80, 60);
        // Copies the pixels, since face is gone after this round. Two equal faces would share one
        // entry and leave the set smaller than the catalogue.
        faces.insert(QByteArray(reinterpret_cast<const char*>(face.constBits()), face.sizeInBytes()));
    }
    EXPECT_EQ(faces.size(), Catalogue::Cards().size());
}

TEST_F(MediaTests, ListsAllPicturesAndVoicesOfCards)
{
    QStringList addresses;
    for (const auto& card : Catalogue::Cards())
        addresses += {card.FigureImageAddr(), card.FigureMiniImageAddr(), card.ClubImageAddr()};
    for (const auto& card : Catalogue::PrintedCards().GetAllCards()) {
        addresses += {card->ThumbnailAddr(), card->PhysicalFrontImageAddr(), card->PhysicalBackImageAddr()};
        // The cast gives null for other kinds of cards, which add just their thumbnail and their
        // two sides.
        if (const auto* role = dynamic_cast<const RoleCard*>(card.get()))
            addresses += {role->FigureImageAddr(), role->FlagImageAddr(), role->ClubImageAddr(),
                          "audio/voice/" + role->Id + ".ogg"};
    }
    std::set<QByteArray> listed;
    for (const QByteArray& line : Checksums()) listed.insert(line.first(line.indexOf(':')));
    for (const QString& address : addresses)
        EXPECT_TRUE(listed.contains(address.toUtf8())) << qPrintable(address);
}

TEST_F(MediaTests, DrawsEachPrintedCardDifferently)
{
    std::set<QByteArray> thumbnails;
    for (const auto& card : Catalogue::PrintedCards().GetAllCards()) {
        const QByteArray thumbnail = Read(card->ThumbnailAddr());
        EXPECT_FALSE(QImage::fromData(thumbnail).isNull()) << qPrintable(card->Id);
        // The insertion reports false when the set already holds the same bytes, so the failure
        // names the later card of an equal pair.
        EXPECT_TRUE(thumbnails.insert(thumbnail).second) << qPrintable(card->Id);
    }
}

TEST(OutlineTests, EndsWithAnErrorWhereItCannotBeRead)
{
    // The points (1.5, -0.5) and (2, 4) span a width of 0.5 and a height of 4.5. A space or a
    // comma may part two numbers, and a fraction may begin with its dot.
    EXPECT_EQ(Outline("M1.5 -.5L2,4Z").boundingRect(), QRectF(1.5, -0.5, 0.5, 4.5));
    // In turn: a coordinate is missing, one is left over, the separator is wrong, a line has no
    // end point, a number follows the closed path, and two letters are not accepted as commands. H
    // is valid in SVG, but it is refused here.
    for (const char* const broken : {"M1", "M1 2 3", "M1;5 2", "M0 0L", "M0 0Z 5", "M0 0H5", "x"})
        EXPECT_THROW(Outline(broken), Exception) << broken;
}

TEST_F(MediaTests, HasAFilmForEachCard)
{
    std::set<QString> films;
    for (const auto& card : Catalogue::PrintedCards().GetAllCards()) films.insert(card->VideoLink);
    EXPECT_EQ(films.size(), 5u);
    // An MP4 file begins with a size of four bytes, followed by the type ftyp. These four bytes
    // show that the address leads to a film, without fetching all of it.
    for (const QString& film : films)
        EXPECT_EQ(Server.Send("GET", "/media/" + film, {}, "Range: bytes=4-7\r\n").Body, "ftyp")
            << qPrintable(film);
}

TEST_F(MediaTests, DrawsSignedCardsOnTheirSideAndTwoFootballersOnOneCard)
{
    const auto sizes = [this](const Card& card) {
        return std::pair(QImage::fromData(Read(card.PhysicalFrontImageAddr())).size(),
                         QImage::fromData(Read(card.PhysicalBackImageAddr())).size());
    };
    const std::pair upright(QSize(750, 1050), QSize(750, 1050)), wide(QSize(1050, 750), QSize(1050, 750));
    int signedCards = 0;
    for (const auto& card : Catalogue::PrintedCards().GetAllCards()) {
        const auto* const role = dynamic_cast<const RoleCard*>(card.get());
        if (!role || !role->IsWide()) continue;
        EXPECT_EQ(sizes(*card), wide) << qPrintable(card->Id);
        ++signedCards;
    }
    EXPECT_EQ(signedCards, 4) << "a footballer, a coach, a member of the staff and a stadium";
    // Looks at the first 100 codes only. One for two footballers is drawn as a MultiCard, which
    // stays upright on both sides.
    for (const Catalogue::PrintedCode& code : Catalogue::PrintedCodes() | std::views::take(100)) {
        if (code.Worth.Type == ERedeemType::Single || code.Worth.SubType != EMultiRedeemSubType::MagicTwin)
            continue;
        EXPECT_EQ(code.Worth.More.size(), 2u);
        EXPECT_EQ(sizes(MultiCard(code.Worth.CardId)), upright);
    }
}

TEST_F(MediaTests, PrintsWhatACardTellsOnItsBack)
{
    const auto& players = *Catalogue::PrintedCards().Players;
    const auto back = [&](int player) {
        return QImage::fromData(Read(players[player]->PhysicalBackImageAddr()));
    };
    const QImage first = back(0);
    const QImage second = back(1);
    ASSERT_FALSE(first.isNull());
    // At a height of 1050, the upper 420 rows must be alike on both cards, and the 262 rows below
    // them must differ.
    const QRect above(0, 0, first.width(), first.height() * 2 / 5);
    const QRect band(0, first.height() * 2 / 5, first.width(), first.height() / 4);
    EXPECT_EQ(first.copy(above), second.copy(above));
    EXPECT_NE(first.copy(band), second.copy(band));
}

TEST_F(MediaTests, SendsThePartsOfAFileThatAreAskedFor)
{
    Server.PutMedia("films/goal.txt", "0123456789");
    struct Case
    {
        QByteArray Range;
        int Status;
        QByteArray Body;
        QByteArray Place;
    };
    // The file's bytes are numbered 0 to 9. An end beyond them is cut to 9, and -3 asks for the
    // last three, from 7 on. A start at 10 or a tail of no bytes can't be met and gives 416.
    // Several ranges at once or another unit are ignored, so the whole file comes with 200.
    const Case cases[]{
        {"bytes=4-", 206, "456789", "bytes 4-9/10"}, {"bytes=0-", 206, "0123456789", "bytes 0-9/10"},
        {"bytes=2-4", 206, "234", "bytes 2-4/10"},   {"bytes=8-99", 206, "89", "bytes 8-9/10"},
        {"bytes=-3", 206, "789", "bytes 7-9/10"},    {"bytes=-99", 206, "0123456789", "bytes 0-9/10"},
        {"bytes=10-", 416, "", "bytes */10"},        {"bytes=-0", 416, "", "bytes */10"},
        {"bytes=1-2,5-6", 200, "0123456789", {}},    {"lines=1-2", 200, "0123456789", {}},
    };
    for (const auto& [range, status, body, place] : cases) {
        SCOPED_TRACE(range.toStdString());
        const auto answer = Server.Send("GET", "/media/films/goal.txt", {}, "Range: " + range + "\r\n");
        EXPECT_EQ(answer.Status, status);
        EXPECT_EQ(answer.Body, body);
        // Content-Range comes with 206 and also with 416, where it tells only the size, but not
        // with a whole file sent as 200.
        EXPECT_EQ(answer.Headers.contains("Content-Range"), !place.isEmpty());
        EXPECT_TRUE(answer.Headers.contains(place));
    }
}

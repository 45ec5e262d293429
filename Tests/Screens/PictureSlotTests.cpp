/*
 * Checks how picture slots load, show, share and release pictures from a test server. The fixture
 * puts six pictures of one colour each there, so the colour of the middle pixel, which Shown
 * returns, tells which picture a slot has. A test sets an address, waits for the colour or for the
 * end of loading, and in some cases asks ResourceManager what is still loaded. Slots with the same
 * address can share a picture, which is why some tests add a second slot.
 */
#include "Account/ScreenOpenedEvent.h"
#include "EventHub.h"
#include "GameTest.h"
#include "Resources/ResourceManager.h"
#include "Widgets/RemotePicture.h"

#include <QBuffer>

using namespace testing;

namespace OlvexApp {

/// A row of a list, which shows one player after another.
class PictureSlotTest : public GameTest
{
protected:
    PictureSlotTest()
    {
        const std::pair<const char*, int> pictures[] = {{"red", 8},    {"blue", 8}, {"lime", 8},
                                                        {"yellow", 8}, {"teal", 8}, {"purple", 800}};
        for (const auto& [color, width] : pictures) {
            QImage picture(width, width, QImage::Format_RGB32);
            picture.fill(QColor(color));
            QBuffer file;
            picture.save(&file, "PNG");
            Server.PutMedia(AddressOf(color), file.data());
        }
        ResultOf(ResourceManager::Instance()->PrepareChecksums());
        Open("");
        // The slot goes into the OverlayRoot of the UIManager, so the game is opened first.
        m_Row = Add();
    }

    static QString AddressOf(const QString& color) { return "avatars/" + color + ".png"; }
    static bool IsLoaded(const char* color)
    {
        return ResourceManager::Instance()->TryGetResource(AddressOf(color)) != nullptr;
    }

    RemotePicture* Add()
    {
        QQmlComponent slot(&StartedGame::Engine());
        slot.setData("import Olvex.UI\nPictureSlot { width: 100; height: 100; radius: 20; fallback: 'Ball' }",
                     {});
        return Instantiate<RemotePicture>(&slot, UIManager::Instance()->OverlayRoot);
    }

    // In a picture of 8 x 8 pixels the middle is (3, 3), away from the round corners. The result
    // is a colour name such as #ff0000, or the word fallback.
    static std::string Shown(const RemotePicture* slot)
    {
        const QImage picture = slot->image();
        // Only the fallback has a source, a file of the client.
        if (!slot->source().isEmpty() || picture.isNull()) return "fallback";
        return picture.pixelColor(picture.rect().center()).name().toStdString();
    }

    static constexpr char Red[] = "#ff0000";
    static constexpr char Blue[] = "#0000ff";
    RemotePicture* m_Row;
};

TEST_F(PictureSlotTest, ShowsOnlyWhatItWasLastAskedFor)
{
    // Red arrives late, when the row has already gone on to blue. The other slot tells when red
    // has come, and the row must still show blue then.
    Server.Plan({.Path = "/media/avatars/red.png", .DelayMilliseconds = 300});
    m_Row->SetAddress("avatars/red.png");
    EXPECT_EQ(Shown(m_Row), "fallback");
    m_Row->SetAddress("avatars/blue.png");
    RemotePicture* const other = Add();
    other->SetAddress("avatars/red.png");
    WaitUntil([&] { return Shown(m_Row) == Blue; });
    EXPECT_EQ(Shown(other), "fallback");
    WaitUntil([&] { return Shown(other) == Red; });
    EXPECT_EQ(Shown(m_Row), Blue);

    m_Row->SetAddress("nobody/knows.png");
    EXPECT_EQ(Shown(m_Row), "fallback");
    m_Row->SetAddress("avatars/red.png");
    EXPECT_EQ(Shown(m_Row), Red) << "it is there already";
    m_Row->SetAddress({});
    EXPECT_EQ(Shown(m_Row), "fallback");
}

TEST_F(PictureSlotTest, ShowsAPictureThatHasFailedWithoutALineOnceItIsBack)
{
    // Each row pairs a picture with an event after which a failed download is tried again. The
    // colours differ, because the first picture has already been fetched when the second round
    // begins.
    const std::pair<const char*, void (*)()> rows[] = {
        {"lime", [] { EventHub<ResyncUserStateEvent>::Publish({}); }},
        {"yellow", [] { EventHub<ScreenOpenedEvent>::Publish({}); }},
    };
    for (const auto& [color, goOn] : rows) {
        Server.CutConnections();
        m_Row->SetAddress(AddressOf(color));
        WaitUntil([&] { return !m_Row->IsLoading(); });
        EXPECT_EQ(Shown(m_Row), "fallback");
        // The connection has to be back before the event, or the new try would fail as well.
        Server.RestoreConnections();
        goOn();
        WaitUntil([&] { return Shown(m_Row) == QColor(color).name().toStdString(); });
    }
}

TEST_F(PictureSlotTest, IsLoadingUntilItCanBeSeen)
{
    const QSize screen(1080, 1920);
    StartedGame::Window().resize(screen);
    StartedGame::Window().contentItem()->setSize(screen);
    Frames::Step(0);
    const QPoint middle = m_Row->mapToScene(m_Row->boundingRect().center()).toPoint();
    m_Row->SetAddress("avatars/purple.png");
    QImage shown;
    // Draws first and asks afterwards, so when loading ends, the last drawn frame must already
    // contain the picture. The other order would draw once more and hide a slot that reports its
    // end too early.
    WaitUntil([&] {
        shown = StartedGame::Window().grabWindow();
        return !m_Row->IsLoading();
    });
    EXPECT_EQ(shown.pixelColor(middle), QColor("purple")) << "its round corners are cut in the background";
}

/// A screen that opens waits for its coming pictures. On a slow line, a download would take too long.
TEST_F(PictureSlotTest, IsComingOnlyFromTheDevice)
{
    Server.Plan({.Path = "/media/avatars/teal.png", .DelayMilliseconds = 300});
    for (const bool isOnTheDevice : {false, true}) {
        // The empty address lets go of teal, and the wait lets the fallback finish, so the loading
        // seen below is that of teal. In the second round teal comes from the device.
        m_Row->SetAddress({});
        WaitUntil([&] { return m_Row->status() != Picture::Loading; });
        m_Row->SetAddress("avatars/teal.png");
        EXPECT_TRUE(m_Row->IsLoading());
        EXPECT_EQ(m_Row->IsComing(), isOnTheDevice);
        WaitUntil([&] { return Shown(m_Row) == "#008080"; });
    }
}

TEST_F(PictureSlotTest, AsksForAMissingPictureOnlyOnce)
{
    m_Row->SetAddress("nobody/knows.png");
    WaitUntil([&] { return !m_Row->IsLoading(); });
    // A change of width must not start another request for a picture that the server doesn't have.
    m_Row->SetMaximumWidth(4);
    EXPECT_FALSE(m_Row->IsLoading()) << "also while the window is resized";
}

TEST_F(PictureSlotTest, HoldsItsPictureAndNoOther)
{
    m_Row->SetAddress("avatars/red.png");
    WaitUntil([&] { return Shown(m_Row) == Red; });
    m_Row->SetAddress("Avatars/Red.png");
    EXPECT_EQ(Shown(m_Row), Red) << "letter case makes no difference";

    m_Row->SetAddress("avatars/blue.png");
    // Red is released as soon as the address changes, without waiting for blue to arrive.
    EXPECT_FALSE(IsLoaded("red"));
    WaitUntil([&] { return Shown(m_Row) == Blue; });
    Destroy(m_Row);
    // The slot holds its picture as long as it exists, so blue is looked for only after the actual
    // deletion.
    DeleteTheDestroyed();
    EXPECT_FALSE(IsLoaded("blue"));
}

TEST_F(PictureSlotTest, KeepsOnlyASmallCopyOfALargePicture)
{
    RemotePicture* const other = Add();
    for (RemotePicture* const slot : {m_Row, other}) {
        slot->SetRadius(0);
        slot->SetMaximumWidth(4);
        slot->SetAddress("avatars/red.png");
    }
    WaitUntil([&] { return Shown(m_Row) == Red && Shown(other) == Red; });
    // The limit of 4 turns the picture of 8 x 8 pixels into a copy of 4 x 4. Equal cache keys mean
    // that both images share the same pixel data, and the large original is no longer held.
    EXPECT_EQ(m_Row->image().size(), QSize(4, 4));
    EXPECT_EQ(m_Row->image().cacheKey(), other->image().cacheKey()) << "they share it";
    EXPECT_FALSE(IsLoaded("red"));

    // Another slot needs a larger version of the picture, which has to be made first.
    RemotePicture* const large = Add();
    large->SetRadius(0);
    large->SetMaximumWidth(6);
    large->SetAddress("avatars/red.png");
    // The slot is red at once, although its copy of 6 pixels may not be ready yet.
    EXPECT_EQ(Shown(large), Red);
    WaitUntil([&] { return large->image().width() == 6; });

    // It is asked for another picture while one is being shrunk.
    m_Row->SetAddress("avatars/blue.png");
    // Waits only until blue is loaded, not until it is shown, so its small copy may still be in
    // the making when the address goes back to red. A late blue copy must not replace red.
    WaitUntil([] { return IsLoaded("blue"); });
    m_Row->SetAddress("avatars/red.png");
    EXPECT_EQ(Shown(m_Row), Red);
    // Zero lifts the limit, so the slot needs the original of 8 x 8 pixels again, which was
    // released above. The other slot keeps showing red meanwhile.
    m_Row->SetMaximumWidth(0);
    WaitUntil([&] { return m_Row->image().size() == QSize(8, 8); });
    EXPECT_EQ(Shown(m_Row), Red);
    EXPECT_EQ(Shown(other), Red);
}

}

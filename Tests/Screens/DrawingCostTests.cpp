/*
 * Guards what drawing costs and how it looks on screens of different density. RestingScreenTest
 * steps through frames by hand and notes which items make the window dirty, then looks for
 * pictures that take much memory. PixelRatioTest opens the game at the device pixel ratios 1 and
 * 3, with the same number of physical pixels, and compares the sizes and dots of what is drawn.
 * Both work on the one window of the started game, so the size or ratio has to be set before a
 * screen is measured.
 */
#include "Cards/TaggedText.h"
#include "Collection/Album/GalleryMenu.h"
#include "Collection/Album/Viewer/Card3DPopup.h"
#include "Collection/Deck/NewDeckBuilderMenu.h"
#include "Collection/Packs/CardSetPurchasePopup.h"
#include "LoadingPictures.h"
#include "PlayerTest.h"
#include "PrewarmedObjects.h"

#include <QDirIterator>
#include <QPainter>
#include <QQmlProperty>

#include <private/qhighdpiscaling_p.h>
#include <private/qquickitem_p.h>
#include <private/qquickwindow_p.h>

#include <set>

using namespace testing;

namespace OlvexApp {

/// Any change on a screen makes the phone draw all of it, which costs battery.
class RestingScreenTest : public PlayerTest
{
protected:
    RestingScreenTest() { StartedGame::Window().contentItem()->setSize({1080, 1920}); }

    /// The types of all items that change in 30 frames, once the screen has come to rest.
    std::set<std::string> Moving(double seconds = 0.5)
    {
        // Opening animations and late pictures would count as movement, so both must be over
        // before the first frame.
        StepFor(3);
        WaitUntil([] { return !IsLoading(StartedGame::Window().contentItem()); });
        GameWindow& window = StartedGame::Window();
        std::set<std::string> moving;
        m_Drawings = 0;
        // Drawing the window clears its changes. Without this, whatever happened before would be
        // counted in the first frame.
        window.grabWindow();
        for (int frame = 0; frame < 30; ++frame) {
            // With the usual half second, a step is 1/60 of a second. With 4 seconds it is about
            // 0.13, so that slow or rare movements also fall into the 30 frames.
            Frames::Step(seconds / 30);
            if (!window.HasChanged()) continue;
            ++m_Drawings;
            // The list has to be read before the next drawing, which empties it.
            const QQuickItem* item = QQuickWindowPrivate::get(&window)->dirtyItemList;
            // The window can want a new drawing without any dirty item. The name keeps such a
            // frame from passing as rest.
            if (!item) moving.insert("layout");
            for (; item; item = QQuickItemPrivate::get(item)->nextDirtyItem)
                moving.insert(item->metaObject()->className());
            // Makes the window clean again, so that the next frame reports only its own changes.
            window.grabWindow();
        }
        return moving;
    }

    /// In those frames.
    int m_Drawings = 0;
};

TEST_F(RestingScreenTest, IsDrawnOnce)
{
    constexpr double ballsTurn = 4;
    EXPECT_THAT(Moving(ballsTurn), Not(IsEmpty())) << "at home";
    CardSetPurchasePopup::Open(4, false);
    // The popup hides the balls that turn at home, so they have to stop until it is closed.
    EXPECT_THAT(Moving(), IsEmpty()) << "at home, behind a popup";
    UIManager::Instance()->ClearPopupStack();
    EXPECT_THAT(Moving(ballsTurn), Not(IsEmpty())) << "at home again";
    NewDeckBuilderMenu::Open(false);
    EXPECT_THAT(Moving(), IsEmpty()) << "in the deck builder";
    GalleryMenu::Open(false);
    EXPECT_THAT(Moving(), IsEmpty()) << "in the album";
}

TEST_F(RestingScreenTest, IsDrawnInEverySecondFrameWhileACardFloats)
{
    Card3DPopup::Open(m_Player->Cards().begin()->second);
    EXPECT_THAT(Moving(), Not(IsEmpty()));
    // Half of the 30 steps of 1/60 second, which makes 30 drawings per second.
    EXPECT_EQ(m_Drawings, 15);
}

/// The files of the pictures that take more than a megabyte of memory.
static QStringList LargePicturesIn(const QQuickItem* item)
{
    QStringList files;
    const auto* const image = qobject_cast<const QQuickImageBase*>(item);
    // The decoded size counts, not that of the file. At four bytes per pixel, 500 x 500 is exactly
    // 1,000,000 bytes and still passes.
    if (image && image->image().sizeInBytes() > 1'000'000) files << image->source().fileName();
    for (const QQuickItem* const child : item->childItems()) files << LargePicturesIn(child);
    return files;
}

TEST_F(RestingScreenTest, HasNoLargeDrawingsInScreensThatAreMadeAhead)
{
    const auto* const spares = FindComponent<PrewarmedObjects>(StartedGame::Window().contentItem());
    // Prewarming goes on piece by piece, so it gets 500 turns, with 50 seconds of game time
    // between them.
    for (int turn = 0; turn < 500; ++turn) {
        Frames::Step(0.1);
        PrewarmedObjects::PrewarmNext();
    }
    // Without any spares, the search for large pictures would find nothing and prove nothing.
    ASSERT_GT(spares->childItems().size(), 10);
    WaitUntil([=] { return !IsLoading(spares); });
    EXPECT_THAT(LargePicturesIn(spares), IsEmpty());
}

TEST_F(RestingScreenTest, KeepsTheAlbumsPaperForTheNextVisit)
{
    // Looks the pictures up anew at each call, so it can be asked both while the album loads and
    // after the player has left it.
    const auto hasPaper = [] { return LargePicturesIn(GalleryMenu::Instance()).contains("Page.svg"); };
    GalleryMenu::Open(false);
    WaitUntil(hasPaper);
    UIManager::Instance()->SetMenu("HomeMenu", false);
    StepFor(1);
    EXPECT_TRUE(hasPaper()) << "the album would wait for it again";
}

/// Two screens with equally many physical pixels, but different device pixel ratios.
class PixelRatioTest : public GameTest
{
protected:
    // The ratio belongs to the screen that all tests share, so it must not outlast a test.
    ~PixelRatioTest() override { SetRatio(1); }

    // Holds plain values instead of items, so that the look at one ratio can be compared after the
    // game has been opened at another.
    struct Look
    {
        QSize Drawing;
        QSize Rays;
        QSize Card;
        QImage Text;
        double Option;
    };

    static QQuickItem* Make(const QByteArray& text)
    {
        QQmlComponent part(&StartedGame::Engine());
        part.setData("import Olvex.UI\n" + text, {});
        return Instantiate(&part, UIManager::Instance()->OverlayRoot);
    }

    void OpenWith(int ratio)
    {
        SetRatio(ratio);
        // At ratio 3 the content is 360 x 640 units, which are again 1080 x 1920 pixels.
        StartedGame::Window().contentItem()->setSize(QSizeF(1080, 1920) / ratio);
        Open("");
    }

    Look DrawWith(int ratio)
    {
        OpenWith(ratio);
        const auto sizeOf = [](const QByteArray& text) {
            auto* const picture = static_cast<QQuickImageBase*>(Make(text));
            // The picture loads in the background, and its image has no final size before it is
            // ready.
            WaitUntil([=] { return picture->status() == QQuickImageBase::Ready; });
            return picture->image().size();
        };
        QQuickItem* const card = Make("CardTexture { width: 300; height: 420 }");
        auto* const text = static_cast<TaggedText*>(
            Make("IconText { width: 600; text: 'پاس )<sprite name=gn-Defense>( دفاع' }"));
        // The texture's size is in units of the window, so it is multiplied by the ratio. Rounding
        // to whole units may cost up to one of them, which is as many pixels as the ratio.
        EXPECT_NEAR(text->textureSize().width() * ratio, text->width(), ratio);
        const QQuickItem* const option = Make("OptionButton { icon: 'qrc:/Assets/Pictures/Ball.svg' }");
        Look look{sizeOf("Drawing { width: 300; file: 'Ball' }"), sizeOf("Rays { width: 900 }"),
                  QQmlProperty::read(card, "layer.textureSize").toSize() * ratio,
                  QImage(text->size().toSize(), QImage::Format_RGB32), option->width()};
        // A new QImage has undefined contents, which would make the comparison of the two texts
        // fail by chance.
        look.Text.fill(Qt::black);
        QPainter painter(&look.Text);
        text->paint(&painter);
        return look;
    }

private:
    static void SetRatio(int ratio)
    {
        GameWindow& window = StartedGame::Window();
        QHighDpiScaling::setScreenFactor(window.screen(), ratio);
        // A window asks for the ratio when it comes to a screen.
        emit window.screenChanged(window.screen());
    }
};

TEST_F(PixelRatioTest, ChangesNothingAboutWhatIsDrawn)
{
    const Look one = DrawWith(1), three = DrawWith(3);
    EXPECT_EQ(one.Drawing, QSize(300, 300));
    EXPECT_EQ(three.Drawing, one.Drawing);
    EXPECT_EQ(one.Rays.width(), 500);
    // The 3 allowed here are the pixels of one unit at ratio 3.
    EXPECT_NEAR(three.Rays.width(), one.Rays.width(), 3);
    EXPECT_EQ(one.Card, QSize(300, 420));
    EXPECT_EQ(three.Card, one.Card);
    EXPECT_TRUE(three.Text == one.Text) << "its icons have other dots";
    EXPECT_EQ(three.Option, one.Option) << "its icon has another size";
}

TEST_F(PixelRatioTest, LeavesADrawingItsHeightWhenItHasLoaded)
{
    OpenWith(3);
    const QDir folder(":/Assets/Pictures");
    QDirIterator files(folder.path(), {"*.svg"}, QDir::Files, QDirIterator::Subdirectories);
    while (files.hasNext()) {
        // Takes off ".svg" but keeps the subfolder, since a drawing is named by its path below
        // Pictures.
        const QString file = folder.relativeFilePath(files.next()).chopped(4);
        auto* const drawing = static_cast<QQuickImageBase*>(Make("Drawing { width: 97 }"));
        drawing->setProperty("file", file);
        // Read before any waiting, so this is the height that the layout gets while the picture is
        // still loading. If it changed later, everything around the drawing would jump.
        const double height = drawing->height();
        // Proves that the height above was not taken from a finished picture.
        EXPECT_EQ(drawing->status(), QQuickImageBase::Loading) << file.toStdString();
        WaitUntil([=] { return drawing->status() == QQuickImageBase::Ready; });
        EXPECT_EQ(height, drawing->height()) << file.toStdString();
        Destroy(drawing);
    }
}

}

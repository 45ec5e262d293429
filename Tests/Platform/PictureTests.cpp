/*
 * Checks what a picture item really shows, by grabbing a small black window and reading single
 * pixels. Textures made in memory or files saved to a temporary folder go in, and color, greying,
 * radius, fill mode and size are changed between grabs. Large pictures are prepared in the
 * background, so those tests alternate between processing events and looking, and check that no
 * unfinished state is seen on the way. Black at a place means that nothing is drawn there.
 */
#include "Picture.h"

#include <QPainter>
#include <QQmlEngine>
#include <QQuickWindow>
#include <QTemporaryDir>

#include <gmock/gmock.h>

using namespace testing;

namespace OlvexApp {

class PictureTest : public Test
{
protected:
    PictureTest()
    {
        m_Window.resize(20, 20);
        m_Window.setColor(Qt::black);
        m_Window.show();
        m_Picture.setParentItem(m_Window.contentItem());
        m_Picture.setSize(QSizeF(20, 20));
        // Without one, newer versions of Qt load no file.
        QQmlEngine::setContextForObject(&m_Picture, m_Engine.rootContext());
    }

    static std::shared_ptr<const Texture2D> TextureOf(QColor color)
    {
        QImage pixels(8, 8, QImage::Format_ARGB32_Premultiplied);
        pixels.fill(color);
        return std::make_shared<Texture2D>(Texture2D{QStringLiteral("test"), pixels});
    }

    /// Red, white and blue stripes side by side, 8 high.
    static std::shared_ptr<const Texture2D> Flag()
    {
        // The picture is three times as wide as it is high, so cropping it and showing it whole
        // give clearly different results in a square item.
        QImage flag(24, 8, QImage::Format_RGB32);
        flag.fill(Qt::white);
        QPainter painter(&flag);
        painter.fillRect(0, 0, 8, 8, Qt::red);
        painter.fillRect(16, 0, 8, 8, Qt::blue);
        return std::make_shared<Texture2D>(Texture2D{QStringLiteral("flag"), flag});
    }

    /// A picture that is prepared in the background.
    static QUrl Save(const QTemporaryDir& folder, const char* name, QColor color)
    {
        QImage pixels(2'000, 2'000, QImage::Format_RGB32);
        pixels.fill(color);
        const QString file = folder.filePath(QString::fromLatin1(name));
        EXPECT_TRUE(pixels.save(file));
        return QUrl::fromLocalFile(file);
    }

    // Grabbing renders the window first, so this also brings pending changes to the screen. The
    // pixel is the middle of the 20 by 20 window.
    QColor ShownColor() { return m_Window.grabWindow().pixelColor(10, 10); }

    // The picture is declared last and so destroyed first, while the window it hangs in and the
    // engine whose context it uses still exist.
    QQmlEngine m_Engine;
    QQuickWindow m_Window;
    Picture m_Picture;
};

TEST_F(PictureTest, ShowsATextureInItsColors)
{
    struct Case
    {
        const char* What;
        QColor Texture;
        QColor Color;
        bool IsGreyed;
        QColor Shown;
    };
    // Tinting multiplies each channel, as in 50 * 128 / 255 = 25. Greying weighs the channels,
    // 0.299 * 200 + 0.587 * 100 + 0.114 * 50 = 124, and the tint comes after it. Whatever is
    // translucent lets the black window through, so half of 200 gives 100.
    const Case cases[]{
        {"as it is", {200, 100, 50}, Qt::white, false, {200, 100, 50}},
        {"darkened", {200, 100, 50}, {128, 128, 128}, false, {100, 50, 25}},
        {"tinted", {200, 100, 50}, {255, 0, 128}, false, {200, 0, 25}},
        {"greyed", {200, 100, 50}, Qt::white, true, {124, 124, 124}},
        {"greyed and tinted", {200, 100, 50}, {255, 0, 0}, true, {124, 0, 0}},
        {"half faded", {200, 100, 50}, {255, 255, 255, 128}, false, {100, 50, 25}},
        {"a translucent texture, tinted", {200, 100, 50, 128}, {255, 0, 0}, false, {100, 0, 0}},
    };
    for (const Case& test : cases) {
        m_Picture.SetTexture(TextureOf(test.Texture));
        m_Picture.SetColor(test.Color);
        m_Picture.SetGreyed(test.IsGreyed);
        const QColor shown = ShownColor();
        // A difference of 2 allows for rounding when colors are multiplied and blended.
        EXPECT_NEAR(shown.red(), test.Shown.red(), 2) << test.What;
        EXPECT_NEAR(shown.green(), test.Shown.green(), 2) << test.What;
        EXPECT_NEAR(shown.blue(), test.Shown.blue(), 2) << test.What;
    }
}

TEST_F(PictureTest, FillsItsPlaceUpToRoundCorners)
{
    m_Picture.SetTexture(Flag());
    // A radius of 10 turns the square of 20 into a circle. The pixel at (1, 1) is about 12 from
    // the middle and lies outside, while (10, 1) is about 8.5 away and lies inside.
    m_Picture.SetRadius(10);
    const QImage shown = m_Window.grabWindow();
    for (const QPoint corner : {QPoint(1, 1), QPoint(18, 1), QPoint(1, 18), QPoint(18, 18)})
        EXPECT_EQ(shown.pixelColor(corner), QColor(Qt::black));
    // Only the white stripe fits into the square item.
    for (const QPoint edge : {QPoint(10, 1), QPoint(10, 18), QPoint(10, 10), QPoint(2, 10), QPoint(17, 10)})
        EXPECT_GT(shown.pixelColor(edge).green(), 200) << edge.x() << ' ' << edge.y();
}

TEST_F(PictureTest, ShowsAWholePictureOnItsOwnColors)
{
    m_Picture.setFillMode(Picture::PreserveAspectCrop);
    m_Picture.SetWhole(true);
    // Sharp and rounded corners must give the same result at these pixels.
    for (const int radius : {0, 4}) {
        m_Picture.SetRadius(radius);
        m_Picture.SetTexture(Flag());
        const QImage shown = m_Window.grabWindow();
        // Shown whole, the flag is 20 wide and about 6.7 high. Row 10 crosses all three stripes,
        // whereas rows 1 and 18 lie in the space above and below.
        EXPECT_GT(shown.pixelColor(2, 10).red(), 200);
        EXPECT_LT(shown.pixelColor(2, 10).green(), 50);
        EXPECT_GT(shown.pixelColor(17, 10).blue(), 200);
        for (const int y : {1, 18}) {
            const int light = shown.pixelColor(10, y).green();
            EXPECT_TRUE(light > 50 && light < 200)
                << "above and below, its middle is darker, but not " << light;
        }
    }
    // Nor is there a blurred badge behind a badge.
    QImage badge(24, 8, QImage::Format_ARGB32_Premultiplied);
    badge.fill(Qt::transparent);
    // Shown whole, the small square covers about 8.3 to 11.7 in both directions, so the pixel read
    // below lies just under it.
    QPainter(&badge).fillRect(10, 2, 4, 4, Qt::white);
    m_Picture.SetTexture(std::make_shared<Texture2D>(Texture2D{QStringLiteral("badge"), badge}));
    EXPECT_EQ(m_Window.grabWindow().pixelColor(10, 13), QColor(Qt::black));
    // What nearly fits leaves no narrow strips.
    m_Picture.setSize({20, 19.6});
    m_Picture.SetTexture(TextureOf(Qt::white));
    EXPECT_EQ(m_Window.grabWindow().pixelColor(10, 0), QColor(Qt::white));
}

/// Lays out its child only before it is drawn.
class LateLayout : public QQuickItem
{
public:
    using QQuickItem::QQuickItem;

    // Only remembers the size and asks for a polish. The child keeps its old size until Qt
    // prepares the next frame.
    void Resize(double size)
    {
        m_Size = size;
        polish();
    }

protected:
    // Needs a child to be there, so the test puts the picture in before it calls Resize.
    void updatePolish() override { childItems().first()->setSize({m_Size, m_Size}); }

private:
    double m_Size = 0;
};

TEST_F(PictureTest, CutsItsCornersOnceItsSizeIsSettled)
{
    LateLayout layout(m_Window.contentItem());
    m_Picture.setParentItem(&layout);
    m_Picture.SetTexture(TextureOf(Qt::white));
    m_Picture.SetRadius(10);
    const auto cornerColor = [this] { return m_Window.grabWindow().pixelColor(1, 1); };
    layout.Resize(200);
    EXPECT_EQ(cornerColor(), QColor(Qt::black));

    // The key of an image changes with its contents, so an equal key shows that the corners
    // weren't cut anew.
    const qint64 cut = m_Picture.image().cacheKey();
    layout.Resize(20);
    // Set and replaced before any frame is drawn, as the layout will make it 20 at the next
    // polish.
    m_Picture.setSize({100, 100});
    EXPECT_EQ(m_Picture.image().cacheKey(), cut) << "nobody sees this size";
    // Qt polishes the layout after the picture, and the layout resizes the picture.
    EXPECT_EQ(cornerColor(), QColor(Qt::black));
    EXPECT_EQ(m_Picture.size(), QSizeF(20, 20));
    // The layout ends with this test but the picture belongs to the fixture, so it moves back
    // first.
    m_Picture.setParentItem(m_Window.contentItem());
}

TEST_F(PictureTest, ShowsNobodyTheSharpCornersOfALargePicture)
{
    QImage pixels(800, 800, QImage::Format_RGB32);
    pixels.fill(Qt::white);
    m_Picture.SetTexture(std::make_shared<Texture2D>(Texture2D{QStringLiteral("large"), pixels}));
    m_Picture.SetRadius(10);
    // The corners are cut in the background.
    for (QColor middle = Qt::black; middle != QColor(Qt::white);) {
        // Lets the result of the background work arrive. Until then the middle stays black, and
        // the loop checks on every round that no white corner shows.
        QCoreApplication::processEvents();
        const QImage shown = m_Window.grabWindow();
        ASSERT_EQ(shown.pixelColor(1, 1), QColor(Qt::black));
        middle = shown.pixelColor(10, 10);
    }
}

TEST_F(PictureTest, HoldsUpNoFrameToTintALargePicture)
{
    QImage pixels(800, 800, QImage::Format_RGB32);
    pixels.fill(Qt::white);
    // The texture is white and the tint red, so a white middle would mean that the picture was
    // shown before it was tinted.
    m_Picture.SetColor(Qt::red);
    // The item was shown without a picture before.
    m_Picture.SetTexture({});
    m_Picture.SetTexture(std::make_shared<Texture2D>(Texture2D{QStringLiteral("large"), pixels}));
    const auto middle = [this] { return m_Window.grabWindow().pixelColor(10, 10); };
    // The first frame shows nothing yet, because the tinting goes on elsewhere.
    EXPECT_EQ(middle(), QColor(Qt::black));
    while (middle() == QColor(Qt::black)) QCoreApplication::processEvents();
    EXPECT_EQ(middle(), QColor(Qt::red));
}

TEST_F(PictureTest, StaysAsItIsUntilItsNextSizeIsThere)
{
    const QTemporaryDir folder;
    const QUrl source = Save(folder, "large.png", Qt::blue);
    m_Picture.setAsynchronous(true);
    // A fatal failure leaves only this lambda, so the callers wrap it to end the whole test.
    const auto look = [this](int radius) {
        const QImage shown = m_Window.grabWindow();
        ASSERT_EQ(shown.pixelColor(10, 10), QColor(Qt::blue));
        ASSERT_EQ(shown.pixelColor(1, 1), QColor(radius > 0 ? Qt::black : Qt::blue));
    };
    for (const auto& [mode, radius] : {std::pair(Picture::Stretch, 0),
                                       {Picture::PreserveAspectFit, 0},
                                       {Picture::PreserveAspectCrop, 10}}) {
        // Empties the picture, so that blue from the previous mode can't pass for the newly loaded
        // one.
        m_Picture.setSource({});
        m_Picture.setFillMode(mode);
        m_Picture.SetRadius(radius);
        m_Picture.setSourceSize({700, 700});
        m_Picture.setSource(source);
        while (ShownColor() != QColor(Qt::blue)) QCoreApplication::processEvents();
        // The window's edge is dragged on while the first of these sizes is loading.
        for (const int size : {600, 500}) {
            // The size of 500 is asked for while 600 may still be loading. After each change the
            // old picture must still be there, with its corners as they were.
            m_Picture.setSourceSize({size, size});
            ASSERT_NO_FATAL_FAILURE(look(radius));
        }
        // Only the last size asked for ends the wait. The look is repeated on every round, so a
        // single empty frame on the way would fail.
        while (m_Picture.image().width() != 500) {
            QCoreApplication::processEvents();
            ASSERT_NO_FATAL_FAILURE(look(radius));
        }
    }
}

TEST_F(PictureTest, LoadsWhileAnEarlierPictureIsCut)
{
    const QTemporaryDir folder;
    const QUrl first = Save(folder, "first.png", Qt::blue), second = Save(folder, "second.png", Qt::red);
    m_Picture.setAsynchronous(true);
    m_Picture.SetRadius(10);
    m_Picture.setSource(first);
    while (m_Picture.status() == Picture::Loading) QCoreApplication::processEvents();
    // The file is loaded, but its corners are still being cut, so nothing may be shown.
    EXPECT_EQ(ShownColor(), QColor(Qt::black));
    m_Picture.setSource(second);
    while (ShownColor() == QColor(Qt::black)) QCoreApplication::processEvents();
    // The first color to appear must be that of the second file. Blue would mean that the outdated
    // cut was still delivered.
    EXPECT_EQ(ShownColor(), QColor(Qt::red));
}

TEST_F(PictureTest, ShowsTheLastOfSourceAndTexture)
{
    const QTemporaryDir folder;
    const QUrl source = QUrl::fromLocalFile(folder.filePath("blue.png"));
    ASSERT_TRUE(TextureOf(Qt::blue)->Pixels.save(source.toLocalFile()));

    m_Picture.SetTexture(TextureOf(Qt::red));
    m_Picture.setSource(source);
    EXPECT_EQ(ShownColor(), QColor(Qt::blue));
    m_Picture.SetTexture(TextureOf(Qt::red));
    // Concerns the file, which was replaced by the texture, and must not bring it back.
    m_Picture.setSourceSize({4, 4});
    EXPECT_EQ(ShownColor(), QColor(Qt::red));
    // The address is the same as before, yet setting it again has to count as the latest choice.
    m_Picture.setSource(source);
    // Changing the tint and back makes the picture anew, which must start from the file's pixels
    // and not from the red texture.
    m_Picture.SetColor(Qt::black);
    m_Picture.SetColor(Qt::white);
    EXPECT_EQ(ShownColor(), QColor(Qt::blue));
    // Taking the texture away leaves nothing, even though a file was shown last.
    m_Picture.SetTexture(nullptr);
    EXPECT_EQ(ShownColor(), QColor(Qt::black));
}

}

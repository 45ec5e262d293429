/*
 * Checks the scanner of printed card codes, from the search for a code in recognised words to the
 * popup that reads the camera, and also the popup that downloads the recognition data. Two tests
 * call the word and pixel functions directly. The others run popups in a started game: ScanTest
 * shows pictures through m_Camera and collects what the popup reports in m_Codes. It prepares the
 * data beforehand, while OcrDownloaderTest deletes it, so that there is something to download.
 */
#include "ApplicationPaths.h"
#include "CameraRoll.h"
#include "PhysicalCards/Scan/CodeScanPopup.h"
#include "PhysicalCards/Scan/OcrDownloaderPopup.h"
#include "PlayerTest.h"

#include <QDir>

#include <random>

using namespace testing;

namespace OlvexApp {

// Each row has the recognised words and the code to expect. Small letters become capitals and oo
// becomes 00, so abcdoo12kl gives ABCD0012KL. ABCDE and FGHKL are joined to a code of ten, but
// nine characters are too few. Words of 10 and 11 characters give one code of 21, while a trailing
// AB is left out. Ten characters that begin with CODE or C0DE are no code.
TEST(CodeScanTest, FindsTheCodeAmongTheWords)
{
    const std::pair<QStringList, const char*> readings[]{
        {{"olvex", "abcdefghkl"}, "ABCDEFGHKL"},
        {{"abcdoo12kl"}, "ABCD0012KL"},
        {{"C0DEABCDEF"}, nullptr},
        {{"codeabcdef"}, nullptr},
        {{"ABCDE", "FGHKL"}, "ABCDEFGHKL"},
        {{"ABCDEFGHKL", "MNPRSTUVWXY"}, "ABCDEFGHKLMNPRSTUVWXY"},
        {{"ABCDEFGHKL", "AB"}, "ABCDEFGHKL"},
        {{"ABCDEFGHK"}, nullptr},
        {{}, nullptr},
    };
    // A missing code and nullptr both become an empty QString, so one comparison serves both kinds
    // of row.
    for (const auto& [words, code] : readings)
        EXPECT_EQ(CodeScanPopup::FindCode(words).value_or(QString()), QString(code))
            << qPrintable(words.join(' '));
}

TEST(CodeScanTest, TurnsTheMiddleOfAFrameUpright)
{
    constexpr int w = 15;
    constexpr int h = 5;
    std::vector<std::uint32_t> frame(w * h);
    // Each pixel holds its own index, so a wrong one tells where in the frame it came from.
    std::iota(frame.begin(), frame.end(), 0u);
    CodeScanPopup::Pixels strip;
    int sw = 10;
    int sh = 2;
    CodeScanPopup::ExtractScanBuffer(frame, w, h, sw, sh, strip);
    CodeScanPopup::RotateBufferClockwise(strip, sw, sh);
    CodeScanPopup::FlipBufferVertical(strip, sw, sh);
    ASSERT_EQ(QSize(sw, sh), QSize(2, 10));
    // The strip is cut from the middle: (15 - 10) / 2 is 2, rounded down, and (5 - 2) / 2 is 1.
    constexpr int left = 2;
    constexpr int top = 1;
    // Rotation and flip together swap rows and columns. For x = 1 and y = 3, the pixel comes from
    // 2 + 3 + (1 + 1) * 15 = 35, which is 0xff000023 with its alpha bits set.
    for (int x = 0; x < sw; ++x)
        for (int y = 0; y < sh; ++y)
            EXPECT_EQ(strip[x + y * sw], 0xff000000u | frame[left + y + (top + x) * w]) << x << ", " << y;
}

/// Has the scanner's data.
class ScanTest : public PlayerTest
{
protected:
    ScanTest()
    {
        StartedGame::Window().contentItem()->setSize({1080, 1920});
        ResultOf(Tesseract::PrepareData({}));
    }

    QImage Back(const QString& code)
    {
        return QImage::fromData(Server.Send("GET", "/media/printed-codes/" + code + ".png").Body);
    }

    void Scan()
    {
        m_Codes.clear();
        CodeScanPopup::Open([this](const QString& code) { m_Codes += code; });
    }
    static bool IsOpen() { return UIManager::Instance()->IsPopupOpen<CodeScanPopup>(); }
    static QQuickItem* Strip() { return Popup<CodeScanPopup>()->property("focusArea").value<QQuickItem*>(); }
    static QColor LineColor()
    {
        auto* const line = Popup<CodeScanPopup>()->property("scanningImage").value<QQuickItem*>();
        return line->property("color").value<QColor>();
    }

    CameraRoll m_Camera;
    QStringList m_Codes;
};

TEST_F(ScanTest, ReadsTwentyCardsAtRest)
{
    // The fixed seed gives the same twenty codes and places in each run, so a failure can be
    // repeated.
    std::mt19937 random(20);
    // A number from -most to most: a remainder of 1500 gives 0.5, so about(20) is 10.
    const auto about = [&](double most) { return most * (double(random() % 2001) / 1000 - 1); };
    for (int card = 0; card < 20; ++card) {
        QString code;
        while (code.size() < 10) code += QLatin1Char("ABCDEFGHKLMNPRSTUVWXYZ"[random() % 22]);
        m_Camera.Clear();
        m_Camera.AddCard(Back(code), {{about(20), about(20)}, about(2), 1.6 + about(0.6)});
        Scan();
        WaitUntil([] { return !IsOpen(); });
        EXPECT_EQ(m_Codes, QStringList(code));
    }
}

TEST_F(ScanTest, FramesJustWhatItReads)
{
    // The middle of the picture, with equal margins: 1080 - 2 * 108 = 864 and 1920 - 2 * 864 =
    // 192.
    constexpr QRect read(108, 864, 864, 192);
    QImage seen(1080, 1920, QImage::Format_RGB32);
    seen.fill(Qt::white);
    QPainter(&seen).fillRect(read, Qt::green);
    m_Camera.Add(seen);
    for (const int height : {1920, 2400}) {
        StartedGame::Window().resize(1080, height);
        StartedGame::Window().contentItem()->setSize(QSizeF(1080, height));
        Scan();
        WaitUntil([] { return LineColor().green() == 0; });
        // The popup fades in.
        StepFor(1);
        const QRectF strip = Strip()->mapRectToScene(Strip()->boundingRect());
        // Half of the extra height lies above the strip: (2400 - 1920) / 2 = 240, so its top moves
        // from 864 to 1104.
        const QRectF wanted = QRectF(read).translated(0, (height - 1920) / 2.);
        EXPECT_NEAR(strip.left(), wanted.left(), 1);
        EXPECT_NEAR(strip.top(), wanted.top(), 1);
        EXPECT_NEAR(strip.width(), wanted.width(), 1);
        EXPECT_NEAR(strip.height(), wanted.height(), 1);
        const QImage screen = StartedGame::Window().grabWindow();
        // These points lie 8 pixels inside the left, right and upper edges. The picture is white
        // around the green area, so a camera image that is shifted or scaled by much more than
        // that would show here.
        for (const QPoint corner : {QPoint(8, 96), QPoint(855, 96), QPoint(432, 8)})
            EXPECT_EQ(screen.pixelColor(wanted.topLeft().toPoint() + corner), QColor(Qt::green));
        UIManager::Instance()->ClearPopupStack();
    }
}

TEST_F(ScanTest, GoesOnUntilThereIsACodeAndFlickersGently)
{
    QImage nothing(1080, 1920, QImage::Format_RGB32);
    nothing.fill(Qt::white);
    m_Camera.Add(nothing);
    Scan();
    WaitUntil([] { return LineColor().red() == 255 && LineColor().green() == 0; });
    EXPECT_NEAR(LineColor().alphaF(), 0.5, 0.01);
    WaitUntil([] { return LineColor().alpha() == 255; });
    StartedGame::Window().OnPause.Raise();
    StartedGame::Window().OnResume.Raise();
    // Two full rounds after the pause show that the flicker goes on, and doesn't just finish the
    // round it was in.
    for (int i = 0; i < 2; ++i) {
        WaitUntil([] { return LineColor().alpha() < 255; });
        WaitUntil([] { return LineColor().alpha() == 255; });
    }
    EXPECT_TRUE(IsOpen());

    // A reading that is under way when the player closes the popup is dropped.
    m_Camera.Clear();
    m_Camera.AddCard(Back("ABCDEFGHKL"));
    Scan();
    const QColor before = LineColor();
    WaitUntil([&] { return LineColor() != before; });
    UIManager::Instance()->ClearPopupStack();
    StepFor(0.2);
    Tesseract("eng");
    StepFor(0.2);
    EXPECT_THAT(m_Codes, IsEmpty());
}

TEST_F(ScanTest, SaysSoWhenThereIsNoCamera)
{
    const auto isMissing = [] {
        return Popup<CodeScanPopup>()->property("noCamera").value<QQuickItem*>()->isVisible();
    };
    Scan();
    EXPECT_FALSE(isMissing());
    UIManager::Instance()->ClearPopupStack();
    qputenv("OLVEX_CAMERA", "/nowhere");
    Scan();
    EXPECT_TRUE(isMissing());
    StepFor(0.2);
    Press(Popup<CodeScanPopup>(), "WriteButton");
    EXPECT_FALSE(IsOpen());
}

class OcrDownloaderTest : public PlayerTest
{
protected:
    OcrDownloaderTest()
    {
        QDir(ApplicationPaths::Data() + "/tessdata").removeRecursively();
        QFile::remove(ApplicationPaths::Data() + "/tessdata.zip");
    }

    // The pages as the test below meets them: 0 asks, 1 downloads, 2 is done, and 3 offers another
    // try after a cancel or a failure.
    static int Page()
    {
        return Popup<OcrDownloaderPopup>()->property("state").value<PageSelector*>()->CurrentPage;
    }
    static void Press(const char* button) { PlayerTest::Press(Popup<OcrDownloaderPopup>(), button); }
};

TEST_F(OcrDownloaderTest, FetchesTheDataWhenThePlayerSaysSo)
{
    OcrDownloaderPopup::Open();
    Frames::Step(0);
    EXPECT_EQ(Page(), 0);
    // The delay keeps the download running long enough to be cancelled.
    Server.Plan({.Path = "/media/other/tessdata.zip", .DelayMilliseconds = 1000});
    Press("Download");
    EXPECT_EQ(Page(), 1);
    Press("Cancel");
    WaitUntil([] { return Page() == 3; });
    // The archive can't be saved: a folder has the name of its file.
    QDir().mkpath(ApplicationPaths::Data() + "/tessdata.zip.d/taken");
    Press("Retry");
    WaitUntil([] { return Page() == 3; });
    // This folder has to go before the next try. The constructor doesn't remove it, so it would
    // also stay for later tests.
    QDir(ApplicationPaths::Data() + "/tessdata.zip.d").removeRecursively();
    Press("Retry");
    WaitUntil([] { return Page() == 2; });
    EXPECT_EQ(Popup<OcrDownloaderPopup>()->property("progress").value<ProgressBarImageFill*>()->Value(), 1);
    Press("Done");

    OcrDownloaderPopup::Open();
    Frames::Step(0);
    EXPECT_FALSE(Popup<OcrDownloaderPopup>()) << "everything is there";
}

}

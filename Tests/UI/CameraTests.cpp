/*
 * Compares camera pictures with what Qt itself paints, reads pictures from a camera that plays the
 * files of a folder, and drives the request for camera permission with answers given by the test.
 * Cameras are polled: a test waits for IsNew and then reads the picture. The permission test
 * replaces the global CameraPermission::Current, calls Open, answers the pending request and then
 * steps frames by hand, since a granted request lets the call through only after a delay.
 */
#include "App.h"
#include "Camera/FolderCamera.h"
#include "Camera/SensorPicture.h"
#include "CameraPermission.h"
#include "CameraRoll.h"
#include "Dialogs/CameraPermissionHandler.h"
#include "Dialogs/DialogPopup.h"
#include "UITest.h"
#include "WaitingTest.h"

#include <QPainter>
#include <QVideoFrame>

using namespace testing;

namespace OlvexApp {

/// A frame whose corners have different colours.
static QVideoFrame Frame(int rotationAngle, bool isMirrored)
{
    // Three corners are coloured, the fourth stays white and the sides differ, so each of the
    // eight turns and mirrorings tried below gives a different picture.
    QImage picture(6, 4, QImage::Format_RGB32);
    picture.fill(Qt::white);
    picture.setPixelColor(0, 0, Qt::red);
    picture.setPixelColor(5, 0, Qt::green);
    picture.setPixelColor(0, 3, Qt::blue);
    QVideoFrame frame(QVideoFrameFormat(picture.size(), QVideoFrameFormat::Format_BGRX8888));
    EXPECT_TRUE(frame.map(QVideoFrame::WriteOnly));
    // A row of the picture takes 6 * 4 = 24 bytes, but a row of the frame may be padded. Copying
    // the whole block at once would then shift the later rows.
    for (int y = 0; y < picture.height(); ++y)
        std::memcpy(frame.bits(0) + y * frame.bytesPerLine(0), picture.scanLine(y), picture.bytesPerLine());
    frame.unmap();
    frame.setRotationAngle(QVideoFrame::RotationAngle(rotationAngle));
    frame.setMirrored(isMirrored);
    return frame;
}

TEST(SensorPictureTest, LiesOnItsSideHoweverTheSensorIsBuiltIn)
{
    for (const int angle : {0, 90, 180, 270}) {
        for (const bool isMirrored : {false, true}) {
            SCOPED_TRACE(std::to_string(angle) + (isMirrored ? " mirrored" : ""));
            // What Qt itself shows.
            QImage upright(angle % 180 ? QSize(4, 6) : QSize(6, 4), QImage::Format_RGB32);
            QPainter painter(&upright);
            Frame(angle, isMirrored).paint(&painter, upright.rect(), {});
            painter.end();

            const QImage picture = SensorPicture(Frame(angle, isMirrored));
            // The expected picture is the upright one reflected in its diagonal: at angle 0, not
            // mirrored, the green pixel at (5, 0) must be found at (0, 5). The size is asserted
            // first because the loops rely on it.
            ASSERT_EQ(picture.size(), upright.size().transposed());
            for (int y = 0; y < upright.height(); ++y)
                for (int x = 0; x < upright.width(); ++x)
                    ASSERT_EQ(picture.pixelColor(y, x), upright.pixelColor(x, y)) << x << ", " << y;
        }
    }
}

using FolderCameraTest = WaitingTest;

TEST_F(FolderCameraTest, SkipsFilesThatAreNoPictures)
{
    const QTemporaryDir folder;
    const auto add = [&folder](const char* name, QColor color) {
        QImage picture(1, 1, QImage::Format_RGB32);
        picture.fill(color);
        EXPECT_TRUE(picture.save(folder.filePath(name), "BMP"));
    };
    add("1.bmp", Qt::red);
    QFile text(folder.filePath("2.txt"));
    EXPECT_TRUE(text.open(QIODevice::WriteOnly));
    add("3.bmp", Qt::green);

    FolderCamera camera(folder.path());
    // The empty text file lies between the pictures by name and must yield nothing. Red is
    // expected again at the end: after the last file the camera starts over.
    for (const QColor color : {Qt::red, Qt::green, Qt::red}) {
        WaitUntil([&camera] { return camera.IsNew(); });
        EXPECT_EQ(camera.Examine().pixelColor(0, 0), color);
    }
}

TEST_F(FolderCameraTest, IsOffWhileTheGameIsPaused)
{
    CameraRoll roll;
    QImage wall(1, 1, QImage::Format_RGB32);
    wall.fill(Qt::red);
    roll.Add(wall);
    const auto camera = Camera::Open(Camera::Devices().front().Name, {});
    // A picture has to arrive before the pause, or there would be none to keep over it.
    WaitUntil([&camera] { return camera->IsNew(); });
    App::OnPause.RaiseEach();
    EXPECT_FALSE(camera->IsPlaying());
    App::OnResume.RaiseEach();
    EXPECT_TRUE(camera->IsPlaying());
    EXPECT_EQ(camera->Picture().pixelColor(0, 0), QColor(Qt::red)) << "the last picture stays";
    WaitUntil([&camera] { return camera->IsNew(); });
}

/// Answers in the player's place.
class StandInPermission : public CameraPermission
{
public:
    explicit StandInPermission(std::vector<TaskSource<EPermissionAnswer>>& asked) : m_Asked(asked) {}

    bool IsGranted() const override { return false; }
    Task<EPermissionAnswer> Request() const override { return m_Asked.emplace_back().GetTask(); }

private:
    // Refers to the fixture's list, so this object must be replaced before the list goes. The
    // destructor of CameraPermissionTest does that in its body, which runs before the members are
    // destroyed.
    std::vector<TaskSource<EPermissionAnswer>>& m_Asked;
};

class CameraPermissionTest : public UITest
{
protected:
    CameraPermissionTest() { CameraPermission::Current = std::make_unique<StandInPermission>(m_Asked); }
    ~CameraPermissionTest() override { CameraPermission::Current = std::make_unique<CameraPermission>(); }

    void Open(char mark = 'x')
    {
        CameraPermissionHandler::CallIfHasCameraPermission([this, mark] { m_Opened += mark; });
    }
    void Answer(EPermissionAnswer answer) { m_Asked.back().SetResult(answer); }
    bool IsSettingsOffered() const { return Manager->IsPopupOpen<DialogPopup>(); }

    std::vector<TaskSource<EPermissionAnswer>> m_Asked;
    std::string m_Opened;
};

// The number of requests is kept as long as the process runs, so one test checks the whole sequence.
TEST_F(CameraPermissionTest, OffersTheSettingsFromTheSecondRefusalOn)
{
    using enum EPermissionAnswer;
    Open();
    // The first refusal sets just the flag, even though it is for good. The second one, though
    // milder, brings the popup.
    Answer(DeniedForGood);
    EXPECT_TRUE(CameraPermissionHandler::IsRequestingForbidden);
    EXPECT_FALSE(IsSettingsOffered());

    Open();
    Answer(Denied);
    ASSERT_TRUE(IsSettingsOffered());
    Manager->ClearPopupStack();

    Open('1');
    Open('2');
    EXPECT_EQ(m_Asked.size(), 3u) << "the player is asked once at a time";
    Answer(Granted);
    // Half a second exactly: a sum of 0.1 would be rounded.
    StepFrames(4, 0.125);
    EXPECT_EQ(m_Opened, "") << "the system's window is still there";
    // Four steps of 0.125 made 0.5 seconds, which was not yet enough. The fifth lets the call
    // through, and just '2', which took the place of '1'.
    StepFrames(1, 0.125);
    EXPECT_EQ(m_Opened, "2");
    EXPECT_FALSE(CameraPermissionHandler::IsRequestingForbidden);

    Open('3');
    Answer(Granted);
    // The grant for '3' is still waiting here. '4' runs at once and '3' is dropped, or its mark
    // would appear during the 10 * 0.1 = 1 second that follows.
    CameraPermission::Current = std::make_unique<CameraPermission>();
    Open('4');
    EXPECT_EQ(m_Opened, "24") << "at once where the game may use it";
    StepFrames(10, 0.1);
    EXPECT_EQ(m_Opened, "24") << "and only once";
    EXPECT_FALSE(IsSettingsOffered());
}

}

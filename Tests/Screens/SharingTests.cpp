/*
 * Checks that sharing puts the present screen into a file and onto the clipboard, and that the
 * text is shared alone if the file can't be written. The window gets a fixed size before a menu
 * opens.
 */
#include "ApplicationPaths.h"
#include "Dialogs/Social.h"
#include "GameTest.h"
#include "LogLines.h"
#include "Texts/StringHelper.h"

#include <QClipboard>
#include <QDir>
#include <QGuiApplication>
#include <QImage>

namespace OlvexApp {

class SharingTest : public GameTest
{
protected:
    SharingTest()
    {
        StartedGame::Window().resize(1080, 1920);
        StartedGame::Window().contentItem()->setSize({1080, 1920});
        Open("WelcomeMenu");
    }
    // Clears the directory that the second test puts in the picture's place, which would block
    // later pictures.
    ~SharingTest() override { QDir(m_File).removeRecursively(); }

    static QString Translate(const char* id) { return StringHelper::Translate(QString::fromLatin1(id)); }

    const QString m_File = QDir(ApplicationPaths::Data()).filePath("share_img.png");
};

TEST_F(SharingTest, SendsWhatIsSeenNowAndNoEarlierPicture)
{
    // The picture must be written within 2 seconds of real time, which a busy machine may exceed.
    const HandClock clock;
    // Two rounds in different colours: if the picture of the first were used again, the second
    // would read red instead of blue.
    for (const QColor colour : {Qt::red, Qt::blue}) {
        QQmlComponent sheet(&StartedGame::Engine());
        sheet.setData("import QtQuick\nRectangle { anchors.fill: parent }", {});
        QQuickItem* const scene = Instantiate(&sheet, StartedGame::Window().contentItem());
        scene->setProperty("color", colour);
        Social::ShareScreen();
        Frames::Step(0);
        Destroy(scene);
        EXPECT_EQ(Dialog()->Title(), Translate("title_picture_copied"));
        EXPECT_EQ(QImage(m_File).pixelColor(10, 10), colour);
        EXPECT_EQ(QGuiApplication::clipboard()->image().pixelColor(10, 10), colour);
        Answer(DialogPopup::Confirm);
    }
}

TEST_F(SharingTest, GoesOnWithoutAPictureThatCantBeWritten)
{
    QFile::remove(m_File);
    // A directory that isn't empty now has the picture's name, so no file can be written there.
    ASSERT_TRUE(QDir().mkpath(m_File + "/in the way"));
    const LogLines log;
    FireAndForget(Social::ShareScreen("A card!", "share_img"));
    QElapsedTimer clock;
    clock.start();
    WaitUntil([] { return QGuiApplication::clipboard()->text() == "A card!"; });
    // This test runs in real time, and the text is shared only once the wait of about 2 seconds
    // for the picture is over.
    EXPECT_GT(clock.elapsed(), 1900);
    EXPECT_TRUE(log.Get().join('\n').contains("Share without image cause failed to write"));
}

}

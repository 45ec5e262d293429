#include <QGuiApplication>
#include <QTemporaryDir>
#include <QThreadPool>

#include <gmock/gmock.h>

int main(int argc, char** argv)
{
    // Tests need no screen, and leave the files of the player who runs them alone.
    qputenv("QT_QPA_PLATFORM", "offscreen");
    qputenv("QT_QUICK_BACKEND", "software");
    qputenv("QT_MEDIA_BACKEND", "ffmpeg");
    // Some desktops have Qt load GTK, which leaks memory.
    qunsetenv("QT_QPA_PLATFORMTHEME");
    const QTemporaryDir folder;
    qputenv("OLVEX_DATA", folder.filePath("Data").toUtf8());
    qputenv("OLVEX_CACHE", folder.filePath("Cache").toUtf8());

    QGuiApplication application(argc, argv);
    // Qt shares the drawing of each shape among its threads. Beside other tests, that costs more than it
    // saves.
    QThreadPool::globalInstance()->setMaxThreadCount(1);
    testing::InitGoogleMock(&argc, argv);
    return RUN_ALL_TESTS();
}

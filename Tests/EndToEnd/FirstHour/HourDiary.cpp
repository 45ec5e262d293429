/*
 * Keeps an HTML page of notes and screenshots in the folder that an environment variable names.
 * The constructor opens the page and writes its head; Note and TakePicture then append to it
 * through Write. Write doesn't check for a missing folder itself, so its callers do.
 */
#include "HourDiary.h"

#include "Frames.h"
#include "GameTest.h"
#include "LoadingPictures.h"

#include <QDir>

namespace OlvexApp {

HourDiary::HourDiary()
{
    if (m_Folder.isEmpty()) return;
    m_Page.setFileName(QDir(m_Folder).filePath("index.html"));
    if (!m_Page.open(QIODevice::WriteOnly)) throw Exception(m_Page.errorString());
    Write("<!doctype html><meta charset='utf-8'><title>The first hour</title>"
          "<style>body { font-family: sans-serif } figure { display: inline-block; margin: 8px }"
          "img { width: 270px; display: block }</style>");
}

void HourDiary::Write(const QString& line)
{
    m_Page.write(line.toUtf8() + '\n');
    // Flushes at once, so that the page is complete up to the last note even if the test stops
    // with an exception.
    m_Page.flush();
}

static QString Minute()
{
    // Cuts off the fraction: a game time of 125.7 gives 125 seconds and the text "2:05".
    const int seconds = int(Frames::Time());
    return QStringLiteral("%1:%2").arg(seconds / 60).arg(seconds % 60, 2, 10, QChar('0'));
}

void HourDiary::Note(const QString& news)
{
    if (!m_Folder.isEmpty()) Write(QStringLiteral("<p><b>%1</b> %2</p>").arg(Minute(), news));
}

void HourDiary::TakePicture(const QString& of)
{
    if (m_Folder.isEmpty()) return;
    // Game time runs faster than pictures load, so this waits in real time.
    const QDeadlineTimer patience(3'000);
    while (IsLoading(StartedGame::Window().contentItem()) && !patience.hasExpired())
        QCoreApplication::processEvents(QEventLoop::AllEvents, 5);
    // The padded number keeps the files in the order in which they were taken, as in
    // "001-agreement.png".
    const QString file = QStringLiteral("%1-%2.png").arg(++m_Pictures, 3, 10, QChar('0')).arg(of);
    StartedGame::Window().SavePicture(QDir(m_Folder).filePath(file));
    Write(QStringLiteral("<figure><img src='%1'>%2 %3</figure>").arg(file, Minute(), of));
}

}

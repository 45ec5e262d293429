/*
 * Plays a folder's files as camera pictures. The constructor and each `Examine` start `ShowNext`,
 * which moves through the list and decodes in the background, so the next picture appears some
 * time after the call.
 */
#include "Camera/FolderCamera.h"

#include "Camera/SensorPicture.h"
#include "InBackground.h"

#include <QDir>

namespace OlvexApp {

FolderCamera::FolderCamera(const QString& folder)
{
    for (const QFileInfo& file : QDir(folder).entryInfoList(QDir::Files, QDir::Name))
        m_Files += file.filePath();
    FireAndForget(ShowNext());
}

QImage FolderCamera::Examine()
{
    m_IsNew = false;
    FireAndForget(ShowNext());
    return m_Picture;
}

Task<> FolderCamera::ShowNext()
{
    QImage next;
    // Ends at the first file that gives a picture, or when no files are left, and then `IsPlaying`
    // is false.
    while (next.isNull() && !m_Files.isEmpty()) {
        const auto read = [file = m_Files.front()] { return SensorPicture(QImage(file)); };
        m_Files.append(m_Files.takeFirst());
        next = co_await InBackground(read);
        if (next.isNull()) m_Files.removeLast();
    }
    m_Picture = next;
    m_IsNew = !next.isNull();
}

}

#include "Camera/FolderCamera.h"

#include "Camera/SensorPicture.h"
#include "InBackground.h"

#include <QDir>

namespace OlvexApp {

FolderCamera::FolderCamera(const QString& folder)
{
    for (const QFileInfo& file : QDir(folder).entryInfoList(QDir::Files, QDir::Name))
        m_Files += file.filePath();
    if (!m_Files.isEmpty()) FireAndForget(ShowNext());
}

QImage FolderCamera::Examine()
{
    m_IsNew = false;
    FireAndForget(ShowNext());
    return m_Picture;
}

Task<> FolderCamera::ShowNext()
{
    const auto read = [file = m_Files.front()] { return SensorPicture(QImage(file)); };
    m_Files.append(m_Files.takeFirst());
    const QImage next = co_await InBackground(read);
    m_Picture = next;
    m_IsNew = !next.isNull();
}

}

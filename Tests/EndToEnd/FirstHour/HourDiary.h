#pragma once

#include <QFile>
#include <QString>

namespace OlvexApp {

/// What an hour in the game was like: the minute, what was new, and how it looked. Without a folder in
/// `OLVEX_PICTURES` nothing is written.
class HourDiary
{
public:
    HourDiary();

    bool IsWritten() const { return !m_Folder.isEmpty(); }
    void Note(const QString& news);
    void TakePicture(const QString& of);

private:
    void Write(const QString& line);

    const QString m_Folder = qEnvironmentVariable("OLVEX_PICTURES");
    QFile m_Page;
    int m_Pictures = 0;
};

}

#pragma once

#include "ServerControl.h"

#include <QProcess>
#include <QTemporaryDir>

namespace OlvexApp {

/// The real game server on a free port, with a data folder of its own.
class TestServer : public ServerControl
{
public:
    /// Without "--control" only `Send` works.
    explicit TestServer(const QStringList& options = {"--control"});
    ~TestServer();

    /// Serves a file at this address below the media root, in place of the one that was there. Its checksum
    /// changes with it.
    void PutMedia(const QString& address, const QByteArray& content);

    /// Between these, nothing listens at the addresses. Accounts and media stay.
    void Stop();
    void Start();

    /// Between these, the server's process is suspended. Its connections stay open, but it answers no
    /// request.
    void Pause();
    void Resume();

    /// Between these, none of the server's files grows beyond so many bytes: its disk is full.
    void ShrinkDisk(qint64 largestFile);
    void EnlargeDisk();
    QString DatabaseFile() const { return m_DataFolder.filePath("server.db"); }

private:
    QStringList m_Options;
    QTemporaryDir m_DataFolder;
    QProcess m_Process;
};

}

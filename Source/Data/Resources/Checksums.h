#pragma once

#include "DateTime.h"
#include "Task.h"

#include <QHash>
#include <QString>

namespace OlvexApp {

/// The server's checksum of a media file: when it changes, the client downloads the file again.
struct ChecksumItem
{
    /// Below the media root.
    QString Addr;
    QString Hash;
    /// The time of the list that named the file.
    DateTime LastUpdated;
};

/// By address. The text has the list's time, in ticks, on its first line and "address:hash" on the others.
QHash<QString, ChecksumItem> ParseServerChecksums(const QString& text);

/// The checksums of a file in the client's cache.
struct LocalChecksum
{
    /// The server's checksum when the file was downloaded.
    QString Hash;
    /// The client's own checksum of the saved bytes. Empty if an earlier version of the client has saved
    /// them.
    QString Content;
};

/// By address, from lines of the form "address:hash:content".
QHash<QString, LocalChecksum> ParseLocalChecksums(const QString& text);

namespace RestAPI::Server {

/// `time` is the time of the newest checksums that the client has.
Task<QHash<QString, ChecksumItem>> Checksums(DateTime time);
/// The list as the server sends it.
Task<QByteArray> ChecksumsRaw(DateTime time);

}

}

#pragma once

#include "DateTime.h"
#include "Task.h"

#include <QHash>
#include <QString>

namespace OlvexApp {

/// What the server tells of a media file, so that clients know when to fetch it again.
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

/// What the client remembers of a file in its cache.
struct LocalChecksum
{
    /// The server's, of the file that was fetched.
    QString Hash;
    /// Of the bytes that were saved; empty where an earlier version saved them.
    QString Content;
};

/// By address, from lines of the form "address:hash:content".
QHash<QString, LocalChecksum> ParseLocalChecksums(const QString& text);

namespace RestAPI::Server {

/// `time` is that of the newest checksums which the client has.
Task<QHash<QString, ChecksumItem>> Checksums(DateTime time);
/// The list as the server sends it.
Task<QByteArray> ChecksumsRaw(DateTime time);

}

}

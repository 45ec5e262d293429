#pragma once

#include "Resources/Checksums.h"
#include "Task.h"

#include <functional>

namespace OlvexApp {

/// The media files that are kept on the device, and the checksums that tell which of them are current.
class ResourceCache : public Mortal
{
public:
    ResourceCache();

    /// Fetches the server's checksums. Those that it doesn't send come from the list in the client's assets.
    Task<> PrepareChecksums();

    /// The file that belongs to an address, whether or not it exists.
    QString GetCachedAddr(const QString& addr) const;

    const QHash<QString, ChecksumItem>& ServerChecksums() const { return m_ServerChecksums; }
    const QHash<QString, LocalChecksum>& LocalChecksums() const { return m_LocalChecksums; }

    /// Whether the file exists and is up to date.
    bool IsAssetInCache(const QString& addr) const;
    /// Whether the file was downloaded with the server's present checksum. True if the server has none for
    /// it.
    bool IsCacheUpdated(const QString& addr) const;

    /// Reads a file, on whatever thread. It throws when the file isn't as it was saved.
    std::function<QByteArray()> ReaderOf(const QString& addr) const;

    /// Keeps what was downloaded from an address. A failure is logged.
    Task<> Save(QString addr, QByteArray content);
    void Remove(const QString& addr);

private:
    void UpdateLocalChecksums(int);

    QString m_CacheDirectory;
    QString m_LocalChecksumsFile;
    QHash<QString, ChecksumItem> m_ServerChecksums;
    /// The checksums of the files in the cache.
    QHash<QString, LocalChecksum> m_LocalChecksums;
    bool m_LocalChecksumsIsDirty = false;
    Task<> m_Writing;
};

}

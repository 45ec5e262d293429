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

    /// Asks the server for its checksums. What it doesn't tell is taken from the list that the client brings
    /// along.
    Task<> PrepareChecksums();

    /// The file that belongs to an address, whether or not it exists.
    QString GetCachedAddr(const QString& addr) const;

    const QHash<QString, ChecksumItem>& ServerChecksums() const { return m_ServerChecksums; }
    const QHash<QString, LocalChecksum>& LocalChecksums() const { return m_LocalChecksums; }

    bool IsAssetInCache(const QString& addr) const;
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
    /// Of the files as they lie in the cache.
    QHash<QString, LocalChecksum> m_LocalChecksums;
    bool m_LocalChecksumsIsDirty = false;
    Task<> m_Writing;
};

}

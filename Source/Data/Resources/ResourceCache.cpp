/*
 * Keeps downloaded media files in one folder and tells which are current by comparing two tables:
 * the server's checksums, set by `PrepareChecksums`, and the local ones, read from a file in the
 * constructor. `Save` and `Remove` change the local table and mark it as dirty;
 * `UpdateLocalChecksums` writes it out in the background. Until `PrepareChecksums` has ended, the
 * server's table is empty: `IsCacheUpdated` is then true for every address, and `Save` records no
 * checksum.
 */
#include "Resources/ResourceCache.h"

#include "App.h"
#include "ApplicationPaths.h"
#include "HashUtil.h"
#include "InBackground.h"
#include "Settings/Assets.h"
#include "Settings/GlobalData.h"
#include "Storage/WholeFile.h"

#include <QFile>

namespace OlvexApp {

// Without the list, everything is fetched again.
static QHash<QString, LocalChecksum> ReadChecksums(const QString& path)
{
    try {
        return ParseLocalChecksums(QString::fromUtf8(WholeFile::Read(path)));
    } catch (const Exception&) {
        return {};
    }
}

static QByteArray FormatChecksums(const QHash<QString, LocalChecksum>& checksums)
{
    QString text;
    for (auto entry = checksums.begin(); entry != checksums.end(); ++entry)
        text += QStringList{entry.key(), entry->Hash, entry->Content}.join(':') + '\n';
    return text.toUtf8();
}

static QString HashOf(const QByteArray& content)
{
    return QString::number(HashUtil::Fnv64(std::span(content)));
}

// Each of these members needs the one before it, and they are initialised in the order of their
// declaration in the class, so that order must stay.
ResourceCache::ResourceCache()
    : m_CacheDirectory(ApplicationPaths::Data() + QStringLiteral("/rs_cache")),
      m_LocalChecksumsFile(m_CacheDirectory + QStringLiteral("/checksums.txt")),
      m_LocalChecksums(ReadChecksums(m_LocalChecksumsFile))
{
    App::OnEachSecond.Add({this, &ResourceCache::UpdateLocalChecksums});
}

Task<> ResourceCache::PrepareChecksums()
{
    auto checksums =
        ParseServerChecksums(QString::fromUtf8(Assets::Read(GlobalData::Get().ServerChecksumFallback)));
    // All items of one list carry the same time, so any of them will do.
    const DateTime time = checksums.isEmpty() ? DateTime() : checksums.begin()->LastUpdated;
    try {
        // Replaces the entries that both lists have. If the request throws, the list from the
        // assets stays as it is.
        checksums.insert(co_await RestAPI::Server::Checksums(time));
    } catch (const Exception& exception) {
        Log::Exception(exception);
    }
    m_ServerChecksums = std::move(checksums);
}

// The name consists only of digits, so no address can lead out of the folder.
QString ResourceCache::GetCachedAddr(const QString& addr) const
{
    return m_CacheDirectory + u'/' + QString::number(HashUtil::Fnv64(addr));
}

bool ResourceCache::IsAssetInCache(const QString& addr) const
{
    return IsCacheUpdated(addr) && QFile::exists(GetCachedAddr(addr));
}

bool ResourceCache::IsCacheUpdated(const QString& addr) const
{
    const auto server = m_ServerChecksums.find(addr);
    if (server == m_ServerChecksums.end()) return true;
    const auto local = m_LocalChecksums.find(addr);
    return local != m_LocalChecksums.end() && local->Hash == server->Hash;
}

std::function<QByteArray()> ResourceCache::ReaderOf(const QString& addr) const
{
    // Copies the path and the checksum, so the function can run on another thread without touching
    // the tables.
    return [path = GetCachedAddr(addr), saved = m_LocalChecksums.value(addr).Content] {
        const QByteArray content = WholeFile::Read(path);
        if (!saved.isEmpty() && saved != HashOf(content))
            throw Exception(QStringLiteral("%1 is damaged.").arg(path));
        return content;
    };
}

Task<> ResourceCache::Save(QString addr, QByteArray content)
{
    const auto write = [path = GetCachedAddr(addr), content] {
        WholeFile::Write(path, content);
        return HashOf(content);
    };
    QString saved;
    try {
        saved = co_await InBackground(write);
    } catch (const Exception& exception) {
        Log::Exception(exception);
        co_return;
    }
    const auto server = m_ServerChecksums.find(addr);
    // The file stays usable all the same: `IsCacheUpdated` is true for an address that the server
    // doesn't list.
    if (server == m_ServerChecksums.end()) {
        Log::Warning(QStringLiteral("checksum for resource does not exist in server checksums file -> ") +
                     addr);
        co_return;
    }
    m_LocalChecksums.insert(addr, {server->Hash, saved});
    m_LocalChecksumsIsDirty = true;
}

void ResourceCache::Remove(const QString& addr)
{
    QFile::remove(GetCachedAddr(addr));
    if (m_LocalChecksums.remove(addr)) m_LocalChecksumsIsDirty = true;
}

void ResourceCache::UpdateLocalChecksums(int)
{
    // Only one writing runs at a time. Changes made meanwhile stay marked and are written in a
    // later second, from a copy of the table that the other thread has for itself.
    if (!m_LocalChecksumsIsDirty || !m_Writing.IsDone()) return;
    m_LocalChecksumsIsDirty = false;
    m_Writing = InBackground([path = m_LocalChecksumsFile, checksums = m_LocalChecksums] {
        WholeFile::Write(path, FormatChecksums(checksums));
    });
    FireAndForget(m_Writing);
}

}

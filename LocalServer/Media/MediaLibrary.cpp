/*
 * Looks up media by address in several sources, of which the first that has the file wins, and
 * lists checksums for clients. Both methods must agree on which source goes first, or a client
 * would compare the hash of a file it never gets.
 */
#include "Media/MediaLibrary.h"

#include "Media/AssetBundles.h"
#include "Media/Pictures/PictureBook.h"
#include "Media/Voices/Announcer.h"

#include <QCryptographicHash>
#include <QDir>
#include <QDirIterator>

#include <map>
#include <ranges>

using namespace OlvexApp;

namespace LocalServer {

MediaLibrary::MediaLibrary(const QString& folder) : m_Folders{folder, QStringLiteral(":/media")} {}

HttpAnswer MediaLibrary::Find(const QString& address) const
{
    // `cleanPath` turns "a/../b" into "b", so such an address differs from its clean form. A
    // leading ".." or "/" survives the cleaning and needs its own test.
    if (QDir::cleanPath(address) != address || address.startsWith("..") || address.startsWith('/'))
        throw HttpRefusal(400, QStringLiteral("An address leads straight down from the media root."));
    for (const QString& folder : m_Folders) {
        QFile file(folder + '/' + address);
        if (QFileInfo(file).isFile() && file.open(QIODevice::ReadOnly)) return {.Body = file.readAll()};
    }
    const QByteArray bundle = AssetBundles::Read(address);
    if (!bundle.isEmpty()) return {.Body = bundle};
    // Pictures and voices hand over a maker in place of a finished body.
    if (const auto picture = PictureBook::Find(address)) return {.BodyMaker = picture};
    if (const auto voice = Announcer::Find(address)) return {.BodyMaker = voice};
    throw HttpRefusal(404, QStringLiteral("There is no such file."));
}

static QByteArray HashOf(const QString& path)
{
    QFile file(path);
    QCryptographicHash hash(QCryptographicHash::Sha1);
    // A file that can't be opened gets the hash of empty content.
    if (file.open(QIODevice::ReadOnly)) hash.addData(&file);
    return hash.result().toHex();
}

QByteArray MediaLibrary::Checksums(DateTime time) const
{
    std::map<QString, QByteArray> hashes;
    // Created files share one edition as their hash, so a new edition renews them all without
    // making any.
    for (const QString& address : PictureBook::Addresses()) hashes[address] = PictureBook::Edition;
    for (const QString& address : Announcer::Addresses()) hashes[address] = Announcer::Edition;
    // `Find` prefers the first folder, so its hashes replace the others.
    for (const QString& folder : m_Folders | std::views::reverse) {
        QDirIterator files(folder, QDir::Files, QDirIterator::Subdirectories);
        while (files.hasNext()) {
            const QString path = files.next();
            // Cuts off the folder and one slash: ":/media/avatars/captain.png" becomes
            // "avatars/captain.png".
            hashes[path.mid(folder.size() + 1)] = HashOf(path);
        }
    }
    QByteArray list = QByteArray::number(qlonglong(TicksOf(time))) + '\n';
    for (const auto& [address, hash] : hashes) list += address.toUtf8() + ':' + hash + '\n';
    return list;
}

}

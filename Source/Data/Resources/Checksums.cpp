/*
 * Reads the server's and the client's own lists of checksums into tables by address, and requests
 * the server's list. Both parsers share `ForEachEntry`, which skips empty lines and those that
 * start with `--`, and logs lines without a colon. When an address comes twice, the last line
 * counts.
 */
#include "Resources/Checksums.h"

#include "Log.h"
#include "Networking/RestAPI.h"

namespace OlvexApp {

template <class Visit>
static void ForEachEntry(QStringView text, Visit visit)
{
    int number = 0;
    for (QStringView line : text.tokenize(u'\n')) {
        ++number;
        if (line.endsWith(u'\r')) line.chop(1);
        if (line.trimmed().isEmpty() || line.startsWith(u"--")) continue;

        const auto fields = line.split(u':');
        if (fields.size() < 2) {
            Log::Warning(
                QStringLiteral("Skip line %1, incorrect format.\n%2").arg(QString::number(number), line));
            continue;
        }
        // `/a/b.png` and `a/b.png` give the same key.
        QStringView addr = fields[0];
        while (addr.startsWith(u'/')) addr = addr.sliced(1);
        visit(addr.toString(), fields);
    }
}

QHash<QString, ChecksumItem> ParseServerChecksums(const QString& text)
{
    const qsizetype firstLine = text.indexOf(u'\n');
    const DateTime time = DateTimeFromTicks(QStringView(text).left(firstLine).trimmed().toLongLong());
    QHash<QString, ChecksumItem> items;
    // A text of one line has no entries, and `sliced` needs a line end to start behind.
    if (firstLine < 0) return items;
    ForEachEntry(QStringView(text).sliced(firstLine + 1), [&](const QString& addr, const auto& fields) {
        items.insert(addr, {addr, fields[1].toString(), time});
    });
    return items;
}

QHash<QString, LocalChecksum> ParseLocalChecksums(const QString& text)
{
    QHash<QString, LocalChecksum> checksums;
    ForEachEntry(text, [&](const QString& addr, const auto& fields) {
        // A line without a third field gives an empty `Content`, which `ResourceCache::ReaderOf`
        // doesn't compare.
        checksums.insert(addr, {fields[1].toString(), fields.value(2).toString()});
    });
    return checksums;
}

Task<QHash<QString, ChecksumItem>> RestAPI::Server::Checksums(DateTime time)
{
    const Task<QByteArray> list = ChecksumsRaw(time);
    co_return ParseServerChecksums(QString::fromUtf8(co_await list));
}

Task<QByteArray> RestAPI::Server::ChecksumsRaw(DateTime time)
{
    return RequestRaw("GET", QStringLiteral("/api/v1/server/checksums?_=%1").arg(TicksOf(time)), {}, {});
}

}

/*
 * Serves media files by the part of the path after /media/, without asking for a login. The
 * content type follows from the file's name alone, and a Range header can cut the body down to one
 * part.
 */
#include "Endpoints/Endpoints.h"

#include <QMimeDatabase>
#include <QRegularExpression>

namespace LocalServer {

/// The part of a file in a Range header: "bytes=5-9", "bytes=5-" for all from byte 5 on, or "bytes=-5" for
/// the last 5.
static HttpAnswer PartOf(HttpAnswer whole, const QByteArray& range)
{
    static const QRegularExpression form(QStringLiteral("^bytes=(\\d*)-(\\d*)$"));
    const QRegularExpressionMatch wanted = form.match(QString::fromLatin1(range));
    const bool hasFirst = !wanted.captured(1).isEmpty();
    const bool hasLast = !wanted.captured(2).isEmpty();
    // Without a match both captures are empty, so a missing header, another unit or several
    // ranges, such as bytes=0-1,4-5, get the whole file.
    if (!hasFirst && !hasLast) return whole;

    const qint64 size = whole.Body.size();
    const qint64 number = wanted.captured(2).toLongLong();
    // Of 10 bytes, bytes=-5 starts at 5 and bytes=-50 at 0, while bytes=5-99 ends at 9.
    const qint64 first = hasFirst ? wanted.captured(1).toLongLong() : std::max<qint64>(0, size - number);
    const qint64 last = hasFirst && hasLast ? std::min(number, size - 1) : size - 1;
    const QByteArray end = '/' + QByteArray::number(size);
    // Nothing is left to send: bytes=10- of 10 bytes gives first 10 and last 9. The slash and the
    // size come from end.
    if (first > last) return {.Status = 416, .Headers = {{"Content-Range", "bytes *" + end}}};
    whole.Status = 206;
    whole.Headers.emplace_back("Content-Range",
                               "bytes " + QByteArray::number(first) + '-' + QByteArray::number(last) + end);
    whole.Body = whole.Body.sliced(first, last - first + 1);
    return whole;
}

void AddMediaEndpoints(Router& router, Game& game)
{
    // Static, because the handler still uses it after this function has returned.
    static const QByteArray root = "/media/";
    router.Get(root, [&](const HttpRequest& request) {
        const QString address = request.Path().sliced(root.size());
        const QMimeType type = QMimeDatabase().mimeTypeForFile(address, QMimeDatabase::MatchExtension);
        HttpAnswer answer = game.Media.Find(address);
        answer.ContentType = type.name().toUtf8();
        // Files that are made for the request are sent as a whole.
        return answer.BodyMaker ? answer : PartOf(std::move(answer), request.Header("Range"));
    });
}

}

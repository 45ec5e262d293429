/*
 * Reads the head of a request into its method, address and headers, and refuses what it can't read
 * by throwing an HttpRefusal. HttpConnection calls FromHead once the head is complete, then
 * BodySize to learn how many bytes still belong to the request.
 */
#include "Http/HttpRequest.h"

#include "Http/HttpAnswer.h"

namespace LocalServer {

static constexpr qsizetype LongestAddress = 8 * 1024;

HttpRequest HttpRequest::FromHead(const QByteArray& head)
{
    // Splits at the line feed alone; trimming each line removes the carriage return.
    QByteArrayList lines = head.trimmed().split('\n');
    // Two spaces in a row yield an empty fourth part, so such a line is refused.
    const QByteArrayList start = lines.takeFirst().trimmed().split(' ');
    if (start.size() != 3 || !start[2].startsWith("HTTP/1."))
        throw HttpRefusal(400, QStringLiteral("The first line isn't like \"GET /path HTTP/1.1\"."));
    if (start[1].size() > LongestAddress)
        throw HttpRefusal(414, QStringLiteral("An address may have %1 bytes.").arg(LongestAddress));

    // Without an address, "//path" would name a host.
    const QByteArray address = (start[1].startsWith('/') ? "http://localhost" : "") + start[1];
    HttpRequest request{.Method = start[0], .Url = QUrl::fromEncoded(address)};
    for (const QByteArray& line : lines) {
        const qsizetype colon = line.indexOf(':');
        // Covers both a missing colon (-1) and an empty name (0). Only the first colon counts:
        // "Host: a:80" gives "Host" and "a:80".
        if (colon < 1) throw HttpRefusal(400, QStringLiteral("\"%1\" is no header.").arg(line.trimmed()));
        request.Headers.emplace_back(line.first(colon), line.sliced(colon + 1).trimmed());
    }
    return request;
}

// Joins the values of a repeated header with commas, in their order, and is empty if there is
// none.
QByteArray HttpRequest::Header(QByteArrayView name) const
{
    QByteArray values;
    for (const auto& [key, value] : Headers)
        if (key.compare(name, Qt::CaseInsensitive) == 0)
            values = values.isEmpty() ? value : values + ", " + value;
    return values;
}

qint64 HttpRequest::BodySize() const
{
    if (!Header("Transfer-Encoding").isEmpty())
        throw HttpRefusal(411, QStringLiteral("The body needs a Content-Length, and no Transfer-Encoding."));
    const QByteArray length = Header("Content-Length");
    if (length.isEmpty()) return 0;
    bool isNumber = false;
    // Fails on numbers too big for 64 bits, and on a repeated header, which arrives here as "5,
    // 5".
    const qint64 size = length.toLongLong(&isNumber);
    if (!isNumber || size < 0)
        throw HttpRefusal(400, QStringLiteral("\"%1\" is no Content-Length.").arg(length));
    return size;
}

}

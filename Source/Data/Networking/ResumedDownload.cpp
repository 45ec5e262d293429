#include "Networking/ResumedDownload.h"

#include "FrameWait.h"
#include "Networking/HttpRequest.h"

#include <QFile>
#include <QNetworkReply>
#include <QTimer>

namespace OlvexApp {

static constexpr int PartialContent = 206;
static constexpr int RangeNotSatisfiable = 416;

/// As much as a frame can write without being late.
static constexpr qint64 MostBytesPerFrame = 1 << 20;

static int StatusOf(const QNetworkReply& reply)
{
    return reply.attribute(QNetworkRequest::HttpStatusCodeAttribute).toInt();
}

static std::shared_ptr<QNetworkReply> AskForRest(const QString& url, const QFile& file)
{
    // In a compressed answer, the rest would begin at another byte of the file.
    HttpHeaders headers{{"Cache-Control", "no-store, max-age=0"}, {"Accept-Encoding", "identity"}};
    if (file.exists()) headers["Range"] = QStringLiteral("bytes=%1-").arg(file.size());
    const auto reply = HttpRequest::Stream(url, MostBytesPerFrame, headers);
    QTimer::singleShot(std::chrono::seconds(HttpRequest::Timeout), reply.get(), &QNetworkReply::abort);
    return reply;
}

/// Appends the bytes that have come, and returns their number. If the server sends the whole file, the old
/// part is overwritten.
static qint64 Keep(QFile& file, QNetworkReply& reply)
{
    const int status = StatusOf(reply);
    if (status / 100 != 2 || !reply.isOpen()) return 0;
    const QIODevice::OpenMode mode = status == PartialContent ? QIODevice::Append : QIODevice::WriteOnly;
    if (!file.isOpen() && !file.open(mode)) throw Exception(file.errorString());
    const QByteArray bytes = reply.read(MostBytesPerFrame);
    if (file.write(bytes) != bytes.size() || !file.flush()) throw Exception(file.errorString());
    return bytes.size();
}

static float ProgressOf(const QFile& file, const QNetworkReply& reply)
{
    // "bytes 1000-4999/5000"
    const QByteArray size = reply.hasRawHeader("Content-Range")
                                ? reply.rawHeader("Content-Range").split('/').last()
                                : reply.rawHeader("Content-Length");
    return size.toLongLong() > 0 ? float(file.pos()) / float(size.toLongLong()) : 0;
}

Task<WebAnswer> ResumedDownload(QString url, QString path, Handler<float> onProgress, std::stop_token ct)
{
    QFile file(path);
    for (;;) {
        const auto reply = AskForRest(url, file);
        qint64 bytesRead = 0;
        for (;;) {
            const bool isComplete = reply->isFinished();
            const qint64 kept = Keep(file, *reply);
            bytesRead += kept;
            if (file.isOpen()) onProgress(ProgressOf(file, *reply));
            if (isComplete && kept == 0) break;
            co_await NextFrame();
            if (ct.stop_requested()) throw OperationCancelledException();
        }
        // The file was complete already, or has changed on the server. It is fetched from its beginning.
        if (StatusOf(*reply) != RangeNotSatisfiable || !file.exists())
            co_return WebAnswer::Of(*reply, bytesRead);
        file.remove();
    }
}

}

#include "Networking/ResumedDownload.h"

#include "Networking/HttpRequest.h"
#include "TaskHelper.h"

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
    // Packed once more for the way, the rest would begin at another byte.
    HttpHeaders headers{{"Cache-Control", "no-store, max-age=0"}, {"Accept-Encoding", "identity"}};
    if (file.exists()) headers["Range"] = QStringLiteral("bytes=%1-").arg(file.size());
    const auto reply = HttpRequest::Stream(url, MostBytesPerFrame, headers);
    QTimer::singleShot(std::chrono::seconds(HttpRequest::Timeout), reply.get(), &QNetworkReply::abort);
    return reply;
}

/// Puts what has come behind what was there, and tells how much it is. A server that sends the whole file
/// begins anew.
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

/// Of the whole file.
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
            co_await TaskHelper::Yield();
            if (ct.stop_requested()) throw OperationCancelledException();
        }
        // There may be no rest, or another file than before: it is fetched from its beginning.
        if (StatusOf(*reply) != RangeNotSatisfiable || !file.exists())
            co_return WebAnswer::Of(*reply, bytesRead);
        file.remove();
    }
}

}

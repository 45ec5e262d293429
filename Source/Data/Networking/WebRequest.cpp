#include "Networking/WebRequest.h"

#include "Networking/Network.h"

#include <QNetworkAccessManager>
#include <QNetworkReply>
#include <QTimer>

#include <archive.h>
#include <archive_entry.h>

#include <algorithm>
#include <memory>
#include <utility>

namespace OlvexApp {

namespace {

/// Can be read only once. Qt repeats a request whose connection drops before the answer, unless it cannot
/// rewind the body: the server would do twice what the player did once.
class OneWayBody : public QIODevice
{
public:
    explicit OneWayBody(QByteArray bytes) : m_Rest(std::move(bytes)) { open(ReadOnly); }

    bool isSequential() const override { return true; }
    bool reset() override { return false; }
    qint64 bytesAvailable() const override { return m_Rest.size() + QIODevice::bytesAvailable(); }

protected:
    qint64 readData(char* data, qint64 size) override
    {
        size = std::min<qint64>(size, m_Rest.size());
        std::copy_n(m_Rest.constData(), size, data);
        m_Rest.remove(0, size);
        return size;
    }
    qint64 writeData(const char*, qint64) override { return -1; }

private:
    QByteArray m_Rest;
};

}

static EWebRequestResult ResultOf(QNetworkReply::NetworkError error, int status)
{
    // Below the proxy's errors are those of the connection, above it those of the answer.
    const bool isCutOff =
        error != QNetworkReply::NoError && error < QNetworkReply::ProxyConnectionRefusedError;
    if (status == 0 || isCutOff || error == QNetworkReply::ContentReSendError)
        return EWebRequestResult::ConnectionError;
    if (status < 200 || status > 299) return EWebRequestResult::ProtocolError;
    return error == QNetworkReply::NoError ? EWebRequestResult::Success
                                           : EWebRequestResult::DataProcessingError;
}

/// An answer that doesn't say its length ends with its connection. Qt sometimes takes that for a break, and
/// tries in vain to send the request again.
static QNetworkReply::NetworkError ErrorOf(const QNetworkReply& reply)
{
    const bool endsWithConnection =
        !reply.hasRawHeader("Content-Length") && !reply.hasRawHeader("Transfer-Encoding");
    return reply.error() == QNetworkReply::ContentReSendError && endsWithConnection ? QNetworkReply::NoError
                                                                                    : reply.error();
}

/// When a connection breaks, Qt sometimes reports a part of the answer as a success.
static bool IsCutShort(const QNetworkReply& reply, qint64 received)
{
    return received < reply.header(QNetworkRequest::ContentLengthHeader).toLongLong();
}

WebAnswer WebAnswer::Of(QNetworkReply& reply, qint64 bytesRead)
{
    WebAnswer answer;
    answer.Status = reply.attribute(QNetworkRequest::HttpStatusCodeAttribute).toInt();
    answer.Result = ResultOf(ErrorOf(reply), answer.Status);
    answer.Error = reply.errorString();
    for (const auto& [name, value] : reply.rawHeaderPairs())
        answer.Headers.emplace(QString::fromUtf8(name), QString::fromUtf8(value));
    if (reply.isReadable()) answer.Body = reply.readAll();
    if (answer.Result == EWebRequestResult::Success && IsCutShort(reply, bytesRead + answer.Body.size())) {
        answer.Result = EWebRequestResult::ConnectionError;
        answer.Error = QStringLiteral("The answer was cut short.");
    }
    return answer;
}

/// In bytes. Otherwise a small answer could fill the device's memory.
static constexpr qsizetype MostDecompressed = 50'000'000;

/// If Qt decompressed the answer, half of one would look like a success.
static void Decompress(WebAnswer& answer)
{
    const auto encoding = answer.Headers.find("Content-Encoding");
    if (encoding == answer.Headers.end() || answer.Body.isEmpty()) return;
    if (!encoding->second.contains("gzip", Qt::CaseInsensitive)) return;

    const std::unique_ptr<archive, decltype(&archive_read_free)> reader(archive_read_new(),
                                                                        &archive_read_free);
    archive_read_support_filter_gzip(reader.get());
    archive_read_support_format_raw(reader.get());
    archive_read_support_format_empty(reader.get());
    const QByteArray compressed = std::exchange(answer.Body, {});
    archive_read_open_memory(reader.get(), compressed.constData(), compressed.size());

    archive_entry* entry = nullptr;
    const int result = archive_read_next_header(reader.get(), &entry);
    la_ssize_t size = result == ARCHIVE_EOF ? 0 : result;
    if (result == ARCHIVE_OK) {
        QByteArray block(64 * 1024, Qt::Uninitialized);
        while ((size = archive_read_data(reader.get(), block.data(), block.size())) > 0) {
            answer.Body.append(block.constData(), size);
            if (answer.Body.size() <= MostDecompressed) continue;
            answer.Body.clear();
            answer.Result = EWebRequestResult::DataProcessingError;
            answer.Error = QStringLiteral("The answer is too large.");
            return;
        }
    }
    if (size == 0 || answer.Result != EWebRequestResult::Success) return;
    answer.Result = EWebRequestResult::ConnectionError;
    answer.Error = QString::fromUtf8(archive_error_string(reader.get()));
}

Task<WebAnswer> WebRequest::Send(Network& network, std::chrono::milliseconds timeout) const
{
    QNetworkRequest head = Head;
    head.setHeader(QNetworkRequest::ContentLengthHeader, Body.size());
    head.setRawHeader("Accept-Encoding", "gzip");
    head.setAttribute(QNetworkRequest::DoNotBufferUploadDataAttribute, true);
    // A request on a connection of HTTP/2 that is just breaking is sometimes never sent.
    head.setAttribute(QNetworkRequest::Http2AllowedAttribute, false);
    head.setAttribute(QNetworkRequest::AutoDeleteReplyOnFinishAttribute, true);

    auto* const body = new OneWayBody(Body);
    QNetworkReply* const reply = network.Manager().sendCustomRequest(head, Method, body);
    body->setParent(reply);
    // Qt's own time-out starts again with every byte.
    QTimer::singleShot(timeout, reply, &QNetworkReply::abort);

    const TaskSource<WebAnswer> answer;
    QObject::connect(reply, &QNetworkReply::finished, reply, [=] {
        WebAnswer result = WebAnswer::Of(*reply);
        Decompress(result);
        answer.SetResult(std::move(result));
    });
    return answer.GetTask();
}

}

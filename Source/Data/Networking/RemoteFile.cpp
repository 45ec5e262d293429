#include "Networking/RemoteFile.h"

#include "Networking/HttpRequest.h"

#include <QCoreApplication>
#include <QNetworkReply>
#include <QPointer>
#include <QTimer>

#include <condition_variable>
#include <mutex>

namespace OlvexApp {

static constexpr qint64 PartSize = 256 * 1024;

/// The parts that have come so far. The reader's thread and the main thread share them.
struct RemoteFile::Parts
{
    static constexpr qint64 None = -1;

    /// Empty behind the file's end.
    QByteArray WaitFor(qint64 part)
    {
        std::unique_lock lock(Lock);
        const qint64 ahead = Size == None ? 0 : 2;
        for (qint64 next = part; next <= part + ahead; ++next) Ask(next);
        Awaited = part;
        IsChanged.wait(lock, [&] { return IsOver || Known.contains(part) || IsBehindEnd(part); });
        Awaited = None;
        return IsOver || IsBehindEnd(part) ? QByteArray() : Known.at(part);
    }

    qint64 WaitForSize()
    {
        if (IsSizeUnknown()) WaitFor(0);
        const std::lock_guard lock(Lock);
        return IsOver ? 0 : Size;
    }

    bool IsSizeUnknown()
    {
        const std::lock_guard lock(Lock);
        return Size == None;
    }
    bool IsBehindEnd(qint64 part) const { return Size != None && part * PartSize >= Size; }

    void Ask(qint64 part)
    {
        if (IsOver || IsBehindEnd(part) || Known.contains(part)) return;
        const auto fetch = [file = File, part] {
            if (file) file->Fetch(part);
        };
        QMetaObject::invokeMethod(qApp, fetch, Qt::QueuedConnection);
    }

    /// A long video doesn't fit into a phone's memory: the part that is farthest away is dropped.
    void Keep(qint64 part, const QByteArray& bytes)
    {
        constexpr std::size_t most = 64;
        Known[part] = bytes;
        if (Known.size() <= most) return;
        const qint64 first = Known.begin()->first;
        const qint64 last = Known.rbegin()->first;
        Known.erase(part - first > last - part ? first : last);
    }

    void End()
    {
        const std::lock_guard lock(Lock);
        IsOver = true;
        IsChanged.notify_all();
    }

    /// Used only on the main thread.
    QPointer<RemoteFile> File;
    std::mutex Lock;
    std::condition_variable IsChanged;
    std::map<qint64, QByteArray> Known;
    qint64 Size = None;
    qint64 Awaited = None;
    bool IsOver = false;
};

class RemoteFile::PartsReader : public QIODevice
{
public:
    explicit PartsReader(std::shared_ptr<Parts> parts) : m_Parts(std::move(parts))
    {
        open(ReadOnly | Unbuffered);
    }

    qint64 size() const override { return m_Parts->WaitForSize(); }

protected:
    qint64 readData(char* data, qint64 most) override
    {
        const QByteArray part = m_Parts->WaitFor(pos() / PartSize);
        const qint64 begin = pos() % PartSize;
        const qint64 count = std::clamp<qint64>(part.size() - begin, 0, most);
        std::copy_n(part.constData() + begin, count, data);
        return count;
    }
    qint64 writeData(const char*, qint64) override { return -1; }

private:
    const std::shared_ptr<Parts> m_Parts;
};

RemoteFile::RemoteFile(const QString& url) : m_Url(url), m_Parts(std::make_shared<Parts>())
{
    m_Parts->File = this;
}

RemoteFile::~RemoteFile() { m_Parts->End(); }

std::unique_ptr<QIODevice> RemoteFile::Reader() const { return std::make_unique<PartsReader>(m_Parts); }

void RemoteFile::Fetch(qint64 part)
{
    if (m_Replies.contains(part)) return;
    const qint64 from = part * PartSize;
    const QString range = QStringLiteral("bytes=%1-%2").arg(from).arg(from + PartSize - 1);
    // In a compressed answer, a range would begin at another byte of the file.
    const HttpHeaders headers{{"Range", range}, {"Accept-Encoding", "identity"}};
    constexpr qint64 allOfIt = 0;
    const auto reply = HttpRequest::Stream(m_Url, allOfIt, headers);
    // Each byte that comes restarts the timeout, so a slow connection is enough.
    auto* const patience = new QTimer(reply.get());
    patience->setSingleShot(true);
    patience->callOnTimeout(reply.get(), &QNetworkReply::abort);
    connect(reply.get(), &QNetworkReply::readyRead, patience, qOverload<>(&QTimer::start));
    patience->start(std::chrono::seconds(HttpRequest::Timeout));
    connect(
        reply.get(), &QNetworkReply::finished, this, [=, this] { Take(part); }, Qt::QueuedConnection);
    m_Replies.emplace(part, reply);
}

/// The size of the whole file, which follows the range: "bytes 0-99/1000".
static qint64 SizeOf(const WebAnswer& answer)
{
    const auto range = answer.Headers.find(QStringLiteral("Content-Range"));
    return range == answer.Headers.end() ? 0 : range->second.section(u'/', 1).toLongLong();
}

void RemoteFile::Take(qint64 part)
{
    constexpr int partialContent = 206;
    constexpr int patience = 3;
    const auto reply = m_Replies.extract(part);
    const WebAnswer answer = WebAnswer::Of(*reply.mapped());
    std::unique_lock lock(m_Parts->Lock);
    if (answer.Result == EWebRequestResult::Success) {
        m_Failures = 0;
        if (answer.Status == partialContent) {
            m_Parts->Size = SizeOf(answer);
            m_Parts->Keep(part, answer.Body);
        } else {
            // This server ignores ranges and sends the whole file.
            m_Parts->Size = answer.Body.size();
            for (qint64 from = 0; from < answer.Body.size(); from += PartSize)
                m_Parts->Known[from / PartSize] = answer.Body.mid(from, PartSize);
        }
        m_Parts->IsChanged.notify_all();
        return;
    }

    // The reader doesn't wait for this part yet. It asks for the part again when it needs it.
    if (m_Parts->Awaited != part) return;
    if (answer.Result == EWebRequestResult::ConnectionError && ++m_Failures < patience)
        return QTimer::singleShot(std::chrono::seconds(1), this, [=, this] { Fetch(part); });
    lock.unlock();
    m_Parts->End();
    emit failed(answer.Error);
}

}

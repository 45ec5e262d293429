#pragma once

#include <QObject>
#include <QString>

#include <map>
#include <memory>

class QIODevice;
class QNetworkReply;

namespace OlvexApp {

/// A public file of a server that can be read before all of it has come. Only the parts around the reader's
/// position are fetched. Reading blocks until they have come, so do it on another thread. When the file
/// object is destroyed or the file can't be fetched, the reader reaches its end.
class RemoteFile : public QObject
{
    Q_OBJECT

public:
    explicit RemoteFile(const QString& url);
    ~RemoteFile() override;

    std::unique_ptr<QIODevice> Reader() const;

signals:
    void failed(const QString& reason);

private:
    struct Parts;
    class PartsReader;

    void Fetch(qint64 part);
    void Take(qint64 part);

    const QString m_Url;
    const std::shared_ptr<Parts> m_Parts;
    std::map<qint64, std::shared_ptr<QNetworkReply>> m_Replies;
    int m_Failures = 0;
};

}

#pragma once

#include <QObject>
#include <QString>

#include <map>
#include <memory>

class QIODevice;
class QNetworkReply;

namespace OlvexApp {

/// A public file of a server that is read before all of it has come. It is fetched part by part, where its
/// reader is. Reading waits for the server, so it belongs on another thread. When the file goes, or can't be
/// fetched, its reader finds an end.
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

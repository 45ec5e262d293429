#pragma once

#include <QNetworkRequest>
#include <QObject>

namespace OlvexApp {

/// Carries texts between the client and a hub, in order.
class HubTransport : public QObject
{
    Q_OBJECT

public:
    virtual void Open(const QNetworkRequest& request) = 0;
    virtual void SendText(const QByteArray& text) = 0;
    /// Takes leave of the hub, then deletes the object. What was sent before still arrives, unless the game
    /// is closed first.
    virtual void Leave() = 0;

signals:
    void opened();
    /// A text, or a part of one. An empty one only shows that the hub is there.
    void received(const QByteArray& content);
    void closed(const QString& reason);
};

}

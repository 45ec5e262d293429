#pragma once

#include <QObject>

class QNetworkAccessManager;

namespace OlvexApp {

/// Connections that requests share.
class Network : public QObject
{
public:
    Network() { RenewConnections(); }

    /// Sends the next request. Ask for it each time.
    QNetworkAccessManager& Manager() { return *m_Manager; }

    /// Gives new connections to all further requests. Those that are under way keep theirs.
    void RenewConnections();

private:
    QNetworkAccessManager* m_Manager = nullptr;
};

}

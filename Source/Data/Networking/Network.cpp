#include "Networking/Network.h"

#include <QNetworkAccessManager>
#include <QNetworkReply>

namespace OlvexApp {

static void DeleteWhenIdle(QNetworkAccessManager* manager)
{
    const auto deleteIfIdle = [=] {
        if (!manager->findChild<QNetworkReply*>()) manager->deleteLater();
    };
    for (const QNetworkReply* const reply : manager->findChildren<QNetworkReply*>())
        QObject::connect(reply, &QObject::destroyed, manager, deleteIfIdle);
    deleteIfIdle();
}

void Network::RenewConnections()
{
    if (m_Manager) DeleteWhenIdle(m_Manager);
    m_Manager = new QNetworkAccessManager(this);
    // If Qt followed redirects itself, it would send the player's token to the new address too, and would
    // request a moved file twice.
    m_Manager->setRedirectPolicy(QNetworkRequest::ManualRedirectPolicy);
}

}

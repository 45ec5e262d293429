#include "Networking/Network.h"

#include <QNetworkAccessManager>
#include <QNetworkCookie>
#include <QNetworkCookieJar>
#include <QNetworkReply>

namespace OlvexApp {

/// Otherwise Qt would send the cookies of one player or connection with the next one's requests.
class NoCookies : public QNetworkCookieJar
{
public:
    QList<QNetworkCookie> cookiesForUrl(const QUrl&) const override { return {}; }
    bool setCookiesFromUrl(const QList<QNetworkCookie>&, const QUrl&) override { return false; }
};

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
    m_Manager->setCookieJar(new NoCookies);
    // If Qt followed redirects itself, it would send the player's token to the new address too, and would
    // request a moved file twice.
    m_Manager->setRedirectPolicy(QNetworkRequest::ManualRedirectPolicy);
}

}

#include "Events/Partners/PartnerSites.h"

#include "Events/OutsideLinks.h"
#include "Networking/RemoteConfig.h"

#include <QDesktopServices>
#include <QUrl>

namespace OlvexApp::PartnerSites {

void OpenFilimo()
{
    OutsideLinks::Open(RemoteConfig::GetString(QStringLiteral("link-filimo"),
                                               QStringLiteral("https://films.olvex.example/")));
}

void OpenDigiKala()
{
    QDesktopServices::openUrl(QUrl(RemoteConfig::GetString(
        QStringLiteral("link-digikala"), QStringLiteral("https://partner-shop.olvex.example/"))));
}

}

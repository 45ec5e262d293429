/*
 * Reads a partner's address from the remote config at each call; only `OpenFilimo` goes through
 * `OutsideLinks`, which signals the absence first.
 */
#include "Events/Partners/PartnerSites.h"

#include "Events/OutsideLinks.h"
#include "Networking/RemoteConfig.h"

#include <QDesktopServices>
#include <QUrl>

namespace OlvexApp::PartnerSites {

void OpenFilimo() { OutsideLinks::Open(RemoteConfig::GetLink(QStringLiteral("link-filimo"))); }

void OpenDigiKala()
{
    QDesktopServices::openUrl(QUrl(RemoteConfig::GetLink(QStringLiteral("link-digikala"))));
}

}

#include "Events/Partners/PartnerSites.h"

#include "App.h"
#include "Networking/RemoteConfig.h"

#include <QDesktopServices>
#include <QUrl>

namespace OlvexApp::PartnerSites {

static void Open(const char* link, const char* fallback)
{
    QDesktopServices::openUrl(
        QUrl(RemoteConfig::GetString(QString::fromLatin1(link), QString::fromLatin1(fallback))));
}

void OpenFilimo()
{
    App::SignalStartingBackgroundActivity();
    Open("link-filimo", "https://films.olvex.example/");
}

void OpenDigiKala() { Open("link-digikala", "https://partner-shop.olvex.example/"); }

}

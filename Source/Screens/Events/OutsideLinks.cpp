/*
 * Hands addresses to the browser and reads the video's one from the remote config.
 */
#include "Events/OutsideLinks.h"

#include "App.h"
#include "Networking/RemoteConfig.h"

#include <QDesktopServices>
#include <QUrl>

namespace OlvexApp::OutsideLinks {

void Open(const QString& address)
{
    // Comes first, since the browser can push the app into the background.
    App::SignalStartingBackgroundActivity();
    QDesktopServices::openUrl(QUrl(address));
}

QString WatchVideo() { return RemoteConfig::GetString(QStringLiteral("olvexshow-watch-video")); }

}

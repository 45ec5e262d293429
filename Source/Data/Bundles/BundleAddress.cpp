/*
 * Builds the address of a file in this platform's bundle folder; all platforms but iOS share the
 * Android one.
 */
#include "Bundles/BundleAddress.h"

#include "Networking/RemoteAddress.h"

namespace OlvexApp::BundleAddress {

#ifdef Q_OS_IOS
static const QString PlatformPath = QStringLiteral("iOS");
#else
static const QString PlatformPath = QStringLiteral("Android");
#endif

QString FileAddress(const QString& fileName)
{
    return RemoteAddress::Media() + "AssetBundles/" + PlatformPath + u'/' + fileName;
}

}

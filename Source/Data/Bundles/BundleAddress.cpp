#include "Bundles/BundleAddress.h"

#include "Exceptions.h"
#include "Networking/RemoteAddress.h"

#include <QRegularExpression>

namespace OlvexApp::BundleAddress {

#ifdef Q_OS_IOS
static const QString PlatformPath = QStringLiteral("iOS");
#else
static const QString PlatformPath = QStringLiteral("Android");
#endif

QString FileAddress(const QString& fileName)
{
    static const QRegularExpression plainName(QStringLiteral("\\A\\w[\\w.-]*\\z"));
    if (!plainName.match(fileName).hasMatch())
        throw Exception(QStringLiteral("'%1' is no plain name of a file.").arg(fileName));
    return RemoteAddress::Media() + "AssetBundles/" + PlatformPath + u'/' + fileName;
}

}

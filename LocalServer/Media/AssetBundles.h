#pragma once

#include <QByteArray>
#include <QString>

namespace LocalServer::AssetBundles {

/// The name of the present manifest. It changes whenever a bundle does.
QString ManifestFileName();

/// The manifest or bundle at an address such as "AssetBundles/Android/sounds_0123…", or nothing. Android and
/// iOS get the same files.
QByteArray Read(const QString& address);

}

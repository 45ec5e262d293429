#pragma once

#include <QByteArray>
#include <QString>

namespace LocalServer::AssetBundles {

/// The name of the present manifest. It follows from what the bundles hold.
QString ManifestFileName();

/// A manifest or a bundle at an address such as "AssetBundles/Android/sounds_0123…", or nothing. Phones of
/// all makers get the same ones.
QByteArray Read(const QString& address);

}

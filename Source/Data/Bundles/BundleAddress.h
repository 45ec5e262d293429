#pragma once

#include <QString>

namespace OlvexApp::BundleAddress {

/// The address of a manifest or a bundle. Throws when the name contains more than a file's name, such as a
/// folder.
QString FileAddress(const QString& fileName);

}

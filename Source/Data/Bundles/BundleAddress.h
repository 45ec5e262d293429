#pragma once

#include <QString>

namespace OlvexApp::BundleAddress {

/// The address of a manifest or a bundle. Throws for a name that is more than the name of a file.
QString FileAddress(const QString& fileName);

}

#pragma once

#include <QString>

namespace OlvexApp::BundleAddress {

/// The address of a manifest or a bundle.
QString FileAddress(const QString& fileName);

}

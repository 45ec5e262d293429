#pragma once

#include <QString>

namespace OlvexApp::CachedFile {

/// The place in the cache for the file of an address below the media root. When the file there is deleted,
/// the next use downloads it again.
QString PathOf(const QString& addr);

}

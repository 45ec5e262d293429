#pragma once

#include <QString>

namespace OlvexApp::CachedFile {

/// Where the file of an address below the media root is kept. Once it is gone, the server is asked again.
QString PathOf(const QString& addr);

}

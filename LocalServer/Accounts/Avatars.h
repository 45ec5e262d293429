#pragma once

#include "Account/Avatar.h"

#include <memory>
#include <vector>

namespace LocalServer {

/// The pictures that players may choose for themselves. Everybody has them all.
const std::vector<std::shared_ptr<OlvexApp::Avatar>>& Avatars();

}

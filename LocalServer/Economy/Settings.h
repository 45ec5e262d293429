#pragma once

#include "Economy/EconomySettingsDTO.h"

namespace LocalServer {

/// What a client must know of the numbers, beside the roads and the packs.
OlvexApp::EconomySettingsDTO EconomySettings();

}

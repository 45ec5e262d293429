#pragma once

#include "OrderedMap.h"

#include <QString>

namespace LocalServer {

/// Where players may come from: the names by number, in the order of the Persian alphabet.
const OlvexApp::OrderedMap<QString, QString>& Provinces();

}

#pragma once

#include <QRandomGenerator>

namespace OlvexApp {

/// The random generator of all code on the main thread. A test can seed it, to get the same numbers each
/// time.
QRandomGenerator& SharedRandom();

}

#pragma once

#include <QRandomGenerator>

namespace OlvexApp {

/// The one generator that everything on the main thread draws from. A test that seeds it knows what comes.
QRandomGenerator& SharedRandom();

}

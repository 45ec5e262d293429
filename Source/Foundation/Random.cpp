/*
 * Makes one generator, seeded by the system at first use, and hands out that same one.
 */
#include "Random.h"

namespace OlvexApp {

QRandomGenerator& SharedRandom()
{
    static QRandomGenerator generator = QRandomGenerator::securelySeeded();
    return generator;
}

}

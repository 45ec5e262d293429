/*
 * Gives each object, copies included, a life token of its own, which guards watch without owning
 * it.
 */
#include "Mortal.h"

namespace OlvexApp {

Mortal::Mortal() : m_Life(std::make_shared<char>()) {}

}

/*
 * Holds the compiled key lookup for QString and for int, which also serves enumerations.
 */
#include "OrderedMap.h"

namespace OlvexApp {

template class KeyPlaces<int>;
template class KeyPlaces<QString>;

}

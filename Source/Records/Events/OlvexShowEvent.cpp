/*
 * Picks the points for one type of contest, or 0 for a value without a case.
 */
#include "Events/OlvexShowEvent.h"

namespace OlvexApp {

int OlvexShowScore::Of(EOlvexShowEventType type) const
{
    // Without a default, compilers can warn about a type that has no case.
    switch (type) {
    case EOlvexShowEventType::Seasonal: return Seasonal;
    case EOlvexShowEventType::Weekly: return Weekly;
    case EOlvexShowEventType::WorldCupSeasonal: return WorldCupSeasonal;
    case EOlvexShowEventType::WorldCupWeekly: return WorldCupWeekly;
    }
    return 0;
}

}

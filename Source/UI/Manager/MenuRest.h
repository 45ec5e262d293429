#pragma once

namespace OlvexApp {

/// No menu comes in: what stands in the current one stays where it is.
bool IsMenuAtRest();

}

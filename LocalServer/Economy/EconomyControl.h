#pragma once

#include "Economy/Economies.h"
#include "Http/Router.h"
#include "Hubs/Hub.h"

namespace LocalServer {

/// Lets tests give players what they need.
void AddEconomyControl(Router& router, const Economies& economies, const Hub& appHub);

}

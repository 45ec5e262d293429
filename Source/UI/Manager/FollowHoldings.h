#pragma once

#include "Account/Holding.h"
#include "Component.h"
#include "EventHub.h"

namespace OlvexApp {

/// Draws a part of a screen again when the client has fetched something new in the background. A hidden one
/// is drawn by its own `OnEnabled`, when it is shown again.
template <class T>
void FollowHoldings(T* part, void (T::*draw)())
{
    const auto drawIfShown = [=](const HoldingsChangedEvent&) {
        if (part->IsActive()) (part->*draw)();
    };
    EventHub<HoldingsChangedEvent>::Subscribe({part, drawIfShown});
}

}

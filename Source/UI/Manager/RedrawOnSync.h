#pragma once

#include "Account/SyncedEntry.h"
#include "Component.h"
#include "EventHub.h"

namespace OlvexApp {

/// Draws a part of a screen again when the client has fetched something new in the background. A hidden one
/// has to draw itself when it is shown again. `draw` may run at any time, so it only shows the data and does
/// nothing else.
template <class T>
void RedrawOnSync(T* part, void (T::*draw)())
{
    const auto drawIfShown = [=](const DataSyncedEvent&) {
        if (part->IsActive()) (part->*draw)();
    };
    EventHub<DataSyncedEvent>::Subscribe({part, drawIfShown});
}

}

#pragma once

#include "Events/DraftEvent.h"

namespace OlvexApp {

/// The draft event of these days.
class DraftEventViewModel
{
public:
    /// None when it has gone.
    std::shared_ptr<DraftEvent> EventData;
};

}

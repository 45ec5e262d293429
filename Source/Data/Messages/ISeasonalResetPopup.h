#pragma once

#include "Task.h"

namespace OlvexApp {

/// The player has seen that the season began anew.
struct SeasonalResetInformedEvent
{};

/// Tells a player that the season began anew. The floor above sets `Current`.
class ISeasonalResetPopup
{
public:
    static inline ISeasonalResetPopup* Current = nullptr;

    virtual ~ISeasonalResetPopup() = default;
    /// Ends when the popup has closed.
    virtual Task<> Show(int trophies) = 0;
};

}

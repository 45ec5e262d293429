#pragma once

#include "Task.h"

namespace OlvexApp {

/// The player has read that a new season has begun.
struct SeasonalResetInformedEvent
{};

/// Tells a player that a new season has begun. The Screens library sets `Current`.
class ISeasonalResetPopup
{
public:
    static inline ISeasonalResetPopup* Current = nullptr;

    virtual ~ISeasonalResetPopup() = default;
    /// `trophies` is what the reset has left the player. Ends when the popup has closed.
    virtual Task<> Show(int trophies) = 0;
};

}

/*
 * Holds the side that the player supports and the fan counts of both sides.
 */
#pragma once

#include "DateTime.h"

#include <boost/describe.hpp>

#include <memory>
#include <optional>

namespace OlvexApp {

// The values count up from 0, so a new name in the middle would shift those after it.
BOOST_DEFINE_ENUM_CLASS(EFanSide, None, Hallenq, Zorvik)

struct FanSideStats
{
    int HallenqFanCount = 0;
    int ZorvikFanCount = 0;
};
BOOST_DESCRIBE_STRUCT(FanSideStats, (), (HallenqFanCount, ZorvikFanCount))

struct FanSideState
{
    /// None before the player has chosen.
    std::optional<EFanSide> SelectedSide{};
    std::optional<DateTime> SelectionDate{};
    bool IsEventEnabled = false;
    std::shared_ptr<FanSideStats> GlobalStats;
};
BOOST_DESCRIBE_STRUCT(FanSideState, (), (SelectedSide, SelectionDate, IsEventEnabled, GlobalStats))

}

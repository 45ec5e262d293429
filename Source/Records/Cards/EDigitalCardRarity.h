#pragma once

#include <boost/describe/enum.hpp>

namespace OlvexApp {

/// Counts from 0, unlike the rarity in JSON and in battles.
BOOST_DEFINE_ENUM_CLASS(EDigitalCardRarity, Basic, Advance, Premium, COUNT)

}

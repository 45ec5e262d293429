#pragma once

#include "Battle/BattleVocabulary.h"

#include <boost/describe/class.hpp>

#include <optional>

namespace OlvexApp {

/// A card with the numbers that it has in the match.
struct MatchModifiedCard
{
    int Id = 0;
    int Attack = 0;
    int Defense = 0;
    bool Exhausted = false;

    /// With its numbers in the catalogue. Throws for a card that the catalogue lacks.
    static MatchModifiedCard FromId(int id);
};
BOOST_DESCRIBE_STRUCT(MatchModifiedCard, (), (Id, Attack, Defense, Exhausted))

struct MatchSlotData
{
    std::optional<MatchModifiedCard> Card;

    static const MatchSlotData Empty;
};
BOOST_DESCRIBE_STRUCT(MatchSlotData, (), (Card))

inline const MatchSlotData MatchSlotData::Empty;

/// Nothing uses it yet.
namespace MatchSlotUtil {

bool IsSupportRow(EMatchSlot slot);
/// The goalkeeper has no neighbours.
bool IsNeighbor(EMatchSlot slot, EMatchSlot other, bool includeDiagonal);

}

}

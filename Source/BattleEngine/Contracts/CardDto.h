#pragma once

#include "Contracts/CardInfoDto.h"

namespace BattleEngine {

/// A card of a pile. Without its information it is hidden from the viewer.
struct CardDto
{
    int CardId = 0;
    CardZone Zone{};
    SharedCardInfo CardInfoDto;

    CardDto ToHiddenDto() const { return {CardId, Zone, nullptr}; }
    QString ToString() const;
};
BOOST_DESCRIBE_STRUCT(CardDto, (), (CardId, Zone, CardInfoDto))

/// A card that everybody sees: its information is always there.
struct ActiveCardDto : CardDto
{};
BOOST_DESCRIBE_STRUCT(ActiveCardDto, (CardDto), ())

}

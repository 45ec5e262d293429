#pragma once

#include "Contracts/CardInfoDto.h"

namespace BattleEngine {

/// A card of a battle, in whichever zone. `CardInfoDto` is null if the card is hidden from the viewer.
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

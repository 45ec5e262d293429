#pragma once

#include "Cards/DigitalCardItem.h"
#include "Economy/CardSetDTO.h"

/// What all screens about card packs share.
namespace OlvexApp::CardSets {

/// Of the player's economy. None for an unknown id.
std::shared_ptr<CardSetDtoExtended> Find(int id);

/// "Menu:Home:Packs:3:Opened", or of the shop, where gems pay.
void Report(const CardSetDtoExtended& pack, bool byGem, const char* event);

/// A tapped card is shown in large. One that the catalogue lacks opens nothing.
void Inspect(const DigitalCardItem* card);

}

#pragma once

#include "Cards/DigitalCardItem.h"
#include "Economy/CardSetDTO.h"

/// What all screens about card packs share.
namespace OlvexApp::CardSets {

/// A pack of the player's economy. None for an unknown id.
std::shared_ptr<CardSetDtoExtended> Find(int id);

/// Sends an analytics event: "Menu:Home:Packs:3:Opened" for the pack with the id 3, with "Shop" instead of
/// "Home" if `byGem`.
void Report(const CardSetDtoExtended& pack, bool byGem, const char* event);

/// Shows a tapped card enlarged. Does nothing if the catalogue lacks it.
void Inspect(const DigitalCardItem* card);

}

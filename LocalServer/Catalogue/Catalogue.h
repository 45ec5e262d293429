#pragma once

#include "Cards/DigitalCard.h"

#include <span>

/// The battle cards of the game. All their footballers are invented. Every club has eight: a goalkeeper, six
/// regular players and a star. After changing a card, run Benchmarks/Balance.
namespace LocalServer::Catalogue {

using OlvexApp::DigitalCard;

inline constexpr int DeckSize = 20;

/// In the order of their ids, which count up from 1.
std::span<const DigitalCard> Cards();
/// None when no card has the id.
const DigitalCard* FindCard(int id);

/// A simple deck: the regular players of three clubs, and the star and the goalkeeper of one of them.
/// Neighbouring numbers lead to different clubs.
std::vector<int> StarterDeck(int seed);
/// The cards with which every player begins.
inline std::vector<int> NewcomersDeck() { return StarterDeck(9); }

/// The card as battles know it. Every battle shares it.
BattleEngine::SharedCardInfo BattleInfo(int id);

}

#pragma once

#include "Cards/DigitalCard.h"

#include <span>

/// The battle cards of the game. All their footballers are invented. Every club has eight: a goalkeeper, six
/// regular players and a star.
namespace LocalServer::Catalogue {

using OlvexApp::DigitalCard;

inline constexpr int DeckSize = 20;

/// In the order of their ids, which count up from 1.
std::span<const DigitalCard> Cards();
/// None when no card has the id.
const DigitalCard* FindCard(int id);

/// What an account has at first: the regular players of three clubs, and the star and the goalkeeper of one
/// of them. Other accounts start with other clubs.
std::vector<int> StarterDeck(int accountId);
/// Everybody begins with the same cards.
inline std::vector<int> NewcomersDeck() { return StarterDeck(9); }

/// The card as battles know it. Every battle shares it.
BattleEngine::SharedCardInfo BattleInfo(int id);

}

/*
 * Draws cards from the top, which is the end of the list, and shuffles them by a seed.
 */
#include "Rules/Deck.h"

#include "Exceptions.h"
#include "Rules/Random.h"

namespace BattleEngine {

std::optional<CardDto> Deck::DrawACardForHand()
{
    if (IsEmpty()) return {};
    CardDto card = std::move(m_Cards.back());
    m_Cards.pop_back();
    return card;
}

std::optional<CardDto> Deck::PlayerRevealAndDrawACardForSkillFlip(const ActiveCardDto& card)
{
    if (IsEmpty() || m_Cards.back().CardId != card.CardId) return {};
    // The deck may not know its own top card, so missing info is taken from the revealed one. If
    // both lack it, the exception comes before the draw and the card stays in the deck.
    SharedCardInfo& info = m_Cards.back().CardInfoDto;
    if (!info) info = card.CardInfoDto;
    if (!info)
        throw OlvexApp::InvalidOperationException(
            QStringLiteral("Cannot convert Card to Active Card, no card info available."));
    return DrawACardForHand();
}

void Deck::Shuffle(int seed) { ShuffleList(m_Cards, seed); }

}

#include "Rules/Deck.h"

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
    auto drawn = DrawACardForHand();
    if (!drawn->CardInfoDto) drawn->CardInfoDto = card.CardInfoDto;
    return drawn;
}

void Deck::Shuffle(int seed) { ShuffleList(m_Cards, seed); }

}

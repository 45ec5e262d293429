#pragma once

#include "Rules/CardList.h"

namespace BattleEngine {

/// The cards drawn face up during a duel.
class SkillFlipCards : public CardList
{
public:
    explicit SkillFlipCards(const ActiveCardSetDto& cardSet)
        : CardList(CardZone::SkillFlipDrawn, {cardSet.Cards.begin(), cardSet.Cards.end()})
    {}

    ActiveCardSetDto ToDto() const;
};

}

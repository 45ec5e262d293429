#include "Rules/SkillFlipCards.h"

namespace BattleEngine {

ActiveCardSetDto SkillFlipCards::ToDto() const
{
    ActiveCardSetDto cardSet;
    cardSet.Cards.reserve(m_Cards.size());
    for (const CardDto& card : m_Cards) cardSet.Cards.push_back({card});
    return cardSet;
}

}

/*
 * Describes cards as text for people to read: the battle id first, then the card's values, traits
 * and ability.
 */
#include "Contracts/CardDto.h"

#include "EnumNames.h"

using namespace Qt::StringLiterals;
using OlvexApp::FlagNames;

namespace BattleEngine {

QString CardInfoDto::ToString() const
{
    // The leading space separates this text from the id that CardDto puts before it, as in
    // "CardId:5, Cost:2".
    QString text = u" Cost:%1, Attack:%2, Defense:%3, Assist:%4, PA:"_s.arg(DeployEnergyCost)
                       .arg(AttackValue)
                       .arg(DefenseValue)
                       .arg(AssistValue);
    text += FlagNames(PersonalAttribute);
    // Traits and ability get lines of their own, and none at all when absent.
    if (TraitTypes != TraitType::None) text += "\r\n\t\tTrait Types: "_L1 + FlagNames(TraitTypes);
    if (AbilityDto) text += "\r\n\t\t"_L1 + AbilityDto->ToString();
    return text;
}

QString CardDto::ToString() const
{
    return u"CardId:%1,"_s.arg(CardId) + (CardInfoDto ? CardInfoDto->ToString() : u" No Card Info exists"_s);
}

}

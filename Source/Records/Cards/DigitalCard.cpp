/*
 * Looks cards up in the current catalogue and derives their rarity, search name and picture
 * addresses. Catalogue entries are shared and constant, so `Get` gives out the entry itself, or a
 * changed copy when it is passed the battle's values. Without a catalogue, each lookup gives null.
 */
#include "Cards/DigitalCard.h"

#include "RichText.h"
#include "Unaccent.h"

#include <algorithm>

namespace OlvexApp {

BattleEngine::AbilityDto Ability::ToDto() const
{
    return {{Trigger, Energy},
            {Function,
             {TargetSelf, PositionalTarget, SelfRelativeTarget, OpponentRelativeTarget},
             Stat,
             DurationValue}};
}

std::shared_ptr<const DigitalCard> DigitalCard::Get(int id, const BattleEngine::CardInfoDto* battleCardInfo)
{
    const auto* const found = CurrentCatalogue ? CurrentCatalogue->Find(id) : nullptr;
    if (!found || !battleCardInfo) return found ? *found : nullptr;

    // Only the five values below come from the battle. The rest, such as the trait and the
    // abilities, stays the catalogue's.
    const auto card = std::make_shared<DigitalCard>(**found);
    card->Energy = battleCardInfo->DeployEnergyCost;
    card->Attack = battleCardInfo->AttackValue;
    card->Defense = battleCardInfo->DefenseValue;
    card->Assist = battleCardInfo->AssistValue;
    card->PersonalAttribute = battleCardInfo->PersonalAttribute;
    return card;
}

std::vector<std::shared_ptr<const DigitalCard>> DigitalCard::Get(const std::vector<int>& ids)
{
    std::vector<std::shared_ptr<const DigitalCard>> cards;
    // An unknown id adds null, so the results keep the positions of their ids.
    for (const int id : ids) cards.push_back(Get(id));
    return cards;
}

void DigitalCard::OnDeserialized()
{
    // Comes first, since the search name is made from the plain one.
    RichText::MakePlain(Name);
    NameUnaccent = StringHelper::Unaccent(Name);
}

EDigitalCardRarity DigitalCard::Rarity() const
{
    if (RarityInternal == 0) return EDigitalCardRarity::Advance;
    // 1 to 3 become 0 to 2, while 5 is cut to 3 and so becomes `Premium`.
    return EDigitalCardRarity(std::min(RarityInternal, int(EDigitalCardRarity::COUNT)) - 1);
}

QString DigitalCard::FigureImageAddr() const { return QStringLiteral("digital-figures/%1.png").arg(Id); }

QString DigitalCard::FigureMiniImageAddr() const
{
    return QStringLiteral("digital-figures-mini/%1.png").arg(Id);
}

QString DigitalCard::ClubImageAddr() const { return "clubs/" + Club + ".png"; }

QString DigitalCard::ToString() const { return QStringLiteral("[%1] ").arg(Id) + Name; }

}

/*
 * Finds the animation name for a redeemed card or pack: the rules are tried in their order, and a
 * fallback name is used if none gives one. A card's class is first turned into a single bit, so
 * that one rule can stand for several kinds of cards.
 */
#include "Bundles/RedeemAssetBundle.h"

#include "Cards/OtherCards.h"
#include "Cards/RoleCards.h"

#include <algorithm>

namespace OlvexApp {

template <class Kind>
static bool Is(const Card& card)
{
    // On a pointer, a failed `dynamic_cast` gives null and doesn't throw. Classes derived from
    // `Kind` count too.
    return dynamic_cast<const Kind*>(&card);
}

RedeemAssetBundle::ECardType RedeemAssetBundle::GetCardType(const Card& card)
{
    if (Is<CoachCard>(card)) return ECardType::Coach;
    if (Is<PlayerCard>(card)) return ECardType::Player;
    if (Is<JournalCard>(card)) return ECardType::Journal;
    if (Is<RefereeCard>(card)) return ECardType::Referee;
    if (Is<StadiumCard>(card)) return ECardType::Stadium;
    if (Is<StaffCard>(card)) return ECardType::Staff;
    if (Is<BoosterCard>(card)) return ECardType::Booster;
    // Has no bit in common with any kind, so such a card meets only rules for all kinds.
    return ECardType::None;
}

QString RedeemAssetBundle::GetSingleCardAnimationName(const Card& card) const
{
    // Null for cards without variations, which then meet only rules whose variation is `None`.
    const auto* const series = dynamic_cast<const IVariationCard*>(&card);
    const auto holds = [&](const CardToRedeemAnimationRelation& rule) {
        const bool isOfSeries =
            rule.Variation == ECardVariation::None || (series && series->GetVariation() == rule.Variation);
        // A rule for `RoleCard` has the value 1 | 2 = 3. A player card gives 3 & 2 = 2 and fits; a
        // journal gives 3 & 4 = 0 and doesn't.
        const bool isOfKind =
            rule.CardType == ECardType::None || (int(GetCardType(card)) & int(rule.CardType)) != 0;
        return isOfSeries && isOfKind && (!rule.MatchRarity || card.HasRarity(rule.Rarity));
    };
    const auto rule = std::ranges::find_if(SingleCardToRedeemAnimationRelations, holds);
    // A rule that holds but names no animation leads to the fallback; the rules after it aren't
    // tried.
    const bool isNamed =
        rule != SingleCardToRedeemAnimationRelations.end() && !rule->RedeemAnimationName.isEmpty();
    return isNamed ? rule->RedeemAnimationName : SingleFallbackRedeemAnimationName;
}

QString RedeemAssetBundle::GetMultiCardAnimationName(EMultiRedeemSubType subType) const
{
    for (const auto& [type, animation] : MultiRedeemAnimationRelations)
        if (type == subType) return animation;
    return MultiFallbackRedeemAnimationName;
}

QStringList RedeemAssetBundle::GetAllRedeemAnimationNames() const
{
    QStringList names{SingleFallbackRedeemAnimationName, MultiFallbackRedeemAnimationName};
    for (const auto& rule : SingleCardToRedeemAnimationRelations) names << rule.RedeemAnimationName;
    for (const auto& [type, animation] : MultiRedeemAnimationRelations) names << animation;
    names.removeDuplicates();
    // Rules may have no name. For Qt, a null string equals an empty one, so both are removed.
    names.removeAll(QString());
    return names;
}

}

/*
 * Builds the name, description and pictures of a card pack. Texts and pictures are looked up by
 * the pack's tier and its index within the tier. A tutorial override wins for the name, the
 * description and the emblem where it has a value.
 */
#include "Cards/PackFace.h"

#include "Log.h"
#include "Settings/Assets.h"
#include "Settings/GlobalData.h"
#include "Texts/StringHelper.h"
#include "Texts/StringIds.h"

namespace OlvexApp {

static QString EmblemOf(const CardSetDtoExtended& pack, const GlobalData::SpritesData::CardTierSprites& tier)
{
    if (pack.TutorialOverride && !pack.TutorialOverride->Icon.isEmpty()) return pack.TutorialOverride->Icon;
    const auto& emblems = tier.CardSetIcons;
    return pack.SetIndex < int(emblems.size()) ? emblems[std::size_t(pack.SetIndex)] : QString();
}

PackFace PackFace::Of(const CardSetDtoExtended& pack)
{
    const auto& tiers = GlobalData::Get().Sprites.TierCardSets;
    // A tier past the last one borrows the pictures of the last: with 3 tiers, index 5 uses entry
    // 2, while `face.Tier` keeps the 5.
    const auto& tier = tiers.at(std::min(std::size_t(pack.TierIndex), tiers.size() - 1));
    const QString emblem = EmblemOf(pack, tier);
    if (emblem.isEmpty())
        Log::Warning(QStringLiteral("Card pack %1 has no picture of its own.").arg(pack.Id));

    PackFace face;
    face.Tier = pack.TierIndex;
    // The server may have more packs than texts about them.
    face.Name = StringHelper::Translate(StringIds::CardPackName(pack.TierIndex + 1, pack.SetIndex + 1),
                                        StringHelper::Translate(QStringLiteral("reward_name_card_pack")));
    const QString description = StringIds::CardPackDescription(pack.TierIndex + 1, pack.SetIndex + 1);
    face.Description = StringHelper::Translate(description);
    // A result equal to the key means that there is no text, and players would see the raw key.
    if (face.Description == description) face.Description.clear();
    if (const auto& tutorial = pack.TutorialOverride) {
        if (!tutorial->SetName.isEmpty()) face.Name = tutorial->SetName;
        if (!tutorial->Description.isEmpty()) face.Description = tutorial->Description;
    }
    face.Pouch = Assets::Url(tier.CardSetPack);
    face.Strip = Assets::Url(tier.AnimationPackMaterial);
    if (!emblem.isEmpty()) face.Emblem = Assets::Url(emblem);
    return face;
}

}

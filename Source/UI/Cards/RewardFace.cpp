/*
 * Turns a type, an amount and an item id into what QML shows for a reward. The general name, icon
 * and frame of the type come first; for a card or a pack, details of the item then replace some of
 * them.
 */
#include "Cards/RewardFace.h"

#include "Account/UserProfile.h"
#include "Economy/RewardLib.h"
#include "Settings/Assets.h"
#include "Settings/GlobalData.h"
#include "Texts/StringHelper.h"
#include "Widgets/RewardRarityPageHelper.h"

namespace OlvexApp {

// An unknown id still shows a card, an empty one of `RarityInternal` 1, and keeps the name of the
// reward type.
static void ShowCard(RewardFace& face, int id)
{
    const auto card = DigitalCard::Get(id);
    if (!card) Log::Error(QStringLiteral("[RewardFace] There is no card %1.").arg(id));
    const DigitalCard& shown = card ? *card : DigitalCard{.RarityInternal = 1};
    face.IsCard = true;
    face.Card = CardFace::Of(CardFace::InfoOf(shown), card.get());
    face.Frame = face.Card.Rarity;
    if (card) face.Name = card->Name;
}

static void ShowPack(RewardFace& face, int id)
{
    const auto& packs = UserProfile::Current()->Economy->CardSets;
    const auto pack = std::ranges::find(packs, id, &CardSetDtoExtended::Id);
    // Leaves `IsPack` false, so the face keeps the name and icon of the type.
    if (pack == packs.end())
        return Log::Error(QStringLiteral("[RewardFace] There is no card pack %1.").arg(id));
    face.IsPack = true;
    face.Pack = PackFace::Of(**pack);
    face.Name = face.Pack.Name;
}

RewardFace RewardFace::Of(ERewardType type, int amount, int item)
{
    const RewardLib::Item* const info = RewardLib::Get().GetRewardInfo(type);
    if (!info) Log::Error(QStringLiteral("[RewardFace] There is no reward of type %1.").arg(int(type)));
    RewardFace face;
    face.Icon = Assets::Url(info ? info->Icon : GlobalData::Get().Sprites.FallbackIcon);
    if (info) face.Name = StringHelper::Translate(info->NameKey);
    face.Amount = type == ERewardType::Instant ? StringHelper::GetInstantRewardAmountText(amount)
                                               : QStringLiteral("x%1").arg(amount);
    // Must come before `ShowCard`, which replaces it by the card's rarity.
    face.Frame = RewardRarityPageHelper::GetPage(type);
    if (type == ERewardType::SingleCard) ShowCard(face, item);
    if (type == ERewardType::CardPack) ShowPack(face, item);
    return face;
}

}

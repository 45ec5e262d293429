/*
 * Builds what is printed on a card from the data of a battle, and fills the gaps from the
 * catalogue. `InfoOf` goes the other way and makes battle data from a catalogue card, so that `Of`
 * also serves cards outside a battle.
 */
#include "Cards/CardFace.h"

#include "Cards/CardIcons.h"
#include "Rules/AbilityUtils.h"
#include "Settings/Assets.h"
#include "Settings/GlobalData.h"

namespace OlvexApp {

CardFace CardFace::Of(const BattleEngine::CardInfoDto& info, const DigitalCard* card)
{
    // Takes the place of a missing catalogue card, so that the lines below need no null checks.
    const DigitalCard unknown{.Id = info.DigitalCardId, .RarityInternal = 1};
    const DigitalCard& printed = card ? *card : unknown;
    const auto& footballer = info.FootballerMetaDataDto;

    CardFace face;
    face.Name = footballer.DisplayName.isEmpty() ? printed.Name : footballer.DisplayName;
    face.Energy = info.DeployEnergyCost;
    // A positive rarity counts from 1, so 3 becomes 2. Otherwise the catalogue's rarity is used.
    // The clamp keeps either within the enum.
    const int rarity = int(footballer.CardRarity);
    face.Rarity =
        std::clamp(rarity > 0 ? rarity - 1 : int(printed.Rarity()), 0, int(EDigitalCardRarity::COUNT) - 1);
    face.AttributeIcon = CardIcons::Of(info.PersonalAttribute);
    // Without an ability its icons stay empty, and `HasAbilities` then depends on the trait alone.
    if (const auto& ability = info.AbilityDto) {
        const auto& [type, targeting, amount, rounds] = ability->AbilityFunctionDto;
        face.FunctionIcon = CardIcons::Of(type);
        face.TriggerIcon = CardIcons::Of(ability->AbilityTriggerDto.Type);
        face.FormationIcon = CardIcons::Of(targeting);
        face.IsBeneficial = BattleEngine::AbilityUtils::IsFunctionBeneficial(type, targeting.TargetsMyTeam);
    }
    face.TraitIcon = CardIcons::Of(info.TraitTypes);
    face.Figure = printed.FigureImageAddr();
    face.SmallFigure = printed.FigureMiniImageAddr();
    if (!printed.Club.isEmpty()) face.Club = printed.ClubImageAddr();
    return face;
}

BattleEngine::CardInfoDto CardFace::InfoOf(const DigitalCard& card)
{
    BattleEngine::CardInfoDto info{
        card.Id, card.PersonalAttribute, card.Energy, card.Attack, card.Defense, card.Assist, card.Trait};
    // The battle data holds a single ability, so only the first is carried over.
    if (card.HasAbility()) info.AbilityDto = card.Abilities.front().ToDto();
    return info;
}

QUrl CardFace::UnknownClub() const { return Assets::Url(GlobalData::Get().Sprites.FallbackIcon); }
QUrl CardFace::UnknownFigure() const { return Assets::Url(GlobalData::Get().Sprites.FallbackFigure); }

}

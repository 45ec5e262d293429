/*
 * Builds active and deployed cards from plain card data. Each path first refuses data without card
 * info, then makes the card and gives it the ability described there. A deployed card gets its
 * effects at the end, either a counter chosen by the ability's trigger or the effects stored with
 * it.
 */
#include "Rules/CardFactory.h"

#include "Exceptions.h"
#include "Rules/Ability.h"

namespace BattleEngine {

namespace {

void DemandCardInfo(const CardDto& card, const char* kind)
{
    // The code after this check reads the card info without testing it again.
    if (!card.CardInfoDto)
        throw OlvexApp::InvalidOperationException(
            QStringLiteral("Cannot convert Card to %1 Card, no card info available.")
                .arg(QLatin1String(kind)));
}

}

std::unique_ptr<ActiveCard> CardFactory::CreateActiveCard(const CardDto& card, Player& owner)
{
    DemandCardInfo(card, "Active");
    auto active = std::make_unique<ActiveCard>(card, owner);
    GiveAbility(*active);
    return active;
}

std::shared_ptr<DeployedCard> CardFactory::CreateFreshDeployedCard(const CardDto& card, Player& owner,
                                                                   Slot& slot)
{
    auto deployed = CreateDeployedCard(card, owner, slot);
    if (const auto& ability = card.CardInfoDto->AbilityDto)
        deployed->m_Effects.CreateNewEffectsByTrigger(ability->AbilityTriggerDto.Type);
    return deployed;
}

std::shared_ptr<DeployedCard> CardFactory::CreateExistingDeployedCard(const DeployedCardDto& card,
                                                                      Player& owner, Slot& slot)
{
    // Without stored effects the card is treated as newly played, so its counter starts afresh.
    // Stored effects that are present but empty are taken as they are, and no counter is added.
    if (!card.DeployedCardEffectsDto) return CreateFreshDeployedCard(card, owner, slot);

    auto deployed = CreateDeployedCard(card, owner, slot);
    deployed->m_Effects.CreateExistingEffects(*card.DeployedCardEffectsDto);
    return deployed;
}

std::shared_ptr<DeployedCard> CardFactory::CreateDeployedCard(const CardDto& card, Player& owner, Slot& slot)
{
    DemandCardInfo(card, "Deployed");
    auto deployed = std::make_shared<DeployedCard>(card, owner, slot);
    GiveAbility(*deployed);
    return deployed;
}

void CardFactory::GiveAbility(ActiveCard& card)
{
    // A card whose info names no ability is left without one, which is a normal case.
    if (const auto& ability = card.CardInfo()->AbilityDto) card.m_Ability = Ability::Create(*ability, card);
}

}

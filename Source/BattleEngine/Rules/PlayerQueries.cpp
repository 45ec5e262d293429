/*
 * Finds the open choices by narrowing: first the permission, then the cards that qualify, then the
 * slots in reach without the one that has the ball. PlayerBoard answers in slot numbers, and
 * SlotIdsWithoutTheBall turns them into the ids that callers use. A slot stores just a card id, so
 * the way from a slot to its card leads through m_FieldCards. Queries that ask for the ball's slot
 * go through m_Board, which is null until TakeTheField.
 */
#include "Rules/Board.h"
#include "Rules/Player.h"

#include <algorithm>

/// What a player could do now, and where its cards are. Nothing here changes anything.
namespace BattleEngine {

std::vector<int> Player::GetDeployableCardIds() const
{
    if (!m_Permissions.HasDeployCardPermission()) return {};
    const bool isFastTurn = m_Permissions.DeployCardPermissionType() == PermissionType::FastDeployCard;
    // The hand is told about the fast turn, energy and goalkeeper rights, but not where the ball
    // is; GetDeployableSlotIds takes that into account.
    return m_Hand.GetDeployableCardIds(isFastTurn, EnergyAmount(), HasGkRights());
}

std::vector<SlotId> Player::GetDeployableSlotIds(int handCardId) const
{
    const CardDto* card = m_Hand.FindExtractableCard(handCardId);
    // A card that passes FindExtractableCard is expected to have its CardInfoDto, which is
    // dereferenced without a test.
    if (!card || !m_Energy.CanPay(card->CardInfoDto->DeployEnergyCost)) return {};
    const bool isGkCard = HasFlag(card->CardInfoDto->TraitTypes, TraitType::GoalKeeper);
    return SlotIdsWithoutTheBall(m_PlayerBoard.GetDeployableSlots(isGkCard));
}

std::vector<int> Player::GetPossibleBallReceiverCardIds() const
{
    const auto carrier = m_FieldCards.FindBallCarrier();
    if (!carrier || !m_Permissions.HasPassTheBallPermission()) return {};

    std::vector<int> receivers;
    // The trait of the carrier decides the reach; the receiver's traits play no part.
    const bool isLongPass = carrier->HasTrait(TraitType::LongBall);
    for (const int slotNumber : m_PlayerBoard.GetPassAdjacentFullSlots(*carrier->Slot(), isLongPass)) {
        const auto card = FindCardOnSlot(m_PlayerBoard[slotNumber]);
        if (card && card->CanClaimTheBall()) receivers.push_back(card->CardId());
    }
    return receivers;
}

std::vector<int> Player::GetMovableCardIds() const
{
    if (!m_Permissions.HasMoveCardPermission()) return {};
    return m_FieldCards.GetMovableCardIds();
}

std::vector<SlotId> Player::GetPossibleMoveDestinationSlotIds(int deployedCardId) const
{
    const auto card = FindDeployedCard(deployedCardId);
    if (!card || card->HasTheBall() || card->IsExhausted() || !m_Permissions.HasMoveCardPermission())
        return {};
    // Occupied slots remain, since moving there is a swap, but a team-mate with the ball cannot be
    // swapped away.
    return SlotIdsWithoutTheBall(
        m_PlayerBoard.GetMoveAdjacentSlots(*card->Slot(), card->HasTrait(TraitType::LongMove)));
}

std::vector<SlotId> Player::SlotIdsWithoutTheBall(SlotSet slotNumbers) const
{
    std::vector<SlotId> slotIds;
    for (const int slotNumber : slotNumbers) {
        const Slot& slot = m_PlayerBoard[slotNumber];
        if (!SlotHasTheBall(slot)) slotIds.push_back(slot.SlotId());
    }
    return slotIds;
}

std::vector<int> Player::GetUsableCardIds() const
{
    std::vector<int> usable;
    for (const auto& card : m_FieldCards.Cards())
        if (GetAbilityUseState(card->CardId()) == CardAbilityUseState::UseAvailable)
            usable.push_back(card->CardId());
    return usable;
}

// The first obstacle decides the answer, in the same order as in UseCardValidator. A card that is
// cooling down and also too expensive gives UseOnCoolDown, not NotEnoughEnergy.
CardAbilityUseState Player::GetAbilityUseState(int deployedCardId) const
{
    if (!m_Permissions.HasUseCardPermission()) return CardAbilityUseState::PlayerDoesNotHavePermission;
    const auto card = FindDeployedCard(deployedCardId);
    if (!card) return CardAbilityUseState::CardNotFound;
    const auto cost = card->UsableAbilityEnergyCost();
    // Tests whether there is a cost at all: a cost of 0 still counts as a usable ability.
    if (!cost) return CardAbilityUseState::CardHasNoUsableAbility;
    if (!card->IsUseAbilityAvailable()) return CardAbilityUseState::UseOnCoolDown;
    return m_Energy.CanPay(*cost) ? CardAbilityUseState::UseAvailable : CardAbilityUseState::NotEnoughEnergy;
}

std::shared_ptr<DeployedCard> Player::FindDeployedCard(std::optional<int> cardId) const
{
    return m_FieldCards.FindCard(cardId);
}

std::shared_ptr<DeployedCard> Player::FindCardOnSlot(const Slot& slot) const
{
    // Callers rely on null for an empty slot: DeployACard then replaces nothing and MoveCard makes
    // a plain move.
    return m_FieldCards.FindCard(slot.DeployedCardId());
}

std::shared_ptr<DeployedCard> Player::FindFirstCanClaimTheBallDeployedCard() const
{
    // The goalkeeper is never chosen; among the others, the order of the slot set decides.
    for (const int slotNumber : m_PlayerBoard.FindAllNonGkFullSlots()) {
        auto card = FindCardOnSlot(m_PlayerBoard[slotNumber]);
        if (card && card->CanClaimTheBall()) return card;
    }
    return nullptr;
}

bool Player::SlotHasTheBall(const Slot& slot) const
{
    const auto& carrier = m_Board->TheBall().Carrier();
    // Compares addresses, so the slot must be the board's own and not a copy. A carrier on the
    // opponent's side stands on another board's slot and never matches.
    return carrier && carrier->Slot() == &slot;
}

std::optional<CardDto> Player::FindNonDeployedCardDto(int cardId) const
{
    const std::initializer_list<const CardList*> piles{&m_Deck, &m_Hand, &m_DiscardPile, &m_SkillFlipCards};
    for (const CardList* pile : piles)
        if (const CardDto* card = pile->FindCard(cardId)) return *card;
    return {};
}

std::optional<int> Player::GetDigitalCardId(int cardId) const
{
    // A card found in one of the piles settles the answer. If it is hidden and so has no
    // CardInfoDto, the result is empty and the field is not searched.
    if (const auto card = FindNonDeployedCardDto(cardId))
        return card->CardInfoDto ? std::optional(card->CardInfoDto->DigitalCardId) : std::nullopt;
    if (const auto card = FindDeployedCard(cardId)) return card->CardInfo()->DigitalCardId;
    return {};
}

std::vector<PersonalAttribute> Player::GetAllUniquePersonalAttributes() const
{
    std::vector<PersonalAttribute> attributes;
    for (const auto& card : m_FieldCards.Cards()) {
        const auto attribute = card->CardInfo()->PersonalAttribute;
        // Keeps each attribute once, in the order in which the field cards first show it.
        if (std::ranges::find(attributes, attribute) == attributes.end()) attributes.push_back(attribute);
    }
    return attributes;
}

int Player::CountOfClubIdDeployedCards(int clubId) const
{
    // Counts every field card of the club, including the one whose deployment is being handled.
    return static_cast<int>(std::ranges::count(m_FieldCards.Cards(), clubId, [](const auto& card) {
        return card->CardInfo()->FootballerMetaDataDto.ClubId;
    }));
}

}

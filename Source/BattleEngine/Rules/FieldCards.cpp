/*
 * Keeps a player's fielded cards in a list and finds them by id or by who holds the ball. The
 * constructor rebuilds the cards from saved records and ties each one to its slot. Round starts,
 * triggers and completed passes go out to the cards over a copy of the list, since a reaction may
 * change the list itself.
 */
#include "Rules/FieldCards.h"

#include "EnumNames.h"
#include "Exceptions.h"
#include "Rules/CardFactory.h"
#include "Rules/PlayerBoard.h"

#include <algorithm>

namespace BattleEngine {

FieldCards::FieldCards(const FieldCardSetDto& cardSet, Player& owner, PlayerBoard& playerBoard)
{
    for (const DeployedCardDto& record : cardSet.Cards) {
        Slot* slot = playerBoard.FindSlot(record.SlotId);
        // A record whose slot the board doesn't know stops the construction with an exception.
        if (!slot)
            throw OlvexApp::InvalidOperationException(
                QStringLiteral("Cannot Create Deployed Card %1, Slot with Id %2 is not found")
                    .arg(record.CardId)
                    .arg(OlvexApp::EnumName(record.SlotId)));
        m_Cards.push_back(CardFactory::CreateExistingDeployedCard(record, owner, *slot));
        // The slot gets the card by reference out of the list, so the card has to be in the list
        // first.
        slot->SetExistingCard(*m_Cards.back());
    }
}

std::shared_ptr<DeployedCard> FieldCards::FindCard(std::optional<int> cardId) const
{
    // An empty `cardId` equals no card's id, so the search then ends with null.
    const auto found = std::ranges::find(m_Cards, cardId, &DeployedCard::CardId);
    return found == m_Cards.end() ? nullptr : *found;
}

std::shared_ptr<DeployedCard> FieldCards::ExtractCard(int cardId)
{
    const auto found = std::ranges::find(m_Cards, cardId, &DeployedCard::CardId);
    if (found == m_Cards.end()) return nullptr;

    // Copies the shared pointer before the erase, which invalidates `found` and could destroy the
    // card.
    const auto card = *found;
    m_Cards.erase(found);
    return card;
}

std::shared_ptr<DeployedCard> FieldCards::FindBallCarrier() const
{
    const auto found = std::ranges::find_if(m_Cards, &DeployedCard::HasTheBall);
    return found == m_Cards.end() ? nullptr : *found;
}

void FieldCards::RoundStartNotify()
{
    for (const auto& card : std::vector(m_Cards)) card->RoundStartNotify();
}

void FieldCards::RaiseTriggerAllDeployedCards(TriggerType triggerType)
{
    for (const auto& card : std::vector(m_Cards)) card->RaiseTrigger(triggerType);
}

void FieldCards::NotifyPassCompletedAllDeployedCards()
{
    // A due trigger is raised at once, before the next card hears of the pass.
    for (const auto& card : std::vector(m_Cards))
        if (const auto dueTrigger = card->NotifyPassCompleted()) card->RaiseTrigger(*dueTrigger);
}

std::vector<int> FieldCards::GetMovableCardIds() const
{
    std::vector<int> cardIds;
    for (const auto& card : m_Cards)
        if (!card->HasTheBall() && !card->IsExhausted()) cardIds.push_back(card->CardId());
    return cardIds;
}

FieldCardSetDto FieldCards::ToDto() const
{
    FieldCardSetDto cardSet;
    cardSet.Cards.reserve(m_Cards.size());
    for (const auto& card : m_Cards) cardSet.Cards.push_back(card->ToDto());
    return cardSet;
}

}

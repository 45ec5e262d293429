/*
 * Builds the answers that need more than a plain forward to Player: one check over all actions, a
 * text that lists them, and lookups of single cards. The lists come from the forwarding methods of
 * the same class, so the text and the check agree with what a caller gets by asking directly.
 * Nothing is cached, and a lookup that finds no card returns an empty optional or a null pointer.
 */
#include "Rules/PlayerPossibleActions.h"

#include "Rules/DeployedCardInfo.h"
#include "Rules/ListUtils.h"
#include "Rules/TheBall.h"

using namespace Qt::StringLiterals;

namespace BattleEngine {

using ListUtils::ListToString;

// Ending the turn and surrendering do not count as actions here, so this can be false while either
// is still permitted.
bool PlayerPossibleActions::CanPerformAnyActionThisTurn() const
{
    return !GetDeployableCardIds().empty() || GetIsBallPassable() || !GetMovableCardIds().empty() ||
           !GetUsableCardIds().empty();
}

QString PlayerPossibleActions::GetAllPossibleActions() const
{
    QString text = m_Player->PlayerName() + " has the following actions:\r\n"_L1;

    text += "Deploy Actions:\r\n"_L1;
    for (const int cardId : GetDeployableCardIds()) {
        text += u"%1 can be deployed on these slots:"_s.arg(cardId);
        text += ListToString(GetDeployableSlotIds(cardId));
    }

    text += "Ball Pass Actions:\r\n"_L1;
    const auto receivers = GetPossibleBallReceiverCardIds();
    text += receivers.empty() ? u"The Ball Cannot be Passed\r\n"_s
                              : "The ball can be passed to this slots:"_L1 + ListToString(receivers);

    const auto movableCards = GetMovableCardIds();
    // With no movable card this line stands in for the heading, and the loop below adds nothing.
    text += movableCards.empty() ? "No Card can be Moved\r\n"_L1 : "Move Actions:\r\n"_L1;
    for (const int cardId : movableCards) {
        text += u"%1 can be moved/swapped to these slots:"_s.arg(cardId);
        text += ListToString(GetPossibleMoveDestinationSlotIds(cardId));
    }

    const auto usableCards = GetUsableCardIds();
    text += usableCards.empty() ? u"No Card can be used"_s
                                : "The following cards can be used:"_L1 + ListToString(usableCards);

    return text + u"\r\nThis Player %1 Surrender"_s.arg(GetCanSurrender() ? "Can"_L1 : "Cannot"_L1);
}

// One card

std::optional<int> PlayerPossibleActions::GetDeployedCardId(SlotId slotId) const
{
    // The result is empty both for an unoccupied slot and for one that is not on this player's
    // side; a caller cannot tell the two apart.
    const Slot* slot = m_Player->PlayerBoard().FindSlot(slotId);
    return slot ? slot->DeployedCardId() : std::nullopt;
}

std::optional<int> PlayerPossibleActions::GetDeployedCardAttackForce(int cardId) const
{
    const auto card = m_Player->FindDeployedCard(cardId);
    return card ? std::optional(card->AttackForce()) : std::nullopt;
}

std::optional<int> PlayerPossibleActions::GetDeployedCardDefenseForce(int cardId) const
{
    const auto card = m_Player->FindDeployedCard(cardId);
    return card ? std::optional(card->DefenseForce()) : std::nullopt;
}

std::optional<DeployedCardDto> PlayerPossibleActions::GetDeployedCardDto(int deployedCardId) const
{
    const auto card = m_Player->FindDeployedCard(deployedCardId);
    return card ? std::optional(card->ToDto()) : std::nullopt;
}

std::shared_ptr<const IDeployedCardInfo> PlayerPossibleActions::GetDeployedCardInfo(int deployedCardId) const
{
    const auto card = m_Player->FindDeployedCard(deployedCardId);
    // Gets the shared player along with the card, where GetDeployedCardDto hands out only the
    // card's data.
    return card ? std::make_shared<DeployedCardInfo>(m_Player, card) : nullptr;
}

std::optional<TheBallDto> PlayerPossibleActions::FindTheBall() const
{
    // Searches this player's cards alone, so the result is empty when the opponent has the ball or
    // it lies in the middle.
    const auto carrier = m_Player->FieldCards().FindBallCarrier();
    return carrier ? std::optional(carrier->TheBall()->ToDto()) : std::nullopt;
}

}

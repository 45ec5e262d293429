#pragma once

#include "Contracts/Enumerations.h"

#include <QString>

#include <optional>

namespace BattleEngine {

class DeployedCard;

/// One of the seven places of a side where a card can stand.
class Slot
{
public:
    Slot(TeamId teamId, int slotNumber, int attackPenalty);

    BattleEngine::SlotId SlotId() const { return m_SlotId; }
    int SlotNumber() const { return m_SlotNumber; }
    BattleEngine::SlotType SlotType() const;
    bool IsGoalkeeper() const { return SlotType() == BattleEngine::SlotType::Goalkeeper; }

    bool IsEmpty() const { return !m_DeployedCardId; }
    std::optional<int> DeployedCardId() const { return m_DeployedCardId; }

    /// Puts a card here by a deploy, a move or a swap, and gives it the slot's attack penalty.
    void SetNewCard(DeployedCard& card);
    /// Puts a card here that comes from a loaded state and has its effects already.
    void SetExistingCard(DeployedCard& card);
    void UnsetCard() { m_DeployedCardId.reset(); }

    QString ToString() const;

private:
    BattleEngine::SlotId m_SlotId;
    int m_SlotNumber;
    int m_AttackPenalty;
    std::optional<int> m_DeployedCardId;
};

}

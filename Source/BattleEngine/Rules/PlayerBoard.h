#pragma once

#include "Rules/Slot.h"
#include "Rules/SlotSet.h"

#include <array>

namespace BattleEngine {

/// One player's half of the board.
class PlayerBoard
{
public:
    /// The penalty is added to the attack of cards in the back row: one that weakens them is negative.
    PlayerBoard(TeamId teamId, bool gkSlotIsActive, int backRowAttackPenalty);

    Slot& operator[](int slotNumber) { return m_Slots[slotNumber]; }
    const Slot& operator[](int slotNumber) const { return m_Slots[slotNumber]; }
    Slot& CK7() { return m_Slots.back(); }
    const Slot& CK7() const { return m_Slots.back(); }
    /// None for a slot of the other side.
    Slot* FindSlot(SlotId slotId);
    const Slot* FindSlot(SlotId slotId) const;

    /// Whether the player has goalkeeper rights, so that a goalkeeper card may stand in `CK7`.
    bool CanAcceptGkCard() const { return m_GkSlotIsActive; }
    /// Tells whether this changed anything.
    bool SetGkSlotIsActive(bool isActive);

    SlotSet GetAllFullSlots() const;
    SlotSet FindAllNonGkFullSlots() const;

    /// Occupied slots too: a card deployed there replaces the one that stands on it.
    SlotSet GetDeployableSlots(bool isGkCard) const;
    /// Where team-mates stand who could receive a pass from this slot.
    SlotSet GetPassAdjacentFullSlots(const Slot& slot, bool isLongPass) const;
    /// Occupied slots too: a move onto one is a swap.
    SlotSet GetMoveAdjacentSlots(const Slot& slot, bool isLongMove) const;

    /// The side as its own player sees it, and as the opponent does. No slot has the ball while it lies in
    /// the middle.
    QString MySummary(std::optional<SlotId> ballSlotId) const;
    QString OpponentSummary(std::optional<SlotId> ballSlotId) const;

private:
    QString SlotSummaries(SlotSet slotNumbers, std::optional<SlotId> ballSlotId) const;

    std::array<Slot, 7> m_Slots;
    bool m_GkSlotIsActive;
};

}

/*
 * Holds the seven slots of one side and works out which are full, open to a card, or within reach
 * of a pass or move. The answers are slot sets, joined with |, narrowed with & and reduced with -.
 * The board does not know where the ball is: the summaries are told, and Player takes the ball's
 * slot out of the sets it offers.
 */
#include "Rules/PlayerBoard.h"

#include "EnumNames.h"
#include "Rules/SlotRelatives.h"
#include "Rules/SlotSets.h"

#include <algorithm>
#include <utility>

namespace BattleEngine {

namespace {

/// The slots that a long pass or a long move reaches. The goalkeeper's slot has none.
SlotSet FarFrom(const Slot& slot)
{
    return slot.IsGoalkeeper() ? SlotSet() : SlotSets::AllButGk - SlotSet::Of(slot.SlotNumber());
}

}

// The position in this list has to equal the slot number, because slots are indexed by number and
// CK7 is taken from the end. Only slots 3 to 5 get the penalty.
PlayerBoard::PlayerBoard(TeamId teamId, bool gkSlotIsActive, int backRowAttackPenalty)
    : m_Slots{Slot(teamId, 0, 0),
              Slot(teamId, 1, 0),
              Slot(teamId, 2, 0),
              Slot(teamId, 3, backRowAttackPenalty),
              Slot(teamId, 4, backRowAttackPenalty),
              Slot(teamId, 5, backRowAttackPenalty),
              Slot(teamId, 6, 0)},
      m_GkSlotIsActive(gkSlotIsActive)
{}

const Slot* PlayerBoard::FindSlot(SlotId slotId) const
{
    const auto found = std::ranges::find(m_Slots, slotId, &Slot::SlotId);
    return found == m_Slots.end() ? nullptr : &*found;
}

Slot* PlayerBoard::FindSlot(SlotId slotId)
{
    // The cast only takes back the const added by as_const; this overload runs on a non-const
    // board.
    return const_cast<Slot*>(std::as_const(*this).FindSlot(slotId));
}

bool PlayerBoard::SetGkSlotIsActive(bool isActive)
{
    // The old value is compared with the new one: switching off an active slot gives true, doing
    // it again gives false.
    return std::exchange(m_GkSlotIsActive, isActive) != isActive;
}

SlotSet PlayerBoard::GetAllFullSlots() const
{
    SlotSet full;
    for (const Slot& slot : m_Slots)
        if (!slot.IsEmpty()) full = full | SlotSet::Of(slot.SlotNumber());
    return full;
}

SlotSet PlayerBoard::FindAllNonGkFullSlots() const { return GetAllFullSlots() & SlotSets::AllButGk; }

SlotSet PlayerBoard::GetDeployableSlots(bool isGkCard) const
{
    if (!isGkCard) return SlotSets::AllButGk;
    return CanAcceptGkCard() ? SlotSets::CK7 : SlotSet();
}

SlotSet PlayerBoard::GetPassAdjacentFullSlots(const Slot& slot, bool isLongPass) const
{
    // A long pass never reaches the goalkeeper's slot, as FarFrom leaves it out. Short passes use
    // AllNeighbors, while short moves use Adjacent.
    const SlotSet reach = isLongPass ? FarFrom(slot) : SlotRelatives::AllNeighbors(slot.SlotNumber());
    return reach & GetAllFullSlots();
}

SlotSet PlayerBoard::GetMoveAdjacentSlots(const Slot& slot, bool isLongMove) const
{
    return isLongMove ? FarFrom(slot) : SlotRelatives::Adjacent(slot.SlotNumber());
}

QString PlayerBoard::MySummary(std::optional<SlotId> ballSlotId) const
{
    const QString rows = SlotSummaries(SlotSets::FrontRow, ballSlotId) + "\r\n" +
                         SlotSummaries(SlotSets::SupportRow, ballSlotId);
    return CanAcceptGkCard() ? rows + "\r\n\t\t" + SlotSummaries(SlotSets::CK7, ballSlotId) : rows;
}

QString PlayerBoard::OpponentSummary(std::optional<SlotId> ballSlotId) const
{
    const QString rows = SlotSummaries(SlotSets::SupportRow, ballSlotId) + "\r\n" +
                         SlotSummaries(SlotSets::FrontRow, ballSlotId);
    return CanAcceptGkCard() ? "\t\t" + SlotSummaries(SlotSets::CK7, ballSlotId) + "\r\n" + rows : rows;
}

QString PlayerBoard::SlotSummaries(SlotSet slotNumbers, std::optional<SlotId> ballSlotId) const
{
    QString text;
    for (const int slotNumber : slotNumbers) {
        const Slot& slot = m_Slots[slotNumber];
        // With the ball, a slot holding card 12 ends in "-O-12"; an empty slot ends in "-X-000".
        // An absent ballSlotId equals no slot, so every slot then shows "-X-".
        const QString card = slot.IsEmpty() ? "000" : QString::number(*slot.DeployedCardId());
        text +=
            '\t' + OlvexApp::EnumName(slot.SlotId()) + (slot.SlotId() == ballSlotId ? "-O-" : "-X-") + card;
    }
    return text;
}

}

#include "Rules/SlotIdUtils.h"

#include "Exceptions.h"

namespace BattleEngine::SlotIdUtils {

namespace {

constexpr int SlotsPerSide = 7;

}

int ToSlotNumber(SlotId slotId)
{
    if (slotId < SlotId::ALF0 || slotId > SlotId::BGK6)
        throw OlvexApp::ArgumentOutOfRangeException(
            QStringLiteral("slotId is out of range: %1").arg(static_cast<int>(slotId)));
    return (static_cast<int>(slotId) - 1) % SlotsPerSide;
}

SlotType ToSlotType(SlotId slotId)
{
    const int slotNumber = ToSlotNumber(slotId);
    return slotNumber < 3 ? SlotType::Forward : slotNumber < 6 ? SlotType::Back : SlotType::Goalkeeper;
}

SlotLane ToSlotLane(SlotId slotId)
{
    const int slotNumber = ToSlotNumber(slotId);
    return slotNumber < 6 ? static_cast<SlotLane>(slotNumber % 3) : SlotLane::Goalkeeper;
}

SlotId ToSlotId(TeamId teamId, int slotNumber)
{
    const SlotId first = teamId == TeamId::A ? SlotId::ALF0 : SlotId::BLF0;
    return static_cast<SlotId>(static_cast<int>(first) + slotNumber);
}

}

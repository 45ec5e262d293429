/*
 * Celebrates a new VIP level by starting from the previous one and switching to the new one in
 * steps. Open converts the road number, and Init shows the old values and starts the timeline. The
 * two Show methods then replace the number first and the name second.
 */
#include "Progression/Vip/VipLevelUpPopup.h"

#include "Manager/UIManager.h"
#include "Progression/Roads/LevelName.h"

namespace OlvexApp {

Task<bool> VipLevelUpPopup::Open(int roadLevelNumber)
{
    auto* const popup = UIManager::Instance()->OpenPopup<VipLevelUpPopup>();
    // Road numbers start at 1 and VIP levels at 0, so road level 4 becomes VIP 3.
    return popup ? popup->Init(roadLevelNumber - 1) : NoCelebration();
}

Task<bool> VipLevelUpPopup::Init(int level)
{
    m_LevelNumber = level;
    // The old level, but at least 1: VIP 3 starts from 2, while VIP 1 starts from 1 and not from
    // 0.
    m_MainLevel = std::max(level - 1, 1);
    m_LevelName = LevelName(m_MainLevel);
    emit changed();
    m_Timeline->Play(level == 1 ? QStringLiteral("FirstLevel") : QStringLiteral("Normal"));
    return Begin();
}

void VipLevelUpPopup::ShowNewMainLevel()
{
    m_MainLevel = m_LevelNumber;
    emit changed();
}

void VipLevelUpPopup::ShowNewImprovementsLevel()
{
    m_LevelName = LevelName(m_LevelNumber);
    emit changed();
}

}

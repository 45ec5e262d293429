/*
 * Announces a new level and reveals the card packs it unlocks. Init creates the packs hidden and
 * returns a task that OnDestroyed completes. The reveal waits for the animation to report its
 * intro name, and the outro name closes the popup. Until the last pack's delay has passed, the
 * continue button stays hidden and the music interrupted.
 */
#include "Progression/LevelUpPopup.h"

#include "Account/UserProfile.h"
#include "Economy/EconomyExtensions.h"
#include "FrameWait.h"
#include "Manager/UIManager.h"
#include "Scene.h"

namespace OlvexApp {

Task<> LevelUpPopup::Open(int levelNumber)
{
    auto* const popup = UIManager::Instance()->OpenPopup<LevelUpPopup>();
    return popup ? popup->Init(levelNumber) : Task<>();
}

Task<> LevelUpPopup::Init(int levelNumber)
{
    const UserEconomy& economy = *UserProfile::Current()->Economy;
    m_LevelNum = levelNumber;
    m_HasReward = EconomyExtensions::HasClaimableReward(*economy.LevelRoad);
    emit levelChanged();
    m_MusicInterruption.emplace();
    SetActive(m_ContinueButton, false);

    const auto& levels = economy.LevelRoad->Levels;
    // Levels count from 1 and the list from 0, so level 5 reads entry 4. A number outside the road
    // is logged, and the popup then appears without packs.
    if (levelNumber >= 1 && levelNumber <= int(levels.size())) {
        const auto& unlocked = levels[std::size_t(levelNumber) - 1]->CardSets;
        for (const auto& pack : economy.CardSets)
            if (std::ranges::count(unlocked, pack->Id)) AddReward(*pack);
    } else {
        Log::Error(QStringLiteral("[LevelUpPopup] The level road has no level %1.").arg(levelNumber));
    }
    return m_PopupFinish.GetTask();
}

void LevelUpPopup::AddReward(const CardSetDtoExtended& pack)
{
    auto* const reward = Instantiate<LevelUpUnlockedReward>(m_UnlockedRewardTemplate, m_UnlockedRewardRow);
    reward->Pack = PackFace::Of(pack);
    emit reward->packChanged();
    SetActive(reward->VisualsRoot, false);
    m_UnlockItems.push_back(reward);
}

void LevelUpPopup::OnAnimationEvent(const QString& eventName)
{
    if (eventName == m_IntroAnimName) FireAndForget(ShowUnlockedItems());
    if (eventName == m_OutroAnimName) Close();
}

Task<> LevelUpPopup::ShowUnlockedItems()
{
    for (LevelUpUnlockedReward* const reward : m_UnlockItems) {
        SetActive(reward->VisualsRoot, true);
        co_await FrameSeconds(m_UnlockedRewardAppearDelay);
    }
    SetActive(m_ContinueButton, true);
    m_MusicInterruption.reset();
}

void LevelUpPopup::OnDestroyed()
{
    Popup::OnDestroyed();
    // Ends the interruption if the popup goes before the reveal is over. After a finished reveal
    // this does nothing.
    m_MusicInterruption.reset();
    m_PopupFinish.SetResult();
}

}

/*
 * Drives the home button from the lottery events. A change sets the mark unless the lotteries are
 * open, and opening them by any way clears it. UpdateState separately switches the effect and
 * animator by whether a lottery is active.
 */
#include "Events/Lottery/LotteryHomeButton.h"

#include "Account/ScreenOpenedEvent.h"
#include "EventHub.h"
#include "Events/Lottery/LotteryListPopup.h"
#include "Events/Lottery/LotteryMenu.h"
#include "Manager/RedrawOnSync.h"
#include "Scene.h"

namespace OlvexApp {

/// While the lotteries are open, the button needs no mark.
static bool IsLotteryOpen()
{
    const LotteryMenu* const menu = LotteryMenu::Instance();
    return UIManager::Instance()->IsPopupOpen<LotteryListPopup>() || (menu && menu->IsActive());
}

void LotteryHomeButton::OnStarted()
{
    const bool isEnabled = RemoteConfig::FeatureFlag::IsLotteryEnabled();
    SetActive(m_NotifyIcon, false);
    // With the feature off, the button is hidden and nothing is subscribed, so no event can bring
    // the mark back. OnShown checks the flag again for the same reason.
    if (!isEnabled) return SetActive(m_Content, false);
    const auto notify = [this](const auto&) {
        if (!IsLotteryOpen()) SetActive(m_NotifyIcon, true);
    };
    EventHub<LotteryProgressUpdatedEventManaged>::Subscribe({this, notify});
    EventHub<LotteryStateUpdatedEventManaged>::Subscribe({this, notify});
    EventHub<LotteryArchivedEventManaged>::Subscribe({this, notify});
    RedrawOnSync(this, &LotteryHomeButton::UpdateState);
    // Other screens open the lotteries, too.
    const auto onOpened = [this](const ScreenOpenedEvent&) {
        if (IsLotteryOpen()) SetActive(m_NotifyIcon, false);
    };
    EventHub<ScreenOpenedEvent>::Subscribe({this, onOpened});
    m_Content->OnClick.Add({this, &LotteryHomeButton::Open});
}

void LotteryHomeButton::OnShown()
{
    if (RemoteConfig::FeatureFlag::IsLotteryEnabled()) UpdateState();
}

void LotteryHomeButton::UpdateState()
{
    // An empty list counts as no active lottery.
    const bool isActive =
        std::ranges::any_of(LotteryManager::Instance()->LotteryItems, [](const auto& lottery) {
            return lottery->Status == LotteryModel::EStatus::Active;
        });
    SetActive(m_VfxObject, isActive);
    // Takes back the opposite trigger first, so that one still waiting from an earlier update
    // can't undo the new state.
    m_Animator->ResetTrigger(isActive ? QStringLiteral("Disable") : QStringLiteral("Enable"));
    m_Animator->SetTrigger(isActive ? QStringLiteral("Enable") : QStringLiteral("Disable"));
}

void LotteryHomeButton::Open(BaseButton*)
{
    SetActive(m_NotifyIcon, false);
    LotteryListPopup::Open();
}

}

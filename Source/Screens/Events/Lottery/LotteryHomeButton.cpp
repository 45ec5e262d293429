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
    if (!isEnabled) return SetActive(m_Content, false);
    const auto compare = [this](const auto&) { Compare(); };
    EventHub<LotteryProgressUpdatedEventManaged>::Subscribe({this, compare});
    EventHub<LotteryStateUpdatedEventManaged>::Subscribe({this, compare});
    EventHub<LotteryArchivedEventManaged>::Subscribe({this, [this](const auto&) { Notify(); }});
    RedrawOnSync(this, &LotteryHomeButton::UpdateState);
    // Other screens open the lotteries, too.
    const auto onOpened = [this](const ScreenOpenedEvent&) {
        if (IsLotteryOpen()) SetActive(m_NotifyIcon, false);
    };
    EventHub<ScreenOpenedEvent>::Subscribe({this, onOpened});
    Compare();
    m_Content->OnClick.Add({this, &LotteryHomeButton::Open});
    UpdateState();
}

void LotteryHomeButton::OnEnabled()
{
    if (Started() && RemoteConfig::FeatureFlag::IsLotteryEnabled()) UpdateState();
}

void LotteryHomeButton::UpdateState()
{
    const bool isActive =
        std::ranges::any_of(LotteryManager::Instance()->LotteryItems, [](const auto& lottery) {
            return lottery->Status == LotteryModel::EStatus::Active;
        });
    SetActive(m_VfxObject, isActive);
    m_Animator->ResetTrigger(isActive ? QStringLiteral("Disable") : QStringLiteral("Enable"));
    m_Animator->SetTrigger(isActive ? QStringLiteral("Enable") : QStringLiteral("Disable"));
}

/// Progress alone is no news, nor are the first lotteries after the login.
void LotteryHomeButton::Compare()
{
    const bool isFirst = m_Known.empty();
    bool isNews = false;
    for (const auto& lottery : LotteryManager::Instance()->LotteryItems) {
        const std::pair now(lottery->Status, lottery->Info->Chance.value_or(0));
        const auto [known, isNew] = m_Known.emplace(lottery->Info->Id, now);
        isNews |= isNew ? !isFirst : std::exchange(known->second, now) != now;
    }
    if (isNews) Notify();
}

void LotteryHomeButton::Notify()
{
    if (!IsLotteryOpen()) SetActive(m_NotifyIcon, true);
}

void LotteryHomeButton::Open(BaseButton*)
{
    SetActive(m_NotifyIcon, false);
    LotteryListPopup::Open();
}

}

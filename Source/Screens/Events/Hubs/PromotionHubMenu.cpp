#include "Events/Hubs/PromotionHubMenu.h"

#include "Events/OlvexShowEventViewModel.h"

namespace OlvexApp {

void PromotionHubMenu::OnEnabled()
{
    ContestHub::OnEnabled();
    if (Started()) UpdatePromotions(m_WeeklyPromotionItems);
}

void PromotionHubMenu::OnStarted()
{
    ContestHub::OnStarted();
    const auto model = UserProfile::Current()->Economy->OlvexShowEventViewModel;
    const bool hasSeason = model && std::ranges::any_of(model->Events, [](const auto& event) {
                               return event->EventType == EOlvexShowEventType::WorldCupSeasonal;
                           });
    if (!hasSeason) {
        SetActive(m_TabGroup, false);
        SetActive(m_WorldCupPage, false);
    }
    UpdatePromotions(m_WeeklyPromotionItems);
    UpdatePromotions(m_SeasonalPromotionItems);
    Reveal(m_WeeklyItemsRoot);
    Reveal(m_SeasonalItemsRoot);
}

/// Each campaign has its place; of several for one place, the last is shown.
void PromotionHubMenu::UpdatePromotions(const Slots& places)
{
    for (PromotionItemUI* const place : places) SetActive(place, false);
    const auto model = UserProfile::Current()->Economy->OlvexShowEventViewModel;
    if (!model) return;
    auto campaigns = model->PromotionEvents;
    std::erase_if(campaigns,
                  [](const auto& campaign) { return campaign->Status != ECrossPromotionStatus::Active; });
    std::ranges::stable_sort(campaigns, {}, [](const auto& campaign) { return campaign->Order; });

    QQuickItem* last = nullptr;
    for (const auto& campaign : campaigns) {
        const auto place = std::ranges::find(places, campaign->Variation, &PromotionItemUI::Variation);
        if (place == places.end()) continue;
        (*place)->Init(campaign);
        SetActive(*place, true);
        if (last && last != *place) (*place)->stackAfter(last);
        last = *place;
    }
}

void PromotionHubMenu::BackPressed()
{
    ContestHub::BackPressed();
    for (Animator* const animator : m_MenuExitAnimators) animator->SetTrigger(QStringLiteral("Exit"));
}

}

#include "Events/Hubs/PromotionHubMenu.h"

#include "Events/OlvexShowEventViewModel.h"

namespace OlvexApp {

void PromotionHubMenu::OnEnabled()
{
    ContestHub::OnEnabled();
    if (Started()) UpdatePromotions();
}

void PromotionHubMenu::OnStarted()
{
    ContestHub::OnStarted();
    UpdatePromotions();
    Reveal(m_WeeklyItemsRoot);
    Reveal(m_SeasonalItemsRoot);
}

void PromotionHubMenu::UpdateView()
{
    ContestHub::UpdateView();
    const bool hasSeason = Model() && std::ranges::any_of(Model()->Events, [](const auto& event) {
                               return event->EventType == EOlvexShowEventType::WorldCupSeasonal;
                           });
    SetActive(m_TabGroup, hasSeason);
    if (!hasSeason) OpenPage(WeeklyPage);
}

void PromotionHubMenu::UpdatePromotions() const
{
    UpdatePromotions(m_WeeklyPromotionItems);
    UpdatePromotions(m_SeasonalPromotionItems);
}

/// Each campaign names its place. If several campaigns name the same one, the last of them is shown.
void PromotionHubMenu::UpdatePromotions(const Slots& places) const
{
    for (PromotionItemUI* const place : places) SetActive(place, false);
    if (!Model()) return;
    auto campaigns = Model()->PromotionEvents;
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

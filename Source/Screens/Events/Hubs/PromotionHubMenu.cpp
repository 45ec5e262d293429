/*
 * Fills two pages with contests and campaigns. Each update offers all active campaigns to both
 * pages, and a page takes those that name one of its places.
 */
#include "Events/Hubs/PromotionHubMenu.h"

#include "Events/OlvexShowEventViewModel.h"

namespace OlvexApp {

void PromotionHubMenu::OnStarted()
{
    ContestHub::OnStarted();
    // Each call counts its delays from zero, so the tiles of one page don't wait for those of the
    // other.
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
    // Without the tabs, a player on the seasonal page couldn't get back to the weekly one.
    if (!hasSeason) OpenPage(WeeklyPage);
    UpdatePromotions(m_WeeklyPromotionItems);
    UpdatePromotions(m_SeasonalPromotionItems);
}

/// Each campaign names its place. If several campaigns name the same one, the last of them is shown.
void PromotionHubMenu::UpdatePromotions(const Slots& places) const
{
    auto campaigns = Model() ? Model()->PromotionEvents : std::vector<std::shared_ptr<PromotionEventDto>>();
    std::erase_if(campaigns,
                  [](const auto& campaign) { return campaign->Status != ECrossPromotionStatus::Active; });
    std::ranges::stable_sort(campaigns, {}, [](const auto& campaign) { return campaign->Order; });

    Slots shown;
    for (const auto& campaign : campaigns) {
        const auto place = std::ranges::find(places, campaign->Variation, &PromotionItemUI::Variation);
        // This page has no such place, though the other one may.
        if (place == places.end()) continue;
        (*place)->Init(campaign);
        // Stacks the tiles in the campaigns' order. If two campaigns in a row name the same place,
        // the tile is already last and must not be stacked after itself.
        if (!shown.isEmpty() && shown.last() != *place) (*place)->stackAfter(shown.last());
        shown += *place;
    }
    for (PromotionItemUI* const place : places) SetActive(place, shown.contains(place));
}

void PromotionHubMenu::GoBack()
{
    ContestHub::GoBack();
    for (Animator* const animator : m_MenuExitAnimators) animator->SetTrigger(QStringLiteral("Exit"));
}

}

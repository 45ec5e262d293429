/*
 * Opens a popup and fills it with a view for each reward group of the current draft event, in the
 * order of the event's list.
 */
#include "Collection/Draft/DraftRewardInfoPopup.h"

#include "Account/UserProfile.h"
#include "Collection/Draft/DraftRewardInfoGroupView.h"
#include "Events/DraftEventViewModel.h"
#include "Manager/UIManager.h"
#include "Scene.h"

namespace OlvexApp {

DraftRewardInfoPopup* DraftRewardInfoPopup::Open()
{
    auto* const popup = UIManager::Instance()->OpenPopup<DraftRewardInfoPopup>();
    if (popup) popup->Init();
    return popup;
}

void DraftRewardInfoPopup::Init()
{
    const auto draft = UserProfile::Current()->Economy->DraftEventViewModel;
    // Without a draft event the popup is still returned, but has no groups.
    if (!draft || !draft->EventData) return;
    int index = 0;
    for (const auto& group : draft->EventData->RewardGroups)
        Instantiate<DraftRewardInfoGroupView>(m_RewardGroupViewTemplate, m_RewardGroupsRoot)
            ->Init(*group, index++);
}

}

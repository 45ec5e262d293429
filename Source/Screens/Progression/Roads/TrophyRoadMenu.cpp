/*
 * Shows the trophy road and lets the player claim its rewards. The road is drawn when the menu is
 * shown, after a sync, and when an update event arrives while the menu is active. A tap on a
 * reward goes through the throttle into a coroutine, which claims it and then reports the arena it
 * belongs to.
 */
#include "Progression/Roads/TrophyRoadMenu.h"

#include "Analytics/Analytics.h"
#include "DeferredCall.h"
#include "Dispatcher.h"
#include "Economy/EconomyExtensions.h"
#include "Manager/RedrawOnSync.h"
#include "Progression/Roads/RoadClaim.h"

namespace OlvexApp {

using TrophyRoad = std::shared_ptr<RoadDTO<TrophyLevelDTO>>;

void TrophyRoadMenu::OnCreated()
{
    m_TrophyRoadView->RewardClicked.Add({this, &TrophyRoadMenu::RewardClicked});
    EventHub<DataUpdatedEvent<TrophyRoad>>::Subscribe({this, &TrophyRoadMenu::OnTrophyRoadUpdate});
    RedrawOnSync(this, &TrophyRoadMenu::Draw);
}

void TrophyRoadMenu::OnEnabled() { Analytics::DesignEvent("Menu:Home:Trophy Roads:Open"); }

void TrophyRoadMenu::OnShown()
{
    Draw();
    // The scroll comes five frames after the draw, so it works on a road that has already been
    // filled.
    DeferredCall::SkipFrames(this, 5, {m_TrophyRoadView, &TrophyRoadView::ScrollToRewardOrScore});
}

void TrophyRoadMenu::Draw() { m_TrophyRoadView->UpdateView(UserProfile::Current()->Economy->TrophyRoad); }

/// A hidden menu updates its road when it is shown again.
void TrophyRoadMenu::OnTrophyRoadUpdate(const DataUpdatedEvent<TrophyRoad>& event)
{
    if (IsActive()) m_TrophyRoadView->UpdateView(event.Data);
}

void TrophyRoadMenu::RewardClicked(RewardView* view)
{
    Dispatcher::Throttle(this, [this, view] { return Claim(view); });
}

Task<> TrophyRoadMenu::Claim(RewardView* view)
{
    // Copied before the wait, so the report below doesn't depend on what the view holds after the
    // claim.
    const int score = view->Data()->Score;
    co_await ClaimTappedReward(ERoadType::Trophy, view);
    const int arena = EconomyExtensions::GetRoadScoreLevel(*m_TrophyRoadView->Data(), score);
    Analytics::DesignEvent(QStringLiteral("Menu:Home:Trophy Roads:%1:Claim Reward").arg(arena));
}

}

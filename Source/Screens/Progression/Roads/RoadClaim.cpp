/*
 * Starts the claim of a tapped reward, waits for it and then refreshes the view, provided that the
 * view still exists and shows a reward with the same id.
 */
#include "Progression/Roads/RoadClaim.h"

#include "Account/UserProfile.h"
#include "Layout/TransformHelper.h"

namespace OlvexApp {

Task<> ClaimTappedReward(ERoadType road, RewardView* view)
{
    const LifeGuard life = LifeGuard::Of(view);
    const int id = view->Data()->Id;
    const Task<> claim = UserProfile::Current()->Economy->ClaimRoadReward(
        road, view->Data(), QVector3D(TransformHelper::WorldPosition(view)));
    co_await claim;
    // The row may show another reward by now.
    if (!life.IsGone() && view->Data()->Id == id) view->UpdateStatusView(true);
}

}

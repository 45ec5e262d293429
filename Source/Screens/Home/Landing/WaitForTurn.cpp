/*
 * Suspends the caller until its screen is lost, a lesson runs, or nothing stands in the way any
 * more.
 */
#include "Home/Landing/WaitForTurn.h"

#include "FrameWait.h"
#include "Manager/InteractionBlock.h"
#include "Manager/UIManager.h"
#include "Matchmaking/MatchmakingSync.h"
#include "TutorialFlags.h"

namespace OlvexApp {

Task<bool> WaitForTurn(QPointer<Menu> screen, bool isUrgent)
{
    // Behind a search that is ending, a menu is active before it is the current one.
    const auto isOver = [=] { return !screen || !screen->IsActive() || TutorialFlags::Running; };
    // An urgent caller passes over popups without `MustBeRead`; for others every popup counts.
    const auto isInTheWay = [=](const Popup* popup) { return !isUrgent || popup->MustBeRead; };
    const auto isTurn = [=] {
        const UIManager& manager = *UIManager::Instance();
        return manager.CurrentMenu() == screen && !MatchmakingSync::MayMatchBegin() &&
               !MatchmakingSync::IsMatchShown() && !InteractionBlock::IsAny() &&
               manager.FindPopups(isInTheWay).empty();
    };
    co_await FrameUntil([=] { return isOver() || isTurn(); });
    // Asked again because both conditions can hold in the same frame, and then a lost turn wins.
    co_return !isOver();
}

}

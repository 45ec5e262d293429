#pragma once

#include "Account/UserProfile.h"
#include "EventHub.h"
#include "Manager/MenuAccess.h"
#include "Progression/Roads/TrophyRoadView.h"

namespace OlvexApp {

/// The road through the arenas, with the rewards along it. It scrolls to the first reward that can be
/// claimed.
class TrophyRoadMenu : public Menu, public MenuAccess<TrophyRoadMenu>
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(OlvexApp::TrophyRoadView* trophyRoadView MEMBER m_TrophyRoadView)

protected:
    void OnCreated() override;
    void OnEnabled() override;
    void OnShown() override;

private:
    void Draw();
    void OnTrophyRoadUpdate(const DataUpdatedEvent<std::shared_ptr<RoadDTO<TrophyLevelDTO>>>& event);
    void RewardClicked(RewardView* view);
    Task<> Claim(RewardView* view);

    TrophyRoadView* m_TrophyRoadView = nullptr;
};

}

#pragma once

#include "Account/UserProfile.h"
#include "Collection/Album/Viewer/Card3DPopup.h"
#include "Economy/IVipRoadMenu.h"
#include "EventHub.h"
#include "Events/PointEvents.h"
#include "Manager/MenuAccess.h"
#include "Notifications/NotificationCenter.h"
#include "PhysicalCards/Redeem/RedeemUI.h"
#include "Progression/Vip/VipRoadView.h"
#include "Widgets/TabPageTransition.h"

namespace OlvexApp {

/// Everything about the VIP levels: a page to redeem printed cards, the road of levels that these cards lead
/// through, and an explanation.
class VipRoadMenu : public Menu, public MenuAccess<VipRoadMenu>, public IVipRoadMenu
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(OlvexApp::VipRoadView* vipRoadView MEMBER m_VipRoadView)
    Q_PROPERTY(OlvexApp::BooleanObjectGroup* pageGroup MEMBER m_PageGroup)
    Q_PROPERTY(OlvexApp::TabPageTransition* tabTransition MEMBER m_TabTransition)
    /// A card to play with on the first page.
    Q_PROPERTY(OlvexApp::Card3DPopup* card3DView MEMBER m_Card3DView)
    Q_PROPERTY(OlvexApp::RedeemUI* redeemUI MEMBER m_RedeemUI)
    /// A reward waits on the road.
    Q_PROPERTY(bool hasClaimableReward READ HasClaimableReward NOTIFY changed)
    Q_PROPERTY(bool hasShop READ HasShop CONSTANT)
    /// Plays the trigger "Exit" before the screen closes.
    Q_PROPERTY(OlvexApp::Animator* exitAnimator MEMBER m_ExitAnimator)
    /// In seconds.
    Q_PROPERTY(double exitDelay MEMBER m_ExitDelay CONSTANT)

public:
    static constexpr int RedeemPageIndex = 0;
    static constexpr int RoadPageIndex = 1;
    static constexpr int AboutPageIndex = 2;

    Q_INVOKABLE void OpenPage(int index);
    void OpenRoadPage() override { OpenPage(RoadPageIndex); }
    void OpenRedeemPage() override { OpenPage(RedeemPageIndex); }
    bool IsRedeemPage() const override { return m_PageGroup->ActiveIndex() == RedeemPageIndex; }
    Q_INVOKABLE void OpenOlvexShop();

signals:
    void changed();

protected:
    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;

private:
    using VipRoad = std::shared_ptr<RoadDTO<VipLevelDTO>>;

    void OnBackPressedCustomCode() override;
    bool HasClaimableReward() const;
    static bool HasShop();
    std::shared_ptr<const Card> ChooseCard() const;
    void ShowCard();

    void Draw();
    void OnPageChanged(int pageIndex);
    void OnVipRoadChange(const DataUpdatedEvent<VipRoad>& event);
    void OnRedeemSucceed(const RedeemSucceedEvent&) { m_HadRedeem = true; }
    void RewardClicked(RewardView* view);
    Task<> Claim(RewardView* view);

    /// The current profile. Its data is kept after a logout, until the menu has closed.
    std::shared_ptr<UserProfile> m_Player = UserProfile::Current();
    VipRoadView* m_VipRoadView = nullptr;
    BooleanObjectGroup* m_PageGroup = nullptr;
    TabPageTransition* m_TabTransition = nullptr;
    Card3DPopup* m_Card3DView = nullptr;
    RedeemUI* m_RedeemUI = nullptr;
    Animator* m_ExitAnimator = nullptr;
    double m_ExitDelay = 0.33;
    /// The road scrolls to what waits there when its page is opened next.
    bool m_AutoScroll = true;
    bool m_HadRedeem = false;
    std::optional<int> m_PreviousPageIndex;
};

}

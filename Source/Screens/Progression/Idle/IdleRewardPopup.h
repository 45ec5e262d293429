#pragma once

#include "EventHub.h"
#include "Manager/Menu.h"
#include "Manager/Popup.h"
#include "Progression/Claims/ResourceRewards.h"
#include "Progression/Idle/IdleRewardRateInfoItem.h"
#include "Progression/Idle/IdleRewardRateItem.h"
#include "Widgets/BaseButton.h"
#include "Widgets/PageSelector.h"

namespace OlvexApp {

/// The open chest: what the club has earned, how fast more comes in, and the button that takes it all.
class IdleRewardPopup : public Popup
{
    Q_OBJECT
    QML_ELEMENT

    // The cycle: the time in which an empty chest fills
    Q_PROPERTY(int stage MEMBER m_Stage NOTIFY updated)
    Q_PROPERTY(float cycleProgress MEMBER m_CycleProgress NOTIFY updated)
    Q_PROPERTY(QString time MEMBER m_Time NOTIFY updated)
    /// With the pages "Normal" and "Full".
    Q_PROPERTY(OlvexApp::PageSelector* timeGroupState MEMBER m_TimeGroupState)

    // The rates
    Q_PROPERTY(OlvexApp::IdleRewardRateItem* coinRate MEMBER m_CoinRate)
    /// The rate of the best token that comes in.
    Q_PROPERTY(OlvexApp::IdleRewardRateItem* tokenRate MEMBER m_TokenRate)
    Q_PROPERTY(OlvexApp::BaseButton* moreRatesButton MEMBER m_MoreRatesButton)
    /// In the order of `ResourceRewards::Order`.
    Q_PROPERTY(QQmlListProperty<OlvexApp::IdleRewardRateInfoItem> rateInfoItems READ RateInfoItems CONSTANT)

    // The income
    Q_PROPERTY(OlvexApp::ResourceRewards* rewards MEMBER m_Rewards)
    Q_PROPERTY(OlvexApp::BaseButton* claimButton MEMBER m_ClaimButton)
    /// With the pages "Active", "Full" and "Disable".
    Q_PROPERTY(OlvexApp::PageSelector* claimButtonState MEMBER m_ClaimButtonState)
    Q_PROPERTY(bool isClaimed MEMBER m_IsClaimed NOTIFY claimed)

public:
    /// A full chest has opened by itself, and hasn't been emptied since.
    static inline bool HadForceOpen = false;

    static IdleRewardPopup* Open();
    /// Waits for its turn on `screen`, and opens the popup if the chest is full, but only once until it is
    /// emptied. False if it stays closed.
    static Task<bool> OpenWhenFull(QPointer<Menu> screen);
    void UpdateView();
    Q_INVOKABLE void ReportInfo() const;

    // What the tutorial points at
    BaseButton* ClaimButton() const { return m_ClaimButton; }
    QQuickItem* RewardItem() const { return m_Rewards->Items().front(); }
    QQuickItem* RateGroup() const { return m_MoreRatesButton->parentItem(); }
    QQuickItem* TimeGroup() const { return m_TimeGroupState; }

signals:
    void updated();
    void claimed();

protected:
    void OnCreated() override;
    void OnEnabled() override;
    void OnDestroyed() override;

private:
    QQmlListProperty<IdleRewardRateInfoItem> RateInfoItems() { return {this, &m_RateInfoItems}; }

    void OnIdleRewardUpdated(const DataUpdatedEvent<std::shared_ptr<IdleRewardDTO>>&);
    void UpdateRemainingTime(const IdleRewardDTO& reward);
    void UpdateRates(const IdleRewardDTO::InstantRewardRates& rates);
    void UpdateRewards(const IdleRewardDTO& reward);
    void UpdateClaimableButton(const IdleRewardDTO& reward);
    void Claim(BaseButton*);

    int m_Stage = 0;
    float m_CycleProgress = 0;
    /// Not empty, so that `DigitClock` creates its digits together with the popup.
    QString m_Time = QStringLiteral("00:00:00");
    PageSelector* m_TimeGroupState = nullptr;
    IdleRewardRateItem* m_CoinRate = nullptr;
    IdleRewardRateItem* m_TokenRate = nullptr;
    BaseButton* m_MoreRatesButton = nullptr;
    QList<IdleRewardRateInfoItem*> m_RateInfoItems;
    ResourceRewards* m_Rewards = nullptr;
    BaseButton* m_ClaimButton = nullptr;
    PageSelector* m_ClaimButtonState = nullptr;
    bool m_IsClaimed = false;
};

}

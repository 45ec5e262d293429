#pragma once

#include "Economy/RewardsPageDTO.h"
#include "Manager/AwaitedPopup.h"
#include "Manager/Menu.h"
#include "Progression/Roads/RewardView.h"
#include "Widgets/ScrollView.h"

namespace OlvexApp {

/// A page of rewards. The player claims one after the other, and after the last one the page closes by
/// itself. It can't be closed before.
class RewardsPagePopup : public AwaitedPopup
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString title READ Title NOTIFY changed)
    Q_PROPERTY(QString description READ Description NOTIFY changed)
    Q_PROPERTY(int claimCount READ ClaimCount NOTIFY changed)
    Q_PROPERTY(int rewardCount READ RewardCount NOTIFY changed)
    Q_PROPERTY(QString claimCountText READ ClaimCountText NOTIFY changed)
    /// Creates a `RewardView`.
    Q_PROPERTY(QQmlComponent* rewardTemplate MEMBER m_RewardTemplate)
    Q_PROPERTY(OlvexApp::ScrollView* rewardsScroll MEMBER m_RewardsScroll)
    Q_PROPERTY(QQuickItem* rewardsRoot MEMBER m_RewardsRoot)

public:
    /// Shows all pages with unclaimed rewards, each in its turn on `screen`, those of offers first. Ends with
    /// true when no such page is left, and with false when the player has left, or the game has cleared a
    /// page away to show something else.
    static Task<bool> TryOpenRewardPages(QPointer<Menu> screen);
    /// Ends with true when the page has closed, and with false when the game has cleared it away.
    static Task<bool> Open(std::shared_ptr<RewardsPageDTO> page);

signals:
    void changed();

private:
    Task<> Init(std::shared_ptr<RewardsPageDTO> page);
    void AddReward(const RewardsPageDTO::RewardItem& item);
    void ScrollToFirstClaimableReward();
    void RewardClicked(RewardView* view);
    Task<> Claim(RewardView* view);

    QString Title() const;
    QString Description() const { return m_Page ? m_Page->Description : QString(); }
    int ClaimCount() const;
    int RewardCount() const { return m_Page ? int(m_Page->Items.size()) : 0; }
    QString ClaimCountText() const;

    QQmlComponent* m_RewardTemplate = nullptr;
    ScrollView* m_RewardsScroll = nullptr;
    QQuickItem* m_RewardsRoot = nullptr;
    std::shared_ptr<RewardsPageDTO> m_Page;
    std::vector<RewardView*> m_RewardViews;
};

}

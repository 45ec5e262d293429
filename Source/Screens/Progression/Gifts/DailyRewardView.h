#pragma once

#include "Progression/Gifts/DailyRewardFace.h"
#include "Widgets/BaseButton.h"
#include "Widgets/PageSelector.h"

namespace OlvexApp {

/// One of today's rewards. What is free is claimed with a tap; any other opens its `DailyRewardClaimPopup`.
class DailyRewardView : public BaseButton
{
    Q_OBJECT
    QML_ELEMENT
    /// With the pages "Unavailable", "Available" and "Loading".
    Q_PROPERTY(OlvexApp::PageSelector* lockSelector MEMBER m_LockSelector)
    Q_PROPERTY(QString unavailableText MEMBER m_UnavailableText NOTIFY filled)
    Q_PROPERTY(OlvexApp::DailyRewardFace reward MEMBER m_Face NOTIFY filled)
    Q_PROPERTY(bool isLocked READ IsLocked NOTIFY filled)
    Q_PROPERTY(bool isClaimed READ IsClaimed NOTIFY filled)
    /// True from the claim until no popup covers the reward. Then the animation starts.
    Q_PROPERTY(bool isPaying MEMBER m_IsPaying NOTIFY filled)
    /// The reward can be claimed now, and the player can afford it.
    Q_PROPERTY(bool isWithinReach MEMBER m_IsWithinReach NOTIFY filled)

public:
    void UpdateView(const DailyRewardOfferDTO& data);
    /// Call it while the next day's rewards are being loaded.
    void SetLoading();
    /// Null if this reward is no longer among the player's daily rewards.
    std::shared_ptr<DailyRewardOfferDTO> Data() const;

signals:
    void filled();
    /// Emitted once for each claim, as soon as no popup covers the reward.
    void paidOut();

protected:
    void OnCreated() override;
    void OnEnabled() override;

private:
    bool IsLocked() const { return m_Status == ERewardStatus::Locked; }
    bool IsClaimed() const { return m_Status == ERewardStatus::Claimed; }

    void OnTap(BaseButton*);
    void ShowClaimed(const DailyRewardOfferDTO& data, const QString& event);
    void PayOutWhenSeen();

    PageSelector* m_LockSelector = nullptr;
    QString m_UnavailableText;
    int m_Id = 0;
    DailyRewardFace m_Face;
    ERewardStatus m_Status{};
    bool m_IsPaying = false;
    bool m_IsWithinReach = false;
};

}

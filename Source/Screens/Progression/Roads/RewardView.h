#pragma once

#include "Cards/RewardFace.h"
#include "Progression/Roads/RoadItems.h"
#include "Widgets/BaseButton.h"

namespace OlvexApp {

/// One reward, and whether the player can have it.
class RewardView : public Component
{
    Q_OBJECT
    QML_ELEMENT
    /// Can be pressed while the reward can be claimed.
    Q_PROPERTY(OlvexApp::BaseButton* button MEMBER m_Button)
    Q_PROPERTY(OlvexApp::RewardFace face MEMBER m_Face NOTIFY changed)
    /// Empty while the reward is locked. Only the number of packs is always shown.
    Q_PROPERTY(QString amount READ Amount NOTIFY changed)
    /// Which level unlocks the reward. Empty once the player has reached it.
    Q_PROPERTY(QString unlockLabel READ UnlockLabel NOTIFY changed)
    Q_PROPERTY(bool locked READ IsLocked NOTIFY changed)
    Q_PROPERTY(bool claimable READ IsClaimable NOTIFY changed)
    Q_PROPERTY(bool claimed READ IsClaimed NOTIFY changed)
    /// The popup that shows the claimed reward. Empty for resources, which only fly to their counters.
    Q_PROPERTY(QString claimPopup READ ClaimPopup NOTIFY changed)
    /// Claimed just now: the template shows an animation.
    Q_PROPERTY(bool claiming READ IsClaiming NOTIFY changed)

public:
    /// Shows a reward. A tap on it raises the view model's `Clicked`.
    void Bind(std::shared_ptr<RewardViewModel> viewModel);
    void UpdateView(std::shared_ptr<RewardDTO> data);
    /// Shows the reward's present status. A reward that was already shown as claimed isn't stamped again.
    void UpdateStatusView(bool claiming);

    /// Null until a reward is shown.
    const std::shared_ptr<RewardDTO>& Data() const { return m_Data; }

    bool IsLocked() const { return Is(ERewardStatus::Locked); }
    bool IsClaimable() const { return Is(ERewardStatus::Claimable); }
    bool IsClaimed() const { return Is(ERewardStatus::Claimed); }
    bool IsClaiming() const { return m_IsClaiming && IsClaimed(); }
    QString UnlockLabel() const;

signals:
    void changed();

protected:
    void OnCreated() override;
    /// A claim's animation doesn't run again when the view is shown again.
    void OnDisabled() override { UpdateStatusView(false); }

private:
    bool Is(ERewardStatus status) const { return m_Data && m_Data->Status == status; }
    QString ClaimPopup() const;
    QString Amount() const { return IsLocked() && !m_Face.IsPack ? QString() : m_Face.Amount; }

    BaseButton* m_Button = nullptr;
    RewardFace m_Face;
    bool m_IsClaiming = false;
    /// What the template shows since the last update. The reward's status may have changed meanwhile.
    bool m_SaysClaimable = false;
    std::shared_ptr<RewardDTO> m_Data;
    std::shared_ptr<RewardViewModel> m_ViewModel;
};

}

#pragma once

#include "Cards/CardFace.h"
#include "Cards/PackFace.h"
#include "Progression/Roads/RoadItems.h"
#include "Widgets/BaseButton.h"

namespace OlvexApp {

/// One reward, and whether the player can have it. The template draws a resource by its `icon`, a card pack
/// as on the shelf, and of a single card its `card`.
class RewardView : public Component
{
    Q_OBJECT
    QML_ELEMENT
    /// Can be pressed while the reward can be claimed.
    Q_PROPERTY(OlvexApp::BaseButton* button MEMBER m_Button)
    Q_PROPERTY(QString name MEMBER m_Name NOTIFY changed)
    /// Empty for card packs, and as long as the player's level locks the reward.
    Q_PROPERTY(QString amount MEMBER m_Amount NOTIFY changed)
    Q_PROPERTY(QUrl icon MEMBER m_Icon NOTIFY changed)
    Q_PROPERTY(bool isPack MEMBER m_IsPack NOTIFY changed)
    Q_PROPERTY(OlvexApp::PackFace pack MEMBER m_Pack NOTIFY changed)
    /// How many packs.
    Q_PROPERTY(QString packCount MEMBER m_PackCount NOTIFY changed)
    Q_PROPERTY(bool isCard MEMBER m_IsCard NOTIFY changed)
    Q_PROPERTY(OlvexApp::CardFace card READ Card NOTIFY changed)
    /// How precious it is: 0, 1 or 2, and -1 for what can't be told.
    Q_PROPERTY(int frame MEMBER m_Frame NOTIFY changed)
    Q_PROPERTY(QString unlockLabel READ UnlockLabel NOTIFY changed)
    Q_PROPERTY(bool locked READ IsLocked NOTIFY changed)
    Q_PROPERTY(bool claimable READ IsClaimable NOTIFY changed)
    Q_PROPERTY(bool claimed READ IsClaimed NOTIFY changed)
    /// Was claimed just now, so that the player sees it happen.
    Q_PROPERTY(bool claiming READ IsClaiming NOTIFY changed)

public:
    using Component::Component;

    /// Taps reach the view model.
    void Bind(std::shared_ptr<RewardViewModel> viewModel);
    void UpdateView(std::shared_ptr<RewardDTO> data);
    /// Shows the reward's present status.
    void UpdateStatusView(bool claiming);

    /// None before the first one.
    const std::shared_ptr<RewardDTO>& Data() const { return m_Data; }

    bool IsLocked() const { return Is(ERewardStatus::Locked); }
    bool IsClaimable() const { return Is(ERewardStatus::Claimable); }
    bool IsClaimed() const { return Is(ERewardStatus::Claimed); }
    bool IsClaiming() const { return m_IsClaiming && IsClaimed(); }
    QString UnlockLabel() const;
    const CardFace& Card() const { return m_Card; }

signals:
    void changed();

protected:
    void OnCreated() override;
    /// Nobody watches the same claim twice.
    void OnDisabled() override { UpdateStatusView(false); }

private:
    bool Is(ERewardStatus status) const { return m_Data && m_Data->Status == status; }
    void ShowCard();
    void ShowPack();
    void ShowResource();

    BaseButton* m_Button = nullptr;
    QString m_Name;
    QString m_Amount;
    QUrl m_Icon;
    bool m_IsPack = false;
    PackFace m_Pack;
    QString m_PackCount;
    bool m_IsCard = false;
    CardFace m_Card;
    int m_Frame = -1;
    bool m_IsClaiming = false;
    std::shared_ptr<RewardDTO> m_Data;
    std::shared_ptr<RewardViewModel> m_ViewModel;
};

}

#pragma once

#include "Handler.h"
#include "Manager/Popup.h"
#include "Progression/Gifts/DailyRewardFace.h"
#include "Widgets/BaseButton.h"

namespace OlvexApp {

/// Shows a daily reward with its price, or why it can't be had, and sells it.
class DailyRewardClaimPopup : public Popup
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(OlvexApp::DailyRewardFace reward MEMBER m_Face NOTIFY filled)
    // The reward's status. At most one of these is true.
    /// The player may claim it, if they can pay the price.
    Q_PROPERTY(bool canBeClaimed READ CanBeClaimed NOTIFY filled)
    Q_PROPERTY(bool isLocked READ IsLocked NOTIFY filled)
    Q_PROPERTY(bool isClaimed READ IsClaimed NOTIFY filled)
    Q_PROPERTY(QString lockText MEMBER m_LockText NOTIFY filled)
    Q_PROPERTY(OlvexApp::BaseButton* claimButton MEMBER m_ClaimButton)

public:
    /// Does nothing for an unknown id.
    static void Open(int id, Handler<> onClaimed);
    static void Open(std::shared_ptr<DailyRewardOfferDTO> data, Handler<> onClaimed);

    /// False if the player hasn't unlocked the resource of the price, even if the price is 0.
    static bool CanAfford(const DailyRewardOfferDTO& data);

signals:
    void filled();

protected:
    void OnCreated() override;

private:
    bool CanBeClaimed() const
    {
        return m_Data &&
               (m_Data->Status == ERewardStatus::Unlocked || m_Data->Status == ERewardStatus::Claimable);
    }
    bool IsLocked() const { return m_Data && m_Data->Status == ERewardStatus::Locked; }
    bool IsClaimed() const { return m_Data && m_Data->Status == ERewardStatus::Claimed; }

    void Draw();
    void UpdateView(std::shared_ptr<DailyRewardOfferDTO> data);
    void Claim(BaseButton*);

    std::shared_ptr<DailyRewardOfferDTO> m_Data;
    Handler<> m_OnClaimed;
    DailyRewardFace m_Face;
    QString m_LockText;
    BaseButton* m_ClaimButton = nullptr;
};

}

#pragma once

#include "Account/UserProfile.h"
#include "Motion/InProgressAnimationHandler.h"
#include "PhysicalCards/Redeem/RedeemPopup.h"
#include "Widgets/BaseButton.h"
#include "Widgets/InputField.h"
#include "Widgets/PageSelector.h"

namespace OlvexApp {

/// Where players redeem the codes of their printed cards: typed, or read by the camera. The redeemed cards
/// are shown at once. Then the VIP road opens, if they have unlocked a reward there.
class RedeemUI : public Component
{
    Q_OBJECT
    QML_ELEMENT
    /// Has the pages "Registered" and "SignUp".
    Q_PROPERTY(OlvexApp::PageSelector* registerationSelector MEMBER m_RegisterationSelector)
    Q_PROPERTY(OlvexApp::BaseButton* redeemButton MEMBER m_RedeemButton)
    Q_PROPERTY(OlvexApp::InputField* redeemField MEMBER m_RedeemField)
    Q_PROPERTY(OlvexApp::InProgressAnimationHandler* inProgressAnimationHandler MEMBER m_Progress)
    /// Keeps the player's fingers off everything but popups while a code is being redeemed.
    Q_PROPERTY(QQuickItem* raycastBlock MEMBER m_RaycastBlock)

public:
    Q_INVOKABLE void Scan();
    Q_INVOKABLE void SignUp();
    /// Redeems the code in the field. `pos` is the point of the scene from which rewards fly to the economy
    /// bar.
    Task<> Redeem(QVector3D pos);
    bool IsRedeeming() const { return m_IsRedeeming; }

protected:
    void OnCreated() override;
    void OnEnabled() override;
    void OnShown() override;
    void OnDisabled() override;
    void OnDestroyed() override;

private:
    using Cards = std::vector<std::shared_ptr<const Card>>;
    using RedeemResp = RestAPI::Cards::RedeemResp;

    Routine PreloadShows();

    Task<> OnRedeemClicked(BaseButton* button);
    void SetRedeeming(bool isRedeeming);

    Task<std::shared_ptr<RedeemResp>> Ask(QString code);
    static void Refuse(RedeemResp::EStatus status);
    std::shared_ptr<const Card> Find(const QString& code) const;
    Task<bool> Show(const RedeemResp& worth, const Cards& cards) const;
    Task<bool> FetchRewards();
    Task<> ShowVipProgress(int levelBefore);

    PageSelector* m_RegisterationSelector = nullptr;
    BaseButton* m_RedeemButton = nullptr;
    InputField* m_RedeemField = nullptr;
    InProgressAnimationHandler* m_Progress = nullptr;
    QQuickItem* m_RaycastBlock = nullptr;

    /// Keeps the profile alive until the page is destroyed, also after a logout.
    const std::shared_ptr<UserProfile> m_Player = UserProfile::Current();
    bool m_IsRedeeming = false;
    /// The VIP level before the first try to redeem a code, until the server has answered one. If an answer
    /// is lost, the `Refresher` may load the new level before the next try.
    std::optional<int> m_LevelBefore;
    /// The shows in which redeemed cards appear. Preloaded, so that none has to wait for its sound.
    std::vector<std::shared_ptr<const RedeemFeedbackAssets>> m_Shows;
};

}

#pragma once

#include "Account/UserProfile.h"
#include "Economy/EconomyBarState.h"
#include "Economy/EconomyEvents.h"
#include "Economy/IEconomyBar.h"
#include "Economy/ScoreElement.h"

#include <QQmlComponent>

namespace OlvexApp {

/// Published when the bar begins to show a change of the player's numbers.
struct UIResourcesUpdateStartedEvent
{};

/// The player's resources at the top of the main screens, and the one way to change the wallet: a reward or a
/// payment counts at once, before the server has confirmed it. After a reward, the wallet is compared with
/// the server's, which wins.
class EconomyBar : public Component, public IEconomyBar
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQmlListProperty<OlvexApp::ScoreElement> elements READ ElementList CONSTANT)
    Q_PROPERTY(bool vipMode MEMBER VipMode NOTIFY vipModeChanged)
    /// Makes the `ScoreParticleObject` of a reward.
    Q_PROPERTY(QQmlComponent* scoreParticleTemplate MEMBER m_ScoreParticleTemplate)
    /// Floats away from a number that has shrunk. It has a `text`.
    Q_PROPERTY(QQmlComponent* lossTemplate MEMBER m_LossTemplate)
    /// Shows points of a contest. It has a `type`, the name of an `EScoreElement`, and a `text`.
    Q_PROPERTY(QQmlComponent* wonPointsTemplate MEMBER m_WonPointsTemplate)
    /// The shop can be opened from the gold.
    Q_PROPERTY(bool hasShop READ HasShop NOTIFY hasShopChanged)

public:
    explicit EconomyBar(QQuickItem* parent = nullptr);
    ~EconomyBar() override;

    static EconomyBar* Instance() { return static_cast<EconomyBar*>(IEconomyBar::Current); }

    /// Shows these numbers. From then on the bar follows `economy` or, without one, the current player's.
    void Init(const std::shared_ptr<WalletDTO>& wallet, const EconomyBarState::Road<UserLevelDTO>& levelRoad,
              const EconomyBarState::Road<VipLevelDTO>& vipRoad,
              const EconomyBarState::Road<TrophyLevelDTO>& trophyRoad,
              const std::shared_ptr<EconomySettingsDTO>& settings, std::shared_ptr<UserEconomy> economy = {});
    /// Shows other numbers at once, without an animation.
    void OverrideState(const std::shared_ptr<WalletDTO>& wallet,
                       const EconomyBarState::Road<UserLevelDTO>& levelRoad,
                       const EconomyBarState::Road<VipLevelDTO>& vipRoad,
                       const EconomyBarState::Road<TrophyLevelDTO>& trophyRoad);

    /// The numbers as the player sees them. None before the first `Init`.
    const std::shared_ptr<EconomyBarState>& State() const { return m_State; }

    // `source` is the place in the scene where a change comes from; if it is null, the middle of the screen.

    void UpdateForOptimisticPayment(const ResourceAmounts& payments, QVector3D source) override;
    /// As in `IEconomyBar`. `arrived` is called in any case: when the reward has arrived, and at once when
    /// there is nothing to show.
    void UpdateForOptimisticReward(const ResourceAmounts& rewards, QVector3D source, bool isPaid,
                                   Handler<> arrived);
    void UpdateForOptimisticReward(const ResourceAmounts& rewards, QVector3D source, bool isPaid) override
    {
        UpdateForOptimisticReward(rewards, source, isPaid, {});
    }
    void SignalPendingOptimisticUpdate() override;
    void CompareWallet() override;
    /// Shows all other changes of the player's economy, such as the score of a road.
    void UpdateRoadView(QVector3D source, Handler<> arrived = {});
    /// Points in a contest, which no number of the bar counts.
    void OnOlvexShowScore(EOlvexShowEventType type, int amount, QVector3D source = {}) override;

    /// From now on, this element of another screen shows the number of its type.
    void SetScoreElement(ScoreElement* element);
    /// Null if no element shows this number.
    ScoreElement* GetElement(EScoreElement type) const;

    bool VipMode = false;
    /// New values appear at once.
    bool SkipResourceAnimation = false;

    static bool HasShop();
    /// What the plus beside the gold does.
    Q_INVOKABLE void OpenShop();
    // These do nothing if the screen that they open is already there.
    Q_INVOKABLE void OpenVipRoad();
    Q_INVOKABLE void OpenRedeemScreen();

signals:
    void vipModeChanged();
    void hasShopChanged();

protected:
    void componentComplete() override;
    void OnEnabled() override { emit hasShopChanged(); }

private:
    struct Change
    {
        EScoreElement Element;
        int Amount;
    };

    QQmlListProperty<ScoreElement> ElementList() { return {this, &m_Elements}; }
    std::shared_ptr<UserEconomy> ProfileEconomy() const;

    void OnUserLogin(const UserLoginEvent& event) { Show(*event.User->Economy); }
    void Show(const UserEconomy& economy);
    void OnEconomyReloaded(const EconomyReloadedEvent&);
    void OnRewardClaimed(const RewardClaimedEvent&) { UpdateRoadRewards(); }
    void OnRoadLevelChanged(const RoadLevelChangedEvent& event);
    void UpdateRoadRewards();
    void EndCounting();

    void ShowAll();
    void OnScoreChanged(EScoreElement type, int score);
    void OnLevelChanged(EScoreElement type, int level);
    bool IsUnlocked(EScoreElement type) const;
    void ShowUnlocked();

    Task<> ShowReward(ResourceAmounts rewards, QPointF source, bool isPaid, Handler<> arrived);
    void AddToWallet(WalletDTO& wallet, const ResourceAmounts& rewards, bool isPaid) const;
    Task<> CompareWithServer(std::weak_ptr<UserEconomy> owner, int number);
    Task<> UpdateView(QPointF source, Handler<> arrived);
    void UpdateTarget(const UserEconomy& economy);
    Task<> ShowChanges(QPointF source, Handler<> arrived);
    Task<> ShowGains(std::vector<Change> gains, QPointF source);
    void ShowLoss(Change loss);
    void JumpToTarget(EScoreElement type);
    void CountTo(ScoreElement* element, double seconds);
    void PlayGainSound(EScoreElement element) const;
    Task<> ShowPoints(EScoreElement element, int amount, QPointF source);

    QList<ScoreElement*> m_Elements;
    QQmlComponent* m_ScoreParticleTemplate = nullptr;
    QQmlComponent* m_LossTemplate = nullptr;
    QQmlComponent* m_WonPointsTemplate = nullptr;

    std::shared_ptr<UserEconomy> m_InjectedEconomy;
    std::shared_ptr<EconomySettingsDTO> m_EconomySettings;
    std::shared_ptr<EconomyBarState> m_State;
    /// The values to which the shown numbers are counting.
    std::shared_ptr<EconomyBarState> m_Target;
    int m_LastOptimisticUpdateNumber = 0;
    /// The update number of the last reward, while that is on its way to the bar.
    std::optional<int> m_ArrivingUpdateNumber;
    /// Points of a contest that the player sees now, or null.
    QQuickItem* m_ShownPoints = nullptr;
};

}

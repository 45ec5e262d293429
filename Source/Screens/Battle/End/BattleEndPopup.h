#pragma once

#include "Battle/BattleVocabulary.h"
#include "Contracts/BattleReconnectDto.h"
#include "Contracts/FlowEvents.h"
#include "Handler.h"
#include "Manager/Popup.h"
#include "Realtime/MatchMakingRecords.h"
#include "Sound/SoundAssetBundle.h"
#include "Widgets/BaseButton.h"

#include <QVariant>

namespace OlvexApp {

struct MatchRewardPredictionDTO;

/// The result of a battle: who has won and why, the scorers, the statistics and the rewards. The local player
/// always comes first.
class BattleEndPopup : public Popup
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(OlvexApp::BaseButton* continueButton MEMBER m_ContinueButton)
    Q_PROPERTY(OlvexApp::BattleEndPopup::EResult result MEMBER m_Result NOTIFY filled)
    Q_PROPERTY(bool isDraft MEMBER m_IsDraft NOTIFY filled)
    /// Each with "name", "avatar", "trophy", "score" and "scorers".
    Q_PROPERTY(QVariantList players MEMBER m_Players NOTIFY filled)
    /// How the battle ended, if not by its goals.
    Q_PROPERTY(bool hasReason MEMBER m_HasReason NOTIFY filled)
    Q_PROPERTY(bool isRedCard MEMBER m_IsRedCard NOTIFY filled)
    Q_PROPERTY(QString reason MEMBER m_Reason NOTIFY filled)
    /// Each with "label", "self" and "opponent".
    Q_PROPERTY(QVariantList stats MEMBER m_Stats NOTIFY filled)
    /// Each with "icon" and "amount".
    Q_PROPERTY(QVariantList rewards MEMBER m_Rewards NOTIFY filled)
    Q_PROPERTY(bool leadsToNewArena MEMBER m_LeadsToNewArena NOTIFY filled)

public:
    /// The same values as in `EMatchResult`.
    enum EResult
    {
        Draw,
        Won,
        Lost
    };
    Q_ENUM(EResult)

    struct Args
    {
        BattleEngine::BattleFinishedEventData ResultData;
        /// Any state of the battle: only names, avatars and trophies are read.
        std::shared_ptr<const BattleEngine::BattleReconnectDto> StartData;
        bool IsPlayerA = false;
        BattleStreamState::ELobbyRoom MatchType{};
        /// Called when the player taps the button.
        Handler<> Callback;
    };

    static BattleEndPopup* Open(const Args& args);

    BaseButton* ContinueButton() const { return m_ContinueButton; }

signals:
    void filled();

protected:
    void OnDestroyed() override;

private:
    void Setup(const Args& args);
    void SendAnalyticsEvents(BattleEngine::BattleEndReason reason, int ownGoals, int otherGoals) const;
    void ShowReason(BattleEngine::BattleEndReason reason);
    void ShowStats(const BattleEngine::PlayerStatsDto& self, const BattleEngine::PlayerStatsDto& opponent);
    void ShowRewards(const MatchRewardPredictionDTO& prediction, bool hasGoals);
    void AddReward(const QString& icon, int amount, bool hasSign = true);

    BaseButton* m_ContinueButton = nullptr;
    EResult m_Result = Draw;
    bool m_IsDraft = false;
    bool m_HasReason = false;
    bool m_IsRedCard = false;
    QString m_Reason;
    QVariantList m_Players;
    QVariantList m_Stats;
    QVariantList m_Rewards;
    bool m_LeadsToNewArena = false;
    SharedSound m_Tune;
};

}

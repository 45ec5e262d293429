#pragma once

#include "Contracts/FlowEvents.h"
#include "Tutorial/Battle/BattleTutStep.h"

#include <QQmlListProperty>

namespace OlvexApp {

/// What a side has done in the scripted match.
class MatchEndStats : public QObject
{
    Q_OBJECT
    QML_ANONYMOUS
    /// The catalogue's ids, one for each goal.
    Q_PROPERTY(QList<int> goalScorers MEMBER GoalScorers)
    Q_PROPERTY(int opportunities MEMBER Opportunities)
    Q_PROPERTY(int clearances MEMBER Clearances)
    Q_PROPERTY(int cardsPlayed MEMBER CardsPlayed)
    Q_PROPERTY(int cardsMoved MEMBER CardsMoved)
    Q_PROPERTY(int passes MEMBER Passes)
    Q_PROPERTY(int abilitiesUsed MEMBER AbilitiesUsed)

public:
    BattleEngine::PlayerStatsDto ToDto(int playerId) const;

    QList<int> GoalScorers;
    int Opportunities = 0;
    int Clearances = 0;
    int CardsPlayed = 0;
    int CardsMoved = 0;
    int Passes = 0;
    int AbilitiesUsed = 0;
};

class MatchRewardItem : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(OlvexApp::MatchRewardItem::EResource resourceType MEMBER ResourceType)
    Q_PROPERTY(int amount MEMBER Amount)

public:
    /// As `EResourceType`.
    enum EResource
    {
        Gem = 1,
        Gold,
        TokenA,
        TokenB,
        TokenC
    };
    Q_ENUM(EResource)

    EResource ResourceType = Gold;
    int Amount = 0;
};

/// The rewards that the result screen shows. They are never paid, because the match isn't real. By default
/// there are none.
class MatchRewardPrediction : public QObject
{
    Q_OBJECT
    QML_ANONYMOUS
    Q_PROPERTY(QQmlListProperty<OlvexApp::MatchRewardItem> items READ ItemList CONSTANT)
    // Trophies before the match, after a win and after a defeat. A draw leaves them as they are.
    Q_PROPERTY(int currentTrophy MEMBER m_CurrentTrophy)
    Q_PROPERTY(int winingTrophy MEMBER m_WiningTrophy)
    Q_PROPERTY(int lossingTrophy MEMBER m_LossingTrophy)

public:
    BattleEngine::RewardPrediction ToJson() const;

private:
    QQmlListProperty<MatchRewardItem> ItemList() { return {this, &m_Items}; }

    QList<MatchRewardItem*> m_Items;
    int m_CurrentTrophy = 0;
    int m_WiningTrophy = 0;
    int m_LossingTrophy = 0;
};

class MatchEndData : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    /// `BattleEndPopup.Won`, for instance.
    Q_PROPERTY(int result MEMBER m_Result)
    /// `MatchEndData.Surrendered`, for instance. Any other number: the rounds are over.
    Q_PROPERTY(int reason MEMBER m_Reason)
    Q_PROPERTY(OlvexApp::MatchRewardPrediction* rewardPrediction READ GetRewardPrediction CONSTANT)
    Q_PROPERTY(OlvexApp::MatchEndStats* player READ GetPlayer CONSTANT)
    Q_PROPERTY(OlvexApp::MatchEndStats* opponent READ GetOpponent CONSTANT)

public:
    /// As `EMatchEndReason`.
    enum EReason
    {
        Finished,
        RedCard,
        Surrendered
    };
    Q_ENUM(EReason)

    BattleEngine::BattleResultDto ToDto() const;

    MatchRewardPrediction RewardPrediction;
    MatchEndStats Player;
    MatchEndStats Opponent;

private:
    MatchRewardPrediction* GetRewardPrediction() { return &RewardPrediction; }
    MatchEndStats* GetPlayer() { return &Player; }
    MatchEndStats* GetOpponent() { return &Opponent; }

    int m_Result = 0;
    int m_Reason = Finished;
};

/// Ends the match with the whistle and the usual result screen. What the player's taps do there is up to the
/// steps that follow.
class EndTheMatchBattleTutStep : public BattleTutStep
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(OlvexApp::MatchEndData* data READ GetData CONSTANT)
    /// Applies what `BagAddGoalScorerChangeBattleTutStep` has noted.
    Q_PROPERTY(bool ghangeGoalScorerByBagData MEMBER m_GhangeGoalScorerByBagData)

public:
    void Play() override;

private:
    MatchEndData* GetData() { return &m_Data; }

    MatchEndData m_Data;
    bool m_GhangeGoalScorerByBagData = false;
};

}

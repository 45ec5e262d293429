#pragma once

#include "Battle/Duel/BattleSkillFlipPopup.h"
#include "Tutorial/Battle/BattleTutStep.h"

#include <QQmlListProperty>

/// The duels and goals of a scripted match. These steps only play animations. Other steps then change the
/// cards, the decks and the score.
namespace OlvexApp {

/// One of the two cards that meet.
class DuelCard : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int cardId MEMBER Id)
    // A value below 0 stands for the card's value in the catalogue.
    Q_PROPERTY(int attack MEMBER Attack)
    Q_PROPERTY(int defense MEMBER Defense)

public:
    int Id = 0;
    int Attack = -1;
    int Defense = -1;
};

/// Opens a duel whose end is known. It pauses at each of the `statesToPause`, until a
/// `ResumeSkillFlipPopupBattleTutStep` follows.
class OpenSkillFlipBattleTutStep : public BattleTutStep
{
    Q_OBJECT
    QML_ELEMENT
    /// The player attacks.
    Q_PROPERTY(bool attacker MEMBER m_Attacker)
    /// The player wins.
    Q_PROPERTY(bool winner MEMBER m_Winner)
    // The two cards that meet: those at the ball, or `cards`, the player's first. `cardIds` is obsolete.
    Q_PROPERTY(bool mainCardsFromGround MEMBER m_MainCardsFromGround)
    Q_PROPERTY(QQmlListProperty<OlvexApp::DuelCard> cards READ Cards CONSTANT)
    Q_PROPERTY(QList<int> cardIds MEMBER m_CardIds)
    /// Ids of the drawn cards, the attacker's and the defender's in turn; 0 for none.
    Q_PROPERTY(QList<int> cardsDrawn MEMBER m_CardsDrawn)
    /// Two numbers with flags of personal attributes: the player's, then the opponent's. A side has those of
    /// all its cards on the pitch.
    Q_PROPERTY(QList<int> pas MEMBER m_PAs)
    /// Id of the goalkeeper who helps the defending card; -1 for none.
    Q_PROPERTY(int supporterGoalKeeperCard MEMBER m_SupporterGoalKeeperCard)
    /// The attributes fly into the duel from the cards on the pitch.
    Q_PROPERTY(bool includeGroundCards MEMBER m_IncludeGroundCards)
    Q_PROPERTY(QList<int> statesToPause MEMBER m_StatesToPause)
    /// The step lasts until the duel waits for the first time.
    Q_PROPERTY(bool waitForFirstStateNow MEMBER m_WaitForFirstStateNow)
    /// Hides the draw piles, which newcomers don't know yet.
    Q_PROPERTY(bool hideDrawPiles MEMBER m_HideDrawPiles)

public:
    void Play() override;
    QString OnValidate() const override;

private:
    QQmlListProperty<DuelCard> Cards() { return {this, &m_Cards}; }

    BattleEngine::DuelCompletedEventData Stage() const;
    std::optional<BattleEngine::DeployedCardDto> MainCard(bool self) const;
    std::vector<BattleEngine::DuelSkillFlipDrawnCard> Draws() const;
    void Open(const BattleEngine::DuelCompletedEventData& duel);
    Task<> WaitForFirstState();

    bool m_Attacker = false;
    bool m_Winner = false;
    bool m_MainCardsFromGround = false;
    QList<int> m_CardIds;
    QList<DuelCard*> m_Cards;
    QList<int> m_CardsDrawn;
    QList<int> m_PAs;
    int m_SupporterGoalKeeperCard = -1;
    bool m_IncludeGroundCards = false;
    QList<int> m_StatesToPause;
    bool m_WaitForFirstStateNow = false;
    bool m_HideDrawPiles = false;
};

/// Waits until the duel pauses at `state`. If it pauses somewhere else, the step resumes it.
class WaitForSkillFlipPopupStateBattleTutStep : public BattleTutStep
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(OlvexApp::BattleSkillFlipPopup::ESkillFlipPopupState state MEMBER m_State)

public:
    void Play() override { CompleteAfter(Wait()); }

private:
    Task<> Wait();

    BattleSkillFlipPopup::ESkillFlipPopupState m_State{};
};

class ResumeSkillFlipPopupBattleTutStep : public BattleTutStep
{
    Q_OBJECT
    QML_ELEMENT

public:
    void Play() override;
};

/// The ball flies into the goal that this side attacks. The step doesn't wait for it.
class ScoreGoalBattleTutStep : public BattleTutStep
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool player MEMBER m_Player)

public:
    void Play() override;

private:
    bool m_Player = false;
};

}

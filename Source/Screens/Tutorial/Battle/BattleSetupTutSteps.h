#pragma once

#include "Battle/Board/BattleView.h"
#include "Tutorial/Battle/BattleTutStep.h"

#include <QQmlListProperty>

/// Steps that begin a scripted match.
namespace OlvexApp {

/// Opens the battle screen: an empty pitch, with the ball in its middle. Neither side has cards or energy.
class InitStateBattleTutStep : public BattleTutStep
{
    Q_OBJECT
    QML_ELEMENT
    /// A text's id.
    Q_PROPERTY(QString opponentName MEMBER OpponentName)
    Q_PROPERTY(int totalRound MEMBER TotalRound)
    Q_PROPERTY(int playerTrophy MEMBER PlayerTrophy)
    Q_PROPERTY(int opponentTrophy MEMBER OpponentTrophy)
    /// Shows the toss for the kick-off. `tossCards` has its two cards, the player's first, or none.
    Q_PROPERTY(bool showIntro MEMBER ShowIntro)
    Q_PROPERTY(QList<int> tossCards MEMBER TossCards)
    /// Without the lightning of the intro. The sizes of the draw piles appear at once.
    Q_PROPERTY(bool disableIntroFx MEMBER DisableIntroFx)
    /// Performed before the screen is shown.
    Q_PROPERTY(QQmlListProperty<OlvexApp::TutorialStep> initSteps READ InitStepList CONSTANT)
    Q_CLASSINFO("DefaultProperty", "initSteps")

public:
    bool IsInitStep() const override { return true; }
    bool ChangesState() const override { return true; }
    QString OnValidate() const override;

    QString OpponentName;
    int TotalRound = 0;
    int PlayerTrophy = 0;
    int OpponentTrophy = 0;
    bool ShowIntro = false;
    QList<int> TossCards;
    bool DisableIntroFx = false;
    QList<TutorialStep*> InitSteps;

private:
    void Act() override;
    BattleEngine::BattleReconnectDto MakeState() const;
    QQmlListProperty<TutorialStep> InitStepList() { return {this, &InitSteps}; }
};

/// Removes what the board's buttons usually do, so that only a step that waits for them reacts. Only cards of
/// the hand can be inspected.
class SetupUIForTutorialBattleTutStep : public BattleTutStep
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool hideSurrenderButton MEMBER HideSurrenderButton)

public:
    /// From now on, the buttons for the end of the turn and for surrender do nothing.
    static void RemoveButtonHandlers(OlvexApp::BattleView& board);

    bool HideSurrenderButton = false;

private:
    void Act() override;
};

/// Has no effect: the board follows each step by itself.
class CommitStateBattleTutStep : public BattleTutStep
{
    Q_OBJECT
    QML_ELEMENT

public:
    CommitStateBattleTutStep() { CommitStateChange = true; }
    bool ChangesState() const override { return true; }

private:
    void Act() override { CheckCommitChanges(); }
};

}

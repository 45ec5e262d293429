#pragma once

#include "Battle/Ball/BattleBall.h"
#include "Battle/BattleTest.h"
#include "Battle/End/BattleEndPopup.h"
#include "Tutorial/Battle/WaitTutSteps.h"
#include "Tutorial/TutorialTest.h"

namespace OlvexApp {

/// A pupil in a scripted match, who makes the moves that it waits for, with one finger.
class Debutant : public Pupil
{
public:
    template <class T>
    static const T* Waiting()
    {
        return qobject_cast<const T*>(CurrentStep());
    }
    /// The match waits for a move.
    static bool MayMove()
    {
        const TutorialStep* const step = CurrentStep();
        return step && !step->Completed &&
               (Waiting<WaitForCardDropBattleTutStep>() || Waiting<WaitForBallPassBattleTutStep>() ||
                Waiting<WaitForButtonClickBattleTutStep>());
    }

    void Move()
    {
        if (const auto* const drop = Waiting<WaitForCardDropBattleTutStep>()) {
            Player.Drag(BattlePlayer::PlaceInHand(drop->Id), PlaceOf(true, drop->Slot));
        } else if (const auto* const pass = Waiting<WaitForBallPassBattleTutStep>()) {
            Player.Drag(PlaceOfBall(), PlaceOf(true, pass->Slot));
        } else {
            Player.TapOn(Button());
        }
    }

    static QPointF PlaceOf(bool self, int slot)
    {
        return BattlePlayer::PlaceOf(BattlePlayer::Board().Ground->Slots(self).at(std::size_t(slot)));
    }
    static QPointF PlaceOfBall()
    {
        return BattlePlayer::SceneAt(BattlePlayer::Board().Ground->Ball->Spot()->Position());
    }
    static const BaseButton* Button()
    {
        if (Waiting<WaitForButtonClickBattleTutStep>()->Type == WaitForButtonClickBattleTutStep::EndButton)
            return BattlePlayer::Board().UI->EndTurnButton;
        return UIManager::Instance()->GetPopup<BattleEndPopup>()->ContinueButton();
    }

    /// Makes the next move, or taps where the coach wants it. False when there is nothing to do now.
    bool GoOn()
    {
        if (MayMove())
            Move();
        else
            return Obey();
        return true;
    }

    BattlePlayer Player;
};

}

#pragma once

#include "Tutorial/Battle/BattleTutStep.h"

/// Steps that are over when the player has done one thing on the board of the scripted match. Whatever else
/// the player tries is refused.
namespace OlvexApp {

class WaitForCardDropBattleTutStep : public BattleTutStep
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int cardId MEMBER Id)
    /// `cardId` is an index in the player's hand.
    Q_PROPERTY(bool isHandIndex MEMBER IsHandIndex)
    Q_PROPERTY(int slot MEMBER Slot)

public:
    void Play() override;

    int Id = 0;
    bool IsHandIndex = false;
    int Slot = 0;

private:
    bool IsMeant(int cardId) const;
    void OnDeployCard(int cardId, EMatchSlot slot, bool& isAccepted);
};

class WaitForCardSwapBattleTutStep : public BattleTutStep
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int from MEMBER From)
    Q_PROPERTY(int to MEMBER To)

public:
    void Play() override;

    int From = 0;
    int To = 0;

private:
    void OnSwapSlots(EMatchSlot from, EMatchSlot to, bool& isAccepted);
};

class WaitForBallPassBattleTutStep : public BattleTutStep
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int slot MEMBER Slot)

public:
    void Play() override;

    int Slot = 0;

private:
    void OnPassBall(EMatchSlot slot, bool& isAccepted);
};

/// The click does nothing else.
class WaitForButtonClickBattleTutStep : public BattleTutStep
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(OlvexApp::WaitForButtonClickBattleTutStep::ButtonType type MEMBER Type)

public:
    enum ButtonType
    {
        EndButton,
        BattleResultContinue
    };
    Q_ENUM(ButtonType)

    void Play() override;

    ButtonType Type = EndButton;
};

class WaitForSurrenderButtonClickBattleTutStep : public BattleTutStep
{
    Q_OBJECT
    QML_ELEMENT

public:
    void Play() override;
};

class WaitForCardInspectBattleTutStep : public BattleTutStep
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool closeOnOpen MEMBER CloseOnOpen)
    Q_PROPERTY(bool preventClose MEMBER PreventClose)
    /// Cards on the pitch count as well.
    Q_PROPERTY(bool groundCardInspect MEMBER GroundCardInspect)

public:
    void Play() override { CompleteAfter(WaitForInspect()); }

    bool CloseOnOpen = false;
    bool PreventClose = false;
    bool GroundCardInspect = false;

private:
    Task<> WaitForInspect();
};

}

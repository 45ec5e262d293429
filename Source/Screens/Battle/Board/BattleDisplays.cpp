/*
 * Keeps the state of the turn, timer, failure text and buttons around the board, and signals its
 * changes to QML. Turn and touchability arrive separately, so both setters end in UpdateTurnParts,
 * which combines them.
 */
#include "Battle/Board/BattleDisplays.h"

#include "Account/UserProfile.h"

namespace OlvexApp {

void BattleDisplays::OnCreated()
{
    const auto player = UserProfile::Current();
    // Without a current profile this is false.
    m_IsDraft = player && player->BattleMakerChannel->Room == BattleStreamState::ELobbyRoom::Draft;
    emit changed();
}

void BattleDisplays::ShowTurn(ETurn turn)
{
    m_Turn = turn;
    emit changed();
    UpdateTurnParts();
}

void BattleDisplays::SetTouchable(bool touchable)
{
    m_IsTouchable = touchable;
    SetActive(SurrenderButton, touchable);
    UpdateTurnParts();
}

void BattleDisplays::UpdateTurnParts()
{
    EndTurnButton->SetInteractable(m_IsTouchable && m_Turn == OwnTurn);
    // Relies on the order of ETurn: BeforeFirstTurn and NoTurn hide the timer, OwnTurn and
    // OpponentTurn show it.
    SetActive(Timer, m_IsTouchable && m_Turn > NoTurn);
}

void BattleDisplays::ShowTime(double share)
{
    m_TimeShare = share;
    emit timePassed();
}

void BattleDisplays::ShowFailure(const QString& text, bool self)
{
    m_FailedAbilityText = text;
    m_IsOwnFailure = self;
    emit changed();
    FailedAbilityAnimator->SetTrigger(QStringLiteral("Show"));
}

void BattleDisplays::SetSurrendering(bool isSurrendering)
{
    m_IsSurrendering = isSurrendering;
    emit changed();
}

void BattleDisplays::EndAnimations()
{
    Announcer->Skip();
    for (PlayerDisplay* const side : {Self, Opponent}) {
        // Shown again here, whatever state the animation left it in.
        SetActive(side->DrawPileObject, true);
        side->EnergyAnimator->Forget();
        side->DrawPileAnimator->Forget();
    }
    SetActive(CameraFlashVFX, false);
}

}

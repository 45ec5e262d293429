/*
 * Keeps one side's numbers for the bound display; energy is held twice, as a target and as the
 * number on screen, which catches up when the animation calls OnEnergyAnimationEvent.
 */
#include "Battle/Board/PlayerDisplay.h"

namespace OlvexApp {

/// So much energy fills the bar.
static constexpr double FullEnergy = 6;

void PlayerDisplay::Init(const BattleEngine::BasePlayerDto& player)
{
    m_Name = player.PlayerName;
    m_Trophy = player.Trophy;
    emit changed();
}

// Energy 3 gives 0.5, while 9 gives 1.5 and is cut to 1.
double PlayerDisplay::EnergyShare() const { return std::clamp(m_Energy / FullEnergy, 0., 1.); }

void PlayerDisplay::UpdateEnergy(int newValue, std::optional<int> change, bool special,
                                 Handler<> animCallback)
{
    if (change && EnergyAnimator->CanShow(*change)) {
        // Set only when this change begins, so that an earlier one still playing puts its own
        // value on screen.
        const auto begin = [this, newValue] { m_EnergyValue = newValue; };
        EnergyAnimator->Show({*change, special, begin, std::move(animCallback), 0.9});
    } else {
        animCallback();
        m_EnergyValue = newValue;
        OnEnergyAnimationEvent();
    }
}

void PlayerDisplay::OnEnergyAnimationEvent()
{
    m_Energy = m_EnergyValue;
    emit changed();
}

void PlayerDisplay::UpdateDrawPile(int newValue, std::optional<int> change, Handler<> animCallback)
{
    m_DrawPileValue = newValue;
    // The number changes at once; the animation only accompanies it.
    ShowDrawPile(newValue);
    if (!change) return animCallback();
    DrawPileAnimator->Show({.Delta = *change, .Shown = std::move(animCallback)});
}

void PlayerDisplay::ShowDrawPile(int number)
{
    m_DrawPile = number;
    emit changed();
}

void PlayerDisplay::UpdateScore(int score)
{
    m_Score = score;
    emit changed();
}

void PlayerDisplay::UpdateYellowCards(int count)
{
    m_YellowCards = count;
    emit changed();
}

}

/*
 * Offers a fixed table of scenarios, each with a function that overwrites a few settings of a
 * battle. Settings that a scenario doesn't touch keep the values that the caller passed in.
 */
#include "Battle/Scenarios.h"

#include <algorithm>

using BattleEngine::BattleSettingsDto;

namespace LocalServer {

static void DecideByTheFirstGoal(BattleSettingsDto& settings) { settings.GoalsToWin = 1; }

static void GivePlentyOfEnergy(BattleSettingsDto& settings)
{
    settings.FirstRoundAttackerEnergy = settings.FirstRoundDefenderEnergy = 12;
    settings.OtherRoundsEnergyRefill = 6;
}

static void FillTheHands(BattleSettingsDto& settings)
{
    settings.AttackerFirstRoundDrawCount = settings.DefenderFirstRoundDrawCount = 6;
    settings.OtherRoundsDrawCount = 2;
}

static void PlayThreeRounds(BattleSettingsDto& settings) { settings.MaxRounds = 3; }

std::span<const Scenario> Scenarios()
{
    static const Scenario scenarios[]{
        {1, "پایان/گل طلایی", &DecideByTheFirstGoal},
        {2, "پایان/سه راند", &PlayThreeRounds},
        {3, "شروع/انرژی فراوان", &GivePlentyOfEnergy},
        {4, "شروع/دست پر", &FillTheHands},
    };
    // The table is static, so the span and the pointers from `FindScenario` stay valid after the
    // call. An unknown id gives null there.
    return scenarios;
}

const Scenario* FindScenario(int id)
{
    const auto scenarios = Scenarios();
    const auto found = std::ranges::find(scenarios, id, &Scenario::Id);
    return found == scenarios.end() ? nullptr : &*found;
}

}

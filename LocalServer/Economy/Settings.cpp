/*
 * Copies the tokens' unlock levels, the reward for age and province and the experience for new
 * cards from `Numbers` into the client's settings.
 */
#include "Economy/Settings.h"

#include "Economy/Numbers.h"

using namespace OlvexApp;

namespace LocalServer {

EconomySettingsDTO EconomySettings()
{
    const EconomyNumbers& numbers = Numbers();
    EconomySettingsDTO settings;
    settings.TokenAUnlockLevel = numbers.TokenLevels.TokenA;
    settings.TokenBUnlockLevel = numbers.TokenLevels.TokenB;
    settings.TokenCUnlockLevel = numbers.TokenLevels.TokenC;
    settings.AgeAndProvinceReward = numbers.AgeAndProvinceReward.ToAmounts();
    // The rarity's number is the index, so the table must follow the enum's order.
    for (const EDigitalCardRarity rarity : AllRarities)
        settings.ExperienceFallback[rarity] = numbers.NewCardExperience[int(rarity)];
    return settings;
}

}

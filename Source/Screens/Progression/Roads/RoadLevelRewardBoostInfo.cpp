/*
 * Turns a level's rates into rows of icon and text for the template. Both ways of showing first
 * drop what the player hasn't unlocked, then clear the old rows, add new ones and end in `Finish`,
 * which hides an empty box and tells the template.
 */
#include "Progression/Roads/RoadLevelRewardBoostInfo.h"

#include "Account/UserProfile.h"
#include "Economy/EconomyExtensions.h"
#include "Economy/RewardLib.h"
#include "Scene.h"
#include "Settings/Assets.h"
#include "Texts/StringHelper.h"
#include "Texts/StringIds.h"

namespace OlvexApp {

RoadLevelRewardBoostInfo::Rates
RoadLevelRewardBoostInfo::ToRates(const OrderedMap<EResourceType, int>& amounts)
{
    Rates rates;
    for (const auto& [type, amount] : amounts) rates[type] = amount;
    return rates;
}

/// The rates of resources that the player has unlocked.
static RoadLevelRewardBoostInfo::Rates UnlockedOf(const RoadLevelRewardBoostInfo::Rates& rates)
{
    const UserEconomy& economy = *UserProfile::Current()->Economy;
    RoadLevelRewardBoostInfo::Rates unlocked;
    for (const auto& [type, rate] : rates) {
        const int level = EconomyExtensions::GetResourceUnlockLevel(*economy.Settings, type);
        // A rate of zero or less is dropped too, so it neither gets a row nor counts for
        // `m_HasMore`.
        if (rate > 0 && level <= economy.LevelRoad->UserLevel) unlocked[type] = rate;
    }
    return unlocked;
}

/// At most two decimals, and no zeros behind them.
static QString RoundedText(const Decimal& rate)
{
    // Adding a half before the fraction is cut off rounds to the nearest hundredth: 1.236 becomes
    // 124.1, then 124, and the text is 1.24.
    const auto hundredths = Decimal(rate * 100 + Decimal("0.5")).convert_to<qint64>();
    return QString::number(double(hundredths) / 100, 'g', 15);
}

void RoadLevelRewardBoostInfo::AddRow(EResourceType type, const Rates& rates)
{
    const Decimal* const rate = rates.Find(type);
    const RewardLib::Item* const info = RewardLib::Get().GetRewardInfo(type);
    if (!rate || !info) return;
    const QString text =
        StringHelper::TranslateTemplate(m_TextId, {{StringIds::Params::Value, RoundedText(*rate)}});
    m_Rows << QVariantMap{{"icon", Assets::Url(info->Icon)}, {"text", text}};
}

void RoadLevelRewardBoostInfo::Finish()
{
    SetActive(this, !m_Rows.isEmpty());
    emit filled();
}

void RoadLevelRewardBoostInfo::ShowAll(const Rates& rates)
{
    const Rates unlocked = UnlockedOf(rates);
    m_Rows.clear();
    m_HasMore = false;
    constexpr std::array order{EResourceType::Gold, EResourceType::TokenA, EResourceType::TokenB,
                               EResourceType::TokenC, EResourceType::Gem};
    // Stops the build if `AllResources` gains a resource that is missing here, or if one is listed
    // twice.
    static_assert(std::ranges::is_permutation(order, AllResources));
    for (const EResourceType type : order) AddRow(type, unlocked);
    Finish();
}

void RoadLevelRewardBoostInfo::ShowSummary(const Rates& rates)
{
    const Rates unlocked = UnlockedOf(rates);
    m_Rows.clear();
    m_HasMore = unlocked.size() > 3;
    // Adds nothing if gold is not among the unlocked rates. The box is then hidden, even if
    // `m_HasMore` is true.
    AddRow(EResourceType::Gold, unlocked);
    Finish();
}

}

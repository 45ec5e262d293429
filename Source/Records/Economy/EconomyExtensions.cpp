/*
 * Answers questions about roads, wallets and unlock levels, and converts between reward types,
 * resources and screen counters. `ToScoreElement()` is the one table that pairs resources with
 * counters; `ResourceElements()` and `ResourceOf()` are derived from it, so the two directions
 * can't disagree. Compile-time checks keep `AllResources` in step with the enum.
 */
#include "Economy/EconomyExtensions.h"

#include "Exceptions.h"
#include "Log.h"

#include <boost/mp11/list.hpp>

namespace OlvexApp::EconomyExtensions {

std::shared_ptr<LevelDTO> GetUserLevelDTO(const IRoadDTO& road)
{
    // `RoadDTO` builds a new vector on each call, so the result is kept for the lines below.
    const auto levels = road.GetLevels();
    // Levels count from 1 but the vector from 0: level 3 is `levels[2]`. Level 0 and numbers past
    // the end give null.
    const bool isThere = road.UserLevel >= 1 && road.UserLevel <= int(levels.size());
    const auto level = isThere ? levels[road.UserLevel - 1] : nullptr;
    if (!level)
        Log::Error(QStringLiteral("Failed to find user level object inside 'UserRoadDTO.Levels', server is "
                                  "probably sending an invalid data."));
    return level;
}

bool HasClaimableReward(const IRoadDTO& road)
{
    return std::ranges::count(road.Rewards, ERewardStatus::Claimable, &RewardDTO::Status) > 0;
}

int GetToken(const WalletDTO& wallet, EResourceType type)
{
    return IsToken(type) ? wallet.GetAmount(type) : 0;
}

int GetResourceUnlockLevel(const EconomySettingsDTO& settings, EResourceType type)
{
    switch (type) {
    case EResourceType::TokenA: return settings.TokenAUnlockLevel;
    case EResourceType::TokenB: return settings.TokenBUnlockLevel;
    case EResourceType::TokenC: return settings.TokenCUnlockLevel;
    case EResourceType::NotSet:
    case EResourceType::Gem:
    case EResourceType::Gold: break;
    }
    return 0;
}

int GetResourceUnlockLevel(const EconomySettingsDTO& settings, EScoreElement element)
{
    // A counter without a resource becomes `NotSet`, for which the other overload returns 0.
    return GetResourceUnlockLevel(settings, ResourceOf(element).value_or(EResourceType::NotSet));
}

int GetRoadScoreLevel(const IRoadDTO& road, int score)
{
    // A score below the first level still gives 1. Otherwise the last match wins, so the levels
    // must be in ascending order: with starts at 0, 100 and 250, a score of 120 gives the second
    // level's number.
    int number = 1;
    for (const auto& level : road.GetLevels())
        if (level->StartScore <= score) number = level->No;
    return number;
}

EResourceType ToResourceType(ERewardType rewardType)
{
    // Must come before the cast, which would accept any number.
    if (!IsResource(rewardType))
        throw ArgumentOutOfRangeException(
            QStringLiteral("rewardType: %1 is no resource.").arg(int(rewardType)));
    return EResourceType(rewardType);
}

std::optional<EScoreElement> ToScoreElement(EResourceType type)
{
    switch (type) {
    case EResourceType::Gem: return EScoreElement::Gem;
    case EResourceType::Gold: return EScoreElement::Gold;
    case EResourceType::TokenA: return EScoreElement::TokenA;
    case EResourceType::TokenB: return EScoreElement::TokenB;
    case EResourceType::TokenC: return EScoreElement::TokenC;
    case EResourceType::NotSet: break;
    }
    return {};
}

// All members but `NotSet`.
static_assert(AllResources.size() + 1 ==
              boost::mp11::mp_size<boost::describe::describe_enumerators<EResourceType>>());
static_assert(std::ranges::all_of(AllResources, [](EResourceType type) { return IsResource(type); }));

std::array<EScoreElement, AllResources.size()> ResourceElements()
{
    std::array<EScoreElement, AllResources.size()> elements{};
    // `value()` can't throw here, since `ToScoreElement()` has a counter for each member of
    // `AllResources`.
    std::ranges::transform(AllResources, elements.begin(),
                           [](EResourceType type) { return ToScoreElement(type).value(); });
    return elements;
}

std::optional<EResourceType> ResourceOf(EScoreElement element)
{
    // Searches the table backwards. A counter such as `Trophy` matches no resource and falls
    // through to none.
    for (const EResourceType type : AllResources)
        if (ToScoreElement(type) == element) return type;
    return {};
}

}

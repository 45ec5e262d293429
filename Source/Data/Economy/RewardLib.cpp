#include "Economy/RewardLib.h"

#include "Settings/Assets.h"
#include "Settings/GlobalData.h"

#include <algorithm>

namespace OlvexApp {

const RewardLib& RewardLib::Get()
{
    static const auto library = Assets::ReadSettings<RewardLib>(GlobalData::Get().RewardLib);
    return library;
}

const RewardLib::Item* RewardLib::GetRewardInfo(ERewardType type) const
{
    const auto item = std::ranges::find(Rewards, type, &Item::Type);
    return item == Rewards.end() ? nullptr : &*item;
}

const RewardLib::Item* RewardLib::GetRewardInfo(EResourceType type) const
{
    return GetRewardInfo(IsResource(type) ? ERewardType(type) : ERewardType::NotSet);
}

}

/*
 * Looks up rewards by resource type and checks how many icons a score gain sends out, running the
 * same bounds over the members of the score element enum.
 */
#include "Economy/ResourceAnimationSettings.h"
#include "Economy/RewardLib.h"
#include "EnumNames.h"

#include <gmock/gmock.h>

using namespace testing;

namespace OlvexApp {

TEST(RewardLib, KnowsResourcesAsRewards)
{
    EXPECT_EQ(RewardLib::Get().GetRewardInfo(EResourceType::TokenC)->Type, ERewardType::TokenC);
    EXPECT_EQ(RewardLib::Get().GetRewardInfo(EResourceType::NotSet), nullptr);
}

TEST(ResourceAnimationSettings, SendsMoreIconsForGreaterGains)
{
    for (const EnumMember& element : EnumMembers<EScoreElement>()) {
        const auto countOf = [&](int score) {
            return ResourceAnimationSettings::GetCountForScore(EScoreElement(element.Value), score);
        };
        // A loss must still give at least one icon, and a gain of a billion must stay within 30.
        EXPECT_GE(countOf(-1), 1) << element.Name;
        EXPECT_LT(countOf(1), countOf(100)) << element.Name;
        EXPECT_LT(countOf(100), countOf(5000)) << element.Name;
        EXPECT_LE(countOf(1'000'000'000), 30) << element.Name;
    }
    EXPECT_FLOAT_EQ(ResourceAnimationSettings::Duration(), 3.75f);
}

}

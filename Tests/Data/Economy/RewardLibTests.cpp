#include "Economy/ResourceAnimationSettings.h"
#include "Economy/RewardLib.h"
#include "EnumNames.h"
#include "Settings/Assets.h"
#include "Settings/GlobalData.h"
#include "Texts/CsvToDictionary.h"

#include <gmock/gmock.h>

#include <QImage>

using namespace testing;

namespace OlvexApp {

TEST(RewardLib, GivesEveryRewardAFaceAndAName)
{
    for (const EnumMember& type : EnumMembers<ERewardType>()) {
        if (type.Value == 0) continue;
        const RewardLib::Item* const info = RewardLib::Get().GetRewardInfo(ERewardType(type.Value));
        ASSERT_TRUE(info) << type.Name;
        EXPECT_FALSE(QImage::fromData(Assets::Read(info->Icon)).isNull()) << type.Name;
        for (const QString& table : GlobalData::Get().LocalizationFallback)
            EXPECT_TRUE(CsvToDictionary(Assets::Read(table)).contains(info->NameKey)) << type.Name;
    }
    EXPECT_EQ(RewardLib::Get().GetRewardInfo(EResourceType::TokenC)->Type, ERewardType::TokenC);
    EXPECT_EQ(RewardLib::Get().GetRewardInfo(EResourceType::NotSet), nullptr);
}

TEST(ResourceAnimationSettings, SendsMoreIconsForGreaterGains)
{
    for (const EnumMember& element : EnumMembers<EScoreElement>()) {
        const auto countOf = [&](int score) {
            return ResourceAnimationSettings::GetCountForScore(EScoreElement(element.Value), score);
        };
        EXPECT_GE(countOf(-1), 1) << element.Name;
        EXPECT_LT(countOf(1), countOf(100)) << element.Name;
        EXPECT_LT(countOf(100), countOf(5000)) << element.Name;
        EXPECT_LE(countOf(1'000'000'000), 30) << element.Name;
    }
    EXPECT_FLOAT_EQ(ResourceAnimationSettings::Duration(), 3.75f);
}

}

/*
 * Checks how enum values become names and are read back from them.
 */
#include "EnumNames.h"

#include <boost/describe/enum.hpp>
#include <gtest/gtest.h>

namespace OlvexApp {

enum class Trait
{
    None = 0,
    Fast = 1,
    Range = 2,
    Strong = 4
};
BOOST_DESCRIBE_ENUM(Trait, None, Fast, Range, Strong)

TEST(EnumNames, NameValuesAndFlags)
{
    EXPECT_EQ(EnumName(Trait::Range), "Range");
    EXPECT_EQ(EnumName(Trait(3)), "3");
    EXPECT_EQ(FlagNames(Trait(5)), "Fast, Strong");
    EXPECT_EQ(FlagNames(Trait(0)), "None");
    // 9 is 8 + 1 and 8 has no name, so the whole number is written, not Fast alone.
    EXPECT_EQ(FlagNames(Trait(9)), "9");
    EXPECT_EQ(EnumValue<Trait>(u"strong"), Trait::Strong);
    EXPECT_EQ(EnumValue<Trait>(u"weak"), std::nullopt);
}

}

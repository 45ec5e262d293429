/*
 * Checks how texts are filled, how durations are worded, and how strings, paths and ids are
 * tidied. The fixture is its own translation store and serves made-up texts that spell out their
 * placeholders, so a result shows which text was chosen and what was put into it. The tests at the
 * end need no translations and use no fixture.
 */
#include "Exceptions.h"
#include "Texts/ITranslationStore.h"
#include "Texts/StringHelper.h"
#include "Texts/StringIds.h"
#include "Unaccent.h"

#include <boost/describe/enum.hpp>
#include <gmock/gmock.h>

using namespace testing;
using namespace std::chrono_literals;

namespace OlvexApp {

/// Texts that show how they were filled.
class StringHelperTest : public Test, ITranslationStore
{
protected:
    StringHelperTest()
    {
        // Must be set before loading, which asks the current store for its tables.
        Current = this;
        EXPECT_TRUE(Texts.LoadTranslations().IsDone());
    }
    ~StringHelperTest() override { Current = nullptr; }

private:
    // Ignores the address, so both languages get the same texts.
    Task<std::shared_ptr<const Translation>> Load(QString) override
    {
        QHash<QString, QString> texts{{"general_duration_days_time", "{DAY} days {TIME}"},
                                      {"general_duration_days_time_short", "{DAY}d {TIME}"},
                                      {"chain", "{A}, {A}"}};
        for (const QString units : {"d", "dh", "dhm", "dhms", "h", "hm", "hms", "m", "ms", "s"}) {
            QString text;
            // Builds a text from the letters of its id: "dh" becomes "{D}d{H}h", which one day and
            // five hours turn into "1d5h".
            for (const QChar unit : units) text += u'{' + unit.toUpper() + u'}' + unit;
            texts["general_duration_" + units] = text;
        }
        co_return std::make_shared<Translation>(texts);
    }
    void SaveLanguage(ELanguage) override {}

    Localization Texts;
};

TEST_F(StringHelperTest, FillsPlaceholdersOneAfterTheOther)
{
    // The second pair also fills the {B} that the first one brought in, so order matters here.
    // "%1" is ordinary text and stays.
    EXPECT_EQ(StringHelper::TranslateTemplate("chain", {{"{A}", "x{B}"}, {"{B}", "%1"}}), "x%1, x%1");
    EXPECT_EQ(StringHelper::TranslateTemplate("chain", {{"{A}", {}}}), ", ");
    EXPECT_EQ(StringHelper::TranslateTemplate("chain", {}), "{A}, {A}");
    // An unknown id serves as its own text and is filled like one.
    EXPECT_EQ(StringHelper::TranslateTemplate("no_such_{A}", {{"{A}", "id"}}), "no_such_id");
    EXPECT_TRUE(StringHelper::TranslateTemplate({}, {{"{A}", "x"}}).isNull());
    // An empty placeholder would match everywhere and is refused.
    EXPECT_THROW(StringHelper::TranslateTemplate("chain", {{"", "x"}}), ArgumentException);
}

TEST_F(StringHelperTest, FillsManyPlaceholdersOfAMapAtOnce)
{
    OrderedMap<QString, QString> values{{"{A}", "x{B}"}, {"{B}", "y"}};
    EXPECT_EQ(StringHelper::TranslateTemplate("chain", values), "xy, xy");
    for (const QString name : {"{C}", "{D}", "{E}", "{F}", "{G}"}) values[name] = "z";
    // Two entries are filled one after the other, so the {B} inside the value of {A} is replaced
    // too. With seven entries the text is filled in a single pass, and what was inserted isn't
    // looked at again.
    EXPECT_EQ(StringHelper::TranslateTemplate("chain", values), "x{B}, x{B}");
    values[""] = "z";
    EXPECT_THROW(StringHelper::TranslateTemplate("chain", values), ArgumentException);
}

TEST_F(StringHelperTest, NamesTheUnitsOfADuration)
{
    const struct
    {
        TimeSpan Span;
        // How many units to show, counted from the largest one that isn't zero. Later units appear
        // even when they are zero, so 3 hours in 2 parts is "3h0m", and 9 parts end with the
        // seconds. Fractions of a second are dropped.
        int Parts;
        const char* Text;
    } cases[] = {
        {24h + 5h + 3min, 2, "1d5h"},
        {24h + 5h + 3min, 9, "1d5h3m0s"},
        {42min + 7s, 2, "42m7s"},
        {3h, 2, "3h0m"},
        {59s, 2, "59s"},
        {1h + 999ms, 4, "1h0m0s"},
        {0s, 2, "0s"},
        {-5s, 1, "-5s"},
        {3h, 0, "general_duration_"},
    };
    for (const auto& [span, parts, text] : cases)
        EXPECT_EQ(StringHelper::TranslateTimeSpanWithNames(span, parts), text) << span.count();
}

TEST_F(StringHelperTest, ShowsADurationAsAClock)
{
    const struct
    {
        TimeSpan Span;
        // Days take one of the parts and the clock gets the rest. One part left after a day goes
        // to the largest unit that isn't zero, so 24 hours and 30 seconds in 2 parts end with
        // "30", while 25 hours end with "01". Without days, 2 parts are hours and minutes for 1:42
        // hours but minutes and seconds for 42:07.
        int Parts;
        const char* Text;
    } cases[] = {
        {5h + 3min + 9s, 4, "05:03:09"},
        {9s, 4, "00:00:09"},
        {42min + 7s, 2, "42:07"},
        {1h + 42min, 2, "01:42"},
        {7s, 2, "00:07"},
        {48h + 5h + 3min + 9s, 4, "2 days 05:03:09"},
        {24h + 30s, 2, "1 days 30"},
        {24h + 30s, 1, "1 days "},
    };
    for (const auto& [span, parts, text] : cases)
        EXPECT_EQ(StringHelper::TranslateTimeSpanWithDaysAndTime(span, parts), text) << span.count();
    EXPECT_EQ(StringHelper::TranslateTimeSpanWithDaysAndTime(25h, 2, true), "1d 01");
    // 150 is taken as minutes, and only the largest unit of the 2 hours and 30 minutes is shown.
    EXPECT_EQ(StringHelper::GetInstantRewardAmountText(150), "2h");
}

TEST(StringHelper, TidiesTexts)
{
    EXPECT_EQ(StringHelper::Unaccent("Mbappé Müller آزمون"), "Mbappe Muller ازمون");
    EXPECT_EQ(StringHelper::RemoveConsecutiveCharacters("a   b  c d", ' '), "a b c d");
    EXPECT_TRUE(StringHelper::RemoveConsecutiveCharacters({}, ' ').isNull());
    // Blanks count as empty unless the second argument says otherwise.
    EXPECT_TRUE(StringHelper::IsNullOrEmpty("   "));
    EXPECT_FALSE(StringHelper::IsNullOrEmpty("   ", false));
    // With equal letters the random choice has one possible outcome.
    EXPECT_EQ(StringHelper::GetRandomChar("ooo"), u'o');
    EXPECT_EQ(StringHelper::GetRandomChar({}), QChar());
}

TEST(StringHelper, KeepsTheBareNameOfAFile)
{
    // Both kinds of slash separate folders, and only the last extension is cut off. A name that is
    // all extension becomes empty, while a blank path comes back unchanged.
    const std::pair<const char*, const char*> cases[] = {{"folder/sub\\Name.ext", "Name"},
                                                         {"Name.tar.gz", "Name.tar"},
                                                         {"Name", "Name"},
                                                         {".ext", ""},
                                                         {"  ", "  "}};
    for (const auto& [path, name] : cases) EXPECT_EQ(StringHelper::SimplifyFilePath(path), name) << path;
}

TEST(StringHelper, SplitsLinesAtEveryKindOfBreak)
{
    QStringList lines;
    for (const auto& [line, separator] : StringHelper::SplitLines(u"a\r\nb\n\rc\r\n"))
        lines += line.toString() + u'|' + QString::number(separator.size());
    // "\r\n" is one break of two characters, but "\n\r" is two breaks with an empty line between
    // them. The break at the end of the text starts no further line.
    EXPECT_THAT(lines, ElementsAre("a|2", "b|1", "|1", "c|2"));
}

enum class EResource
{
    Gem,
    TokenA
};
// Makes the names of the values available at run time; ShopProductName puts TokenA into the id in
// lower case.
BOOST_DESCRIBE_ENUM(EResource, Gem, TokenA)

TEST(StringIds, NumbersHaveTwoDigits)
{
    EXPECT_EQ(StringIds::ArenaName(3), "arena_name_03");
    // Two digits are the least and not the limit: 3 becomes 03, and 112 keeps its three.
    EXPECT_EQ(StringIds::ArenaName(112), "arena_name_112");
    EXPECT_EQ(StringIds::CardPackName(1, 2), "card_pack_name_tier_01_pack_02");
    EXPECT_EQ(StringIds::CardPackDescription(10, 2), "card_pack_desc_tier_10_pack_02");
    EXPECT_EQ(StringIds::ShopProductName(EResource::TokenA, 5), "shop_product_name_tokena_05");
}

}

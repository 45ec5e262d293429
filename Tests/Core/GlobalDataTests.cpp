/*
 * Checks the shipped settings document against the types that read it, and the lookups built on
 * those settings. To find unknown names, the document is read once as plain JSON and once through
 * GlobalData, and the two trees are compared. The other tests look at tween curves, icons, regions
 * and dictionaries with equal keys.
 */
#include "Json.h"
#include "Settings/Assets.h"
#include "Settings/GlobalData.h"

#include <gmock/gmock.h>

using namespace testing;

namespace OlvexApp {

// What the record doesn't know is skipped on reading, so a misspelt setting would do nothing.
static void ExpectKnown(const JsonValue& document, const JsonValue& record, const QString& path)
{
    if (const auto* const settings = document.As<JsonValue::Object>()) {
        for (const auto& [name, value] : *settings) {
            // The record is expected to have the shape of the document: an object here and, below,
            // a list at least as long.
            const JsonValue* const known = record.As<JsonValue::Object>()->Find(name);
            EXPECT_TRUE(known) << (path + name).toStdString();
            // Goes deeper only below a known name, so an unknown one is reported once and not
            // again for its contents.
            if (known) ExpectKnown(value, *known, path + name + u'/');
        }
    } else if (const auto* const list = document.As<JsonValue::Array>()) {
        for (std::size_t i = 0; i < list->size(); ++i)
            ExpectKnown((*list)[i], (*record.As<JsonValue::Array>())[i], path);
    }
}

TEST(GlobalData, KnowsEverySettingOfTheDocument)
{
    const auto document = Assets::ReadSettings<JsonValue>("GlobalData.json");
    // Written back from the typed settings, this holds the names that GlobalData knows and no
    // others.
    const auto record = FromJson<JsonValue>(ToJson(GlobalData::Get(), {}), {});
    ExpectKnown(document, record, {});
}

TEST(GlobalData, EveryTweenCurveLeadsFromStartToEnd)
{
    const auto& curves = GlobalData::Get().Tween.Curves;
    ASSERT_EQ(curves.size(), 11u);
    for (std::size_t i = 0; i < curves.size(); ++i) {
        // Compared exactly, since a tween must begin at its start value and land on its end value
        // without a remainder.
        EXPECT_EQ(curves[i].Evaluate(0), 0) << i;
        EXPECT_EQ(curves[i].Evaluate(1), 1) << i;
    }
}

TEST(GlobalData, TheLowestAttributeDecidesTheIcon)
{
    GlobalData::SpritesData sprites;
    sprites.PersonalAttributes = {"Control", "Speed", "Accuracy", "Power"};
    EXPECT_EQ(sprites.GetPersonalAttributesIcon(0b1000), "Power");
    // Each bit stands for the attribute at its index. 0b1010 has bits 1 and 3, and the lower one
    // picks "Speed"; with no bit set the first icon is used.
    EXPECT_EQ(sprites.GetPersonalAttributesIcon(0b1010), "Speed");
    EXPECT_EQ(sprites.GetPersonalAttributesIcon(0), "Control");
}

TEST(GlobalData, RegionsHaveTheirCulture)
{
    EXPECT_EQ(ERegionExtensions::GetCultureInfoName(GlobalData::Region), "fa-IR");
    EXPECT_EQ(ERegionExtensions::GetCultureInfoName(ERegion::IraqKurd), "ku-IQ");
    // A number that names no region gives a null string.
    EXPECT_TRUE(ERegionExtensions::GetCultureInfoName(ERegion(9)).isNull());
}

TEST(DictionaryAsset, TheLastOfEqualKeysCounts)
{
    const auto table = FromJson<DictionaryAsset>(R"({"a": "1", "b": "2", "a": "3"})", {});
    EXPECT_EQ(table.GetValueOrDefault("a"), "3");
    EXPECT_EQ(table.GetValueOrDefault("c", "none"), "none");
}

}

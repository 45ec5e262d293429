#include "Settings/Assets.h"
#include "Settings/GlobalData.h"
#include "Texts/CsvToDictionary.h"

#include <gmock/gmock.h>

#include <QRegularExpression>

using namespace testing;

namespace OlvexApp {

using Texts = QHash<QString, QString>;

static Texts Table(int language)
{
    return CsvToDictionary(Assets::Read(GlobalData::Get().LocalizationFallback[language]));
}

/// What a screen fills in, in the order of the alphabet. The words for the two sides are Persian only, so
/// that Arabic texts do without them.
static QStringList Placeholders(const QString& text)
{
    static const QRegularExpression Placeholder("\\{(?!SIDE)[^}]*\\}");
    QStringList found;
    for (const auto& match : Placeholder.globalMatch(text)) found += match.captured();
    found.sort();
    return found;
}

TEST(BuiltInTexts, BothLanguagesSayTheSame)
{
    const Texts persian = Table(0), arabic = Table(1);
    EXPECT_EQ(persian.size(), arabic.size());
    for (auto text = persian.begin(); text != persian.end(); ++text) {
        ASSERT_TRUE(arabic.contains(text.key())) << text.key().toStdString();
        EXPECT_EQ(Placeholders(*text), Placeholders(arabic[text.key()])) << text.key().toStdString();
    }
}

// The two alphabets share letters that look alike but join and sort differently.
TEST(BuiltInTexts, EachLanguageIsWrittenInItsOwnAlphabet)
{
    for (const QString& text : Table(0))
        EXPECT_FALSE(text.contains(QRegularExpression("[يكة٠-٩]"))) << text.toStdString();
    for (const QString& text : Table(1))
        EXPECT_FALSE(text.contains(QRegularExpression("[یک۰-۹]"))) << text.toStdString();
}

TEST(BuiltInTexts, EveryTipHasItsText)
{
    const Texts persian = Table(0);
    EXPECT_GT(GlobalData::Get().TipsCount, 0);
    for (int tip = 1; tip <= GlobalData::Get().TipsCount; ++tip)
        EXPECT_TRUE(persian.contains(QStringLiteral("tip_of_day_%1").arg(tip))) << tip;
}

}

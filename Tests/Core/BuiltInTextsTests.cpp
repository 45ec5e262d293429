/*
 * Reads the built-in Persian and Arabic tables and checks them against each other and against
 * rules of spelling and wording. Table parses a language's document into ids and texts, 0 being
 * Persian and 1 Arabic, and the tests go over the result. A failure prints the id or the text, so
 * the entry can be found in the table.
 */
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

/// The placeholders that a screen fills, sorted. `{SIDE}` and the like are left out: only Persian texts need
/// them.
static QStringList Placeholders(const QString& text)
{
    // The lookahead drops names that begin with SIDE. Sorting lets the languages order their
    // placeholders differently, but repeats are kept: "{B} {A} {B}" gives {A}, {B}, {B} and
    // doesn't match a text that uses {B} once.
    static const QRegularExpression Placeholder("\\{(?!SIDE)[^}]*\\}");
    QStringList found;
    for (const auto& match : Placeholder.globalMatch(text)) found += match.captured();
    found.sort();
    return found;
}

TEST(BuiltInTexts, BothLanguagesSayTheSame)
{
    const Texts persian = Table(0), arabic = Table(1);
    // Equal sizes, and each Persian id found in the Arabic table, together mean that both have the
    // same ids.
    EXPECT_EQ(persian.size(), arabic.size());
    for (auto text = persian.begin(); text != persian.end(); ++text) {
        ASSERT_TRUE(arabic.contains(text.key())) << text.key().toStdString();
        EXPECT_EQ(Placeholders(*text), Placeholders(arabic[text.key()])) << text.key().toStdString();
    }
}

// The two alphabets share letters that look alike but join and sort differently.
TEST(BuiltInTexts, EachLanguageIsWrittenInItsOwnAlphabet)
{
    // Persian texts may not hold the Arabic yeh, kaf, teh marbuta or digits; the loop below
    // forbids the Persian yeh, kaf and digits in Arabic texts.
    for (const QString& text : Table(0))
        EXPECT_FALSE(text.contains(QRegularExpression("[يكة٠-٩]"))) << text.toStdString();
    for (const QString& text : Table(1))
        EXPECT_FALSE(text.contains(QRegularExpression("[یک۰-۹]"))) << text.toStdString();
}

/// Short vowels may be written or not.
static QString WithoutVowels(QString text)
{
    static const QRegularExpression Vowel("[\\x{064b}-\\x{0652}\\x{0670}]");
    return text.remove(Vowel);
}

TEST(BuiltInTexts, OneWordHasOneSpelling)
{
    // A zero-width non-joiner (U+200C) may stand inside a word but not at its ends. Without the
    // Unicode option \w would match only ASCII letters, digits and the underscore.
    static const QRegularExpression Word("\\w+(\\x{200c}\\w+)*",
                                         QRegularExpression::UseUnicodePropertiesOption);
    for (const int language : {0, 1}) {
        QHash<QString, QString> spellings;
        for (const QString& text : Table(language)) {
            for (const auto& match : Word.globalMatch(WithoutVowels(text))) {
                const QString word = match.captured();
                // Spellings are filed under the word without its joiners, so forms that differ
                // only in a joiner meet under one key. A word seen for the first time is compared
                // with itself and passes.
                const QString first = spellings.value(QString(word).remove(QChar(0x200c)), word);
                EXPECT_EQ(word, first) << text.toStdString();
                // Replaces the entry, so after a mismatch the following words are compared with
                // the latest spelling.
                spellings.insert(QString(word).remove(QChar(0x200c)), word);
            }
            EXPECT_FALSE(text.contains("ه\u200cی ")) << text.toStdString();
            EXPECT_FALSE(text.contains("...")) << text.toStdString();
            EXPECT_FALSE(text.contains('%')) << text.toStdString();
        }
    }
}

TEST(BuiltInTexts, OneThingHasOneName)
{
    // A listed word is caught when it stands alone or when a joiner and a suffix follow, but not
    // when it is merely the beginning of a longer word.
    static const QRegularExpression GivenUp(
        "\\b(جام\\x{200c}ها(ت)?|خطش|شوی|کد رفیق|الوکس|درفت|نشان|نمایش|استادیوم|لیگ|سرمربی|توانایی|نوبت سریع|الدرافت|درافت|العرض|القدر(ة|ات)|الدور السريع)(\\x{200c}|\\b)",
        QRegularExpression::UseUnicodePropertiesOption);
    for (const int language : {0, 1})
        for (const QString& text : Table(language))
            EXPECT_FALSE(text.contains(GivenUp)) << text.toStdString();
}

TEST(BuiltInTexts, EveryTipHasItsText)
{
    const Texts persian = Table(0);
    // With a count of 0 the loop below would check nothing and pass.
    EXPECT_GT(GlobalData::Get().TipsCount, 0);
    // Tips are numbered from 1. The Persian table is enough here, because another test holds both
    // tables to the same ids.
    for (int tip = 1; tip <= GlobalData::Get().TipsCount; ++tip)
        EXPECT_TRUE(persian.contains(QStringLiteral("tip_of_day_%1").arg(tip))) << tip;
}

}

/*
 * Checks what a player finally reads on the screen. Most tests build a small QML object from a
 * string, change its properties or the language, and compare the text property that results. The
 * text passes through two stages: a translator writes the words for an id, and the text item then
 * swaps digits and spaces for their Persian forms. The digit rules are also tested directly,
 * without QML, and the headline font is checked for the special characters that these rules and
 * the translations bring in.
 */
#include "SceneTest.h"
#include "Texts/PersianDigits.h"
#include "Texts/StringHelper.h"
#include "Texts/TextTranslator.h"

#include <QFontDatabase>
#include <QFontMetricsF>
#include <QRawFont>

using namespace testing;
using namespace std::chrono_literals;

namespace OlvexApp {

class TextOnScreenTest : public SceneTest
{
protected:
    // The translations must be there as soon as the call returns, because the tests read their
    // texts without waiting.
    TextOnScreenTest() { EXPECT_TRUE(Texts.LoadTranslations().IsDone()); }

    QQuickItem* Show(const QByteArray& text)
    {
        QQmlComponent objectTemplate(&Engine);
        // The imports are put in front here, so a test writes only the object itself.
        objectTemplate.setData("import QtQuick\nimport Olvex.Core\n" + text, {});
        return Instantiate(&objectTemplate, &Root);
    }

    static QString Shown(const QQuickItem* text) { return text->property("text").toString(); }

    Localization Texts;
};

TEST_F(TextOnScreenTest, APlayerReadsPersianDigits)
{
    QQuickItem* const text = Show("RtlText { text: 'گل 3' }");
    EXPECT_EQ(Shown(text), "گل\u00a0۳");

    // Only the two largest units are written: 29 hours and 3 minutes become 1 day and 5 hours, and
    // the minutes are dropped.
    text->setProperty("text", StringHelper::TranslateTimeSpanWithNames(24h + 5h + 3min, 2));
    EXPECT_EQ(Shown(text), "۱\u00a0روز و\u00a0۵\u00a0ساعت");
    // The source text stays readable beside the shown one, with Latin digits and plain spaces.
    EXPECT_EQ(text->property("originalText"), "1 روز و 5 ساعت");

    // The 40 is part of a tag and must stay Latin, or the markup would no longer be valid. The
    // last > closes no tag, so the 4 after it is replaced.
    text->setProperty("text", "<font size=\"40\">5</font> > 4");
    EXPECT_EQ(Shown(text), "<font size=\"40\">۵</font> > ۴");

    // The Latin digits come back without a new text being set.
    text->setProperty("farsi", false);
    EXPECT_EQ(Shown(text), "<font size=\"40\">5</font> > 4");
}

TEST_F(TextOnScreenTest, ANumberIsWrittenAsPersiansDo)
{
    const std::pair<const char*, const char*> cases[] = {
        {"+1.75 در دقیقه", "+۱٫۷۵\u00a0در دقیقه"},
        {"50 الماس، ۳ سکه", "۵۰\u00a0الماس، ۳\u00a0سکه"},
        {"از 3 تا 5. 12:30", "از\u00a0۳\u00a0تا ۵. ۱۲:۳۰"},
        {"شانس: 8%", "شانس: ۸٪"},
        // Without a letter before it, the sign would go to the right.
        {"45%", "\u061c۴۵٪"},
        {"20٪ تخفیف", "\u061c۲۰٪\u00a0تخفیف"},
        {"VIP 1.5%", "VIP \u061c۱٫۵٪"},
        {"شانس\n8%", "شانس\n\u061c۸٪"},
        {"<b>8.5%</b>", "<b>\u061c۸٫۵٪</b>"},
        // No decimals.
        {"چینش 4.3.3", "چینش\u00a0۴.۳.۳"},
        {"VERSION  1.4.2", "VERSION  ۱.۴.۲"},
        {"captain.7.5@club.ir", "captain.۷.۵@club.ir"},
        {"7.", "۷."},
        {"", ""},
        // What belongs together stays in one line.
        {"الماس‌ها و سکه", "الماس‌ها و\u00a0سکه"},
        {"هواداران وفادار", "هواداران وفادار"},
        {"بسته‌ها باز می‌شن. با کارت‌های تازه",
         "بسته‌ها باز می‌شن. با\u00a0کارت‌های تازه"},
        {"آره! یه بازی\nتا گل", "آره! یه\u00a0بازی\nتا گل"},
        {" با کارت تازه", " با\u00a0کارت تازه"},
        {"آوات نی‌نواز", "آوات نی‌نواز"},
        {"The end", "The end"},
    };
    for (const auto& [written, shown] : cases) EXPECT_EQ(PersianDigits::Replace(written), shown);
}

TEST_F(TextOnScreenTest, AHeadlineHasTheSameSpacesWhereItMayNotBreak)
{
    const int font = QFontDatabase::addApplicationFont(":/Assets/Fonts/Lalezar_400Regular.ttf");
    const QFontMetricsF headline(QFont(QFontDatabase::applicationFontFamilies(font).value(0), 100));
    // Spaces of both kinds occur side by side in a headline, so a difference in width would show
    // as uneven gaps.
    EXPECT_EQ(headline.horizontalAdvance("به\u00a0زمین"), headline.horizontalAdvance("به زمین"));
}

TEST_F(TextOnScreenTest, AHeadlineNeedsNoSecondFontForItsHalfSpaces)
{
    // QRawFont stands for this one font file and doesn't fall back on others, so a character that
    // the file lacks is noticed here.
    const QRawFont headline(QStringLiteral(":/Assets/Fonts/Lalezar_400Regular.ttf"), 100);
    EXPECT_TRUE(headline.supportsCharacter(u'\u200c'));
}

TEST_F(TextOnScreenTest, APersianSentenceMayBeginWithALatinName)
{
    const auto side = [this](const char* text) {
        const QQuickItem* const shown = Show("RtlText { text: '" + QByteArray(text) + "' }");
        return shown->property("effectiveHorizontalAlignment").toInt();
    };
    // The first word alone doesn't decide: Persian words after the Latin name move the text to the
    // right, while the name by itself stays on the left.
    EXPECT_EQ(side("Sara صدات می‌کنه"), Qt::AlignRight);
    EXPECT_EQ(side("Sara"), Qt::AlignLeft);
}

TEST_F(TextOnScreenTest, ATemplateMayKeepLatinDigits)
{
    EXPECT_EQ(Shown(Show("RtlText { text: 'VAR 3'; farsi: false }")), "VAR 3");
}

TEST_F(TextOnScreenTest, ABoundTextStaysBound)
{
    QQuickItem* const text = Show("RtlText { property int goals: 1; text: goals }");
    // Replacing the digits must not overwrite the binding of the text to goals, or this 2 would
    // never be shown.
    text->setProperty("goals", 2);
    EXPECT_EQ(Shown(text), "۲");
}

TEST_F(TextOnScreenTest, ATranslatedTextFollowsTheLanguage)
{
    QQuickItem* const text = Show("RtlText { TextTranslator { textId: 'lbl_yes' } }");
    QQuickItem* const plain = Show("Text { TextTranslator { textId: 'no_such_id'; fallback: 'VAR' } }");
    EXPECT_EQ(Shown(text), "آره");
    EXPECT_EQ(Shown(plain), "VAR");

    Texts.SetLanguage(ELanguage::Arabic);
    EXPECT_EQ(Shown(text), "نعم");
    // Nobody sets this in the test: the change of language has to switch the Persian digits off.
    EXPECT_EQ(text->property("farsi"), false);

    Destroy(text);
    Texts.SetLanguage(ELanguage::Persian);
    EXPECT_EQ(Shown(text), "نعم");
}

TEST_F(TextOnScreenTest, APrewarmedTextIsTranslatedBeforeItIsSeen)
{
    QQuickItem* const text = Show("RtlText { visible: false; TextTranslator { textId: 'lbl_yes' } }");
    EXPECT_EQ(Shown(text), "آره");
    Texts.SetLanguage(ELanguage::Arabic);
    // The language has changed while the text was hidden, so the new words must be in place once
    // it is visible.
    SetActive(text, true);
    EXPECT_EQ(Shown(text), "نعم");
    Texts.SetLanguage(ELanguage::Persian);
}

TEST_F(TextOnScreenTest, ATranslatedTextFollowsItsId)
{
    QQuickItem* const text = Show(
        "RtlText { property bool agrees: true; TextTranslator { textId: agrees ? 'lbl_yes' : 'lbl_no' } }");
    // The id is itself a binding, so a change of what it depends on has to bring a new
    // translation.
    text->setProperty("agrees", false);
    EXPECT_EQ(Shown(text), "نه");
}

TEST_F(TextOnScreenTest, ATranslatedPlaceholderLeavesWhatIsWrittenAsItIs)
{
    QQuickItem* const field = Show("RtlText { text: 'A7'; farsi: false; property string placeholder; "
                                   "TextTranslator { textId: 'lbl_yes'; property: 'placeholder' } }");
    // The translation goes into the named property. The text belongs to the player here and must
    // survive it.
    EXPECT_EQ(field->property("placeholder"), "آره");
    EXPECT_EQ(Shown(field), "A7");
}

TEST_F(TextOnScreenTest, ATextMayBeginWhereItsLanguageDoes)
{
    const auto alignment = [this](const QByteArray& properties) {
        QQuickItem* const text =
            Show("Text { " + properties +
                 "; TextTranslator { textId: 'lbl_yes'; flags: TextTranslator.Alignment } }");
        return text->property("effectiveHorizontalAlignment").toInt();
    };
    // Persian runs from right to left, so the flag overrides an alignment to the left, but a
    // centred text stays centred.
    EXPECT_EQ(alignment("horizontalAlignment: Text.AlignLeft"), Qt::AlignRight);
    EXPECT_EQ(alignment("horizontalAlignment: Text.AlignHCenter"), Qt::AlignHCenter);
    // Mirroring swaps left and right, so a translator that simply asked for the right would end up
    // on the left here.
    EXPECT_EQ(alignment("LayoutMirroring.enabled: true"), Qt::AlignRight);
}

}

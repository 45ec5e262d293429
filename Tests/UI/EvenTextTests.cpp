/*
 * Checks how texts break into lines, how high they are and where their pixels land. Lines reads
 * the layout that Qt keeps inside a text item and stores the width of each line in m_Widths, while
 * RowsOf draws a text in the window and looks for bright rows. Several tests set a plain text
 * beside the one under test and use it as the measure.
 */
#include "Texts/EvenText.h"
#include "WidgetTest.h"

#include <private/qquicktext_p_p.h>
#include <private/qquickwindow_p.h>

using namespace testing;

namespace OlvexApp {

class EvenTextTest : public WidgetTest
{
protected:
    /// The lines as the next frame draws them.
    QStringList Lines(QQuickItem* item)
    {
        // Qt puts off part of the layout until just before a frame. Doing that work now brings the
        // texts of the whole window up to date, not just this item.
        QQuickWindowPrivate::get(&Window)->polishItems();
        const QTextLayout& layout = QQuickTextPrivate::get(static_cast<QQuickText*>(item))->layout;
        // The widths belong to the item measured last, so a test that needs them has to call Lines
        // for that item after the others.
        m_Widths.clear();
        QStringList lines;
        for (int i = 0; i < layout.lineCount(); ++i) {
            const QTextLine line = layout.lineAt(i);
            // The space at which a line breaks belongs to that line. Without it the lines can be
            // joined with single spaces to give the text again.
            lines << layout.text().mid(line.textStart(), line.textLength()).trimmed();
            m_Widths.push_back(line.naturalTextWidth());
        }
        return lines;
    }

    /// The first and the last row in which a text is drawn on a black shape, 400 pixels wide and high.
    std::pair<int, int> RowsOf(const QByteArray& text)
    {
        // The text brings its own closing brace; the one added here closes the Rectangle.
        QQuickItem* const shape =
            MakeWidget("import QtQuick\nRectangle { width: 400; height: 400; color: 'black'\n" + text + "}");
        const QImage drawn = Window.grabWindow();
        Destroy(shape);
        std::vector<int> rows;
        // Rows are visited from top to bottom, so the first entry is the highest row and the last
        // one the lowest. Pixels up to half brightness are passed over, which leaves out the faint
        // rim of the letters.
        for (int y = 0; y < 400; ++y)
            for (int x = 0; x < 400; ++x)
                if (drawn.pixelColor(x, y).value() > 128) rows.push_back(y);
        if (rows.empty()) throw Exception("Nothing is drawn.");
        return {rows.front(), rows.back()};
    }

    std::vector<double> m_Widths;
};

TEST_F(EvenTextTest, LeavesNoLastWordAlone)
{
    const QString words =
        QStringLiteral("هنوز رفیقی نداری. پیداشون کن یا دعوتشون کن، بعد رو در رو بازی کنین!");
    QQuickItem* const plain =
        MakeWidget("import Olvex.Core\nText { wrapMode: Text.Wrap; font.pixelSize: 44 }");
    QQuickItem* const even =
        MakeWidget("import Olvex.Core\nEvenText { wrapMode: Text.Wrap; font.pixelSize: 44 }");
    for (QQuickItem* const text : {plain, even}) text->setProperty("text", words);
    for (double width = 250; width < 1200; width += 50) {
        for (QQuickItem* const text : {plain, even}) text->setWidth(width);
        const QStringList usual = Lines(plain);
        // Measured after the plain text, so that m_Widths holds the lines of this one for the
        // check below.
        const QStringList lines = Lines(even);
        EXPECT_EQ(lines.size(), usual.size()) << width;
        EXPECT_EQ(even->height(), plain->height()) << width;
        EXPECT_EQ(lines.join(' '), words) << "a word breaks at " << width;
        if (lines.size() < 2) continue;
        // If the first line is 400 wide, the last must be wider than 180. A single short word
        // would fall below that.
        EXPECT_GT(m_Widths.back(), 0.45 * m_Widths.front()) << width << lines.join('|').toStdString();
    }
}

TEST_F(EvenTextTest, IsAtOnceAsHighAsItsWordsNeed)
{
    QQuickItem* const text =
        MakeWidget("BodyText { width: 600; text: 'one two three four five six seven eight nine' }");
    EXPECT_EQ(Lines(text).size(), 2);
    const double height = text->height();
    // The height is read right after the text is set, without Lines in between, so it has to
    // follow the words at once.
    text->setProperty("text", "one two three four five six");
    EXPECT_LT(text->height(), height) << "not with the next frame alone";
    text->setProperty("text", "one two three four five six seven eight nine");
    EXPECT_EQ(text->height(), height);
    // A word that is wider than a line is broken.
    text->setProperty("text", QString(60, 'm'));
    EXPECT_GT(Lines(text).size(), 1);
}

TEST_F(EvenTextTest, KeepsALongTitleInTheRoomOfOneLine)
{
    // The font info tells the size that was really used after shrinking, while font() keeps the
    // size that was asked for.
    const auto sizeOf = [](const QQuickText* text) { return text->fontInfo().property("pixelSize").toInt(); };
    const QString words = QStringLiteral(
        "جام بزرگ ستاره‌های فوتبال ایران و جهان در تابستان داغ امسال با جایزه‌های ویژه");
    auto* const fitted =
        MakeWidget<QQuickText>("TitleText { wrapMode: Text.NoWrap; fontSizeMode: Text.HorizontalFit }");
    auto* const title = MakeWidget<QQuickText>("TitleLine {}");
    // Without its spaces the title is one long word, which can be broken only inside.
    for (const QString& letters : {words, QString(words).remove(' ')}) {
        for (const double width : {320, 540, 760}) {
            for (int count = 5; count <= letters.size(); count += 3) {
                for (QQuickText* const text : {fitted, title}) {
                    text->setWidth(width);
                    text->setProperty("text", letters.left(count).trimmed());
                }
                SCOPED_TRACE(std::to_string(count) + " letters in " + std::to_string(width));
                // Also lays out the fitted text, so the sizes read below belong to the same
                // letters and width for both.
                const qsizetype lines = Lines(title).size();
                EXPECT_EQ(title->height(), fitted->height()) << "what lies below would move";
                EXPECT_LE(title->contentHeight(), title->height());
                EXPECT_LE(title->contentWidth(), width);
                // Down to half the wanted size the title must stay on one line and shrink exactly
                // like the fitted text. Below that it has to take more lines, still within the
                // same height.
                const bool isReadable = sizeOf(fitted) >= fitted->font().pixelSize() / 2;
                EXPECT_EQ(lines == 1, isReadable);
                if (isReadable) EXPECT_EQ(sizeOf(title), sizeOf(fitted));
                const bool hasWords = letters.contains(' ');
                if (lines == 2 && hasWords) EXPECT_GT(m_Widths.back(), 0.45 * m_Widths.front());
            }
        }
    }
}

TEST_F(EvenTextTest, SitsInTheMiddleOfAShape)
{
    const QByteArray shrunk = "width: 200; wrapMode: Text.NoWrap; fontSizeMode: Text.HorizontalFit; ";
    for (const QByteArray& text : std::initializer_list<QByteArray>{
             "TitleText { text: '!'", "TitleText { text: '؟'", "TitleText { text: '5'",
             "TitleText { text: '0'", "TitleText { text: 'x3'", "TitleText { " + shrunk + "text: '1234567'",
             "TitleLine { " + shrunk + "text: '++++++++++++++++'",
             "BodyText { lineHeight: 1; " + shrunk + "text: '1234567'"}) {
        // The texts above leave their braces open so that the common properties can be added here.
        // The shape is 400 high, so its middle is row 200: rows 140 and 261 would give 200.5 and
        // pass.
        const auto [top, bottom] =
            RowsOf(text + "; color: 'white'; anchors.centerIn: parent; font.pixelSize: 200 }");
        EXPECT_NEAR((top + bottom) / 2.0, 200, 2) << text.toStdString();
    }
}

TEST_F(EvenTextTest, StandsOnOneLineWithTheWordsBesideIt)
{
    const auto footOf = [this](const QByteArray& time) {
        return RowsOf("RunningTime { anchors.centerIn: parent; pixelSize: 100; text: '" + time + "' }")
            .second;
    };
    // Neither "1" nor "m" reaches below the line, so both texts must end in the same row, give or
    // take a pixel.
    EXPECT_NEAR(footOf("1 m"), footOf("m"), 1);
}

TEST_F(EvenTextTest, TakesNamesMadeOfEmojiForWords)
{
    QQuickItem* const row = MakeWidget("import QtQuick\nItem { TitleText { anchors.centerIn: parent } }");
    auto* const name = static_cast<EvenText*>(row->childItems().front());
    // The last two take more than one QChar each, and the flag is even made of two code points, so
    // looking at a single QChar would not be enough to know them.
    for (const char* const emoji : {"⚽", "⭐", "😀", "🇮🇷"}) {
        name->setText(QString::fromUtf8(emoji));
        EXPECT_EQ(name->Drop(), 0) << emoji;
    }
}

}

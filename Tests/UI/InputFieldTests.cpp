/*
 * Feeds a text field by key presses, pastes, input method events and taps, and checks what it
 * shows, what it hands out and what it reports. The field shows Persian digits where its text has
 * Latin ones, so many checks compare both forms. Everything reported goes into one string, Heard,
 * where an edit leaves the text and a space, and the end of editing leaves the same behind "end:".
 * The order and number of events can thus be compared at once.
 */
#include "WidgetTest.h"
#include "Widgets/BaseButton.h"
#include "Widgets/InputField.h"

#include <QClipboard>
#include <QGuiApplication>

using namespace testing;

namespace OlvexApp {

class InputFieldTest : public WidgetTest
{
protected:
    InputFieldTest()
    {
        Field->OnEdit.Add([this](const QString& text) { Heard += text + ' '; });
        Field->OnEndEdit.Add([this](const QString& text) { Heard += "end:" + text + ' '; });
        // Key presses and the end of editing depend on focus, so each test starts with the line
        // focused and those about entering it take the focus away first.
        Line->forceActiveFocus();
    }

    void Type(const QString& text)
    {
        for (const QChar c : text) {
            // Backspace and Return act through their key codes; other characters count by the text
            // of the event alone.
            const int key = c == u'\b' ? Qt::Key_Backspace : c == u'\r' ? Qt::Key_Return : Qt::Key_unknown;
            QKeyEvent press(QEvent::KeyPress, key, {}, c);
            QCoreApplication::sendEvent(Line, &press);
        }
    }
    void Paste(const QString& text)
    {
        // Goes through the application's clipboard, whose former content is replaced.
        QGuiApplication::clipboard()->setText(text);
        Line->paste();
    }
    void Compose(const QString& text, const QString& written = {})
    {
        // The first text is still being composed, with a visible cursor at its end; the commit
        // string is what becomes part of the line for good. An empty first text with a commit
        // string ends the composition.
        QInputMethodEvent event(text, {{QInputMethodEvent::Cursor, int(text.size()), 1, {}}});
        event.setCommitString(written);
        QCoreApplication::sendEvent(Line, &event);
    }

    InputField* const Field = MakeWidget<InputField>("TextBox { width: 600 }");
    // Looked up inside Field, which must therefore be declared first.
    QQuickTextInput* const Line = FindComponent<QQuickTextInput>(Field);
    QString Heard;
};

TEST_F(InputFieldTest, TakesWhatBelongsIntoIt)
{
    const InputMode phone{.CharLimit = 11, .ContentType = InputField::Number};
    const InputMode address{.CharLimit = 50, .ContentType = InputField::EmailAddress};
    const InputMode code{.CharLimit = 10, .ContentType = InputField::Code};
    const InputMode capitals{
        .CharLimit = 3, .InputValidator = [](const QString& text) { return text.toUpper().remove('A'); }};
    // The limit counts what is left after filtering: "0912 345-6789" has 13 characters but just 11
    // digits, so it fits. In the third case the caret stands behind "091" and four places are
    // free, so of "678999" only "6789" goes in before "2345". The emoji takes two UTF-16 units
    // where one is free and is left out whole.
    const struct
    {
        InputMode Mode;
        const char *Before, *Pasted, *Shown, *Text;
        /// The number of characters behind the caret, before and after.
        int Behind = 0;
    } cases[] = {
        {phone, "", "0912 345-6789", "۰۹۱۲۳۴۵۶۷۸۹", "09123456789"},
        {phone, "", "۰۹۱۲ ٣٤٥-6789", "۰۹۱۲۳۴۵۶۷۸۹", "09123456789"},
        {phone, "0912345", "-67 8999", "۰۹۱۶۷۸۹۲۳۴۵", "09167892345", 4},
        {phone, "09123456789", "5", "۰۹۱۲۳۴۵۶۷۸۹", "09123456789", 4},
        {address, "@a.ir", " \u200fali۷", "ali7@a.ir", "ali7@a.ir", 5},
        {code, "", "کد: \u200eA1b2-C3۴\u00a0d5E\u200f.", "A1b2C34d5E", "A1b2C34d5E"},
        {{}, "", "می\u200cرود ٧\n", "می\u200cرود ۷", "می\u200cرود 7"},
        {{.CharLimit = 4}, "abc", "😀", "abc", "abc", 1},
        {capitals, "xyz", "abc", "XYZ", "XYZ", 2},
    };
    for (const auto& [mode, before, pasted, shown, text, behind] : cases) {
        SCOPED_TRACE(pasted);
        Field->SetMode(mode);
        Field->SetText(before);
        // The caret is given by its distance from the end, since a paste lengthens the part before
        // it and must leave this distance alone.
        Line->setCursorPosition(Line->length() - behind);
        Paste(pasted);
        EXPECT_EQ(Line->text(), shown);
        EXPECT_EQ(Field->Text(), text);
        EXPECT_EQ(Line->length() - Line->cursorPosition(), behind);
    }
}

TEST_F(InputFieldTest, TellsOfThePlayersEditsAlone)
{
    Field->SetMode({.CharLimit = 5, .ContentType = InputField::Number});
    Field->SetText("123");
    Line->setCursorPosition(2);
    // The letter is refused without an event. The digit gives "1293", and the two backspaces give
    // "123" and "13", with the caret behind the 1. Setting "123" in code has left no entry.
    Type("a۹\b\b");
    EXPECT_EQ(Line->cursorPosition(), 1);
    Type("\r");
    EXPECT_EQ(Heard, "1293 123 13 end:13 ");
    EXPECT_FALSE(Line->hasActiveFocus()) << "the keyboard makes room";

    Line->forceActiveFocus();
    SetActive(Field, false);
    EXPECT_EQ(Heard, "1293 123 13 end:13 ") << "a form that closes asks for nothing more";
}

TEST_F(InputFieldTest, HasWhatIsBeingComposed)
{
    Field->SetMode({.CharLimit = 4});
    Field->SetText("a");
    Compose("b1");
    EXPECT_EQ(Line->displayText(), "ab۱");
    EXPECT_EQ(Field->Text(), "ab1");
    Compose("b123");
    // "a" and "b123" would be five characters under a limit of four, so the last one is cut even
    // while it is composed.
    EXPECT_EQ(Field->Text(), "ab12") << "there is no more room";
    Compose({}, "b123");
    EXPECT_EQ(Line->text(), "ab۱۲");
    // Committing brings no third entry, as the text was already "ab12" during the composition.
    EXPECT_EQ(Heard, "ab1 ab12 ");
}

TEST_F(InputFieldTest, KeepsTheCaretBehindItsDigits)
{
    // A Persian keyboard sends Persian digits.
    Field->SetMode({.ContentType = InputField::Number});
    Type("۰۹");
    const double end = Line->cursorRectangle().x();
    Line->setCursorPosition(0);
    // Digits run from left to right, so the caret before them must be drawn further left than the
    // one behind them.
    EXPECT_LT(Line->cursorRectangle().x(), end);
}

TEST_F(InputFieldTest, IsEmptiedByATapWhileThePlayerWrites)
{
    auto* const button = FindComponent<BaseButton>(Field);
    EXPECT_FALSE(IsActiveSelf(button));
    // Once with nothing being composed and once with an open composition, which the tap has to
    // drop as well.
    for (const char* const composed : {"", "c"}) {
        Heard.clear();
        Type("b");
        Compose(composed);
        Fingers.Tap(0, button->mapToScene(button->boundingRect().center()));
        // The display text includes what is being composed, which the plain text of the line would
        // not show.
        EXPECT_EQ(Line->displayText(), "");
        EXPECT_FALSE(IsActiveSelf(button));
        EXPECT_FALSE(Heard.contains("end")) << "the player goes on";
        Frames::Step(1);
    }
    Field->SetText("b");
    Line->setFocus(false);
    Heard.clear();
    button->Press();
    // The first space is the edit to an empty text and "end: " follows it, because a field without
    // focus has no later end of editing to wait for.
    EXPECT_EQ(Heard, " end: ");
}

TEST_F(InputFieldTest, IsNotEnteredByTheSecondOfTwoQuickTaps)
{
    Line->setFocus(false);
    auto* const button = MakeWidget<BaseButton>("BaseButton { width: 600; height: 200 }");
    // The first tap hides the button and so uncovers the line beneath the same point.
    button->OnClick.Add([](BaseButton* tapped) { SetActive(tapped, false); });
    const QPointF middle = Line->mapToScene(Line->boundingRect().center());
    Fingers.Tap(0, middle);
    Frames::Step(0.2);
    Fingers.Tap(0, middle);
    EXPECT_FALSE(Line->hasActiveFocus()) << "it has only just come to light";
    // Now 0.5 s have passed since the button went away, against 0.2 s at the refused tap.
    Frames::Step(0.3);
    Fingers.Tap(0, middle);
    EXPECT_TRUE(Line->hasActiveFocus());
}

}

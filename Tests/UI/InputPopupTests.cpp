/*
 * Checks two ways of asking the player for a value: a number box that keeps to its bounds, and a
 * popup that passes a written text to a callback. Both are worked through their inner input field
 * and buttons, as a player would use them. Callbacks are counted or recorded with the popup's
 * state, so their timing is tested too.
 */
#include "Dialogs/StringInputPopup.h"
#include "WidgetTest.h"
#include "Widgets/NumericUpDown.h"

using namespace testing;

namespace OlvexApp {

using InputTest = WidgetTest;

TEST_F(InputTest, ANumberStaysWithinItsBounds)
{
    auto* const box = MakeWidget<NumericUpDown>("NumberBox { minNumber: 5 }");
    auto* const field = FindComponent<InputField>(box);
    int changes = 0;
    box->OnValudChanged.Add([&](NumericUpDown*) { ++changes; });
    // SetText alone does not count as the player's edit, so the end of editing is raised by hand.
    // The returned text is what the box has made of the input.
    const auto type = [&](const char* text) {
        field->SetText(text);
        field->OnEndEdit.Raise(field->Text());
        return field->Text().toStdString();
    };
    const auto press = [&](const char* button) {
        qobject_cast<BaseButton*>(FindByName(box, QString(button)))->Press();
        return field->Text().toStdString();
    };
    EXPECT_EQ(type("abc"), "");
    EXPECT_EQ(changes, 0);
    EXPECT_EQ(press("UpButton"), "5");
    EXPECT_EQ(press("DownButton"), "5");
    // From an empty box the first press gives the lower bound, 5, which is the one change;
    // pressing down at 5 alters nothing.
    EXPECT_EQ(changes, 1);
    EXPECT_EQ(type("100"), "100");
    EXPECT_EQ(type("250"), "100");
    EXPECT_EQ(press("UpButton"), "100");
    EXPECT_EQ(press("DownButton"), "99");
    // The second change is 100 and the third is 99. Typing 250 ends at 100 again and does not
    // count.
    EXPECT_EQ(changes, 3);
    EXPECT_EQ(type(""), "");
    EXPECT_FALSE(box->Number());
}

TEST_F(InputTest, APromptTellsWhatWasWritten)
{
    GlobalData::Get().Templates.PopupTemplates.push_back("qrc:/qt/qml/Olvex/UI/StringInputPopupTemplate.qml");
    std::vector<std::string> events;
    const auto note = [&](const QString& what) {
        // The prefix records whether the popup is still counted as open at the moment the callback
        // runs.
        events.push_back((Manager->PopupCount() ? "open: " : "closed: ") + what.toStdString());
    };
    const auto answer = [&](const InputMode& mode, const char* button) {
        StringInputPopup::Open("title", "description", mode, note, [&] { note("cancelled"); });
        auto* const popup = Manager->GetPopup<StringInputPopup>();
        Frames::Step(0);
        FindComponent<InputField>(popup)->SetText("1234567890");
        // The buttons are reached through properties of the popup's QML root, so these names must
        // match the template.
        popup->property(button).value<BaseButton*>()->Press();
        EXPECT_EQ(Manager->PopupCount(), 0);
    };
    answer({}, "confirmButton");
    answer({.CharLimit = 4}, "confirmButton");
    answer({}, "cancelButton");
    // Confirming calls back after the popup has gone, so the callback could open another one;
    // cancelling calls back while it is still there. The limit of 4 cuts the ten digits to "1234".
    EXPECT_THAT(events, ElementsAre("closed: 1234567890", "closed: 1234", "open: cancelled"));
}

}

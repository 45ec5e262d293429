/*
 * Walks through menus and popups with Tab, Shift+Tab and Return, and checks which control has the
 * focus and which one the focus frame surrounds. Keys are sent to the window, so they take the way
 * through its focus item as real ones do. Focus and frame are read separately, because a control
 * can keep the focus while the frame is hidden. Names given in the QML identify the controls in
 * the results.
 */
#include "Dialogs/StringInputPopup.h"
#include "Press.h"
#include "WidgetTest.h"

#include <QKeyEvent>

using namespace testing;

namespace OlvexApp {

/// Players without a mouse.
class KeyboardTest : public WidgetTest
{
protected:
    KeyboardTest()
    {
        // Beside the controls that Tab should reach stand three it should pass over: a button that
        // is switched off, one without a click handler and a read-only text box. The empty
        // handlers are there to make their buttons count as clickable. The row runs from right to
        // left, so its first button is the rightmost.
        AddMenu("Home", R"(AppMenu {
                              Row {
                                  layoutDirection: Qt.RightToLeft
                                  TextButton { objectName: "right"; property int clicks; onClicked: ++clicks }
                                  TextButton { objectName: "off"; interactable: false; onClicked: {} }
                                  TextButton { objectName: "idle" }
                                  TextButton { objectName: "left"; onClicked: {} }
                              }
                              TextBox { objectName: "field"; y: 500 }
                              TextBox { y: 800; readOnly: true }
                          })");
        AddMenu("Empty", "AppMenu {}");
        // Without a close button, "yes" and "no" are the whole round of the popup.
        AddPopup("Question", R"(DialogPopup {
                                    anchors.fill: parent
                                    PopupColumn {
                                        hasCloseButton: false
                                        closesBeside: true
                                        TextButton { objectName: "yes"; onClicked: {} }
                                        TextButton { objectName: "no"; onClicked: {} }
                                    }
                                })");
        Manager->SetMenu("Home", false);
        Frames::Step(0);
    }

    void PressKey(int key, Qt::KeyboardModifiers modifiers = {})
    {
        QKeyEvent press(QEvent::KeyPress, key, modifiers);
        QCoreApplication::sendEvent(&Window, &press);
    }

    std::string Focused() const
    {
        // The focus may lie on an unnamed item inside a control, so the nearest ancestor with a
        // name stands for it.
        const QQuickItem* item = Window.activeFocusItem();
        while (item && item->objectName().isEmpty()) item = item->parentItem();
        return item ? item->objectName().toStdString() : "nothing";
    }
    /// Where Tab leads, one after the other.
    std::vector<std::string> Tab(int times, Qt::KeyboardModifiers modifiers = {})
    {
        std::vector<std::string> way;
        for (int i = 0; i < times; ++i) {
            // Qt reports Shift+Tab as a key of its own, Key_Backtab, so the modifier alone would
            // not do.
            PressKey(modifiers ? Qt::Key_Backtab : Qt::Key_Tab, modifiers);
            way.push_back(Focused());
        }
        return way;
    }

    template <class T = BaseButton>
    T* Find(const char* name) const
    {
        // The result is null if the name is not found as well as if the item is of another type.
        return qobject_cast<T*>(FindByName(Manager, QString(name)));
    }
    /// The button in which the frame lies.
    std::string Framed() const
    {
        const QQuickItem* const frame = FindByName(Manager, QStringLiteral("FocusFrame"));
        // The frame is a child of the button it surrounds, and isVisible also turns false when an
        // ancestor is hidden.
        return frame->isVisible() ? frame->parentItem()->objectName().toStdString() : "nothing";
    }
};

TEST_F(KeyboardTest, TabReachesWhatFingersReach)
{
    // After the field the round starts again, without "off", "idle" or the read-only box.
    EXPECT_THAT(Tab(4), ElementsAre("right", "left", "field", "right"));
    EXPECT_THAT(Tab(3, Qt::ShiftModifier), ElementsAre("field", "left", "right"));
    EXPECT_EQ(Framed(), "right");

    Popup* const question = Manager->OpenPopup("Question");
    Frames::Step(0.3);
    // An opened popup shows no frame until Tab is used in it.
    EXPECT_EQ(Framed(), "nothing");
    PressKey(Qt::Key_Return);
    EXPECT_EQ(Find("right")->property("clicks"), 0) << "it has just been covered";
    // The round stays within the popup and does not reach the menu behind it.
    EXPECT_THAT(Tab(3), ElementsAre("yes", "no", "yes"));
    EXPECT_EQ(Framed(), "yes");
    // In front of the popup, such as the economy bar.
    QQuickItem* const above = MakeWidget("TextButton { objectName: 'above'; onClicked: {} }");
    // Only a press is sent, without a release. Afterwards Tab must start at the popup's first
    // button again, not at "no" and not at the button in front.
    Send(QEvent::MouseButtonPress, {5, 1000});
    EXPECT_THAT(Tab(1), ElementsAre("yes")) << "after a click beside the window";
    Destroy(above);

    question->Close();
    // Carries out the pending deletion, so that the popup is really gone when the frame is looked
    // for.
    DeleteTheDestroyed();
    EXPECT_EQ(Framed(), "right") << "where the player was";
    PressKey(Qt::Key_Return);
    // Exactly one click: the Return pressed while the popup covered the button has not been
    // counted.
    EXPECT_EQ(Find("right")->property("clicks"), 1);

    Manager->SetMenu("Empty", false);
    // With nothing to reach, the focus stays on the menu itself.
    EXPECT_THAT(Tab(2), ElementsAre("Empty", "Empty"));
}

TEST_F(KeyboardTest, TheFrameLeavesAButtonThatCantBePressed)
{
    Tab(1);
    Find("right")->SetInteractable(false);
    EXPECT_EQ(Framed(), "nothing");
    Find("right")->SetInteractable(true);
    // The frame comes back without another Tab, so the button has kept its place meanwhile.
    EXPECT_EQ(Framed(), "right");

    SetActive(Find("right"), false);
    EXPECT_EQ(Framed(), "nothing");
    // The way goes on from the place of the hidden button instead of starting anew.
    EXPECT_THAT(Tab(1), ElementsAre("left"));

    // A list's cell that shows something else now.
    Press::Forget(Find("left")->parentItem());
    EXPECT_EQ(Framed(), "nothing");

    Tab(1);
    Destroy(Find("left"));
    DeleteTheDestroyed();
    // Two steps would come upon "left" if the destroyed button were still part of the round.
    EXPECT_THAT(Tab(2), Not(Contains("left")));
}

TEST_F(KeyboardTest, APromptIsWrittenAndConfirmedWithoutTheMouse)
{
    GlobalData::Get().Templates.PopupTemplates.push_back("qrc:/qt/qml/Olvex/UI/StringInputPopupTemplate.qml");
    QString answer;
    StringInputPopup::Open("title", "description", {}, [&](const QString& text) { answer = text; });
    Frames::Step(0.3);
    // The last argument marks an automatic repeat, as sent while a key is held down. Such a Return
    // must not confirm a popup that the same key has just opened.
    QKeyEvent held(QEvent::KeyPress, Qt::Key_Return, {}, "\r", true);
    QCoreApplication::sendEvent(&Window, &held);
    EXPECT_EQ(Manager->PopupCount(), 1) << "the key has opened it";
    // PressKey sends no text, so a letter needs an event of its own. It reaches the field without
    // a click, which shows that the popup has given it the focus.
    QKeyEvent letter(QEvent::KeyPress, Qt::Key_A, {}, "a");
    QCoreApplication::sendEvent(&Window, &letter);
    PressKey(Qt::Key_Return);
    EXPECT_EQ(answer, "a");
    EXPECT_EQ(Manager->PopupCount(), 0);
}

}

/*
 * Drives the popup stack, the dialogs and the back key through a menu manager and a window, with
 * time advanced by hand. The fixture registers small menu and popup templates and starts on Home.
 * A test then opens popups through Manager, DialogPopup or IDialogs and reads the stack back with
 * Open, Drawn or Dialog. Whatever is animated, delayed or awaited needs a frame step before it can
 * be checked. Several tests act from inside a callback, because a handler may open popups while
 * another one is still opening or closing.
 */
#include "Dialogs/DialogPopup.h"
#include "Motion/Tween.h"
#include "SceneSearch.h"
#include "TutorialFlags.h"
#include "UITest.h"
#include "Widgets/BaseButton.h"

#include <QKeyEvent>

using namespace testing;

namespace OlvexApp {

class PopupTest : public UITest
{
protected:
    PopupTest()
    {
        AddMenu("Home", "AppMenu { backBehaviour: Menu.RequestQuit }");
        AddMenu("Road", "AppMenu { backBehaviour: Menu.PopMenu; noGenericTransitionAnim: true }");
        AddMenu("Show", "AppMenu { backBehaviour: Menu.PopMenuWithDelay; noGenericTransitionAnim: true }");
        // Both templates are a DialogPopup underneath, so a lookup by that type finds them as
        // well, whatever their object name is.
        AddPopup("NewsPopup", "DialogPopup {}");
        AddPopup("OfferPopup", "DialogPopup { clearPopupStack: true }");
        Manager->SetMenu("Home", false);
    }

    void PressBackKey(Qt::Key key)
    {
        QKeyEvent press(QEvent::KeyPress, key, {});
        QCoreApplication::sendEvent(&Window, &press);
        EXPECT_TRUE(press.isAccepted()) << "else the system closes the game";
        Frames::Step(0.25);
    }

    // With several dialogs open this gives the one furthest behind, which is why tests that need
    // the front one index into FindPopups instead.
    DialogPopup* Dialog() const { return Manager->GetPopup<DialogPopup>(); }

    /// The answers that the player sees, a frame after the dialog opened.
    static std::map<int, BaseButton*> Answers(QQuickItem* dialog)
    {
        // Looking costs a frame: each call moves time on by a quarter of a second. The map is
        // sorted by the button's number, so ElementsAre lists the answers in that order and not in
        // the order on the screen.
        Frames::Step(0.25);
        std::map<int, BaseButton*> answers;
        Collect(dialog, answers);
        return answers;
    }

    std::vector<Popup*> Open() const
    {
        return Manager->FindPopups([](Popup*) { return true; });
    }
    /// From behind to the front.
    std::vector<Popup*> Drawn() const
    {
        // Walks the item tree depth first. Siblings of equal z are painted in child order, so the
        // result can be compared with Open to prove that the stack and the picture agree.
        std::vector<Popup*> drawn;
        const std::function<void(QQuickItem*)> look = [&](QQuickItem* item) {
            if (auto* const popup = qobject_cast<Popup*>(item)) drawn.push_back(popup);
            for (QQuickItem* const child : item->childItems()) look(child);
        };
        look(Manager);
        return drawn;
    }

private:
    static void Collect(QQuickItem* item, std::map<int, BaseButton*>& answers)
    {
        const QVariant answer = item->property("button");
        // A hidden button is left out, but its children are still visited. An item with a "button"
        // property that is no BaseButton would be stored as null.
        if (answer.isValid() && item->isVisible()) answers[answer.toInt()] = qobject_cast<BaseButton*>(item);
        for (QQuickItem* const child : item->childItems()) Collect(child, answers);
    }
};

TEST_F(PopupTest, TellsWhichPopupIsOnTop)
{
    std::vector<std::string> tops;
    Manager->OnPopupChanged.Add(
        [&](Popup* top) { tops.push_back(top ? top->objectName().toStdString() : "none"); });
    Popup* const first = Manager->OpenPopup("NewsPopup");
    Popup* const second = Manager->OpenPopup("NewsPopup");
    Popup* const third = Manager->OpenPopup("DialogPopup");
    // Closing a popup in the middle reports the top again although it stays the same, hence the
    // second "DialogPopup" in the list.
    second->Close();
    EXPECT_EQ(Manager->FindPopups([](Popup*) { return true; }), (std::vector{first, third}));
    // Closes by type from behind: first is a DialogPopup too, so it goes and third stays on top.
    // That gives the third "DialogPopup", while closing second once more below reports nothing.
    Manager->ClosePopup<DialogPopup>();
    EXPECT_TRUE(first->IsGone());
    second->Close();
    EXPECT_THAT(tops, ElementsAre("NewsPopup", "NewsPopup", "DialogPopup", "DialogPopup", "DialogPopup"));

    tops.clear();
    // Its clearPopupStack empties the stack before it opens, so listeners hear "none" first and
    // then the new top.
    Popup* const alone = Manager->OpenPopup("OfferPopup");
    EXPECT_EQ(Manager->PopupCount(), 1);
    EXPECT_FALSE(alone->IsGone());
    EXPECT_THAT(tops, ElementsAre("none", "OfferPopup"));
}

TEST_F(PopupTest, ADialogIsSmallWhenItIsFirstDrawn)
{
    // The tween opens the dialog while a frame is already running. The panel must have its
    // starting scale before that frame ends, or the player would see it at full size for a moment.
    Tween::Create().Call([] { DialogPopup::Info("", ""); }).Play();
    Frames::Begin(0.25);
    const QQuickItem* const panel = Dialog()->childItems()[0];
    EXPECT_EQ(panel->scale(), 0.7);
    Frames::End();
    StepFrames(2);
    EXPECT_EQ(panel->scale(), 1);
}

TEST_F(PopupTest, TheBackKeyGoesToTheTopPopupAlone)
{
    Menu* const road = Manager->SetMenu("Road", false);
    DialogPopup::Info("", "");
    // An Info dialog swallows both keys: it stays open itself, and the menu below it does not pop.
    PressBackKey(Qt::Key_Back);
    PressBackKey(Qt::Key_Escape);
    EXPECT_EQ(Manager->CurrentMenu(), road);
    EXPECT_EQ(Manager->PopupCount(), 1);

    Dialog()->Close();
    PressBackKey(Qt::Key_Escape);
    EXPECT_EQ(Manager->CurrentMenu()->objectName(), "Home");

    Menu* const show = Manager->SetMenu("Show", false);
    // PopMenuWithDelay still shows the old menu after the frame that PressBackKey steps, and goes
    // Home within the next two.
    PressBackKey(Qt::Key_Back);
    EXPECT_EQ(Manager->CurrentMenu(), show);
    StepFrames(2);
    EXPECT_EQ(Manager->CurrentMenu()->objectName(), "Home");
}

TEST_F(PopupTest, TheLastMenuAsksBeforeTheGameEnds)
{
    PressBackKey(Qt::Key_Back);
    ASSERT_TRUE(Dialog());
    EXPECT_THAT(Answers(Dialog()), ElementsAre(Key(DialogPopup::Yes), Key(DialogPopup::No)));
    // Indexing a missing answer would insert a null button and crash here, so the keys are checked
    // first.
    Answers(Dialog())[DialogPopup::No]->Press();
    EXPECT_EQ(Manager->PopupCount(), 0);
}

TEST_F(PopupTest, ADialogIsGoneWhenItTellsItsAnswer)
{
    std::vector<int> answers;
    const auto answer = [&](DialogPopup::EButtons button) {
        answers.push_back(button);
        // Runs inside the press. The asking dialog must already have left the stack, so that a
        // popup opened by the handler joins a settled one.
        EXPECT_EQ(Manager->PopupCount(), 1) << "only the dialog below is left";
        DialogPopup::Info("", "");
    };
    DialogPopup::Info("title", "text", {}, "FriendlyMatchRequest");
    DialogPopup::YesOrNo("", "", answer);
    // Index 1 is the question, as it was opened over the match request. Afterwards the count is 2
    // again: the request and the Info from the handler.
    Answers(Manager->FindPopups([](Popup*) { return true; })[1])[DialogPopup::Yes]->Press();
    EXPECT_THAT(answers, ElementsAre(DialogPopup::Yes));
    EXPECT_EQ(Manager->PopupCount(), 2);
    EXPECT_EQ(Dialog()->DialogType(), "FriendlyMatchRequest");

    DialogPopup::YesOrNo("", "", answer);
    Manager->ClearPopupStack();
    EXPECT_EQ(answers.size(), 1) << "nobody answered";
}

TEST_F(PopupTest, WhoeverAwaitsAnAnswerGoesOnWithoutOneToo)
{
    std::vector<std::optional<DialogPopup::EButtons>> answers;
    // The coroutine reaches its captures through this lambda object, so ask has to outlive the
    // tasks that it starts.
    const auto ask = [&]() -> Task<> { answers.push_back(co_await DialogPopup::YesOrNo("title", "text")); };
    const std::array asked{ask(), ask()};
    Frames::Step(0.25);
    EXPECT_THAT(answers, IsEmpty());
    Dialog()->CloseWithResult(DialogPopup::No);
    Frames::Step(0.25);
    EXPECT_THAT(answers, ElementsAre(DialogPopup::No));

    // The second question is cleared away unanswered and its task resumes with nullopt. With no
    // templates left, the next question cannot open and finishes at once, which adds the other
    // nullopt.
    Manager->ClearPopupStack();
    Frames::Step(0.25);
    GlobalData::Get().Templates.PopupTemplates.clear();
    EXPECT_TRUE(ask().IsDone());
    EXPECT_THAT(answers, ElementsAre(DialogPopup::No, std::nullopt, std::nullopt));
}

TEST_F(PopupTest, ATapBesideTheWindowClosesIt)
{
    AddPopup("PackPopup", R"(
        DialogPopup {
            id: popup
            anchors.fill: parent
            Shade { onClicked: popup.Close() }
            PopupPanel { anchors.centerIn: parent; width: 400; height: 400 }
        })");
    Manager->OpenPopup("PackPopup");
    Frames::Step(0);
    const auto tap = [this](QPointF place) {
        for (const QEvent::Type type : {QEvent::MouseButtonPress, QEvent::MouseButtonRelease}) {
            QMouseEvent event(type, place, place, Qt::LeftButton, Qt::LeftButton, {});
            QCoreApplication::sendEvent(&Window, &event);
        }
    };
    // The panel reaches 200 to either side of the window's centre. Its left edge lies between 300
    // and 400, so this tap hits the panel and the next one the shade.
    tap({400, 800});
    EXPECT_EQ(Manager->PopupCount(), 1);
    tap({300, 800});
    EXPECT_EQ(Manager->PopupCount(), 0);
}

TEST_F(PopupTest, AnErrorTellsWhereItHappened)
{
    // The next line computes this line's number as its own minus one, so nothing may come between
    // the two.
    IDialogs::Current->ShowError("text");
    const int line = __LINE__ - 1;
    EXPECT_EQ(Dialog()->FileLine(), QStringLiteral("[PopupTests:%1]").arg(line));
    EXPECT_THAT(Answers(Dialog()), ElementsAre(Key(DialogPopup::Confirm)));
}

TEST_F(PopupTest, AnErrorThatComesInAMatchOpensAfterIt)
{
    AddMenu("BattleMenu", "AppMenu {}");
    Manager->SetMenu("BattleMenu", false);
    IDialogs::Current->ShowError("text");
    Frames::Step(0.25);
    // The error is held back as long as BattleMenu is current, and opens after the change to Home.
    EXPECT_FALSE(Dialog());
    Manager->SetMenu("Home", false);
    Frames::Step(0.25);
    EXPECT_TRUE(Dialog());
}

TEST_F(PopupTest, WhatMustBeAnsweredStaysInFront)
{
    AddMenu("Welcome", "AppMenu {}");
    int ends = 0;
    const Handler<> end = [&] { ++ends; };
    // The same notice shown twice opens one popup: with the error there are two, and a single
    // press later calls end once.
    for (int i = 0; i < 2; ++i) IDialogs::Current->ShowFinalNotice("title", "text", end);
    const auto takeBack = IDialogs::Current->ShowFinalError("error", end);
    ASSERT_EQ(Open().size(), 2u);
    auto* const notice = static_cast<DialogPopup*>(Open()[0]);
    Popup* const error = Open()[1];

    Popup* const offer = Manager->OpenPopup("OfferPopup");
    // The flag matters at the moment of opening. The question opened under it stays in front of
    // news, which comes later without it.
    TutorialFlags::Running = true;
    Popup* const question = Manager->OpenPopup("DialogPopup");
    TutorialFlags::Running = false;
    Popup* const news = Manager->OpenPopup("NewsPopup");
    EXPECT_THAT(Open(), ElementsAre(offer, news, question, notice, error));
    EXPECT_EQ(Drawn(), Open());

    Manager->ClearPopupStack();
    EXPECT_THAT(Open(), ElementsAre(notice, error));
    // Taking the error back removes it without calling end: the count is still 1 after the notice
    // has been confirmed.
    takeBack();
    EXPECT_THAT(Open(), ElementsAre(notice));
    Answers(notice)[DialogPopup::Confirm]->Press();
    EXPECT_EQ(ends, 1);

    IDialogs::Current->ShowFinalNotice("title", "text", end);
    // Unlike ClearPopupStack, this removes a final notice too.
    Manager->ReturnToWelcome();
    EXPECT_THAT(Open(), IsEmpty());
}

TEST_F(PopupTest, TheBackKeyGoesToWhatThePlayerSees)
{
    Manager->OpenPopup("NewsPopup");
    const auto openAnother = [this, isOpen = false](Popup* top) mutable {
        // OfferPopup clears the stack first, which reports no top, and this opens a popup in the
        // middle of that. The flag limits it to one. The offer must still end up in front, both in
        // the stack and on the screen.
        if (!top && !std::exchange(isOpen, true)) Manager->OpenPopup("NewsPopup");
    };
    Manager->OnPopupChanged.Add(openAnother);
    Popup* const offer = Manager->OpenPopup("OfferPopup");
    EXPECT_EQ(Open().size(), 2u);
    EXPECT_EQ(Open().back(), offer);
    EXPECT_EQ(Drawn(), Open());
}

}

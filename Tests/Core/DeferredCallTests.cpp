/*
 * Schedules numbered notes on a component and steps frames by hand, then reads from the log which
 * ones ran and in what order. Host carries the calls and, like the other parts of the scene, can
 * be hidden or destroyed to end them. The waits for a click and for an animation are tried both
 * with their normal end and with a case that must be told apart from it.
 */
#include "DeferredCall.h"
#include "FrameWait.h"
#include "LogLines.h"
#include "PrimaryPointer.h"
#include "SceneTest.h"

#include <QMouseEvent>

namespace OlvexApp {

using testing::ElementsAre;

class DeferredCallTest : public SceneTest
{
protected:
    Handler<> Note(int entry)
    {
        return [=, this] { Log.push_back(entry); };
    }

    void SendMouse(QEvent::Type type)
    {
        QMouseEvent event(type, {}, {}, Qt::LeftButton, Qt::LeftButton, Qt::NoModifier);
        QCoreApplication::sendEvent(&Window, &event);
    }

    Component* Host = AddComponent<Component>(&Root);
    std::vector<int> Log;
    // A plain QObject will do as the target of the mouse events, which are sent to it directly.
    QObject Window;
};

TEST_F(DeferredCallTest, RunsEachActionAtItsMoment)
{
    bool isReady = false;
    // A wait of no time or no frames runs its action within the call, before any frame.
    DeferredCall::Delayed(Host, 0, Note(1));
    DeferredCall::SkipFrames(Host, 0, Note(2));
    EXPECT_THAT(Log, ElementsAre(1, 2));

    DeferredCall::EndOfFrame(Host, Note(4));
    DeferredCall::Delayed(Host, std::chrono::milliseconds(500), Note(5));
    DeferredCall::WaitUntil(
        Host, [&] { return isReady; }, Note(3));
    DeferredCall::SkipFrames(Host, 3, Note(6));
    DeferredCall::Delayed(Host, 0.25, Note(-1)).Stop();
    isReady = true;
    Frames::Step(0.25);
    // The end of the frame comes after the awaited condition, so 4 follows 3 although it was
    // scheduled first. The stopped call would have been due in this frame as well.
    EXPECT_THAT(Log, ElementsAre(1, 2, 3, 4));
    Frames::Step(0.25);
    // Two frames of 0.25 seconds make up the 500 milliseconds; the third frame ends the wait for
    // three frames.
    EXPECT_THAT(Log, ElementsAre(1, 2, 3, 4, 5));
    Frames::Step(0.25);
    EXPECT_THAT(Log, ElementsAre(1, 2, 3, 4, 5, 6));
}

class Flow : public Component
{
public:
    using Component::Component;
    // A task that belongs to its component, in contrast to a deferred call, which runs on it.
    Task<> NoteLater(std::vector<int>& log)
    {
        co_await NextFrame(2);
        log.push_back(2);
    }
};

TEST_F(DeferredCallTest, HidingEndsDeferredCallsAndDestroyingEndsTasksToo)
{
    const LogLines lines;
    Flow* const hidden = AddComponent<Flow>(&Root);
    Flow* const destroyed = AddComponent<Flow>(&Root);
    for (Flow* const flow : {hidden, destroyed}) {
        DeferredCall::SkipFrames(flow, 2, Note(1));
        FireAndForget(flow->NoteLater(Log));
    }
    Frames::Step(0.25);
    SetActive(hidden, false);
    Destroy(destroyed);
    Frames::Step(0.25);
    // Of the four actions only the task of the hidden component is left: hiding stops its deferred
    // call, and destroying stops both kinds.
    EXPECT_THAT(Log, ElementsAre(2));
    EXPECT_THAT(lines.Get(), ElementsAre()) << "ending is no failure";
}

TEST_F(DeferredCallTest, WaitsForACompleteClick)
{
    PrimaryPointer::Watch(&Window);
    SendMouse(QEvent::MouseButtonPress);
    Frames::Step(0.25);
    DeferredCall::WaitForClick(Host, Note(1));
    // This release belongs to a press from before the wait, so it completes no click. The next
    // press alone isn't enough either; the action runs in the frame after its release.
    SendMouse(QEvent::MouseButtonRelease);
    Frames::Step(0.25);
    EXPECT_THAT(Log, ElementsAre()) << "the press was older than the wait";

    SendMouse(QEvent::MouseButtonPress);
    Frames::Step(0.25);
    EXPECT_THAT(Log, ElementsAre());
    SendMouse(QEvent::MouseButtonRelease);
    Frames::Step(0.25);
    EXPECT_THAT(Log, ElementsAre(1));
}

TEST_F(DeferredCallTest, WaitsForAnAnimation)
{
    QQuickItem* const panel = Make(R"(
        Item {
            Animator {
                AnimatorState { name: "Idle"; duration: 1 }
                AnimatorState { name: "Shake"; duration: 2 }
                AnimatorState { name: "Leave"; duration: 1; trigger: "Exit" }
            }
        })");
    auto* const animator = panel->findChild<Animator*>();
    Frames::Step(0.25);

    DeferredCall::WaitForAnimation(Host, animator, Note(1), "Shake");
    // Seven frames make 1.75 of the 2 seconds that "Shake" lasts, so the action is still due.
    for (int i = 0; i < 7; ++i) Frames::Step(0.25);
    EXPECT_THAT(Log, ElementsAre());
    Frames::Step(0.25);
    Frames::Step(0.25);
    EXPECT_THAT(Log, ElementsAre(1));

    DeferredCall::WaitForAnimation(Host, animator, Note(2), "Shake", {}, 5);
    Frames::Step(0.25);
    // Leads on to "Leave" after a quarter of a second. The wait is then over within four frames,
    // half the length of "Shake".
    animator->SetTrigger("Exit");
    for (int i = 0; i < 3; ++i) Frames::Step(0.25);
    EXPECT_THAT(Log, ElementsAre(1, 2)) << "the state gave way to another";

    DeferredCall::WaitForAnimation(Host, animator, Note(3), {}, {}, 5);
    // The action also runs when the animator is gone, so whoever waits isn't left hanging.
    Destroy(panel);
    Frames::Step(0.25);
    EXPECT_THAT(Log, ElementsAre(1, 2, 3));
}

}

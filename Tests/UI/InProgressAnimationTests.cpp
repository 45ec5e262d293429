/*
 * Drives an overlay's waiting animation frame by frame and checks when the returned task ends and
 * when the result of the wrapped work arrives. The tests share one small QML scene with a main
 * animator, a hidden ball and the handler under test. The expected frame counts follow from steps
 * of 0.25 s and the durations written in that scene, so changing either changes the numbers below.
 */
#include "FrameWait.h"
#include "LogLines.h"
#include "Motion/InProgressAnimationHandler.h"
#include "SceneSearch.h"
#include "SceneTest.h"

using namespace testing;

namespace OlvexApp {

class InProgressAnimationTest : public SceneTest
{
protected:
    /// Steps frames of a quarter of a second until the outro begins, and counts those after the intro.
    int FramesOfWork()
    {
        int frames = 0;
        while (Main->CurrentState() != "Outro") {
            Frames::Step(0.25);
            // The intro lasts 0.5 s and a normalised time above 1 means it has played out, so only
            // frames of plain waiting count.
            if (Main->CurrentState() == "Intro" && Main->NormalizedTime() > 1) ++frames;
            // An overlay that stays in its intro ends the loop with -1, which no test expects.
            if (frames > 100) return -1;
        }
        return frames;
    }

    void EndOutro()
    {
        // One second in all, twice the 0.5 s of the outro.
        for (int i = 0; i < 4; ++i) Frames::Step(0.25);
    }

    // Members are initialised in the order of their declaration, so the scene must stand before
    // the two pointers that are looked up in it.
    QQuickItem* Overlay = Make(R"(
        import Olvex.UI
        Item {
            Animator {
                id: main
                AnimatorState { name: "Idle" }
                AnimatorState { name: "Intro"; duration: 0.5 }
                AnimatorState { name: "Outro"; duration: 0.5 }
            }
            Item {
                objectName: "Ball"; visible: false
                Animator {
                    id: ball
                    AnimatorState { name: "LoadingBall_Intro" }
                    AnimatorState { name: "LoadingBall_Outro" }
                }
            }
            InProgressAnimationHandler {
                mainAnimator: main; introAnimation: "Intro"; outroAnimation: "Outro"
                ballAnimator: ball; minDelay: 1
            }
        })");
    Animator* Main = ComponentOf<Animator>(Overlay);
    InProgressAnimationHandler* Progress = ComponentOf<InProgressAnimationHandler>(Overlay);
};

TEST_F(InProgressAnimationTest, ShowsQuickWorkForAWhile)
{
    const Task<> shown = Progress->WaitForTaskWithAnimation(Task<>());
    // Four frames of 0.25 s make up the minDelay of 1, counted from the end of the intro.
    EXPECT_EQ(FramesOfWork(), 4);
    EXPECT_FALSE(shown.IsDone());
    EndOutro();
    EXPECT_TRUE(shown.IsDone());
}

TEST_F(InProgressAnimationTest, HandsOverAResultAtOnceAndAFailureAtTheEnd)
{
    const TaskSource<int> work, failingWork;
    int result = 0;
    const auto take = [&result](int value) { result = value; };
    const Task<> shown = Progress->WaitForTaskWithAnimation(work.GetTask(), take);
    // Three seconds, well past the 0.5 s intro and the 1 s minDelay together.
    for (int i = 0; i < 12; ++i) Frames::Step(0.25);
    work.SetResult(7);
    // No frame passes between SetResult and this check, so the callback must run within that call.
    EXPECT_EQ(result, 7);
    EXPECT_EQ(FramesOfWork(), 0) << "long work has been shown long enough";
    EndOutro();
    EXPECT_TRUE(shown.IsDone() && !shown.IsFailed());

    const Task<> failed = Progress->WaitForTaskWithAnimation(failingWork.GetTask(), take);
    failingWork.SetError(InvalidOperationException("No."));
    EXPECT_EQ(FramesOfWork(), 4);
    EXPECT_FALSE(failed.IsDone());
    EndOutro();
    // A failure waits for the outro too, and is thrown only when the result is asked for.
    EXPECT_THROW(failed.Result(), InvalidOperationException);
    EXPECT_EQ(result, 7);
}

TEST_F(InProgressAnimationTest, HidingTheOverlayLeavesOutOnlyItsAnimation)
{
    const LogLines lines;
    const auto signIn = []() -> Task<int> { co_return 7; };
    int result = 0;
    // Adding instead of assigning shows a skipped or repeated call: two results of 7 must give 14.
    const auto take = [&result](int value) { result += value; };
    const Task<> hiddenMeanwhile = Progress->WaitForTaskWithAnimation(signIn(), take);
    // One frame is half of the intro, so the first task is hidden in the middle of an animation
    // and the second starts with none in sight.
    Frames::Step(0.25);
    SetActive(Overlay, false);
    const Task<> hiddenBefore = Progress->WaitForTaskWithAnimation(signIn(), take);
    for (int i = 0; i < 6; ++i) Frames::Step(0.25);
    for (const Task<>& task : {hiddenMeanwhile, hiddenBefore}) EXPECT_TRUE(task.IsDone() && !task.IsFailed());
    EXPECT_EQ(result, 14);
    EXPECT_THAT(lines.Get(), IsEmpty());
}

TEST_F(InProgressAnimationTest, LetsTheBallInAndOut)
{
    QQuickItem* const ball = FindByName(Overlay, u"Ball");
    Progress->OnAnimEvent("EnterBall");
    EXPECT_TRUE(IsActiveSelf(ball));
    EXPECT_EQ(ComponentOf<Animator>(ball)->CurrentState(), "LoadingBall_Intro");
    Progress->OnAnimEvent("ExitBall");
    EXPECT_EQ(ComponentOf<Animator>(ball)->CurrentState(), "LoadingBall_Outro");
}

}

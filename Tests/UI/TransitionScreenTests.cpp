#include "Manager/TransitionScreen.h"

#include "SceneSearch.h"
#include "UITest.h"

using namespace testing;

namespace OlvexApp {

class TransitionScreenTest : public UITest
{
protected:
    const QUrl m_Template = WriteTemplate("Cover", R"(
        TransitionScreen {
            Animator {
                AnimatorState { name: "Intro"; duration: 0.5; next: "Loop" }
                AnimatorState { name: "Loop"; loops: true; duration: 0.25 }
                AnimatorState { name: "Leave"; trigger: "Outro"; duration: 0.5; next: "Close" }
                AnimatorState { name: "Close" }
            }
        })");
};

TEST_F(TransitionScreenTest, CoversTheWorkUntilItIsDone)
{
    const TaskSource<> work;
    int started = 0, closed = 0;
    const auto load = [&](TransitionScreen*) {
        ++started;
        return work.GetTask();
    };
    TransitionScreen::Open(m_Template, load, [&] { ++closed; });
    const auto isOpen = [this] { return FindComponent<TransitionScreen>(Manager->OverlayRoot) != nullptr; };
    StepFrames(1);
    EXPECT_EQ(started, 0);
    StepFrames(20);
    EXPECT_EQ(started, 1);
    EXPECT_TRUE(isOpen());

    work.SetError(InvalidOperationException("the player must not be left in the dark"));
    StepFrames(1);
    EXPECT_EQ(closed, 0);
    StepFrames(5);
    EXPECT_EQ(closed, 1);
    EXPECT_FALSE(isOpen());
}

}

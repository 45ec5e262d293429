#include "Animator.h"
#include "SceneTest.h"

#include <QQmlProperty>

using namespace testing;

namespace OlvexApp {

class AnimatorTest : public SceneTest
{
protected:
    Animator* Player() { return m_Panel->findChild<Animator*>(); }
    double Number(const char* property) { return m_Panel->property(property).toDouble(); }

    QQuickItem* m_Panel = Make(R"(
        Item {
            id: panel
            property int events: 0
            property color tint
            property Item shadow: Item { anchors.topMargin: 0 }
            Animator {
                AnimatorState {
                    name: "Enter"
                    next: "Idle"
                    Track {
                        target: panel
                        property: "x"
                        TrackKey { at: 0; value: 100 }
                        TrackKey { at: 1; value: 0 }
                        TrackKey { at: 2; value: 40; easing.type: Easing.InQuad }
                    }
                    ClipEvent { at: 0; onReached: panel.events += 1 }
                    ClipEvent { at: 2; onReached: panel.events += 10 }
                }
                AnimatorState {
                    name: "Idle"
                    loops: true
                    duration: 1
                    Track {
                        target: panel
                        property: "tint"
                        TrackKey { at: 0; value: "#000000" }
                        TrackKey { at: 1; value: "#ffffff" }
                    }
                    Track {
                        target: panel.shadow
                        property: "anchors.topMargin"
                        TrackKey { at: 0; value: 0 }
                        TrackKey { at: 1; value: 8 }
                    }
                    ClipEvent { at: 0.75; onReached: panel.events += 100 }
                }
                AnimatorState { name: "Leave"; trigger: "Exit"; from: "Idle" }
            }
        })");
};

TEST_F(AnimatorTest, PlaysItsTracksAndGoesOn)
{
    Frames::Step(0.5);
    EXPECT_EQ(Number("x"), 50);
    EXPECT_EQ(Number("events"), 1);
    Frames::Step(1);
    EXPECT_EQ(Number("x"), 10);
    Frames::Step(1);
    EXPECT_EQ(Number("x"), 40);
    EXPECT_EQ(Number("events"), 11);

    // Whoever waits for the end sees it for one frame.
    EXPECT_EQ(Player()->CurrentState(), "Enter");
    EXPECT_EQ(Player()->NormalizedTime(), 1.25);
    Frames::Step(0.5);
    EXPECT_EQ(Player()->CurrentState(), "Idle");
    EXPECT_EQ(m_Panel->property("tint").value<QColor>().name(), "#808080");
    QObject* const shadow = m_Panel->property("shadow").value<QObject*>();
    EXPECT_EQ(QQmlProperty::read(shadow, "anchors.topMargin"), 4);
}

TEST_F(AnimatorTest, CountsItsLoops)
{
    Player()->Play("Idle", 0.5);
    for (int i = 0; i < 8; ++i) Frames::Step(0.25);
    EXPECT_EQ(Player()->NormalizedTime(), 2.5);
    EXPECT_EQ(Number("events"), 200);
}

TEST_F(AnimatorTest, KeepsATriggerUntilAStateTakesIt)
{
    Player()->SetTrigger("Exit");
    Frames::Step(0.25);
    EXPECT_EQ(Player()->CurrentState(), "Enter");
    Player()->Play("Idle");
    Frames::Step(0.25);
    EXPECT_EQ(Player()->CurrentState(), "Leave");
    Player()->Play("Idle");
    Frames::Step(0.25);
    EXPECT_EQ(Player()->CurrentState(), "Idle");
}

TEST_F(AnimatorTest, ObeysItsSpeed)
{
    Player()->SetSpeed(0);
    Player()->Play("Enter", 0.25);
    Frames::Step(0.25);
    EXPECT_EQ(Number("x"), 50);
    EXPECT_EQ(Number("events"), 0);
    Player()->SetSpeed(100000);
    Frames::Step(0.25);
    EXPECT_EQ(Number("x"), 40);
    EXPECT_EQ(Number("events"), 10);
}

TEST_F(AnimatorTest, BeginsAnewAfterItWasHidden)
{
    Player()->Play("Idle");
    Player()->SetTrigger("Exit");
    SetActive(m_Panel, false);
    SetActive(m_Panel, true);
    Frames::Step(0.5);
    EXPECT_EQ(Player()->CurrentState(), "Enter");
    EXPECT_EQ(Number("x"), 50);
}

}

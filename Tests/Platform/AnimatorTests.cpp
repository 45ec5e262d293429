/*
 * Drives an Animator from QML templates, frame by frame, and checks the properties it moves, the
 * events it reports and the state it is in. A test builds a small scene with Make, gives orders
 * such as Play or SetTrigger, lets time pass with Frames::Step and then reads the items. Orders
 * may come between frames, but items move in a frame. Steps whose results are compared as numbers
 * are multiples of 1/8, which a double holds exactly, so EXPECT_EQ needs no tolerance.
 */
#include "Animator.h"
#include "LogLines.h"
#include "SceneTest.h"

#include <QQmlProperty>

using namespace testing;

namespace OlvexApp {

// Holds a panel with three kinds of state: Enter ends and names its successor, Idle loops, and
// Leave needs the trigger Exit while Idle plays. The events add 1, 10 and 100, so one sum tells
// which were reached and how often: 11 is both of Enter's, 200 is two rounds of Idle.
class AnimatorTest : public SceneTest
{
protected:
    Animator* Player() { return m_Panel->findChild<Animator*>(); }
    double Number(const char* property) { return m_Panel->property(property).toDouble(); }

    // GoogleTest constructs a fixture per test, so each test has a fresh panel. Its animator has
    // had no frame yet, and a test can still choose another state before Enter reports its first
    // event.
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

// Each Made adds its name when QML completes it, so the string records which states have had their
// contents made, and in which order.
TEST_F(AnimatorTest, MakesTheTracksOfAStateWhenItIsFirstPlayed)
{
    QQuickItem* const door = Make(R"(
        Item {
            id: door
            property string made
            component Made: ClipEvent { property string name; Component.onCompleted: door.made += name }
            Animator {
                AnimatorState { name: "Shut"; Made { name: "s" } }
                AnimatorState { name: "Open"; Made { name: "o" } }
            }
        })");
    Frames::Step(0.1);
    EXPECT_EQ(door->property("made"), "s");
    auto* const player = door->findChild<Animator*>();
    // Play makes what a state lacks at once, without a frame. Shut and the second Open find theirs
    // made, so a single letter is added.
    for (const char* const state : {"Open", "Shut", "Open"}) player->Play(state);
    EXPECT_EQ(door->property("made"), "so");
}

TEST_F(AnimatorTest, PlaysItsTracksAndGoesOn)
{
    Frames::Step(0.5);
    EXPECT_EQ(Number("x"), 50);
    EXPECT_EQ(Number("events"), 1);
    // At 1.5 s the third key is half approached, and its own easing shapes the way to it: 0.5
    // squared is 0.25, and a quarter of the way from 0 to 40 is 10.
    Frames::Step(1);
    EXPECT_EQ(Number("x"), 10);
    Frames::Step(1);
    EXPECT_EQ(Number("x"), 40);
    EXPECT_EQ(Number("events"), 11);

    // Code that waits for the end can see it for one frame.
    EXPECT_EQ(Player()->CurrentState(), "Enter");
    // 2.5 s in a state of 2 s: the time runs on past the end while x stays at its last key.
    EXPECT_EQ(Player()->NormalizedTime(), 1.25);
    // Idle starts from 0 and does not inherit the 0.5 s that Enter ran over. With them it would be
    // at 1 s, where its loop begins again, and not at the middle grey and half the margin.
    Frames::Step(0.5);
    EXPECT_EQ(Player()->CurrentState(), "Idle");
    EXPECT_EQ(m_Panel->property("tint").value<QColor>().name(), "#808080");
    QObject* const shadow = m_Panel->property("shadow").value<QObject*>();
    // A dotted name needs QQmlProperty, as QObject::property does not resolve grouped properties.
    EXPECT_EQ(QQmlProperty::read(shadow, "anchors.topMargin"), 4);
}

// A Move goes from 0 to 1 and starts at 0 s unless told otherwise: after 0.5 of its 2 seconds,
// opacity is 0.25. Before its start it holds its first value, here 100 for x.
TEST_F(AnimatorTest, MovesANumberFromHereToThere)
{
    QQuickItem* const card = Make(R"(
        Item {
            id: card
            Animator {
                component Fall: Move { end: start + 2; easing.type: Easing.InQuad }
                AnimatorState {
                    Move { target: card; property: "opacity"; end: 2 }
                    Fall { target: card; property: "x"; from: 100; to: 20; start: 1 }
                }
            }
        })");
    const auto after = [card](double seconds) {
        Frames::Step(seconds);
        return QPointF(card->x(), card->opacity());
    };
    EXPECT_EQ(after(0.5), QPointF(100, 0.25)) << "one hasn't begun";
    // At 2 s, Fall is halfway between 1 s and 3 s. Squared, that is 0.25, and 100 - 80 * 0.25 is
    // 80.
    EXPECT_EQ(after(1.5), QPointF(80, 1));
    EXPECT_EQ(after(2), QPointF(20, 1));
    EXPECT_EQ(card->findChild<Animator*>()->StateLength(), 3);
}

TEST_F(AnimatorTest, CountsItsLoops)
{
    // The second argument is a share of the state's length, not seconds. Two seconds lead from 0.5
    // to 2.5, past 0.75 and 1.75, so the event comes twice.
    Player()->Play("Idle", 0.5);
    for (int i = 0; i < 8; ++i) Frames::Step(0.25);
    EXPECT_EQ(Player()->NormalizedTime(), 2.5);
    EXPECT_EQ(Number("events"), 200);
}

// While the layer is covered, a looping state leaves the items alone, but its clock and its events
// go on. A state that ends is played as usual.
TEST_F(AnimatorTest, LetsLoopsRestWhileTheyAreCovered)
{
    QQuickItem* const layer = Make(R"(
        CoverableLayer {
            id: layer
            property int loops: 0
            Animator {
                component Turn: Move { target: layer; property: "rotation"; to: 360; end: 1 }
                AnimatorState {
                    name: "Turn"
                    loops: true
                    Turn {}
                    ClipEvent { at: 1; onReached: layer.loops += 1 }
                }
                AnimatorState { name: "TurnBack"; loops: true; trigger: "Back"; Turn { from: 360; to: 0 } }
                AnimatorState { name: "Leave"; trigger: "Exit"; Move { target: layer; property: "x"; end: 1 } }
            }
        })");
    auto* const animator = layer->findChild<Animator*>();
    const auto rotationAfter = [layer](double seconds) {
        Frames::Step(seconds);
        return layer->rotation();
    };
    EXPECT_EQ(rotationAfter(0.25), 90);
    layer->setProperty("covered", true);
    EXPECT_EQ(rotationAfter(0.25), 90);
    EXPECT_EQ(rotationAfter(0.75), 90);
    EXPECT_EQ(layer->property("loops"), 1) << "code waits for that";
    animator->SetTrigger("Back");
    // A new state is drawn once even under cover: 0.25 s into the turn from 360 to 0 is 270.
    EXPECT_EQ(rotationAfter(0.25), 270) << "its first pose";
    EXPECT_EQ(rotationAfter(0.25), 270);
    layer->setProperty("covered", false);
    EXPECT_EQ(rotationAfter(0.25), 90) << "its time has gone on";

    layer->setProperty("covered", true);
    animator->SetTrigger("Exit");
    Frames::Step(0.25);
    Frames::Step(0.25);
    EXPECT_EQ(layer->x(), 0.5) << "what ends goes on";
}

// A halfRate state sets its values in every other frame, and both lamps do so in the same ones.
// They are made one frame apart, so a rhythm counted from each lamp's own start would give pairs
// like (2, 0).
TEST_F(AnimatorTest, ChangesAShimmerInEverySecondFrame)
{
    const QByteArray lamp = R"(
        Item {
            id: lamp
            Animator {
                AnimatorState { loops: true; halfRate: true; Move { target: lamp; property: "x"; to: 8; end: 1 } }
            }
        })";
    const QQuickItem* const first = Make(lamp);
    Frames::Step(0.125);
    const QQuickItem* const second = Make(lamp);
    Frames::Step(0.125);
    std::vector<std::pair<double, double>> ways;
    for (int i = 0; i < 4; ++i) {
        const double firstPlace = first->x(), secondPlace = second->x();
        Frames::Step(0.125);
        ways.emplace_back(first->x() - firstPlace, second->x() - secondPlace);
    }
    // Two frames of 0.125 s at 8 per second make one step of 2. Whether the first measured frame
    // rests or moves is left open.
    const std::pair rest(0., 0.), step(2., 2.);
    EXPECT_THAT(ways, AnyOf(ElementsAre(rest, step, rest, step), ElementsAre(step, rest, step, rest)));
}

TEST_F(AnimatorTest, KeepsATriggerUntilAStateTakesIt)
{
    // Leave takes Exit, but from Idle alone, so the trigger waits during Enter. Once Leave has
    // used it up, a second visit to Idle stays there.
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
    // Speed 0 stops the clock but not the pose: a quarter of Enter's 2 s is 0.5 s, where x is 50.
    // The event at 0 lies before that point and is not made up for.
    Player()->SetSpeed(0);
    Player()->Play("Enter", 0.25);
    Frames::Step(0.25);
    EXPECT_EQ(Number("x"), 50);
    EXPECT_EQ(Number("events"), 0);
    // 25000 s pass in one frame. x stops at the last key, and the event at 2 is reported once,
    // although the frame leapt over it.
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

// What comes back is the value from before the first state that moved it: scale returns to 2, not
// to the 0 that Grow found.
TEST_F(AnimatorTest, GivesBackWhatItMovedWhenItIsHidden)
{
    QQuickItem* const card = Make(R"(
        Item {
            id: card
            property real unit: 10
            x: 3 * unit
            Item { id: glow; visible: false; Item { id: star } }
            Animator {
                AnimatorState { name: "Rest" }
                AnimatorState {
                    name: "Leave"
                    Track { target: card; property: "x"; TrackKey { value: 500 } }
                    Track { target: card; property: "scale"; TrackKey { value: 0 } }
                    Track { target: star; property: "visible"; TrackKey { value: false } }
                }
                AnimatorState { name: "Grow"; Track { target: card; property: "scale"; TrackKey { value: 9 } } }
            }
        })");
    auto* const animator = card->findChild<Animator*>();
    const auto leave = [&] {
        card->setScale(2);
        animator->Play("Leave");
        Frames::Step(0.25);
        animator->Play("Grow");
        Frames::Step(0.25);
        EXPECT_EQ(card->x(), 500);
        EXPECT_EQ(card->scale(), 9);
    };
    leave();
    SetActive(card, false);
    EXPECT_EQ(card->scale(), 2);
    EXPECT_EQ(card->x(), 30);
    // The star's parent is hidden anyway, so isVisible() would be false in either case; the star's
    // own flag tells whether it was given back.
    EXPECT_TRUE(IsActiveSelf(card->childItems().first()->childItems().first()));
    SetActive(card, true);
    EXPECT_EQ(animator->CurrentState(), "Rest");

    leave();
    animator->Reset();
    EXPECT_EQ(card->scale(), 2);
    EXPECT_EQ(animator->CurrentState(), "Rest");
    // A mere 30 written back would ignore this change; 3 * 20 shows that the binding itself works
    // again.
    card->setProperty("unit", 20);
    EXPECT_EQ(card->x(), 60) << "its binding is back, too";
}

// Late comes after Animate, so these doors miss the regular turn of their frame. They still need a
// pose when Begin returns, because drawing follows; otherwise they would be seen once at x 0.
TEST_F(AnimatorTest, TakesItsFirstPoseBeforeItIsDrawn)
{
    const QByteArray door = R"(
        Item {
            id: door
            Animator {
                AnimatorState { name: "Closed"; Track { target: door; property: "x"; TrackKey { value: 100 } } }
                AnimatorState {
                    name: "Open"
                    trigger: "Knock"
                    Track { target: door; property: "x"; TrackKey { value: 1 } TrackKey { at: 1; value: 2 } }
                }
            }
        })";
    QQuickItem* closed = nullptr;
    QQuickItem* open = nullptr;
    const auto makeDoors = [&] {
        if (closed) return;
        closed = Make(door);
        open = Make(door);
        open->findChild<Animator*>()->SetTrigger("Knock");
    };
    FrameTick late(FramePhase::Late, makeDoors);
    late.TurnOn();
    Frames::Begin(0.25);
    EXPECT_EQ(closed->x(), 100);
    // The trigger already counts for the first pose, which is taken at time 0: none of the frame's
    // 0.25 s is added.
    EXPECT_EQ(open->x(), 1);
    Frames::End();
    Frames::Step(0.25);
    EXPECT_EQ(open->x(), 1.25);
}

// SetParameter writes the properties that the template declares on the animator, and the `when`
// bindings follow. States are asked in their written order: at level 2 both Gold and Plain could
// take Enter, and Gold comes first.
TEST_F(AnimatorTest, AsksSwitchesAndNumbersWhereToGo)
{
    QQuickItem* const pack = Make(R"(
        Item {
            Animator {
                id: pack
                property bool special
                property int level
                AnimatorState { name: "Idle"; when: !pack.special }
                AnimatorState { name: "Glow"; from: "Idle"; when: pack.special }
                AnimatorState { name: "Gold"; trigger: "Enter"; when: pack.level > 1 }
                AnimatorState { name: "Plain"; trigger: "Enter" }
            }
        })");
    auto* const animator = pack->findChild<Animator*>();
    const auto next = [animator] {
        Frames::Step(0.25);
        return animator->CurrentState().toStdString();
    };
    EXPECT_EQ(next(), "Idle");
    animator->SetParameter("special", true);
    EXPECT_EQ(next(), "Glow");
    animator->SetTrigger("Enter");
    EXPECT_EQ(next(), "Plain");
    EXPECT_EQ(next(), "Plain") << "only the idle pack begins to glow";
    animator->SetParameter("level", 2);
    animator->SetTrigger("Enter");
    EXPECT_EQ(next(), "Gold");
    // Idle names neither a trigger nor a `from`, so it takes over from Gold as soon as its
    // condition holds.
    animator->SetParameter("special", false);
    EXPECT_EQ(next(), "Idle");
}

TEST_F(AnimatorTest, MixesItsLayersByWeight)
{
    QQuickItem* const sky = Make(R"(
        Item {
            id: sky
            Animator {
                layers: AnimatorLayer {
                    name: "Parallax"
                    weight: 0
                    Track { target: sky; property: "x"; TrackKey { value: 100 } }
                    Track { target: sky; property: "y"; TrackKey { value: 100 } }
                }
                AnimatorState {
                    Track { target: sky; property: "x"; TrackKey { value: 0 } TrackKey { at: 1; value: 40 } }
                }
            }
        })");
    // The state has no track for y, so the layer mixes with this value and gives it back at weight
    // 0.
    sky->setY(20);
    const auto place = [sky](double weight) {
        sky->findChild<Animator*>()->SetLayerWeight("Parallax", weight);
        Frames::Step(0.5);
        return sky->position();
    };
    EXPECT_EQ(place(0), QPointF(20, 20));
    // At 1 s the state has x at 40: halfway from there to 100 is 70, and halfway from 20 to 100 is
    // 60.
    EXPECT_EQ(place(0.5), QPointF(70, 60));
    EXPECT_EQ(place(1), QPointF(100, 100)) << "also when the state has ended";
    EXPECT_EQ(place(0), QPointF(40, 20));
}

TEST_F(AnimatorTest, TellsOfNamesThatItDoesNotKnow)
{
    const LogLines lines;
    QQuickItem* const panel = Make(R"(
        Item {
            id: panel
            Animator { AnimatorState { Track { target: panel; property: "gloss"; TrackKey { value: 1 } } } }
        })");
    auto* const animator = panel->findChild<Animator*>();
    animator->Play("Jump");
    animator->SetParameter("special", true);
    animator->SetLayerWeight("Parallax", 1);
    // The property of a track is looked up when its state plays, so 'gloss' is noticed in a frame,
    // even one of no length.
    Frames::Step(0);
    EXPECT_THAT(lines.Get(), ElementsAre("[Animator] There is no state 'Jump'.",
                                         "[Animator] There is no parameter 'special'.",
                                         "[Animator] There is no state 'Parallax'.",
                                         "[Animator] 'gloss' cannot be animated."));
}

}

/*
 * Checks how presses, taps, drags and drops find their items, with simulated fingers on a window
 * of 400 by 400. Recording items append each hook to one shared text, so a test compares both what
 * was heard and in which order across items. Reading that text also empties it, which lets a test
 * go through a gesture step by step. The switches of a recording item decide whether it takes
 * drags or drops, and frames are stepped by hand wherever time matters.
 */
#include "PointerItem.h"
#include "Press.h"
#include "PrimaryPointer.h"
#include "SceneTest.h"
#include "Touches.h"

#include <QMatrix4x4>
#include <QMouseEvent>
#include <QQuickWindow>

using namespace testing;

namespace OlvexApp {

/// Records its hooks.
class RecordingItem : public PointerItem
{
public:
    // All items of a test write to the same text through this reference, which is what makes the
    // order between them visible.
    RecordingItem(QString name, QRectF place, QString& heard, QQuickItem* parent)
        : PointerItem(parent),
          m_Name(std::move(name)),
          m_Heard(heard)
    {
        setPosition(place.topLeft());
        setSize(place.size());
    }

    bool TakesDrags = false;
    bool TakesDrops = false;
    // What OnTapped answers. A tap that nothing reacted to doesn't guard its place against a
    // second one.
    bool Reacts = true;
    std::function<void()> Reaction;
    bool IsCarried = false;
    PointerItem* LiesOn = nullptr;
    Finger Last;

    void OnPressed(const Finger& finger) override { Note("pressed", finger); }
    void OnReleased(const Finger& finger) override { Note("released", finger); }
    bool OnTapped(const Finger& finger) override
    {
        Note("tapped", finger);
        // Read before the reaction runs, because a reaction may destroy this very item.
        const bool reacts = Reacts;
        if (Reaction) Reaction();
        return reacts;
    }
    bool OnDragBegan(const Finger& finger) override
    {
        // A refusal is noted too, so tests can see who was asked and in which order.
        Note(TakesDrags ? "began" : "refused", finger);
        return TakesDrags;
    }
    void OnDragged(const Finger& finger) override
    {
        // Follows the finger by adding each movement. The hook leaves no note, so the number of
        // moves in a gesture doesn't affect what tests expect.
        if (IsCarried) setPosition(position() + finger.Movement);
        Last = finger;
    }
    void OnDragEnded(const Finger& finger) override { Note("ended", finger); }
    bool OnDragEntered(const Finger& finger) override
    {
        // Unlike a refused drag, a refused drop leaves no trace in the text.
        if (TakesDrops) Note("entered", finger);
        return TakesDrops;
    }
    void OnDropped(const Finger& finger) override { Note("dropped", finger); }
    void OnDragLeft(const Finger& finger) override { Note("left", finger); }
    // Lets a test name the item underneath when it isn't a parent, and otherwise keeps the usual
    // answer.
    PointerItem* Below() const override { return LiesOn ? LiesOn : PointerItem::Below(); }

private:
    void Note(const char* event, const Finger& finger)
    {
        // Each entry ends in a semicolon and a space. The last space is trimmed when the text is
        // read.
        m_Heard += m_Name + ' ' + event + "; ";
        Last = finger;
    }

    const QString m_Name;
    QString& m_Heard;
};

class PointerItemTest : public SceneTest
{
protected:
    PointerItemTest()
    {
        Window.resize(400, 400);
        Root.setParentItem(Window.contentItem());
    }

    // Without a parent the item goes directly into the root. Of two siblings, the one added later
    // lies on top unless z says otherwise.
    RecordingItem* Add(const QString& name, QRectF place, QQuickItem* parent = nullptr)
    {
        return AddComponent<RecordingItem>(parent ? parent : &Root, name, place, Heard);
    }

    /// The hooks since the last call.
    std::string News() { return std::exchange(Heard, {}).trimmed().toStdString(); }

    QQuickWindow Window;
    // Built with the window, so the window must be declared before it.
    Touches Fingers{Window};
    QString Heard;
};

TEST_F(PointerItemTest, TellsOfADragFromTheFirstTouchToTheDrop)
{
    RecordingItem* const place = Add("place", {200, 0, 100, 100});
    place->TakesDrops = true;
    // An item that lies on the place has the same parent.
    Add("resident", {220, 20, 60, 60})->LiesOn = place;
    RecordingItem* const card = Add("card", {0, 0, 100, 100});
    card->TakesDrags = card->IsCarried = true;

    Fingers.Press(0, {50, 50});
    // A way of 5 in each direction is still no drag. The next move, 30 from the start, is.
    Fingers.Move(0, {55, 55});
    EXPECT_EQ(News(), "card pressed;") << "no finger is quite still";
    Fingers.Move(0, {80, 50});
    Fingers.Move(0, {205, 50});
    // The finger is now over the resident, which takes no drops but lies on the place. The place
    // therefore neither hears that the drag left nor that it entered a second time.
    Fingers.Move(0, {250, 50});
    EXPECT_EQ(News(), "card began; place entered;");
    Fingers.Lift(0, {252, 50});
    // The release comes first and the end of the drag last, with the drop and the leaving in
    // between.
    EXPECT_EQ(News(), "card released; place dropped; place left; card ended;");
    EXPECT_EQ(place->Last.Dragged, card);

    Fingers.Press(0, {250, 50});
    Fingers.Move(0, {270, 50});
    News();
    // A target that is switched off during a drag is told at once that the drag has left it,
    // without waiting for the next move.
    SetActive(place, false);
    EXPECT_EQ(News(), "place left;");
    SetActive(place, true);
    Fingers.Move(0, {250, 50});
    // Covers the place after the drag has entered it. The finger is lifted without another move,
    // so the target must be looked up again at the release.
    Add("window", {0, 0, 400, 400});
    Fingers.Lift(0, {251, 50});
    EXPECT_EQ(News(), "place entered; place left; card released; card ended;")
        << "a window has come in between";
}

TEST_F(PointerItemTest, EndsEveryDragOnce)
{
    RecordingItem* const card = Add("card", {0, 0, 100, 100});
    card->TakesDrags = true;
    Add("place", {200, 0, 100, 100})->TakesDrops = true;
    // Each case has a name, a way to end the drag and the hooks this must cause. Giving up ends
    // only the drag, so there the release is missing and follows when the finger is lifted.
    const std::tuple<const char*, std::function<void()>, const char*> cases[] = {
        {"the system takes the finger", [&] { Fingers.TakeAway(); },
         "card released; place left; card ended;"},
        {"given up", [&] { card->GiveUpDrag(); }, "place left; card ended;"},
        {"hidden", [&] { SetActive(card, false); }, "card released; place left; card ended;"},
        {"its release got lost",
         [&] {
             // The same finger goes down again without having been lifted, so the earlier press
             // must be brought to an end first.
             Fingers.Press(0, {350, 350});
         },
         "card released; place left; card ended;"},
        {"dropped, after it was switched off",
         [&] {
             // Switching the card off doesn't stop a drag that is under way, and the drop still
             // arrives.
             card->setEnabled(false);
             Fingers.Move(0, {251, 50});
             Fingers.Lift(0, {251, 50});
         },
         "card released; place dropped; place left; card ended;"},
    };
    for (const auto& [name, end, news] : cases) {
        // Undoes the case that hides the card.
        SetActive(card, true);
        Fingers.Press(0, {50, 50});
        Fingers.Move(0, {250, 50});
        News();
        end();
        EXPECT_EQ(News(), news) << name;
        Fingers.Move(0, {50, 50});
        Fingers.Lift(0, {50, 50});
        // The finger moves on and is lifted after the drag is over, but no second end may follow.
        // Only a release that was still owed may be heard.
        EXPECT_THAT(News(), AnyOf("", "card released;")) << name;
    }

    // QML deletes items directly, without `Destroy`.
    card->setEnabled(true);
    Fingers.Press(0, {50, 50});
    Fingers.Move(0, {250, 50});
    // A deleted card can hear nothing more, but the place under the finger must still learn that
    // the drag has left. Lifting the finger then causes no drop.
    delete card;
    Fingers.Lift(0, {251, 50});
    EXPECT_EQ(News(), "card pressed; card began; place entered; place left;");
}

TEST_F(PointerItemTest, KnowsSeveralFingers)
{
    Add("left", {0, 0, 100, 100});
    RecordingItem* const right = Add("right", {100, 0, 100, 100});
    right->TakesDrags = true;
    Fingers.Press(0, {50, 50});
    News();
    // The second finger taps the item while the first still rests on it, and gets its own complete
    // tap.
    Fingers.Tap(1, {60, 50});
    EXPECT_EQ(News(), "left pressed; left released; left tapped;");
    Fingers.Press(1, {150, 50});
    Fingers.Move(1, {150, 150});
    // The first finger is lifted where it went down, which makes a tap although the other finger
    // is in the middle of a drag.
    Fingers.Lift(0, {50, 50});
    EXPECT_EQ(News(), "right pressed; right began; left released; left tapped;");
    Fingers.Lift(1, {150, 150});
    EXPECT_EQ(News(), "right released; right ended;");
}

// On a divided screen, for instance, the window doesn't begin in the screen's corner.
TEST_F(PointerItemTest, ReadsPositionsInTheWindow)
{
    PrimaryPointer::Watch(&Window);
    // If screen coordinates slipped in, the press at (50, 50) would be read as (150, 250).
    Window.setPosition(100, 200);
    Window.create();
    RecordingItem* const card = Add("card", {0, 0, 100, 100});
    card->TakesDrags = true;
    Fingers.Press(0, {50, 50});
    EXPECT_EQ(PrimaryPointer::Position(), QPointF(50, 50));
    Fingers.Move(0, {80, 50});
    EXPECT_EQ(card->Last.Movement, QPointF(30, 0));
    EXPECT_EQ(card->Last.Position, QPointF(80, 50));
    Fingers.Lift(0, {80, 50});
}

TEST_F(PointerItemTest, IsCoveredByWhatAFingerWouldTouch)
{
    Add("button", {0, 0, 100, 100});
    // Each cover is created above the button, and the flag tells whether it keeps the finger from
    // it. A fully transparent one still does, and so does one with z -1 inside an item, since that
    // z counts only among its siblings. The clipped one lies over the button but outside the area
    // its parent lets through.
    const std::pair<QByteArray, bool> cases[] = {
        {"PointerItem { width: 100; height: 100; opacity: 0 }", true},
        {"Item { PointerItem { z: -1; width: 100; height: 100 } }", true},
        {"PointerItem { width: 100; height: 100; visible: false }", false},
        {"PointerItem { width: 100; height: 100; enabled: false }", false},
        {"PointerItem { width: 100; height: 100; scale: 0 }", false},
        {"PointerItem { width: 100; height: 100; z: -1 }", false},
        {"Item { y: 100; width: 100; height: 100; clip: true; PointerItem { y: -100; width: 100; height: 100 "
         "} }",
         false},
        {"Text { width: 100; height: 100; text: 'Play' }", false},
    };
    for (const auto& [cover, covers] : cases) {
        QQuickItem* const item = Make(cover);
        Fingers.Tap(0, {50, 50});
        // The covers record nothing, so an empty text means that one of them took the tap.
        EXPECT_EQ(News(), covers ? "" : "button pressed; button released; button tapped;") << cover.data();
        Destroy(item);
    }
}

TEST_F(PointerItemTest, AsksWhomItLiesInWhenItRefusesADrag)
{
    RecordingItem* const list = Add("list", {0, 0, 400, 400});
    Add("card", {0, 0, 100, 100}, list);
    for (const bool listTakes : {false, true}) {
        list->TakesDrags = listTakes;
        Fingers.Press(0, {50, 50});
        // The finger moves on in steps of 10, but each item is asked only once per press.
        for (double x = 60; x <= 90; x += 10) Fingers.Move(0, {x, 50});
        Fingers.Lift(0, {90, 50});
        // When nobody takes the drag, the press still ends as a tap on the card, although the
        // finger has moved by 40.
        EXPECT_EQ(News(), listTakes
                              ? "card pressed; card refused; list began; card released; list ended;"
                              : "card pressed; card refused; list refused; card released; card tapped;");
    }
}

TEST_F(PointerItemTest, LetsWhatLiesBehindHearTheFinger)
{
    RecordingItem* const page = Add("page", {0, 0, 400, 400});
    RecordingItem* const list = Add("list", {0, 0, 400, 200}, page);
    Add("row", {0, 0, 400, 50}, list);
    RecordingItem* const cover = Add("cover", {0, 0, 400, 200}, page);
    cover->PassesOn = cover->TakesDrags = true;
    Fingers.Tap(0, {50, 25});
    // The cover hears the press first, and the item behind it finishes before the cover hears its
    // own release and tap.
    EXPECT_EQ(News(), "cover pressed; row pressed; row released; row tapped; cover released; cover tapped;");

    // The cover neither takes a drag from the items behind it nor passes it to its parents.
    page->TakesDrags = list->TakesDrags = true;
    cover->TakesDrags = false;
    RecordingItem* const card = Add("card", {0, 100, 100, 100}, list);
    card->TakesDrags = true;
    Fingers.Press(0, {50, 150});
    // Both ends of this move lie within the card, which takes the drag before the list or the page
    // is asked.
    Fingers.Move(0, {50, 100});
    Fingers.Lift(0, {50, 100});
    EXPECT_EQ(News(), "cover pressed; card pressed; card began; cover refused; card released; card ended; "
                      "cover released;");
    page->TakesDrags = list->TakesDrags = false;
    cover->TakesDrags = true;

    // A list behind the cover scrolls all the same. A list around it takes the finger from it.
    for (RecordingItem* const taker : {list, page}) {
        // The list lies behind the cover, so both may drag at once. The page contains the cover as
        // well, so its drag leaves the cover neither a drag nor a tap.
        taker->TakesDrags = true;
        Fingers.Press(0, {50, 25});
        News();
        Fingers.Move(0, {50, 50});
        Fingers.Lift(0, {50, 50});
        EXPECT_EQ(News(), taker == list ? "row refused; list began; row released; cover began; list ended; "
                                          "cover released; cover ended;"
                                        : "row refused; list refused; page began; row released; "
                                          "cover released; page ended;");
        taker->TakesDrags = false;
    }
}

TEST_F(PointerItemTest, KnowsPlacesOnATurnedCardAndInTheScene)
{
    // The card lies on a pitch that is tilted backwards.
    QQuickItem* const face = Make(R"(
        Item {
            width: 200; height: 200
            transform: Matrix4x4 { matrix: Qt.matrix4x4(1, 0, 0, 50,  0, 1, 0, 50,  0, 0, 1, 0,  0, -0.001, 0, 1) }
        })");
    // The last row of the matrix divides by 1 - 0.001 * y. The point (100, 100) of the face thus
    // lands at 150 / 0.9, about 167, in both directions.
    RecordingItem* const card = Add("card", {50, 50, 100, 100}, face);
    card->setRotation(90);
    card->TakesDrags = true;
    Fingers.Press(0, card->mapToScene({90, 10}));
    // The point is mapped to the scene and back through the tilt and the turn, which may cost some
    // accuracy.
    EXPECT_NEAR(card->Last.PositionIn(card).x(), 90, 1);
    EXPECT_NEAR(card->Last.PositionIn(card).y(), 10, 1);
    const QPointF goal(300, 350);
    // Stops 5 short of the goal, so that the last movement is known to be (0, 5). The release
    // keeps it, as no frame has passed since.
    Fingers.Move(0, goal - QPointF(0, 5));
    Fingers.Move(0, goal);
    Fingers.Lift(0, goal);
    EXPECT_EQ(card->Last.Position, goal);
    EXPECT_EQ(card->Last.Movement, QPointF(0, 5));

    Fingers.Press(0, card->mapToScene({90, 10}));
    Fingers.Move(0, goal);
    // With a frame between the last move and the release, the movement is zero, so nothing would
    // be thrown on.
    Frames::Step(0.25);
    Fingers.Lift(0, goal);
    EXPECT_EQ(card->Last.Movement, QPointF()) << "it had come to rest";
}

TEST_F(PointerItemTest, EndsAPressThatTheSystemTakesBeforeItHasMoved)
{
    Add("card", {0, 0, 100, 100});
    Fingers.Press(0, {50, 50});
    Fingers.TakeAway();
    // A press that is taken away is released but never becomes a tap.
    EXPECT_EQ(News(), "card pressed; card released;");
    EXPECT_FALSE(Press::IsUnderWay());
}

TEST_F(PointerItemTest, TakesADoubleTapForOne)
{
    RecordingItem* const page = Add("page", {0, 0, 400, 400});
    struct Case
    {
        const char* Name;
        /// What the first tap does.
        std::function<void(RecordingItem*)> Change;
        /// The item that the second tap reaches, if any.
        const char* Tapped = "";
        QPointF Second{150, 150};
        // In seconds. The cases show that 0.35 still counts as part of a double tap and 0.45 no
        // longer does.
        double Pause = 0.35;
        bool Reacts = true;
    };
    const auto hide = [](RecordingItem* button) { SetActive(button, false); };
    // The first tap always hits the button at (150, 150). A second one at (165, 160) is about 18
    // away and still counts as the same spot, while (201, 150) is 51 away and is meant for the
    // neighbour.
    const Case cases[] = {
        {"gone", hide},
        {"ended", [](RecordingItem* button) { Destroy(button); }},
        {"covered",
         [&](RecordingItem*) {
             Add("popup", {0, 0, 400, 400});
         }},
        {"moved away", [](RecordingItem* button) { button->setX(250); }},
        {"shows something else", [](RecordingItem* button) { Press::Forget(button->parentItem()); }},
        {"a fingertip away", hide, "", {165, 160}},
        {"still there", [](RecordingItem*) {}, "button"},
        {"its neighbour is meant",
         [&](RecordingItem*) {
             Add("minus", {200, 100, 100, 100});
         },
         "minus",
         {201, 150}},
        {"elsewhere", hide, "page", {250, 150}},
        {"too late for a habit", hide, "page", {150, 150}, 0.45},
        {"nothing had reacted", hide, "page", {150, 150}, 0.35, false},
    };
    for (const Case& test : cases) {
        RecordingItem* const button = Add("button", {100, 100, 100, 100});
        button->Reacts = test.Reacts;
        button->Reaction = [&] { test.Change(button); };
        Fingers.Tap(0, {150, 150});
        // Time passes only through this step, so the pause between the taps is exact.
        Frames::Step(test.Pause);
        News();
        Fingers.Tap(0, test.Second);
        const std::string news = News();
        // Something may be tapped only if the case names an item. The check after this one passes
        // for an empty name, so this one has to catch unwanted taps.
        EXPECT_EQ(news.find("tapped") != std::string::npos, *test.Tapped != 0) << test.Name << ": " << news;
        EXPECT_THAT(news, HasSubstr(test.Tapped)) << test.Name;
        // The list of children is a copy, so items can be destroyed while it is gone through. The
        // page stays for all cases.
        for (QQuickItem* const item : Root.childItems())
            if (item != page) Destroy(item);
        // Puts a full second between the cases, so that the next first tap isn't taken for the
        // second of a pair.
        Frames::Step(1);
    }
}

TEST_F(PointerItemTest, LosesOnlyTheTapOfADoubleTap)
{
    RecordingItem* const page = Add("page", {0, 0, 400, 400});
    page->TakesDrags = true;
    RecordingItem* const button = Add("button", {100, 100, 100, 100});
    Fingers.Tap(0, {150, 150});
    SetActive(button, false);
    News();
    Frames::Step(0.2);
    Fingers.Press(0, {150, 150});
    Fingers.Move(0, {150, 250});
    Fingers.Lift(0, {150, 250});
    // The press follows the tap by only 0.2 s, yet the page hears it and can be dragged. Just the
    // tap itself would be withheld.
    EXPECT_EQ(News(), "page pressed; page began; page released; page ended;");
    Fingers.Tap(0, {150, 150});
    // The next tap comes 0.25 s after the one before but 0.45 s after the tap that closed the
    // button. It gets through, so a withheld tap doesn't extend the wait.
    Frames::Step(0.25);
    News();
    Fingers.Tap(0, {150, 150});
    EXPECT_EQ(News(), "page pressed; page released; page tapped;") << "whoever goes on tapping gets through";
}

}

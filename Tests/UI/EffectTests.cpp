/*
 * Lets visual effects run frame by frame and checks what they leave on the items: visibility,
 * size, rotation, opacity, colours and chosen pictures. A test builds a small QML tree with
 * MakeWidget, advances time with StepFrames and reads the properties back. Where no length is
 * given, a step counts as a quarter of a second: 40 steps turn a wheel of 90 degrees per second by
 * 900.
 */
#include "Effects/SDFAnimation.h"
#include "Effects/UIPanelResizer.h"
#include "Effects/UIRawImageTexcoord.h"
#include "Effects/ValueUpdateFeedback.h"
#include "WidgetTest.h"

using namespace testing;

namespace OlvexApp {

using EffectTest = WidgetTest;

TEST_F(EffectTest, SomeObjectsAppearLater)
{
    QQuickItem* const panel = MakeWidget(R"(
        Item {
            Item { objectName: "Face" }
            Item { objectName: "First" }
            Item { objectName: "Second" }
            Item { id: hidden; visible: false }
            Item { objectName: "Third" }
            UiDelayedVisualReveal { visualRoot: parent.children[0]; delay: 0.5 }
            UiStaggerRevealGroup {
                UiStaggerRevealEntry { shell: hidden.parent; visualRoot: hidden.parent.children[1] }
                UiStaggerRevealEntry { shell: hidden.parent; visualRoot: hidden.parent.children[2]; delay: 0.6 }
                UiStaggerRevealEntry { shell: hidden; visualRoot: hidden.parent.children[4] }
            }
        })");
    // The names come in the fixed order of this list, not in the order of appearance. That is why
    // "Face First" is right although First was there before Face.
    const auto shown = [panel] {
        QStringList names;
        for (const char* const name : {"Face", "First", "Second", "Third"}) {
            if (FindByName(panel, QString::fromLatin1(name))->isVisible()) names << name;
        }
        return names.join(' ');
    };
    const auto watch = [&] {
        QStringList seen;
        for (int i = 0; i < 5; ++i) {
            StepFrames(1);
            // A state that lasts for several frames is noted once. Face with its delay of 0.5 must
            // come a frame before Second with 0.6, and Third stays away in all five frames because
            // its shell is hidden.
            if (!seen.contains(shown())) seen << shown();
        }
        return seen;
    };
    EXPECT_THAT(watch(), ElementsAre("First", "Face First", "Face First Second"));
    SetActive(panel, false);
    SetActive(panel, true);
    // The panel itself is visible again, so an empty result means that the effects have hidden
    // their objects at once, before a frame could show them.
    EXPECT_EQ(shown(), "");
}

TEST_F(EffectTest, APanelsEdgeDoesNotShineThroughWhileItFades)
{
    const auto draw = [this](const QByteArray& edge) {
        QQuickItem* const panel =
            MakeWidget("Panel { width: 400; height: 300; opacity: 0.5; edge: '" + edge + "' }");
        // The piece is 100 pixels narrower and lower than the panel, which keeps the edge itself
        // out of it. The two pictures can then differ only if the edge's colour shows through the
        // half transparent face.
        const QImage face = Window.grabWindow().copy(50, 50, 300, 200);
        Destroy(panel);
        return face;
    };
    EXPECT_EQ(draw("black"), draw("white"));
}

TEST_F(EffectTest, APanelGrowsAndShrinks)
{
    QQuickItem* const page = MakeWidget(R"(
        Item {
            Item { id: panel; objectName: "Panel"; width: 200; height: 100 }
            UIPanelResizer { target: panel; maxSize: Qt.size(0, 300) }
        })");
    const QQuickItem* const panel = FindByName(page, u"Panel");
    auto* const resizer = FindComponent<UIPanelResizer>(page);
    std::vector<bool> toggles;
    resizer->OnToggleBegin.Add([&](bool isLarge) { toggles.push_back(isLarge); });
    resizer->Press();
    resizer->Maximize(true);
    StepFrames(4);
    // A width of 0 in maxSize leaves the width alone: 200 stays, while the height goes from 100 to
    // 300.
    EXPECT_EQ(panel->size(), QSizeF(200, 300));
    resizer->Minimize(false);
    // No frame is stepped before this check: with false the old size is back at once, whereas
    // Maximize(true) was given four frames.
    EXPECT_EQ(panel->size(), QSizeF(200, 100));
    // Press and Maximize together count as one growth, so three calls raise two events.
    EXPECT_EQ(toggles, (std::vector{true, false}));
}

TEST_F(EffectTest, AFilmMeltsEachPictureIntoTheNext)
{
    auto* const film = MakeWidget<SDFAnimation>(
        "SDFAnimation { frames: Array.from({ length: 10 }, (_, i) => 'qrc:/' + i) }");
    // The whole part chooses the picture and the rest is the blend: 8.5 lies halfway between
    // pictures 8 and 9.
    film->SetCurrentFrame(8.5);
    EXPECT_EQ(film->property("first").toUrl(), QUrl("qrc:/8"));
    EXPECT_EQ(film->property("second").toUrl(), QUrl("qrc:/9"));
    EXPECT_EQ(film->property("blend"), 0.5);

    int ends = 0;
    film->Play(false, [&] { ++ends; });
    StepFrames(3, 0.1);
    EXPECT_EQ(ends, 0);
    // After 0.3 seconds the film was still running. By 1.2 seconds it has ended, and the count of
    // 1 shows that it does not start again.
    StepFrames(9, 0.1);
    EXPECT_EQ(ends, 1);
    Tween::Create(1).PlaySDFAnimation(film).Play();
    StepFrames(6);
    // The tween stops just short of 9, the index of the last picture, so the film still has a next
    // picture to blend into.
    EXPECT_NEAR(film->CurrentFrame(), 8.99, 1e-4);
}

TEST_F(EffectTest, AFilmWithoutPicturesHoldsNothingUp)
{
    int ends = 0;
    MakeWidget<SDFAnimation>("SDFAnimation {}")->Play(true, [&] { ++ends; });
    StepFrames(3, 0.1);
    // With nothing to show, a repeating film ends once with each step, so whoever waits for the
    // end is still called.
    EXPECT_EQ(ends, 3);
}

TEST_F(EffectTest, ASachetChoosesOnePictureForAll)
{
    const QQuickItem* const page = MakeWidget(R"(
        Item {
            Image { id: left }
            Image { id: right }
            Sachet {
                textures: ["qrc:/Assets/Pictures/Rays.svg", "qrc:/Assets/Pictures/Star.svg"]
                renderers: [left, right]
            }
        })");
    const QUrl chosen = page->childItems()[0]->property("source").toUrl();
    EXPECT_TRUE(chosen.fileName() == "Rays.svg" || chosen.fileName() == "Star.svg");
    EXPECT_EQ(page->childItems()[1]->property("source").toUrl(), chosen);
}

TEST_F(EffectTest, AFeedbackRisesAndGoes)
{
    const auto before = Manager->OverlayRoot->childItems().size();
    const auto* const feedback = ValueUpdateFeedback::Create({.Position = {500, 900}, .Text = "+5"});
    const double start = feedback->y();
    StepFrames(2);
    EXPECT_LT(feedback->y(), start);
    EXPECT_LT(feedback->opacity(), 1);
    StepFrames(4);
    // The feedback has left the overlay by now, so its pointer is no longer used and the children
    // are counted instead.
    EXPECT_EQ(Manager->OverlayRoot->childItems().size(), before);
}

TEST_F(EffectTest, SomeObjectsNeverRest)
{
    QQuickItem* const page = MakeWidget(R"(
        Item {
            Item { id: goal; x: 300 }
            Item { objectName: "Mover"; x: 100; LineMover { target: goal; speed: 0.4 } }
            Item { objectName: "Wheel"; Rotator { value: 90 } }
            Item { objectName: "Heart"; SinScale {} }
            Rectangle { objectName: "Light"; color: "black"; SinSpriteColor { endColor: "white" } }
            TilePattern { objectName: "Road"; UVScroll { value: Qt.point(0, 0.5) } }
            TilePattern { objectName: "Belt"; UIGraphicUVScroll { speed: Qt.point(-0.3, 0) } }
        })");
    const auto find = [page](const char* name) { return FindByName(page, QString::fromLatin1(name)); };
    const double angle = find("Wheel")->rotation();
    std::set<int> places, sizes, lights;
    for (int i = 0; i < 40; ++i) {
        StepFrames(1);
        places.insert(int(find("Mover")->x()));
        sizes.insert(int(100 * find("Heart")->scale()));
        lights.insert(find("Light")->property("color").value<QColor>().red());
    }
    // The angle keeps growing past 360 degrees: 90 * 10 seconds = 900.
    EXPECT_NEAR(find("Wheel")->rotation() - angle, 900, 1e-6);
    EXPECT_NEAR(find("Road")->property("offset").toPointF().y(), 5, 1e-6);
    // -0.3 * 10 = -3 is a whole number of pictures, so the distance to the nearest whole number is
    // about 0 whether or not the offset is wrapped. A plain fmod could give almost 1 for a tiny
    // rounding error.
    EXPECT_NEAR(std::abs(std::remainder(find("Belt")->property("offset").toPointF().x(), 1)), 0, 1e-6);
    // The sets are sorted, so begin and rbegin give the smallest and the largest value. More than
    // three different values prove that the object really moves.
    EXPECT_TRUE(*places.begin() >= 100 && *places.rbegin() < 300 && places.size() > 3);
    EXPECT_TRUE(*sizes.begin() >= 100 && *sizes.rbegin() <= 120 && sizes.size() > 3);
    EXPECT_GT(*lights.rbegin() - *lights.begin(), 200);
}

TEST_F(EffectTest, PartOfAPictureFillsThePlace)
{
    const auto* const wall = MakeWidget<UIRawImageTexcoord>(R"(
        UIRawImageTexcoord {
            width: 100; height: 100
            uvCoord2: Qt.point(0.5, 1.5); uvCoord3: Qt.point(0.5, -0.5)
        })");
    const auto shown = [wall](double x, double y) { return wall->Distortion().map(QPointF(x, y)).toPoint(); };
    EXPECT_EQ(shown(0, 0), QPoint(0, 0));
    // At the right edge the coordinates run from -0.5 to 1.5, a span of 2 over 100 pixels. The
    // picture, 1 high, fills 50 of them, from 25 to 75, and its middle column lies there because x
    // is 0.5.
    EXPECT_EQ(shown(50, 0), QPoint(100, 25)) << "further away it looks smaller";
    EXPECT_EQ(shown(50, 100), QPoint(100, 75));
}

}

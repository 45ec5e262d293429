/*
 * Builds small QML scenes and checks the geometry that the layout helpers and layout components
 * give them, along with the helpers that search, fill and empty an item tree. Expected values are
 * worked out from the sizes in each scene. Some helpers act at once and are checked directly,
 * while the fitters need a frame, which Frames::Step(0) supplies without letting time pass.
 */
#include "Animator.h"
#include "Layout/MiscHelper.h"
#include "Layout/TransformHelper.h"
#include "SceneTest.h"

using namespace testing;

namespace OlvexApp {

class LayoutTest : public SceneTest
{
protected:
    static QStringList Names(const QQuickItem* parent)
    {
        QStringList names;
        for (const QQuickItem* const child : parent->childItems()) names += child->objectName();
        return names;
    }

    // The import must come first in the QML text, so the scenes passed in here start with their
    // root item.
    QQuickItem* MakeLayout(const QByteArray& text) { return Make("import Olvex.UI\n" + text); }
};

TEST_F(LayoutTest, DestroysChildrenFromTheEndButNoBehaviours)
{
    QQuickItem* const list = Make(R"(
        Item {
            Animator { objectName: "Animator" }
            Item { objectName: "A" }
            Item { objectName: "B" }
            Item { objectName: "C"; visible: false }
            Item { objectName: "D" }
        })");
    // Hidden children are left alone and one is kept. B and D go, C stays because it is hidden,
    // and A is the one kept; the Animator is not counted, or A would have gone too.
    TransformHelper::DestroyChildren(list, false, 1);
    EXPECT_THAT(Names(list), ElementsAre("Animator", "A", "C"));
    // With hidden children included and none to keep, A and C go as well, while the Animator
    // stays.
    TransformHelper::DestroyChildren(list, true);
    EXPECT_THAT(Names(list), ElementsAre("Animator"));
}

TEST_F(LayoutTest, LaysOutAtOnceFromTheInnermostOut)
{
    QQuickItem* const list = Make(R"(
        Column {
            Row { objectName: "Row"; Item { width: 10; height: 20 } }
            Item { width: 5; height: 7 }
        })");
    TransformHelper::ForceRebuildAllLayoutsImmediate(list);
    // The column is as wide as its widest child, 10, and as high as both together, 20 + 7. This
    // holds only if the row has got its size before the column is laid out.
    EXPECT_EQ(list->size(), QSizeF(10, 27));
    QQuickItem* const added = new QQuickItem(FindByName(list, u"Row"));
    added->setSize({30, 40});
    TransformHelper::ForceRebuildAllLayoutsImmediate(list);
    // The row is now 10 + 30 wide and 40 high, which makes the column 40 by 40 + 7.
    EXPECT_EQ(list->size(), QSizeF(40, 47));
}

TEST_F(LayoutTest, FitsObjectsOverPlacesOfTheScene)
{
    Root.setObjectName("Root");
    QQuickItem* const panel = Make(R"(
        Item {
            objectName: "Panel"; x: 100; y: 100; width: 50; height: 50; scale: 2; transformOrigin: Item.TopLeft
            Item { objectName: "Mark"; width: 10; height: 20; scale: 0.5 }
        })");
    QQuickItem* const mark = panel->childItems().first();
    // Set to something other than the default, so that the later check for Center shows that
    // fitting changes it.
    mark->setTransformOrigin(QQuickItem::TopLeft);
    // Its own scale of 0.5 and the panel's 2 cancel out, leaving 10 by 20. With the second
    // argument its own scale is left out, which doubles both.
    EXPECT_EQ(TransformHelper::CalculateWorldSize(mark), QSizeF(10, 20));
    EXPECT_EQ(TransformHelper::CalculateWorldSize(mark, true), QSizeF(20, 40));
    TransformHelper::FitRectToWorldBounds(mark, QRectF(120, 140, 20, 10));
    // In the panel's coordinates the corner is (120 - 100) / 2 = 10 and (140 - 100) / 2 = 20, and
    // the size is halved to 10 by 5. The mark's own scale is not taken into account.
    EXPECT_EQ(QRectF(mark->position(), mark->size()), QRectF(10, 20, 10, 5));
    EXPECT_EQ(mark->transformOrigin(), QQuickItem::Center);
    TransformHelper::SetX(mark, 150);
    TransformHelper::SetY(mark, 160);
    EXPECT_EQ(TransformHelper::WorldPosition(mark), QPointF(150, 160));
    // Without a parent there is nothing to convert, so the rectangle is taken over unchanged.
    QQuickItem loose;
    TransformHelper::FitRectToWorldBounds(&loose, QRectF(120, 140, 20, 10));
    EXPECT_EQ(QRectF(loose.position(), loose.size()), QRectF(120, 140, 20, 10));

    TransformHelper::MakeStretched(mark);
    panel->setWidth(70);
    // Only the panel is resized here; the mark has to follow it.
    EXPECT_EQ(mark->size(), QSizeF(70, 50));
    EXPECT_EQ(TransformHelper::GetTransformPath(mark), "Root/Panel/Mark");
}

TEST_F(LayoutTest, FindsComponentsAndWritesTexts)
{
    QQuickItem* const panel = Make(R"(
        Item {
            Text { objectName: "A"; Text { objectName: "B" } }
            Item { visible: false; Text { objectName: "C" } }
            Text { objectName: "D" }
        })");
    QStringList names;
    const auto add = [&](const QQuickItem* item) { names += item->objectName(); };
    MiscHelper::ForeachComponent<QQuickItem>(panel, true, add);
    // Depth first: B comes right after its parent A, and the flag brings in the hidden item and C
    // beneath it. Empty names are the panel and the hidden item.
    EXPECT_THAT(names, ElementsAre("", "A", "B", "", "C", "D"));
    std::vector<QQuickItem*> items{panel};
    TransformHelper::GetComponentsInChildrenBFS(panel, items);
    names.clear();
    std::ranges::for_each(items, add);
    // Breadth first: the panel's own children come before B and C, which lie one level deeper. The
    // panel was put into the vector beforehand and appears just once, in front.
    EXPECT_THAT(names, ElementsAre("", "A", "", "D", "B", "C"));
    MiscHelper::SetTextForChildren(panel, "7");
    EXPECT_EQ(FindByName(panel, u"B")->property("text"), "7");
    // Texts beneath a hidden item are not written, while nested visible ones are.
    EXPECT_EQ(FindByName(panel, u"C")->property("text"), "");

    Animator* const animator = MiscHelper::GetOrAddComponent<Animator>(panel);
    EXPECT_TRUE(animator);
    EXPECT_EQ(MiscHelper::GetOrAddComponent<Animator>(panel), animator);
    // Asked through a component, the helper finds that same component instead of adding a second
    // one to it.
    EXPECT_EQ(MiscHelper::GetOrAddComponent<Animator>(animator), animator);
    EXPECT_FALSE(MiscHelper::GetOrAddComponent<Animator>(static_cast<QQuickItem*>(nullptr)));
    int hosts = 0;
    MiscHelper::ForeachComponent<QQuickItem>(animator, [&](QQuickItem* item) { hosts += item == panel; });
    // Starting from the animator, the walk covers the panel that holds it, and visits it once.
    EXPECT_EQ(hosts, 1);

    panel->setObjectName("Panel");
    EXPECT_EQ(TransformHelper::SearchChildren<Animator>(panel, u"Panel"), animator);
    // The name and the component must both fit: A exists but has no Animator, and there is no E at
    // all.
    EXPECT_FALSE(TransformHelper::SearchChildren<Animator>(panel, u"A"));
    EXPECT_FALSE(TransformHelper::SearchChildren<Animator>(panel, u"E"));
}

TEST_F(LayoutTest, ScalesAnObjectToFitOrToFillItsContainer)
{
    struct Case
    {
        QByteArray Fitter;
        double Scale;
    };
    // The container is 1.2 times as wide and 1.1 times as high as the object. Filling takes the
    // larger ratio, fitting the smaller, and a horizontal direction the width's. The last case
    // would give 1.2 but is held to the upper end of its range, 1.15.
    for (const auto& [fitter, scale] : {Case{"fill: true", 1.2}, Case{"fill: false", 1.1},
                                        Case{"direction: ContainerScalingFitter.Horizontal", 1.2},
                                        Case{"direction: ContainerScalingFitter.None", 1},
                                        Case{"fill: true; scaleRange: Qt.vector2d(0.5, 1.15)", 1.15}}) {
        QQuickItem* const container = MakeLayout(R"(
            Item {
                width: 120; height: 110
                Item { width: 100; height: 100; ContainerScalingFitter { )" +
                                                 fitter + " } } }");
        Frames::Step(0);
        QQuickItem* const object = container->childItems().first();
        EXPECT_NEAR(object->scale(), scale, 0.001) << fitter.toStdString();
        container->setSize({50, 50});
        Frames::Step(0);
        // At 50 by 50 both ratios are 0.5, which is also the lower end of the range, so every case
        // but None agrees.
        EXPECT_NEAR(object->scale(), fitter.endsWith("None") ? 1 : 0.5, 0.001) << fitter.toStdString();
    }
}

TEST_F(LayoutTest, LaysAnObjectOverAnotherPartOfTheScene)
{
    QQuickItem* const scene = MakeLayout(R"(
        Item {
            Item {
                x: 100; y: 200; scale: 2; transformOrigin: Item.TopLeft; rotation: 90
                Item { id: target; objectName: "Target"; x: 10; width: 30; height: 40 }
            }
            Item {
                objectName: "Parent"; x: 7; y: 9; scale: 0.5
                Item { objectName: "Fitted"; RectTransformFitter { fitTarget: target } }
            }
        })");
    Frames::Step(0);
    const auto place = [&](QStringView name) {
        const QQuickItem* const item = FindByName(scene, name);
        // The result is the upright rectangle around the item in the scene. For the target, 30 by
        // 40 is doubled and turned by 90 degrees, which gives 80 by 60 with its corner at (20,
        // 220).
        return item->mapRectToScene({QPointF(), item->size()});
    };
    const auto expectSamePlace = [&] {
        EXPECT_LT((place(u"Fitted").topLeft() - place(u"Target").topLeft()).manhattanLength(), 0.01);
        EXPECT_LT((place(u"Fitted").bottomRight() - place(u"Target").bottomRight()).manhattanLength(), 0.01);
    };
    expectSamePlace();
    // The target stays where it is; the fitted item must make up for its own parent's movement.
    FindByName(scene, u"Parent")->setPosition({300, 20});
    Frames::Step(0);
    expectSamePlace();
}

TEST_F(LayoutTest, PutsChildrenIntoTheMiddlesOfCells)
{
    QQuickItem* const layout = MakeLayout(
        "RectLayout { width: 300; height: 300; Repeater { model: 7; Item { width: 20; height: 10 } } }");
    // Runs the pending layout pass now, without waiting for a frame.
    layout->ensurePolished();
    // Seven items fit a grid of 3 by 3 with cells of 100. Index 6 is the first in the third row,
    // whose middle is 50 across and 250 down.
    EXPECT_EQ(TransformHelper::WorldPosition(layout->childItems().at(6)), QPointF(50, 250));
    const QQuickItem* const empty = MakeLayout("RectLayout { width: 300; height: 300 }");
    EXPECT_TRUE(empty->childItems().isEmpty());
}

TEST_F(LayoutTest, FollowsTheWidthThatThereIs)
{
    const QQuickItem* const narrow =
        MakeLayout("FlexibleGridLayoutGroup { width: 200; preferedConstraintSize: 300 }");
    // 200 is less than one preferred width, yet there is still one column.
    EXPECT_EQ(narrow->property("columns"), 1);
    const QQuickItem* const wide = MakeLayout(
        "FlexibleGridLayoutGroup { width: 1000; preferedConstraintSize: 300; spacing: 5; aspectRatio: 2 }");
    // Three columns need 3 * 300 + 2 * 5 = 910, four would need 1215. The cells share the rest
    // evenly, (1000 - 10) / 3 = 330, and the aspect ratio of 2 makes them 660 high.
    EXPECT_EQ(wide->property("columns"), 3);
    EXPECT_EQ(wide->property("cellWidth"), 330);
    EXPECT_EQ(wide->property("cellHeight"), 660);

    // On the right the place is 1000 - 400 - 40 = 560, on the left it is the offset itself. In the
    // centre it is (1000 - 400) / 2 = 300, without the offset.
    for (const auto& [side, x] : {std::pair("Right", 560), std::pair("Left", 40), std::pair("Center", 300)}) {
        const QQuickItem* const parent =
            MakeLayout("Item { width: 1000; LimitedWidthStretch { maxWidth: 400; fixedSideOffset: 40;"
                       "fixedSide: LimitedWidthStretch." +
                       QByteArray(side) + " } }");
        const QQuickItem* const child = parent->childItems().first();
        EXPECT_EQ(child->width(), 400);
        EXPECT_EQ(child->x(), x) << side;
    }
}

}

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
    TransformHelper::DestroyChildren(list, false, 1);
    EXPECT_THAT(Names(list), ElementsAre("Animator", "A", "C"));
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
    EXPECT_EQ(list->size(), QSizeF(10, 27));
    QQuickItem* const added = new QQuickItem(FindByName(list, u"Row"));
    added->setSize({30, 40});
    TransformHelper::ForceRebuildAllLayoutsImmediate(list);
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
    EXPECT_EQ(TransformHelper::CalculateWorldSize(mark), QSizeF(10, 20));
    EXPECT_EQ(TransformHelper::CalculateWorldSize(mark, true), QSizeF(20, 40));
    TransformHelper::FitRectToWorldBounds(mark, QRectF(120, 140, 20, 10));
    EXPECT_EQ(QRectF(mark->position(), mark->size()), QRectF(10, 20, 10, 5));
    TransformHelper::MakeStretched(mark);
    panel->setWidth(70);
    EXPECT_EQ(mark->size(), QSizeF(70, 50));
    EXPECT_EQ(TransformHelper::GetTransformPath(mark), "Root/Panel/Mark");
}

TEST_F(LayoutTest, FindsComponentsAndWritesTexts)
{
    QQuickItem* const panel = Make(R"(
        Item {
            Text { objectName: "A"; Text { objectName: "B" } }
            Item { visible: false; Text { objectName: "C" } }
        })");
    QStringList names;
    MiscHelper::ForeachComponent<QQuickItem>(panel, true,
                                             [&](QQuickItem* item) { names += item->objectName(); });
    EXPECT_THAT(names, ElementsAre("", "A", "B", "", "C"));
    MiscHelper::SetTextForChildren(panel, "7");
    EXPECT_EQ(FindByName(panel, u"B")->property("text"), "7");
    EXPECT_EQ(FindByName(panel, u"C")->property("text"), "");

    Animator* const animator = MiscHelper::GetOrAddComponent<Animator>(panel);
    EXPECT_TRUE(animator);
    EXPECT_EQ(MiscHelper::GetOrAddComponent<Animator>(panel), animator);
}

}

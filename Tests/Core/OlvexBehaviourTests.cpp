/*
 * Builds a small tree below a view and looks up its parts with Q. A path is followed from the
 * view, a name that begins with $ is found at any depth, and an empty name searches by type alone.
 */
#include "OlvexBehaviour.h"
#include "SceneTest.h"

namespace OlvexApp {

class OlvexBehaviourTest : public SceneTest
{
protected:
    QQuickItem* Add(QQuickItem* parent, const char* name)
    {
        auto* const object = new QQuickItem(parent);
        object->setObjectName(name);
        return object;
    }

    OlvexBehaviour* View = AddComponent<OlvexBehaviour>(&Root);
    QQuickItem* Panel = Add(View, "Panel");
};

TEST_F(OlvexBehaviourTest, FindsPartsByPathByNameAndByType)
{
    QQuickItem* const title = Add(Panel, "Title");
    QQuickItem* const icon = Add(Add(Panel, "Row"), "$Icon");
    // Hidden parts must be found too.
    icon->setVisible(false);

    EXPECT_EQ(View->Q<QQuickItem>("Panel/Title"), title);
    // A plain name is a path of one step, and the title lies one level deeper.
    EXPECT_EQ(View->Q<QQuickItem>("Title"), nullptr);
    EXPECT_EQ(View->Q<QQuickItem>("$Icon"), icon);

    // A search without a result must not be remembered, or the component added next would stay
    // unfound.
    EXPECT_EQ(View->Q<Behaviour>(), nullptr);
    auto* const animator = AddComponent<Behaviour>(icon);
    EXPECT_EQ(View->Q<Behaviour>(), animator);
    EXPECT_EQ(View->Q<Behaviour>("$Icon"), animator);
}

TEST_F(OlvexBehaviourTest, SearchesAgainForAPartThatWasDestroyed)
{
    QQuickItem* const old = Add(Panel, "Title");
    EXPECT_EQ(View->Q<QQuickItem>("Panel/Title"), old);
    // Takes the title with it. The view has already found that title once and must not hand out
    // the dead object.
    Destroy(Panel);
    EXPECT_EQ(View->Q<QQuickItem>("Panel/Title"), nullptr);

    QQuickItem* const fresh = Add(Add(View, "Panel"), "Title");
    EXPECT_EQ(View->Q<QQuickItem>("Panel/Title"), fresh);
}

}

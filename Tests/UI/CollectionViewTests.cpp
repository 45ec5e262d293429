/*
 * Checks which objects a list view reuses and which it destroys. With UseObjectPooling on, Clear
 * hides the items and a later Add or Insert takes them up again; without it, Remove and Clear take
 * them out of Content for good.
 */
#include "Lists/CollectionView.h"

#include "SceneTest.h"

using namespace testing;

namespace OlvexApp {

class CollectionViewTest : public SceneTest
{
protected:
    CollectionViewTest()
    {
        View.ItemContent = &Content;
        Friend.setData("import QtQuick\nText {}", {});
        Stranger.setData("import QtQuick\nRectangle {}", {});
    }

    // Declared before View, so that it still exists while View is destroyed.
    QQuickItem Content{&Root};
    QQmlComponent Friend{&Engine};
    QQmlComponent Stranger{&Engine};
    CollectionView<QQuickItem> View{&Root};
};

TEST_F(CollectionViewTest, FillsItselfAgainWithTheSameObjects)
{
    View.UseObjectPooling = true;
    const auto fill = [this] {
        QQuickItem* const stranger = View.Add(&Stranger);
        QQuickItem* const second = View.Add(&Friend);
        QQuickItem* const first = View.Insert(&Friend, 0);
        EXPECT_THAT(View.Items(), ElementsAre(first, stranger, second));
        // Insert puts the item at the front of the list, yet as a child it comes last, after those
        // added before it. This must hold for reused items too.
        EXPECT_THAT(Content.childItems(), ElementsAre(stranger, second, first));
        EXPECT_TRUE(first->isVisible() && stranger->isVisible() && second->isVisible());
        // A set, because the pool may hand back the two in either order.
        return QSet{first, second};
    };
    const auto friends = fill();
    View.Clear();
    EXPECT_EQ(View.Count(), 0);
    EXPECT_THAT(Content.childItems(), Each(Property(&QQuickItem::isVisible, false)));
    EXPECT_EQ(fill(), friends);
}

TEST_F(CollectionViewTest, DestroysWhatItDoesNotKeep)
{
    QQuickItem* const first = View.Add(&Friend);
    QQuickItem* const second = View.Add(&Friend);
    EXPECT_TRUE(View.Remove(first));
    EXPECT_FALSE(View.Remove(first));
    EXPECT_THAT(Content.childItems(), ElementsAre(second));
    EXPECT_EQ(View.Find([&](QQuickItem* item) { return item != second; }), nullptr);
    View.Clear();
    EXPECT_THAT(Content.childItems(), IsEmpty());
}

}

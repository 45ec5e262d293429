/*
 * Checks how world points map to scene pixels and back, then the placing, touching, drawing and
 * facing of items that depend on it. The fixture holds a 1080 by 1920 world with one card tied to
 * a place, and tests pose the card by moving that place.
 */
#include "World/Projection.h"

#include "WidgetTest.h"
#include "Widgets/BaseButton.h"

using namespace testing;

namespace OlvexApp {

class WorldTest : public WidgetTest
{
protected:
    WorldTest() { View->setSize({1080, 1920}); }

    static void ExpectNear(const QVector3D& point, const QVector3D& expected)
    {
        EXPECT_LT((point - expected).length(), 0.001f) << point.x() << " " << point.y() << " " << point.z();
    }

    // Card is found through View and CardPlace through Card, so these three must stay declared in
    // this order.
    World* const View = MakeWidget<World>("World { property Item card: BaseButton {\n"
                                          "    width: 240; height: 280\n"
                                          "    transform: Projection { pixelsPerUnit: 240; place: spot }\n"
                                          "    Place { id: spot; objectName: 'spot' }\n"
                                          "} children: card }");
    BaseButton* const Card = View->property("card").value<BaseButton*>();
    Place* const CardPlace = Card->findChild<Place*>("spot");
};

TEST_F(WorldTest, IsSeenInPerspective)
{
    // Ten units span the 960 pixels from centre to top, so a unit is 96 pixels at depth 0 and 48
    // at depth 30.
    EXPECT_EQ(View->SceneAt({0, 10, 0}), QPointF(540, 0));
    EXPECT_EQ(View->SceneAt({1, 0, 0}), QPointF(636, 960));
    EXPECT_EQ(View->SceneAt({1, 0, 30}), QPointF(588, 960)) << "twice as far away";
    ExpectNear(View->PointAt({588, 960}, 30), {1, 0, 30});

    const QVector3D ahead = QQuaternion::fromEulerAngles(35, 0, 0).rotatedVector({0, 0, 1});
    const auto hit = View->PointOn({0, 1.3f, 0}, ahead, View->SceneAt({2, 1.3f, 0}));
    ASSERT_TRUE(hit);
    ExpectNear(*hit, {2, 1.3f, 0});
    EXPECT_FALSE(View->PointOn({0, 1, 0}, {0, 1, 0}, {540, 960})) << "from its edge";
}

TEST_F(WorldTest, PlacesAreSeenFromOneAnother)
{
    Place frame;
    frame.SetLocalPosition({0, 1, 0});
    frame.SetAngles({0, 0, 90});
    frame.SetLocalScale(2);
    Place inside(nullptr, &frame);
    inside.SetLocalPosition({1, 0, 0});
    // Local x of 1 is doubled to 2, turned to point up, then raised by the frame's 1, giving 3.
    ExpectNear(inside.Position(), {0, 3, 0});
    ExpectNear(inside.ToHere({0, 5, 0}), {1, 0, 0});

    Place other;
    other.SetLocalScale(0.5f);
    inside.MoveWithin(&other);
    ExpectNear(inside.Position(), {0, 3, 0});
    // The world scale of 2 is kept under a parent of 0.5, hence 2 / 0.5 = 4.
    EXPECT_FLOAT_EQ(inside.LocalScale(), 4);
    ExpectNear(inside.Rotation().rotatedVector({1, 0, 0}), {0, 1, 0});
}

TEST_F(WorldTest, ATiltedCardIsTouchedWhereItIsDrawn)
{
    int clicks = 0;
    Card->OnClick.Add([&](BaseButton*) { ++clicks; });
    CardPlace->SetPosition({2, 3, 0});
    CardPlace->SetAngles({60, 0, 0});
    // Half the card's height is 140 / 240, about 0.583 units, so 0.55 lands on it and 0.62 misses.
    Click(View->SceneAt(CardPlace->FromHere({0.45f, 0.55f, 0})));
    EXPECT_EQ(clicks, 1);
    Click(View->SceneAt(CardPlace->FromHere({0.45f, 0.62f, 0})));
    EXPECT_EQ(clicks, 1) << "beside it";
}

TEST_F(WorldTest, APictureStandsInItsPlaceWhenItHasLoaded)
{
    auto* const world = MakeWidget("World { width: 1080; height: 1920; Rectangle {\n"
                                   "    width: 240; color: 'red'\n"
                                   "    transform: Projection { pixelsPerUnit: 240; place: Place {} }\n"
                                   "} }");
    Window.grabWindow();
    // Until now only its width was known.
    world->childItems().front()->setHeight(280);
    // At 96 pixels per unit the picture spans 904 to 1016 vertically; centred by its earlier zero
    // height, it would start at 960 and miss this pixel.
    EXPECT_EQ(Window.grabWindow().pixelColor(540, 920), QColor("red"));
}

TEST_F(WorldTest, ACardTurnsItsBack)
{
    Projection projection;
    projection.SetPlace(CardPlace);
    EXPECT_FALSE(projection.ShowsBack());
    CardPlace->SetAngles({0, 180, 0});
    EXPECT_TRUE(projection.ShowsBack());
}

}

/*
 * Lets icons fly from one point to another and checks their timing, reuse and end. Spawn starts a
 * flight, whose landing is counted in m_Landed and whose end completes m_Finished. Frames are
 * stepped by hand, so the moments are exact.
 */
#include "Economy/ResourceGatherEffect.h"

#include "Economy/ResourceAnimationSettings.h"
#include "GameTest.h"

using namespace testing;

namespace OlvexApp {

class ResourceGatherEffectTest : public GameTest
{
protected:
    ResourceGatherEffectTest()
    {
        Open("");
        Frames::Step(0.05);
        QQmlComponent effect(&StartedGame::Engine());
        effect.setData("import Olvex.UI\nResourceGatherEffect {}", {});
        Effect = Instantiate<ResourceGatherEffect>(&effect, UIManager::Instance()->MenusRoot);
    }

    // The icons are children of the overlay, not of the effect, so they can outlive it. Other
    // children are left out by the cast.
    static std::vector<ResourceGatherObject*> Icons()
    {
        std::vector<ResourceGatherObject*> icons;
        for (QQuickItem* const item : UIManager::Instance()->OverlayRoot->childItems())
            if (auto* const icon = dynamic_cast<ResourceGatherObject*>(item)) icons.push_back(icon);
        return icons;
    }
    static int CountFlying()
    {
        return int(std::ranges::count(Icons(), false, &ResourceGatherObject::IsFree));
    }

    /// From the left edge of the screen.
    void Spawn(int count)
    {
        const auto land = [this] { ++m_Landed; };
        const QSizeF screen = UIManager::Instance()->FullUIArea->size();
        FireAndForget(Effect->Spawn({0, screen.height() / 2}, {screen.width() / 2, 0}, EScoreElement::Trophy,
                                    count, land, m_Finished));
    }
    bool IsFinished() const { return m_Finished.GetTask().IsDone(); }

    ResourceGatherEffect* Effect = nullptr;
    int m_Landed = 0;
    TaskSource<> m_Finished;
};

TEST_F(ResourceGatherEffectTest, SendsIconsOneAfterTheOther)
{
    Spawn(3);
    EXPECT_GE(Icons().front()->x(), 0) << "they keep away from the edge";
    std::vector<int> flying;
    // Counts at 0, 0.06, 0.12, 0.18 and 0.24 seconds. Icons start at 0, 0.1 and 0.2, so the second
    // shows up in the third count and the third in the fifth.
    for (int i = 0; i < 5; ++i) {
        flying.push_back(CountFlying());
        Frames::Step(0.06);
    }
    EXPECT_THAT(flying, ElementsAre(1, 1, 2, 2, 3)) << "0.1 s apart, in whole frames";

    while (m_Landed == 0) Frames::Step(0.05);
    EXPECT_FALSE(IsFinished());
    while (!IsFinished()) Frames::Step(0.05);
    // The landing is told once for the whole flight, not for each of the three icons.
    EXPECT_EQ(m_Landed, 1);
    EXPECT_EQ(CountFlying(), 0);

    const auto icons = Icons();
    Spawn(3);
    for (int i = 0; i < 5; ++i) Frames::Step(0.06);
    EXPECT_EQ(CountFlying(), 3);
    EXPECT_EQ(Icons(), icons) << "they are used again";
}

TEST_F(ResourceGatherEffectTest, HidesFlyingIconsWhenItEndsButLetsThemArrive)
{
    Spawn(1);
    Frames::Step(0.2);
    Destroy(Effect);
    EXPECT_FALSE(Icons().front()->isVisible());
    // Five seconds without the effect: the flight must still complete its task, and the icons must
    // go.
    for (int i = 0; i < 100; ++i) Frames::Step(0.05);
    EXPECT_TRUE(IsFinished());
    EXPECT_THAT(Icons(), IsEmpty());
}

}

/*
 * Moves a simulated finger over the 3D card viewer, both as a popup and embedded in a page, and
 * checks how a card turns, glides on and finds its way back. Time runs in frames of a sixtieth of
 * a second. Dragging and lifting are separate steps, so a test can look at a card that is still
 * held.
 */
#include "Collection/Album/Viewer/Card3DPopup.h"
#include "PlayerTest.h"
#include "Touches.h"

using namespace testing;

namespace OlvexApp {

class CardViewerTest : public PlayerTest
{
protected:
    CardViewerTest() { StartedGame::Window().contentItem()->setSize({1080, 1920}); }

    static void StepFor(double seconds)
    {
        for (int i = 0; i < seconds * 60; ++i) Frames::Step(1 / 60.0);
    }

    /// Moves the finger by `way` in each frame.
    void Drag(QPointF way, int frames)
    {
        // The finger starts where the last drag left it, so tests set `m_Finger` anew when the
        // starting point matters.
        m_Fingers.Press(0, m_Finger);
        Frames::Step(1 / 60.0);
        for (int i = 0; i < frames; ++i) {
            m_Finger += way;
            m_Fingers.Move(0, m_Finger);
            Frames::Step(1 / 60.0);
        }
    }
    void Lift() { m_Fingers.Lift(0, m_Finger); }

    std::shared_ptr<const Card> FirstCard() const { return m_Player->Cards().begin()->second; }

    QPointF m_Finger{400, 900};
    Touches m_Fingers{StartedGame::Window()};
};

/// How far a point of the card lies behind its middle. Positive is away from the player.
static float Depth(InteractableCard3D* card, const QVector3D& point)
{
    return (card->CardPlace()->FromHere(point) - card->CardPlace()->Position()).z();
}

TEST_F(CardViewerTest, TurnsACardWithOneFinger)
{
    auto* const popup = UIManager::Instance()->OpenPopup<Card3DPopup>();
    popup->Play(FirstCard());
    StepFor(2);
    InteractableCard3D* card = popup->Card3D();

    Drag({20, 0}, 10);
    // Ten moves of 20 make 200 pixels and turn the card by 50 degrees, a quarter of a degree for
    // each pixel. Once released, it glides on to about 87.5.
    EXPECT_NEAR(card->Orientation().x(), 50, 0.01);
    Lift();
    StepFor(3);
    EXPECT_NEAR(card->Orientation().x(), 87.5, 0.1);

    // Both while the front is visible and while the back is.
    for (const float spin : {0.f, 180.f}) {
        card->SetOrientation({spin, 0});
        m_Finger = {400, 900};
        Drag({0, -20}, 8);
        Lift();
        // At the sideways rate 160 pixels would give 40 degrees, but the tilt stops at 25.
        EXPECT_EQ(card->Orientation().y(), 25);
        EXPECT_GT(Depth(card, {0, 5, 0}), 1) << spin;
        StepFor(1);
    }

    // While a card opens, the back key and the finger do nothing, and have no effect later either.
    popup->Play(FirstCard());
    card = popup->Card3D();
    StepFor(0.1);
    popup->BackPressed();
    Drag({20, 0}, 10);
    StepFor(2);
    EXPECT_EQ(UIManager::Instance()->PopupCount(), 1);
    EXPECT_EQ(card->Orientation(), QVector2D());
    Lift();
    popup->BackPressed();
    StepFor(1);
    EXPECT_EQ(UIManager::Instance()->PopupCount(), 0);
}

TEST_F(CardViewerTest, TakesACardUpOnItsWayBack)
{
    QQmlComponent page(&StartedGame::Engine());
    page.setData(R"(
        import QtQuick
        import Olvex.Screens
        Item {
            anchors.fill: parent
            Card3DView { id: view; anchors.fill: parent }
            Card3DEmbeddedDragInput { anchors.fill: parent; card3DPopup: view }
        })",
                 {});
    QQuickItem* const screen = Instantiate(&page, UIManager::Instance()->CurrentMenu());
    auto* const view = FindComponent<Card3DPopup>(screen);
    view->PlayEmbedded(FirstCard());
    StepFor(2);
    InteractableCard3D* const card = view->Card3D();
    Place* const place = card->CardPlace();
    const auto angleBetween = [](const QQuaternion& a, const QQuaternion& b) {
        // A quaternion and its negative are the same rotation, hence the absolute value. Rounding
        // can lift the product above 1, where acos gives NaN, hence the minimum.
        return 2 * qRadiansToDegrees(std::acos(std::min(1.f, std::abs(QQuaternion::dotProduct(a, b)))));
    };

    Drag({20, 5}, 10);
    Lift();
    const QQuaternion released = place->Rotation();
    StepFor(2.4);
    EXPECT_LT(angleBetween(place->Rotation(), released), 0.1) << "it rests for a while";
    StepFor(2.1);
    const QQuaternion onItsWay = place->Rotation();
    EXPECT_GT(angleBetween(onItsWay, released), 5);
    m_Finger = {400, 900};
    Drag({20, 0}, 1);
    // One move of 20 pixels turns the card by about 5 degrees. A difference below 6 shows that it
    // is taken up where it is, without a jump.
    EXPECT_LT(angleBetween(place->Rotation(), onItsWay), 6);
    Lift();

    // These 7.1 seconds cover the rest, the way back and a small margin.
    StepFor(2.5 + 4.5 + 0.1);
    EXPECT_EQ(card->Orientation(), QVector2D());
    const QQuaternion atHome = place->Rotation();
    StepFor(0.5);
    EXPECT_GT(angleBetween(place->Rotation(), atHome), 0.1) << "it moves by itself again";

    // The page is hidden while a finger holds the card. Later, a finger grabs the card while it turns back.
    m_Finger = {400, 900};
    Drag({20, 0}, 5);
    SetActive(screen, false);
    // The finger is lifted while the page is hidden. The card must still count as released, or it
    // would not turn back after the page is shown.
    Lift();
    const float turned = card->Orientation().x();
    SetActive(screen, true);
    StepFor(2);
    EXPECT_LT(card->Orientation().x(), 0.9f * turned);
    m_Finger = {400, 900};
    Drag({20, 0}, 5);
    const QVector2D held = card->Orientation();
    // A second is long enough for the way back to show if the grab had not stopped it.
    StepFor(1);
    EXPECT_EQ(card->Orientation(), held);
    Lift();
}

}

#include "ARTest.h"
#include "Cards/OtherCards.h"
#include "World/World.h"

using namespace testing;

namespace OlvexApp {

struct Conditions
{
    const char* Name;
    bool HasChangingLight;
    bool HasFinger;
};

static void PrintTo(const Conditions& conditions, std::ostream* stream) { *stream << conditions.Name; }

class ARTrackingTest : public ARTest, public WithParamInterface<Conditions>
{
protected:
    /// How the card lies in this picture. It moves a little, as if held by a calm hand.
    CardShot ShotAt(int picture) const
    {
        const double time = picture / 30.;
        CardShot shot;
        const auto sway = [time](double speed, double width) {
            return float(width * std::sin(speed * time));
        };
        shot.Middle = {sway(1.7, 1.2) + sway(43, 0.03), 1 + sway(1.3, 1),
                       22 - 7 * std::cos(float(2.1 * time))};
        shot.Angles = {-16 + sway(1.9, 14), sway(1.1, 12), sway(0.9, 8)};
        if (GetParam().HasChangingLight) shot.Light = std::sin(6 * time);
        shot.HasFinger = GetParam().HasFinger;
        return shot;
    }

    /// Writes the picture's number into its corner, as a colour.
    static void Number(QImage& picture, int number)
    {
        QPainter(&picture).fillRect(0, 0, 9, 9, QColor(2 * number, 0, 0));
    }
    static int ShownNumber()
    {
        const QImage& picture = ARSession::Current->Seen().Picture;
        return picture.isNull() ? -1 : picture.pixelColor(4, 4).red() / 2;
    }
};

TEST_P(ARTrackingTest, StaysOnAMovingCard)
{
    constexpr int count = 90;
    const QImage back = Back(*First<PlayerCard>());
    for (int i = 0; i < count; ++i) {
        QImage picture = ShotAt(i).Take(back);
        Number(picture, i);
        m_Camera.Add(picture);
    }
    OpenViewer();
    auto* const camera = Part("cameraView");
    auto* const place = Overlay()->property("place").value<Place*>();
    const World* const world = World::Of(Overlay());
    // Errors are measured in pixels of the camera's picture.
    const double scale = camera->width() / CardShot::Size.width();

    double sum = 0, worst = 0;
    std::set<int> seen;
    while (int(seen.size()) < count) {
        WaitUntil([&] { return !seen.contains(ShownNumber()) && ShownNumber() >= 0; });
        const int number = ShownNumber();
        Frames::Step(0);
        seen.insert(number);
        ASSERT_TRUE(IsCardSeen()) << "picture " << number;
        const QPolygonF corners = ShotAt(number).Corners();
        const std::array<QVector3D, 4> card{
            {{-3.15f, 4.41f, 0}, {3.15f, 4.41f, 0}, {3.15f, -4.41f, 0}, {-3.15f, -4.41f, 0}}};
        for (int i = 0; i < 4; ++i) {
            const QPointF real = camera->mapToScene(corners[i] * scale);
            const double miss = QLineF(world->SceneAt(place->FromHere(card[i])), real).length() / scale;
            sum += miss / 4;
            worst = std::max(worst, miss);
        }
    }
    EXPECT_LE(sum / count, 1);
    EXPECT_LE(worst, 6);
}

INSTANTIATE_TEST_SUITE_P(Light, ARTrackingTest,
                         Values(Conditions{"Steady", false, false}, Conditions{"Changing", true, false},
                                Conditions{"UnderAFinger", false, true}),
                         [](const auto& info) { return info.param.Name; });

TEST_F(ARTest, SeesNothingWhereThereIsNoCard)
{
    const QImage front =
        QImage::fromData(Server.Send("GET", "/media/" + First<PlayerCard>()->PhysicalFrontImageAddr()).Body);
    // Nothing rises from a journal's card.
    QImage foreign = Back(*First<PlayerCard>());
    const QImage code = Back(*First<JournalCard>());
    QPainter(&foreign).drawImage(0, 0, code);
    m_Camera.Add(CardShot().Take({}));
    m_Camera.Add(CardShot().Take(front));
    m_Camera.Add(CardShot().Take(foreign));
    OpenViewer();
    for (int i = 0; i < 60; ++i) {
        StepFor(0.05);
        ASSERT_FALSE(IsCardSeen());
    }
    EXPECT_EQ(Viewer()->LastScannedCard(), nullptr);
}

TEST_F(ARTest, KnowsCardsByTheirCodes)
{
    OpenViewer();
    const auto card = First<PlayerCard>();
    const QString address = "HTTPS://OLVEX.EXAMPLE/";
    const QString code = card->Id.toLower();
    for (const QString& text : {QString(), code, address, address + code + "/", address + " ",
                                address + "X00P0000", address + First<JournalCard>()->Id}) {
        EXPECT_FALSE(Viewer()->ProcessQRData(text)) << text.toStdString();
        EXPECT_EQ(Viewer()->LastScannedCard(), nullptr);
    }
    EXPECT_TRUE(Viewer()->ProcessQRData(address + code));
    EXPECT_EQ(Viewer()->LastScannedCard(), card);
    EXPECT_FALSE(Viewer()->ProcessQRData(address + First<JournalCard>()->Id));
    EXPECT_EQ(Viewer()->LastScannedCard(), card) << "an unknown code changes nothing";
}

}

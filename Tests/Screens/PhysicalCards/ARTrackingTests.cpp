#include "ARTest.h"
#include "Cards/OtherCards.h"
#include "Media/Pictures/Printed/CardBack.h"

#include <QBuffer>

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
    // On a busy machine, only the card's code is followed until the picture of its back has loaded.
    WaitUntil([] { return IsCardSeen() && Overlay()->property("reach").toDouble() > 4; });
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
            const double miss = Miss(card[i], corners[i]);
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

/// The card's code on a back that our server doesn't draw.
static QImage OtherDesign(const QImage& back, const QRectF& code)
{
    using namespace LocalServer;
    const double unit = back.width() / PrintedBack::Size.width();
    const double margin = PrintedBack::CodeMargin / PrintedBack::Code.width() * code.width();
    QImage design(630, 882, QImage::Format_RGB32);
    design.fill(0xF0E6C8);
    QPainter painter(&design);
    std::mt19937 random(1);
    for (int i = 0; i < 60; ++i) {
        painter.setBrush(QColor::fromHsv(int(random() % 360), 160, 160));
        painter.drawEllipse(int(random() % 600), int(random() % 850), 50, 50);
    }
    painter.fillRect(code.adjusted(-margin, -margin, margin, margin), Qt::white);
    painter.drawImage(code, back, QTransform::fromScale(unit, unit).mapRect(PrintedBack::Code));
    return design;
}

TEST_F(ARTest, FindsCardsOfAnyDesign)
{
    const CardShot shot{.Middle = {0, 1, 16}, .Angles = {-20, 5, 4}};
    const QRectF code(40, 40, 190, 190);
    Hold({});
    OpenViewer();
    for (const bool isKnown : {true, false}) {
        const auto card = First<PlayerCard>(2 + isKnown);
        const QImage back = OtherDesign(Back(*card), code);
        QBuffer served;
        if (isKnown) back.save(&served, "JPG");
        Server.PutMedia(card->PhysicalBackImageAddr(), served.data());
        Hold(back, shot);
        // If the server has no picture of the back, nobody knows where on the card its code is.
        const QPointF middle = isKnown ? QPointF() : (code.center() - QRectF(back.rect()).center()) / 100;
        WaitUntil([&] {
            return IsCardSeen() && Viewer()->LastScannedCard() == card && Miss({}, shot.PlaceOf(middle)) < 3;
        });
    }
}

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

/*
 * Checks how well the viewer finds and follows a card in camera pictures whose exact geometry the
 * tests know. CardShot draws a card at a given place and angle, m_Camera plays the pictures, and
 * Miss() compares where the viewer puts a point of the card with where it was drawn. The moving
 * card is followed under several conditions, with a number painted into each picture to tell which
 * one is being seen. Other tests use unknown designs, misread corners, pictures without a usable
 * card and the texts of the codes.
 */
#include "ARTest.h"
#include "Cards/OtherCards.h"
#include "Media/Pictures/Printed/CardBack.h"
#include "PhysicalCards/AR/CameraSession.h"

#include <QBuffer>

using namespace testing;

namespace OlvexApp {

// One way of making the tracking harder. The name also ends up in the name of the test.
struct Conditions
{
    const char* Name;
    bool HasChangingLight;
    bool HasFinger;
};

// GoogleTest finds this by its argument's type and prints the name instead of the bytes of the
// struct.
static void PrintTo(const Conditions& conditions, std::ostream* stream) { *stream << conditions.Name; }

class ARTrackingTest : public ARTest, public WithParamInterface<Conditions>
{
protected:
    /// How the card lies in this picture. It moves a little, as if held by a calm hand.
    CardShot ShotAt(int picture) const
    {
        // The pictures are meant as thirty a second, so ninety of them make three seconds of
        // movement.
        const double time = picture / 30.;
        CardShot shot;
        const auto sway = [time](double speed, double width) {
            return float(width * std::sin(speed * time));
        };
        // Slow swings plus a fast, tiny tremble. The distance runs between 15 and 29: picture 0
        // has 22 - 7 = 15, and picture 45, at 1.5 s, is near 29.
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
        // Twice the number is stored as red, so a value that is one too high still gives the right
        // number. The last picture, 89, has 178. Red ends at 255, so numbers up to 127 would fit.
        QPainter(&picture).fillRect(0, 0, 9, 9, QColor(2 * number, 0, 0));
    }
    static int ShownNumber()
    {
        // Reads the middle of the painted square, away from its edges. Returns -1 while the
        // session has no picture.
        const QImage& picture = ARSession::Current->Seen().Picture;
        return picture.isNull() ? -1 : picture.pixelColor(4, 4).red() / 2;
    }
};

TEST_P(ARTrackingTest, StaysOnAMovingCard)
{
    constexpr int count = 90;
    const QImage back = Back(*First<PlayerCard>());
    // The same ShotAt() draws the pictures here and gives the expected corners below, so both
    // agree exactly.
    for (int i = 0; i < count; ++i) {
        QImage picture = ShotAt(i).Take(back);
        Number(picture, i);
        m_Camera.Add(picture);
    }
    OpenViewer();
    // On a busy machine, only the card's code is followed until the picture of its back has loaded.
    WaitUntil([] { return IsCardSeen() && Overlay()->property("reach").toDouble() > 4; });
    double sum = 0, worst = 0;
    // Pictures may be skipped or come again, so the numbers already checked are collected until
    // none is missing.
    std::set<int> seen;
    while (int(seen.size()) < count) {
        WaitUntil([&] { return !seen.contains(ShownNumber()) && ShownNumber() >= 0; });
        const int number = ShownNumber();
        // Lets the viewer take over the picture just numbered, without any game time passing. The
        // number is read before this step, so it belongs to the place that is measured.
        Frames::Step(0);
        seen.insert(number);
        ASSERT_TRUE(IsCardSeen()) << "picture " << number;
        const QPolygonF corners = ShotAt(number).Corners();
        // The corners as seen from the card's middle, for a card of 6.3 by 8.82.
        const std::array<QVector3D, 4> card{
            {{-3.15f, 4.41f, 0}, {3.15f, 4.41f, 0}, {3.15f, -4.41f, 0}, {-3.15f, -4.41f, 0}}};
        for (int i = 0; i < 4; ++i) {
            const double miss = Miss(card[i], corners[i]);
            // A quarter for each corner, so sum / count is the average over all pictures, while
            // worst keeps the single largest miss.
            sum += miss / 4;
            worst = std::max(worst, miss);
        }
    }
    EXPECT_LE(sum / count, 1);
    EXPECT_LE(worst, 6);
}

// The last argument names the tests by their condition, as in "Steady", instead of by their index.
INSTANTIATE_TEST_SUITE_P(Light, ARTrackingTest,
                         Values(Conditions{"Steady", false, false}, Conditions{"Changing", true, false},
                                Conditions{"UnderAFinger", false, true}),
                         [](const auto& info) { return info.param.Name; });

/// The card's code on a back that our server doesn't draw.
static QImage OtherDesign(const QImage& back, const QRectF& code)
{
    using namespace LocalServer;
    // Pixels of the server's picture for one unit of the printed back.
    const double unit = back.width() / PrintedBack::Size.width();
    // The white margin grows or shrinks with the code, so it keeps its proportion to it.
    const double margin = PrintedBack::CodeMargin / PrintedBack::Code.width() * code.width();
    // A hundred pixels for one unit of the card's 6.3 by 8.82.
    QImage design(630, 882, QImage::Format_RGB32);
    design.fill(0xF0E6C8);
    QPainter painter(&design);
    // The fixed seed gives the same pattern in each run.
    std::mt19937 random(1);
    for (int i = 0; i < 60; ++i) {
        painter.setBrush(QColor::fromHsv(int(random() % 360), 160, 160));
        painter.drawEllipse(int(random() % 600), int(random() % 850), 50, 50);
    }
    // Painted over the circles and before the code, as a reader needs an empty border around the
    // code.
    painter.fillRect(code.adjusted(-margin, -margin, margin, margin), Qt::white);
    painter.drawImage(code, back, QTransform::fromScale(unit, unit).mapRect(PrintedBack::Code));
    return design;
}

TEST_F(ARTest, FindsCardsOfAnyDesign)
{
    const CardShot shot{.Middle = {0, 1, 16}, .Angles = {-20, 5, 4}};
    // The code's middle is at (135, 135) and the card's at (315, 441). The difference of (-180,
    // -306) pixels is (-1.8, -3.06) on the card, where the viewer is expected to put its origin at
    // first.
    const QRectF code(40, 40, 190, 190);
    const auto card = First<PlayerCard>(2);
    const QImage back = OtherDesign(Back(*card), code);
    QBuffer served;
    back.save(&served, "JPG");
    // The server gets the foreign design as this card's back, but the plan below breaks off its
    // delivery until the plans are forgotten.
    Server.PutMedia(card->PhysicalBackImageAddr(), served.data());
    Server.Plan({.Path = "/media/" + card->PhysicalBackImageAddr(), .Times = 99, .BreakAfter = 0});
    Hold(back, shot);
    OpenViewer();
    // Waits until the viewer's origin lies on the given point of the card, within a miss of 3.
    const auto waitUntilMiddleIs = [&](QPointF middle) {
        WaitUntil([&] { return IsCardSeen() && Miss({}, shot.PlaceOf(middle)) < 3; });
    };
    // Without the server's picture of the back, nobody knows where on the card its code is.
    waitUntilMiddleIs((code.center() - QRectF(back.rect()).center()) / 100);
    Server.ForgetPlans();
    EventHub<ResyncUserStateEvent>::Publish({});
    // With the picture of the back, the origin moves from the code to the middle of the card.
    waitUntilMiddleIs({});
}

// Gives the session corners that no real card could have, or that don't match the picture, and
// checks that it goes on delivering pictures. The last set is a single point four times over,
// without any area.
TEST_F(ARTest, GoesOnAfterABadlyReadCode)
{
    const QPolygonF codes[]{
        {{{300, 400}, {400, 400}, {400, 500}, {300, 500}}},
        // One side of the card would end at the horizon, or lie behind the lens.
        {{{372, 310}, {407, 418}, {540, 365}, {539, 343}}},
        {{{400, 300}, {400, 400}, {410, 330}, {500, 300}}},
        QList<QPointF>(4, {400, 300}),
    };
    QImage wall(CardShot::Size, QImage::Format_RGB32);
    wall.fill(Qt::lightGray);
    for (const QImage& picture : {wall, CardShot().Take({})}) {
        m_Camera.Replace(picture);
        // Each picture gets a session of its own, so corners from the first round can't influence
        // the second.
        CameraSession session;
        session.Run(ARSession::EFacing::World);
        const auto waitForPicture = [&] {
            WaitUntil([&] { return !session.AcquireCameraImage().isNull(); });
        };
        for (const QPolygonF& corners : codes)
            for (int i = 0; i < 3; ++i) {
                // Each attempt waits for a new picture, so the same corners are tried on several
                // pictures in a row.
                waitForPicture();
                session.Track(corners);
            }
        // One more picture has to come after the last corners. If they had stopped the session,
        // this would wait in vain.
        waitForPicture();
    }
}

TEST_F(ARTest, SeesNothingWhereThereIsNoCard)
{
    const QImage front =
        QImage::fromData(Server.Send("GET", "/media/" + First<PlayerCard>()->PhysicalFrontImageAddr()).Body);
    // Nothing rises from a journal's card.
    QImage foreign = Back(*First<PlayerCard>());
    // A journal has a code like other cards, but the viewer doesn't accept it. It is painted onto
    // a player's back.
    const QImage code = Back(*First<JournalCard>());
    QPainter(&foreign).drawImage(0, 0, code);
    m_Camera.Add(CardShot().Take({}));
    m_Camera.Add(CardShot().Take(front));
    m_Camera.Add(CardShot().Take(foreign));
    OpenViewer();
    // Looks after each of sixty short steps, three seconds in all, so a card that is seen just for
    // a moment fails the test too.
    for (int i = 0; i < 60; ++i) {
        StepFor(0.05);
        ASSERT_FALSE(IsCardSeen());
    }
    EXPECT_EQ(Viewer()->LastScannedCard(), nullptr);
}

// Passes the texts directly to the viewer, so the result doesn't depend on how well a picture is
// read.
TEST_F(ARTest, KnowsCardsByTheirCodes)
{
    OpenViewer();
    const auto card = First<PlayerCard>();
    const QString address = "HTTPS://OLVEX.EXAMPLE/";
    // The id is written in small letters here and still leads to the card below.
    const QString code = card->Id.toLower();
    // Refused are an empty text, an id or address alone, a slash or space too many, an unknown id
    // and a card of the wrong kind.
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

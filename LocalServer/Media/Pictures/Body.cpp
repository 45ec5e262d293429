/*
 * Draws a person from the neck down to the waist, with y growing downwards. Each part is painted
 * over the earlier ones, so the order of calls decides what hides what. The outfit chooses the
 * colours and what lies on the chest; the pose chooses where forearms and hands go. Arms, gloves
 * and lapels are written once, for positive x, and mirrored by a scale of -1.
 */
#include "Media/Pictures/Body.h"

#include "Media/Pictures/Head.h"
#include "Media/Pictures/Outline.h"
#include "Media/Pictures/Signs.h"

namespace LocalServer {

namespace {

// Black at 46 of 255, about 18 percent, so it darkens cloth or skin of whatever colour lies below.
const QColor Shade(0, 0, 0, 46);

/// Draws around the middle of the body, x = 0.
class Body
{
public:
    // Keeps references to the painter and the club, which must outlive this object. The look is
    // read here and not kept.
    Body(QPainter& painter, const Club& club, const Look& look, EOutfit outfit)
        : m_Painter(painter),
          m_Club(club),
          m_Skin(SkinTone::Of(look.Skin)),
          m_IsWoman(look.IsWoman()),
          m_Outfit(outfit)
    {}

    // The chest covers the lower end of the neck, and the arms cover the sides of the chest.
    // Crossed forearms, the raised hand and the ball come last because they lie in front of the
    // body. For crossed arms and the ball, `DrawArm` paints just the sleeves, and these later
    // steps add the rest.
    void Draw(EPose pose)
    {
        DrawNeck();
        DrawChest();
        for (const int side : {-1, 1}) DrawArm(side, pose);
        if (pose == EPose::ArmsCrossed) DrawCrossedForearms();
        if (pose == EPose::ThumbUp) DrawThumb();
        if (pose == EPose::BallInHands) DrawBall();
    }

private:
    QColor Cloth() const
    {
        // Players, staff and referees fall through to the club's field colour; the coach's suit is
        // the same for every club.
        if (m_Outfit == EOutfit::Keeper) return QColor(m_Club.Keeper);
        if (m_Outfit == EOutfit::Coach) return QColor(0x2C3550);
        return QColor(m_Club.Field);
    }
    QColor Trim() const { return QColor(m_Club.Trim); }
    // The caller passes the skin tone, so that an arm in shadow can be darker. It counts only for
    // the bare arms of players and referees; there a woman gets long sleeves in the trim colour,
    // and other outfits have sleeves of cloth.
    QColor Forearm(const QColor& skin) const
    {
        const bool isBare = m_Outfit == EOutfit::Player || m_Outfit == EOutfit::Referee;
        if (!isBare) return Cloth();
        return m_IsWoman ? Trim() : skin;
    }

    void DrawNeck()
    {
        // Reaches down to y = 82 in the middle, while the chest begins at 79, so no gap opens
        // between them.
        Paint(m_Painter, Symmetric("M0 46L9.4 46L10.4 68C8 80 2 82 0 82"), m_Skin.Light);
        // The chin's shadow.
        m_Painter.fillPath(Symmetric("M0 46L9.4 46L9.8 62C8 68 3 70 0 70"), m_Skin.Shade);
    }

    void DrawChest()
    {
        const QPainterPath chest =
            Symmetric("M0 79C6 79 10 75 12 68C19 72.6 29 73.6 35 79C35 100 33 122 32 142L0 142");
        Paint(m_Painter, chest, Cloth());
        // These shapes are wider than the chest, which ends at x = 35 while the shadow runs to 44.
        // They rely on `Within` to keep them inside its outline. The shadows follow the cloth so
        // that they darken its pattern too.
        Within(m_Painter, chest, [&] {
            DrawCloth();
            m_Painter.fillPath(Outline("M16 60L44 60L44 142L20 142C25 118 25 92 16 72Z"), Shade);
            m_Painter.fillPath(Outline("M-10 142C-6 128 -2 122 6 116C2 126 2 134 4 142Z"), Shade);
        });
        // The suit brings its own shirt collar.
        if (m_Outfit != EOutfit::Coach) DrawCollar();
        if (m_Outfit == EOutfit::Staff) DrawLanyard();
        if (m_Outfit == EOutfit::Referee) DrawWhistle();
        // The crest is drawn at 13 percent of its size, on the side of positive x. Saving and
        // restoring keeps the shift and the scale away from the arms, which are drawn next.
        m_Painter.save();
        m_Painter.translate(12, 88);
        m_Painter.scale(0.13, 0.13);
        DrawCrest(m_Painter, m_Club);
        m_Painter.restore();
    }

    void DrawCloth()
    {
        switch (m_Outfit) {
        case EOutfit::Player: DrawPattern(); break;
        case EOutfit::Keeper: DrawPadding(); break;
        case EOutfit::Coach: DrawSuit(); break;
        case EOutfit::Staff: DrawZip(); break;
        case EOutfit::Referee: m_Painter.fillRect(QRectF(-40, 60, 80, 22), Trim()); break;
        }
    }

    void DrawPattern()
    {
        m_Painter.save();
        // The pattern starts at its own origin, which is moved to the upper left, outside the
        // chest.
        m_Painter.translate(-50, 60);
        m_Club.PaintPattern(m_Painter, QColor(m_Club.Second));
        m_Painter.restore();
    }

    void DrawPadding()
    {
        m_Painter.fillPath(Outline("M-40 60L40 60L40 84L0 98L-40 84Z"), Cloth().darker(122));
        PaintLine(m_Painter, Outline("M-40 88L0 102L40 88"), Trim(), 2.4);
    }

    void DrawSuit()
    {
        // From back to front: shirt, tie, then lapel and collar point on each side. The lapels
        // cover the edges of the shirt and meet at y = 127, near where the line of the closed
        // jacket begins.
        Paint(m_Painter, Symmetric("M0 66L13 66L12 92L0 126"), QColor(0xF4F7FB), 1);
        Paint(m_Painter, Outline("M-3 80L3 80L2 85L5.6 112L0 120L-5.6 112L-2 85Z"), QColor(m_Club.Field), 1);
        for (const int side : {-1, 1}) {
            m_Painter.save();
            m_Painter.scale(side, 1);
            Paint(m_Painter, Outline("M8 66L15 66L21 90L15 91L18 96L0 127L9 92Z"), Cloth().lighter(125), 1);
            Paint(m_Painter, Outline("M0 79L9 68L12 74L5 87Z"), Qt::white, 1);
            m_Painter.restore();
        }
        PaintLine(m_Painter, Outline("M0 126L0 144"), QColor(Ink), 1.2);
    }

    void DrawZip()
    {
        m_Painter.fillPath(Outline("M-40 60L40 60L40 86L0 92L-40 86Z"), Trim());
        PaintLine(m_Painter, Outline("M-40 88L0 94L40 88"), QColor(m_Club.Second), 2);
        PaintCord(m_Painter, Outline("M0 78L0 144"), QColor(0xC9D3E2), 1);
    }

    void DrawCollar() { PaintCord(m_Painter, Outline("M-12.4 68C-10 83 10 83 12.4 68"), Trim(), 3.6); }

    void DrawLanyard()
    {
        PaintLine(m_Painter, Outline("M-12 74L-6 104M11 74L-4 104"), QColor(0xF4F7FB), 1.8);
        Paint(m_Painter, Outline("M-13 103L1 103L1 121L-13 121Z"), QColor(0xF4F7FB), 1);
        m_Painter.fillRect(QRectF(-11, 106, 5, 6), QColor(m_Club.Field));
        PaintLine(m_Painter, Outline("M-4 107L-1 107M-4 110L-1 110M-11 116L-1 116"), QColor(0x7C8AA3), 1);
    }

    void DrawWhistle()
    {
        PaintLine(m_Painter, Outline("M-11 76C-9 92 -4 98 -1 100C3 96 8 88 11 76"), QColor(0x20242E), 1.6);
        Paint(m_Painter, Outline("M-9 100L3 100L3 104C5 112 -6 113 -6 106L-9 105Z"), QColor(0xFFCF4A), 1);
    }

    void DrawArm(int side, EPose pose)
    {
        m_Painter.save();
        m_Painter.scale(side, 1);
        // With a thumb up, the arm at positive x hangs down and `DrawThumb` supplies the other
        // forearm.
        const bool isDown = pose == EPose::ArmsDown || (pose == EPose::ThumbUp && side > 0);
        // Painted before the sleeve, which reaches to about y = 120 and hides the forearm's upper
        // end at 110.
        if (isDown)
            Paint(m_Painter, Outline("M31 110L44 110C45 122 45 132 44 144L33 144C32 132 31 122 31 110Z"),
                  Forearm(side > 0 ? m_Skin.Shade : m_Skin.Light));
        const QPainterPath sleeve =
            Outline("M33 77C41 80 44.4 89 45.4 101C46 107 46.4 112 46.4 117C41 120 34 120.4 29 119"
                    "C30 108 30 96 28 88Z");
        Paint(m_Painter, sleeve, Cloth());
        Within(m_Painter, sleeve, [&] {
            if (m_Outfit != EOutfit::Coach)
                PaintLine(m_Painter, Outline("M26 118C34 120 42 119 48 116"), Trim(), 5);
            // The shadow lies on one arm alone, on the same side as the chest's, so that the light
            // seems to come from the other side.
            if (side > 0)
                m_Painter.fillPath(Outline("M39 76L50 76L50 122L38 122C42 106 42 90 39 76Z"), Shade);
        });
        m_Painter.restore();
    }

    void DrawCrossedForearms()
    {
        const QColor forearm = Forearm(m_Skin.Light);
        // This forearm goes first because the near one crosses over it.
        Paint(m_Painter, Outline("M-46 113C-47 124 -45 132 -38 133L-10 130L-10 117L-30 116Z"), forearm);
        const QPainterPath near = Outline(
            "M46 113C47 124 45 134 38 135L-14 130C-17 134 -27 133 -28 126C-28 119 -20 116 -14 118L30 117Z");
        Paint(m_Painter, near, forearm);
        Within(m_Painter, near, [&] {
            // Colours the end of the near forearm as a hand, which is needed when the rest is a
            // sleeve. The shadow comes afterwards and so falls on the hand as well.
            m_Painter.fillRect(QRectF(-30, 110, 16, 30), m_Skin.Light);
            m_Painter.fillPath(Outline("M48 126L-30 125L-30 140L48 140Z"), Shade);
        });
        PaintLine(m_Painter, Outline("M-27 123.6L-21 124.2M-26.4 127.6L-20.6 128"), QColor(Ink), 1);
        // The other hand's fingers.
        Paint(m_Painter, Outline("M24 119C24 113 28 110 33 110C38 110 39 114 36 116C34 118 30 119 24 119Z"),
              m_Skin.Light);
    }

    /// Beside the crest. A referee holds up a card instead.
    void DrawThumb()
    {
        Paint(
            m_Painter,
            Outline(
                "M-46 113C-48 126 -46 138 -40 139C-33 140 -27 132 -22 116L-31 110C-34 117 -36 120 -38 118Z"),
            Forearm(m_Skin.Light));
        // The card or thumb comes before the fist, which then covers its lower end, so that the
        // hand seems to hold the card.
        if (m_Outfit == EOutfit::Referee)
            Paint(m_Painter, Outline("M-35 80L-20 78L-18 102L-33 104Z"), QColor(0xE0352B), 1.2);
        else
            Paint(m_Painter, Outline("M-25 102C-23 94 -24 88 -28 88C-32 88 -31 94 -32 102Z"), m_Skin.Light);
        Paint(m_Painter,
              Outline("M-25 100L-32 98C-37 98 -38 101 -37 104C-38 107 -37 109 -36 111"
                      "C-36 116 -32 118 -27 118C-20 118 -17 114 -18 108C-18 103 -22 101 -25 100Z"),
              m_Skin.Light);
        // Fills the thumb once more without an outline, over the fist's upper edge, so that the
        // two look like one hand. A card must stay behind the fist.
        if (m_Outfit != EOutfit::Referee)
            m_Painter.fillPath(Outline("M-25.4 101C-24.6 96 -25 90 -28 89.4C-30.6 90 -30 96 -31 101Z"),
                               m_Skin.Light);
        PaintLine(m_Painter, Outline("M-30 104L-36.6 104M-30 108.4L-36.4 108.4M-30 112.8L-35.6 112.8"),
                  QColor(Ink), 1);
    }

    void DrawBall()
    {
        m_Painter.save();
        m_Painter.translate(0, 112);
        // The inner pair undoes the scale but not the shift: the gloves keep their full size and
        // are placed relative to the ball's middle. They come after the ball, since the fingers
        // lie on it.
        m_Painter.save();
        m_Painter.scale(0.65, 0.65);
        Signs::Ball(m_Painter);
        m_Painter.restore();
        for (const int side : {-1, 1}) DrawGlove(side);
        m_Painter.restore();
    }

    void DrawGlove(int side)
    {
        m_Painter.save();
        m_Painter.scale(side, 1);
        // The end of the sleeve comes first, then the glove over it, and last the strap that hides
        // the seam between them.
        Paint(m_Painter, Outline("M46 1C48 14 46 25 38 26L24 25L25 11L31 5Z"), Cloth());
        Paint(m_Painter,
              Outline("M30 6C24 0 16 -4 12 0C10 3 13 5 16 7C10 6 8 10 12 13C8 14 9 18 13 19"
                      "C11 22 14 25 18 24C24 28 30 28 33 26Z"),
              QColor(0xF7F9FF));
        PaintLine(m_Painter, Outline("M30 7C32 14 32 20 31 26"), Trim(), 3);
        m_Painter.restore();
    }

    QPainter& m_Painter;
    const Club& m_Club;
    SkinTone m_Skin;
    bool m_IsWoman;
    EOutfit m_Outfit;
};

}

void DrawBody(QPainter& painter, const Club& club, const Look& look, EPose pose, EOutfit outfit)
{
    Body(painter, club, look, outfit).Draw(pose);
}

}

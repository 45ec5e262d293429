/*
 * Draws a footballer's upper body from overlapping shapes, back to front, so the order of the
 * calls decides what hides what. Draw paints the neck, chest and upper arms for any pose, then
 * adds the forearms, hand or ball that the pose needs. A keeper gets another cloth colour, padding
 * in place of the club's pattern, and long sleeves. Light falls from the left, so the shadows lie
 * on the side of positive x.
 */
#include "Media/Pictures/Shirt.h"

#include "Media/Pictures/Head.h"
#include "Media/Pictures/Outline.h"

namespace LocalServer {

namespace {

// Black at 46 of 255, which darkens whatever lies below by about 18%. It works on any cloth
// colour, while m_Skin.Shade is a full colour of its own.
const QColor Shade(0, 0, 0, 46);

/// Draws around the middle of the body, x = 0.
class Body
{
public:
    Body(QPainter& painter, const Club& club, ESkin skin, bool isKeeper)
        : m_Painter(painter),
          m_Club(club),
          m_Skin(SkinTone::Of(skin)),
          m_IsKeeper(isKeeper)
    {}

    // The chest hides the lower end of the neck. Forearms, thumb and ball come after the arms
    // because they overlap the sleeves and the chest.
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
    QColor Cloth() const { return QColor(m_IsKeeper ? m_Club.Keeper : m_Club.Field); }
    QColor Trim() const { return QColor(m_Club.Trim); }

    void DrawNeck()
    {
        Paint(m_Painter, Symmetric("M0 46L9.4 46L10.4 68C8 80 2 82 0 82"), m_Skin.Light);
        // The chin's shadow.
        m_Painter.fillPath(Symmetric("M0 46L9.4 46L9.8 62C8 68 3 70 0 70"), m_Skin.Shade);
    }

    void DrawChest()
    {
        const QPainterPath chest =
            Symmetric("M0 79C6 79 10 75 12 68C19 72.6 29 73.6 35 79C35 100 33 122 32 142L0 142");
        Paint(m_Painter, chest, Cloth());
        // The pattern and both shadows reach beyond the chest and are cut at its edge. The shadows
        // come second, so they darken the pattern too.
        Within(m_Painter, chest, [&] {
            if (m_IsKeeper)
                DrawPadding();
            else
                DrawPattern();
            m_Painter.fillPath(Outline("M16 60L44 60L44 142L20 142C25 118 25 92 16 72Z"), Shade);
            m_Painter.fillPath(Outline("M-10 142C-6 128 -2 122 6 116C2 126 2 134 4 142Z"), Shade);
        });
        const QPainterPath collar = Outline("M-12.4 68C-10 83 10 83 12.4 68");
        // The same line twice: the trim, 3.6 wide, leaves 1.2 of the 6 wide ink showing on either
        // side as an outline.
        PaintLine(m_Painter, collar, QColor(Ink), 6);
        PaintLine(m_Painter, collar, Trim(), 3.6);
        m_Painter.save();
        m_Painter.translate(12, 88);
        m_Painter.scale(0.13, 0.13);
        DrawCrest(m_Painter, m_Club);
        m_Painter.restore();
    }

    // Call it inside the chest's Within. The shift puts the pattern's x = 50 on the middle of the
    // body and its top at y = 60, above the shoulders.
    void DrawPattern()
    {
        m_Painter.save();
        m_Painter.translate(-50, 60);
        m_Club.PaintPattern(m_Painter, QColor(m_Club.Second));
        m_Painter.restore();
    }

    void DrawPadding()
    {
        m_Painter.fillPath(Outline("M-40 60L40 60L40 84L0 98L-40 84Z"), Cloth().darker(122));
        PaintLine(m_Painter, Outline("M-40 88L0 102L40 88"), Trim(), 2.4);
    }

    // Shapes are given for positive x, and a side of -1 mirrors them. Only a hanging arm gets its
    // forearm here; for crossed arms, a raised thumb or a held ball, another method draws it.
    void DrawArm(int side, EPose pose)
    {
        m_Painter.save();
        m_Painter.scale(side, 1);
        // With the thumb up, the arm at positive x still hangs, as DrawThumb draws the forearm on
        // the other side.
        const bool isDown = pose == EPose::ArmsDown || (pose == EPose::ThumbUp && side > 0);
        // The forearm starts at y = 110 and the sleeve ends near 120, so the sleeve, painted
        // later, hides the joint.
        if (isDown)
            Paint(m_Painter, Outline("M31 110L44 110C45 122 45 132 44 144L33 144C32 132 31 122 31 110Z"),
                  m_IsKeeper ? Cloth()
                  : side > 0 ? m_Skin.Shade
                             : m_Skin.Light);
        const QPainterPath sleeve =
            Outline("M33 77C41 80 44.4 89 45.4 101C46 107 46.4 112 46.4 117C41 120 34 120.4 29 119"
                    "C30 108 30 96 28 88Z");
        Paint(m_Painter, sleeve, Cloth());
        Within(m_Painter, sleeve, [&] {
            PaintLine(m_Painter, Outline("M26 118C34 120 42 119 48 116"), Trim(), 5);
            // Only this side is shaded. On the mirrored arm the shadow would fall on the outer
            // left edge, towards the light.
            if (side > 0)
                m_Painter.fillPath(Outline("M39 76L50 76L50 122L38 122C42 106 42 90 39 76Z"), Shade);
        });
        m_Painter.restore();
    }

    void DrawCrossedForearms()
    {
        const auto colour = [&](const QColor& skin) { return m_IsKeeper ? Cloth() : skin; };
        Paint(m_Painter, Outline("M-46 113C-47 124 -45 132 -38 133L-10 130L-10 117L-30 116Z"),
              colour(m_Skin.Light));
        // This forearm is painted second, so it lies across the first one. Its hand ends at x =
        // -28, where the short ink lines below part the fingers.
        const QPainterPath near = Outline(
            "M46 113C47 124 45 134 38 135L-14 130C-17 134 -27 133 -28 126C-28 119 -20 116 -14 118L30 117Z");
        Paint(m_Painter, near, colour(m_Skin.Light));
        Within(m_Painter, near,
               [&] { m_Painter.fillPath(Outline("M48 126L-30 125L-30 140L48 140Z"), Shade); });
        PaintLine(m_Painter, Outline("M-27 123.6L-21 124.2M-26.4 127.6L-20.6 128"), QColor(Ink), 1);
        // The other hand's fingers.
        Paint(m_Painter, Outline("M24 119C24 113 28 110 33 110C38 110 39 114 36 116C34 118 30 119 24 119Z"),
              m_Skin.Light);
    }

    /// Beside the crest.
    void DrawThumb()
    {
        Paint(
            m_Painter,
            Outline(
                "M-46 113C-48 126 -46 138 -40 139C-33 140 -27 132 -22 116L-31 110C-34 117 -36 120 -38 118Z"),
            m_Skin.Light);
        // The fist, with the thumb's tip at y = 88, covers the upper end of the forearm.
        Paint(m_Painter,
              Outline("M-25 100C-23 94 -24 88 -28 88C-32 88 -31 94 -32 98C-37 98 -38 101 -37 104C-38 107 -37 "
                      "109 -36 111"
                      "C-36 116 -32 118 -27 118C-20 118 -17 114 -18 108C-18 103 -22 101 -25 100Z"),
              m_Skin.Light);
        PaintLine(m_Painter, Outline("M-30 104L-36.6 104M-30 108.4L-36.4 108.4M-30 112.8L-35.6 112.8"),
                  QColor(Ink), 1);
    }

    void DrawBall()
    {
        m_Painter.save();
        m_Painter.translate(0, 112);
        QPainterPath ball;
        ball.addEllipse(QPointF(0, 0), 19, 19);
        Paint(m_Painter, ball, Qt::white);
        Within(m_Painter, ball, [&] {
            const QPainterPath patch = Outline("M0 -6L5.7 -1.9L3.5 4.9L-3.5 4.9L-5.7 -1.9Z");
            m_Painter.fillPath(patch, QColor(Ink));
            // Five patches at 36, 108, 180, 252 and 324 degrees face the sides of the middle one.
            // Each is first moved out by 17.5 and then turned, so it reaches past the radius of 19
            // and is cut by the ball's edge. The seams, turned 36 degrees further, start at the
            // middle patch's corners.
            for (int angle = 36; angle < 360; angle += 72) {
                const QTransform outwards = QTransform().rotate(angle).translate(0, -17.5);
                m_Painter.fillPath(outwards.map(patch), QColor(Ink));
                PaintLine(m_Painter,
                          QTransform().rotate(angle + 36).map(Outline("M0 -6L0 -11L6.4 -14M0 -11L-6.4 -14")),
                          QColor(Ink), 0.9);
            }
            m_Painter.fillPath(Outline("M8 -24L24 -24L24 22L-14 22C6 16 16 -2 8 -24Z"), Shade);
        });
        // The gloves use the ball's origin and come after it, so that the fingers lie in front.
        for (const int side : {-1, 1}) DrawGlove(side);
        m_Painter.restore();
    }

    void DrawGlove(int side)
    {
        m_Painter.save();
        m_Painter.scale(side, 1);
        Paint(m_Painter, Outline("M46 1C48 14 46 25 38 26L24 25L25 11L31 5Z"), Cloth());
        Paint(m_Painter,
              Outline("M30 6C24 0 16 -4 12 0C10 3 13 5 16 7C10 6 8 10 12 13C8 14 9 18 13 19C11 22 14 25 18 "
                      "24C24 28 30 28 33 26Z"),
              QColor(0xF7F9FF));
        // The cuff covers the joint between sleeve and glove.
        PaintLine(m_Painter, Outline("M30 7C32 14 32 20 31 26"), Trim(), 3);
        m_Painter.restore();
    }

    QPainter& m_Painter;
    // Held by reference, like the painter, so both must outlive the Body. DrawBody keeps one just
    // for the length of its call.
    const Club& m_Club;
    SkinTone m_Skin;
    bool m_IsKeeper;
};

}

void DrawBody(QPainter& painter, const Club& club, ESkin skin, EPose pose, bool isKeeper)
{
    Body(painter, club, skin, isKeeper).Draw(pose);
}

}

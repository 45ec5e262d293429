/*
 * Turns the traits of a Look into a painted head, layered from back to front: hair that hangs
 * behind, then the Face, then the hair on top. Face works out the skin and hair colours once and
 * shares them among its steps, which pick outlines from constant tables by the values of the
 * enumerations. Ears, skull and beard are drawn in the caller's frame, while mouth, nose, eyes and
 * brows share a frame that is shifted sideways with the look. The order of the steps matters
 * throughout, since later paint covers earlier paint.
 */
#include "Media/Pictures/Head.h"

#include "Media/Pictures/Hair.h"
#include "Media/Pictures/Outline.h"

#include <array>

namespace LocalServer {

// The value of the enumeration is the index and its bounds aren't checked, so a new skin needs its
// pair at the same place in the table. QColor ignores the alpha of a QRgb, so six digits give an
// opaque colour: Fair, which is 0, yields 0xFBD7B5 as light and 0xEDB08C as shade.
SkinTone SkinTone::Of(ESkin skin)
{
    struct Tone
    {
        QRgb Light;
        QRgb Shade;
    };
    static constexpr std::array<Tone, 7> tones{{{0xFBD7B5, 0xEDB08C},
                                                {0xF8C9A6, 0xE39A7C},
                                                {0xEFB98A, 0xD49062},
                                                {0xDFA172, 0xBD7A4F},
                                                {0xC98A58, 0xA4653C},
                                                {0xA56A40, 0x824B2B},
                                                {0x7A4A2E, 0x5A321F}}};
    const auto [light, shade] = tones[int(skin)];
    return {QColor(light), QColor(shade)};
}

// Indexed by the enumeration like the skins. The light colours have to stay at the end, from Blond
// on, because DrawBrow tells them apart by comparing values.
QColor ColourOf(EHairColour hair)
{
    static constexpr std::array<QRgb, 7> colours{0x2A2230, 0x46302B, 0x6B4229, 0x96552A,
                                                 0xE5B04B, 0x8F97A6, 0xEEF2F7};
    return QColor(colours[int(hair)]);
}

// Each entry is only the right half, running from the crown at (0, -28) down to the chin;
// Symmetric adds the left one. Both ends must lie on x = 0. The chin ends at 23.5 for Round and at
// 27.5 for Long, while the crown is the same for all.
QPainterPath SkullOf(EHead head)
{
    static constexpr std::array halves{
        "M0 -28C12 -28 19.5 -20 19.5 -6C19.5 8 14 25 0 25",
        "M0 -28C12 -28 19.5 -20 19.5 -6C19.5 4 19.5 11 16.5 17C13 23 7 25.5 0 25.5",
        "M0 -28C12 -28 20.5 -19 20.5 -4C21 12 13 23.5 0 23.5",
        "M0 -28C12 -28 18.5 -20 18.5 -6C18.5 7 15.5 18 10.5 23.5C7 27 3 27.5 0 27.5",
        "M0 -28C12 -28 20 -20 20 -7C20 7 11.5 19 6.5 23.5C4 26 2 26.5 0 26.5",
        "M0 -28C12 -28 18.5 -20 18.5 -7C18.5 0 20.5 7 18.5 15C16 22 9 26 0 26",
    };
    return Symmetric(halves[int(head)]);
}

namespace {

// Keeps references to painter and look, so both must outlive it; DrawHead uses it as a temporary.
class Face
{
public:
    Face(QPainter& painter, const Look& look)
        : m_Painter(painter),
          m_Look(look),
          m_Skin(SkinTone::Of(look.Skin)),
          m_Hair(ColourOf(look.HairColour))
    {}

    void Draw()
    {
        // The ears come before the skull, which hides their inner parts. A woman here wears a
        // headscarf, so none are drawn for her.
        if (!m_Look.IsWoman()) DrawEars();
        const QPainterPath skull = SkullOf(m_Look.Head);
        Paint(m_Painter, skull, m_Skin.Light);
        Within(m_Painter, skull, [&] { DrawShade(skull); });
        // The beard lies over the shaded skin but under the mouth, so that DrawMouth can open lips
        // in it.
        DrawBeard(m_Painter, m_Look);

        m_Painter.save();
        // With Turn = 1 all that follows moves 2.4 to the right. The restore at the end gives the
        // caller's frame back before DrawHead goes on to the hair.
        m_Painter.translate(AsideOf(m_Look), 0);
        DrawMouth();
        DrawMoustache(m_Painter, m_Look);
        DrawNose();
        for (const int side : {-1, 1}) DrawEye(side);
        for (const int side : {-1, 1}) DrawBrow(side);
        m_Painter.restore();
    }

private:
    void DrawEars()
    {
        for (const int side : {-1, 1}) {
            // Ears shift against the face: with Turn = 1 they stand at 18.2 and -21, so the right
            // one slips further behind the skull and the left one shows more.
            const double x = side * 19.6 - 1.4 * m_Look.Turn;
            Paint(m_Painter, Oval({x, 2}, 3.8, 5.4), side < 0 ? m_Skin.Light : m_Skin.Shade);
            Paint(m_Painter, Oval({x + side * 0.4, 2.4}, 1.7, 3), m_Skin.Shade.darker(112), 0);
        }
    }

    /// The light comes from the upper left.
    void DrawShade(const QPainterPath& skull)
    {
        // A copy of the skull, moved to the upper left, is the lit part. Under the odd-even rule
        // it becomes a hole in the rectangle, so the fill leaves a crescent of shade along the
        // lower right of the skull.
        QPainterPath lit = skull.translated(-4.5, -2.5);
        QPainterPath shade;
        shade.addRect(-30, -40, 60, 80);
        shade.addPath(lit);
        shade.setFillRule(Qt::OddEvenFill);
        m_Painter.fillPath(shade, m_Skin.Shade);
        DrawHairShadow(m_Painter, m_Look, m_Skin.Shade);
        const QColor blush(0xE8, 0x5A, 0x4F, 46);
        // The cheeks are drawn before the frame is shifted, so they add the shift themselves: Turn
        // = 1 puts them at -9.6 and 14.4.
        for (const int side : {-1, 1})
            m_Painter.fillPath(Oval({side * 12.0 + AsideOf(m_Look), 8.5}, 4.4, 3), blush);
    }

    void DrawEye(int side)
    {
        // A wink closes only the eye on the right of the picture.
        const bool isClosed = m_Look.Eyes == EEyes::Happy || (m_Look.Eyes == EEyes::Wink && side > 0);
        m_Painter.save();
        m_Painter.translate(side * 8, 0);
        // The negative scale mirrors the left eye, so one outline serves both sides: a corner at x
        // = 4.8 lands at about 13.5 on the right and -13.5 on the left.
        m_Painter.scale(side * 1.14, 1.2);
        if (isClosed)
            PaintLine(m_Painter, Outline("M-4.4 1.6C-2.6 -2.6 2.6 -2.6 4.6 1.8"), QColor(Ink), 1.9);
        else
            DrawOpenEye(side);
        if (m_Look.IsWoman())
            PaintLine(m_Painter, Outline("M4.4 -0.4L7.2 -2.2M3.4 -2L5.6 -4.4"), QColor(Ink), 1.2);
        m_Painter.restore();
    }

    /// Its outer corner is at the right.
    void DrawOpenEye(int side)
    {
        // Both tables follow the order of EEyes. Happy never gets here, as DrawEye closes both
        // eyes for it. Wink comes only for the left eye and uses the same outlines as Wide.
        static constexpr std::array whites{
            "M-4.4 1C-3.6 -4.4 3.4 -4.8 4.8 0.2C4 4.4 -3 4.6 -4.4 1Z",
            "M-4.6 1.4C-3 -2.6 3 -3.4 5 -1C4 3.6 -2.8 4.2 -4.6 1.4Z",
            "",
            "M-4.4 0.4C-2 -1.8 3 -1.8 4.8 0.4C3.6 4 -3 4.2 -4.4 0.4Z",
            "M-4.4 1C-3.6 -4.4 3.4 -4.8 4.8 0.2C4 4.4 -3 4.6 -4.4 1Z",
        };
        static constexpr std::array lids{
            "M-4.6 1C-3.6 -4.6 3.4 -5 5.4 0", "M-4.8 1.4C-3 -2.8 3 -3.6 5.8 -1.4", "",
            "M-4.8 0.2C-2 -2 3 -2 5.4 0.4",   "M-4.6 1C-3.6 -4.6 3.4 -5 5.4 0",
        };
        const QPainterPath white = Outline(whites[int(m_Look.Eyes)]);
        m_Painter.fillPath(white, Qt::white);
        // The factor `side` cancels the mirroring of the left eye, so both pupils move the same
        // way. The gleam uses it too, and so sits at the upper left in both eyes.
        const double gaze = side * 0.9 * m_Look.Turn;
        Within(m_Painter, white, [&] {
            m_Painter.fillPath(Oval({gaze, 0.2}, 2.7, 2.9), Iris());
            m_Painter.fillPath(Oval({gaze, 0.2}, 1.5, 1.7), QColor(Ink));
            m_Painter.fillPath(Oval({gaze - side * 0.9, -0.9}, 0.9, 0.9), Qt::white);
        });
        PaintLine(m_Painter, Outline(lids[int(m_Look.Eyes)]), QColor(Ink), 1.7);
    }

    QColor Iris() const
    {
        static constexpr std::array<QRgb, 5> colours{0x5B3417, 0x6E4A1E, 0x3E2A1C, 0x4F6B35, 0x3F6E8C};
        // Skins before Olive choose among all five colours, the others among the first three,
        // which are browns. PickDetail depends only on the traits, so both eyes match. Rosy skin
        // with Parted hair and all other traits 0 gives 3 + 1 = 4, the last colour.
        return QColor(colours[m_Look.PickDetail(m_Look.Skin < ESkin::Olive ? 5 : 3)]);
    }

    void DrawBrow(int side)
    {
        static constexpr std::array brows{
            "M-5 -5.6C-2 -7.6 3 -7.8 6 -6L5.6 -4.4C3 -5.6 -2 -5.4 -4.8 -3.8Z",
            "M-5 -5.4C-2 -10 4 -9.6 6.6 -4.6C4 -7.4 -1 -7.4 -4.4 -3.8Z",
            "M-5.6 -6C-3 -9.6 4 -10 7.2 -5.4L6 -4C3 -5.8 -2 -5.6 -5.2 -3.4Z",
            "M-5.4 -4.8C-2 -6.4 3 -9.4 6.8 -8.8L6 -6.4C2 -6 -2 -4 -5 -2.4Z",
            "M-5 -5.6C-2 -7.6 3 -7.8 6 -6L5.6 -4.4C3 -5.6 -2 -5.4 -4.8 -3.8Z",
            "M-4.8 -7.4C-2 -8.4 3 -7.6 6 -4.6L5.4 -3.6C2 -5.6 -2 -6.2 -4.6 -5.6Z",
        };
        m_Painter.save();
        // Only the right brow is raised: it moves up by 3 instead of 0.6, and turning it by -8
        // degrees lifts its outer end. The left one keeps the outline of Level.
        const bool isRaised = m_Look.Brows == EBrows::Raised && side > 0;
        m_Painter.translate(side * 8, isRaised ? -3 : -0.6);
        m_Painter.scale(side, 1);
        if (isRaised) m_Painter.rotate(-8);
        // People with light hair have darker brows.
        const QColor colour = m_Look.HairColour >= EHairColour::Blond ? m_Hair.darker(165) : m_Hair;
        Paint(m_Painter, Outline(brows[int(m_Look.Brows)]), colour, 0.35);
        m_Painter.restore();
    }

    void DrawNose()
    {
        struct Nose
        {
            const char* Shade;
            const char* Line;
        };
        static constexpr std::array<Nose, 5> noses{{
            {"M-3 8C-3 5 3 5 3.6 8C3 10.4 -2.6 10.4 -3 8Z", "M-2.8 9C-1.4 10.6 2 10.6 3.4 8.4"},
            {"M0 0C2.6 3 3.6 6 3.8 8.6C2.6 10.4 -1.6 10.4 -2.6 9.4C0 8 0.6 4 0 0Z",
             "M-2.8 9.2C-1 10.8 2.4 10.6 3.9 8.6C3.9 7.4 3.5 6.4 3 5.4"},
            {"M-0.4 -2.4C3 -0.6 4 3 4.6 8.4C3.4 11.8 0.4 12 -1.8 10.4C0.8 8 0.6 2 -0.4 -2.4Z",
             "M-3 9.6C-1.4 11 0 11.8 1.6 11.6C3.4 11.2 4.8 9.8 4.7 8.2C4.4 4.6 3.8 2 2.4 0"},
            {"M-4.6 8.4C-3.6 5 3.6 5 5 8C5 11 -4 11 -4.6 8.4Z",
             "M-4.8 8C-4.6 10.6 -2 9.6 0 10.8C2 9.6 5 10.6 5.2 7.8"},
            {"M0 -1C2.4 3 3.6 7 3.6 10C2.6 12 -1.4 12 -2.4 11C0.2 9 0.6 4 0 -1Z",
             "M-2.6 10.8C-1 12.4 2.2 12.2 3.7 10.2C3.7 8 3.2 6 2.6 4"},
        }};
        const Nose& nose = noses[int(m_Look.Nose)];
        m_Painter.save();
        // The noses are drawn for a look to the right.
        if (m_Look.Turn < 0) m_Painter.scale(-1, 1);
        m_Painter.fillPath(Outline(nose.Shade), m_Skin.Shade);
        PaintLine(m_Painter, Outline(nose.Line), m_Skin.Shade.darker(190), 1.2);
        m_Painter.restore();
    }

    void DrawMouth()
    {
        const QColor line = m_Skin.Shade.darker(230);
        const bool isBearded =
            m_Look.Beard == EBeard::Trimmed || m_Look.Beard == EBeard::Full || m_Look.Beard == EBeard::Goatee;
        // These mouths are mere lines and need lips painted below them. The others fill a shape of
        // their own in DrawTeeth.
        const bool isClosed =
            m_Look.Mouth == EMouth::Smile || m_Look.Mouth == EMouth::Smirk || m_Look.Mouth == EMouth::Calm;
        if (m_Look.IsWoman() && isClosed)
            m_Painter.fillPath(
                Outline("M-6 14.4C-3 12.4 -1 12.6 0.2 13.4C1.4 12.6 3.4 12.2 6.4 14C3 19.6 -3 19.8 -6 14.4Z"),
                QColor(0xD9506A));
        // Lips that show in a beard.
        if (isBearded && isClosed)
            m_Painter.fillPath(Outline("M-8 13C-3 13.4 3 13.4 8.4 12.4C7.6 20.4 -6.4 21 -8 13Z"),
                               m_Skin.Light);
        switch (m_Look.Mouth) {
        case EMouth::Smile:
            PaintLine(m_Painter, Outline("M-6.4 14.4C-3 18 3.4 18 6.8 14"), line, 1.5);
            PaintLine(m_Painter, Outline("M-7.2 13.6L-6 14.8M7.6 13.2L6.4 14.4"), line, 1.2);
            break;
        case EMouth::Grin:
            DrawTeeth("M-7.4 13.6C-3 15 3.4 15 7.8 13.2C7 19.4 -5.6 20 -7.4 13.6Z", false);
            break;
        case EMouth::Laugh:
            DrawTeeth("M-7.4 13C-3 14 3.4 14 7.8 12.8C7.6 23.4 -6.4 23.8 -7.4 13Z", true);
            break;
        case EMouth::Smirk:
            PaintLine(m_Painter, Outline("M-4.6 16C-1 17.2 4 16.6 7.2 13"), line, 1.5);
            PaintLine(m_Painter, Outline("M6.8 12L8.4 13.6"), line, 1.2);
            break;
        case EMouth::Calm:
            PaintLine(m_Painter, Outline("M-5 15.4C-2 16.8 2.4 16.8 5.4 15.2"), line, 1.5);
            PaintLine(m_Painter, Outline("M-2 19C-1 19.6 1.4 19.6 2.4 19"), m_Skin.Shade.darker(130), 1.1);
            break;
        case EMouth::Determined:
            DrawTeeth("M-6.4 14.6C-3 13.6 3.4 13.6 7 14C7 18 -5.8 18.6 -6.4 14.6Z", false);
            break;
        }
    }

    // A narrow mouth is filled with white and is done. A wide one gets a dark cavity, teeth down
    // to y = 16.4 and a tongue whose top is at 19.6; the lips cut off whatever reaches beyond
    // them.
    void DrawTeeth(const char* lips, bool isWide)
    {
        const QPainterPath mouth = Outline(lips);
        Paint(m_Painter, mouth, QColor(isWide ? 0x6E1626 : 0xFFFFFF), 0.9);
        if (!isWide) return;
        Within(m_Painter, mouth, [&] {
            m_Painter.fillRect(QRectF(-9, 10, 18, 6.4), Qt::white);
            m_Painter.fillPath(Oval({0.4, 23}, 4.4, 3.4), QColor(0xE8636B));
        });
    }

    QPainter& m_Painter;
    const Look& m_Look;
    SkinTone m_Skin;
    QColor m_Hair;
};

}

void DrawHead(QPainter& painter, const Look& look)
{
    DrawHairBehind(painter, look);
    Face(painter, look).Draw();
    DrawHair(painter, look);
}

}

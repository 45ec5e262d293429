/*
 * Paints hair, scarves, beards and moustaches in the head's coordinates, where x = 0 is the middle
 * of the face and y grows downwards. Each hairstyle is a row of SVG paths in `Cuts`, found by the
 * number of its `EHair`, while beards are right halves that get mirrored. The functions are
 * separate layers: what hangs behind the head has to be painted before it, and the shadow before
 * the hair that casts it. They share no state beyond constants, and take colours and shapes from
 * the `Look`.
 */
#include "Media/Pictures/Hair.h"

#include "Media/Pictures/Head.h"
#include "Media/Pictures/Outline.h"

#include <array>

namespace LocalServer {

namespace {

// The paths of one hairstyle, each painted its own way: `Hair` is filled, `Light` is drawn as
// lines in the colour from `ShineOf`, and `Behind` is filled with a darker tone by
// `DrawHairBehind`. Neighbouring string literals join into one path, so only the commas in a row
// separate the three.
struct Cut
{
    // The front part, which also serves as the shape of its shadow in `DrawHairShadow`.
    const char* Hair;
    /// Where it shines.
    const char* Light = "";
    // Hair that falls behind head and neck. Only `SweptBack` and `Braids` have it.
    const char* Behind = "";
};

// Rows must stand in the order of `EHair`, as the enumerator's number is the index: `Crop` is 0,
// `Receding` 15 and `Scarf` 16. A style added in the middle of only one of the two would shift all
// later ones. `Person::Any` rolls up to `Receding`, so its random people don't get styles placed
// after that.
constexpr std::array<Cut, 17> Cuts{{
    // Crop
    {"M-20.4 -2C-23 -20 -16 -32.2 0 -32.2C16 -32.2 23 -20 20.4 -2L17.8 -4C17.6 -9 16.5 -13 14 -16"
     "C6 -19 -6 -19 -14 -16C-16.5 -13 -17.6 -9 -17.8 -4Z",
     "M-15 -22C-12 -28 -5 -30 1 -30"},
    // Parted
    {"M-20.4 -2C-22.4 -14 -21.5 -24 -13.5 -30C-4 -35.4 15 -35 20 -27.5C23.5 -20 22 -10 20.4 -2L17.8 -4"
     "C18 -9 16.8 -14 14 -17C4 -14.5 -6 -17.5 -11.5 -24.5C-12 -18 -16 -14 -17.2 -9"
     "C-17.7 -7 -17.8 -5 -17.8 -4Z",
     "M-6 -28C0 -31.4 9 -31.4 14 -28M-2 -24C4 -26 10 -26 15 -23"},
    // Quiff
    {"M-20 -2C-22 -14 -21 -22 -17.5 -26C-18 -34.3 -4 -37.9 8 -36.8C18 -36.1 23 -31.4 19.5 -26"
     "C22 -20 21.4 -12 20.2 -2L17.8 -4C17.6 -10 16 -15 13 -19C5 -16 -7 -16.5 -12.5 -20.5"
     "C-16 -15 -17.6 -10 -17.8 -4Z",
     "M-12 -27C-9 -32.9 1 -34.3 9 -33.6M-6 -23C-3 -28 5 -30 13 -29"},
    // Spikes
    {"M-20.2 -2C-21.6 -12 -21 -17 -19.4 -21L-24 -27L-16.5 -27L-16.5 -33.6L-9 -31.1L-4 -36.8L2.5 -31.8"
     "L10 -35.4L12 -30.4L21 -31.4L18.5 -24L24 -20L20.6 -17C21.4 -12 21 -8 20.2 -2L17.8 -4"
     "C17.6 -10 16 -14 13.5 -17L9 -13.5L5 -18.5L0 -14L-5 -18.5L-9 -13.5L-13.5 -17"
     "C-16 -14 -17.6 -10 -17.8 -4Z",
     "M-12 -25L-8 -28M-3 -29L-1 -32.2M7 -28L9 -30.7"},
    // Curls
    {"M-14 -19C-22 -21 -24 -13 -20.4 -9C-23.4 -5 -20 0 -17.8 -2C-17 -8 -17 -11 -14.6 -14"
     "C-11 -11 -8 -13 -7.4 -16C-4 -12.5 1 -13 2 -16.6C5 -12.6 10 -13.4 11 -16.6C15 -14 17.6 -9 17.8 -2"
     "C21.6 0 23.6 -6 20.8 -9C25 -13 23 -21 18.6 -21.4C21 -28 14 -32.2 9.6 -30.3"
     "C7 -35 -2 -35 -4.4 -31.4C-10 -34.3 -17 -30.7 -15.4 -26C-20 -26 -21 -20 -14 -19Z",
     "M-11 -27C-9 -30 -6 -30 -4 -28M1 -30.7C3 -32.2 6 -31.4 7 -30M12 -25C14 -27 16 -26 17 -24M-2 -22"
     "C0 -24 3 -24 4 -22"},
    // Afro
    {"M-18 0C-27 2 -31 -8 -27 -14C-31 -21 -26 -29 -19 -30C-17 -35 -7 -37.1 0 -35.3"
     "C7 -37.1 18 -35 19.4 -30C26 -30 31 -22 27 -14C31 -8 27 2 18 0C18 -6 17.6 -11 14.5 -16"
     "C6 -18.6 -6 -18.6 -14.5 -16C-17.6 -11 -18 -6 -18 0Z",
     "M-21 -21C-19 -25 -17 -26 -14 -26M-8 -32.2C-4 -33.6 0 -33.6 3 -32.9M-23 -10C-24 -13 -23 -15 -22 -17"},
    // Buzz, a shadow on the skull
    {""},
    // Bald
    {""},
    // SweptBack
    {"M-20 1C-23.4 -18 -17 -32.9 0 -32.9C17 -32.9 23.4 -18 20 1L17.8 -4C17.6 -12 14 -20 9 -22"
     "C3 -24 -3 -24 -9 -22C-14 -20 -17.6 -12 -17.8 -4Z",
     "M-12 -23C-11 -28 -7 -30.7 -3 -30.7M-4 -25C-3 -28 0 -30.7 4 -30.7M5 -25C7 -28 9 -29 12 -28",
     "M-20 -10C-27 6 -26 24 -20 35C-10 30 10 30 20 35C26 24 27 6 20 -10Z"},
    // Bun
    {"M-6.4 -30.7C-9 -35.3 -4.4 -36.9 0 -36.9C4.4 -36.9 9 -35.3 6.4 -30.7C17 -29 21.6 -16 20 -1L17.8 -4"
     "C17.6 -12 14 -20 9 -22C3 -24 -3 -24 -9 -22C-14 -20 -17.6 -12 -17.8 -4L-20 -1"
     "C-21.6 -16 -17 -29 -6.4 -30.7Z",
     "M-12 -23C-11 -27 -8 -29 -5 -30M4 -25C6 -27 8 -28 11 -27M-3 -33.6C-1 -34.8 1 -34.8 3 -34.3"},
    // Fringe
    {"M-20.6 1C-24 -20 -17 -33.2 0 -33.2C17 -33.2 24 -20 20.6 1L17.4 -3C17.4 -6 16.6 -9 15.6 -11"
     "L12 -8.4L8 -12L3 -8.6L-2 -12L-7 -8.4L-11 -11.6L-15 -8C-16.6 -6 -17.4 -4 -17.4 -3Z",
     "M-15 -19C-13 -26 -7 -30 1 -30M-9 -18C-7 -22 -4 -24 0 -25"},
    // Mohawk
    {"M-9 -18C-12.6 -30 -10 -36.9 1 -36.9C12 -36.9 13 -30 9 -18C4 -20.6 -4 -20.6 -9 -18Z",
     "M-5 -25C-5.6 -30.7 -2 -33.6 2 -33.6M1 -24C1 -28 3 -30.7 5 -31.4"},
    // FlatTop
    {"M-19.8 -2C-21.4 -12 -21.4 -20 -20 -25C-20.8 -29 -20 -32.2 -19 -34.6C-8 -36.2 8 -36.2 19 -34.6"
     "C20 -32.2 20.8 -29 20 -25C21.4 -20 21.4 -12 19.8 -2L17.8 -4C17.6 -9 16.8 -13 15 -17"
     "C6 -19 -6 -19 -15 -17C-16.8 -13 -17.6 -9 -17.8 -4Z",
     "M-14.6 -24L-15 -31.4M-9 -24L-9 -30"},
    // Curtains
    {"M-19 7C-25 -6 -24 -31 -1 -32.6C1 -34 3 -33 3 -32.6C24 -31 25 -6 19 7C18.6 2 18.8 -1 17.8 -5"
     "C14 -9 8 -14 1 -25C-6 -14 -14 -9 -17.8 -5C-18.8 -1 -18.6 2 -19 7Z",
     "M-17 -14C-15 -22 -10 -27 -5 -28M7 -27C13 -25 17 -20 18 -13"},
    // Braids
    {"M-20 -2C-22.6 -19 -17 -32.2 0 -32.2C17 -32.2 22.6 -19 20 -2L17.8 -4C17.6 -10 16 -15 12.6 -18.4"
     "L8.4 -16.4L4.4 -20L0 -17L-4.4 -20L-8.4 -16.4L-12.6 -18.4C-16 -15 -17.6 -10 -17.8 -4Z",
     "M-13 -19C-13 -25 -9 -29 -6 -30.7M-4.4 -20C-5 -25 -3 -29 -1 -31.4M4.4 -20C5 -25 5 -28 4 -31"
     "M12.6 -19C13 -24 11 -28 9 -30",
     "M-20 -8C-27 2 -28 16 -25.4 30C-23 33 -20.4 32 -20 28L-18 33C-15 35 -13 33 -13 29L13 29"
     "C13 33 15 35 18 33L20 28C20.4 32 23 33 25.4 30C28 16 27 2 20 -8Z"},
    // Receding
    {"M-20.4 -1C-23 -20 -16 -31.4 0 -31.4C16 -31.4 23 -20 20.4 -1L17.8 -4C17.6 -12 16.4 -19 13 -24"
     "C10 -26.6 8 -25 5 -20.6C2 -18.4 -2 -18.4 -5 -20.6C-8 -25 -10 -26.6 -13 -24"
     "C-16.4 -19 -17.6 -12 -17.8 -4Z",
     "M-4 -25C-2 -28 2 -28 5 -27"},
    // Scarf
    {"M-18 -4C-17 -18 -8 -23 0 -23C8 -23 17 -18 18 -4C15 -11 10 -15 3 -17C-4 -13 -13 -12 -18 -4Z"},
}};

// Strands must contrast with the hair: light hair gets darker ones, dark hair lighter ones. A grey
// of 200 becomes about 172, a grey of 60 becomes 114.
QColor ShineOf(const QColor& hair) { return hair.lightness() > 150 ? hair.darker(116) : hair.lighter(190); }

// Tints the skull as if the hair were shorn. The colour is slightly transparent to let the skin
// show through. The shape is deliberately wider than a head, 30 to each side, and `Within` fits it
// to the skull, so one path serves every head; only its lower edge, the hairline, is drawn to
// measure.
void DrawScalp(QPainter& painter, const Look& look, const QColor& hair)
{
    QColor shadow = hair;
    shadow.setAlphaF(0.78f);
    static const QPainterPath scalp =
        Outline("M-30 -40L30 -40L30 1L17.6 -3C17.4 -9 16.4 -13 14 -16.6C6 -19.4 -6 -19.4 -14 -16.6"
                "C-16.4 -13 -17.4 -9 -17.6 -3L-30 1Z");
    Within(painter, SkullOf(look.Head), [&] { painter.fillPath(scalp, shadow); });
}

}

static QColor ScarfOf(const Look& look)
{
    static constexpr std::array<QRgb, 6> colours{0x3B5BA5, 0xC2476B, 0x2E9C8F, 0x7B5EA7, 0xE8A33C, 0x39435C};
    // The argument must equal the number of colours, or the index could leave the array.
    // `DrawHairBehind` and `DrawHair` both ask for the colour, so the two parts of a scarf match
    // as long as the same look gives the same pick.
    return QColor(colours[look.PickDetail(6)]);
}

static void DrawScarf(QPainter& painter, const QColor& cloth)
{
    Paint(painter,
          Outline("M-20 15C-27 -8 -23 -34 0 -34C23 -34 27 -8 20 15C18.6 19 17 22 14 24.6"
                  "C18 14 18.6 4 17.6 -5C16 -15 9 -20.4 0 -20.4C-9 -20.4 -16 -15 -17.6 -5"
                  "C-18.6 4 -18 14 -14 24.6C-17 22 -18.6 19 -20 15Z"),
          cloth);
    PaintLine(painter, Outline("M-20 -8C-18 -20 -11 -27 -2 -28M21 -4C20 -17 15 -24 8 -28"),
              cloth.lighter(122), 1.5);
}

// Needs to run before the head is painted, or the cloth and the long hair would cover the face.
// Both are darker than their front parts, which makes them look farther away.
void DrawHairBehind(QPainter& painter, const Look& look)
{
    if (look.IsWoman()) {
        const QColor cloth = ScarfOf(look);
        Paint(painter, Outline("M-20 0C-26 16 -22 24 -27 35C-14 45 14 45 27 35C22 24 26 16 20 0Z"),
              cloth.darker(118));
        PaintLine(painter, Outline("M-19 26C-10 36 6 36 18 27M-22 33C-10 41 6 41 14 38"), cloth.darker(150),
                  1.4);
    }
    Paint(painter, Outline(Cuts[int(look.Hair)].Behind), ColourOf(look.HairColour).darker(140));
}

void DrawHairShadow(QPainter& painter, const Look& look, const QColor& shade)
{
    // Moves the hair's own shape a little to the right and down, so a corner at (17.8, -4) lands
    // at (19, -1.2). The hair painted over it later leaves just a narrow rim of shade on the skin.
    painter.fillPath(Outline(Cuts[int(look.Hair)].Hair).translated(1.2, 2.8), shade);
}

// Works from the skin upwards: shorn scalp, gloss on bare skin, the hair itself, its shine, and
// the scarf last, since it lies over the hair. With the `Scarf` cut, a strip of hair stays visible
// on the forehead, between the scarf's edge near y = -20 and the hairline near -17.
void DrawHair(QPainter& painter, const Look& look)
{
    const QColor hair = ColourOf(look.HairColour);
    const Cut& cut = Cuts[int(look.Hair)];
    // These two need a tinted skull: `Buzz` has nothing else, and a `Mohawk` only covers the
    // middle, so its shorn sides come from here.
    if (look.Hair == EHair::Buzz || look.Hair == EHair::Mohawk) DrawScalp(painter, look, hair);
    if (look.Hair == EHair::Bald || look.Hair == EHair::Buzz || look.Hair == EHair::Receding)
        PaintLine(painter, Outline("M-12 -19C-10 -22.6 -7 -24 -4 -24.4"), QColor(255, 255, 255, 110), 2.2);
    Paint(painter, Outline(cut.Hair), hair);
    PaintLine(painter, Outline(cut.Light), ShineOf(hair), 1.7);
    if (look.IsWoman()) DrawScarf(painter, ScarfOf(look));
}

void DrawBeard(QPainter& painter, const Look& look)
{
    QColor hair = ColourOf(look.HairColour);
    // Mirrors the right half and paints it inside the skull's outline. That is why the paths may
    // run far past the chin, down to y = 60: the head's shape trims them. `hair` is captured by
    // reference, so a change to its alpha before the call counts.
    const auto grow = [&](const char* rightHalf, double aside = 0) {
        Within(painter, SkullOf(look.Head),
               [&] { painter.fillPath(Symmetric(rightHalf).translated(aside, 0), hair); });
    };
    // Cheeks stay free.
    static constexpr char whole[] = "M0 11C3 10 6 10.4 9 11C14 9.6 17.6 5 18.6 -3L30 -3L30 60L0 60";
    switch (look.Beard) {
    case EBeard::Stubble:
        // Stubble has the shape of a trimmed beard, but is thin enough for the skin to show.
        hair.setAlphaF(0.34f);
        grow(whole);
        break;
    case EBeard::Trimmed: grow(whole); break;
    // Shifted sideways by `AsideOf`, unlike the other beards, which follow the edge of the face.
    case EBeard::Goatee: grow("M0 10.6C4 10 8 11 9.4 15C9.4 20 8 26 7 40L0 40", AsideOf(look)); break;
    case EBeard::Strap: grow("M0 21.6C3 21.6 6 21.6 9.4 20C14.6 16 17.8 8 18.6 -3L30 -3L30 60L0 60"); break;
    // Painted without `Within`, because a full beard hangs over the chin, down to y = 34, and must
    // not be cut off at the skull.
    case EBeard::Full:
        Paint(painter,
              Symmetric("M0 10.6C4 9.6 7 10.4 9.4 11C14 9.6 17.6 5 18.6 -3L20.6 -2"
                        "C22.4 10 19.4 22 13.4 28C9 32.6 4 34 0 34"),
              hair);
        PaintLine(painter, Outline("M-12 18C-11 23 -9 26 -6 28M-3 25C-2 28 0 30 2 30M9 23C8 26 7 27 5 28"),
                  ShineOf(hair), 1.4);
        break;
    // `Moustache` and `Handlebar` are left to `DrawMoustache`; `Shaven` gets nothing from either.
    default: break;
    }
}

// Paints only the two beards that consist of a moustache, and nothing for other values, so it can
// be called for every look. The ends tell them apart: those of `Moustache` droop to y = 15.4,
// while those of `Handlebar` curl up to y = 9, farther out at x = 11.4.
void DrawMoustache(QPainter& painter, const Look& look)
{
    const auto grow = [&](const char* rightHalf) {
        Paint(painter, Symmetric(rightHalf), ColourOf(look.HairColour), 0.7);
    };
    if (look.Beard == EBeard::Moustache) grow("M0 10.4C3 9.4 8 10.6 9.6 15.4C6 14.2 3 14 0 13.4");
    if (look.Beard == EBeard::Handlebar)
        grow("M0 10.6C4 9.6 7 13.2 10 12.6C12 12.2 12.4 10.2 11.4 9C14.6 9.6 14.6 15.2 10.4 16"
             "C6 16.6 3 14.2 0 13.6");
}

}

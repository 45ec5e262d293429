/*
 * Keeps the colours, patterns, shields and signs of twelve clubs and of three special teams, and
 * paints a crest from them. `Named` finds a club by its text name, and for other names seeds a
 * `Choice` with the name and lets `Any` pick, so that the result is repeatable. `DrawCrest` takes
 * everything from the `Club` it gets: it stacks the shield in shrinking copies, then adds pattern,
 * light and sign. The clubs are built on the first call and are not changed afterwards, so
 * pointers to them, such as `Person::Club`, stay valid.
 */
#include "Media/Pictures/Club.h"

#include "Media/Pictures/Keepsakes.h"
#include "Media/Pictures/Outline.h"
#include "Media/Pictures/Patterns.h"
#include "Media/Pictures/Signs.h"

namespace LocalServer {

static constexpr char Heater[] = "M50 5C62 11 76 12 91 9C93 50 90 76 50 96C10 76 7 50 9 9C24 12 38 11 50 5Z";
// The control points lie outside the square, at x = 112 and -12, but the curve doesn't reach them:
// its widest point is (50 + 3 * 112 + 3 * 112 + 50) / 8 = 96.5, and 3.5 on the left.
static constexpr char Round[] = "M50 4C112 4 112 96 50 96C-12 96 -12 4 50 4Z";
static constexpr char Arched[] = "M9 24C28 -1 72 -1 91 24L91 58C91 80 68 87 50 96C32 87 9 80 9 58Z";
static constexpr char Pointed[] = "M9 7L91 7L91 62L50 96L9 62Z";
static constexpr char Hexagon[] = "M50 3L92 25L92 75L50 97L8 75L8 25Z";

// `Any` picks by position, so adding, removing or moving a row changes which club a name without a
// row gets, and the clubs of randomly made people.
static const std::array<Club, 12>& Clubs()
{
    // Colours: field, second, trim, goalkeeper.
    static const std::array<Club, 12> clubs{{
        {"simorgh", 0xC4162E, 0xF08A24, 0x5C0618, 0x2BB3A3, &Patterns::Wings, Heater, &Signs::Simorgh,
         &Keepsakes::GoldenWings},
        {"tondar", 0x23307E, 0x4A63D8, 0xFFD21F, 0xFF6A3D, &Patterns::Lightning, Pointed, &Signs::Bolt,
         &Keepsakes::BoltOfPaint},
        {"damavand", 0x4FA8EA, 0xF6FAFF, 0x17406F, 0x6B4FC0, &Patterns::Peaks, Heater, &Signs::Mountain,
         &Keepsakes::Goggles},
        {"aftab", 0xFFC21F, 0xFFDF70, 0xE2501A, 0x4B9FE8, &Patterns::Rays, Round, &Signs::Sun,
         &Keepsakes::Sunglasses},
        {"kavir", 0xD9A765, 0xEBC58C, 0x7A3A1A, 0x35793F, &Patterns::Dunes, Arched, &Signs::Desert,
         &Keepsakes::DesertScarf},
        {"sarv", 0x0E7A4A, 0xF2F7F0, 0x063B26, 0xF2A51D, &Patterns::Stripes, Heater, &Signs::Cypress,
         &Keepsakes::EvergreenWreath},
        {"mahtab", 0x43318C, 0x8F82D6, 0x1C1246, 0xE9E4FF, &Patterns::Moonbeam, Round, &Signs::Moon,
         &Keepsakes::MoonMask},
        {"palang", 0xF28A1C, 0x2A1B22, 0x2A1B22, 0x8DC63F, &Patterns::Spots, Arched, &Signs::Leopard,
         &Keepsakes::SpottedBand},
        {"almas", 0xEAF7FC, 0x8ADCEB, 0x0E7794, 0xE0468F, &Patterns::Facets, Hexagon, &Signs::Diamond,
         &Keepsakes::Sparkle},
        {"toofan", 0x2B3B4E, 0x3E9C90, 0x101A26, 0xF4E04D, &Patterns::Gusts, Pointed, &Signs::Whirlwind,
         &Keepsakes::WoollenCap},
        {"neyzar", 0xB5D334, 0x7FA51F, 0x4A3218, 0xA8552B, &Patterns::Reeds, Arched, &Signs::Reeds,
         &Keepsakes::ReedAndHat},
        {"shabnam", 0xF58BB0, 0xFFE3EC, 0xA82458, 0x3E57B5, &Patterns::Drops, Round, &Signs::Dewdrop,
         &Keepsakes::Rose},
    }};
    return clubs;
}

const Club& Club::Named(const QString& name)
{
    // The projection compares `query` and row as text, not as pointers, and case matters. The
    // three special teams have no row: "national" would end in the fallback below.
    const auto club = std::ranges::find(Clubs(), name, &Club::Name);
    if (club != Clubs().end()) return *club;
    // The name is the only seed, so the fallback depends on nothing but the name and the table.
    Choice choice(name);
    return Any(choice);
}

// Uses up one number of the caller's `choice`, so where it is called affects the choices that
// follow it.
const Club& Club::Any(Choice& choice) { return choice.Of(Clubs()); }

const Club& Club::National()
{
    // The special teams have no keepsake. `DrawFootballer` tests the pointer for null before it
    // calls it.
    static const Club national{"national",       0xF7FAFC, 0x1E9E57,     0xD12C35, 0x23307E,
                               &Patterns::Wings, Heater,   &Signs::Star, nullptr};
    return national;
}

const Club& Club::Referees()
{
    static const Club referees{"referees",         0xF2DF3A, 0xFFF08A,     0x20242E, 0x20242E,
                               &Patterns::Stripes, Round,    &Signs::Ball, nullptr};
    return referees;
}

const Club& Club::Game()
{
    static const Club game{"olvex",         0x1F5FBF, 0x3C86E8,     0xFFC933, 0xFF7A1A,
                           &Patterns::Rays, Round,    &Signs::Ball, nullptr};
    return game;
}

// Paints from the outside in, each layer over the one before: a rim in the trim colour, a gold
// ring, the field with its pattern, and the sign on top.
void DrawCrest(QPainter& painter, const Club& club)
{
    const QPainterPath shield = Outline(club.Shield);
    // Shrinks the shield towards the middle of the square. Qt applies the last step first: move
    // the centre to the origin, scale, move back. A point at x = 9 lands at 50 - 41 * 0.97 = 10.23
    // for the rim, 13.1 for the gold and 15.56 for the field, which leaves about 2.5 of gold
    // visible there.
    const auto smaller = [&](double scale) {
        return QTransform::fromTranslate(50, 50).scale(scale, scale).translate(-50, -50).map(shield);
    };
    Paint(painter, smaller(0.97), QColor(club.Trim), 2.4);
    Paint(painter, smaller(0.9), QColor(0xFFD97A), 0);
    const QPainterPath field = smaller(0.84);
    painter.fillPath(field, QColor(club.Field));
    // Pattern and tints reach to the edges of the square, so they go through `Within` with the
    // field's outline to leave the gold ring alone. The tints come after the pattern to shade both
    // of its colours: dark on the right, light at the upper left.
    Within(painter, field, [&] {
        club.PaintPattern(painter, QColor(club.Second));
        painter.fillPath(Outline("M100 0L100 100L30 100C70 84 88 50 86 0Z"), QColor(0, 0, 0, 40));
        painter.fillPath(Outline("M0 0L70 0L20 60L0 70Z"), QColor(255, 255, 255, 34));
    });
    // Signs are drawn around (0, 0) and are 60 wide, so after the move they cover 20 to 80. The
    // save and restore keep the move from the caller's later drawing.
    painter.save();
    painter.translate(50, 50);
    club.DrawSign(painter);
    painter.restore();
}

}

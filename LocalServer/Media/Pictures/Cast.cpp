/*
 * Holds two fixed tables of hand-picked faces: 12 squads of 8 footballers, and 12 faces to choose
 * as avatars. `Person::OnCard` works out a squad and a place from a card's id and asks `FaceOf`
 * for the matching `Look`, which `DrawFootballer` then paints. Nothing here is computed or random,
 * unlike the people from `Person::Any`. The `using enum` lines keep the rows short, but they put
 * nine enums into one scope, so no two of these enums may share an enumerator's name. Both tables
 * are static constants, so the reference and the span handed out stay valid while the program
 * runs.
 */
#include "Media/Pictures/Cast.h"

#include <array>

namespace LocalServer {

using enum EHead;
using enum ESkin;
using enum EHair;
using enum EHairColour;
using enum EBeard;
using enum EBrows;
using enum EEyes;
using enum ENose;
using enum EMouth;

// Looks the face up by plain indexing without a range check: `squad` must be 0 to 11 and `place` 0
// to 7. The rows must follow the order of `Squads()`, because `Person::OnCard` takes the face by
// position but the club by name. Place 0 is the goalkeeper there, and the squad's last place the
// star. A row lists head, skin, hair, hair colour, beard, brows, eyes, nose, mouth and turn, where
// a turn of -1, 0 or 1 tilts the head by 3 degrees. No hairstyle occurs twice within a squad. A
// squad with fewer than 8 rows would still compile, the rest filled with zero values.
const Look& FaceOf(int squad, int place)
{
    // clang-format off
    static constexpr std::array<std::array<Look, 8>, 12> faces{{
        // simorgh
        {{{Heart, Olive, Parted, Auburn, Strap, Raised, Sleepy, Button, Smile, 0},
          {Broad, Tan, Receding, Grey, Shaven, Arched, Keen, Flat, Determined, -1},
          {Broad, Olive, Mohawk, Coffee, Moustache, Gentle, Happy, Button, Smile, 0},
          {Heart, Bronze, Fringe, Black, Stubble, Level, Keen, Button, Laugh, 1},
          {Broad, Tan, Crop, Coffee, Trimmed, Raised, Wink, Flat, Laugh, 0},
          {Oval, Wheat, Bun, Brown, Stubble, Arched, Keen, Straight, Determined, -1},
          {Square, Olive, Curls, Auburn, Full, Stern, Keen, Straight, Smirk, 1},
          {Oval, Olive, Quiff, Black, Trimmed, Stern, Keen, Hooked, Smirk, 1}}},
        // tondar
        {{{Square, Bronze, Buzz, Black, Handlebar, Arched, Wink, Straight, Laugh, 0},
          {Square, Wheat, Braids, Auburn, Goatee, Level, Sleepy, Pointed, Smirk, 0},
          {Long, Wheat, Afro, Black, Shaven, Bushy, Happy, Hooked, Smirk, -1},
          {Broad, Olive, Curtains, Coffee, Full, Raised, Keen, Pointed, Grin, 1},
          {Oval, Wheat, FlatTop, Auburn, Strap, Arched, Wide, Hooked, Grin, 1},
          {Long, Fair, Bun, Black, Stubble, Bushy, Wide, Pointed, Smirk, -1},
          {Heart, Fair, Receding, Grey, Strap, Arched, Keen, Pointed, Laugh, 0},
          {Heart, Wheat, Spikes, Blond, Shaven, Stern, Wide, Button, Grin, 0}}},
        // damavand
        {{{Oval, Fair, Afro, Brown, Trimmed, Bushy, Wink, Hooked, Determined, 0},
          {Long, Wheat, Parted, Coffee, Handlebar, Bushy, Wide, Flat, Grin, 0},
          {Round, Rosy, FlatTop, Black, Moustache, Stern, Wide, Pointed, Determined, 0},
          {Broad, Fair, Mohawk, Black, Shaven, Gentle, Keen, Hooked, Calm, 0},
          {Heart, Wheat, Quiff, Coffee, Trimmed, Level, Wide, Straight, Determined, -1},
          {Long, Wheat, Spikes, Coffee, Goatee, Arched, Happy, Button, Laugh, 0},
          {Oval, Fair, Curtains, Black, Full, Gentle, Wink, Hooked, Grin, 0},
          {Square, Rosy, Crop, White, Full, Bushy, Keen, Straight, Grin, -1}}},
        // aftab
        {{{Long, Fair, Bun, Blond, Goatee, Level, Wink, Button, Grin, 1},
          {Heart, Wheat, Curls, Brown, Trimmed, Gentle, Sleepy, Flat, Grin, 1},
          {Round, Deep, Receding, Black, Trimmed, Bushy, Keen, Flat, Laugh, 0},
          {Oval, Bronze, Afro, Grey, Shaven, Bushy, Wide, Button, Grin, 0},
          {Broad, Olive, Crop, Brown, Stubble, Gentle, Wide, Hooked, Smile, 0},
          {Long, Wheat, Buzz, Brown, Goatee, Gentle, Happy, Straight, Grin, 0},
          {Round, Wheat, FlatTop, Brown, Shaven, Level, Keen, Straight, Smirk, 1},
          {Square, Tan, Quiff, Coffee, Stubble, Arched, Wide, Straight, Grin, 1}}},
        // kavir
        {{{Round, Olive, SweptBack, Brown, Goatee, Arched, Wide, Flat, Smirk, 0},
          {Oval, Tan, FlatTop, Coffee, Shaven, Gentle, Sleepy, Pointed, Calm, -1},
          {Square, Olive, Fringe, Brown, Trimmed, Bushy, Happy, Pointed, Smile, 1},
          {Round, Deep, Curtains, Black, Goatee, Raised, Sleepy, Pointed, Grin, -1},
          {Heart, Tan, Braids, Coffee, Trimmed, Level, Keen, Button, Smile, 0},
          {Round, Olive, Buzz, Blond, Strap, Gentle, Wide, Pointed, Smile, -1},
          {Broad, Deep, Parted, Black, Full, Gentle, Wide, Hooked, Determined, -1},
          {Long, Bronze, Crop, Black, Moustache, Bushy, Keen, Hooked, Grin, -1}}},
        // sarv
        {{{Round, Wheat, Fringe, Coffee, Strap, Arched, Keen, Button, Grin, 0},
          {Heart, Olive, Mohawk, Black, Full, Raised, Sleepy, Flat, Determined, 0},
          {Broad, Fair, Quiff, Coffee, Goatee, Stern, Sleepy, Hooked, Determined, 1},
          {Heart, Wheat, Crop, Black, Goatee, Bushy, Happy, Straight, Smile, 1},
          {Long, Rosy, Spikes, Brown, Handlebar, Arched, Keen, Pointed, Grin, 0},
          {Square, Olive, SweptBack, Black, Trimmed, Arched, Wink, Straight, Laugh, 0},
          {Long, Olive, Braids, Auburn, Full, Bushy, Wink, Straight, Smile, 1},
          {Oval, Fair, Curls, Auburn, Shaven, Gentle, Wide, Straight, Smile, 0}}},
        // mahtab
        {{{Oval, Fair, SweptBack, Black, Stubble, Raised, Keen, Pointed, Determined, 1},
          {Round, Olive, Receding, Coffee, Stubble, Stern, Keen, Hooked, Smirk, 1},
          {Round, Deep, Curls, Coffee, Strap, Stern, Sleepy, Button, Laugh, 0},
          {Oval, Wheat, Afro, Auburn, Moustache, Gentle, Keen, Button, Grin, -1},
          {Long, Rosy, Fringe, Brown, Full, Arched, Wide, Pointed, Calm, 0},
          {Oval, Fair, Curtains, Coffee, Trimmed, Stern, Wide, Straight, Smirk, 0},
          {Round, Fair, Mohawk, Black, Trimmed, Bushy, Sleepy, Pointed, Smile, 0},
          {Heart, Fair, Parted, Grey, Shaven, Level, Keen, Straight, Smirk, 1}}},
        // palang
        {{{Round, Wheat, Bun, Coffee, Trimmed, Gentle, Happy, Straight, Laugh, 1},
          {Broad, Bronze, Bald, Coffee, Full, Arched, Wide, Straight, Smirk, 1},
          {Long, Deep, SweptBack, Coffee, Trimmed, Stern, Wide, Hooked, Smile, 1},
          {Broad, Deep, Curls, Black, Shaven, Raised, Keen, Button, Grin, -1},
          {Square, Bronze, Fringe, Coffee, Shaven, Level, Sleepy, Flat, Smirk, 0},
          {Oval, Olive, Parted, Blond, Stubble, Stern, Wide, Button, Grin, 1},
          {Broad, Bronze, Quiff, Black, Moustache, Raised, Sleepy, Straight, Smile, 0},
          {Broad, Olive, Braids, Black, Strap, Stern, Keen, Flat, Determined, 0}}},
        // almas
        {{{Broad, Tan, Curtains, Black, Handlebar, Gentle, Wide, Button, Smile, 1},
          {Round, Fair, Mohawk, Coffee, Full, Level, Wide, Flat, Grin, -1},
          {Heart, Fair, Braids, Blond, Stubble, Level, Happy, Flat, Smile, 0},
          {Square, Olive, Spikes, Black, Moustache, Stern, Keen, Straight, Smile, 0},
          {Broad, Tan, Bun, Coffee, Strap, Level, Sleepy, Straight, Calm, 1},
          {Oval, Rosy, Crop, Brown, Strap, Gentle, Sleepy, Pointed, Grin, 0},
          {Square, Fair, Receding, Auburn, Handlebar, Bushy, Happy, Straight, Grin, -1},
          {Oval, Wheat, Quiff, Black, Shaven, Arched, Wink, Straight, Grin, 0}}},
        // toofan
        {{{Heart, Wheat, Buzz, Black, Stubble, Raised, Wide, Hooked, Calm, -1},
          {Oval, Rosy, Spikes, Coffee, Trimmed, Bushy, Keen, Flat, Smile, 1},
          {Square, Tan, FlatTop, Black, Full, Raised, Wide, Straight, Smile, -1},
          {Round, Tan, Parted, Black, Shaven, Bushy, Wide, Pointed, Laugh, 1},
          {Square, Fair, Curls, Brown, Stubble, Level, Keen, Button, Grin, 0},
          {Heart, Olive, Quiff, Brown, Strap, Arched, Wide, Pointed, Laugh, 0},
          {Oval, Olive, Curtains, Auburn, Strap, Raised, Wide, Straight, Determined, 0},
          {Round, Rosy, Crop, Auburn, Full, Bushy, Happy, Button, Laugh, -1}}},
        // neyzar
        {{{Square, Wheat, Receding, Grey, Moustache, Raised, Wide, Button, Smile, 1},
          {Square, Fair, Braids, Black, Trimmed, Gentle, Wide, Button, Calm, 0},
          {Broad, Fair, Spikes, Brown, Full, Stern, Wide, Straight, Laugh, 0},
          {Long, Rosy, Buzz, Coffee, Shaven, Gentle, Wide, Flat, Laugh, 0},
          {Long, Wheat, Parted, Blond, Trimmed, Raised, Wink, Pointed, Laugh, 0},
          {Oval, Wheat, SweptBack, Blond, Handlebar, Gentle, Keen, Flat, Laugh, -1},
          {Long, Rosy, Curls, Coffee, Moustache, Stern, Keen, Pointed, Grin, 0},
          {Long, Wheat, Curtains, Brown, Stubble, Raised, Sleepy, Pointed, Smirk, 0}}},
        // shabnam
        {{{Oval, Bronze, Curls, Grey, Goatee, Arched, Keen, Straight, Laugh, 0},
          {Oval, Deep, Bun, Black, Full, Stern, Sleepy, Hooked, Smirk, -1},
          {Round, Fair, Buzz, Black, Goatee, Arched, Keen, Button, Smile, 0},
          {Oval, Olive, Bald, Black, Strap, Gentle, Wide, Hooked, Laugh, -1},
          {Square, Olive, FlatTop, Brown, Moustache, Gentle, Wide, Button, Grin, -1},
          {Heart, Tan, Spikes, Coffee, Full, Gentle, Keen, Hooked, Smirk, 0},
          {Oval, Rosy, Parted, Coffee, Strap, Arched, Wink, Flat, Determined, 0},
          {Round, Bronze, Afro, Coffee, Moustache, Gentle, Wide, Flat, Laugh, -1}}},
    }};
    // clang-format on
    return faces[squad][place];
}

// Gives a view of the whole table, so a caller finds an avatar by indexing: 0 is "captain", 11 is
// "rookie". A new row needs the array's size raised as well; too many rows don't compile, while a
// size that is too large leaves a row at the end whose `Name` is null. Backgrounds are written as
// plain RGB with an alpha of zero, which does no harm where they become a `QColor`, since that
// constructor makes the colour opaque. The four rows with `Scarf` are all `Shaven`, because
// `DrawBeard` goes by the beard alone and would paint one under a scarf, too.
std::span<const AvatarFace> AvatarFaces()
{
    // clang-format off
    static constexpr std::array<AvatarFace, 12> faces{{
        {"captain", 0x2E86AB, {Square, Olive, Quiff, Black, Trimmed, Stern, Keen, Straight, Grin, 0}},
        {"keeper", 0x3DA35D, {Oval, Wheat, Scarf, Coffee, Shaven, Arched, Wide, Button, Smile, 1}},
        {"sweeper", 0xE07A3F, {Round, Rosy, Curls, Auburn, Full, Gentle, Happy, Button, Laugh, -1}},
        {"libero", 0x7B5EA7, {Long, Tan, Curtains, Black, Stubble, Raised, Sleepy, Hooked, Smirk, 1}},
        {"anchor", 0xC94C5B, {Broad, Bronze, Bald, Black, Full, Bushy, Wide, Flat, Grin, 0}},
        {"playmaker", 0xD9A441, {Heart, Olive, Scarf, Black, Shaven, Level, Keen, Straight, Smirk, -1}},
        {"winger", 0x27828A, {Heart, Wheat, Spikes, Blond, Shaven, Stern, Wide, Button, Grin, 0}},
        {"poacher", 0x4B6FB5, {Oval, Deep, Mohawk, Black, Goatee, Raised, Keen, Straight, Grin, 1}},
        {"striker", 0xE07A3F, {Round, Tan, Scarf, Black, Shaven, Gentle, Happy, Pointed, Laugh, 0}},
        {"joker", 0x3DA35D, {Round, Fair, Fringe, Brown, Shaven, Raised, Wink, Button, Laugh, -1}},
        {"veteran", 0x7B5EA7, {Long, Wheat, Receding, Grey, Handlebar, Bushy, Keen, Hooked, Grin, 0}},
        {"rookie", 0xC94C5B, {Oval, Rosy, Scarf, Auburn, Shaven, Arched, Wink, Button, Grin, 1}},
    }};
    // clang-format on
    return faces;
}

}

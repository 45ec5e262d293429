#pragma once

#include <QtGlobal>

/// The traits of faces. The drawing of each stands in a table, at the place of its value.
namespace LocalServer {

enum class EHead
{
    Oval,
    Square,
    Round,
    Long,
    Heart,
    Broad
};
enum class ESkin
{
    Fair,
    Rosy,
    Wheat,
    Olive,
    Tan,
    Bronze,
    Deep
};
enum class EHair
{
    Crop,
    Parted,
    Quiff,
    Spikes,
    Curls,
    Afro,
    Buzz,
    Bald,
    SweptBack,
    Bun,
    Fringe,
    Mohawk,
    FlatTop,
    Curtains,
    Braids,
    Receding,
    /// What shows of it below a headscarf.
    Scarf,
};
enum class EHairColour
{
    Black,
    Coffee,
    Brown,
    Auburn,
    Blond,
    Grey,
    White
};
enum class EBeard
{
    Shaven,
    Stubble,
    Trimmed,
    Full,
    Goatee,
    Moustache,
    Handlebar,
    Strap
};
enum class EBrows
{
    Level,
    Arched,
    Bushy,
    Stern,
    Raised,
    Gentle
};
enum class EEyes
{
    Wide,
    Keen,
    Happy,
    Sleepy,
    Wink
};
enum class ENose
{
    Button,
    Straight,
    Hooked,
    Flat,
    Pointed
};
enum class EMouth
{
    Smile,
    Grin,
    Laugh,
    Smirk,
    Calm,
    Determined
};

/// By what one knows a face again.
struct Look
{
    EHead Head{};
    ESkin Skin{};
    EHair Hair{};
    EHairColour HairColour{};
    EBeard Beard{};
    EBrows Brows{};
    EEyes Eyes{};
    ENose Nose{};
    EMouth Mouth{};
    /// To which side he looks: -1 is left, 0 at us, 1 right.
    int Turn = 0;

    bool IsWoman() const { return Hair == EHair::Scarf; }

    /// Settles what nobody has chosen: a number below the count that follows from all the rest.
    int Whim(int count) const
    {
        return (int(Skin) * 3 + int(Hair) + int(Brows) * 2 + int(Nose) + int(Mouth) * 5) % count;
    }
};

}

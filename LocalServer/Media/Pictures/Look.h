#pragma once

#include <QtGlobal>

/// The traits of faces. Each enumeration has a table with its drawings, in the same order.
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
    /// The hair that shows below a headscarf.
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

/// The traits of one face.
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

    /// A number below `count` for a detail that isn't a trait, such as the colour of the eyes. It follows
    /// from the traits, so a face always looks the same.
    int PickDetail(int count) const
    {
        return (int(Skin) * 3 + int(Hair) + int(Brows) * 2 + int(Nose) + int(Mouth) * 5) % count;
    }
};

}

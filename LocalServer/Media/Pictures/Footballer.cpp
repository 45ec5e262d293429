/*
 * Puts together the people in the pictures and paints them from a body and a head. `OnCard` reads
 * fixed tables, `Any` rolls every trait, and `Official` starts from `Any` and then replaces hair,
 * club, outfit and pose. Each returns a `Person` that only points to its club, so the club must
 * outlive it. `DrawFootballer` paints the body first and the head over it, and `DrawAvatar`
 * enlarges the same drawing before a glowing background.
 */
#include "Media/Pictures/Footballer.h"

#include "Catalogue/Squads.h"
#include "Media/Pictures/Cast.h"
#include "Media/Pictures/Head.h"

#include <set>

namespace LocalServer {

// Card ids start at 1 and run through the squads in order. With squads of 8, id 8 is place 7 of
// squad 0, its star, and id 9 is place 0 of squad 1, its goalkeeper. The id isn't checked, so one
// outside the squads would index past the tables.
Person Person::OnCard(int id)
{
    static constexpr int squadSize = std::tuple_size_v<decltype(Squad::Footballers)>;
    static constexpr std::array poses{EPose::ArmsDown, EPose::ArmsCrossed, EPose::ThumbUp};
    const int squad = (id - 1) / squadSize;
    const int place = (id - 1) % squadSize;
    const LocalServer::Club& club = Club::Named(Squads()[squad].Club);
    const bool isKeeper = place == 0;
    const bool isStar = place == squadSize - 1;
    // Poses go round with the id: 3 gives `ArmsDown`, 4 `ArmsCrossed`, 5 `ThumbUp`. Goalkeepers
    // hold the ball instead.
    return {&club, FaceOf(squad, place), isKeeper ? EPose::BallInHands : poses[id % poses.size()],
            isKeeper ? EOutfit::Keeper : EOutfit::Player, isStar ? club.DrawKeepsake : nullptr};
}

Person Person::Any(Choice choice)
{
    LocalServer::Look look;
    // Rolls a value from 0 up to and including `last`, so each enum must count up from 0 without
    // gaps. Enumerators after `last` aren't rolled: with `Receding` as the last hair, `Scarf`
    // stays out. Reordering these calls changes everybody made from a name.
    const auto choose = [&](auto& trait, auto last) { trait = decltype(last)(choice.Below(int(last) + 1)); };
    choose(look.Head, EHead::Broad);
    choose(look.Skin, ESkin::Bronze);
    choose(look.Hair, EHair::Receding);
    choose(look.HairColour, EHairColour::Blond);
    choose(look.Beard, EBeard::Strap);
    choose(look.Brows, EBrows::Gentle);
    choose(look.Eyes, EEyes::Wink);
    choose(look.Nose, ENose::Pointed);
    choose(look.Mouth, EMouth::Determined);
    look.Turn = choice.Below(3) - 1;
    return {&Club::Any(choice), look, EPose::ArmsDown};
}

// Seeds with the full name, so a person looks the same in each picture. The first name, the text
// before the first space, decides whether the person wears a scarf.
Person Person::Official(const QString& name, const LocalServer::Club& club, EOutfit outfit)
{
    static const std::set<QString> women{"پروانه", "مهشید", "روشنک", "گلناز",  "آذین", "نگار", "صفورا",
                                         "مرجان",  "لیلا",  "یلدا",  "فرزانه", "ژاله", "شهین", "هما"};
    using enum EHair;
    using enum EHairColour;
    Choice choice(name);
    // `Any` gets a copy, so the picks below begin again at the first number of the name's
    // sequence.
    Person person = Any(choice);
    LocalServer::Look& look = person.Look;
    look.Hair = choice.Of(std::array{Crop, Parted, Quiff, Curls, Bald, SweptBack, Receding});
    // `Grey` stands twice to make it twice as likely, 2 in 6.
    look.HairColour = choice.Of(std::array{Black, Coffee, Brown, Grey, Grey, White});
    if (women.contains(name.section(' ', 0, 0))) {
        look.Hair = Scarf;
        look.HairColour = choice.Of(std::array{Black, Coffee, Brown, Auburn});
        // Clears the beard that `Any` may have rolled, as `DrawBeard` doesn't look at the hair.
        look.Beard = EBeard::Shaven;
    }
    person.Club = &club;
    person.Outfit = outfit;
    person.Pose = choice.Of(std::array{EPose::ArmsDown, EPose::ArmsCrossed, EPose::ThumbUp});
    return person;
}

void DrawFootballer(QPainter& painter, const Person& person)
{
    // The width of the body for each `EHead`: people with narrow faces are slim.
    static constexpr std::array builds{0.97, 1.02, 1.0, 0.92, 0.93, 1.03};
    // The body is drawn around x = 0, so it moves to the middle of the 100 wide picture. Only its
    // width is scaled: at most 94 * 1.03, about 97, which still fits.
    painter.save();
    painter.translate(50, 4);
    painter.scale(builds[int(person.Look.Head)], 1);
    DrawBody(painter, *person.Club, person.Look, person.Pose, person.Outfit);
    painter.restore();

    painter.save();
    painter.translate(50, 42);
    // Turns around the head's own origin because the move comes first. The keepsake is drawn under
    // the same transform, so it tilts and grows with the head.
    painter.rotate(3 * person.Look.Turn);
    painter.scale(1.1, 1.1);
    DrawHead(painter, person.Look);
    if (person.DrawKeepsake) person.DrawKeepsake(painter);
    painter.restore();
}

void DrawAvatar(QPainter& painter, const Person& person, const QColor& background)
{
    QRadialGradient glow(50, 40, 75);
    glow.setColorAt(0, background.lighter(135));
    glow.setColorAt(1, background.darker(150));
    painter.fillRect(QRectF(0, 0, 100, 100), glow);
    // Enlarges around the middle: x = 50 stays at 50 * 1.25 - 12.5 = 50, and the head's origin
    // comes to y = 42 * 1.25 + 4 = 56.5. Of the figure, only what lies above y = 76.8 falls into
    // the square. The transform isn't undone here.
    painter.translate(-12.5, 4);
    painter.scale(1.25, 1.25);
    DrawFootballer(painter, person);
}

}

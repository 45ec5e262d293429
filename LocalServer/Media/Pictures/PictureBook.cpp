/*
 * Turns an address into a function that draws and encodes its picture. Find looks among the
 * printed pictures by the whole address, then among the chapters by the start of the address, and
 * hands the rest of it to the chapter's drawing function as a name. Print gives that function a
 * painter scaled so that the picture is 100 wide, whatever its size in pixels. The functions
 * returned by Find refer to entries of the two tables, so these must outlive them.
 */
#include "Media/Pictures/PictureBook.h"

#include "Catalogue/Catalogue.h"
#include "Media/Pictures/Cast.h"
#include "Media/Pictures/Footballer.h"
#include "Media/Pictures/Poster.h"
#include "Media/Pictures/Printed/CardBack.h"
#include "Media/Pictures/Printed/PrintedPictures.h"

#include <QBuffer>
#include <QImage>

#include <vector>

namespace LocalServer::PictureBook {

namespace {

void DrawClub(QPainter& painter, const QString& name) { DrawCrest(painter, Club::Named(name)); }

void DrawFigure(QPainter& painter, const QString& name)
{
    // A name that is not a number becomes 0. Where no card is found, the name itself chooses the
    // person, so there is still a figure to draw.
    const auto* card = Catalogue::FindCard(name.toInt());
    DrawFootballer(painter, card ? Person::OnCard(card->Id) : Person::Any(Choice(name)));
}

void DrawAvatarNamed(QPainter& painter, const QString& name)
{
    // The name chooses a whole person first. A listed face then replaces the look and the
    // background, but the club stays as chosen. An unlisted name keeps the chosen look, on the
    // colour of the club's trim.
    Person person = Person::Any(Choice(name));
    QColor background(person.Club->Trim);
    const auto face = std::ranges::find(AvatarFaces(), name, &AvatarFace::Name);
    if (face != AvatarFaces().end()) {
        person.Look = face->Look;
        background = QColor(face->Background);
    }
    DrawAvatar(painter, person, background);
}

QStringList AvatarNames()
{
    QStringList names;
    for (const AvatarFace& face : AvatarFaces()) names += face.Name;
    return names;
}

// Gives a poster the signature that Chapter::Draw needs. The poster is a template argument because
// a plain function pointer cannot carry it along.
template <void (*DrawPoster)(QPainter& painter, Choice choice)>
void DrawChosen(QPainter& painter, const QString& name)
{
    DrawPoster(painter, Choice(name));
}

// Posters are 100 wide and 56.25 high.

/// The middle of a poster, 100 wide and 34.8 high.
template <void (*DrawPoster)(QPainter& painter, Choice choice)>
void DrawStrip(QPainter& painter, const QString& name)
{
    // Moves the poster up by 10.725, so that equal parts are cut off above and below.
    painter.translate(0, (34.8 - 56.25) / 2);
    DrawPoster(painter, Choice(name));
}

/// The square in the middle of a poster.
template <void (*DrawPoster)(QPainter& painter, Choice choice)>
void DrawThumbnail(QPainter& painter, const QString& name)
{
    // The scale comes first, so the shift counts in the poster's own units: 21.875 are cut off on
    // either side. At 540 pixels a unit is 9.6 pixels, as on a poster 960 wide.
    painter.scale(100 / 56.25, 100 / 56.25);
    painter.translate((56.25 - 100) / 2, 0);
    DrawPoster(painter, Choice(name));
}

// A hyphen parts the codes, so a code must not contain one.
void DrawCodes(QPainter& painter, const QString& name) { DrawCodesPoster(painter, name.split('-')); }

void DrawCode(QPainter& painter, const QString& name) { DrawCodedCardBack(painter, name); }

QStringList CardIds()
{
    QStringList ids;
    for (const auto& card : Catalogue::Cards()) ids += QString::number(card.Id);
    return ids;
}

// A family of pictures that share a size and a drawing function. Folder is simply the start of the
// address and need not end with a slash. Names serves Addresses alone: Find accepts other names
// too.
struct Chapter
{
    QString Folder;
    QSize Size;
    void (*Draw)(QPainter& painter, const QString& name);
    QStringList Names;
};

const QStringList Offers{"starter", "arena", "golden"};

// Built once, at the first call, which is also when the card ids are read from the catalogue. No
// folder is the beginning of another, so the order of the chapters does not affect what Find
// returns.
const std::vector<Chapter>& Chapters()
{
    static const std::vector<Chapter> chapters{
        {"avatars/", {384, 384}, &DrawAvatarNamed, AvatarNames()},
        {"clubs/",
         {384, 384},
         &DrawClub,
         {"simorgh", "tondar", "damavand", "aftab", "kavir", "sarv", "mahtab", "palang", "almas", "toofan",
          "neyzar", "shabnam"}},
        {"news/cards/", {960, 540}, &DrawChosen<&DrawCardsPoster>, {"free-codes"}},
        {"news/codes/", {960, 540}, &DrawCodes, {}},
        {"printed-codes/", {750, 1050}, &DrawCode, {}},
        {"news/packs/", {960, 540}, &DrawChosen<&DrawPackPoster>, {"first-packs"}},
        {"news/team/", {960, 540}, &DrawChosen<&DrawTeamPoster>, {"friends"}},
        {"news/thumbnails/cards/", {540, 540}, &DrawThumbnail<&DrawCardsPoster>, {"free-codes"}},
        {"news/thumbnails/packs/", {540, 540}, &DrawThumbnail<&DrawPackPoster>, {"first-packs"}},
        {"news/thumbnails/team/", {540, 540}, &DrawThumbnail<&DrawTeamPoster>, {"friends"}},
        {"contests/",
         {960, 334},
         &DrawStrip<&DrawTeamPoster>,
         {"show-1", "show-2", "show-3", "show-4", "show-season", "world-cup-1", "world-cup-2", "world-cup-3",
          "world-cup-4", "world-cup-season"}},
        {"campaigns/films/", {960, 540}, &DrawChosen<&DrawFilmPoster>, {"week"}},
        {"campaigns/shop/", {960, 540}, &DrawChosen<&DrawPackPoster>, {"packs"}},
        {"lottery-banner-", {960, 540}, &DrawChosen<&DrawTicketPoster>, {"fallback", "half-hour"}},
        {"lottery-thumbnail-", {540, 540}, &DrawThumbnail<&DrawTicketPoster>, {"half-hour"}},
        {"offers/backgrounds/", {720, 1280}, &DrawChosen<&DrawOfferBackground>, Offers},
        {"offers/figures/", {700, 980}, &DrawChosen<&DrawOfferFigure>, Offers},
        {"digital-figures/", {700, 980}, &DrawFigure, CardIds()},
        {"digital-figures-mini/", {250, 350}, &DrawFigure, CardIds()},
    };
    return chapters;
}

const QString Extension = ".png";

}

/// All pictures are drawn 100 wide.
template <class Draw>
static QByteArray Print(QSize size, const char* format, Draw draw)
{
    QImage image(size, QImage::Format_ARGB32_Premultiplied);
    // A new QImage holds arbitrary memory, which would show wherever nothing is drawn.
    image.fill(Qt::transparent);
    QPainter painter(&image);
    painter.setRenderHint(QPainter::Antialiasing);
    // Both axes use the width, so the height in units follows from the shape: 960 by 540 pixels
    // gives 56.25, and 750 by 1050 gives 140.
    painter.scale(size.width() / 100.0, size.width() / 100.0);
    draw(painter);
    painter.end();

    // A lightly packed PNG is made in half the time, and hardly larger.
    QBuffer file;
    // For a JPEG, 85 is the quality; a PNG loses nothing by it.
    image.save(&file, format, 85);
    return file.data();
}

std::function<QByteArray()> Find(const QString& address)
{
    const auto printed = PrintedPictures().find(address);
    if (printed != PrintedPictures().end())
        return [&picture = printed->second, format = address.endsWith(Extension) ? "PNG" : "JPEG"] {
            return Print(picture.Size, format, picture.Draw);
        };

    for (const Chapter& chapter : Chapters()) {
        if (!address.startsWith(chapter.Folder) || !address.endsWith(Extension)) continue;
        // For "clubs/simorgh.png" this drops 6 characters in front and 4 behind, which leaves
        // "simorgh". With an empty name the search goes on and ends without a function.
        const QString name = address.sliced(chapter.Folder.size()).chopped(Extension.size());
        // The name is local and must be copied, while the chapter lives in a static list and can
        // be referred to.
        if (!name.isEmpty())
            return [&chapter, name] {
                return Print(chapter.Size, "PNG", [&](QPainter& painter) { chapter.Draw(painter, name); });
            };
    }
    return {};
}

QStringList Addresses()
{
    QStringList addresses;
    // Chapters without names add nothing here, so pictures with codes can be found but are not
    // listed.
    for (const Chapter& chapter : Chapters())
        for (const QString& name : chapter.Names) addresses += chapter.Folder + name + Extension;
    for (const auto& [address, picture] : PrintedPictures()) addresses += address;
    return addresses;
}

}

#include "Media/Pictures/PictureBook.h"

#include "Catalogue/Catalogue.h"
#include "Media/Pictures/Footballer.h"
#include "Media/Pictures/Poster.h"

#include <QBuffer>
#include <QImage>

namespace LocalServer::PictureBook {

namespace {

void DrawClub(QPainter& painter, const QString& name) { DrawCrest(painter, Club::Named(name)); }

void DrawFigure(QPainter& painter, const QString& name)
{
    const auto* card = Catalogue::FindCard(name.toInt());
    DrawFootballer(painter, card ? Sitter::OnCard(card->Id) : Sitter::Any(Choice(name)));
}

void DrawAnyAvatar(QPainter& painter, const QString& name)
{
    static constexpr std::array<QRgb, 6> backgrounds{0x2E86AB, 0x3DA35D, 0xE07A3F,
                                                     0x7B5EA7, 0xC94C5B, 0x27828A};
    Choice choice(name);
    const QColor background(choice.Of(backgrounds));
    DrawAvatar(painter, Sitter::Any(choice), background);
}

template <void (*DrawPoster)(QPainter& painter, Choice choice)>
void DrawNews(QPainter& painter, const QString& name)
{
    DrawPoster(painter, Choice(name));
}

QStringList CardIds()
{
    QStringList ids;
    for (const auto& card : Catalogue::Cards()) ids += QString::number(card.Id);
    return ids;
}

struct Chapter
{
    QString Folder;
    QSize Size;
    void (*Draw)(QPainter& painter, const QString& name);
    QStringList Names;
};

const std::array<Chapter, 7>& Chapters()
{
    static const std::array<Chapter, 7> chapters{{
        {"avatars/",
         {384, 384},
         &DrawAnyAvatar,
         {"captain", "keeper", "sweeper", "libero", "anchor", "playmaker", "winger", "poacher", "striker",
          "joker", "veteran", "rookie"}},
        {"clubs/",
         {384, 384},
         &DrawClub,
         {"simorgh", "tondar", "damavand", "aftab", "kavir", "sarv", "mahtab", "palang", "almas", "toofan",
          "neyzar", "shabnam"}},
        {"news/cards/", {960, 540}, &DrawNews<&DrawCardsPoster>, {"free-codes"}},
        {"news/packs/", {960, 540}, &DrawNews<&DrawPackPoster>, {"first-packs"}},
        {"news/team/", {960, 540}, &DrawNews<&DrawTeamPoster>, {"friends"}},
        {"digital-figures/", {700, 980}, &DrawFigure, CardIds()},
        {"digital-figures-mini/", {250, 350}, &DrawFigure, CardIds()},
    }};
    return chapters;
}

const QString Extension = ".png";

}

static QByteArray Print(const Chapter& chapter, const QString& name)
{
    QImage image(chapter.Size, QImage::Format_ARGB32_Premultiplied);
    image.fill(Qt::transparent);
    QPainter painter(&image);
    painter.setRenderHint(QPainter::Antialiasing);
    painter.scale(image.width() / 100.0, image.width() / 100.0);
    chapter.Draw(painter, name);
    painter.end();

    QBuffer png;
    // Packed lightly: twice as fast, and hardly larger.
    image.save(&png, "PNG", 80);
    return png.data();
}

QByteArray Draw(const QString& address)
{
    for (const Chapter& chapter : Chapters()) {
        if (!address.startsWith(chapter.Folder) || !address.endsWith(Extension)) continue;
        const QString name = address.sliced(chapter.Folder.size()).chopped(Extension.size());
        if (!name.isEmpty()) return Print(chapter, name);
    }
    return {};
}

QStringList Addresses()
{
    QStringList addresses;
    for (const Chapter& chapter : Chapters())
        for (const QString& name : chapter.Names) addresses += chapter.Folder + name + Extension;
    return addresses;
}

}

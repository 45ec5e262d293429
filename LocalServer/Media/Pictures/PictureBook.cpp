#include "Media/Pictures/PictureBook.h"

#include "Media/Pictures/Crest.h"
#include "Media/Pictures/Footballer.h"
#include "Media/Pictures/Poster.h"

#include <QBuffer>
#include <QImage>

namespace LocalServer::PictureBook {

namespace {

struct Chapter
{
    QString Folder;
    QSize Size;
    void (*Draw)(QPainter& painter, Choice choice);
    QStringList Names;
};

const std::array Chapters{
    Chapter{"avatars/",
            {384, 384},
            &DrawAvatar,
            {"captain", "keeper", "sweeper", "libero", "anchor", "playmaker", "winger", "poacher", "striker",
             "joker", "veteran", "rookie"}},
    Chapter{"clubs/",
            {384, 384},
            &DrawCrest,
            {"simorgh", "tondar", "damavand", "aftab", "kavir", "sarv", "mahtab", "palang", "almas", "toofan",
             "neyzar", "shabnam"}},
    Chapter{"news/cards/", {960, 540}, &DrawCardsPoster, {"free-codes"}},
    Chapter{"news/packs/", {960, 540}, &DrawPackPoster, {"first-packs"}},
    Chapter{"news/team/", {960, 540}, &DrawTeamPoster, {"friends"}},
    Chapter{"digital-figures/", {700, 980}, &DrawFootballer, {}},
    Chapter{"digital-figures-mini/", {250, 350}, &DrawFootballer, {}},
};

const QString Extension = ".png";

}

static QByteArray Print(const Chapter& chapter, const QString& name)
{
    QImage image(chapter.Size, QImage::Format_ARGB32_Premultiplied);
    image.fill(Qt::transparent);
    QPainter painter(&image);
    painter.setRenderHint(QPainter::Antialiasing);
    painter.scale(image.width() / 100.0, image.width() / 100.0);
    chapter.Draw(painter, Choice(name));
    painter.end();

    QBuffer png;
    image.save(&png, "PNG");
    return png.data();
}

QByteArray Draw(const QString& address)
{
    for (const Chapter& chapter : Chapters) {
        if (!address.startsWith(chapter.Folder) || !address.endsWith(Extension)) continue;
        const QString name = address.sliced(chapter.Folder.size()).chopped(Extension.size());
        if (!name.isEmpty()) return Print(chapter, name);
    }
    return {};
}

QStringList Addresses()
{
    QStringList addresses;
    for (const Chapter& chapter : Chapters)
        for (const QString& name : chapter.Names) addresses += chapter.Folder + name + Extension;
    return addresses;
}

}

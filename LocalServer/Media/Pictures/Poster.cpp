#include "Media/Pictures/Poster.h"

#include "Media/Pictures/Footballer.h"
#include "Media/Pictures/Livery.h"

#include <QPainterPath>

namespace LocalServer {

static void DrawBackground(QPainter& painter, const Livery& livery)
{
    const QRectF whole(0, 0, 100, 100);
    QPainterPath shape;
    shape.addRect(whole);
    livery.Fill(painter, shape);

    QRadialGradient night(50, 18, 70);
    QColor dark = livery.Dark;
    dark.setAlphaF(0.35f);
    night.setColorAt(0, dark);
    dark.setAlphaF(0.95f);
    night.setColorAt(1, dark);
    painter.fillRect(whole, night);
}

void DrawPoster(QPainter& painter, Choice choice)
{
    struct Place
    {
        double Left;
        double Top;
        double Scale;
        std::array<const char*, 4> Players;
    };
    // The one in the middle stands in front.
    static constexpr std::array Places{
        Place{10, 14, 0.38, {"keeper", "sweeper", "libero", "anchor"}},
        Place{52, 14, 0.38, {"winger", "poacher", "striker", "joker"}},
        Place{26, 5, 0.48, {"captain", "playmaker", "veteran", "rookie"}},
    };
    DrawBackground(painter, Livery::Choose(choice));
    for (const Place& place : Places) {
        painter.save();
        painter.translate(place.Left, place.Top);
        painter.scale(place.Scale, place.Scale);
        DrawFootballer(painter, Choice(choice.Of(place.Players)));
        painter.restore();
    }
}

}

#pragma once

#include <QImage>
#include <QMatrix4x4>
#include <QPainter>
#include <QPixmap>
#include <QPolygonF>

#include <array>
#include <cmath>
#include <random>

namespace OlvexApp {

/// A photo of a printed card. `Middle` is the card's place in centimetres from the lens: to the right, down
/// and away. `Angles` turn the card about these axes, in degrees.
struct CardShot
{
    QVector3D Middle{0, 0, 20};
    QVector3D Angles{};
    /// 1 is sharp.
    double Blur = 1.5;
    /// From -1, dusk, to 1, the sun.
    double Light = 0;
    /// A finger holds the card at a corner.
    bool HasFinger = false;

    static constexpr QSize Size{720, 1280};

    /// Where a point of the card is in the picture. `point` is in centimetres from the card's middle.
    QPointF PlaceOf(QPointF point) const
    {
        QMatrix4x4 card;
        card.translate(Middle);
        card.rotate(QQuaternion::fromEulerAngles(Angles));
        const QVector3D place = card.map(QVector3D(float(point.x()), float(point.y()), 0));
        const double nearness = 0.75 * Size.height() / double(place.z());
        return {Size.width() / 2. + nearness * double(place.x()),
                Size.height() / 2. + nearness * double(place.y())};
    }

    /// From the upper left one clockwise.
    QPolygonF Corners(QSizeF card = {6.3, 8.82}) const
    {
        const double x = card.width() / 2;
        const double y = card.height() / 2;
        return {{PlaceOf({-x, -y}), PlaceOf({x, -y}), PlaceOf({x, y}), PlaceOf({-x, y})}};
    }

    /// Takes the photo on a wooden table, with the noise of a small sensor. Without a card, it shows only the
    /// table.
    QImage Take(const QImage& card) const
    {
        QImage picture(Size, QImage::Format_RGB32);
        QPainter painter(&picture);
        painter.setRenderHints(QPainter::SmoothPixmapTransform | QPainter::Antialiasing);
        std::mt19937 random(12);
        for (int x = 0; x < Size.width();) {
            const int width = 6 + int(random() % 30);
            const int shade = int(random() % 26);
            painter.fillRect(x, 0, width, Size.height(), QColor(118 + shade, 82 + shade, 52 + shade / 2));
            x += width;
        }
        if (!card.isNull()) DrawCard(painter, card);
        if (Light != 0) {
            QLinearGradient light(0, 0, Size.width(), Size.height());
            light.setColorAt(0, Light > 0 ? QColor(255, 250, 225, int(130 * Light))
                                          : QColor(0, 0, 20, int(-60 * Light)));
            light.setColorAt(1, QColor(0, 0, 20, int(90 - 60 * Light)));
            painter.fillRect(picture.rect(), light);
        }
        painter.end();
        picture = Blurred(picture);
        QPainter noise(&picture);
        AddNoise(noise);
        noise.end();
        return picture;
    }

private:
    void DrawCard(QPainter& painter, const QImage& card) const
    {
        const bool isWide = card.width() > card.height();
        const QPolygonF corners = Corners(isWide ? QSizeF(8.82, 6.3) : QSizeF(6.3, 8.82));
        // Reduced to about the size in the picture, to avoid aliasing.
        const QImage small =
            card.scaledToWidth(int(1.1 * QLineF(corners[0], corners[1]).length()), Qt::SmoothTransformation);
        QTransform place;
        QTransform::quadToQuad(QPolygonF(QRectF(small.rect())).first(4), corners, place);
        painter.setTransform(place);
        painter.drawImage(0, 0, small);
        painter.resetTransform();
        if (!HasFinger) return;
        const double width = 0.3 * QLineF(corners[0], corners[1]).length();
        painter.setPen(QPen(QColor(0xD9A07A), width, Qt::SolidLine, Qt::RoundCap));
        painter.drawLine(corners[2] + (corners[0] - corners[2]) * 0.12, corners[2] + QPointF(2, 1) * width);
    }

    QImage Blurred(const QImage& picture) const
    {
        return picture.scaled(Size / Blur, Qt::IgnoreAspectRatio, Qt::SmoothTransformation)
            .scaled(Size, Qt::IgnoreAspectRatio, Qt::SmoothTransformation);
    }

    /// Grains that lighten the picture, and grains that darken it.
    static void AddNoise(QPainter& painter)
    {
        static const std::array grains{Grains(0), Grains(255)};
        for (const QImage& grain : grains)
            painter.drawTiledPixmap(QRect({}, Size), QPixmap::fromImage(grain));
    }
    static QImage Grains(int colour)
    {
        std::mt19937 random(colour + 1);
        QImage grains(211, 197, QImage::Format_ARGB32);
        for (int y = 0; y < grains.height(); ++y)
            for (int x = 0; x < grains.width(); ++x)
                grains.setPixelColor(x, y, QColor(colour, colour, colour, int(random() % 14)));
        return grains;
    }
};

}

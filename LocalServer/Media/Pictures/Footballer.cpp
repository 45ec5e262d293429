#include "Media/Pictures/Footballer.h"

#include "Media/Pictures/Livery.h"

#include <QPainterPath>

namespace LocalServer {

namespace {

struct Complexion
{
    QRgb Skin;
    QRgb Hair;
};

constexpr std::array<Complexion, 9> Complexions{{
    {0xF3C9A5, 0x7A4B24},
    {0xF3C9A5, 0x2B1B12},
    {0xE8B58A, 0x4A2E1A},
    {0xE8B58A, 0x17120F},
    {0xD89B6C, 0x2B1B12},
    {0xD89B6C, 0x17120F},
    {0xB97A4C, 0x1E1510},
    {0x8D5633, 0x17120F},
    {0x5F3820, 0x100C0A},
}};

/// The outline of a face with its chin at (50, 62).
QPainterPath Face()
{
    QPainterPath path({33, 34});
    path.cubicTo(33, 12, 67, 12, 67, 34);
    path.cubicTo(67, 50, 62, 62, 50, 62);
    path.cubicTo(38, 62, 33, 50, 33, 34);
    return path;
}

QPainterPath Shirt()
{
    QPainterPath path({38, 69});
    path.cubicTo(28, 73, 14, 75, 9, 88);
    path.cubicTo(4, 102, 3, 122, 3, 140);
    path.lineTo(97, 140);
    path.cubicTo(97, 122, 96, 102, 91, 88);
    path.cubicTo(86, 75, 72, 73, 62, 69);
    path.cubicTo(58, 77, 42, 77, 38, 69);
    return path;
}

QPainterPath Cropped()
{
    QPainterPath path({32, 36});
    path.cubicTo(29, 8, 71, 8, 68, 36);
    path.cubicTo(66, 30, 65, 27, 63, 25);
    path.cubicTo(55, 21, 45, 21, 37, 25);
    path.cubicTo(35, 27, 34, 30, 32, 36);
    return path;
}

QPainterPath Parted()
{
    QPainterPath path({32, 37});
    path.cubicTo(26, 14, 42, 5, 56, 9);
    path.cubicTo(70, 10, 72, 24, 68, 37);
    path.cubicTo(67, 30, 66, 28, 63, 27);
    path.cubicTo(53, 27, 45, 24, 41, 19);
    path.cubicTo(41, 25, 35, 27, 32, 37);
    return path;
}

QPainterPath Quiff()
{
    QPainterPath path({33, 35});
    path.cubicTo(31, 26, 32, 20, 36, 17);
    path.cubicTo(36, 4, 60, 0, 68, 9);
    path.cubicTo(66, 12, 66, 13, 66, 15);
    path.cubicTo(69, 21, 69, 28, 67, 35);
    path.cubicTo(66, 29, 65, 25, 61, 22);
    path.cubicTo(52, 24, 44, 23, 39, 22);
    path.cubicTo(35, 25, 34, 29, 33, 35);
    return path;
}

QPainterPath Curls()
{
    QPainterPath path;
    path.setFillRule(Qt::WindingFill);
    for (const QPointF& curl : {QPointF(34, 29),
                                {33, 22},
                                {38, 16},
                                {45, 12},
                                {53, 11},
                                {60, 14},
                                {66, 20},
                                {67, 28},
                                {42, 20},
                                {50, 18},
                                {58, 20}})
        path.addEllipse(curl, 6, 6);
    return path;
}

QPainterPath NoHair() { return {}; }

QPainterPath FullBeard()
{
    QPainterPath path({33, 39});
    path.cubicTo(34, 52, 38, 64, 50, 65);
    path.cubicTo(62, 64, 66, 52, 67, 39);
    path.cubicTo(65, 46, 61, 47, 57, 46);
    path.cubicTo(53, 45, 47, 45, 43, 46);
    path.cubicTo(39, 47, 35, 46, 33, 39);
    return path;
}

QPainterPath Moustache()
{
    QPainterPath path({42, 50});
    path.cubicTo(44, 45, 48, 45, 50, 46);
    path.cubicTo(52, 45, 56, 45, 58, 50);
    path.cubicTo(54, 48, 46, 48, 42, 50);
    return path;
}

void DrawBody(QPainter& painter, const QColor& skin, const Livery& livery)
{
    QPainterPath neck;
    neck.addRoundedRect(QRectF(41, 50, 18, 28), 7, 7);
    painter.fillPath(neck, skin.darker(118));

    const QPainterPath shirt = Shirt();
    painter.save();
    painter.translate(0, 55);
    livery.Fill(painter, shirt.translated(0, -55));
    painter.restore();

    QLinearGradient shade(0, 70, 0, 140);
    shade.setColorAt(0, QColor(255, 255, 255, 40));
    shade.setColorAt(1, QColor(0, 0, 0, 90));
    painter.fillPath(shirt, shade);

    painter.setPen(QPen(QColor(0, 0, 0, 70), 1.4, Qt::SolidLine, Qt::RoundCap));
    painter.drawLine(QPointF(21, 103), QPointF(19, 140));
    painter.drawLine(QPointF(79, 103), QPointF(81, 140));

    QPainterPath collar({37, 69});
    collar.cubicTo(42, 79, 58, 79, 63, 69);
    painter.strokePath(collar, QPen(livery.Dark, 3.4, Qt::SolidLine, Qt::RoundCap));
}

void DrawFace(QPainter& painter, const QColor& skin, const QColor& hair)
{
    painter.setPen(Qt::NoPen);
    painter.setBrush(skin.darker(108));
    painter.drawEllipse(QPointF(33, 38), 3.4, 5);
    painter.drawEllipse(QPointF(67, 38), 3.4, 5);

    QLinearGradient light(34, 0, 68, 0);
    light.setColorAt(0, skin.lighter(106));
    light.setColorAt(1, skin.darker(110));
    painter.fillPath(Face(), light);

    for (const int x : {42, 58}) {
        painter.setPen(Qt::NoPen);
        painter.setBrush(Qt::white);
        painter.drawEllipse(QPointF(x, 37), 3, 2.1);
        painter.setBrush(QColor(0x22, 0x18, 0x14));
        painter.drawEllipse(QPointF(x, 37), 1.7, 1.9);
        painter.setPen(QPen(hair, 1.8, Qt::SolidLine, Qt::RoundCap));
        painter.drawLine(QPointF(x - 4, 32.6), QPointF(x + 4, 32.6));
    }
    painter.setPen(QPen(skin.darker(140), 1.3, Qt::SolidLine, Qt::RoundCap));
    painter.drawLine(QPointF(48.5, 44.5), QPointF(51.5, 44.5));
}

void DrawMouth(QPainter& painter, const QColor& skin)
{
    QPainterPath smile({45.5, 52});
    smile.cubicTo(48, 54, 52, 54, 54.5, 52);
    painter.strokePath(smile, QPen(skin.darker(190), 1.4, Qt::SolidLine, Qt::RoundCap));
}

}

void DrawFootballer(QPainter& painter, Choice choice)
{
    const Livery livery = Livery::Choose(choice);
    const Complexion& complexion = choice.Of(Complexions);
    const QColor skin = complexion.Skin;
    const QColor hair = complexion.Hair;
    DrawBody(painter, skin, livery);
    DrawFace(painter, skin, hair);
    painter.fillPath(choice.Of(std::array{&Cropped, &Parted, &Quiff, &Curls, &Cropped, &NoHair})(), hair);
    painter.fillPath(choice.Of(std::array{&NoHair, &NoHair, &FullBeard, &Moustache})(), hair);
    DrawMouth(painter, skin);
}

void DrawAvatar(QPainter& painter, Choice choice)
{
    static constexpr std::array<QRgb, 6> Backgrounds{0x2E86AB, 0x3DA35D, 0xE07A3F,
                                                     0x7B5EA7, 0xC94C5B, 0x27828A};
    const QColor background = choice.Of(Backgrounds);
    QRadialGradient glow(50, 40, 75);
    glow.setColorAt(0, background.lighter(135));
    glow.setColorAt(1, background.darker(150));
    painter.fillRect(QRectF(0, 0, 100, 100), glow);

    painter.translate(-17.5, -1);
    painter.scale(1.35, 1.35);
    DrawFootballer(painter, choice);
}

}

#pragma once

#include "Media/Pictures/Look.h"

#include <QPainter>

/// All parts of a head are drawn around the point between its eyes, (0, 0). The head is 40 wide, and its chin
/// is at y = 25.
namespace LocalServer {

struct SkinTone
{
    QColor Light;
    QColor Shade;

    static SkinTone Of(ESkin skin);
};

QColor ColourOf(EHairColour hair);

QPainterPath SkullOf(EHead head);

/// How far eyes, nose and mouth move when the person looks to the side.
inline double AsideOf(const Look& look) { return 2.4 * look.Turn; }

void DrawHead(QPainter& painter, const Look& look);

}

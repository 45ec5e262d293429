#pragma once

#include "Media/Pictures/Look.h"

#include <QPainter>

/// All of a head is drawn around the point between its eyes: 40 wide, the chin at 25.
namespace LocalServer {

struct SkinTone
{
    QColor Light;
    QColor Shade;

    static SkinTone Of(ESkin skin);
};

QColor ColourOf(EHairColour hair);

QPainterPath SkullOf(EHead head);

/// Whoever looks aside has his face there, too.
inline double AsideOf(const Look& look) { return 2.4 * look.Turn; }

void DrawHead(QPainter& painter, const Look& look);

}

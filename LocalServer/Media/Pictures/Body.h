#pragma once

#include "Media/Pictures/Club.h"
#include "Media/Pictures/Look.h"

#include <QPainter>

namespace LocalServer {

enum class EPose
{
    ArmsDown,
    ArmsCrossed,
    ThumbUp,
    BallInHands
};

enum class EOutfit
{
    Player,
    Keeper,
    Coach,
    Staff,
    Referee
};

/// Draws shoulders, chest and arms around the line x = 0: 94 wide, from the chin at 62 down to 140.
void DrawBody(QPainter& painter, const Club& club, const Look& look, EPose pose, EOutfit outfit);

}

#pragma once

#include "Media/Pictures/Body.h"
#include "Media/Pictures/Choice.h"
#include "Media/Pictures/Club.h"
#include "Media/Pictures/Look.h"

namespace LocalServer {

/// A person to draw: a footballer, a coach or a referee.
struct Sitter
{
    const LocalServer::Club* Club;
    LocalServer::Look Look;
    EPose Pose;
    EOutfit Outfit = EOutfit::Player;
    /// Draws what only this person wears.
    void (*DrawKeepsake)(QPainter& painter) = nullptr;

    /// The footballer on a battle card.
    static Sitter OnCard(int id);
    /// Somebody without a card.
    static Sitter Any(Choice choice);
    /// Somebody who doesn't play: a coach, a physiotherapist, a referee.
    static Sitter Official(const QString& name, const LocalServer::Club& club, EOutfit outfit);
};

/// Draws the person down to the hips, 100 wide and 140 high.
void DrawFootballer(QPainter& painter, const Sitter& sitter);

/// Draws face and shoulders before a coloured background, in the square from 0 to 100.
void DrawAvatar(QPainter& painter, const Sitter& sitter, const QColor& background);

}

#pragma once

#include "Media/Pictures/Body.h"
#include "Media/Pictures/Choice.h"
#include "Media/Pictures/Club.h"
#include "Media/Pictures/Look.h"

namespace LocalServer {

/// A person to draw: a footballer, a coach or a referee.
struct Person
{
    const LocalServer::Club* Club;
    LocalServer::Look Look;
    EPose Pose;
    EOutfit Outfit = EOutfit::Player;
    /// Draws what only this person wears.
    void (*DrawKeepsake)(QPainter& painter) = nullptr;

    /// The footballer on a battle card.
    static Person OnCard(int id);
    /// Somebody without a card.
    static Person Any(Choice choice);
    /// Somebody who doesn't play: a coach, a physiotherapist, a referee.
    static Person Official(const QString& name, const LocalServer::Club& club, EOutfit outfit);
};

/// Draws the person down to the hips, 100 wide and 140 high.
void DrawFootballer(QPainter& painter, const Person& person);

/// Draws face and shoulders before a coloured background, in the square from 0 to 100.
void DrawAvatar(QPainter& painter, const Person& person, const QColor& background);

}

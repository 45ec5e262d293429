#pragma once

#include "Cards/Card.h"
#include "Media/Pictures/Club.h"
#include "Media/Pictures/Printed/Series.h"

#include <functional>

namespace LocalServer {

/// The front of any printed card.
struct CardFront
{
    QString Name;
    int Year;
    OlvexApp::ECardRarity Rarity;
    /// Who or what the card shows, in a word or two. Without it, the name is larger.
    QString Kind;
    /// 100 wide and 140 high.
    std::function<void(QPainter& painter)> DrawFigure{};
    /// Null for cards that belong to no club.
    const LocalServer::Club* Club = nullptr;
    /// Out of 100, or 0 for none.
    int Score = 0;
    /// Null for an ordinary card.
    const LocalServer::Series* Series = nullptr;
    /// Lies on its side.
    bool IsWide = false;

    /// Draws the card 100 wide and 140 high, or 140 wide and 100 high if `IsWide`. Its corners aren't round.
    void Draw(QPainter& painter) const;
};

}

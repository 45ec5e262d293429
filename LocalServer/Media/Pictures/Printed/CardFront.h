#pragma once

#include "Cards/Card.h"
#include "Media/Pictures/Club.h"
#include "Media/Pictures/Printed/Series.h"

#include <functional>

namespace LocalServer {

/// What a printed card shows, whoever or whatever it belongs to.
struct CardFront
{
    QString Name;
    int Year;
    OlvexApp::ECardRarity Rarity;
    /// Who or what it is, in a word or two. Without it the name is as large as it can be.
    QString Kind;
    /// 100 wide and 140 high.
    std::function<void(QPainter& painter)> DrawFigure{};
    /// None for whom belongs to no club.
    const LocalServer::Club* Club = nullptr;
    /// Out of 100, or 0 for none.
    int Score = 0;
    /// None for an ordinary card.
    const LocalServer::Series* Series = nullptr;
    /// Lies on its side.
    bool IsWide = false;

    /// 100 wide and 140 high, up to the corners. The other way round when it is wide.
    void Draw(QPainter& painter) const;
};

}

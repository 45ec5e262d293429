#pragma once

#include "Media/Pictures/Choice.h"

#include <QPainter>

/// Pictures for news and offers, each 100 wide.
namespace LocalServer {

// News are 56 high, before the colours of a club at night.

/// A hand of footballers' cards.
void DrawCardsPoster(QPainter& painter, Choice choice);

/// An open pack, out of which cards fly.
void DrawPackPoster(QPainter& painter, Choice choice);

/// Three footballers side by side.
void DrawTeamPoster(QPainter& painter, Choice choice);

/// What lies behind an offer, 178 high: rays over the colours of a club.
void DrawOfferBackground(QPainter& painter, Choice choice);

/// The star who stands before it, 140 high.
void DrawOfferFigure(QPainter& painter, Choice choice);

}

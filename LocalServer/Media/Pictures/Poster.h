#pragma once

#include "Media/Pictures/Choice.h"

#include <QPainter>

/// Pictures for news, campaigns and offers, each 100 wide.
namespace LocalServer {

// News and campaigns are 56 high, before the colours of a club at night.

/// A hand of footballers' cards.
void DrawCardsPoster(QPainter& painter, Choice choice);

/// The backs of printed cards side by side, with the codes on them.
void DrawCodesPoster(QPainter& painter, const QStringList& codes);

/// An open pack, out of which cards fly.
void DrawPackPoster(QPainter& painter, Choice choice);

/// Three footballers side by side.
void DrawTeamPoster(QPainter& painter, Choice choice);

/// The same on a screen, about to begin.
void DrawFilmPoster(QPainter& painter, Choice choice);

/// Golden tickets, one of which will win.
void DrawTicketPoster(QPainter& painter, Choice choice);

/// What lies behind an offer, 178 high: rays over the colours of a club.
void DrawOfferBackground(QPainter& painter, Choice choice);

/// The star who stands before it, 140 high.
void DrawOfferFigure(QPainter& painter, Choice choice);

}

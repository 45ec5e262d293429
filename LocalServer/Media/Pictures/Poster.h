#pragma once

#include "Media/Pictures/Choice.h"

#include <QPainter>

/// Pictures for news, campaigns and offers, each 100 wide.
namespace LocalServer {

// Pictures for news and campaigns are 56 high, with a dark background in the colours of a club.

/// Three footballers' cards, held like a hand of cards.
void DrawCardsPoster(QPainter& painter, Choice choice);

/// The backs of printed cards side by side, with the codes on them.
void DrawCodesPoster(QPainter& painter, const QStringList& codes);

/// An open pack, out of which cards fly.
void DrawPackPoster(QPainter& painter, Choice choice);

/// Three footballers side by side.
void DrawTeamPoster(QPainter& painter, Choice choice);

/// Three footballers on a screen with a play button.
void DrawFilmPoster(QPainter& painter, Choice choice);

/// Golden tickets, one of which will win.
void DrawTicketPoster(QPainter& painter, Choice choice);

/// What lies behind an offer, 178 high: rays over the colours of a club.
void DrawOfferBackground(QPainter& painter, Choice choice);

/// The footballer in front of an offer's background, 140 high.
void DrawOfferFigure(QPainter& painter, Choice choice);

}

#pragma once

#include "Media/Pictures/Choice.h"

#include <QPainter>

/// Pictures for news and campaigns, each 100 wide and 56 high, before the colours of a club at night.
namespace LocalServer {

/// A hand of footballers' cards.
void DrawCardsPoster(QPainter& painter, Choice choice);

/// An open pack, out of which cards fly.
void DrawPackPoster(QPainter& painter, Choice choice);

/// Three footballers side by side.
void DrawTeamPoster(QPainter& painter, Choice choice);

/// The same on a screen, about to begin.
void DrawFilmPoster(QPainter& painter, Choice choice);

/// Golden tickets, one of which will win.
void DrawTicketPoster(QPainter& painter, Choice choice);

}

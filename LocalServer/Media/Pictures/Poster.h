#pragma once

#include "Media/Pictures/Choice.h"

#include <QPainter>

/// Pictures for news, each 100 wide and 56 high, before the colours of a club at night.
namespace LocalServer {

/// A hand of footballers' cards.
void DrawCardsPoster(QPainter& painter, Choice choice);

/// The backs of printed cards side by side, with the codes on them.
void DrawCodesPoster(QPainter& painter, const QStringList& codes);

/// An open pack, out of which cards fly.
void DrawPackPoster(QPainter& painter, Choice choice);

/// Three footballers side by side.
void DrawTeamPoster(QPainter& painter, Choice choice);

}

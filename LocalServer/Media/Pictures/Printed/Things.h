#pragma once

#include <QPainter>

#include <array>

/// What the cards without people show, around the middle and 80 wide and high.
namespace LocalServer::Things {

using Thing = void (*)(QPainter& painter);

/// In the order of the catalogue's pages.
extern const std::array<Thing, 9> Journals;
extern const std::array<Thing, 12> Boosters;

}

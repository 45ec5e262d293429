#pragma once

#include <QPainter>

#include <array>

/// The things on printed cards that show no people, drawn around the point (0, 0), 80 wide and high.
namespace LocalServer::Things {

using Thing = void (*)(QPainter& painter);

/// In the order of the catalogue's pages.
extern const std::array<Thing, 9> Journals;
extern const std::array<Thing, 12> Boosters;

}

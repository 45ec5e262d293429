#pragma once

#include <QPainter>

/// The signs on the crests: one for each club's name, a star for the national team and a ball for the game
/// itself. All are drawn around the point (0, 0), 60 wide and high.
namespace LocalServer::Signs {

void Simorgh(QPainter& painter);
void Bolt(QPainter& painter);
void Mountain(QPainter& painter);
void Sun(QPainter& painter);
void Desert(QPainter& painter);
void Cypress(QPainter& painter);
void Moon(QPainter& painter);
void Leopard(QPainter& painter);
void Diamond(QPainter& painter);
void Whirlwind(QPainter& painter);
void Reeds(QPainter& painter);
void Dewdrop(QPainter& painter);
void Star(QPainter& painter);
void Ball(QPainter& painter);

}

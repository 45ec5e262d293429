#pragma once

#include <QPainter>

/// What the clubs' names mean, and what stands for all of them, around the middle and 60 wide and high.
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

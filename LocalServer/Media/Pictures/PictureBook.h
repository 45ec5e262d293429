#pragma once

#include <QByteArray>
#include <QStringList>

#include <functional>

/// The game's pictures, which are drawn on request. The same address always has the same picture.
namespace LocalServer::PictureBook {

/// The function that draws the picture at an address such as "clubs/simorgh.png", or an empty one if there is
/// none. Call it in a thread of Qt's pool: elsewhere Qt divides each fill among the pool's threads, which
/// takes twice the time.
std::function<QByteArray()> Find(const QString& address);

/// The addresses of the pictures that the game shows.
QStringList Addresses();

/// Change it whenever a drawing changes, or clients keep the old pictures.
inline constexpr char Edition[] = "drawn-7";

}

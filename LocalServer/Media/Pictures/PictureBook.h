#pragma once

#include <QByteArray>
#include <QStringList>

#include <functional>

/// The pictures of an invented game, drawn when somebody asks for them. Every name has its own, always the
/// same.
namespace LocalServer::PictureBook {

/// Draws the picture at an address such as "clubs/simorgh.png". Empty when there is none. Call it in a thread
/// of Qt's pool: elsewhere Qt divides each fill among those, which takes twice the time.
std::function<QByteArray()> Find(const QString& address);

/// The addresses of the pictures that the game shows.
QStringList Addresses();

/// Changes with the drawings, or clients go on showing those that they have.
inline constexpr char Edition[] = "drawn-6";

}

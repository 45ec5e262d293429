#pragma once

#include <QByteArray>
#include <QStringList>

/// The pictures of an invented game, drawn when somebody asks for them. Every name has its own, always the
/// same.
namespace LocalServer::PictureBook {

/// The picture at an address such as "clubs/simorgh.png", or nothing.
QByteArray Draw(const QString& address);

/// The addresses of the pictures that the game shows.
QStringList Addresses();

/// Changes with the drawings, or clients go on showing those that they have.
inline constexpr char Edition[] = "drawn-4";

}

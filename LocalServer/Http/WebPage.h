#pragma once

#include <QString>

namespace LocalServer {

/// A small page for people who follow a link out of the game. The picture's address is one of the media
/// library; what a list holds can be copied into the game.
QByteArray WebPage(const QString& title, const QString& picture, const QString& content);

}

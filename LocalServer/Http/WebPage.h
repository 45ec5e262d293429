#pragma once

#include "Http/HttpAnswer.h"

#include <QString>

namespace LocalServer {

/// A small page for people who follow a link out of the game. `picture` is an address in the media library.
/// `content` is HTML, whose list items look like codes to copy into the game.
HttpAnswer WebPage(const QString& title, const QString& picture, const QString& content);

}

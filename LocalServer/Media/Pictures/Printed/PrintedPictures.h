#pragma once

#include <QPainter>

#include <functional>
#include <map>

/// The pictures that belong to printed cards.
namespace LocalServer {

struct PrintedPicture
{
    QSize Size;
    /// Draws the picture 100 units wide. The caller scales it to `Size`.
    std::function<void(QPainter& painter)> Draw;
};

/// All these pictures. The key is a picture's address, as `Card::ThumbnailAddr` returns it.
const std::map<QString, PrintedPicture>& PrintedPictures();

}

#pragma once

#include <QPainter>

#include <functional>
#include <map>

/// The pictures that belong to printed cards.
namespace LocalServer {

struct PrintedPicture
{
    QSize Size;
    /// 100 wide.
    std::function<void(QPainter& painter)> Draw;
};

/// By their addresses, which the catalogue's records know.
const std::map<QString, PrintedPicture>& PrintedPictures();

}

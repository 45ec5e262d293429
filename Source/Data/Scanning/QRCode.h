#pragma once

#include <QImage>
#include <QPolygonF>

#include <optional>

namespace OlvexApp {

/// A QR code that a camera sees.
struct QRCode
{
    QString Text;
    /// The corners' positions in the picture, in this order: the code's own upper left, upper right, lower
    /// right and lower left.
    QPolygonF Corners;

    /// Expects a picture of the `Camera`, whose rows and columns are swapped. None when there is no code, or
    /// it can't be read.
    static std::optional<QRCode> Read(const QImage& grey);
};

}

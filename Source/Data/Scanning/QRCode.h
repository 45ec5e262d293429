#pragma once

#include <QImage>
#include <QPolygonF>

#include <optional>

namespace OlvexApp {

/// A QR code that a camera sees.
struct QRCode
{
    QString Text;
    /// Its corners in the picture: those that belong to its upper left, upper right, lower right and lower
    /// left.
    QPolygonF Corners;

    /// Reads the transposed grey picture of a camera's sensor. None when there is no code, or it can't be
    /// read.
    static std::optional<QRCode> Read(const QImage& grey);
};

}

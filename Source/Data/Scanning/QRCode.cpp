/*
 * Finds one QR code in a grey picture with ZXing, and gives its text and its corners in the
 * picture's own coordinates.
 */
#include "Scanning/QRCode.h"

#include <ZXing/ReadBarcode.h>

namespace OlvexApp {

std::optional<QRCode> QRCode::Read(const QImage& grey)
{
    if (grey.isNull()) return {};
    static const ZXing::DecodeHints hints =
        ZXing::DecodeHints().setFormats(ZXing::BarcodeFormat::QRCode).setTryHarder(true);
    // The sensor's picture is transposed, which mirrors the code. Reading its rows from bottom to top undoes
    // that.
    const int foot = grey.height() - 1;
    // Starts at the last row and steps backwards, hence the negative row length.
    const ZXing::ImageView picture(grey.constScanLine(foot), grey.width(), grey.height(),
                                   ZXing::ImageFormat::Lum, -int(grey.bytesPerLine()));
    try {
        const ZXing::Result result = ZXing::ReadBarcode(picture, hints);
        if (!result.isValid()) return {};
        QRCode code{QString::fromStdString(result.text()), {}};
        // ZXing counted rows from the bottom: with 480 rows, its y of 0 is row 479 here.
        for (const ZXing::PointI corner : result.position())
            code.Corners << QPointF(corner.x, foot - corner.y);
        return code;
    } catch (const std::exception&) {
        return {};
    }
}

}

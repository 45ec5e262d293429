#pragma once

#include <QImage>
#include <QPolygonF>
#include <QTransform>

#include <memory>
#include <optional>
#include <vector>

namespace OlvexApp {

/// What is where on the back of a printed card: in centimetres from its middle, x to the right and y down.
struct CardLayout
{
    QSizeF Size;
    /// The corners of the QR code, in the order of `QRCode::Corners`.
    QPolygonF Code;
};

/// Finds a printed card in a camera's grey pictures, by all that is printed on it. For any thread.
class CardTracker
{
public:
    /// Learns a card from a picture in which it lies at `place`, which is like the result of `Find`.
    CardTracker(const QImage& grey, const QTransform& place, CardLayout layout);
    /// Learns a card from a picture of its whole back, in the form that a `Camera` gives. Null if the picture
    /// shows no QR code: then nobody knows where on the card the code lies.
    static std::shared_ptr<const CardTracker> Learn(const QImage& back);
    ~CardTracker();

    static QImage Grey(const QImage& picture);

    const CardLayout& Layout() const { return m_Layout; }

    /// `guess` and the result map points of the card, as in its layout, to pixels of the picture. The guess
    /// may be off by a tenth of the card. None when the card isn't there.
    std::optional<QTransform> Find(const QImage& grey, const QTransform& guess) const;

private:
    struct Look;

    CardLayout m_Layout;
    /// The card, first small and then larger.
    std::vector<Look> m_Looks;
};

}

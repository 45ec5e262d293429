#include "Picture.h"

#include <QPainter>
#include <QSGOpacityNode>

#include <private/qquickimage_p_p.h>

#include <map>

namespace OlvexApp {

static QQuickImagePrivate* Inside(Picture* picture)
{
    return static_cast<QQuickImagePrivate*>(QQuickItemPrivate::get(picture));
}

/// What becomes of a picture before it is shown.
struct Picture::Look
{
    QRgb Color = qRgb(255, 255, 255);
    bool IsGreyed = false;
    double Radius = 0;
    /// Of a picture with round corners.
    double Width = 0, Height = 0;

    auto operator<=>(const Look&) const = default;
};

static QImage Colorized(QImage image, QRgb color, bool greyed)
{
    image.convertTo(image.hasAlphaChannel() ? QImage::Format_ARGB32_Premultiplied : QImage::Format_RGB32);
    const int red = qRed(color) + 1;
    const int green = qGreen(color) + 1;
    const int blue = qBlue(color) + 1;
    for (int y = 0; y < image.height(); ++y) {
        auto* const line = reinterpret_cast<QRgb*>(image.scanLine(y));
        for (int x = 0; x < image.width(); ++x) {
            const QRgb from = line[x];
            const QRgb pixel = greyed ? qRgba(qGray(from), qGray(from), qGray(from), qAlpha(from)) : from;
            line[x] = qRgba(qRed(pixel) * red >> 8, qGreen(pixel) * green >> 8, qBlue(pixel) * blue >> 8,
                            qAlpha(pixel));
        }
    }
    return image;
}

static QImage Rounded(const QImage& image, QSizeF place, double radius)
{
    const QSizeF cut = place.scaled(image.size(), Qt::KeepAspectRatio);
    // The corners of a small picture are as fine as those of a large one.
    const double scale = std::max(1.0, place.width() / cut.width());
    const QSize size = (cut * scale).toSize().expandedTo({1, 1});

    QImage rounded(size, QImage::Format_ARGB32_Premultiplied);
    rounded.fill(Qt::transparent);
    QPainter painter(&rounded);
    painter.setRenderHints(QPainter::Antialiasing | QPainter::SmoothPixmapTransform);
    QBrush brush(image);
    brush.setTransform(QTransform::fromTranslate(size.width() / 2.0, size.height() / 2.0)
                           .scale(scale, scale)
                           .translate(-image.width() / 2.0, -image.height() / 2.0));
    painter.setBrush(brush);
    painter.setPen(Qt::NoPen);
    const double corner = radius * size.width() / place.width();
    painter.drawRoundedRect(rounded.rect(), corner, corner);
    return rounded;
}

Picture::Picture(QQuickItem* parent) : QQuickImage(parent) { setMipmap(true); }

Picture::~Picture() = default;

void Picture::SetTexture(const std::shared_ptr<const Texture2D>& texture)
{
    m_HasTexture = false;
    setSource(QUrl());
    m_HasTexture = texture != nullptr;
    SetOriginal(texture ? PixmapOf(texture->Pixels, {}) : std::make_shared<const QQuickPixmap>());
}

void Picture::SetColor(const QColor& color)
{
    if (color == m_Color) return;
    m_Color = color;
    Prepare();
    emit ColorChanged();
}

void Picture::SetGreyed(bool greyed)
{
    if (greyed == m_IsGreyed) return;
    m_IsGreyed = greyed;
    Prepare();
    emit GreyedChanged();
}

void Picture::SetRadius(double radius)
{
    if (radius == m_Radius) return;
    m_Radius = radius;
    Prepare();
    emit RadiusChanged();
}

void Picture::geometryChange(const QRectF& newGeometry, const QRectF& oldGeometry)
{
    QQuickImage::geometryChange(newGeometry, oldGeometry);
    if (m_Radius > 0 && newGeometry.size() != oldGeometry.size()) Prepare();
}

// Called when the source has been loaded, or when there is none any more. Without one, a new size for it
// changes nothing about the texture.
void Picture::pixmapChange()
{
    m_HasTexture &= source().isEmpty();
    if (m_HasTexture) return SetOriginal(m_Original);
    const auto loaded = std::make_shared<QQuickPixmap>();
    loaded->setPixmap(Inside(this)->pix);
    SetOriginal(loaded);
}

void Picture::SetOriginal(SharedPixmap original)
{
    m_Original = std::move(original);
    if (m_Radius > 0 && status() != Loading) Show(m_Original);
    Prepare();
}

void Picture::Prepare()
{
    if (m_Radius <= 0) return ShowLook();
    // Until it is drawn, a picture may still change its size.
    m_IsToBeCut = true;
    polish();
}

void Picture::updatePolish()
{
    if (std::exchange(m_IsToBeCut, false)) ShowLook();
}

void Picture::ShowLook()
{
    // The look waits for the picture.
    if (!m_Original || status() == Loading) return;
    QSizeF place = m_Radius > 0 ? size() : QSizeF(0, 0);
    // One that is shown whole has its corners where it ends.
    if (fillMode() == PreserveAspectFit)
        place = QSizeF(m_Original->image().size()).scaled(place, Qt::KeepAspectRatio);
    const Look look{m_Color.rgb(), m_IsGreyed, m_Radius, place.width(), place.height()};
    Show(look == Look() ? m_Original : PixmapOf(m_Original->image(), look));
}

void Picture::Show(const SharedPixmap& pixmap)
{
    m_Shown = pixmap;
    Inside(this)->pix.setPixmap(*m_Shown);
    QQuickImage::pixmapChange();
}

// A list shows the same club's badge many times, and all its locked cards are equally dark.
Picture::SharedPixmap Picture::PixmapOf(const QImage& image, const Look& look)
{
    static std::map<std::pair<qint64, Look>, std::weak_ptr<const QQuickPixmap>> shown;

    const std::pair key(image.cacheKey(), look);
    if (const SharedPixmap pixmap = shown[key].lock()) return pixmap;
    std::erase_if(shown, [](const auto& entry) { return entry.second.expired(); });
    QImage prepared = image;
    const QSizeF place(look.Width, look.Height);
    if (!image.isNull() && !place.isEmpty()) prepared = Rounded(prepared, place, look.Radius);
    if (look.Color != Look().Color || look.IsGreyed)
        prepared = Colorized(prepared, look.Color, look.IsGreyed);
    const auto pixmap = std::make_shared<const QQuickPixmap>(QUrl(), prepared);
    shown[key] = pixmap;
    return pixmap;
}

// A picture that fades keeps its one copy: only the strength with which it is drawn changes.
QSGNode* Picture::updatePaintNode(QSGNode* node, UpdatePaintNodeData* data)
{
    auto* fade = static_cast<QSGOpacityNode*>(node);
    QSGNode* const before = fade ? fade->firstChild() : nullptr;
    QSGNode* const after = QQuickImage::updatePaintNode(before, data);
    if (!after) {
        delete fade;
        return nullptr;
    }
    if (!fade) fade = new QSGOpacityNode;
    if (after != before) fade->appendChildNode(after);
    fade->setOpacity(m_Color.alphaF());
    return fade;
}

}

#include "Picture.h"

#include <QSGOpacityNode>

#include <private/qquickimage_p_p.h>

#include <map>
#include <tuple>

namespace OlvexApp {

static QQuickImagePrivate* Inside(Picture* picture)
{
    return static_cast<QQuickImagePrivate*>(QQuickItemPrivate::get(picture));
}

static constexpr QRgb White = qRgb(255, 255, 255);

static QImage Colorized(QImage image, QRgb color, bool greyed)
{
    if (color == White && !greyed) return image;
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

Picture::Picture(QQuickItem* parent) : QQuickImage(parent) { setMipmap(true); }

Picture::~Picture() = default;

void Picture::SetTexture(const std::shared_ptr<const Texture2D>& texture)
{
    setSource(QUrl());
    m_Original = texture ? PixmapOf(texture->Pixels, White, false) : std::make_shared<const QQuickPixmap>();
    Colorize();
}

void Picture::SetColor(const QColor& color)
{
    if (color == m_Color) return;
    m_Color = color;
    Colorize();
    emit ColorChanged();
}

void Picture::SetGreyed(bool greyed)
{
    if (greyed == m_IsGreyed) return;
    m_IsGreyed = greyed;
    Colorize();
    emit GreyedChanged();
}

// Called when the source has been loaded, or when there is none any more.
void Picture::pixmapChange()
{
    const auto loaded = std::make_shared<QQuickPixmap>();
    loaded->setPixmap(Inside(this)->pix);
    m_Original = loaded;
    Colorize();
}

void Picture::Colorize()
{
    // The colour waits for the picture.
    if (!m_Original || status() == Loading) return;
    const bool isPlain = m_Color.rgb() == White && !m_IsGreyed;
    m_Shown = isPlain ? m_Original : PixmapOf(m_Original->image(), m_Color.rgb(), m_IsGreyed);
    Inside(this)->pix.setPixmap(*m_Shown);
    QQuickImage::pixmapChange();
}

// A list shows the same club's badge many times, and all its locked cards are equally dark.
Picture::SharedPixmap Picture::PixmapOf(const QImage& image, QRgb color, bool greyed)
{
    using Look = std::tuple<qint64, QRgb, bool>;
    static std::map<Look, std::weak_ptr<const QQuickPixmap>> shown;

    const Look look(image.cacheKey(), color, greyed);
    if (const SharedPixmap pixmap = shown[look].lock()) return pixmap;
    std::erase_if(shown, [](const auto& entry) { return entry.second.expired(); });
    const auto pixmap = std::make_shared<const QQuickPixmap>(QUrl(), Colorized(image, color, greyed));
    shown[look] = pixmap;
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

#include "Picture.h"

#include "DrawnPixmap.h"
#include "Handler.h"
#include "InBackground.h"

#include <QFile>
#include <QPainter>
#include <QQmlContext>
#include <QQmlEngine>
#include <QRegularExpression>
#include <QSGOpacityNode>

#include <map>

namespace OlvexApp {

using SharedPixmap = std::shared_ptr<const QQuickPixmap>;

/// How a picture is changed before it is shown.
struct PictureLook
{
    QRgb Color = qRgb(255, 255, 255);
    bool IsGreyed = false;
    double Radius = 0;
    bool HasGround = false;
    /// The size at which it is shown, in the item's units. Only for round corners and with a ground.
    double Width = 0, Height = 0;

    auto operator<=>(const PictureLook&) const = default;
};

static QImage Colorized(const QImage& image, QRgb color, bool greyed)
{
    const QImage original = image.convertedTo(image.hasAlphaChannel() ? QImage::Format_ARGB32_Premultiplied
                                                                      : QImage::Format_RGB32);
    QImage colorized(original.size(), original.format());
    const int red = qRed(color) + 1;
    const int green = qGreen(color) + 1;
    const int blue = qBlue(color) + 1;
    for (int y = 0; y < original.height(); ++y) {
        const auto* const from = reinterpret_cast<const QRgb*>(original.constScanLine(y));
        auto* const to = reinterpret_cast<QRgb*>(colorized.scanLine(y));
        for (int x = 0; x < original.width(); ++x) {
            const int grey = qGray(from[x]), alpha = qAlpha(from[x]);
            const QRgb pixel = greyed ? qRgba(grey, grey, grey, alpha) : from[x];
            to[x] =
                qRgba(qRed(pixel) * red >> 8, qGreen(pixel) * green >> 8, qBlue(pixel) * blue >> 8, alpha);
        }
    }
    return colorized;
}

/// Puts the whole picture on a blurred and darker copy of itself that has the proportions of `place`.
static QImage OnGround(const QImage& image, QSizeF place)
{
    const QSizeF around = place.scaled(image.size(), Qt::KeepAspectRatioByExpanding);
    // Long and narrow pictures are made smaller, or their ground would be huge.
    const QSize size = around.boundedTo(2 * place).toSize().expandedTo({1, 1});
    const auto inMiddleOf = [](QSizeF outer, QSizeF inner) {
        return QRectF({(outer.width() - inner.width()) / 2, (outer.height() - inner.height()) / 2}, inner);
    };

    const QRectF part = inMiddleOf(image.size(), place.scaled(image.size(), Qt::KeepAspectRatio));
    QImage blurred =
        image.copy(part.toAlignedRect()).scaled(8, 8, Qt::IgnoreAspectRatio, Qt::SmoothTransformation);
    // Enlarged at one go, its pixels would still be seen.
    while (blurred.width() < 128)
        blurred = blurred.scaled(2 * blurred.size(), Qt::IgnoreAspectRatio, Qt::SmoothTransformation);

    QImage ground(size, QImage::Format_ARGB32_Premultiplied);
    ground.fill(Qt::transparent);
    QPainter painter(&ground);
    painter.setRenderHint(QPainter::SmoothPixmapTransform);
    // Behind a badge with clear corners, it would look like dirt.
    if (qAlpha(blurred.pixel(0, 0)) > 127) {
        painter.drawImage(QRectF(ground.rect()), blurred);
        painter.setCompositionMode(QPainter::CompositionMode_SourceAtop);
        painter.fillRect(ground.rect(), QColor(0, 0, 0, 110));
        painter.setCompositionMode(QPainter::CompositionMode_SourceOver);
    }
    painter.drawImage(inMiddleOf(size, QSizeF(image.size()).scaled(size, Qt::KeepAspectRatio)), image);
    return ground;
}

static QImage Rounded(const QImage& image, QSizeF place, double radius)
{
    const QSizeF cut = place.scaled(image.size(), Qt::KeepAspectRatio);
    // A picture that is smaller than its item is enlarged first, or its corners would be coarse.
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

static PictureLook LookOf(const Picture& picture, QSizeF original)
{
    QSizeF place = picture.size();
    // With `PreserveAspectFit`, the corners are the picture's, not the item's.
    if (picture.fillMode() == Picture::PreserveAspectFit) place = original.scaled(place, Qt::KeepAspectRatio);
    PictureLook look{picture.Color().rgb(), picture.IsGreyed(), picture.Radius()};
    // An edge that sticks out this little holds no words, and so narrow a ground would look like a mistake.
    constexpr double seenAtLeast = 0.93;
    const QSizeF seen = place.scaled(original, Qt::KeepAspectRatio) / seenAtLeast;
    look.HasGround =
        picture.IsWhole() && (seen.width() < original.width() || seen.height() < original.height());
    if (look.Radius > 0 || look.HasGround) look.Width = place.width(), look.Height = place.height();
    return look;
}

static QImage Prepared(QImage image, const PictureLook& look)
{
    const QSizeF place(look.Width, look.Height);
    if (!image.isNull() && !place.isEmpty()) {
        if (look.HasGround) image = OnGround(image, place);
        if (look.Radius > 0) image = Rounded(image, place, look.Radius);
    }
    if (look.Color != PictureLook().Color || look.IsGreyed)
        image = Colorized(image, look.Color, look.IsGreyed);
    return image;
}

// Equal pictures are prepared once: a list shows the same club's badge many times, and all its locked cards
// are equally dark.
static std::weak_ptr<const QQuickPixmap>& CachedPixmap(const QImage& image, const PictureLook& look)
{
    static std::map<std::pair<qint64, PictureLook>, std::weak_ptr<const QQuickPixmap>> looks;
    const std::pair key(image.cacheKey(), look);
    if (!looks.contains(key)) std::erase_if(looks, [](const auto& entry) { return entry.second.expired(); });
    return looks[key];
}

static SharedPixmap CachePixmap(const QImage& image, const PictureLook& look, const QImage& prepared)
{
    const auto pixmap = std::make_shared<const QQuickPixmap>(QUrl(), prepared);
    CachedPixmap(image, look) = pixmap;
    return pixmap;
}

static SharedPixmap PixmapOf(const QImage& image, const PictureLook& look)
{
    const SharedPixmap pixmap = CachedPixmap(image, look).lock();
    return pixmap ? pixmap : CachePixmap(image, look, Prepared(image, look));
}

/// In pixels. Larger pictures are prepared in the background, or the frame would be late.
static constexpr int PreparedAtOnce = 400 * 400;

static Task<> PrepareInBackground(QImage image, PictureLook look, Handler<const SharedPixmap&> show)
{
    const QImage prepared = co_await InBackground([=] { return Prepared(image, look); });
    show(CachePixmap(image, look, prepared));
}

/// The size that a built-in drawing names in its first line. Empty for all other pictures.
static QSize SizeOfDrawing(const QUrl& address)
{
    if (address.scheme() != u"qrc" || !address.path().endsWith(u".svg")) return {};
    static std::map<QString, QSize> sizes;
    const auto [entry, isNew] = sizes.try_emplace(address.path());
    if (!isNew) return entry->second;
    QFile file(':' + address.path());
    if (!file.open(QFile::ReadOnly)) return {};
    static const QRegularExpression size(QStringLiteral("<svg[^>]* width=\"(\\d+)\" height=\"(\\d+)\""));
    const QRegularExpressionMatch match = size.match(QString::fromUtf8(file.readLine()));
    return entry->second = {match.captured(1).toInt(), match.captured(2).toInt()};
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

void Picture::SetWhole(bool whole)
{
    if (whole == m_IsWhole) return;
    m_IsWhole = whole;
    Prepare();
    emit WholeChanged();
}

void Picture::geometryChange(const QRectF& newGeometry, const QRectF& oldGeometry)
{
    QQuickImage::geometryChange(newGeometry, oldGeometry);
    if (IsFitted() && newGeometry.size() != oldGeometry.size()) Prepare();
}

// Called for each new `source` or `sourceSize`.
void Picture::load()
{
    m_HasTexture &= source().isEmpty();
    // A texture has only one size.
    if (m_HasTexture) return;

    m_NextSize.clear(this);
    const QQmlContext* const context = qmlContext(this);
    const QUrl address = context ? context->resolvedUrl(source()) : source();
    const auto* const image = static_cast<QQuickImageBasePrivate*>(QQuickItemPrivate::get(this));
    const auto pixels = [=, this] { return sourceSize() * image->devicePixelRatio; };
    if (m_IsSeen && asynchronous() && status() == Ready && IsLoadedFrom(address)) {
        m_NextSize.load(qmlEngine(this), address, {}, pixels(),
                        QQuickPixmap::Asynchronous | QQuickPixmap::Cache, image->providerOptions);
    }
    if (m_NextSize.isLoading()) {
        m_NextSize.connectFinished(this, SLOT(LoadNow()));
        return;
    }
    LoadNow();
    if (status() != Loading) return;
    // Otherwise, what lies around a drawing would move when that has loaded.
    const QSize drawing = SizeOfDrawing(address);
    if (drawing.isEmpty()) return;
    const QSizeF size =
        QQuickImageProviderWithOptions::loadSize(drawing, pixels(), "svg", image->providerOptions);
    setImplicitSize(size.width() / image->devicePixelRatio, size.height() / image->devicePixelRatio);
}

void Picture::LoadNow()
{
    // If there is a next size, it is in Qt's cache by now.
    QQuickImage::load();
    m_NextSize.clear();
}

bool Picture::IsLoadedFrom(const QUrl& address) const
{
    return m_Original && !address.isEmpty() && m_Original->url() == address;
}

// Called when `source` has been loaded or cleared.
void Picture::pixmapChange()
{
    const auto loaded = std::make_shared<QQuickPixmap>();
    loaded->setPixmap(DrawnPixmap(this));
    SetOriginal(loaded);
}

void Picture::SetOriginal(SharedPixmap original)
{
    const bool isSame = original == m_Original || IsLoadedFrom(original->url());
    m_Original = std::move(original);
    if (IsFitted()) Show(isSame && m_IsPrepared ? m_Shown : m_Original);
    Prepare();
}

void Picture::Prepare()
{
    if (!IsFitted()) return ShowLook();
    // Until it is drawn, a picture may still change its size.
    m_IsToBeFitted = true;
    polish();
}

void Picture::updatePolish()
{
    if (std::exchange(m_IsToBeFitted, false)) ShowLook();
}

void Picture::ShowLook()
{
    // Once the picture is loaded, and has a size, this is called again.
    if (!m_Original || status() == Loading || (IsFitted() && size().isEmpty())) return;
    const QImage image = m_Original->image();
    const PictureLook look = LookOf(*this, image.size());
    const bool isCut = look.Width > 0;
    const bool isNew = !m_IsSeen || (isCut && m_Shown == m_Original);
    // A picture that is already visible changes its colour at once.
    const bool mayWait = look != PictureLook() && (isCut || isNew);
    const bool isLarge = image.width() * image.height() > PreparedAtOnce;
    if (!mayWait || !isLarge || !CachedPixmap(image, look).expired())
        return Show(look == PictureLook() ? m_Original : PixmapOf(image, look));

    if (isNew) SetPrepared(false);
    const auto show = [=, this](const SharedPixmap& pixmap) {
        // Another picture may have been set, or may be loading.
        if (status() == Loading || m_Original->image().cacheKey() != image.cacheKey()) return;
        PictureLook wanted = LookOf(*this, image.size());
        // While nothing is shown yet, a picture of an earlier size is better than none.
        if (!m_IsPrepared)
            wanted.HasGround = look.HasGround, wanted.Width = look.Width, wanted.Height = look.Height;
        if (look != wanted) return;
        Show(pixmap);
        m_IsSeen = isVisible();
    };
    FireAndForget(PrepareInBackground(image, look, {this, show}));
}

void Picture::Show(const SharedPixmap& pixmap)
{
    m_Shown = pixmap;
    DrawnPixmap(this).setPixmap(*m_Shown);
    QQuickImage::pixmapChange();
    SetPrepared(true);
}

void Picture::SetPrepared(bool isPrepared)
{
    if (isPrepared == m_IsPrepared) return;
    m_IsPrepared = isPrepared;
    m_IsSeen = false;
    update();
    emit PreparedChanged();
}

void Picture::itemChange(ItemChange change, const ItemChangeData& data)
{
    if (change == ItemVisibleHasChanged) {
        m_IsSeen = false;
        // `updatePaintNode` also runs for hidden pictures, but Qt doesn't call it when they become visible.
        if (data.boolValue) update();
    }
    QQuickImage::itemChange(change, data);
}

// The colour's alpha becomes the opacity of a node. So a picture that fades isn't prepared again in each
// frame.
QSGNode* Picture::updatePaintNode(QSGNode* node, UpdatePaintNodeData* data)
{
    auto* fade = static_cast<QSGOpacityNode*>(node);
    QSGNode* const before = fade ? fade->firstChild() : nullptr;
    QSGNode* const after = m_IsPrepared ? QQuickImage::updatePaintNode(before, data) : nullptr;
    m_IsSeen = after && isVisible();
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

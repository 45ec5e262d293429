/*
 * Walks the item tree of a screen, works out the shape that each text and button paints, and
 * reports what is hard to read or press. `LookAt` comes first and gathers parts in painting order,
 * so later parts lie above earlier ones. `MeasureButtons` and `LookBehindTexts` read those lists
 * and write to `m_Faults`; the latter also needs a picture of the same, unchanged window. `Faults`
 * comes last, since it copies `m_Faults` before adding its own checks of wording, letter size and
 * overlap. Shapes are kept in scene coordinates.
 */
#include "VisualChecks.h"

#include "Battle/Cards/BattleCard.h"
#include "Camera/CameraView.h"
#include "Cards/DigitalCardItem.h"
#include "Cards/DigitalCardView.h"
#include "Cards/TaggedText.h"
#include "Console/DebugConsole.h"
#include "Home/BurgerMenuButton.h"
#include "Manager/UIManager.h"
#include "SceneSearch.h"
#include "Scenery/Particles.h"
#include "Scenery/VideoPlayer.h"
#include "Texts/EvenText.h"
#include "Widgets/BaseButton.h"
#include "Widgets/ComboBox.h"
#include "Widgets/ScrollView.h"

#include <QQmlContext>
#include <QQmlExpression>
#include <QRegularExpression>

#include <private/qquickimage_p.h>
#include <private/qquickitem_p.h>
#include <private/qquickrectangle_p.h>
#include <private/qquicktext_p.h>

namespace OlvexApp {

/// In the game's units. A smaller overlap is only the soft edge of a shadow or a picture.
static constexpr double Edge = 6;
/// Items below this opacity don't hide what is behind them: shadows of buttons are lighter, the shade behind
/// a popup isn't.
static constexpr double ShadeOpacity = 0.65;

// An empty result also serves as the mark of an item that isn't a text, so a text without words is
// treated like any other item.
static QString WordsOf(const QQuickItem* item)
{
    const bool isText = qobject_cast<const QQuickText*>(item) || qobject_cast<const TaggedText*>(item);
    return isText ? item->property("text").toString() : QString();
}

/// For a gradient, the opacity of its most transparent colour.
static double OpacityOf(const QQuickRectangle* board)
{
    double opacity = board->color().alphaF();
    const auto* const gradient = qobject_cast<const QQuickGradient*>(board->gradient().toQObject());
    if (!gradient) return opacity;
    // A gradient replaces the plain colour, so the search starts afresh from opaque. Stops with
    // alphas of 1 and 0.5 give 0.5, which is too light to hide anything.
    opacity = 1;
    const QGradientStops stops = gradient->gradientStops();
    for (const auto& [place, colour] : stops) opacity = std::min<double>(opacity, colour.alphaF());
    return opacity;
}

/// Where the letters stand, in the text's own coordinates.
static QRectF LettersOf(const QQuickText* text)
{
    QRectF letters(0, 0, text->contentWidth(), text->contentHeight());
    // Letters that overflow the item count only as far as its bounding rectangle or its own size
    // reaches.
    const QRectF room = text->boundingRect() | QRectF(0, 0, text->width(), text->height());
    switch (text->effectiveHAlign()) {
    case QQuickText::AlignRight: letters.moveRight(text->width()); break;
    case QQuickText::AlignHCenter: letters.moveLeft((text->width() - letters.width()) / 2); break;
    default: break;
    }
    switch (text->vAlign()) {
    case QQuickText::AlignBottom: letters.moveBottom(text->height()); break;
    case QQuickText::AlignVCenter: letters.moveTop((text->height() - letters.height()) / 2); break;
    default: break;
    }
    const auto* const even = qobject_cast<const EvenText*>(text);
    return (letters & room).translated(0, even ? even->Drop() : 0);
}

/// Rays and other glows don't hide what is behind them.
static bool IsLight(const QQuickItem* item)
{
    const auto* const image = qobject_cast<const QQuickImage*>(item);
    return image && image->source().fileName().startsWith(QLatin1String("Rays"));
}

/// Row by row, from where a picture begins to cover what is behind it to where it ends.
static QPainterPath OutlineOf(const QQuickImage* image)
{
    constexpr int Rows = 24;
    // The picture is squeezed into a square grid whatever its proportions, which bounds the work
    // for large images. The transform at the end stretches the grid again: in a picture painted
    // 240 wide, column 3 lands at 30.
    const QImage picture = image->image().scaled(Rows, Rows);
    QPolygonF left, right;
    for (int y = 0; y < picture.height(); ++y) {
        const auto covers = [&](int x) { return picture.pixelColor(x, y).alphaF() > ShadeOpacity; };
        int begin = 0, end = Rows;
        while (begin < Rows && !covers(begin)) ++begin;
        while (end > begin && !covers(end - 1)) --end;
        // A row without a covering pixel adds no corners. If that holds for all rows, the outline
        // stays empty and the image counts as painting nothing.
        if (begin == end) continue;
        left << QPointF(begin, y) << QPointF(begin, y + 1);
        right << QPointF(end, y) << QPointF(end, y + 1);
    }
    // The polygon runs down the left side and back up the right one. Without the reversal its
    // edges would cross. Gaps inside a row are filled, as only its two ends are kept.
    std::reverse(right.begin(), right.end());
    QPainterPath outline;
    outline.addPolygon(left + right);
    QRectF place(0, 0, image->paintedWidth(), image->paintedHeight());
    // With a fill mode that keeps proportions, the painted picture can be smaller than the item,
    // so it is centred in it rather than stretched over it.
    place.moveCenter(image->boundingRect().center());
    return QTransform::fromScale(place.width() / Rows, place.height() / Rows)
        .map(outline)
        .translated(place.topLeft());
}

/// What an item itself paints, in its own coordinates.
static QPainterPath PaintOf(const QQuickItem* item)
{
    QPainterPath paint;
    if (const auto* const text = qobject_cast<const QQuickText*>(item)) {
        // Lines have room above and below their letters.
        const QRectF letters = LettersOf(text);
        // Two lines with a total height of 100 lose 0.2 * 100 / 2 = 10 at the top and at the
        // bottom, and gain 10 on either side. `std::max` keeps a text without lines from dividing
        // by zero.
        const double air = 0.2 * letters.height() / std::max(1, text->lineCount());
        // What touches a number is read as a part of it.
        const double touch = 0.1 * letters.height();
        paint.addRect(letters.adjusted(-touch, air, touch, -air));
    } else if (const auto* const image = qobject_cast<const QQuickImage*>(item)) {
        if (image->status() == QQuickImageBase::Ready) paint = OutlineOf(image);
    } else if (const auto* const board = qobject_cast<const QQuickRectangle*>(item)) {
        // A radius may be set larger than the shape allows, as for a pill. It is limited to half
        // the shorter side.
        const double radius = std::min({board->radius(), board->width() / 2, board->height() / 2});
        if (OpacityOf(board) > ShadeOpacity) paint.addRoundedRect(board->boundingRect(), radius, radius);
    } else if (item->flags() & QQuickItem::ItemHasContents) {
        // For other items that draw something, the exact shape isn't known, so their whole
        // rectangle counts. Plain containers lack the flag and paint nothing.
        paint.addRect(item->boundingRect());
    }
    return paint;
}

static QPainterPath InScene(const QQuickItem* item, const QPainterPath& path)
{
    // Corner by corner, since it may be seen in perspective.
    QPainterPath shape;
    for (const QPolygonF& side : path.toSubpathPolygons()) {
        QPolygonF corners;
        for (const QPointF corner : side) corners << item->mapToScene(corner);
        shape.addPolygon(corners);
    }
    return shape;
}

void VisualChecks::LookAt(QQuickItem* item)
{
    // The walk starts with the whole window as the visible area, no surrounding button and full
    // opacity. Nothing gathered earlier is cleared here.
    QPainterPath window;
    window.addRect(item->window()->contentItem()->boundingRect());
    Collect(item, nullptr, window, 1);
}

void VisualChecks::Add(QQuickItem* item, const QQuickItem* button, const QPainterPath& window, double opacity)
{
    const QString words = WordsOf(item);
    // Faint items and glows are dropped, but texts are kept however pale they are, since their
    // contrast has yet to be measured.
    if (words.isEmpty() && (opacity < ShadeOpacity || IsLight(item))) return;
    const QPainterPath shape = InScene(item, PaintOf(item)) & window;
    if (shape.isEmpty()) return;
    const QRectF place = shape.boundingRect();
    if (qobject_cast<VideoPlayer*>(item) || qobject_cast<CameraView*>(item))
        m_MovingPictures.push_back(shape);
    if (qobject_cast<Particles*>(item) && item->property("rise") != 0) m_Drifting.push_back(item);
    const bool isBoard =
        qobject_cast<const QQuickRectangle*>(item) && place.width() > 0.5 * window.boundingRect().width();
    // What a window, a bar or a shade covers completely is hidden on purpose.
    if (isBoard) {
        std::erase_if(m_Parts, [&](const Part& part) { return place.contains(part.Shape.boundingRect()); });
        // The background of a wide button is a board too, and would erase the very button it
        // belongs to if ancestors weren't spared.
        std::erase_if(m_Buttons, [&](const BaseButton* covered) {
            return !covered->isAncestorOf(item) &&
                   place.contains(covered->mapRectToScene(covered->boundingRect()));
        });
    }
    // A board that takes more than half the window both ways is a backdrop, even inside a button.
    // In a window of 1080 x 1920, one of 600 x 1000 is a backdrop and one of 600 x 900 isn't.
    const bool isGround = isBoard && place.height() > 0.5 * window.boundingRect().height();
    // This comes after the erasing, so a board never removes itself. Appending here is also what
    // keeps `m_Parts` in painting order.
    if (!words.isEmpty() || (button && !isGround)) m_Parts.push_back({item, button, shape, words, opacity});
}

// Opacity multiplies on the way down: two nested items at 0.5 give 0.25, and the inner one is
// skipped with all its children. `window` is passed by value, so a clipping item narrows it for
// its own subtree and not for its siblings.
void VisualChecks::Collect(QQuickItem* item, const QQuickItem* button, QPainterPath window, double opacity)
{
    opacity *= item->opacity();
    if (!item->isVisible() || opacity < 0.3) return;
    if (item->clip()) {
        QPainterPath part;
        part.addRect(item->boundingRect());
        window &= InScene(item, part);
    }
    // From here on the innermost button owns what is found below it. One that is clipped away
    // entirely isn't listed for measuring, though its children are still visited.
    if (const auto* const next = qobject_cast<const BaseButton*>(item)) {
        button = next;
        QPainterPath face;
        face.addRect(item->boundingRect());
        if (!(InScene(item, face) & window).isEmpty()) m_Buttons.push_back(next);
    }
    bool isAdded = false;
    for (QQuickItem* const child : QQuickItemPrivate::get(item)->paintOrderChildItems()) {
        // Children with a negative z are painted behind their parent, the others in front of it.
        // The parent is therefore added just before the first child that isn't negative, and
        // `std::exchange` lets that happen once.
        if (child->z() >= 0 && !std::exchange(isAdded, true)) Add(item, button, window, opacity);
        Collect(child, button, window, opacity);
    }
    // Reached with `isAdded` still false when there are no children or all of them lie behind the
    // item.
    if (!isAdded) Add(item, button, window, opacity);
}

static QString NameOf(const QQuickItem* button)
{
    if (!button->objectName().isEmpty()) return button->objectName();
    // The words on it say more than its class.
    const QString words = WordsOf(button);
    if (!words.isEmpty()) return words;
    for (const QQuickItem* const child : button->childItems()) {
        const QString name = NameOf(child);
        // A bracket marks the fallback name built below. Such a name from one child is passed
        // over, so that a later child with real words can still name the button.
        if (!name.startsWith(u'(')) return name;
    }
    const QQuickItem* const parent = button->parentItem();
    return QStringLiteral("(%1 in %2)")
        .arg(button->metaObject()->className(), parent ? parent->metaObject()->className() : "");
}

static bool Covers(const QPainterPath& one, const QPainterPath& other, double edge)
{
    // Intersecting paths is costly, and most pairs are far apart, so the rectangles are compared
    // first.
    if (!one.boundingRect().intersects(other.boundingRect())) return false;
    const QRectF common = one.intersected(other).boundingRect();
    // The limit is given in the game's units and the shapes are in scene coordinates: at a scale
    // of 0.5, an edge of 6 becomes 3. The overlap must exceed it in both directions, so a long but
    // thin strip doesn't count.
    edge *= UIManager::Instance()->UIRoot->scale();
    return std::min(common.width(), common.height()) > edge;
}

/// In units of a screen that is 1080 wide.
static double LengthAsDrawn(const QQuickItem* item, QPointF from, QPointF to)
{
    // Mapping both ends to the scene includes every scale and rotation on the way. A scene length
    // of 50 at a game scale of 0.5 is 100 units, and in a game 1200 wide that makes 90.
    const QQuickItem* const game = UIManager::Instance()->UIRoot;
    return QLineF(item->mapToScene(from), item->mapToScene(to)).length() / game->scale() * 1080 /
           game->width();
}

static double SizeAsDrawn(const QQuickItem* text)
{
    double size = text->property("font").value<QFont>().pixelSize();
    // `fontSizeMode` may have made the letters smaller.
    if (const auto* const plain = qobject_cast<const QQuickText*>(text))
        size = plain->fontInfo().property(QStringLiteral("pixelSize")).toNumber();
    // The size is laid off downwards from the middle of the text, so a shrunken or tilted parent
    // changes the result too.
    const QPointF middle = text->boundingRect().center();
    return LengthAsDrawn(text, middle, middle + QPointF(0, size));
}

template <class T>
static const T* Around(const QQuickItem* item)
{
    while (item && !qobject_cast<const T*>(item)) item = item->parentItem();
    // The search begins with the item itself, so an item of type `T` is its own answer. Past the
    // root the pointer is null, and so is the result.
    return qobject_cast<const T*>(item);
}

/// Whether the text was too long for its place, and is drawn in smaller letters.
static bool IsFitted(const QQuickItem* item)
{
    const auto* const text = qobject_cast<const QQuickText*>(item);
    return text && text->fontSizeMode() != QQuickText::FixedSize &&
           text->fontInfo().property(QStringLiteral("pixelSize")).toInt() < text->font().pixelSize();
}

/// Whether the text is on a card of a match. Such a card shrinks while it is dragged, so that the slot around
/// it can be seen.
static bool IsHeld(const QQuickItem* item) { return Around<BattleCard>(item); }

/// What may lie under a button, and why.
static bool MayLieUnder(const QQuickItem* button, const QQuickItem* item)
{
    // Rows may pass behind a button that floats over the lower end of their list. The last row must be able
    // to scroll clear of it.
    const auto* const list = Around<ScrollView>(item);
    // Position 0 is the lower end. With 2000 units out of sight, a position of 0.005 leaves 10 to
    // scroll, which counts as the end. `list` is used unchecked, so call this only after testing
    // it, as the condition below does.
    const auto isAtItsEnd = [=] {
        const double unitsOutOfSight = list->Content()->height() - list->height();
        return list->CanScrollVertically() && list->VerticalPosition() * unitsOutOfSight < 20;
    };
    const double middle = button->window()->height() / 2.;
    const bool isAtFoot = button->mapToScene(button->boundingRect().center()).y() > middle;
    if (list && !list->isAncestorOf(button) && isAtFoot && !isAtItsEnd()) return true;
    // Cards in a fan overlap on purpose.
    if (Around<DigitalCardItem>(item) && Around<DigitalCardItem>(button)) return true;
    // Open menus and combo boxes may cover what is behind them.
    const auto* const burger = FindComponent<BurgerMenuButton>(UIManager::Instance()->MenusRoot);
    const bool isInMenu = burger && burger->property("menu").value<QQuickItem*>()->isAncestorOf(button);
    return isInMenu || Around<ComboBox>(button);
}

/// What needn't stand out, and why.
static bool MayBePale(const QQuickItem* text)
{
    // Cards that are in the deck, or can't be played, are darkened on purpose.
    if (Around<DigitalCardItem>(text) || Around<DigitalCardView>(text)) return true;
    // Rows fade at the end of a list that goes on there.
    const auto* const list = Around<ScrollView>(text);
    if (!list || !list->CanScrollVertically()) return false;
    constexpr double Fade = 260;
    const QRectF place = text->mapRectToItem(list, text->boundingRect());
    // The content moves up as the list scrolls. With content of 2000 in a list of 1000 and a y of
    // -300, 300 units lie above and 700 below, so a text may be pale if its bottom is beyond 740.
    const double unitsAbove = -list->Content()->y();
    const double unitsBelow = list->Content()->height() - list->height() - unitsAbove;
    return (unitsAbove > 20 && place.top() < Fade) ||
           (unitsBelow > 20 && place.bottom() > list->height() - Fade);
}

void VisualChecks::MeasureButtons()
{
    constexpr double Thumb = 100;
    for (const BaseButton* const button : m_Buttons) {
        // Developers use the console with a mouse.
        if (!button->IsInteractable() || Around<DebugConsole>(button)) continue;
        const double width = LengthAsDrawn(button, {}, {button->width(), 0});
        const double height = LengthAsDrawn(button, {}, {0, button->height()});
        // The shorter side decides. The half unit allows for rounding: 99.6 passes, as it would be
        // printed as 100.
        if (std::min(width, height) < Thumb - 0.5)
            m_Faults << QStringLiteral("button %1 is %2 x %3")
                            .arg(NameOf(button))
                            .arg(width, 0, 'f', 0)
                            .arg(height, 0, 'f', 0);
    }
}

/// Between 1, the same colour, and 21, black on white.
static double Contrast(QRgb one, QRgb other)
{
    // The curve is worked out once for the 256 possible channel values, because `Contrast` runs
    // for each pixel of a letter and `std::pow` is slow.
    static const auto light = [] {
        std::array<double, 256> values;
        for (int i = 0; i < 256; ++i)
            values[i] = i <= 10 ? i / 255. / 12.92 : std::pow((i / 255. + 0.055) / 1.055, 2.4);
        return values;
    }();
    const auto brightness = [](QRgb dot) {
        // The weights add up to 1, so white gives 1.05 and black 0.05, whose ratio is 21. The
        // added 0.05 also keeps the division from meeting zero.
        return 0.2126 * light[qRed(dot)] + 0.7152 * light[qGreen(dot)] + 0.0722 * light[qBlue(dot)] + 0.05;
    };
    // The braces matter: this overload returns copies, while the one with two arguments would
    // return references to temporaries that are gone by the next line.
    const auto [darker, lighter] = std::minmax({brightness(one), brightness(other)});
    return lighter / darker;
}

static QRgb Over(QRgb ground, const QColor& color, double opacity)
{
    // The colour's own alpha and the opacity inherited from the parents work together. White at
    // 0.5 over black gives 128 in each channel.
    opacity *= color.alphaF();
    const auto mix = [=](int below, int above) {
        return int(std::lround(below + opacity * (above - below)));
    };
    return qRgb(mix(qRed(ground), color.red()), mix(qGreen(ground), color.green()),
                mix(qBlue(ground), color.blue()));
}

/// What the player can't have or use yet may be paler, and so may large letters.
static double NeededContrast(const QQuickItem* text, double opacity)
{
    // `Style` is looked up in the context of the game's root item, so it must resolve to an object
    // there.
    const QQmlContext* const scene = qmlContext(UIManager::Instance()->UIRoot);
    const auto* const style =
        QQmlExpression(const_cast<QQmlContext*>(scene), nullptr, "Style").evaluate().value<QObject*>();
    const bool isTitle =
        text->property("font").value<QFont>().family() == style->property("titleFont").toString();
    const bool isOutOfReach = opacity < 0.75 || text->property("color") == style->property("faintText");
    const auto* const button = Around<BaseButton>(text);
    const bool isOff = button && !button->IsInteractable();
    return (isTitle && SizeAsDrawn(text) >= 39.5) || isOutOfReach || isOff ? 3 : 4.5;
}

void VisualChecks::MeasureContrast(const Part& text, const QImage& picture, const QImage& behind,
                                   const QImage& ground)
{
    const auto color = text.Item->property("color").value<QColor>();
    const auto* const plain = qobject_cast<const QQuickText*>(text.Item);
    const bool isOutlined = plain && plain->style() == QQuickText::Outline;
    std::vector<double> contrasts;
    // Scene coordinates serve directly as pixel indices, so the pictures must have one pixel per
    // scene unit, equal sizes and 32 bits per pixel. Cutting the place to the picture keeps the
    // indices inside it.
    const QRect place = text.Shape.boundingRect().toAlignedRect() & picture.rect();
    for (int y = place.top(); y <= place.bottom(); ++y) {
        const auto* const pixels = reinterpret_cast<const QRgb*>(picture.constScanLine(y));
        const auto* const pixelsBehind = reinterpret_cast<const QRgb*>(behind.constScanLine(y));
        const auto* const groundPixels = reinterpret_cast<const QRgb*>(ground.constScanLine(y));
        for (int x = place.left(); x <= place.right(); ++x) {
            // A pixel that looks the same without the text belongs to no letter.
            if (pixels[x] == pixelsBehind[x]) continue;
            // The letters of an outlined text border on their outline, so that is the colour they
            // have to stand out from.
            const QRgb around =
                isOutlined ? Over(groundPixels[x], plain->styleColor(), text.Opacity) : groundPixels[x];
            // The contrast comes from the declared colour, not from the pixel in the picture.
            // Smoothed edges are a mix of letter and background and would make any text look weak.
            contrasts.push_back(Contrast(Over(around, color, text.Opacity), around));
        }
    }
    if (contrasts.empty()) return;
    // Judging by the weakest tenth forgives a few bad spots: of 200 pixels, the 20 weakest are
    // passed over. With fewer than ten, the weakest one decides.
    const auto weak = contrasts.begin() + contrasts.size() / 10;
    std::ranges::nth_element(contrasts, weak);
    if (*weak < NeededContrast(text.Item, text.Opacity))
        m_Faults << QStringLiteral("\"%1\" has a contrast of %2")
                        .arg(text.Words.simplified())
                        .arg(*weak, 0, 'f', 1);
}

void VisualChecks::LookBehindTexts(const QImage& picture)
{
    std::vector<std::pair<QQuickItem*, double>> texts;
    for (const Part& part : m_Parts)
        if (!part.Words.isEmpty()) texts.emplace_back(part.Item, part.Item->opacity());
    if (texts.empty()) return;
    QQuickWindow* const window = texts.front().first->window();
    // Opacity is used because invisible items drop out of rows and columns, which would shift
    // everything else between the pictures.
    for (const auto& [text, opacity] : texts) text->setOpacity(0);
    const QImage behind = window->grabWindow();
    for (QQuickItem* const particles : m_Drifting) particles->setVisible(false);
    // `behind` still has the particles and serves to find the letters. `ground` lacks them, so the
    // measured contrast doesn't depend on where they happen to drift.
    const QImage ground = m_Drifting.empty() ? behind : window->grabWindow();
    // Showing them all again is right, as `Collect` never gets to an item that is invisible.
    for (QQuickItem* const particles : m_Drifting) particles->setVisible(true);
    for (const auto& [text, opacity] : texts) text->setOpacity(opacity);

    for (auto text = m_Parts.begin(); text != m_Parts.end(); ++text) {
        if (text->Words.isEmpty()) continue;
        // The same words painted again on top mean that this copy is the shadow, and just the
        // upper copy is measured.
        const bool isShadow = std::any_of(text + 1, m_Parts.end(), [&](const Part& above) {
            return above.Words == text->Words && above.Shape.intersects(text->Shape);
        });
        // A film moves on between two grabs, so a changed pixel there needn't belong to a letter.
        const bool isOnFilm = std::ranges::any_of(
            m_MovingPictures, [&](const QPainterPath& film) { return film.intersects(text->Shape); });
        if (!isShadow && !isOnFilm && !MayBePale(text->Item)) MeasureContrast(*text, picture, behind, ground);
    }
}

QStringList VisualChecks::Faults() const
{
    // Matches one point between Latin or Persian digits, as in 3.5. The checks on both sides leave
    // out chains such as 1.2.3.
    static const QRegularExpression latinPoint(
        QStringLiteral("(?<![0-9۰-۹.])[0-9۰-۹]+\\.[0-9۰-۹]+(?![0-9۰-۹.])"));
    static const QRegularExpression tag(QStringLiteral("<[^>]*>"));
    static const QRegularExpression letter(QStringLiteral("\\p{L}"));
    QStringList faults = m_Faults;
    for (auto part = m_Parts.begin(); part != m_Parts.end(); ++part) {
        const QString words = QString(part->Words).remove(tag).simplified();
        if (!words.isEmpty()) {
            if (words.contains(u'%')) faults << QStringLiteral("\"%1\" has a Latin %").arg(words);
            if (words.contains(latinPoint)) faults << QStringLiteral("\"%1\" has a Latin point").arg(words);
            const double size = SizeAsDrawn(part->Item);
            // Only words with a letter in them get the lower limit. At a size of 24, a fitted name
            // passes, but a bare number fails even if it was fitted.
            const bool mayBeSmall = words.contains(letter) && (IsFitted(part->Item) || IsHeld(part->Item));
            if (size < (mayBeSmall ? 20 : 30) - 0.5)
                faults << QStringLiteral("\"%1\" is drawn at %2").arg(words).arg(size, 0, 'f', 0);
        }
        for (auto above = part + 1; above != m_Parts.end(); ++above) {
            // A button may cover its own parts and whatever lies inside it. Anything else that it
            // covers is foreign to it.
            const bool isForeign =
                above->Button && above->Button != part->Button && !above->Button->isAncestorOf(part->Item);
            if (!isForeign) continue;
            // A button nested in another one may lie on the outer button's face, but not on its
            // words, as this is asked only where there are none.
            const bool isOnButton = part->Button && !part->Button->isAncestorOf(above->Button);
            if (words.isEmpty() && !isOnButton) continue;
            // Words may not be touched at all, while faces may overlap by the width of a soft
            // edge.
            if (!Covers(above->Shape, part->Shape, words.isEmpty() ? Edge : 0)) continue;
            if (MayLieUnder(above->Button, part->Item)) continue;
            const QString name = NameOf(above->Button);
            faults << (words.isEmpty()
                           ? QStringLiteral("button %1 lies under button %2").arg(NameOf(part->Button), name)
                           : QStringLiteral("\"%1\" lies under button %2").arg(words, name));
        }
    }
    // Buttons often consist of several parts, and each overlapping pair of parts yields the same
    // sentence.
    faults.removeDuplicates();
    return faults;
}

}

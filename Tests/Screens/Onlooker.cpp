/*
 * Flattens a tree of Qt Quick items into a list of painted shapes, and then finds what would
 * hinder a player in it. LookAt starts with the window's rectangle, and Collect walks the tree in
 * paint order, handing the innermost button, the clip and the opacity down to Add. Add stores
 * shapes in scene coordinates, so parts from different branches can be intersected directly.
 * Faults relies on the order of that list, where a later part lies above an earlier one. It also
 * reads the items again, so they must still be alive.
 */
#include "Onlooker.h"

#include "Battle/Cards/BattleCard.h"
#include "Cards/DigitalCardItem.h"
#include "Cards/TaggedText.h"
#include "Home/BurgerMenuButton.h"
#include "Manager/UIManager.h"
#include "SceneSearch.h"
#include "Widgets/BaseButton.h"
#include "Widgets/ComboBox.h"
#include "Widgets/ScrollView.h"

#include <QRegularExpression>

#include <private/qquickimage_p.h>
#include <private/qquickitem_p.h>
#include <private/qquickrectangle_p.h>
#include <private/qquicktext_p.h>

namespace OlvexApp {

/// Less than that is the soft edge of a shadow or a picture.
static constexpr double Edge = 6;
/// Darker than the shadows of buttons, and as dark as what lies behind a popup.
static constexpr double ShadeOpacity = 0.65;

static QString WordsOf(const QQuickItem* item)
{
    // Anything else gives an empty string, even if it has a text property, and Add then treats it
    // as a picture.
    const bool isText = qobject_cast<const QQuickText*>(item) || qobject_cast<const TaggedText*>(item);
    return isText ? item->property("text").toString() : QString();
}

/// Of the weakest part of its colour.
static double OpacityOf(const QQuickRectangle* board)
{
    double opacity = board->color().alphaF();
    const auto* const gradient = qobject_cast<const QQuickGradient*>(board->gradient().toQObject());
    if (!gradient) return opacity;
    // A gradient is painted instead of the plain colour, so the colour's own alpha is dropped
    // here. Stops with alpha 1 and 0.4 give 0.4, which is too thin for PaintOf to count as paint.
    opacity = 1;
    const QGradientStops stops = gradient->gradientStops();
    for (const auto& [place, colour] : stops) opacity = std::min<double>(opacity, colour.alphaF());
    return opacity;
}

/// Where the letters stand, in the text's own coordinates.
static QRectF LettersOf(const QQuickText* text)
{
    QRectF letters(0, 0, text->contentWidth(), text->contentHeight());
    const QRectF room = text->boundingRect() | QRectF(0, 0, text->width(), text->height());
    // The effective alignment takes mirrored layouts into account. Letters 80 wide, centred in a
    // text 200 wide, begin at 60. Left needs no case, since the rectangle already begins at 0.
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
    return letters & room;
}

/// One sees through rays and other glows.
static bool IsLight(const QQuickItem* item)
{
    const auto* const image = qobject_cast<const QQuickImage*>(item);
    // The start of the file name alone decides, so renaming such a picture changes what Add leaves
    // out.
    return image && image->source().fileName().startsWith(QLatin1String("Rays"));
}

/// Row by row, from where a picture begins to cover what is behind it to where it ends.
static QPainterPath OutlineOf(const QQuickImage* image)
{
    constexpr int Rows = 24;
    // The picture is squeezed into a square of samples whatever its proportions, which bounds the
    // size of the polygon. The scaling at the end gives the proportions back.
    const QImage picture = image->image().scaled(Rows, Rows);
    QPolygonF left, right;
    for (int y = 0; y < picture.height(); ++y) {
        const auto covers = [&](int x) { return picture.pixelColor(x, y).alphaF() > ShadeOpacity; };
        // The end is exclusive: if samples 5 to 17 cover, begin is 5 and end is 18. Gaps between
        // them count as covered.
        int begin = 0, end = Rows;
        while (begin < Rows && !covers(begin)) ++begin;
        while (end > begin && !covers(end - 1)) --end;
        if (begin == end) continue;
        // Two points for each row make a step, so the last row keeps its full height too.
        left << QPointF(begin, y) << QPointF(begin, y + 1);
        right << QPointF(end, y) << QPointF(end, y + 1);
    }
    // Down the left side and up the right one, the points form one closed loop that doesn't cross
    // itself.
    std::reverse(right.begin(), right.end());
    QPainterPath outline;
    outline.addPolygon(left + right);
    // The painted size differs from the item's when the picture keeps its proportions, so the
    // outline is fitted to the painted area, centred in the item.
    QRectF place(0, 0, image->paintedWidth(), image->paintedHeight());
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
        // Two lines with a height of 100 lose 10 above and 10 below. The lower bound of 1 avoids a
        // division by zero when there are no lines.
        const double air = 0.2 * letters.height() / std::max(1, text->lineCount());
        // What touches a number is read as a part of it.
        const double touch = 0.1 * letters.height();
        paint.addRect(letters.adjusted(-touch, air, touch, -air));
    } else if (const auto* const image = qobject_cast<const QQuickImage*>(item)) {
        // A picture that is still loading or has failed leaves the path empty, and Add then drops
        // the item.
        if (image->status() == QQuickImageBase::Ready) paint = OutlineOf(image);
    } else if (const auto* const board = qobject_cast<const QQuickRectangle*>(item)) {
        // A radius of 100 on a board of 200 by 60 is limited to 30, half of the shorter side.
        const double radius = std::min({board->radius(), board->width() / 2, board->height() / 2});
        if (OpacityOf(board) > ShadeOpacity) paint.addRoundedRect(board->boundingRect(), radius, radius);
    } else if (item->flags() & QQuickItem::ItemHasContents) {
        // What else draws itself counts with its whole rectangle. Plain containers lack the flag
        // and get no shape.
        paint.addRect(item->boundingRect());
    }
    return paint;
}

static QPainterPath InScene(const QQuickItem* item, const QPainterPath& path)
{
    // Corner by corner, since it may be seen in perspective.
    QPainterPath shape;
    // Curves come out as short straight sides, so a rounded corner can be mapped point by point as
    // well.
    for (const QPolygonF& side : path.toSubpathPolygons()) {
        QPolygonF corners;
        for (const QPointF corner : side) corners << item->mapToScene(corner);
        shape.addPolygon(corners);
    }
    return shape;
}

// The item must already stand in a window. Parts are only appended, so a popup has to be looked at
// after the menu that it covers.
void Onlooker::LookAt(QQuickItem* item)
{
    QPainterPath window;
    window.addRect(item->window()->contentItem()->boundingRect());
    Collect(item, nullptr, window, 1);
}

void Onlooker::Add(const QQuickItem* item, const QQuickItem* button, const QPainterPath& window,
                   double opacity)
{
    const QString words = WordsOf(item);
    // Words count from an opacity of 0.3, below which Collect stops, while everything else needs
    // 0.65.
    if (words.isEmpty() && (opacity < ShadeOpacity || IsLight(item))) return;
    const QPainterPath shape = InScene(item, PaintOf(item)) & window;
    if (shape.isEmpty()) return;
    const QRectF place = shape.boundingRect();
    // In a window 1080 wide, a rectangle wider than 540 is a board. Parts that stick out of its
    // bounds stay in the list.
    const bool isBoard =
        qobject_cast<const QQuickRectangle*>(item) && place.width() > 0.5 * window.boundingRect().width();
    // Nobody looks for what is behind a window, a bar or a shade as a whole.
    if (isBoard)
        std::erase_if(m_Parts, [&](const Part& part) { return place.contains(part.Shape.boundingRect()); });
    // A board that also fills more than half the height gets no entry, even inside a button, or
    // that button would seem to lie on all that is around it. Pictures outside buttons get none
    // either, since Faults reports only words and buttons.
    const bool isGround = isBoard && place.height() > 0.5 * window.boundingRect().height();
    if (!words.isEmpty() || (button && !isGround)) m_Parts.push_back({item, button, shape, words});
}

// The clip comes by value, so an item narrows it for itself and its children but not for its
// siblings.
void Onlooker::Collect(QQuickItem* item, const QQuickItem* button, QPainterPath window, double opacity)
{
    // Opacities multiply on the way down: 0.5 within 0.5 gives 0.25, and the whole branch is left
    // out.
    opacity *= item->opacity();
    if (!item->isVisible() || opacity < 0.3) return;
    if (item->clip()) {
        QPainterPath part;
        part.addRect(item->boundingRect());
        window &= InScene(item, part);
    }
    // This comes before the item is added, so that a button's own background belongs to it.
    if (qobject_cast<const BaseButton*>(item)) button = item;
    bool isAdded = false;
    for (QQuickItem* const child : QQuickItemPrivate::get(item)->paintOrderChildItems()) {
        // Children with a negative z are painted before their parent. With children at -1, 0 and
        // 1, the parent is added just before the second, and the exchange keeps it from being
        // added again.
        if (child->z() >= 0 && !std::exchange(isAdded, true)) Add(item, button, window, opacity);
        Collect(child, button, window, opacity);
    }
    if (!isAdded) Add(item, button, window, opacity);
}

static QString NameOf(const QQuickItem* button)
{
    if (!button->objectName().isEmpty()) return button->objectName();
    // The words on it say more than its class.
    const QString words = WordsOf(button);
    if (!words.isEmpty()) return words;
    // A name in parentheses is the makeshift one from the end of this function, so the search goes
    // on with the next child.
    for (const QQuickItem* const child : button->childItems()) {
        const QString name = NameOf(child);
        if (!name.startsWith(u'(')) return name;
    }
    const QQuickItem* const parent = button->parentItem();
    return QStringLiteral("(%1 in %2)")
        .arg(button->metaObject()->className(), parent ? parent->metaObject()->className() : "");
}

static bool Covers(const QPainterPath& one, const QPainterPath& other, double edge)
{
    if (!one.boundingRect().intersects(other.boundingRect())) return false;
    const QRectF common = one.intersected(other).boundingRect();
    // The edge is given in units of the game and the shapes in those of the scene. At a scale of
    // 0.5, an edge of 6 becomes 3, and an overlap of 3 by 40 doesn't count.
    edge *= UIManager::Instance()->UIRoot->scale();
    return std::min(common.width(), common.height()) > edge;
}

static double SizeAsDrawn(const QQuickItem* text)
{
    double size = text->property("font").value<QFont>().pixelSize();
    // It was fitted while it was drawn.
    if (const auto* const plain = qobject_cast<const QQuickText*>(text))
        size = plain->fontInfo().property(QStringLiteral("pixelSize")).toNumber();
    const QPointF middle = text->boundingRect().center();
    const QLineF line(text->mapToScene(middle), text->mapToScene(middle + QPointF(0, size)));
    const QQuickItem* const game = UIManager::Instance()->UIRoot;
    return line.length() / game->scale() * 1080 / game->width();
}

// The item itself counts too. The result is null when the search runs past the topmost parent.
template <class T>
static const T* Around(const QQuickItem* item)
{
    while (item && !qobject_cast<const T*>(item)) item = item->parentItem();
    return qobject_cast<const T*>(item);
}

/// Too long for its place, and written smaller.
static bool IsFitted(const QQuickItem* item)
{
    const auto* const text = qobject_cast<const QQuickText*>(item);
    return text && text->fontSizeMode() != QQuickText::FixedSize &&
           text->fontInfo().property(QStringLiteral("pixelSize")).toInt() < text->font().pixelSize();
}

/// A card of a match shrinks on its way to the pitch, where its place is to be seen around it.
static bool IsHeld(const QQuickItem* item) { return Around<BattleCard>(item); }

/// What may lie under a button, and why.
static bool MayLieUnder(const QQuickItem* button, const QQuickItem* item)
{
    // Rows go on behind what floats over the foot of their list. At its end they have to be clear of it.
    const auto* const list = Around<ScrollView>(item);
    const auto isAtItsEnd = [=] {
        // With 1000 units out of sight, a position of 0.01 leaves 10, which counts as the end, and
        // 0.5 leaves 500, which doesn't.
        const double unitsOutOfSight = list->Content()->height() - list->height();
        return list->CanScrollVertically() && list->VerticalPosition() * unitsOutOfSight < 20;
    };
    const double middle = button->window()->height() / 2.;
    const bool isAtFoot = button->mapToScene(button->boundingRect().center()).y() > middle;
    // A button inside the list scrolls along with the rows and doesn't float over them, so it gets
    // no such leave.
    if (list && !list->isAncestorOf(button) && isAtFoot && !isAtItsEnd()) return true;
    // Cards are held like a fan.
    if (Around<DigitalCardItem>(item) && Around<DigitalCardItem>(button)) return true;
    // These open over what they stand in, and close again.
    const auto* const burger = FindComponent<BurgerMenuButton>(UIManager::Instance()->MenusRoot);
    const bool isInMenu = burger && burger->property("menu").value<QQuickItem*>()->isAncestorOf(button);
    return isInMenu || Around<ComboBox>(button);
}

QStringList Onlooker::Faults() const
{
    // The digits on both sides may be Latin or Persian. 3.5 is found, but 1.2.3 isn't, since no
    // further point or digit may touch the match.
    static const QRegularExpression latinPoint(
        QStringLiteral("(?<![0-9۰-۹.])[0-9۰-۹]+\\.[0-9۰-۹]+(?![0-9۰-۹.])"));
    static const QRegularExpression tag(QStringLiteral("<[^>]*>"));
    static const QRegularExpression letter(QStringLiteral("\\p{L}"));
    QStringList faults;
    for (auto part = m_Parts.begin(); part != m_Parts.end(); ++part) {
        // Without its tags, a text is judged only by what is seen. If nothing is left, the part is
        // handled like a picture below.
        const QString words = QString(part->Words).remove(tag).simplified();
        if (!words.isEmpty()) {
            if (words.contains(u'%')) faults << QStringLiteral("\"%1\" has a Latin %").arg(words);
            if (words.contains(latinPoint)) faults << QStringLiteral("\"%1\" has a Latin point").arg(words);
            const double size = SizeAsDrawn(part->Item);
            const bool mayBeSmall = words.contains(letter) && (IsFitted(part->Item) || IsHeld(part->Item));
            // The half allows for rounding: with a limit of 30, 29.6 passes and 29.4 is reported.
            // Numbers without a letter always need 30, even when they were fitted.
            if (size < (mayBeSmall ? 20 : 30) - 0.5)
                faults << QStringLiteral("\"%1\" is drawn at %2").arg(words).arg(size, 0, 'f', 0);
        }
        for (auto above = part + 1; above != m_Parts.end(); ++above) {
            // A button doesn't cover its own parts, nor what stands inside it.
            const bool isForeign =
                above->Button && above->Button != part->Button && !above->Button->isAncestorOf(part->Item);
            if (!isForeign) continue;
            // A picture matters only as part of a button, and a button nested in another may lie
            // on it.
            const bool isOnButton = part->Button && !part->Button->isAncestorOf(above->Button);
            if (words.isEmpty() && !isOnButton) continue;
            // Words may not be touched at all, while buttons may overlap by their soft edges.
            if (!Covers(above->Shape, part->Shape, words.isEmpty() ? Edge : 0)) continue;
            if (MayLieUnder(above->Button, part->Item)) continue;
            const QString name = NameOf(above->Button);
            faults << (words.isEmpty()
                           ? QStringLiteral("button %1 lies under button %2").arg(NameOf(part->Button), name)
                           : QStringLiteral("\"%1\" lies under button %2").arg(words, name));
        }
    }
    // A button has several parts, such as a board and an icon, and each of them can give the same
    // sentence.
    faults.removeDuplicates();
    return faults;
}

}

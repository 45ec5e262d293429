/*
 * Reads the scene graph of a window as a player would see it. One walk through the shown items
 * serves both the touchable ones and the texts. PlaceOn then finds a point where a touch really
 * reaches an item, since the walk doesn't tell what is covered. NameOf makes the readable names
 * for items.
 */
#include "Sight.h"

#include "Manager/Menu.h"
#include "Manager/Popup.h"
#include "PointerHits.h"
#include "PointerItem.h"

#include <QQmlContext>
#include <QQuickWindow>

#include <private/qquicktext_p.h>

namespace OlvexApp {

/// Calls `visit` for all that is shown, from behind to the front.
template <class Visit>
static void ForEachShown(QQuickItem* item, QRectF window, const Visit& visit)
{
    // Children inherit all three conditions, so the whole branch is left out. A scale of zero, for
    // instance, can't be inverted.
    if (!item->isVisible() || item->opacity() == 0 || !item->itemTransform(nullptr, nullptr).isInvertible())
        return;
    const QRectF place = item->mapRectToScene(item->boundingRect());
    // The window is a copy, so the clipping narrows it for this item and its children, but not for
    // its siblings.
    if (item->clip()) window &= place;
    if (place.intersects(window)) visit(item);
    // Children may reach beyond their parent, so they are visited even if it lies outside.
    const QList<QQuickItem*> children = item->childItems();
    for (QQuickItem* const child : children) ForEachShown(child, window, visit);
}

std::vector<QQuickItem*> Sight::Touchables(const QQuickWindow& window)
{
    std::vector<QQuickItem*> found;
    ForEachShown(window.contentItem(), QRectF({}, window.size()), [&](QQuickItem* item) {
        if (qobject_cast<PointerItem*>(item) && item->isEnabled()) found.push_back(item);
    });
    return found;
}

std::vector<QQuickText*> Sight::Texts(const QQuickWindow& window)
{
    std::vector<QQuickText*> found;
    ForEachShown(window.contentItem(), QRectF({}, window.size()), [&](QQuickItem* item) {
        if (auto* const text = qobject_cast<QQuickText*>(item)) found.push_back(text);
    });
    return found;
}

std::optional<QPointF> Sight::PlaceOn(const QQuickItem* item, QRandomGenerator& random)
{
    const QRect screen({}, item->window()->size());
    // An item that is half covered is missed in about one of 32 calls.
    for (int tries = 0; tries < 5; ++tries) {
        // Touches have whole coordinates.
        const QPoint place = item->mapToScene({random.generateDouble() * item->width(),
                                               random.generateDouble() * item->height()})
                                 .toPoint();
        // Rounding may have moved the point off the item, so the rounded one is checked.
        if (screen.contains(place) && IsHit(qobject_cast<const PointerItem*>(item), place)) return place;
    }
    return {};
}

static QString CaptionOf(const QQuickItem* item)
{
    if (const auto* const text = qobject_cast<const QQuickText*>(item)) return text->text();
    // The first text found in depth counts. Hidden children are skipped with all they contain.
    for (const QQuickItem* const child : item->childItems()) {
        const QString caption = child->isVisible() ? CaptionOf(child) : QString();
        if (!caption.isEmpty()) return caption;
    }
    return {};
}

QString Sight::NameOf(const QQuickItem* item)
{
    const QQuickItem* screen = item;
    while (screen && !qobject_cast<const Menu*>(screen) && !qobject_cast<const Popup*>(screen))
        screen = screen->parentItem();

    const QQmlContext* const context = qmlContext(item);
    QString name = context ? context->nameForObject(const_cast<QQuickItem*>(item)) : QString();
    // Without an id in QML, the class has to do: OlvexApp::BaseButton_QML_12 becomes BaseButton.
    if (name.isEmpty())
        name = QString::fromLatin1(item->metaObject()->className()).section("::", -1).section("_QML", 0, 0);
    if (screen) name.prepend(screen->objectName() + u'/');
    const QString caption = CaptionOf(item).simplified().left(30);
    return caption.isEmpty() ? name : QStringLiteral("%1 «%2»").arg(name, caption);
}

}

#pragma once

#include <QQuickItem>
#include <QRandomGenerator>

#include <optional>

class QQuickText;
class QQuickWindow;

/// The game as its player sees it, whatever the screen.
namespace OlvexApp::Sight {

/// What a finger could touch or write in, whether or not something else lies over it.
std::vector<QQuickItem*> Touchables(const QQuickWindow& window);
/// A place of the scene where a finger reaches the item. None when all the places tried are covered.
std::optional<QPointF> PlaceOn(const QQuickItem* item, QRandomGenerator& random);

std::vector<QQuickText*> Texts(const QQuickWindow& window);

/// As people would call it: "HomeMenu/battleButton «Play»".
QString NameOf(const QQuickItem* item);

}

#pragma once

#include <QPainterPath>
#include <QStringList>

#include <vector>

class QQuickItem;

namespace OlvexApp {

/// What a player sees of the game when a picture was taken, and what they would stumble over: words under
/// buttons, buttons on buttons, letters too small to read, and numbers that aren't written as one writes
/// them.
class Onlooker
{
public:
    /// Looks at what stands in an item, over what was looked at before.
    void LookAt(QQuickItem* item);

    /// Each in words, and once.
    QStringList Faults() const;

private:
    /// Something painted, in the order in which it was.
    struct Part
    {
        const QQuickItem* Item;
        /// The innermost button in which it stands.
        const QQuickItem* Button;
        QPainterPath Shape;
        /// Empty for pictures.
        QString Words;
    };

    void Collect(QQuickItem* item, const QQuickItem* button, QPainterPath window, double opacity);
    void Add(const QQuickItem* item, const QQuickItem* button, const QPainterPath& window, double opacity);

    std::vector<Part> m_Parts;
};

}

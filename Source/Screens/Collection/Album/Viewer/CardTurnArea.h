#pragma once

#include "PointerItem.h"

#include <QVector2D>

namespace OlvexApp {

/// The area in which a finger turns a card. It lies behind all buttons and panels. Of several fingers, only
/// the first one counts.
class CardTurnArea : public PointerItem
{
    Q_OBJECT
    QML_ELEMENT

public:
    /// A finger's last movement in the coordinates of an item, but with y upwards.
    static QVector2D MovementOver(const QQuickItem* item, const Finger& finger);

    bool IsHeld() const { return m_Finger; }
    /// The movement since the last call.
    QVector2D TakeMovement() { return std::exchange(m_Way, {}); }

protected:
    void OnPressed(const Finger& finger) override;
    void OnMoved(const Finger& finger) override;
    void OnReleased(const Finger& finger) override;

private:
    const Finger* m_Finger = nullptr;
    QVector2D m_Way;
};

}

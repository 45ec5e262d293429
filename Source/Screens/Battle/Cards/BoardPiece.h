#pragma once

#include "PointerItem.h"

namespace OlvexApp {

/// Something that players touch on the board. The tutorial can disable it while it stays visible.
class BoardPiece : public PointerItem
{
    Q_OBJECT
    QML_ANONYMOUS

public:
    bool IsWithinReach = true;

    bool contains(const QPointF& point) const override
    {
        return IsWithinReach && PointerItem::contains(point);
    }
};

}

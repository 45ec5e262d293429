#pragma once

#include "PointerItem.h"

namespace OlvexApp {

/// What players touch on the board. The tutorial can take it out of their reach while it is still seen.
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

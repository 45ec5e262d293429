#pragma once

#include "Progression/Roads/RoadViewBase.h"

namespace OlvexApp {

/// The road of VIP levels. They count from 0, and level 0 isn't shown, because everybody has it.
class VipRoadView : public RoadViewBase<VipLevelDTO>
{
    Q_OBJECT
    QML_ELEMENT

protected:
    int GetLevelNumberFromIndex(int index) const override { return index; }
    RoadItems InitializeRoadItems(RoadItems items) const override
    {
        if (!items.empty()) items.erase(items.begin());
        return items;
    }
};

}

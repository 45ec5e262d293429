#pragma once

#include "Progression/Roads/RoadViewBase.h"

namespace OlvexApp {

/// Levels count from 0, and the first one is no goal.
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

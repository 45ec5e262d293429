/*
 * The shared road view for trophy levels, with the base's behaviour unchanged.
 */
#pragma once

#include "Progression/Roads/RoadViewBase.h"

namespace OlvexApp {

class TrophyRoadView : public RoadViewBase<TrophyLevelDTO>
{
    Q_OBJECT
    QML_ELEMENT
};

}

#pragma once

#include "Component.h"
#include "Progression/Roads/RoadItems.h"

namespace OlvexApp {

/// A view of a road's item. It is reused for other items while the road scrolls.
class RoadProgressItemBase : public Component
{
    Q_OBJECT
    QML_ANONYMOUS

public:
    /// `item` always has the type for which the view was made.
    virtual void Bind(const std::shared_ptr<IRoadItemViewModel>& item) = 0;
};

}

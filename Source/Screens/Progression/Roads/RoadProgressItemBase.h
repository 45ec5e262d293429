#pragma once

#include "Component.h"
#include "Progression/Roads/RoadItems.h"

namespace OlvexApp {

/// Shows one item of a road after the other.
class RoadProgressItemBase : public Component
{
    Q_OBJECT
    QML_ANONYMOUS

public:
    /// Always of the kind that the view is for.
    virtual void Bind(const std::shared_ptr<IRoadItemViewModel>& item) = 0;
};

}

#pragma once

#include "Component.h"
#include "World/Place.h"

namespace OlvexApp {

class BattleTargetedAbilityFeedback;

/// What is seen when an ability acts. It stands where the card does; its parts stand within its place, and
/// some of them fly to what the ability is about. It ends itself.
class AbilityEffect : public Component
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(OlvexApp::Place* spot READ Spot CONSTANT)

public:
    using Component::Component;

    Place* Spot() { return &m_Spot; }
    /// Hidden ones too, in the order of the template.
    std::vector<BattleTargetedAbilityFeedback*> Feedbacks();

    /// How large in the world is what appears at a target.
    float ImpactScale = 1;

private:
    Place m_Spot{this};
};

}

#pragma once

#include "Component.h"
#include "World/Place.h"

#include <QQmlComponent>

namespace OlvexApp {

class BattleTargetedAbilityFeedback;
struct AbilityFeedback;

/// What is seen when an ability acts. It stands where the card does; its parts stand within its place, and
/// some of them fly to what the ability is about. It ends itself.
class AbilityEffect : public Component
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(OlvexApp::Place* spot READ Spot CONSTANT)
    /// Among the drawings, from the table of effects.
    Q_PROPERTY(QString picture MEMBER m_Picture NOTIFY pictureChanged)
    /// A `BattleTargetedAbilityFeedback` that flies to each slot that the ability is about.
    Q_PROPERTY(QQmlComponent* flight MEMBER m_Flight)

public:
    /// Shows a feedback, which has a template, on the card of a slot.
    static AbilityEffect* Make(const AbilityFeedback& feedback, const Place& slot, QQuickItem* parent);

    Place* Spot() { return &m_Spot; }
    /// Hidden ones too, in the order of the template.
    std::vector<BattleTargetedAbilityFeedback*> Feedbacks();

    /// How large in the world is what appears at a target.
    float ImpactScale = 1;

signals:
    void pictureChanged();

protected:
    void OnCreated() override;

private:
    Place m_Spot{this};
    QString m_Picture;
    QQmlComponent* m_Flight = nullptr;
};

}

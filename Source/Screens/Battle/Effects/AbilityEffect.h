#pragma once

#include "Component.h"
#include "World/Place.h"

#include <QQmlComponent>

namespace OlvexApp {

class BattleTargetedAbilityFeedback;
struct AbilityFeedback;

/// The visual effect of an ability. It begins at the card; its parts are positioned relative to it, and some
/// of them fly to the ability's targets. At the end it destroys itself.
class AbilityEffect : public Component
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(OlvexApp::Place* spot READ Spot CONSTANT)
    /// A file among the drawings, as AbilityFeedbacks.json names it.
    Q_PROPERTY(QString picture MEMBER m_Picture NOTIFY pictureChanged)
    /// A `BattleTargetedAbilityFeedback` that flies to each slot that the ability is about.
    Q_PROPERTY(QQmlComponent* flight MEMBER m_Flight)

public:
    /// Shows a feedback, which has a template, on the card of a slot.
    static AbilityEffect* Make(const AbilityFeedback& feedback, const Place& slot, QQuickItem* parent);

    Place* Spot() { return &m_Spot; }
    /// Hidden ones too, in the order of the template.
    std::vector<BattleTargetedAbilityFeedback*> Feedbacks();

    /// The scale of what appears at a target.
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

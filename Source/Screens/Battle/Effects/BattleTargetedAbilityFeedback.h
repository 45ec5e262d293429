#pragma once

#include "Component.h"
#include "Event.h"
#include "Settings/ETweenCurve.h"
#include "World/Place.h"

#include <QQmlComponent>

namespace OlvexApp {

class AbilityEffect;

/// A part of an `AbilityEffect` that flies to what the ability changes: the cards on some slots, or a
/// player's energy or draw pile. There it may start another effect.
///
///     BattleTargetedAbilityFeedback { target: BattleTargetedAbilityFeedback.Energy; … }
class BattleTargetedAbilityFeedback : public Component
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(OlvexApp::Place* spot READ Spot CONSTANT)
    Q_PROPERTY(OlvexApp::BattleTargetedAbilityFeedback::ETarget target MEMBER Target)
    /// It doesn't begin at the card, but at the other player's energy or draw pile.
    Q_PROPERTY(bool fromRival MEMBER FromRival)
    /// In seconds.
    Q_PROPERTY(double delay MEMBER m_Delay)
    Q_PROPERTY(double duration MEMBER m_Duration)
    Q_PROPERTY(int transition MEMBER m_Transition)
    Q_PROPERTY(QVector3D targetOffset MEMBER m_TargetOffset)
    /// The control point of the flight's curve, relative to the middle of the way.
    Q_PROPERTY(QVector3D curveControl MEMBER m_CurveControl)
    /// Has a `Place` as its property "spot".
    Q_PROPERTY(QQmlComponent* targetVfxTemplate MEMBER m_TargetVfxTemplate)

public:
    enum ETarget
    {
        Slot,
        Energy,
        DrawPile
    };
    Q_ENUM(ETarget)

    /// Raised when this part has arrived, but not for its copies, which fly to further targets.
    Event<> OnFinished;

    Place* Spot() { return &m_Spot; }

    void MoveToTarget(QVector3D target);
    /// Flies to the first target, and sends a copy of this part to each other one.
    void MoveToTargetMultiple(const std::vector<QVector3D>& targets);

    ETarget Target = Slot;
    bool FromRival = false;
    /// The component of this part. The copies are created from it, since Qt can't copy an existing object.
    QQmlComponent* CopyTemplate = nullptr;

signals:
    /// For the template.
    void arrived();

protected:
    void componentComplete() override;

private:
    void Arrive(QVector3D target);

    Place m_Spot{this};
    double m_Delay = 0;
    double m_Duration = 0.5;
    int m_Transition = int(ETweenCurve::EaseInOut);
    QVector3D m_TargetOffset;
    QVector3D m_CurveControl{0, 0, -1};
    QQmlComponent* m_TargetVfxTemplate = nullptr;
    AbilityEffect* m_Effect = nullptr;
};

}

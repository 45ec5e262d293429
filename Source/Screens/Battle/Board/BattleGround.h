#pragma once

#include "Battle/BattleVocabulary.h"
#include "Component.h"
#include "Motion/LatestMove.h"
#include "World/Place.h"

namespace OlvexApp {

class BattleBall;
class BattleSlot;

/// The pitch with its goals, slots and ball. It scrolls so that the part with the ball is in sight. The slots
/// move back by as much, so they stay where they are on the screen.
class BattleGround : public Component
{
    Q_OBJECT
    QML_ELEMENT
    /// Must be `within` the place of the whole stadium.
    Q_PROPERTY(OlvexApp::Place* pitch MEMBER Transform)
    Q_PROPERTY(OlvexApp::Place* movableSlots MEMBER m_MovableSlots)
    /// Positions of `pitch` and of `movableSlots`: one for each `EPlaySide`, in its order.
    Q_PROPERTY(QList<QVector3D> playSideLocations MEMBER m_PlaySideLocations)
    Q_PROPERTY(QList<QVector3D> slotsLocations MEMBER m_SlotsLocations)
    Q_PROPERTY(OlvexApp::BattleBall* ball MEMBER Ball)
    Q_PROPERTY(QQuickItem* cards MEMBER Cards)
    Q_PROPERTY(OlvexApp::Place* ownGoal MEMBER m_OwnGoal)
    Q_PROPERTY(OlvexApp::Place* opponentGoal MEMBER m_OpponentGoal)
    /// Covers the board while the player may not touch it.
    Q_PROPERTY(QQuickItem* noInteractObject MEMBER NoInteractObject)
    /// The goal that the ball went into, while everybody celebrates it.
    Q_PROPERTY(OlvexApp::Place* scoredGoal MEMBER m_ScoredGoal NOTIFY celebrated)

public:
    /// Seven a side, in the order of `EMatchSlot`.
    const std::vector<BattleSlot*>& Slots(bool self) const { return self ? m_SelfSlots : m_OpponentSlots; }
    /// The one into which that side scores.
    Place* GoalOf(bool self) const { return self ? m_OpponentGoal : m_OwnGoal; }

    /// Scrolls to that side. Calls back at the end, and also when a newer call interrupts the movement.
    void SetPlaySide(EPlaySide side, Tween tween, Handler<> animCallback);
    void SetPlaySide(EPlaySide side);
    void StopMoving() { m_PlaySideTween.Drop(); }

    /// How far the whole stadium is moved away from the viewer, in units of the world.
    float Depth() const;
    void SetDepth(float depth);

    void Celebrate(bool self);
    void StopCelebrating();

    Place* Transform = nullptr;
    BattleBall* Ball = nullptr;
    /// All cards on the pitch are its children.
    QQuickItem* Cards = nullptr;
    QQuickItem* NoInteractObject = nullptr;

signals:
    void celebrated();

protected:
    void OnCreated() override;

private:
    Place* m_MovableSlots = nullptr;
    Place* m_OwnGoal = nullptr;
    Place* m_OpponentGoal = nullptr;
    Place* m_ScoredGoal = nullptr;
    QList<QVector3D> m_PlaySideLocations;
    QList<QVector3D> m_SlotsLocations;
    std::vector<BattleSlot*> m_SelfSlots;
    std::vector<BattleSlot*> m_OpponentSlots;
    LatestMove m_PlaySideTween;
};

}

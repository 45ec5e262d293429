#pragma once

#include "Battle/Cards/BoardPiece.h"
#include "Event.h"
#include "World/Place.h"

#include <QPointer>

namespace OlvexApp {

class BattleSlot;
class BattleView;

/// The ball. The player drags it onto one of the own cards to pass; it travels when the battle says so.
class BattleBall : public BoardPiece
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(OlvexApp::Place* spot READ Spot CONSTANT)
    /// Where it rests while no card has it.
    Q_PROPERTY(OlvexApp::Place* ballNullPosition MEMBER BallNullPosition)
    /// Of a pass: the speed in units of the place that `spot` is within, and the spin in degrees, both per
    /// second.
    Q_PROPERTY(double speed MEMBER m_Speed)
    Q_PROPERTY(double rotateSpeed MEMBER m_RotateSpeed)
    /// How high the ball is above `spot`, in units of `spot`, and how it is rotated.
    Q_PROPERTY(double height3D READ BounceHeight NOTIFY moved)
    Q_PROPERTY(QQuaternion turn READ Turn NOTIFY moved)
    Q_PROPERTY(bool highlighted READ Highlighted NOTIFY changed)
    /// Seen while it is highlighted.
    Q_PROPERTY(QQuickItem* outline MEMBER Outline)
    /// True while the ball flies into the goal.
    Q_PROPERTY(bool hasTrail READ HasTrail NOTIFY changed)
    /// While the player aims: the target point relative to the ball, and the arrow's angle.
    Q_PROPERTY(bool isAiming READ IsAiming NOTIFY aimed)
    Q_PROPERTY(QPointF aim READ Aim NOTIFY aimed)
    Q_PROPERTY(double aimAngle READ AimAngle NOTIFY aimed)

public:
    Event<BattleBall*> OnBeginDrag;
    Event<BattleBall*> OnEndDrag;

    Place* BallNullPosition = nullptr;
    QQuickItem* Outline = nullptr;

    Place* Spot() { return &m_Spot; }

    /// To the slot's card or, without a slot, to where the ball rests.
    void PassTo(BattleSlot* slot, bool animate, Handler<> animCallback);
    /// Curves into the goal.
    Routine ShootGoal(Place* target, double duration, bool self);
    /// Stops the ball where it is, without calling back. For when a new state is loaded.
    void StopMoving();

    void CancelDrag() { GiveUpDrag(); }

    BattleSlot* Slot() const { return m_Slot; }
    bool Interactable() const { return m_Interactable; }
    void SetInteractable(bool interactable);
    bool Highlighted() const { return m_Highlighted; }
    void SetHighlighted(bool highlighted);

signals:
    void hitGround();
    void moved();
    void changed();
    void aimed();

protected:
    void OnCreated() override;
    bool OnDragBegan(const Finger& finger) override;
    void OnDragged(const Finger& finger) override;
    void OnDragEnded(const Finger&) override;
    /// The ball is disabled while it can't be passed.
    Qt::CursorShape Cursor() const override { return Qt::PointingHandCursor; }

private:
    double BounceHeight() const { return m_Height; }
    QQuaternion Turn() const { return m_Turn; }
    bool HasTrail() const { return m_HasTrail; }
    bool IsAiming() const { return m_Aim.has_value(); }
    QPointF Aim() const { return m_Aim.value_or(QPointF()); }
    double AimAngle() const;

    QVector3D EndOf(const QVector3D& target) const;
    Routine Travel(QVector3D end);
    void Lift(double height, const QQuaternion& turn);
    void Arrive();

    Place m_Spot{this};
    double m_Speed = 1;
    double m_RotateSpeed = 1;
    double m_Height = 0;
    QQuaternion m_Turn;
    bool m_Interactable = false;
    bool m_Highlighted = false;
    bool m_HasTrail = false;
    bool m_IsCardDragged = false;
    std::optional<QPointF> m_Aim;
    QPointer<BattleView> m_BattleView;
    QPointer<BattleSlot> m_Slot;
    RoutineHandle m_Pass;
    Handler<> m_WhenPassed;
};

}

#include "Battle/Ball/BattleBall.h"

#include "Battle/Board/BattleView.h"
#include "Battle/Cards/BattleSlot.h"
#include "EventHub.h"
#include "Frames.h"
#include "Sound/BundleSound.h"
#include "World/World.h"

#include <QtMath>

namespace OlvexApp {

static const QVector3D Forward(0, 0, 1);

void BattleBall::OnCreated()
{
    m_BattleView = BattleView::Of(this);
    m_BattleView->OnCancelUserInteraction.Add({this, &BattleBall::CancelDrag});
    // The ball's touch area is larger than the ball, and would keep a dragged card from the slots below.
    const auto giveWay = [this](const auto&) {
        m_IsCardDragged = true;
        SetInteractable(m_Interactable);
    };
    const auto comeBack = [this](const auto&) {
        m_IsCardDragged = false;
        SetInteractable(m_Interactable);
    };
    EventHub<BattleCard::DragBeginEvent>::Subscribe({this, giveWay});
    EventHub<BattleCard::DragEndEvent>::Subscribe({this, comeBack});
}

void BattleBall::SetInteractable(bool interactable)
{
    m_Interactable = interactable;
    setEnabled(m_Interactable && !m_IsCardDragged);
}

void BattleBall::SetHighlighted(bool highlighted)
{
    m_Highlighted = highlighted;
    emit changed();
}

// Aiming

bool BattleBall::OnDragBegan(const Finger& finger)
{
    if (!m_Interactable) return false;
    OnBeginDrag.Raise(this);
    OnDragged(finger);
    return true;
}

void BattleBall::OnDragged(const Finger& finger)
{
    const Place* const ground = m_BattleView->Ground->Transform;
    const auto hit = World::Of(this)->PointOn(ground->Position(), ground->Rotation().rotatedVector(Forward),
                                              finger.Position);
    if (!hit) return;
    const QVector3D seen = m_Spot.ToHere(*hit);
    m_Aim = QPointF(double(seen.x()), double(seen.y()));
    emit aimed();
}

void BattleBall::OnDragEnded(const Finger&)
{
    m_Aim.reset();
    emit aimed();
    OnEndDrag.Raise(this);
}

/// In degrees: 0 is up, 90 is left.
double BattleBall::AimAngle() const
{
    const QPointF aim = Aim();
    return qRadiansToDegrees(std::atan2(aim.y(), aim.x())) - 90;
}

// A pass

QVector3D BattleBall::EndOf(const QVector3D& target) const
{
    QVector3D end = m_Spot.Within()->ToHere(target);
    end.setZ(m_Spot.LocalPosition().z());
    return end;
}

void BattleBall::PassTo(BattleSlot* slot, bool animate, Handler<> animCallback)
{
    m_Pass.Stop();
    Arrive();
    m_Slot = slot;
    const QVector3D target = (slot ? slot->BallLocation : BallNullPosition)->Position();
    const QVector3D end = EndOf(target);
    const bool isThere = (target - m_Spot.Position()).lengthSquared() < 0.1f;
    if (animate && !isThere) {
        m_WhenPassed = std::move(animCallback);
        m_Pass = StartRoutine(Travel(end));
        return;
    }
    m_Spot.SetLocalPosition(end);
    animCallback();
}

Routine BattleBall::Travel(QVector3D end)
{
    const QVector3D start = m_Spot.LocalPosition();
    const QVector3D way = end - start;
    const double length = double(way.length());
    const double time = length / m_Speed;
    const int bounces = std::max(int(length * 0.03), 2);
    const QVector3D spinAxis = QVector3D::crossProduct(way, Forward);
    bool isOnGround = false;
    for (double passed = 0; passed < time; passed += Frames::DeltaTime()) {
        const double progress = passed / time;
        const double fall = std::clamp(std::ceil((1 - progress) * bounces) / bounces, 0., 1.);
        const double height = std::abs(std::sin((1 - progress) * M_PI * bounces)) * (0.5 + 0.5 * fall);
        const bool wasOnGround = std::exchange(isOnGround, height < 0.51);
        if (isOnGround && !wasOnGround) {
            PlayBundleSound(&SoundAssetBundle::BattleBallSounds, &BattleBallSounds::HitGroundSound);
            emit hitGround();
        }

        m_Spot.SetLocalPosition(start + way * float(progress));
        const auto spin = float(Frames::DeltaTime() * m_RotateSpeed);
        Lift(height * length * 0.015, QQuaternion::fromAxisAndAngle(spinAxis, spin) * m_Turn);
        co_await NextFrame();
    }
    m_Spot.SetLocalPosition(end);
    Arrive();
}

void BattleBall::Lift(double height, const QQuaternion& turn)
{
    m_Height = height;
    m_Turn = turn;
    emit moved();
}

void BattleBall::Arrive()
{
    Lift(0, m_Turn);
    std::exchange(m_WhenPassed, {})();
}

void BattleBall::StopMoving()
{
    m_WhenPassed = {};
    m_Pass.Stop();
    m_HasTrail = false;
    emit changed();
}

// A goal

Routine BattleBall::ShootGoal(Place* target, double duration, bool self)
{
    const QVector3D start = m_Spot.LocalPosition();
    const QVector3D way = EndOf(target->Position()) - start;
    const QVector3D aside = QVector3D::crossProduct(way, Forward) * 0.1f;
    m_HasTrail = true;
    emit changed();
    PlayBundleSound(&SoundAssetBundle::BattleBallSounds,
                    self ? &BattleBallSounds::GoalSound : &BattleBallSounds::BooingSound);
    for (double passed = 0; passed < duration; passed += Frames::DeltaTime()) {
        const auto progress = float(passed / duration);
        m_Spot.SetLocalPosition(start + way * progress + aside * std::sin(progress * float(M_PI)));
        co_await NextFrame();
    }
    m_HasTrail = false;
    emit changed();
    m_Spot.SetLocalPosition(start + way);
}

}

/*
 * Scrolls the pitch and its slots to the side in play, either at once or with a tween, and moves
 * the whole stadium in depth. The slots are collected once on creation, and the two location lists
 * are indexed by the value of EPlaySide.
 */
#include "Battle/Board/BattleGround.h"

#include "Battle/Ball/BattleBall.h"
#include "Battle/BattleSettings.h"
#include "Battle/Cards/BattleSlot.h"
#include "Layout/MiscHelper.h"

namespace OlvexApp {

void BattleGround::OnCreated()
{
    const auto sortIn = [this](BattleSlot* slot) {
        (slot->SelfSide ? m_SelfSlots : m_OpponentSlots).push_back(slot);
    };
    MiscHelper::ForeachComponent<BattleSlot>(this, true, sortIn);
    // The search order needn't match the slot order, so both sides are sorted by SlotID.
    for (auto* const side : {&m_SelfSlots, &m_OpponentSlots})
        std::ranges::sort(*side, {}, &BattleSlot::SlotID);
}

void BattleGround::SetPlaySide(EPlaySide side)
{
    // A slide that is still running would otherwise go on moving both places after the jump.
    m_PlaySideTween.Finish();
    Transform->SetLocalPosition(m_PlaySideLocations.at(int(side)));
    m_MovableSlots->SetLocalPosition(m_SlotsLocations.at(int(side)));
}

void BattleGround::SetPlaySide(EPlaySide side, Tween tween, Handler<> animCallback)
{
    const BattleSettings& settings = BattleSettings::Get();
    const auto slide = [&tween](Place* place, const QVector3D& location, TweenTiming timing) {
        tween.TweenProperty<QVector3D>(place, &Place::SetLocalPosition, &Place::LocalPosition, location,
                                       timing);
    };
    // After the shared delay both slides run side by side, each with its own duration and curve.
    tween.Wait(settings.CameraMoveDelay).BeginParallel();
    slide(Transform, m_PlaySideLocations.at(int(side)),
          {settings.CameraMoveDuration, settings.CameraMoveCurve});
    slide(m_MovableSlots, m_SlotsLocations.at(int(side)),
          {settings.SlotMoveDuration, settings.SlotMoveCurve});
    m_PlaySideTween.Play(tween.EndParallel(), std::move(animCallback));
}

float BattleGround::Depth() const { return Transform->Within()->LocalPosition().z(); }

void BattleGround::SetDepth(float depth)
{
    Place* const stadium = Transform->Within();
    QVector3D position = stadium->LocalPosition();
    position.setZ(depth);
    stadium->SetLocalPosition(position);
}

void BattleGround::Celebrate(bool self)
{
    // For self this is the opponent's goal, the one the player scores into.
    m_ScoredGoal = GoalOf(self);
    emit celebrated();
}

void BattleGround::StopCelebrating()
{
    m_ScoredGoal = nullptr;
    emit celebrated();
}

}

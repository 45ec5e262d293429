#include "Battle/Cards/BattleSlot.h"

#include "Account/UserProfile.h"
#include "Analytics/Analytics.h"
#include "Battle/Ball/BattleBall.h"
#include "Battle/BattleEngineHelper.h"
#include "Battle/BattleSettings.h"
#include "Battle/Board/BattleView.h"
#include "EnumNames.h"
#include "FrameWait.h"
#include "Scene.h"
#include "Settings/GlobalData.h"
#include "Sound/BundleSound.h"

using namespace BattleEngine;

namespace OlvexApp {

void BattleSlot::OnCreated()
{
    m_BattleView = BattleView::Of(this);
    m_BattleView->OnCancelUserInteraction.Add({this, &BattleSlot::ResetHighlights});
    m_CardHolder->SetWithin(&m_Spot);
    BallLocation->SetWithin(&m_Spot);
}

// Cards that come and go

void BattleSlot::SetCard(const DeployedCardDto* card, bool animate, DigitalCardView::EState state,
                         Handler<> animCallback)
{
    if (!card) return DiscardCard(animate, std::move(animCallback));
    const auto model = DigitalCard::Get(BattleEngineHelper::DigitalCardId(*card), card->CardInfoDto.get());
    const bool isNew = !m_Card || m_Card->InstanceId != card->CardId;
    if (isNew) {
        DiscardCard(animate, {});
        m_Card = BattleCard::Spawn(card->CardId, card->CardInfoDto, model, state,
                                   GlobalData::Get().Templates.BattleCardGround, m_BattleView->Ground->Cards,
                                   m_CardHolder, SelfSide);
        m_Card->Spot()->SetLocalScale(BattleSettings::Get().GroundCardScale);
    }
    m_Card->Slot = this;
    m_Card->View()->SetState(state);
    m_Card->View()->UpdateStats(card->AttackForce, card->DefenceForce);
    m_Card->View()->SetExhausted(card->IsExhausted);

    if (isNew && animate) return Land(std::move(animCallback));
    if (!animate) m_Card->Flight.Drop();
    if (!animate) m_Card->Spot()->Rest();
    animCallback();
}

/// From above, or out of the opponent's hand and face down.
void BattleSlot::Land(Handler<> animCallback)
{
    Place* const spot = m_Card->Spot();
    if (SelfSide) {
        spot->SetLocalPosition({0.5f, 0, -2});
    } else {
        spot->SetPosition(m_BattleView->OpponentHand->Spot()->Position());
        spot->SetLocalRotation(QQuaternion::fromEulerAngles(0, 180, 0));
    }
    TriggerVFXAnimator(EDigitalCardRarity(m_Card->View()->Face().Rarity));
    const auto touchDown = [this, callback = std::move(animCallback)] {
        Instantiate(m_Dust, m_BattleView->TweenOwner);
        callback();
    };
    m_Card->Flight.Play(
        m_BattleView->Animate(0.2)
            .BeginParallel()
            .TweenProperty<QVector3D>(spot, &Place::SetLocalPosition, &Place::LocalPosition, QVector3D())
            .TweenProperty<QQuaternion>(spot, &Place::SetLocalRotation, &Place::LocalRotation, QQuaternion())
            .EndParallel(),
        {this, touchDown});
}

void BattleSlot::TriggerVFXAnimator(EDigitalCardRarity rarity)
{
    m_Rarity = int(rarity);
    emit changed();
    m_Animator->Play(EnumName(rarity) + "_Deploy");
}

void BattleSlot::DiscardCard(bool animate, Handler<> animCallback)
{
    BattleCard* const card = std::exchange(m_Card, nullptr);
    if (!card) return animCallback();
    if (!animate) {
        Destroy(card);
        return animCallback();
    }
    card->ShouldResetPos = false;
    card->CancelDrag();
    card->Slot = nullptr;
    card->SetInteractable(false);
    // Loading a new state destroys `TweenOwner`, and the leaving card with it.
    SetParent(card, m_BattleView->TweenOwner);
    const QVector3D aside(SelfSide ? 20 : -20, 0, -1);
    const auto leave = [card, callback = std::move(animCallback)] {
        Destroy(card);
        callback();
    };
    card->Spot()->MoveWithin(nullptr);
    m_BattleView->Animate(1)
        .TweenProperty<QVector3D>(card->Spot(), &Place::SetPosition, &Place::Position,
                                  card->Spot()->Position() + aside)
        .Call(leave)
        .Play();
}

void BattleSlot::SwapCards(BattleSlot* other, bool animate, Handler<> afterSwap)
{
    std::swap(m_Card, other->m_Card);
    Tween tween = m_BattleView->Animate(animate ? 0.25 : 0).BeginParallel();
    for (BattleSlot* const slot : {this, other}) {
        if (!slot->m_Card) continue;
        Place* const spot = slot->m_Card->Spot();
        slot->m_Card->Slot = slot;
        slot->m_Card->Flight.Finish();
        spot->MoveWithin(slot->m_CardHolder);
        tween.TweenProperty<QVector3D>(spot, &Place::SetLocalPosition, &Place::LocalPosition, QVector3D())
            .TweenProperty<QQuaternion>(spot, &Place::SetLocalRotation, &Place::LocalRotation, QQuaternion());
    }
    tween.EndParallel().Call(std::move(afterSwap)).Play();
}

// What the player drags over it

void BattleSlot::SetOutlined(bool outlined)
{
    m_IsOutlined = outlined;
    emit changed();
}

void BattleSlot::SetOutlineVisible(bool visible)
{
    m_IsOutlineVisible = visible;
    emit changed();
}

void BattleSlot::ResetHighlights()
{
    m_IsHovered = false;
    emit changed();
}

bool BattleSlot::OnDragEntered(const Finger& finger)
{
    if (!SelfSide) return false;
    if (m_BattleView->IsMyTurn()) {
        const bool isCard = qobject_cast<BattleCard*>(finger.Dragged);
        // The ball lights up only slots whose card can take it.
        m_IsHovered = isCard || m_IsOutlined;
        emit changed();
        if (isCard) PlayBundleSound(&SoundAssetBundle::BattleSlotSounds, &BattleSlotSounds::CardSnapSound);
    }
    return true;
}

void BattleSlot::OnDropped(const Finger& finger)
{
    if (auto* const card = qobject_cast<BattleCard*>(finger.Dragged)) {
        if (!m_BattleView->IsMyTurn()) return card->ResetToBeginDragPosition();
        // From here on the slot decides whether the card goes back.
        card->ShouldResetPos = false;
        if (card->InHand) m_BattleView->SetOutlineHintOff();
        if (!CanTake(card)) return card->ResetToBeginDragPosition();
        FireAndForget(TakeCard(card));
    } else if (qobject_cast<BattleBall*>(finger.Dragged) && m_BattleView->IsMyTurn()) {
        const auto receivers = m_BattleView->Player()->GetPossibleBallReceiverCardIds();
        const bool isReceiver = m_Card && std::ranges::count(receivers, m_Card->InstanceId);
        if (isReceiver && m_BattleView->IsCurrent(m_Card)) FireAndForget(TakeBall());
    }
}

bool BattleSlot::CanTake(const BattleCard* card) const
{
    if (card->Slot == this) return false;
    const auto player = m_BattleView->Player();
    const auto targets = card->InHand ? player->GetDeployableSlotIds(card->InstanceId)
                                      : player->GetPossibleMoveDestinationSlotIds(card->InstanceId);
    return std::ranges::count(targets, SlotIndex(), &BattleEngineHelper::ToSlotIndex);
}

Task<> BattleSlot::TakeCard(BattleCard* card)
{
    const LifeGuard life = LifeGuard::Of(card);
    const bool isDeploy = card->InHand;
    const QString action =
        isDeploy ? QStringLiteral("BattleAction:CardDrop:") : QStringLiteral("BattleAction:CardMove:");
    // The drag has to end first.
    co_await NextFrame();
    if (life.IsGone()) co_return;
    // The battle may be ahead of what the player sees.
    const bool isPossible =
        isDeploy ? std::ranges::count(m_BattleView->Player()->GetDeployableCardIds(), card->InstanceId) > 0
                 : m_BattleView->IsCurrent(card);
    if (!isPossible) co_return card->ResetToBeginDragPosition();

    const QString place = m_Card ? QStringLiteral("OnAnotherCard") : QStringLiteral("OnEmptySlot");
    const auto runner = UserProfile::Current()->BattleRunnerChannel();
    card->SetInteractable(false);
    bool isAccepted = false;
    std::exception_ptr failure;
    try {
        if (isDeploy)
            isAccepted = co_await runner->DeployCard(card->InstanceId, m_SlotID);
        else
            isAccepted = co_await runner->SwapSlots(card->Slot->SlotID(), m_SlotID);
    } catch (const OwnerGone&) {
        throw;
    } catch (...) {
        failure = std::current_exception();
    }
    if (!life.IsGone()) card->SetInteractable(true);
    if (failure && !life.IsGone()) card->ResetToBeginDragPosition();
    if (failure) std::rethrow_exception(failure);

    if (isAccepted) {
        Analytics::DesignEventBuffered(action + place);
        if (!isDeploy) PlayBundleSound(&SoundAssetBundle::BattleSlotSounds, &BattleSlotSounds::CardSwapSound);
    } else if (!life.IsGone()) {
        Analytics::DesignEventBuffered(action + "Failed");
        card->ResetToBeginDragPosition();
    }
}

Task<> BattleSlot::TakeBall()
{
    const Task<bool> answer = UserProfile::Current()->BattleRunnerChannel()->PassBall(m_SlotID);
    const bool isAccepted = co_await answer;
    Analytics::DesignEventBuffered(isAccepted ? QStringLiteral("BattleAction:Pass:Success")
                                              : QStringLiteral("BattleAction:Pass:Failed"));
}

}

/*
 * Turns goals, abilities, failed abilities, duels and the end of the battle into timed tweens,
 * flying effects, banners and popups. An event handler either passes the queue's callback on to
 * the animation or marks the event as performed at once. Tweens come from the board's Animate and
 * depend on its TweenOwner, so replacing that owner cuts them off without a callback. Goals and
 * duels switch interaction off for a while, and a later step of the same sequence has to switch it
 * on again. EndPresentations stops the celebration and closes the duel popup when a new state cuts
 * them short.
 */
#include "Battle/Ball/BattleBall.h"
#include "Battle/Board/BattlePlayback.h"
#include "Battle/Board/BattleView.h"
#include "Battle/Cards/BattleSlot.h"
#include "Battle/Duel/BattleSkillFlipPopup.h"
#include "Battle/Effects/AbilityEffect.h"
#include "Battle/Effects/AbilityTriggerFeedbackLib.h"
#include "Battle/Effects/BattleTargetedAbilityFeedback.h"
#include "Battle/End/BattleEndPopup.h"
#include "Cards/AbilityDescription.h"
#include "Manager/UIManager.h"
#include "Scene.h"
#include "Sound/BundleSound.h"
#include "Texts/StringHelper.h"

using namespace BattleEngine;

/// The longer animations of `BattlePlayback`, and what it shows above the board.
namespace OlvexApp {

using StringHelper::Translate;

// A goal

void BattlePlayback::SetGoal(bool self, Handler<> onFinished)
{
    BattleGround& ground = *m_Board.Ground;
    // Needs no callback: SetPlaySide gives its ground tween a duration of 1, and the sequence
    // below waits 1 before the ball is shot.
    m_Board.SetPlaySide(self ? EPlaySide::OpponentGoal : EPlaySide::SelfGoal, true, {});
    SetActive(m_Board.UI->CameraFlashVFX, true);
    const auto clearTheBoard = [this] { m_Board.SetNoInteraction(true); };
    // Captures the handler by value, because the tween calls this long after SetGoal has returned.
    const auto celebrate = [this, self, onFinished] { Celebrate(self, onFinished); };
    m_Board.Animate(1)
        .Call({this, clearTheBoard})
        .Wait(1)
        .RunRoutine(ground.Ball->ShootGoal(ground.GoalOf(self), 1, self))
        .Call({this, celebrate})
        .Play();
}

void BattlePlayback::Celebrate(bool self, Handler<> onFinished)
{
    m_Board.Ground->Celebrate(self);
    // Runs when the banner is done. The handler comes last, so whatever it starts finds the board
    // touchable, the ball without a carrier and the celebration over.
    const auto goOn = [this, onFinished] {
        m_Board.SetNoInteraction(false);
        m_Board.UpdateBallCarrier(nullptr, false, {});
        m_Board.Ground->StopCelebrating();
        SetActive(m_Board.UI->CameraFlashVFX, false);
        onFinished();
    };
    const QString message =
        self ? QStringLiteral("lbl_you_scored_goal") : QStringLiteral("lbl_they_scored_goal");
    // For a spectator, Announce shows no banner and calls goOn at once, so the celebration ends
    // within this call.
    m_Board.Announce(Translate(message), {this, goOn});
}

// Abilities

void BattlePlayback::OnAbilityTriggered(const AbilityTriggerRaisedEventData& data)
{
    // While the tutorial skips ahead there is neither sound nor effect, but the event must still
    // be reported as performed.
    if (!BattleView::CheckAnimate(true)) return TrySetEventPerformed(data);
    const auto feedback = AbilityTriggerFeedbackLib::SelectTriggerVfx(data.TriggerType);
    if (feedback.Sound) feedback.Sound->Play();
    // The sound has already started here. A trigger without a slot or a template has nothing to
    // fly, so the event is done without waiting for the sound.
    if (!data.SlotId || feedback.Template.isEmpty()) return TrySetEventPerformed(data);
    BattleSlot* const slot = m_Board.SlotAt(m_Board.IsEventForPlayer(data), *data.SlotId);
    // A trigger names no target slots, so parts that aim at a slot are skipped with a warning.
    AnimateTargetedAbilityVfx(AbilityEffect::Make(feedback, *slot->Spot(), m_Board.TweenOwner), true, {},
                              GetEventPerformCallback(data));
}

void BattlePlayback::OnAbilityFunctionRanOnTarget(const AbilityFunctionRanOnTargetEventData& data)
{
    if (!BattleView::CheckAnimate(true)) return TrySetEventPerformed(data);
    // Null when the card is no longer on the field. PlayFunctionFx then plays just the sound and
    // calls back.
    const BattleCard* const source = m_Board.GetBattleCard(m_Board.IsEventForPlayer(data), data.CardId);
    // The source side follows the event's player and the target side follows TargetPlayerId, so
    // they can differ. If the opponent's card hits this player, the source is looked up among the
    // opponent's slots while targetingSelf is true.
    const bool targetingSelf = data.TargetPlayerId == m_Board.Player()->PlayerId();
    std::vector<QVector3D> targets;
    // Without a target slot the list stays empty, and parts that aim at the energy or the draw
    // pile can still fly.
    if (data.TargetSlotId)
        targets.push_back(m_Board.SlotAt(targetingSelf, *data.TargetSlotId)->Spot()->Position());
    PlayFunctionFx(data.FunctionType, source ? source->Slot : nullptr, targetingSelf, targets,
                   GetEventPerformCallback(data));
}

void BattlePlayback::PlayFunctionFx(FunctionType function, BattleSlot* sourceSlot, bool targetingSelf,
                                    const std::vector<QVector3D>& targetSlots, Handler<> callback)
{
    const auto feedback = AbilityTriggerFeedbackLib::SelectFunctionVfx(function);
    if (feedback.Sound) feedback.Sound->Play();
    // The callback has to run on this path too, since no effect is made that could call it later.
    if (!sourceSlot || feedback.Template.isEmpty()) return callback();
    AnimateTargetedAbilityVfx(AbilityEffect::Make(feedback, *sourceSlot->Spot(), m_Board.TweenOwner),
                              targetingSelf, targetSlots, std::move(callback));
}

/// Only the first part that flies calls back, on behalf of all.
void BattlePlayback::AnimateTargetedAbilityVfx(AbilityEffect* effect, bool targetingSelf,
                                               const std::vector<QVector3D>& targetSlots, Handler<> callback)
{
    using ETarget = BattleTargetedAbilityFeedback::ETarget;
    // Tells whether a part has taken the callback. With three parts, the first aimed at a slot
    // that isn't given, the first is skipped, the second gets the callback and the third flies
    // without one.
    bool hasMoved = false;
    for (BattleTargetedAbilityFeedback* const part : effect->Feedbacks()) {
        if (part->Target == ETarget::Slot && targetSlots.empty()) {
            Log::Warning("[BattleView] Ability VFX: " + effect->objectName() +
                         " has slot targeting feedback, but no target slot is provided!");
            continue;
        }
        if (!std::exchange(hasMoved, true)) part->OnFinished.Add(callback);
        if (part->Target == ETarget::Slot) {
            part->MoveToTargetMultiple(targetSlots);
            continue;
        }
        // The point in the world of a side's energy text or draw pile. Slot targets have been
        // dealt with above, so whatever isn't Energy means the draw pile.
        const auto numberOf = [&](bool self) {
            const PlayerDisplay& display = m_Board.UI->Of(self);
            return m_Board.WorldPointOf(part->Target == ETarget::Energy ? display.EnergyText
                                                                        : display.DrawPileObject);
        };
        // Such a part starts at the same display of the other side. With targetingSelf true and an
        // energy target, it flies from the opponent's energy text to the player's own.
        if (part->FromRival) part->Spot()->SetPosition(numberOf(!targetingSelf));
        part->MoveToTarget(numberOf(targetingSelf));
    }
    // No part holds the callback if all were skipped or there were none, so it is called here.
    if (!hasMoved) callback();
}

// Why an ability did nothing

void BattlePlayback::OnAbilityTriggerFailed(const AbilityTriggerFailedEventData& data)
{
    // The feedback takes no callback, so the event is marked as performed right after it and the
    // queue doesn't wait for the text. The three handlers below work the same way, each filling in
    // the reason that fits its kind of failure.
    ShowAbilityFailureFeedback(EAbilityTriggerResult::FailedByTrigger, m_Board.IsEventForPlayer(data),
                               data.TriggerFailType);
    TrySetEventPerformed(data);
}

void BattlePlayback::OnTraitFailed(const TraitFailedEventData& data)
{
    ShowAbilityFailureFeedback(EAbilityTriggerResult::FailedByTrait, m_Board.IsEventForPlayer(data), {}, {},
                               data.TraitFailType);
    TrySetEventPerformed(data);
}

void BattlePlayback::OnAbilityFunctionFailed(const AbilityFunctionFailedEventData& data)
{
    ShowAbilityFailureFeedback(EAbilityTriggerResult::FailedByFunction, m_Board.IsEventForPlayer(data), {},
                               data.FunctionFailType, {}, data.TargetingDto);
    TrySetEventPerformed(data);
}

void BattlePlayback::OnAbilityFormationFailed(const AbilityFormationFailedEventData& data)
{
    ShowAbilityFailureFeedback(EAbilityTriggerResult::FailedByFormation, m_Board.IsEventForPlayer(data), {},
                               {}, {}, data.TargetingDto);
    TrySetEventPerformed(data);
}

void BattlePlayback::ShowAbilityFailureFeedback(EAbilityTriggerResult result, bool self,
                                                std::optional<TriggerFailType> triggerFailure,
                                                std::optional<FunctionFailType> functionFailure,
                                                std::optional<TraitFailType> traitFailure,
                                                std::optional<AbilityTargetingDto> targeting)
{
    if (!BattleView::CheckAnimate(true)) return;
    const QString text = AbilityDescription::GetFailedAbilityDescription(
        result, triggerFailure, functionFailure, traitFailure, targeting);
    // A failure without a description gets neither a text nor the sound.
    if (text.trimmed().isEmpty()) return;
    m_Board.UI->ShowFailure(text, self);
    PlayBundleSound(&SoundAssetBundle::BattleViewSounds, &BattleViewSounds::FailedAbilitySound);
}

// A duel, and the end

void BattlePlayback::SetSkillFlip(const DuelCompletedEventData& duel, Handler<> callback)
{
    // Drops a drag in progress and closes the card inspection, before either a banner or the popup
    // comes up.
    m_Board.CancelUserInteractions();
    if (duel.DuelConclusionReason == DuelConclusionReason::AttackerHasNoBall)
        return m_Board.Announce(Translate(QStringLiteral("battle_skillflip_attacker_has_no_ball")),
                                std::move(callback));
    if (duel.DuelConclusionReason == DuelConclusionReason::DefenderHasNoCard)
        return m_Board.Announce(Translate(QStringLiteral("lbl_undefended")), std::move(callback));
    // The piles stay hidden during the duel. Their counts are updated just before they are shown
    // again.
    ShowDrawPiles(false);
    UIManager::Instance()->ClearPopupStack();
    m_Board.SetNoInteraction(true);
    // Copies the event data, because the tween runs this after the caller's reference may have
    // gone.
    const auto open = [this, duel, callback] { OpenDuel(duel, callback); };
    m_Board.Animate(1).Wait(1).Call({this, open}).Play();
}

void BattlePlayback::OpenDuel(const DuelCompletedEventData& duel, Handler<> callback)
{
    // The end of the battle is already being shown.
    if (m_Board.BattleEnded) return;
    m_Board.CardInspect->Close();
    // Maps attacker and defender to the two sides of the screen. If the player defends, isAttacker
    // is false, so the attacker's count goes to the opponent's pile and the defender's to the
    // player's own.
    const auto finish = [this, duel, callback] {
        const bool isAttacker = duel.AttackerPlayerId == m_Board.Player()->PlayerId();
        m_Board.UI->Of(isAttacker).UpdateDrawPile(duel.AttackerFinalDeckCardCount);
        m_Board.UI->Of(!isAttacker).UpdateDrawPile(duel.DefenderFinalDeckCardCount);
        ShowDrawPiles(true);
        callback();
    };
    // Bound to `TweenOwner`: if a new state is loaded meanwhile, this duel must not call back.
    const Handler<> whenFinished(m_Board.TweenOwner.data(), finish);
    const BattleSkillFlipPopup::GroundInfo ground{m_Board.GroundCards(true), m_Board.GroundCards(false)};
    // Stays false if Open throws. The error is logged, the popup is closed and the duel counts as
    // finished, so the battle goes on without it.
    bool isShown = false;
    try {
        isShown = BattleSkillFlipPopup::Open(duel, &m_Board, ground, whenFinished);
    } catch (...) {
        Log::CurrentException();
        UIManager::Instance()->ClosePopup<BattleSkillFlipPopup>();
    }
    // Ends the block set in SetSkillFlip, whether or not the popup came up.
    m_Board.SetNoInteraction(false);
    if (!isShown) whenFinished();
}

void BattlePlayback::ShowDrawPiles(bool shown)
{
    for (const bool self : {true, false}) SetActive(m_Board.UI->Of(self).DrawPileObject, shown);
}

void BattlePlayback::ShowEnd(const BattleFinishedEventData& end, BattleStreamState::ELobbyRoom matchType,
                             Handler<> onFinished)
{
    // StartData is the state that Init stored on the board, not the latest one.
    BattleEndPopup::Open({.ResultData = end,
                          .StartData = m_Board.InitData,
                          .IsPlayerA = m_Board.Player()->TeamId() == TeamId::A,
                          .MatchType = matchType,
                          .Callback = std::move(onFinished)});
}

void BattlePlayback::EndPresentations()
{
    m_Board.Ground->StopCelebrating();
    UIManager::Instance()->ClosePopup<BattleSkillFlipPopup>();
    // Switches the personal attributes of the cards on both sides on again, whatever state a duel
    // that was cut off left them in.
    for (const bool self : {true, false}) {
        for (const DigitalCardView* const card : m_Board.GroundCards(self))
            SetActive(card->GetPersonalAttribTransform(), true);
    }
}

}

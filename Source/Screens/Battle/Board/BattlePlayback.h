#pragma once

#include "Battle/MatchAbilityTriggerEvent.h"
#include "Contracts/AbilityEvents.h"
#include "Contracts/BoardEvents.h"
#include "Contracts/FlowEvents.h"
#include "Contracts/PlayerEvents.h"
#include "Handler.h"
#include "Realtime/MatchMakingRecords.h"

#include <QVector3D>

namespace OlvexApp {

class AbilityEffect;
class BattleSlot;
class BattleView;

/// Shows on the board what happens in the battle, and tells the queue when an event has been shown. An event
/// that can't be shown is logged and counts as shown.
class BattlePlayback : public Mortal
{
public:
    explicit BattlePlayback(BattleView& board);

    /// For when the board is destroyed: its memory may live on for a moment.
    void Stop() { EndLife(); }

    /// Shows the shot into the goal, and the celebration.
    void SetGoal(bool self, Handler<> onFinished);
    void SetSkillFlip(const BattleEngine::DuelCompletedEventData& duel, Handler<> callback);
    void ShowEnd(const BattleEngine::BattleFinishedEventData& end, BattleStreamState::ELobbyRoom matchType,
                 Handler<> onFinished);
    void ShowAbilityFailureFeedback(EAbilityTriggerResult result, bool self,
                                    std::optional<BattleEngine::TriggerFailType> triggerFailure = {},
                                    std::optional<BattleEngine::FunctionFailType> functionFailure = {},
                                    std::optional<BattleEngine::TraitFailType> traitFailure = {},
                                    std::optional<BattleEngine::AbilityTargetingDto> targeting = {});
    void PlayFunctionFx(BattleEngine::FunctionType function, BattleSlot* sourceSlot, bool targetingSelf,
                        const std::vector<QVector3D>& targetSlots, Handler<> callback);
    /// Ends celebrations and duels without calling back. For when a new state is loaded.
    void EndPresentations();

private:
    template <class T>
    void On(void (BattlePlayback::*show)(const T&));
    /// For events that the board doesn't show: they count as shown at once.
    template <class... T>
    void CountAsShown();

    /// The callback for the end of an event's animation. It notifies the queue from which the event came,
    /// even if the board has another one by then. Empty when the queue doesn't wait for the animation.
    Handler<> GetEventPerformCallback(BattleEngine::IBattleEvent& data) const;
    void TrySetEventPerformed(BattleEngine::IBattleEvent& data) const;

    void OnRoundStarted(const BattleEngine::RoundStartedEventData& data);
    void OnTurnStarted(const BattleEngine::TurnStartedEventData& data);
    void OnTurnEnded(const BattleEngine::TurnEndedEventData& data);
    void OnActionPerformed(const BattleEngine::PerformActionEventData& data);
    void OnPlayerRoleUpdated(const BattleEngine::PlayerRoleUpdatedEventData& data);
    void OnPlayerReceivedYellowCard(const BattleEngine::PlayerReceivedYellowCardEventData& data);
    void OnEnergyUpdated(const BattleEngine::EnergyUpdatedEventData& data);

    void OnCardsDrawnToHand(const BattleEngine::CardsDrawnToHandEventData& data);
    void OnCardExtractedFromHand(const BattleEngine::CardExtractedFromHandEventData& data);
    void OnResilientCardApplied(const BattleEngine::ResilientCardAppliedEventData& data);
    void OnPlayerDeckRevitalized(const BattleEngine::OnPlayerDeckRevitalizedEventData& data);

    void OnCardDeployed(const BattleEngine::CardDeployedEventData& data);
    void OnCardDiscardedFromSlot(const BattleEngine::CardDiscardedFromSlotEventData& data);
    void OnCardRecalled(const BattleEngine::CardRecalledEventData& data);
    void OnCardMoved(const BattleEngine::CardMovedEventData& data);
    void OnCardsSwapped(const BattleEngine::CardsSwappedEventData& data);
    void OnBoardPositionUpdated(const BattleEngine::BoardPositionUpdatedEventData& data);
    void OnBallClaimed(const BattleEngine::BallClaimedEventData& data);
    void OnGoalScored(const BattleEngine::GoalScoredEventData& data);
    void OnDuelCompleted(const BattleEngine::DuelCompletedEventData& data);

    void OnEffectAttached(const BattleEngine::EffectAttachedEventData& data);
    void OnEffectDestroyed(const BattleEngine::EffectDestroyedEventData& data);
    void ShowEffect(const BattleEngine::EffectEventData& data, const BattleEngine::DeployedCardDto& card,
                    bool isAttached);

    void OnAbilityTriggered(const BattleEngine::AbilityTriggerRaisedEventData& data);
    void OnAbilityFunctionRanOnTarget(const BattleEngine::AbilityFunctionRanOnTargetEventData& data);
    void OnAbilityTriggerFailed(const BattleEngine::AbilityTriggerFailedEventData& data);
    void OnAbilityFunctionFailed(const BattleEngine::AbilityFunctionFailedEventData& data);
    void OnAbilityFormationFailed(const BattleEngine::AbilityFormationFailedEventData& data);
    void OnTraitFailed(const BattleEngine::TraitFailedEventData& data);

    void AnimateTargetedAbilityVfx(AbilityEffect* effect, bool targetingSelf,
                                   const std::vector<QVector3D>& targetSlots, Handler<> callback);
    void Celebrate(bool self, Handler<> onFinished);
    void OpenDuel(const BattleEngine::DuelCompletedEventData& duel, Handler<> callback);
    void ShowDrawPiles(bool shown);

    BattleView& m_Board;
};

}

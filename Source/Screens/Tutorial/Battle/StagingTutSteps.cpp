/*
 * Stages the show around a scripted match: ability animations, the camera, the turn banner and the
 * intro. Abilities are published as battle events, while the other steps act on the ground, the
 * tutorial UI or the intro popup. Whatever takes time is a coroutine that waits by frames or
 * seconds, and the step completes after it.
 */
#include "Tutorial/Battle/StagingTutSteps.h"

#include "Battle/BattleMenu.h"
#include "Battle/Cards/BattleCard.h"
#include "Battle/Intro/BattleIntroPopup.h"
#include "Contracts/AbilityEvents.h"
#include "FrameWait.h"
#include "Manager/UIManager.h"
#include "Tutorial/Overlay/TutorialUI.h"
#include "Tutorial/TutorialGameContext.h"

using namespace BattleEngine;

namespace OlvexApp {

// Abilities

void TriggerAbilityBattleTutStep::Play()
{
    const auto card = CatalogueCard(m_SourceId);
    // The empty check must come before the calls to front(), which need at least one entry.
    if (m_Source.isEmpty() || !card->HasAbility())
        throw NothingThereException(QStringLiteral("Card %1 has no ability or no place.").arg(m_SourceId));
    const Ability& ability = card->Abilities.front();
    const bool self = m_Source.front()->Player;
    const int player = GetPlayerId(self);
    // The trigger is raised once, before the effects on the targets; without targets it is the
    // only event. Only the card's first ability is used.
    PublishBattleEvent(AbilityTriggerRaisedEventData{
        {player, QString(), m_SourceId}, ability.Trigger, ToSlotId(self, m_Source.front()->Slot)});
    for (const BoardPlace* const target : m_Targets)
        PublishBattleEvent(
            AbilityFunctionRanOnTargetEventData{{player, QString(), m_SourceId},
                                                ability.Function,
                                                GetPlayerId(target->Player),
                                                ToSlotId(target->Player, target->Slot),
                                                CardAt(target->Player, target->Slot).InstanceId});
    Perform();
}

// The camera

float ZoomOutCameraBattleTutStep::Goal() const
{
    return m_ZoomOut ? Context().TutorialUI->ZoomOutGroundZ : 0;
}

void ZoomOutCameraBattleTutStep::Act() { Board().Ground->SetDepth(Goal()); }

Task<> ZoomOutCameraBattleTutStep::Move()
{
    // Read once before the tween starts, because the depth changes with every frame. From 0 to a
    // goal of 10, an eased progress of 0.5 gives 5.
    const float start = Board().Ground->Depth();
    const auto zoom = [=, goal = Goal(), ease = m_Ease](BattleGround* ground, double time) {
        ground->SetDepth(start + (goal - start) * float(ease.valueForProgress(time)));
    };
    // The tween itself stays linear, as the lambda already applies m_Ease; another curve here
    // would ease the movement twice.
    Tween move = Tween::Create(m_Duration, ETweenCurve::Linear)
                     .TweenProperty<double>(Board().Ground, zoom, 0, 1)
                     .Play();
    co_await FrameUntil([&move] { return !move; });
}

// The banner

Task<> PlayAnnouncerAnimationBattleTutStep::Announce()
{
    const double length = Context().TutorialUI->ControlledAnimationAnnouncer(
        m_Player, EMatchRoundPhase(m_Phase), m_FirstHalf, m_Full);
    co_await FrameSeconds(length);
}

// The intro

static BattleIntroPopup* Intro() { return UIManager::Instance()->GetPopup<BattleIntroPopup>(); }

Task<> WaitForBattleIntroFinishBattleTutStep::Watch()
{
    // Without this wait, an intro that hasn't opened yet would count as finished below.
    if (m_WaitForIntroFirst) co_await FrameUntil([] { return Intro() != nullptr; });
    if (m_DisableLightningFx) DisableBattleIntroFx();
    co_await FrameUntil([] { return !Intro(); });
}

Task<> BattleIntroAnimControlBattleTutStep::Watch()
{
    co_await FrameUntil([] { return Intro() != nullptr; });
    if (m_DisableIntroFx) DisableBattleIntroFx();
    // The intro may close before it reaches the time, so that ends the wait too, and the popup is
    // looked up again before it is used.
    co_await FrameUntil([time = m_NormalizedTime] { return !Intro() || Intro()->Progress() >= time; });
    if (BattleIntroPopup* const intro = Intro()) intro->SetPaused(m_Pause);
}

void CloseBattleIntroBattleTutStep::Act()
{
    if (BattleIntroPopup* const intro = Intro()) intro->AnimationEnd();
}

}

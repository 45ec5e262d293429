/*
 * Carries out one change of menus, from the hand-over of input to the dismissal of the previous
 * menu. `Play` moves both menus or swaps them at once, while the announcement and the dismissal
 * follow as deferred calls. `End` does these two immediately when another change takes over. Since
 * both paths may reach the same step, `Announce` and `DismissPrev` each take effect only once.
 */
#include "Manager/MenuChange.h"

#include "DeferredCall.h"
#include "FrameWait.h"
#include "Log.h"
#include "Manager/InteractionBlock.h"
#include "Manager/UIManager.h"
#include "Motion/Tween.h"
#include "Scene.h"

namespace OlvexApp {

MenuChange::MenuChange(Menu* prev, Menu* next, Handler<Menu*, Menu*> announce)
    : m_Prev(prev),
      m_Next(next),
      m_Announce(std::move(announce))
{}

// Hooks and event handlers may start the next change, which ends this one. So `IsGone` is checked after each.
void MenuChange::Play(bool animate)
{
    // The change may have ended before it began: `UIManager` ends the last one just before this
    // call, and the handlers that hear of it may open yet another menu.
    if (!IsGone()) {
        // The previous menu stays visible for a moment, and a second tap on its back button would leave the
        // next menu.
        if (m_Prev) m_Prev->setEnabled(false);
        // It may still be disabled from a change in which it was the previous menu.
        m_Next->setEnabled(true);
        SetActive(m_Next, true);
    }
    if (m_Prev) m_Prev->OnLostFocus();
    if (IsGone()) return;

    // Read before the menus move, since `m_Prev` becomes null if the menu is destroyed meanwhile.
    const double announceDelay = m_Prev ? m_Prev->DisableDelay : 0;
    if (animate && m_Prev) {
        Animate();
    } else {
        OnPrevMenuExited();
        if (!IsGone()) OnNextMenuEntered();
    }
    if (IsGone()) return;
    DeferredCall::Delayed(UIManager::Instance(), announceDelay, {this, &MenuChange::Announce});
}

void MenuChange::End()
{
    EndLife();
    // A tween that was cut short would leave the menu too small, and `UIManager::IsMenuAtRest`
    // would stay false.
    m_Next->setScale(1);
    Announce();
    DismissPrev();
}

void MenuChange::Animate()
{
    // From location 1 to 3 the distance is 2: the old menu plays "Exit_Left" and the new one
    // "Enter_Right". With equal locations the triggers have no suffix.
    const int distance = m_Next->VirtualLocation - m_Prev->VirtualLocation;
    const auto slide = [distance](const QString& verb, const char* whenRight, const char* whenLeft) {
        return distance ? verb + QLatin1String(distance > 0 ? whenRight : whenLeft) : verb;
    };
    const bool isIntro = m_Next->IntroAfter == m_Prev->objectName();

    Move(m_Prev, slide(QStringLiteral("Exit"), "_Left", "_Right"), 1, 0.01,
         {this, &MenuChange::OnPrevMenuExited});
    if (IsGone()) return;
    if (m_Next->TransitionAnimator) m_Next->StartRoutine(BlockInput());
    Move(m_Next, isIntro ? QStringLiteral("Intro") : slide(QStringLiteral("Enter"), "_Right", "_Left"), 0, 1,
         {this, &MenuChange::OnNextMenuEntered});
}

void MenuChange::Move(Menu* menu, const QString& trigger, double fromScale, double toScale, Handler<> moved)
{
    if (menu->TransitionAnimator) {
        // The bar moves along only if one of the two menus shows it, and then with that menu's
        // trigger. Between two menus that both show it, it stands still.
        if (menu->ShowsNavigationBar && m_Prev->ShowsNavigationBar != m_Next->ShowsNavigationBar)
            UIManager::Instance()->MoveNavigationBar(trigger);
        const RoutineHandle movement =
            DeferredCall::WaitForAnimation(menu, menu->TransitionAnimator, std::move(moved), {}, trigger);
        if (menu == m_Next) m_Entrance = movement;
    } else if (menu->NoGenericTransitionAnim) {
        moved();
    } else {
        menu->setScale(fromScale);
        Tween::Create(UIManager::MenuAnimationDuration)
            .SetDependency(this)
            .TweenScale(menu, toScale)
            .Call(std::move(moved))
            .Play();
    }
}

Routine MenuChange::BlockInput()
{
    // Lives in the coroutine's frame, so input returns when the entrance is 65 % through, or
    // earlier if the routine is destroyed.
    const InteractionBlock block;
    const Animator* const animator = m_Next->TransitionAnimator;
    co_await FrameUntil([animator] { return animator->NormalizedTime() >= 0.65; });
}

void MenuChange::OnPrevMenuExited()
{
    Menu* const prev = Prev();
    if (!prev) return;
    Log::Trace(QStringLiteral("[UIManager] Previous Menu (%1) Exited").arg(prev->objectName()));
    DeferredCall::Delayed(UIManager::Instance(), prev->DisableDelay, {this, &MenuChange::DismissPrev});
}

void MenuChange::OnNextMenuEntered()
{
    m_Next->setScale(1);
    Log::Trace(QStringLiteral("[UIManager] Next Menu (%1) Entered").arg(m_Next->objectName()));
    if (m_Next->DeleteMenuStack) UIManager::Instance()->ClearMenusBeforeTop();
}

// The handler is taken out before it runs, so a call from within it, or a later one, finds an
// empty one.
void MenuChange::Announce() { std::exchange(m_Announce, {})(m_Prev, m_Next); }

void MenuChange::DismissPrev()
{
    // A second dismissal could hide a menu that has become the current one again.
    Menu* const prev = std::exchange(m_IsPrevDismissed, true) ? nullptr : Prev();
    if (prev) UIManager::Instance()->Dismiss(prev);
}

Menu* MenuChange::Prev() const { return m_Prev && !m_Prev->IsGone() ? m_Prev.data() : nullptr; }

}

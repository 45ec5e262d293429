/*
 * Decides what a press on back does to a menu. An open, closable `InnerWindow` takes the press
 * first, and only without one does `GoBack` follow `BackBehaviour`. Leaving goes through
 * `UIManager::PopMenu`, which refuses a menu that isn't the current one.
 */
#include "Manager/Menu.h"

#include "App.h"
#include "DeferredCall.h"
#include "Dialogs/DialogPopup.h"
#include "Manager/InnerWindow.h"
#include "Manager/InteractionBlock.h"
#include "Manager/UIManager.h"
#include "Scene.h"
#include "SceneSearch.h"
#include "Texts/StringHelper.h"

namespace OlvexApp {

static void AskToQuit()
{
    const auto quit = [](DialogPopup::EButtons button) {
        if (button == DialogPopup::Yes) App::Terminate(0);
    };
    DialogPopup::YesOrNo(StringHelper::Translate(QStringLiteral("title_ask_quit")),
                         StringHelper::Translate(QStringLiteral("msg_ask_quit")), quit);
}

void Menu::BackPressed()
{
    const auto isOnTop = [](QQuickItem* item) {
        const auto* const window = qobject_cast<const InnerWindow*>(item);
        return window && window->IsActive() && window->IsClosable();
    };
    // The search ends at the first match, so one press closes a single window even if several are
    // open.
    if (QQuickItem* const window = FindBreadthFirst(this, isOnTop))
        static_cast<InnerWindow*>(window)->Close();
    else
        GoBack();
}

void Menu::FadeIn()
{
    if (TransitionAnimator) TransitionAnimator->SetTrigger(QStringLiteral("Enter"));
    if (!ShowsNavigationBar) return;
    // The move must be under way first: while it runs, `UIManager::OnMenuChange` keeps the bar
    // visible.
    UIManager::Instance()->MoveNavigationBar(QStringLiteral("Enter"));
    SetActive(UIManager::Instance()->NavigationBar, true);
}

void Menu::GoBack()
{
    UIManager* const manager = UIManager::Instance();
    const auto pop = [this, manager] { manager->PopMenu(this, true); };
    switch (BackBehaviour) {
    case EMenuBackBehaviour::DoNothing: break;
    case EMenuBackBehaviour::PopMenu: pop(); break;
    case EMenuBackBehaviour::RequestQuit: AskToQuit(); break;
    case EMenuBackBehaviour::Custom: OnBackPressedCustomCode(); break;
    case EMenuBackBehaviour::PopMenuWithDelay: {
        // The menu is about to leave, so taps must not start anything on it.
        const auto block = std::make_shared<InteractionBlock>();
        // The closure shares ownership of the block, which can't be copied, so input stays blocked
        // after this method returns and until the closure is gone.
        DeferredCall::Delayed(manager, PopDelay, {this, [pop, block] { pop(); }});
        break;
    }
    }
}

}

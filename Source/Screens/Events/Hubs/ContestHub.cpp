/*
 * Keeps the contest tiles and the call to register up to date, and plays the tiles' entry and
 * exit. OnStarted and each sync lead to UpdateView, which hands the same list of events to each
 * ContestTiles. Registering starts a chain of deferred calls that ends in an animation. Reveal
 * remembers the items it shows, and GoBack later sends them the exit trigger.
 */
#include "Events/Hubs/ContestHub.h"

#include "AppFlow/SignUpPopup.h"
#include "DeferredCall.h"
#include "EventHub.h"
#include "Events/Hubs/OlvexShowHubMenu.h"
#include "Layout/MiscHelper.h"
#include "Manager/RedrawOnSync.h"

namespace OlvexApp {

void ContestHub::OnEnabled()
{
    FireAndForget(OlvexShowHubMenu::TryOpenEventWinner(this));
    m_IsCelebrating = false;
    // Before the start there is no need to update, because OnStarted does it itself.
    if (Started()) UpdateView();
}

void ContestHub::OnStarted()
{
    if (!IsRegistered()) EventHub<UserAuthValueUpdatedEvent>::Subscribe({this, &ContestHub::OnRegistered});
    RedrawOnSync(this, &ContestHub::UpdateView);
    UpdateView();
}

void ContestHub::UpdateView()
{
    SetActive(m_NotRegisterGroup, !IsRegistered() || m_IsCelebrating);
    if (!Model()) return;
    for (ContestTiles* const tiles : m_Contests) tiles->UpdateView(Model()->Events);
}

void ContestHub::OpenRegisterPopup() { SignUpPopup::Open(); }

void ContestHub::OnRegistered(const UserAuthValueUpdatedEvent&)
{
    EventHub<UserAuthValueUpdatedEvent>::Unsubscribe({this, &ContestHub::OnRegistered});
    // Set before the waiting begins: IsRegistered may already be true, and an UpdateView in
    // between would otherwise hide the group before its animation.
    m_IsCelebrating = true;
    const auto celebrate = [this] {
        FindComponent<Animator>(m_NotRegisterGroup)->SetTrigger(QStringLiteral("IsRegistered"));
    };
    const auto wait = [=, this] {
        DeferredCall::WaitUntil(this, [this] { return !IsCovered(); }, {this, celebrate});
    };
    DeferredCall::Delayed(this, 0.5, {this, wait});
}

/// Whether `item` is visible as soon as `root` is.
static bool IsShownIn(const QQuickItem* root, const QQuickItem* item)
{
    while (item != root && IsActiveSelf(item)) item = item->parentItem();
    // The loop stops early at an inactive item, so reaching root means that everything below it on
    // the way is active. Whether root itself is active isn't checked.
    return item == root;
}

void ContestHub::Reveal(QQuickItem* root)
{
    constexpr double Interval = 0.2;
    std::vector<QPointer<UiDelayedVisualReveal>> items;
    // Collects everything before hiding anything, since a hidden parent would make IsShownIn fail
    // for the items inside it. Items that are already hidden are left out, or else they would be
    // switched on below.
    MiscHelper::ForeachComponent<UiDelayedVisualReveal>(root, true, [&](auto* item) {
        if (IsShownIn(root, item)) items.push_back(item);
    });
    for (const auto& item : items) SetActive(item, false);
    const auto show = [items] {
        for (int i = 0; i < int(items.size()); ++i) {
            if (!items[i]) continue;
            // The first item has no delay, the third waits 2 * 0.2 = 0.4 seconds.
            items[i]->Delay = i * Interval;
            SetActive(items[i], true);
        }
    };
    DeferredCall::SkipFrames(this, 1, {this, show});
    // Adds to the list, because a menu may call Reveal for several roots, and GoBack needs the
    // items of all.
    m_IntroAnimItems.insert(m_IntroAnimItems.end(), items.begin(), items.end());
}

void ContestHub::GoBack()
{
    Menu::GoBack();
    for (const auto& item : m_IntroAnimItems) {
        auto* const animator = item && item->VisualRoot ? ComponentOf<Animator>(item->VisualRoot) : nullptr;
        // A tile that hasn't appeared yet would keep the trigger for the next visit.
        if (animator && animator->IsActive()) animator->SetTrigger(QStringLiteral("Exit"));
    }
}

}

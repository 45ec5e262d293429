/*
 * Puts the tutorial's overlay on the screen and switches its parts on and off. An answer to one of
 * its questions first closes the dialogue and then goes to the TutorialManager, though the skip
 * button's only if it is a yes. When the overlay changes its size, the highlighter, the dialogue
 * and the hand are aimed anew a frame later. The static methods at the end hide parts of the menus
 * and show them again.
 */
#include "Tutorial/Overlay/TutorialUI.h"

#include "Badges/Badge.h"
#include "Badges/FriendlyMatchBadge.h"
#include "DeferredCall.h"
#include "Layout/MiscHelper.h"
#include "Manager/UIManager.h"
#include "Texts/StringHelper.h"
#include "Tutorial/TutorialManager.h"
#include "Widgets/NavigationBar.h"

namespace OlvexApp {

TutorialUI* TutorialUI::Open(const QUrl& overlay)
{
    const UIManager& manager = *UIManager::Instance();
    auto* const ui = Instantiate<TutorialUI>(overlay, manager.UIRoot);
    // Stacking works among siblings only, so the overlay is created in UIRoot, beside OverlayRoot,
    // and then put beneath it.
    ui->stackBefore(manager.OverlayRoot);
    return ui;
}

void TutorialUI::OnCreated()
{
    SkipButton->OnClick.Add({this, [this](BaseButton*) { ShowSkipButtonDialogue(true); }});
    HideAll();
}

// A borrowed banner lies beside the overlay, not in it, and would stay behind.
void TutorialUI::OnDestroyed() { PutBannerBack(); }

void TutorialUI::HideAll()
{
    Highlighter->ClearAll();
    Dialogue->HideDialogue();
    InteractionGuide->HideGuide();
    for (QQuickItem* const part :
         {static_cast<QQuickItem*>(SkipButton), SkipButtonDialogue, SkipOfferDialogue, InteractionBlock})
        SetActive(part, false);
}

// What the coach points at moves with the screen, but only when that has been laid out.
void TutorialUI::geometryChange(const QRectF& newGeometry, const QRectF& oldGeometry)
{
    Component::geometryChange(newGeometry, oldGeometry);
    // Qt also calls this when the item has only moved.
    if (!IsActive() || newGeometry.size() == oldGeometry.size()) return;
    const auto pointAgain = [this] {
        Highlighter->Refresh();
        Dialogue->Refresh();
        InteractionGuide->Refresh();
    };
    DeferredCall::SkipFrames(this, 1, {this, pointAgain});
}

// Questions

void TutorialUI::ShowSkipButton(bool show) { SetActive(SkipButton, show); }
void TutorialUI::ShowSkipButtonDialogue(bool show) { SetActive(SkipButtonDialogue, show); }

void TutorialUI::OnSkipButtonResult(bool skip)
{
    ShowSkipButtonDialogue(false);
    if (skip) TutorialManager::Instance()->OnSkippedByButton();
}

void TutorialUI::ShowSkipOfferDialogue(const QString& messageStringId, Handler<bool> onComplete)
{
    OnTutorialSkipOfferResult.Add(std::move(onComplete));
    SetActive(SkipOfferDialogue, true);
    MiscHelper::SetTextForChildren(m_SkipOfferMessageText, StringHelper::Translate(messageStringId));
}

void TutorialUI::OnSkipOfferResult(bool skip)
{
    // Hidden before anyone hears the answer, so that a listener can open the next offer without
    // losing it here.
    SetActive(SkipOfferDialogue, false);
    TutorialManager::Instance()->OnSkipOfferResult(skip);
    OnTutorialSkipOfferResult.RaiseEach(skip);
}

// The menus

void TutorialUI::RestoreNavigationBar()
{
    const UIManager& manager = *UIManager::Instance();
    auto* const bar = FindComponent<NavigationBar>(manager.NavigationBar);
    if (!bar) return;
    bar->InTutorial = false;
    if (bar->IsActive() && manager.CurrentMenu()) bar->Select(manager.CurrentMenu()->objectName());
    const auto show = [](QQuickItem* badge) { AlphaHideUI(badge, false); };
    MiscHelper::ForeachComponent<Badge>(bar, true, show);
    MiscHelper::ForeachComponent<FriendlyMatchBadge>(bar, true, show);
}

void TutorialUI::AlphaHideUI(QQuickItem* object, bool hide)
{
    // An item with opacity 0 keeps its place and still takes input. Showing sets 1, whatever the
    // opacity was before.
    if (object) object->setOpacity(hide ? 0 : 1);
}

void TutorialUI::ScaleHideUI(QQuickItem* object, bool hide)
{
    if (object) object->setScale(hide ? 0 : 1);
}

}

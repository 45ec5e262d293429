/*
 * Shows the fan poll as a screen that takes the choice and as a tile, both drawn from the same
 * `FanSideState`. Neither keeps the choice itself: after choosing, the screen reads the state
 * again and publishes `FanSideUpdatedEvent`, on which the tile does likewise. Both also redraw
 * after a sync, the screen through `RedrawOnSync` and the tile through its own subscription.
 */
#include "Events/Poll/FanSidePollScreen.h"

#include "Account/UserProfile.h"
#include "Dispatcher.h"
#include "EventHub.h"
#include "Manager/RedrawOnSync.h"
#include "Scene.h"
#include "Texts/StringHelper.h"
#include "Texts/StringIds.h"

namespace OlvexApp {

static std::shared_ptr<OlvexShowEventViewModel> ContestModel()
{
    const auto player = UserProfile::Current();
    return player ? player->Economy->OlvexShowEventViewModel : nullptr;
}

/// Null while the show is switched off, or if the poll couldn't be loaded.
static std::shared_ptr<FanSideState> PollState()
{
    const auto model = ContestModel();
    return model ? model->FanSideState : nullptr;
}

static QString Fans(const QString& textId, int count)
{
    return StringHelper::TranslateTemplate(textId, {{"{NUM}", QString::number(count)}});
}

// The screen

void FanSidePollScreen::OnCreated() { RedrawOnSync(this, &FanSidePollScreen::UpdateView); }

void FanSidePollScreen::OnEnabled()
{
    InnerWindow::OnEnabled();
    UpdateView();
}

void FanSidePollScreen::UpdateView()
{
    const auto state = PollState();
    // Pages and texts stay as they were, but `closable` must still be read again, as it is true
    // without a state.
    if (!state) return emit changed();
    // Each selector tests for the other side. With Zorvik chosen, Hallenq gets page 0 and Zorvik
    // page 1; with `None`, both get page 1.
    m_HallenqState->SetPage(state->SelectedSide == EFanSide::Zorvik ? 0 : 1, false);
    m_ZorvikState->SetPage(state->SelectedSide == EFanSide::Hallenq ? 0 : 1, false);
    m_BottomState->SetPage(state->SelectedSide == EFanSide::None ? 0 : 1, false);
    m_HallenqFans = Fans(StringIds::OlvexShow::FanCount, state->GlobalStats->HallenqFanCount);
    m_ZorvikFans = Fans(StringIds::OlvexShow::FanCount, state->GlobalStats->ZorvikFanCount);
    emit changed();
}

bool FanSidePollScreen::IsClosable() const
{
    const auto state = PollState();
    const bool isAsked = state && state->IsEventEnabled && state->SelectedSide == EFanSide::None;
    return !isAsked || !UserProfile::Current()->IsRegistered();
}

void FanSidePollScreen::ChooseFanSide(EFanSide side)
{
    Dispatcher::Throttle(this, [this, side] { return Choose(side); });
}

Task<> FanSidePollScreen::Choose(EFanSide side)
{
    OlvexShowEventViewModel& model = *ContestModel();
    co_await model.ChooseFanSide(side);
    // The state is read only once the choice has gone through, and the tile is told last. If the
    // choice throws, neither step runs.
    UpdateView();
    EventHub<FanSideUpdatedEvent>::Publish({});
}

// The tile

void FanSidePollItemView::OnStarted()
{
    const auto update = [this](const auto&) { UpdateView(); };
    EventHub<FanSideUpdatedEvent>::Subscribe({this, update});
    // `RedrawOnSync` leaves out hidden items, but this tile is hidden until a poll begins.
    EventHub<DataSyncedEvent>::Subscribe({this, update});
}

void FanSidePollItemView::UpdateView()
{
    const auto state = PollState();
    // Stands before the null check so that a missing state hides the tile too. A disabled poll
    // hides it but still refreshes its page and counts.
    SetActive(this, state && state->IsEventEnabled);
    if (!state) return;
    m_State->SetPage(state->SelectedSide == EFanSide::Hallenq  ? QStringLiteral("Hallenq")
                     : state->SelectedSide == EFanSide::Zorvik ? QStringLiteral("Zorvik")
                                                               : QStringLiteral("None"),
                     false);
    m_HallenqFans = Fans(StringIds::OlvexShow::FanSideHallenq, state->GlobalStats->HallenqFanCount);
    m_ZorvikFans = Fans(StringIds::OlvexShow::FanSideZorvik, state->GlobalStats->ZorvikFanCount);
    emit changed();
}

}

/*
 * Draws the current offers, counts down to the next ones, and fetches those when the time is up.
 * Syncs, events and the row's own start lead to `UpdateView`, and `FollowDay` calls it too once
 * the day is over. It draws the offers and, if their day has ended, starts `LoadNextDay`, which
 * asks the server until a new end is known. `m_Loading` keeps a second load from starting
 * meanwhile.
 */
#include "Progression/Gifts/DailyRewardRow.h"

#include "Account/UserProfile.h"
#include "App.h"
#include "DeferredCall.h"
#include "Economy/EconomyBar.h"
#include "EnumNames.h"
#include "EventHub.h"
#include "FrameWait.h"
#include "Manager/RedrawOnSync.h"
#include "Manager/UIManager.h"
#include "Networking/RestAPI.h"
#include "Progression/Gifts/DailyRewardClaimPopup.h"
#include "Texts/StringHelper.h"

#include <algorithm>

using namespace std::chrono_literals;

namespace OlvexApp {

/// None while nobody is signed in, or if the server never says when the next ones come.
static std::optional<std::chrono::seconds> TimeLeft()
{
    const auto player = UserProfile::Current();
    if (!player || !player->Economy->DailyRewardsEnd) return {};
    // Rounded up, so that 0.2 seconds still count as 1, and 0 means that the end has been reached.
    return std::chrono::ceil<std::chrono::seconds>(*player->Economy->DailyRewardsEnd - player->ServerTime());
}

void DailyRewardRow::OnCreated()
{
    RedrawOnSync(this, &DailyRewardRow::UpdateView);
    EventHub<RoadLevelChangedEvent>::Subscribe({this, [this](const auto&) { UpdateView(); }});
    // What was within reach may be too expensive now.
    EventHub<UIResourcesUpdateStartedEvent>::Subscribe({this, [this](const auto&) { UpdateView(); }});
}

void DailyRewardRow::OnEnabled()
{
    App::OnEachSecond.Add({this, &DailyRewardRow::FollowDay});
    // The first gifts are made while the shop begins to slide in.
    DeferredCall::SkipFrames(this, Items().empty() ? 1 : 0, {this, &DailyRewardRow::UpdateView});
    // Without a time, these may be yesterday's.
    if (!TimeLeft()) EventHub<DataStaleEvent>::Publish({ESyncedEntry::DailyRewards});
}

void DailyRewardRow::OnDisabled() { App::OnEachSecond.Remove({this, &DailyRewardRow::FollowDay}); }

static bool IsDayOver()
{
    const auto left = TimeLeft();
    // Without a time the day is never over, so nothing is loaded in a loop for a player who has
    // signed out.
    return left && *left <= 0s;
}

void DailyRewardRow::FollowDay(int)
{
    ShowTimeLeft();
    if (IsDayOver()) UpdateView();
}

void DailyRewardRow::ShowTimeLeft()
{
    const auto left = TimeLeft();
    // An empty optional compares as less than any value, so the text is also empty when there is
    // no time.
    const QString time = left > 0s ? StringHelper::TranslateTimeSpanWithNames(*left) : QString();
    m_NextGifts = time.isEmpty() ? time
                                 : StringHelper::TranslateTemplate(QStringLiteral("lbl_next_gifts"),
                                                                   {{QStringLiteral("{TIME}"), time}});
    emit secondPassed();
}

void DailyRewardRow::UpdateView()
{
    // Both conditions are needed. While the old day's views show that they are loading, they
    // mustn't be redrawn. Once new offers are there, `LoadNextDay` itself calls this before it
    // ends, and that call has to draw.
    const bool isWaiting = m_Loading.IsRunning() && IsDayOver();
    if (!IsActive() || !UserProfile::Current() || isWaiting) return;
    Draw();
    ShowTimeLeft();
    if (IsDayOver()) m_Loading = StartRoutine(LoadNextDay());
}

static bool IsPayable(ERewardType type) { return IsResource(type) || type == ERewardType::Instant; }

/// An empty slot only shows from which level on it will have a reward.
static bool IsEmpty(const DailyRewardOfferDTO& offer)
{
    return offer.Id == 0 || offer.Status == ERewardStatus::Invalid;
}

void DailyRewardRow::Draw()
{
    int count = 0;
    for (const auto& offer : UserProfile::Current()->Economy->DailyRewards->Offers) {
        if (!IsEmpty(*offer) && !IsPayable(offer->Type)) {
            Log::Error(QStringLiteral("[DailyRewardRow] Nobody can pay out a daily reward of the type %1.")
                           .arg(EnumName(offer->Type)));
            continue;
        }
        // Views are used again in order: with three views and two offers, the first two are
        // refilled and the third is removed below. A skipped offer leaves no gap, as `count`
        // doesn't grow for it.
        DailyRewardView* const view = count < Count() ? Items()[std::size_t(count)] : Add(nullptr);
        view->UpdateView(*offer);
        ++count;
    }
    while (Count() > count) Remove(Items().back());
}

Routine DailyRewardRow::LoadNextDay()
{
    for (DailyRewardView* const view : Items()) view->SetLoading();
    // The popup would still offer a reward of the day that has ended.
    if (auto* const popup = UIManager::Instance()->GetPopup<DailyRewardClaimPopup>()) popup->Close();
    // The server may be late with the next rewards.
    constexpr double firstWait = 3, longestWait = 60;
    // Waits 3, 6, 12, 24 and 48 seconds, then 60 each time.
    for (double wait = firstWait; IsDayOver(); wait = std::min(2 * wait, longestWait)) {
        const auto rewards =
            RestAPI::FetchInBackground([] { return UserProfile::Current()->Economy->FetchDailyRewards(); });
        try {
            co_await rewards;
        } catch (const Exception& failure) {
            // A failed request is treated like a late answer: the loop waits and asks again.
            Log::Exception(failure);
        }
        // Checked again, so that new rewards are drawn at once instead of after another wait.
        if (IsDayOver()) co_await FrameSeconds(wait);
    }
    UpdateView();
}

}

#include "Account/UserProfile.h"

#include "App.h"
#include "Economy/EconomyEvents.h"
#include "EventHub.h"
#include "FrameWait.h"
#include "Frames.h"
#include "Networking/IDialogs.h"
#include "Networking/RestAPI/Server.h"
#include "Offers/OfferHelper.h"
#include "Random.h"
#include "TutorialFlags.h"

namespace OlvexApp {

using EState = RealtimeChannel::EState;

void UserProfile::OnLoadCompleted()
{
    DigitalCard::CurrentCatalogue = m_DigitalCards;
    EventHub<UserAuthValueUpdatedEvent>::Subscribe({this, &UserProfile::OnUserAuthValueUpdated});
    EventHub<FriendAcceptedEvent>::Subscribe({this, &UserProfile::OnFriendAccepted});
    EventHub<FriendRemovedEvent>::Subscribe({this, &UserProfile::OnFriendRemoved});
    const auto followStatus = [this](const OnlineStatusChangedEvent& event) {
        if (const auto* const found = m_Friends.Find(event.UserId)) (*found)->IsOnline = event.IsOnline;
    };
    EventHub<OnlineStatusChangedEvent>::Subscribe({this, followStatus});
    EventHub<OfferCreatedEvent>::Subscribe({this, &UserProfile::OnOfferCreated});
    const auto preload = [this](const auto&) { OfferHelper::PreloadOffersAssets(*this); };
    EventHub<DataUpdatedEvent<std::vector<std::shared_ptr<OfferModel>>>>::Subscribe({this, preload});
    EventHub<RewardPageCreatedEvent>::Subscribe({this, &UserProfile::OnRewardPageCreated});
    const auto noteRequest = [this](const FriendRequestedEvent& event) {
        m_FriendRequests.insert(event.Friend->UserId);
    };
    EventHub<FriendRequestedEvent>::Subscribe({this, noteRequest});
    EventHub<ResyncUserStateEvent>::Subscribe({this, &UserProfile::OnResync});
    EventHub<DataStaleEvent>::Subscribe({this, &UserProfile::OnDataStale});
    EventHub<ScreenOpenedEvent>::Subscribe({this, &UserProfile::OnScreenOpened});
    App::OnResume.Add({this, &UserProfile::RefreshStale});
    // The cup's model handles this message, but until the first cup there is no model.
    const auto findCup = [this](const DraftEventStatusChangedEvent&) {
        if (!Economy->DraftEventViewModel) OnDataStale(ESyncedEntry::Draft);
    };
    EventHub<DraftEventStatusChangedEvent>::Subscribe({this, findCup});
    AppChannel->OnMessage.Add({&m_Refresher, &Refresher::OnHubMessage});
    AppChannel->OnStreamStateChanged.Add({this, &UserProfile::OnStreamStateChanged});
    // The connection may have been lost during the last steps of the load.
    if (AppChannel->State() != EState::Connected) OnConnectionLost();
    App::OnEachSecond.Add({this, &UserProfile::UpdateStates});
    OfferHelper::PreloadOffersAssets(*this);
    m_Refresher.BeginAfterLoad();
    Log::Trace(QStringLiteral("[UserProfile] Login Completed. UserId: %1 PrefsId: %2 UserName: %3")
                   .arg(QString::number(Id()), QString::number(ExternalId()), Name));
}

void UserProfile::Dispose()
{
    if (IsGone()) return;
    UserSession::Dispose();
    m_Refresher.Dispose();
    if (Economy) Economy->Dispose();
    if (AppChannel) AppChannel->Dispose();
    if (BattleMakerChannel) BattleMakerChannel->Dispose();
    m_BattleRunner.Dispose();
    if (const auto counterpart = m_Counterpart.lock()) counterpart->Dispose();
}

// What the server pushes

void UserProfile::OnUserAuthValueUpdated(const UserAuthValueUpdatedEvent& event)
{
    (IsSmsAuth() ? UserInfo.PhoneNumber : UserInfo.Email) = event.Value;
}

void UserProfile::OnFriendAccepted(const FriendAcceptedEvent& event)
{
    if (!m_Friends.contains(event.Friend->UserId)) m_Friends[event.Friend->UserId] = event.Friend;
    m_FriendRequests.erase(event.Friend->UserId);
    m_AskedPlayers.erase(event.Friend->UserId);
}

void UserProfile::OnFriendRemoved(const FriendRemovedEvent& event) { m_Friends.erase(event.Friend->UserId); }

/// An item that the server pushes may have been fetched a moment before.
template <class T>
static bool IsKnown(const std::vector<std::shared_ptr<T>>& list, const std::shared_ptr<T>& item)
{
    return std::ranges::find(list, item->Id, &T::Id) != list.end();
}

void UserProfile::OnOfferCreated(const OfferCreatedEvent& event)
{
    if (IsKnown(Economy->Offers, event.Offer)) return;
    Economy->Offers.push_back(event.Offer);
    if (OfferHelper::IsOfferAvailable(*event.Offer)) {
        EventHub<NewAvailableOfferEvent>::Publish({event.Offer});
    } else {
        OfferHelper::PreloadOffersAssets(*this);
    }
}

void UserProfile::OnRewardPageCreated(const RewardPageCreatedEvent& event)
{
    if (!IsKnown(Economy->RewardsPages, event.RewardPage)) Economy->RewardsPages.push_back(event.RewardPage);
}

void UserProfile::UpdateStates(int)
{
    if (ServerTime() < BattleRewardSummary->NextCycleResetTime) return;
    BattleRewardSummary->NextCycleResetTime += std::chrono::days(1);
    BattleRewardSummary->RewardableBattleInThisCycle = BattleRewardSummary->RewardableBattlePerCycle;
}

// After an interruption

void UserProfile::OnStreamStateChanged(EState, EState current)
{
    if (current == EState::Disconnected || current == EState::Reconnecting)
        OnConnectionLost();
    else if (current == EState::Connected && m_Refresher.IsPaused())
        FireAndForget(SyncGameState(m_Refresher.NextPause()));
}

void UserProfile::OnConnectionLost()
{
    // Whatever was needed then still is if the connection is lost again before the next check has ended.
    if (!m_Refresher.IsPaused()) m_ConnectionLostAt = Frames::Time();
    m_Refresher.Pause();
}

void UserProfile::OnResync(const ResyncUserStateEvent&)
{
    m_Refresher.MarkAllStale();
    m_Refresher.Refresh();
}

void UserProfile::OnDataStale(const DataStaleEvent& event)
{
    if (event.Key)
        m_Refresher.MarkStale(*event.Key);
    else
        m_Refresher.MarkAllStale();
    RefreshStale();
}

void UserProfile::RefreshStale()
{
    CheckServerNow();
    m_Refresher.Refresh();
}

void UserProfile::CheckServerNow()
{
    m_CheckNeededAt = Frames::Time();
    m_NextCheckAt = 0;
}

bool UserProfile::IsCheckingServer() const
{
    return m_Refresher.IsPaused() && Frames::Time() >= m_NextCheckAt;
}

/// Checks the server until it answers. After a restart, all players come back to it in the same two seconds.
/// Each of them then fetches everything, so whoever needs nothing at the moment comes a little later.
Task<> UserProfile::SyncGameState(std::stop_token connectionEnd)
{
    // In seconds
    constexpr double longestFirstWait = 10;
    constexpr double shortestRetryWait = 5;
    constexpr double longestRetryWait = 60;
    // A request that was sent so long before the client noticed the loss may have failed with it.
    constexpr double noticeTime = 5;

    const double begin = Frames::Time();
    const bool isNeeded = m_CheckNeededAt > m_ConnectionLostAt - noticeTime;
    m_NextCheckAt = isNeeded ? begin : begin + SharedRandom().generateDouble() * longestFirstWait;
    const auto isDue = [=, this] {
        return connectionEnd.stop_requested() || Frames::Time() >= m_NextCheckAt;
    };
    for (;;) {
        co_await FrameUntil(isDue);
        if (connectionEnd.stop_requested()) co_return;
        try {
            co_await CheckServer(connectionEnd);
            co_return;
        } catch (const Exception&) {
            Log::CurrentException();
        }
        // If the connection was lost meanwhile, another check is running by now.
        if (connectionEnd.stop_requested()) co_return;
        const double waited = Frames::Time() - std::max(begin, m_CheckNeededAt);
        m_NextCheckAt = Frames::Time() + std::clamp(waited, shortestRetryWait, longestRetryWait);
    }
}

/// When the connection is lost meanwhile, the next check decides.
Task<> UserProfile::CheckServer(std::stop_token connectionEnd)
{
    if (co_await RestAPI::Server::Status(connectionEnd) == RestAPI::Server::EStatus::Ok) {
        const auto notes = co_await RestAPI::Server::PatchNote(m_Patch, connectionEnd);
        if (notes.PatchNo == m_Patch) {
            co_await CorrectClock(connectionEnd);
            m_Refresher.GoOn();
            EventHub<ResyncUserStateEvent>::Publish({});
            co_return;
        }
    }
    // The server is in standby, wants a newer client, or has other cards than this login: the player is
    // logged out, but not during a battle.
    const bool isInBattle = co_await IsInBattle();
    if (connectionEnd.stop_requested()) co_return;
    if (isInBattle && !TutorialFlags::Running) {
        HadStandByDuringBattle = true;
        m_Refresher.GoOn();
    } else {
        Logout(ELogoutFlags::None);
    }
}

/// The server's clock may have been corrected. When its answer is here, it shows a time between the one in
/// the answer and this one plus the wait. The client's clock changes only if it shows another.
Task<> UserProfile::CorrectClock(std::stop_token connectionEnd)
{
    const double requestedAt = Frames::RealTime();
    const DateTime earliest = co_await RestAPI::Server::Ping(std::move(connectionEnd));
    const double now = Frames::RealTime();
    const DateTime latest = earliest + SecondsToTimeSpan(now - requestedAt);
    SetServerTime(std::clamp(ServerTime() - ServerTimeOffset, earliest, latest), now);
}

Task<bool> UserProfile::IsInBattle()
{
    if (IDialogs::Current && IDialogs::Current->IsInBattle()) co_return true;
    if (BattleMakerChannel->State() != EState::Connected) co_return false;
    const auto state = co_await BattleMakerChannel->GetCurrentState();
    if (!state) throw Exception(QStringLiteral("The server doesn't say whether a match is running."));
    co_return state->Type == BattleStreamState::EStateType::Playing;
}

}

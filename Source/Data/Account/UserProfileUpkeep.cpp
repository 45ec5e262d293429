#include "Account/UserProfile.h"

#include "App.h"
#include "Economy/EconomyEvents.h"
#include "EventHub.h"
#include "Networking/IDialogs.h"
#include "Networking/RestAPI/Server.h"
#include "Offers/OfferHelper.h"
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
    EventHub<HoldingDoubtedEvent>::Subscribe({this, &UserProfile::OnHoldingDoubted});
    EventHub<ScreenOpenedEvent>::Subscribe({this, &UserProfile::OnScreenOpened});
    AppChannel->OnMessage.Add({&m_Refresher, &Refresher::Hear});
    AppChannel->OnStreamStateChanged.Add({this, &UserProfile::OnStreamStateChanged});
    // The line may have been lost during the last steps of the load.
    m_HadDisconnect = AppChannel->State() != EState::Connected;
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
}

void UserProfile::OnFriendRemoved(const FriendRemovedEvent& event) { m_Friends.erase(event.Friend->UserId); }

/// What is pushed may have been fetched a moment before.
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
    if (current == EState::Disconnected || current == EState::Reconnecting) {
        m_HadDisconnect = true;
        m_Refresher.DoubtAll();
    } else if (current == EState::Connected && std::exchange(m_HadDisconnect, false)) {
        FireAndForget(SyncGameState());
    }
}

void UserProfile::OnResync(const ResyncUserStateEvent&)
{
    m_Refresher.DoubtAll();
    m_Refresher.Refresh();
}

void UserProfile::OnHoldingDoubted(const HoldingDoubtedEvent& event)
{
    if (event.Name.isNull())
        m_Refresher.DoubtAll();
    else
        m_Refresher.Doubt(event.Name);
    // Without a line, the server takes the first question for a new login, and its return asks them all.
    if (AppChannel->State() == EState::Connected) m_Refresher.Refresh();
}

void UserProfile::OnScreenOpened(const ScreenOpenedEvent&)
{
    if (AppChannel->State() != EState::Connected) return;
    if (std::exchange(m_HadDisconnect, false))
        FireAndForget(SyncGameState());
    else
        m_Refresher.Refresh();
}

Task<> UserProfile::SyncGameState()
{
    try {
        co_await CheckServer();
    } catch (const Exception&) {
        // The next screen asks again.
        m_HadDisconnect = true;
        throw;
    }
}

Task<> UserProfile::CheckServer()
{
    const auto status = co_await RestAPI::Server::Status();
    if (status == RestAPI::Server::EStatus::Ok) {
        const auto notes = co_await RestAPI::Server::PatchNote(m_Patch);
        if (notes.PatchNo == m_Patch) {
            EventHub<ResyncUserStateEvent>::Publish({});
            co_return;
        }
    }
    // The login is over, but not in the middle of a battle.
    const bool isInBattle = co_await IsInBattle();
    if (isInBattle && !TutorialFlags::Running) {
        HadStandByDuringBattle = true;
    } else {
        Logout(ELogoutFlags::None);
    }
}

Task<bool> UserProfile::IsInBattle()
{
    if (IDialogs::Current && IDialogs::Current->IsInBattle()) co_return true;
    if (BattleMakerChannel->State() != EState::Connected) co_return false;
    const auto state = co_await BattleMakerChannel->GetCurrentState();
    co_return state && state->Type == BattleStreamState::EStateType::Playing;
}

}

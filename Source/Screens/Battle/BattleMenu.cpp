#include "Battle/BattleMenu.h"

#include "Account/UserProfile.h"
#include "Analytics/Analytics.h"
#include "Battle/BattleEngineHelper.h"
#include "Battle/BattleSync.h"
#include "Battle/Intro/BattleIntroPopup.h"
#include "DeferredCall.h"
#include "Dialogs/DialogPopup.h"
#include "EventHub.h"
#include "Events/DraftEventViewModel.h"
#include "FrameWait.h"
#include "Home/Landing/LandingChain.h"
#include "Manager/InteractionBlock.h"
#include "Manager/UIManager.h"
#include "Networking/PendingChange.h"
#include "Networking/RestAPI.h"
#include "Scene.h"
#include "Texts/StringHelper.h"
#include "TutorialFlags.h"

using namespace BattleEngine;

namespace OlvexApp {

using StringHelper::Translate;

BattleMenu::BattleMenu(QQuickItem* parent) : Menu(parent) {}
BattleMenu::~BattleMenu() = default;

void BattleMenu::OnCreated()
{
    m_BattleView->UI->EndTurnButton->OnClickThrottle.Add(this, &BattleMenu::EndTurn);
    m_BattleView->UI->SurrenderButton->OnClickThrottle.Add(this, &BattleMenu::Surrender);
    EventHub<BattleFinishedEventData>::Subscribe({this, &BattleMenu::OnBattleFinished});
}

// Into the battle

void BattleMenu::Init(const MatchStartEvent& battle)
{
    m_Room = UserProfile::Current()->BattleMakerChannel->Room;
    try {
        Setup(battle);
    } catch (...) {
        // `m_Sync` can still load the battle again.
        Log::CurrentException();
    }
    // A scripted battle has no moderator.
    if (TutorialFlags::Running) return;
    m_Rewards = std::make_shared<PendingChange>();
    m_Sync =
        std::make_unique<BattleSync>(UserProfile::Current()->BattleRunnerChannel(), battle.Battle, *this);
}

void BattleMenu::Setup(const MatchStartEvent& battle)
{
    // The player may have changed name and avatar since the match was found.
    const auto player = UserProfile::Current();
    BattleReconnectDto& state = *battle.InitData;
    PlayerReconnectDto& self =
        BattleEngineHelper::IsPlayerA(state) ? state.PlayerReconnectDtoA : state.PlayerReconnectDtoB;
    self.PlayerName = player->Name;
    if (player->ActiveAvatar) self.Avatar = player->ActiveAvatar->Name;

    // An intro of the previous state may still be open.
    UIManager::Instance()->ClosePopup<BattleIntroPopup>();
    m_BattleView->Init(battle.InitData, battle.Battle, battle.EventQueue);
    if (!BattleEngineHelper::IsReconnected(state)) OpenIntro(battle);
}

void BattleMenu::OpenIntro(const MatchStartEvent& battle)
{
    const auto playPiles = [this](const QString& animation) {
        for (const bool self : {true, false}) m_BattleView->UI->Of(self).DrawPileAnimator->Play(animation);
    };
    if (!TutorialFlags::Running || !TutorialFlags::SkippingToCheckpoint)
        playPiles(QStringLiteral("IntroStarted"));
    const auto begin = [this, playPiles] {
        playPiles(QStringLiteral("IntroFinished"));
        // A scripted battle has nobody to wait for.
        if (!TutorialFlags::Running) m_BattleView->UI->ShowTurn(BattleDisplays::BeforeFirstTurn);
        m_BattleView->SetIntroEventPerformed();
    };
    const BattleReconnectDto& state = *battle.InitData;
    const auto& [self, opponent] = BattleEngineHelper::GetPlayers(state);
    const auto& [ownCard, otherCard] =
        BattleEngineHelper::GetPlayersData(state, state.InitialTossDto.CardA, state.InitialTossDto.CardB);
    BattleIntroPopup* const intro = BattleIntroPopup::Open(
        {.Self = {self.PlayerName, self.Avatar, self.Trophy, ownCard},
         .Opponent = {opponent.PlayerName, opponent.Avatar, opponent.Trophy, otherCard},
         .RoomType = m_Room,
         .OnFinished = {this, begin}});
    if (!intro) return begin();
    // The moderator may not wait for the intro's end.
    const auto hasBegun = [queue = battle.EventQueue] {
        return queue->IsWaiting(EventType::RoundStartedEvent);
    };
    DeferredCall::WaitUntil(intro, hasBegun, {intro, &BattleIntroPopup::Hurry});
}

void BattleMenu::ResetState()
{
    if (m_Sync) FireAndForget(m_Sync->ResetState(ConnectReason::ClientForcedReconnect));
}

void BattleMenu::keyPressEvent(QKeyEvent* event)
{
    const bool isReset = event->key() == Qt::Key_R && event->modifiers().testFlag(Qt::ControlModifier);
    if (isReset) return ResetState();
    Menu::keyPressEvent(event);
}

std::shared_ptr<const void> BattleMenu::BlockInteraction() { return std::make_shared<InteractionBlock>(); }

void BattleMenu::ShowDisconnection(bool isDisconnected)
{
    SetActive(m_BattleView->UI->Disconnection, isDisconnected);
}

// The player's buttons

Task<> BattleMenu::EndTurn(BaseButton*)
{
    const Task<> answer = UserProfile::Current()->BattleRunnerChannel()->EndTurn();
    co_await answer;
    // Ignores taps for 2 more seconds: a second one would end the next turn, which has the same button.
    co_await FrameSeconds(2);
}

Task<> BattleMenu::Surrender(BaseButton*)
{
    if (m_BattleView->UI->IsSurrendering()) co_return;
    const auto answer = co_await DialogPopup::YesOrNo(Translate(QStringLiteral("title_surrender")),
                                                      Translate(QStringLiteral("msg_surrender")));
    if (answer == DialogPopup::Yes) FireAndForget(SurrenderWhenPossible());
}

/// Waits until there is a connection and the rules allow a surrender. Between two turns, the moderator may
/// ignore the request, so it is repeated until the battle is over.
Task<> BattleMenu::SurrenderWhenPossible()
{
    m_BattleView->UI->SetSurrendering(true);
    const auto runner = UserProfile::Current()->BattleRunnerChannel();
    const auto isPossible = [=, this] {
        const bool isHeard = runner->State() == RealtimeChannel::EState::Connected;
        return m_IsOver || (isHeard && runner->Player() && runner->Player()->GetCanSurrender());
    };
    for (;;) {
        co_await FrameUntil(isPossible);
        if (m_IsOver) co_return;
        const Task<> answer = runner->Surrender();
        try {
            co_await answer;
        } catch (const Exception& failure) {
            Log::Exception(failure);
        }
        co_await FrameSeconds(2);
    }
}

// The end

QString BattleMenu::BattleCountBucket(int number)
{
    if (number >= 1 && number <= 6) return "B" + QString::number(number);
    if (number >= 8 && number <= 16 && number % 2 == 0)
        return QStringLiteral("B%1-%2").arg(number - 1).arg(number);
    if (number == 19) return QStringLiteral("B17-19");
    if (number == 20) return QStringLiteral("B20");
    return {};
}

void BattleMenu::OnBattleFinished(const BattleFinishedEventData& result)
{
    m_IsOver = true;
    m_BattleView->UI->SetSurrendering(false);
    const int battles = UserProfile::Current()->Economy->ProfileStats->GamesPlayed + 1;
    DeferredCall::Delayed(this, 1, {this, [this, result] { ShowResult(result); }});
    const QString bucket = BattleCountBucket(battles);
    if (!bucket.isEmpty()) Analytics::DesignEvent("BattleCount:" + bucket);
}

/// Waits for an answer that the next screen would like to show. If it doesn't come, `entries` are marked as
/// stale, and loaded later.
template <class T>
static Task<> OrLater(Task<T> answer, std::vector<SyncedEntryKey> entries)
{
    try {
        co_await answer;
    } catch (const Exception& failure) {
        Log::Exception(failure);
        for (const SyncedEntryKey& entry : entries)
            EventHub<DataStaleEvent>::Publish({entry.Kind, entry.Number});
    }
}

/// Begins to load what the match has changed, so that the next screen shows it at once.
static void FetchNews(MatchResultData& match)
{
    UserEconomy& economy = *UserProfile::Current()->Economy;
    if (match.MatchType != BattleStreamState::ELobbyRoom::Draft) {
        match.FetchProfileStats = OrLater(economy.FetchProfileStat(), {ESyncedEntry::ProfileStats});
        // A new arena also changes the income and the daily rewards.
        match.FetchTrophyRoad =
            OrLater(economy.FetchTrophyRoad(),
                    {ESyncedEntry::TrophyRoad, ESyncedEntry::IdleReward, ESyncedEntry::DailyRewards});
        return;
    }
    // No screen waits for the statistics, so the `Refresher` may load them later.
    EventHub<DataStaleEvent>::Publish({ESyncedEntry::ProfileStats});
    const auto cup = economy.DraftEventViewModel;
    if (!cup || !cup->EventData) return;
    FireAndForget(OrLater(cup->UpdateUserData(), {ESyncedEntry::Draft}));
    FireAndForget(OrLater(cup->UpdateLeaderboard(), {{ESyncedEntry::DraftTable, cup->EventData->Id}}));
}

void BattleMenu::ShowResult(BattleFinishedEventData result)
{
    MatchResultData data;
    data.IsPlayerA = m_BattleView->Player()->TeamId() == TeamId::A;
    data.Result = result;
    data.MatchType = m_Room;
    RestAPI::FetchInBackground([&] { FetchNews(data); });
    m_BattleView->Battle->Dispose();

    const auto goHome = [data, this] {
        const auto returning = UserProfile::Current();
        if (returning->HadStandByDuringBattle) return returning->Logout(ELogoutFlags::None);
        MatchResultData result = data;
        // Moved, not copied: this menu may live on for a while, and would keep the rewards pending.
        result.Rewards = std::move(m_Rewards);
        LandingChain::ReturnFromBattle(false, std::move(result));
    };
    m_BattleView->SetEnd(result, data.MatchType, {this, goHome});
}

}

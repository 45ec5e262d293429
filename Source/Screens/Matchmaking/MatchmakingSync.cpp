#include "Matchmaking/MatchmakingSync.h"

#include "EventHub.h"
#include "FrameWait.h"
#include "Frames.h"
#include "Manager/InteractionBlock.h"
#include "Matchmaking/IBattleMenu.h"
#include "Matchmaking/MatchMakingMenu.h"
#include "TutorialFlags.h"

namespace OlvexApp {

using EState = RealtimeChannel::EState;
using EStateType = BattleStreamState::EStateType;

// In seconds, before the server is asked again. Each failed call in a row doubles the pause.
static constexpr double ShortestPause = 2;
static constexpr double LongestPause = 10;

void MatchmakingSyncService::Init()
{
    EventHub<UserLoginEvent>::Subscribe({this, &MatchmakingSyncService::OnUserLogin});
    EventHub<UserLogoutEvent>::Subscribe({this, &MatchmakingSyncService::OnUserLogout});
}

MatchmakingSync::MatchmakingSync(const UserProfile& player) : m_Channel(player.BattleMakerChannel)
{
    m_Channel->OnStreamStateChanged.Add({this, &MatchmakingSync::OnStreamStateChanged});
    EventHub<MatchOverviewEvent>::Subscribe({this, &MatchmakingSync::OnMatchPrepared});
}

void MatchmakingSync::OnStreamStateChanged(EState, EState current)
{
    if (current == EState::Connected) Compare();
}

/// An open search joins the match by itself. Otherwise the comparison does: a request that is still running
/// may be refused.
void MatchmakingSync::OnMatchPrepared(const MatchOverviewEvent& match)
{
    Log::Trace("[Matchmaking] Prepared: " + match.ToString());
    if (!MatchMakingMenu::OpenSearch()) Compare();
}

bool MatchmakingSync::IsInScenario() const
{
    const auto player = UserProfile::Current();
    return !player || player->BattleMakerChannel != m_Channel;
}

/// False while the screen is about to change: during a login, a match request, the end of a search or an
/// `InteractionBlock`.
static bool IsScreenDecided()
{
    const UIManager* const manager = UIManager::Instance();
    const Menu* const current = manager ? manager->CurrentMenu() : nullptr;
    const bool isSearchEnding =
        dynamic_cast<const MatchMakingMenu*>(current) && !MatchMakingMenu::OpenSearch();
    return current && current->objectName() != QLatin1String("LoginMenu") && !isSearchEnding &&
           !MatchMakingMenu::IsRequesting() && !InteractionBlock::IsAny();
}

bool MatchmakingSync::MayMatchBegin()
{
    return MatchMakingMenu::IsRequesting() || (s_Current && s_Current->m_Comparison.use_count() > 1);
}

bool MatchmakingSync::IsMatchShown()
{
    const Menu* const screen = UIManager::Instance()->CurrentMenu();
    return dynamic_cast<const MatchMakingMenu*>(screen) || dynamic_cast<const IBattleMenu*>(screen);
}

Task<> MatchmakingSync::CompareUntilAgreed()
{
    const int number = ++m_LastComparison;
    const std::shared_ptr<const char> comparison = m_Comparison;
    const auto isConnected = [this] { return m_Channel->State() == EState::Connected; };
    // A newer comparison replaces this one. After a lost connection, there always is one.
    const auto isOver = [=, this] { return number != m_LastComparison; };
    const auto mayAsk = [=] { return isOver() || (isConnected() && IsScreenDecided()); };
    for (double pause = ShortestPause;;) {
        co_await FrameUntil(mayAsk);
        if (isOver()) co_return;
        const MatchMakingMenu* const search = MatchMakingMenu::OpenSearch();
        const auto answer = m_Channel->GetCurrentState();
        const auto state = co_await answer;
        if (isOver()) co_return;
        // A search that has begun meanwhile isn't in this answer.
        if (state && isConnected() && IsScreenDecided() && search == MatchMakingMenu::OpenSearch()) {
            Log::Trace("[Matchmaking] The server says: " + state->ToString());
            if (co_await Follow(*state)) co_return;
        }
        if (state) pause = ShortestPause;
        const double next = Frames::Time() + pause;
        co_await FrameUntil([=] { return isOver() || Frames::Time() >= next; });
        if (!state) pause = std::min(2 * pause, LongestPause);
    }
}

/// False when the server has to be asked again.
Task<bool> MatchmakingSync::Follow(BattleStreamState state)
{
    if (!IsInScenario()) {
        if (MatchMakingMenu* const search = MatchMakingMenu::OpenSearch()) {
            search->Follow(state);
            co_return true;
        }
        if (dynamic_cast<const IBattleMenu*>(UIManager::Instance()->CurrentMenu())) co_return true;
    }
    if (state.Type == EStateType::Lobby) co_return (co_await m_Channel->CancelRequest()).value_or(false);
    if (state.Type != EStateType::Playing || !state.MatchId) co_return true;
    // A replayed lesson is left. A newcomer's own lesson goes on, and the match waits.
    if (TutorialFlags::Running) {
        if (TutorialFlags::LeaveReplay) TutorialFlags::LeaveReplay();
        co_return false;
    }
    FireAndForget(MatchMakingMenu::OpenRejoin(state.DestAddr, *state.MatchId));
    co_return true;
}

}

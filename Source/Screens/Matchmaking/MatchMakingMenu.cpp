/*
 * Turns a request for a match into a running battle, and leads the player back if none comes.
 * `RequestMatch` checks the server, sends the request and opens the screen on success; a prepared
 * match then reaches `StartMatch`, either through the event hub or through `Follow`, which brings
 * the server's own view. `OnMatchStart` opens the battle after the exit animation. The endings
 * without a battle run through `Close` into `Leave`. The coroutines share `m_StartingMatch`,
 * `m_Rejoining`, `m_IsCalledOff` and `m_Closing`, which can change during each wait, so their
 * order of assignment matters.
 */
#include "Matchmaking/MatchMakingMenu.h"

#include "Account/UserProfile.h"
#include "Analytics/Analytics.h"
#include "Battle/BattleEngineHelper.h"
#include "Dialogs/DialogPopup.h"
#include "EnumNames.h"
#include "EventHub.h"
#include "FrameWait.h"
#include "Frames.h"
#include "Manager/InteractionBlock.h"
#include "Matchmaking/IBattleMenu.h"
#include "Matchmaking/MatchmakingSync.h"
#include "Random.h"
#include "Scene.h"
#include "Settings/GlobalData.h"
#include "Sound/BundleSound.h"
#include "Sound/SoundManager.h"
#include "Texts/StringHelper.h"

#include <QScopeGuard>

namespace OlvexApp {

using EStatus = MatchMakeRequestResult::EMatchRequestStatus;
using EStateType = BattleStreamState::EStateType;
using StringHelper::Translate;

// A match may be prepared before the server has answered the request for it.

static std::optional<MatchOverviewEvent> s_EarlyMatch;

// Keeps only the latest match, because a later event overwrites an earlier one.
static void CaptureEarlyMatch(const MatchOverviewEvent& match) { s_EarlyMatch = match; }

static void PublishEarlyMatch()
{
    // The slot is emptied before publishing, because `CaptureEarlyMatch` is still subscribed then
    // and stores the same match again. That copy stays until the next `RequestMatch` resets the
    // slot.
    if (const auto match = std::exchange(s_EarlyMatch, {})) EventHub<MatchOverviewEvent>::Publish(*match);
}

/// `isYes` is true if the player has accepted a friend's challenge.
static QString ErrorOf(EStatus status, bool isYes)
{
    switch (status) {
    case EStatus::Failed:
        return isYes ? QStringLiteral("matchmake_err_friend_gone") : QStringLiteral("err_stream_exception");
    case EStatus::InvalidDeck: return QStringLiteral("msg_incomplete_deck");
    case EStatus::OpponentInDifferentRoom: return QStringLiteral("matchmake_err_opponent_is_playing");
    case EStatus::StandByMode: return QStringLiteral("msg_matchmake_standby");
    case EStatus::NoActiveRunnerFound: return QStringLiteral("matchmake_err_no_runner");
    case EStatus::Success:
    case EStatus::Rejoin: break;
    }
    return QStringLiteral("unreachable");
}

static void CompareWithServer()
{
    // Without a login there is no `MatchmakingSync`, and nothing happens.
    if (const auto& watch = MatchmakingSync::Current()) watch->Compare();
}

/// After an interruption, the client may find that the game was updated, and log the player out. That would
/// end a search. But a server that doesn't answer keeps nobody from playing.
static Task<> CheckServerBeforeSearch()
{
    // In seconds. A check that begins at 100 s holds the request back until 103 s at the latest.
    constexpr double patience = 3;
    const auto player = UserProfile::Current();
    player->CheckServerNow();
    const double end = Frames::Time() + patience;
    co_await FrameUntil([=] {
        // Without a connection of its own, the request fails at once.
        const bool mayBegin = player->BattleMakerChannel->State() == RealtimeChannel::EState::Connected;
        // Any one of three things ends the wait: no connection, a finished check or the end of the
        // patience. The caller can't tell which it was, and looks only at whether the login has
        // ended.
        return !mayBegin || !player->IsCheckingServer() || Frames::Time() >= end;
    });
}

Task<BattleMakerChannel::Result> MatchMakingMenu::RequestMatch(MatchRequest request,
                                                               Handler<MatchMakeRequestResult> callback,
                                                               std::optional<int> friendId)
{
    ++s_Requests;
    // Requests can overlap, so only the last one to finish removes the subscription. The guard
    // also covers the early returns, and runs after `PublishEarlyMatch` has been called below.
    const auto end = qScopeGuard([] {
        if (--s_Requests == 0) EventHub<MatchOverviewEvent>::Unsubscribe(&CaptureEarlyMatch);
    });
    const std::stop_token loginEnd = UserSession::LoginEnd();
    // Read before the first wait, so it describes the moment when the player asked, whatever
    // happens to the challenge afterwards.
    const bool isYes = friendId && UserProfile::Current()->BattleMakerChannel->HasChallenger(*friendId);
    s_EarlyMatch.reset();
    EventHub<MatchOverviewEvent>::Subscribe(&CaptureEarlyMatch);
    BattleMakerChannel::Result result;
    co_await CheckServerBeforeSearch();
    // The login can end during each wait. From then on neither `callback` nor a screen nor an
    // error message may follow, since they would belong to a player who has left.
    if (loginEnd.stop_requested()) co_return result;
    try {
        result = co_await request();
    } catch (const Exception& failure) {
        // A failed call leaves `result` empty, and is then treated like a request without an
        // answer.
        Log::Exception(failure);
    }
    if (loginEnd.stop_requested()) co_return result;
    if (result) {
        Log::Trace("[Matchmaking] Answer to the request: " + result->ToString());
        callback(*result);
    } else {
        // No answer doesn't mean that the server got no request. The comparison finds a search or
        // a match that has begun there anyway.
        CompareWithServer();
    }

    if (result && result->Status == EStatus::Success) {
        // The order matters: the new menu subscribes to `MatchOverviewEvent` in `OnCreated`, so a
        // match that came early can reach it only after `Open`.
        Open(friendId, ELobbyRoom::Mmr);
        PublishEarlyMatch();
    } else if (result && result->Status == EStatus::Rejoin && result->MatchId) {
        // Not awaited, so the caller gets the answer without waiting for the pause and the joining
        // of the match.
        FireAndForget(OpenRejoin(result->DestAddr, *result->MatchId));
    } else {
        // Without any answer, `isYes && result` is false. Even an accepted challenge then shows
        // the general connection error, and doesn't claim that the friend has gone.
        DialogPopup::Error(Translate(ErrorOf(result ? result->Status : EStatus::Failed, isYes && result)));
    }
    co_return result;
}

MatchMakingMenu* MatchMakingMenu::OpenSearch()
{
    MatchMakingMenu* const menu = Instance();
    // A search also counts as not open when another menu is the current one, or once `Leave` has
    // begun.
    const bool isOpen = menu && menu == UIManager::Instance()->CurrentMenu() && !menu->m_Closing;
    return isOpen ? menu : nullptr;
}

MatchMakingMenu* MatchMakingMenu::Open(std::optional<int> friendId, ELobbyRoom roomType)
{
    auto* const menu = UIManager::Instance()->SetMenu<MatchMakingMenu>(false);
    if (!menu) return nullptr;
    // `SetMenu` has hidden the economy bar. Otherwise a popup's rewards would fly over the search.
    UIManager::Instance()->ClearPopupStack();
    menu->m_FriendId = friendId;
    // A friend's id overrides `roomType`, so callers needn't pass `Friendly` themselves.
    menu->m_RoomType = friendId ? ELobbyRoom::Friendly : roomType;
    emit menu->changed();
    return menu;
}

Task<> MatchMakingMenu::OpenRejoin(QString address, QUuid matchId)
{
    MatchMakingMenu* const menu = Open({}, ELobbyRoom::Mmr);
    if (!menu) co_return;
    menu->m_Rejoining = true;
    emit menu->changed();
    // The menu can be destroyed during the pause, so it must not be touched afterwards without
    // asking the guard.
    const LifeGuard life = LifeGuard::Of(menu);
    co_await FrameSeconds(1);
    if (!life.IsGone()) co_await menu->StartMatch(address, matchId);
}

Task<bool> MatchMakingMenu::CheckReturnToRunningBattle([[maybe_unused]] UIManager& owner)
{
    const auto answer = UserProfile::Current()->BattleMakerChannel->GetCurrentState();
    const auto state = co_await answer;
    // An absent answer is an error rather than a "no": returning false would tell the caller that
    // no battle is running.
    if (!state) throw Exception(QStringLiteral("The server doesn't say where the player is."));
    if (state->Type != EStateType::Playing || !state->MatchId) {
        // The search of a game that was closed may go on.
        if (state->Type == EStateType::Lobby) CompareWithServer();
        co_return false;
    }
    co_await OpenRejoin(state->DestAddr, *state->MatchId);
    co_return true;
}

// The screen

void MatchMakingMenu::OnCreated()
{
    m_CancelButton->OnClickThrottle.Add(this, &MatchMakingMenu::Cancel);
    EventHub<MatchStartEvent>::Subscribe({this, &MatchMakingMenu::OnMatchStart});
    EventHub<FriendlyMatchDeclinedEvent>::Subscribe({this, &MatchMakingMenu::OnFriendlyMatchDeclined});
    EventHub<FriendlyMatchTimeOutEvent>::Subscribe({this, &MatchMakingMenu::OnFriendlyMatchTimedOut});
    EventHub<MatchSearchRangeExceededEvent>::Subscribe({this, &MatchMakingMenu::OnSearchRangeExceeded});
    EventHub<MatchOverviewEvent>::Subscribe({this, &MatchMakingMenu::OnMatchPrepared});
    EventHub<MatchMakeDispatchFailed>::Subscribe({this, &MatchMakingMenu::OnDispatchFailed});
}

void MatchMakingMenu::OnStarted()
{
    m_OpenTime = Frames::Time();
    // A match can already be starting when the screen starts. Showing the button regardless would
    // undo what `StartMatch` has hidden.
    SetActive(m_CancelButton, !m_Rejoining && !m_StartingMatch);
    // `bounded(n)` gives 0 to n - 1, so with a `TipsCount` of 5 the tips run from 1 to 5. A count
    // of 0 is raised to 1, which gives tip 1.
    const int tip = SharedRandom().bounded(std::max(GlobalData::Get().TipsCount, 1)) + 1;
    m_TipOfDay = Translate(QStringLiteral("tip_of_day_%1").arg(tip));
    SoundManager::Instance()->PlayMusicSolo(SoundManager::NoMusic, 0.5);
    emit changed();
}

void MatchMakingMenu::OnAnimEvent(const QString& name)
{
    // The flag is never taken back, so a `WaitForEntrance` that begins after the entrance ends
    // without a further event.
    if (name == QLatin1String("Enter")) m_EnterAnimPlayed = true;
}

Task<> MatchMakingMenu::WaitForEntrance()
{
    co_await FrameUntil([this] { return m_EnterAnimPlayed; });
}

Task<> MatchMakingMenu::PlayToEnd(QString trigger)
{
    // The state must have changed before its progress counts. Otherwise the old state, which may
    // already stand at its end, would finish the wait before the new animation has begun.
    const QString before = m_Animator->CurrentState();
    m_Animator->SetTrigger(trigger);
    co_await FrameUntil(
        [=, this] { return m_Animator->CurrentState() != before && m_Animator->NormalizedTime() >= 0.99; });
}

QString MatchMakingMenu::EventName(const QString& event) const
{
    // For example, "UserCanceled" becomes "Matchmaking:Normal:UserCanceled", or
    // "Matchmaking:Friendly:UserCanceled" for a challenge.
    return (IsFriendly() ? QStringLiteral("Matchmaking:Friendly:") : QStringLiteral("Matchmaking:Normal:")) +
           event;
}

/// With the seconds that the player has waited.
void MatchMakingMenu::Report(const QString& event) const
{
    Analytics::DesignEvent(EventName(event), float(Frames::Time() - m_OpenTime));
}

// Into the battle

void MatchMakingMenu::OnMatchPrepared(const MatchOverviewEvent& match)
{
    if (m_Closing) return;
    // The server's room replaces the one given to `Open`. `Leave` needs it to find the way back to
    // the draft event.
    m_RoomType = match.Room;
    FireAndForget(StartMatch(match.DestAddr, match.MatchId));
}

Task<> MatchMakingMenu::StartMatch(QString address, QUuid matchId)
{
    // The same match can be announced more than once, by the event and by `Follow`. Only the first
    // call joins it; a different id goes on and takes its place.
    if (m_StartingMatch == matchId) co_return;
    m_StartingMatch = matchId;
    SetActive(m_CancelButton, false);
    // Runs when the player answers the dialog. Until then the menu stays open with its cancel
    // button hidden.
    const auto close = [this](DialogPopup::EButtons) {
        Close();
        // The match may have begun all the same. But a moderator that refuses a return would do so again.
        if (!m_Rejoining) CompareWithServer();
    };
    try {
        const auto connection = UserProfile::Current()->GetOrCreateRunner(address + "battle");
        const auto runner = co_await connection;
        // Success ends only this part. The battle opens when `MatchStartEvent` arrives in
        // `OnMatchStart`.
        if (co_await runner->StartMatch(matchId) == EStartMatchResult::Success) co_return;
        // A refusal over a live connection is final. If the connection was lost, the result says
        // nothing about the match, so the code goes on to the second try below, as it does after
        // an exception.
        if (!runner->HasLostConnection()) {
            Report(QStringLiteral("MatchMakeFailed"));
            DialogPopup::Info(Translate(QStringLiteral("title_startmatch_failed")),
                              Translate(QStringLiteral("msg_startmatch_failed")), {this, close});
            co_return;
        }
    } catch (const OperationCancelledException&) {
        // Another match has taken the place of this one.
        co_return;
    } catch (const Exception& failure) {
        Log::Exception(failure);
    }
    // `exchange` returns the old value: false at the first loss, which leads to `TryAgain`, and
    // true at the second, which leads to the dialog.
    if (!std::exchange(m_HasTriedAgain, true)) co_return FireAndForget(TryAgain());
    Report(QStringLiteral("StartMatchException"));
    DialogPopup::Info(Translate(QStringLiteral("title_startmatch_exception")),
                      Translate(QStringLiteral("msg_startmatch_exception")), {this, close});
}

/// The connection to the match was lost. Returns there once the server says that it still runs. Until then
/// the player can leave only while there is no connection to the server, which refuses to cancel a match.
Task<> MatchMakingMenu::TryAgain()
{
    // Must be cleared, because `Follow` does nothing while a match is starting, and `StartMatch`
    // would ignore the same id.
    m_StartingMatch.reset();
    m_Rejoining = true;
    SetActive(m_CancelButton, true);
    emit changed();
    co_await FrameSeconds(2);
    CompareWithServer();
}

void MatchMakingMenu::OnMatchStart(const MatchStartEvent& battle)
{
    Log::Trace("---> MatchStarted");
    if (!BattleEngineHelper::IsReconnected(*battle.InitData)) {
        const bool isBot =
            !IsFriendly() && BattleEngineHelper::IsBot(BattleEngineHelper::GetOpponent(*battle.InitData));
        Report(isBot ? QStringLiteral("AgainstBot") : QStringLiteral("AgainstPlayer"));
    }
    // Takes a copy of the event, because the action runs only after the animations, when the
    // reference may no longer be valid.
    const auto openBattle = [battle] {
        Menu* const menu = UIManager::Instance()->SetMenu(QStringLiteral("BattleMenu"), false);
        if (auto* const screen = dynamic_cast<IBattleMenu*>(menu)) screen->Init(battle);
    };
    CallAfterExitToMatchAnimation(openBattle);
}

void MatchMakingMenu::CallAfterExitToMatchAnimation(Handler<> action)
{
    SetActive(m_Content, false);
    PlayBundleSound(&SoundAssetBundle::MatchMakingMenuSounds, &MatchMakingMenuSounds::MatchFoundSound);
    FireAndForget(ExitToMatch(std::move(action)));
}

Task<> MatchMakingMenu::ExitToMatch(Handler<> action)
{
    // "Match" is triggered only after the entrance, so that `PlayToEnd` doesn't take the
    // entrance's own change of state for the one it waits for.
    co_await WaitForEntrance();
    co_await PlayToEnd(QStringLiteral("Match"));
    action();
}

// No match

void MatchMakingMenu::GiveUp(const QString& titleId, const QString& textId)
{
    // Several reasons to end can arrive one after the other. Only the first shows a dialog, and
    // the menu closes without waiting for the player to read it.
    if (m_Closing) return;
    DialogPopup::Info(Translate(titleId), Translate(textId));
    Close();
}

void MatchMakingMenu::Follow(const BattleStreamState& state)
{
    // While a match is starting, `StartMatch` deals with its outcome itself. In the lobby the
    // server is still searching, so screen and server already agree.
    if (m_StartingMatch || state.Type == EStateType::Lobby) return;
    if (state.Type == EStateType::Playing && state.MatchId) {
        FireAndForget(StartMatch(state.DestAddr, *state.MatchId));
    } else if (m_IsCalledOff) {
        // The player wanted this end, so no message appears.
        Close();
    } else {
        Report(QStringLiteral("Disconnected"));
        if (m_Rejoining)
            GiveUp(QStringLiteral("title_startmatch_exception"), QStringLiteral("msg_startmatch_exception"));
        else if (IsFriendly())
            GiveUp(QStringLiteral("title_friendly_match_timeout"),
                   QStringLiteral("msg_friendly_match_timeout"));
        else
            GiveUp(QStringLiteral("title_matchmake_timeout"), QStringLiteral("msg_matchmake_timeout"));
    }
}

void MatchMakingMenu::OnSearchRangeExceeded(const MatchSearchRangeExceededEvent&)
{
    Report(QStringLiteral("MatchSearchRangeExceeded"));
    GiveUp(QStringLiteral("title_matchmake_timeout"), QStringLiteral("msg_matchmake_timeout"));
}

void MatchMakingMenu::OnDispatchFailed(const MatchMakeDispatchFailed& failure)
{
    Analytics::ErrorEvent(EventName("DispatchFailed:" + EnumName(failure.Reason)));
    GiveUp(QStringLiteral("title_matchmake_dispatch_failed"),
           QStringLiteral("msg_matchmake_dispatch_failed"));
}

void MatchMakingMenu::OnFriendlyMatchDeclined(const FriendlyMatchDeclinedEvent& event)
{
    // In a search without a friend `m_FriendId` is empty and differs from every id, so a late
    // answer to an earlier challenge can't end it.
    if (m_FriendId != event.Id) return;
    Analytics::DesignEvent("Matchmaking:Friendly:Declined");
    GiveUp(QStringLiteral("title_friendly_match_declined"), QStringLiteral("msg_friendly_match_declined"));
}

void MatchMakingMenu::OnFriendlyMatchTimedOut(const FriendlyMatchTimeOutEvent& event)
{
    if (m_FriendId != event.Id) return;
    Analytics::DesignEvent("Matchmaking:Friendly:Timeout");
    GiveUp(QStringLiteral("title_friendly_match_timeout"), QStringLiteral("msg_friendly_match_timeout"));
}

void MatchMakingMenu::OnBackPressedCustomCode() { m_CancelButton->Press(); }

Task<> MatchMakingMenu::Cancel(BaseButton*)
{
    SetActive(m_CancelButton, false);
    // Set before the wait, so that a `Follow` that comes in meanwhile closes the menu silently
    // instead of reporting a disconnection.
    m_IsCalledOff = true;
    Report(QStringLiteral("UserCanceled"));
    const auto answer = UserProfile::Current()->BattleMakerChannel->CancelRequest();
    // True means cancelled, false refused, and empty that no answer came. An empty answer does
    // both things below: it closes the menu and compares.
    const std::optional<bool> isCancelled = co_await answer;
    // If the server refuses, a match may be about to begin.
    if (isCancelled != false && !m_StartingMatch) Close();
    // Without a connection, the search still goes on there.
    if (isCancelled != true) CompareWithServer();
}

void MatchMakingMenu::Close() { FireAndForget(Leave()); }

/// Where the way back leads. If the login has led straight to a match, there is no home screen yet.
static Menu* MenuBelow(const Menu* menu)
{
    UIManager* const manager = UIManager::Instance();
    const auto& stack = manager->MenuStack();
    const auto place = std::ranges::find(stack, menu);
    // A menu that is no longer in the stack has nothing below it, and `Leave` then skips the
    // preview.
    if (place == stack.end()) return nullptr;
    return place == stack.begin() ? manager->GetOrCreateMenu(QStringLiteral("HomeMenu")) : *(place - 1);
}

Task<> MatchMakingMenu::Leave()
{
    // Set before the first wait. From here on `OpenSearch` no longer returns this menu, newly
    // prepared matches are ignored, and further calls of `Close` have no effect.
    if (std::exchange(m_Closing, true)) co_return;
    SetActive(m_Content, false);
    co_await WaitForEntrance();
    // The player must not begin a new search now, because it would end with this one.
    const InteractionBlock block;
    UIManager* const manager = UIManager::Instance();
    if (Menu* const below = MenuBelow(this)) {
        // It is visible while this one disappears. Most menus don't start any music themselves.
        SoundManager::Instance()->PlayMusicSolo(SoundManager::GeneralMusic, 0.5);
        below->setScale(1);
        SetActive(below, true);
        manager->OnMenuChange(below);
        Log::Trace("[Matchmaking] Preloaded " + below->objectName() + " menu behind matchmake screen.");
    }
    // The stack changes only after the exit animation, so this menu stays on top while the one
    // below shows through.
    co_await PlayToEnd(QStringLiteral("Exit"));
    if (m_RoomType == ELobbyRoom::Draft) {
        manager->SetMenu(QStringLiteral("DraftEventMenu"), false);
    } else if (!manager->PopMenu(this, false) && UserSession::Current()) {
        // Reached when `PopMenu` returns false. After a logout there is no session, and the home
        // screen isn't opened.
        manager->SetMenu(QStringLiteral("HomeMenu"), false);
    }
}

}

#include "NewLoginCheck.h"

#include "Account/SyncedEntry.h"
#include "Battle/End/BattleEndPopup.h"
#include "Diary.h"
#include "EventHub.h"
#include "LiveObjects.h"
#include "Manager/UIManager.h"
#include "Matchmaking/IBattleMenu.h"
#include "Networking/PendingChange.h"
#include "TutorialFlags.h"

namespace OlvexApp {

static constexpr double LongestMatch = 300;

bool NewLoginCheck::IsDue(double seconds)
{
    const bool isPlaying =
        !TutorialFlags::Running && dynamic_cast<const IBattleMenu*>(UIManager::Instance()->CurrentMenu());
    return Frames::Time() >= seconds + (isPlaying ? LongestMatch : 0);
}

NewLoginCheck::NewLoginCheck(ServerControl& server, HouseRules& rules) : m_Rules(rules)
{
    Diary::Note("  The line is good, and the player rests.");
    server.RestoreConnections();
    server.ForgetPlans();
    CloseResult();
    // A reward that the player still looks at isn't claimed yet.
    UIManager::Instance()->ClearPopupStack();
}

/// Until the player answers, the game may refresh nothing.
static bool IsToldToSignInAgain()
{
    return !UIManager::Instance()->FindPopups(&Popup::MustBeAnswered).empty();
}

/// The rewards of a match are pending until the player has closed its result and the popups that follow.
/// Meanwhile, the game refreshes nothing.
void NewLoginCheck::CloseResult()
{
    UIManager& manager = *UIManager::Instance();
    if (auto* const result = manager.GetPopup<BattleEndPopup>()) {
        result->ContinueButton()->Press();
        // The match may have ended after the snapshot.
        m_Before.reset();
    } else if (!manager.IsInBattle() && !PendingChange::AreSettled()) {
        manager.ClearPopupStack();
    }
}

bool NewLoginCheck::IsAtRest()
{
    constexpr double settled = 5;
    CloseResult();
    const auto player = UserProfile::Current();
    // A lesson shows a copy of the player.
    if (player && TutorialFlags::Running) TutorialFlags::SkipTutorial();
    const bool isQuiet = player && player != m_Player.lock() &&
                         (player->IsQuiet() || IsToldToSignInAgain()) && !TutorialFlags::Running &&
                         !LiveObjects::IsAnswerAwaited();
    if (!isQuiet) m_QuietSince = Frames::Time();
    return Frames::Time() - m_QuietSince >= settled;
}

/// Each half hour a lottery is drawn, and at midnight the daily rewards change. That must not happen between
/// the two snapshots.
static bool IsServerChangeNear(const UserProfile& player)
{
    using namespace std::chrono_literals;
    const TimeSpan sinceDraw = player.ServerTime().time_since_epoch() % TimeSpan(30min);
    return sinceDraw < TimeSpan(2min) || sinceDraw > TimeSpan(28min);
}

bool NewLoginCheck::IsOver()
{
    // Long enough for a match that has just begun.
    constexpr double patience = 2 * LongestMatch;
    if (Frames::Time() - m_Begin > patience) {
        // The player may never have signed in.
        if (UserProfile::Current()) m_Rules.Break("The game doesn't come to rest.");
        return true;
    }
    if (!IsAtRest()) return false;
    const auto player = UserProfile::Current();
    if (m_Before) {
        const std::string difference = m_Before->DifferenceTo(DataSnapshot(*player));
        if (difference.empty())
            Diary::Note("  A new login knows the same.");
        else
            m_Rules.Break("A new login knows something else. " + QString::fromStdString(difference));
        return true;
    }
    // The server reports the change within a second of real time. Meanwhile, minutes of game time pass.
    constexpr int serverHasTold = 2'000;
    if (IsServerChangeNear(*player)) m_SinceServerChange.start();
    if (m_SinceServerChange.isValid()) {
        if (!m_SinceServerChange.hasExpired(serverHasTold)) return false;
        m_SinceServerChange.invalidate();
        // Marks all data as stale. Yesterday's gifts, for instance, would stay until the player looks at
        // them.
        EventHub<DataStaleEvent>::Publish({});
        m_QuietSince = Frames::Time();
        return false;
    }
    // Whoever is told to sign in again doesn't know everything yet.
    if (!IsToldToSignInAgain()) m_Before.emplace(*player);
    m_Player = player;
    m_QuietSince = Frames::Time();
    // The game signs in again by itself.
    m_Rules.AllowLogout();
    player->Logout(ELogoutFlags::None);
    return false;
}

}

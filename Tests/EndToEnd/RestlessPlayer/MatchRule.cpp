/*
 * Finds popups that are in the way, and a lasting disagreement between the server's battle state
 * and the open menu. Check() starts Compare() as a coroutine and doesn't wait for it. Its result
 * lands in m_AgreedAt or m_Difference, where this or a later call of Check() reads it.
 */
#include "MatchRule.h"

#include "Account/UserProfile.h"
#include "Dialogs/DialogPopup.h"
#include "EnumNames.h"
#include "Frames.h"
#include "Matchmaking/MatchMakingMenu.h"
#include "Matchmaking/MatchmakingSync.h"
#include "TutorialFlags.h"

namespace OlvexApp {

using EStateType = BattleStreamState::EStateType;

/// In seconds of game time. Whatever is under way takes less.
static constexpr double LongestDifference = 20;

const QString& MatchRule::Check(bool isTroubled)
{
    const auto player = UserProfile::Current();
    const Menu* const screen = UIManager::Instance()->CurrentMenu();
    const bool isAtRest = !isTroubled && player && screen && !TutorialFlags::Running &&
                          screen->objectName() != "LoginMenu" && !MatchMakingMenu::IsRequesting();
    if (isAtRest)
        FireAndForget(Compare());
    else
        m_AgreedAt = Frames::Time();
    // With the last agreement at second 100, a difference is reported only after second 120. A
    // short one, as while an answer is on its way, passes.
    if (Frames::Time() - m_AgreedAt > LongestDifference) m_Fault = m_Difference;
    CheckPopups();
    return m_Fault;
}

void MatchRule::CheckPopups()
{
    const auto isNoDialog = [](const Popup* popup) { return !dynamic_cast<const DialogPopup*>(popup); };
    QStringList names;
    for (const Popup* const popup : UIManager::Instance()->FindPopups(isNoDialog)) {
        const QString name = popup->objectName();
        if (names.contains(name)) m_Fault = QStringLiteral("The %1 is open twice.").arg(name);
        names << name;
        // A match has popups of its own, such as `BattleIntroPopup`.
        if (MatchmakingSync::IsMatchShown() && !name.startsWith("Battle"))
            m_Fault = QStringLiteral("The %1 covers a match.").arg(name);
    }
}

/// The player may still look at a result when the server has forgotten the battle.
static bool Agree(EStateType state, const QString& screen)
{
    switch (state) {
    case EStateType::None: return screen != "MatchMakingMenu";
    case EStateType::Lobby: return screen == "MatchMakingMenu";
    // The menu of the search may still be open when the server already counts the match as
    // running.
    case EStateType::Playing: return screen == "MatchMakingMenu" || screen == "BattleMenu";
    }
    // Reached only by a value outside the cases above, which agrees with no screen.
    return false;
}

Task<> MatchRule::Compare()
{
    const auto channel = UserProfile::Current()->BattleMakerChannel;
    const auto answer = channel->GetCurrentState();
    const auto state = co_await answer;
    // Read after the answer, for the screen may have changed during the wait. Without a state or a
    // screen there is nothing to compare, and that counts as agreement.
    const Menu* const screen = UIManager::Instance()->CurrentMenu();
    if (!state || !screen || Agree(state->Type, screen->objectName())) {
        m_AgreedAt = Frames::Time();
    } else {
        m_Difference = QStringLiteral("The server says %1, and the player sees the %2.")
                           .arg(EnumName(state->Type), screen->objectName());
    }
}

}

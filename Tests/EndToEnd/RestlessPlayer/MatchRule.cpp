#include "MatchRule.h"

#include "Account/UserProfile.h"
#include "Dialogs/DialogPopup.h"
#include "EnumNames.h"
#include "Frames.h"
#include "Home/Matchmaking/MatchMakingMenu.h"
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
    if (Frames::Time() - m_AgreedAt > LongestDifference) m_Fault = m_Difference;
    CheckPopups();
    return m_Fault;
}

/// A match may have dialogs, and popups of its own, such as `BattleIntroPopup`.
static bool MayCoverMatch(const Popup* popup)
{
    return dynamic_cast<const DialogPopup*>(popup) || popup->objectName().startsWith("Battle");
}

void MatchRule::CheckPopups()
{
    const UIManager& manager = *UIManager::Instance();
    const auto covers = [](const Popup* popup) { return !MayCoverMatch(popup); };
    const auto found = manager.FindPopups(covers);
    const Menu* const screen = manager.CurrentMenu();
    const bool isInMatch = screen && (screen->objectName() == "MatchMakingMenu" || manager.IsInBattle());
    if (isInMatch && !found.empty())
        m_Fault =
            QStringLiteral("The %1 covers the %2.").arg(found.front()->objectName(), screen->objectName());
}

/// The player may still look at a result when the server has forgotten the battle.
static bool Agree(EStateType state, const QString& screen)
{
    switch (state) {
    case EStateType::None: return screen != "MatchMakingMenu";
    case EStateType::Lobby: return screen == "MatchMakingMenu";
    case EStateType::Playing: return screen == "MatchMakingMenu" || screen == "BattleMenu";
    }
    return false;
}

Task<> MatchRule::Compare()
{
    const auto channel = UserProfile::Current()->BattleMakerChannel;
    const auto answer = channel->GetCurrentState();
    const auto state = co_await answer;
    const Menu* const screen = UIManager::Instance()->CurrentMenu();
    if (!state || !screen || Agree(state->Type, screen->objectName())) {
        m_AgreedAt = Frames::Time();
    } else {
        m_Difference = QStringLiteral("The server says %1, and the player sees the %2.")
                           .arg(EnumName(state->Type), screen->objectName());
    }
}

}

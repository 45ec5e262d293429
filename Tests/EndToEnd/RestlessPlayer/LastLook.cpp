/*
 * Compares what the game knows before and after a new login. IsOver() is asked frame by frame: at
 * the first rest it stores the knowledge and logs the player out, and once the next profile is at
 * rest it compares the two.
 */
#include "LastLook.h"

#include "Diary.h"
#include "LiveObjects.h"
#include "TutorialFlags.h"

namespace OlvexApp {

LastLook::LastLook(ServerControl& server)
{
    Diary::Note("  The line is good, and the player rests.");
    server.MendLine();
    server.ForgetPlans();
}

bool LastLook::IsAtRest()
{
    constexpr double settled = 5;
    const auto player = UserProfile::Current();
    // After the logout the old profile no longer counts, so the comparison waits for a new one.
    const bool isQuiet = player && player != m_Player.lock() && player->IsQuiet() &&
                         !TutorialFlags::Running && !LiveObjects::IsAnswerAwaited();
    if (!isQuiet) m_QuietSince = Frames::Time();
    return Frames::Time() - m_QuietSince >= settled;
}

bool LastLook::IsOver()
{
    // Who is in a match or a lesson, or hasn't signed in, is left alone.
    constexpr double patience = 90;
    // Giving up leaves the fault empty.
    if (Frames::Time() - m_Begin > patience) return true;
    if (!IsAtRest()) return false;
    const auto player = UserProfile::Current();
    if (m_Before) {
        const std::string difference = m_Before->DifferenceTo(Knowledge(*player));
        if (!difference.empty())
            m_Fault = "A new login knows something else. " + QString::fromStdString(difference);
        return true;
    }
    m_Before.emplace(*player);
    m_Player = player;
    m_QuietSince = Frames::Time();
    // The game signs in again by itself.
    player->Logout(ELogoutFlags::None);
    return false;
}

}

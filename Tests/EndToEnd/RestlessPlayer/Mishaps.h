#pragma once

#include "Clocks.h"
#include "GameWindow.h"
#include "RawHubClient.h"

#include <QRandomGenerator>

namespace OlvexApp {

/// What happens to a player who only wants to play: the line breaks, answers come late or not at all, the
/// phone rings, a friend calls, the program is killed.
class Mishaps
{
public:
    /// How the program ends when it is killed.
    static constexpr int Killed = 70;

    Mishaps(GameWindow& window, ServerControl& server, Clocks& clocks, QRandomGenerator& random);

    /// Once a frame.
    void Update();
    /// Whoever has challenged the player hangs up. The server would hang up for him, sooner or later.
    void End() { m_Friend.reset(); }

    /// Some call to the server may have failed since then, by game time.
    double LastTrouble() const { return m_IsTroubled ? Frames::Time() : m_LastTrouble; }

private:
    void Happen();

    /// What is wrong between game and server stays wrong for that long, in seconds.
    void Trouble(int seconds);
    void EndTrouble();

    void CutLine();
    void DropHub();
    void DelayAnswers();
    void RefuseAnswers();
    void BreakAnswers();
    void FuzzCalls();
    void Ring();
    void RestServer();
    void GrantReward();
    void Challenge();
    void Kill();

    void Plan(LocalServer::PlannedAnswer answer);

    GameWindow& m_Window;
    ServerControl& m_Server;
    Clocks& m_Clocks;
    QRandomGenerator& m_Random;
    /// Who has challenged the player last.
    std::optional<LocalServer::RawHubClient> m_Friend;
    /// On some days the line is perfect, so that every error is the game's own.
    const bool m_IsLineGood;
    double m_Next = 0;
    double m_LastTrouble = -1000;
    double m_TroubleEnds = 0;
    bool m_IsTroubled = false;
};

}

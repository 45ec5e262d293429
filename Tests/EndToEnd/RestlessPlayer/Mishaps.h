#pragma once

#include "Clocks.h"
#include "GameWindow.h"
#include "RawHubClient.h"

#include <QRandomGenerator>

namespace OlvexApp {

/// What happens to a player who only wants to play: the connection breaks, answers come late or not at all,
/// the phone rings, a friend sends a challenge, the program is killed.
class Mishaps
{
public:
    /// The exit code of a killed program.
    static constexpr int Killed = 70;

    Mishaps(GameWindow& window, ServerControl& server, Clocks& clocks, QRandomGenerator& random);

    /// Call it once a frame.
    void Update();
    /// Disconnects the friend who has challenged the player last. Otherwise the server would do it, at some
    /// later moment.
    void End() { m_Friend.reset(); }

    /// The last moment at which a call to the server may have failed, in game time.
    double LastTrouble() const { return m_IsTroubled ? Frames::Time() : m_LastTrouble; }

private:
    void Happen();

    /// Calls to the server may fail for this time, in seconds.
    void Trouble(int seconds);
    void EndTrouble();

    void CutConnections();
    void DropHub();
    void DelayAnswers();
    void RefuseAnswers();
    void BreakAnswers();
    void FuzzCalls();
    void Ring();
    void StopServerForAWhile();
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
    /// In some lives the connection is perfect, so that every error is the game's own.
    const bool m_IsLineGood;
    double m_Next = 0;
    double m_LastTrouble = -1000;
    double m_TroubleEnds = 0;
    bool m_IsTroubled = false;
};

}

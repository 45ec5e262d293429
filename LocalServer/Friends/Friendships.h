#pragma once

#include "Database.h"

#include <vector>

namespace LocalServer {

using OlvexApp::Database;

/// The friend requests between players, who are named by their account ids. Two players who have sent each
/// other a request are friends. A call that makes no sense, such as accepting a request that doesn't exist,
/// changes nothing.
class Friendships
{
public:
    explicit Friendships(const Database& database);

    std::vector<int> FriendsOf(int player) const;
    /// Who waits for the player's answer.
    std::vector<int> Asking(int player) const;
    /// Whose answer the player waits for.
    std::vector<int> AskedBy(int player) const;

    void Request(int player, int other) const;
    void Accept(int player, int other) const;
    void Reject(int player, int other) const;
    /// Ends it for both.
    void BreakUp(int player, int other) const;

private:
    const Database& m_Database;
};

}

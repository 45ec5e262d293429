#pragma once

#include "Database.h"

#include <vector>

namespace LocalServer {

using OlvexApp::Database;

/// Who would like to be whose friend: two who would both like it are friends. Players are known by the ids of
/// their accounts. What finds nothing to do changes nothing.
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

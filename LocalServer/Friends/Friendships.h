#pragma once

#include "Database.h"

#include <QSet>

namespace LocalServer {

using OlvexApp::Database;

/// Who would like to be whose friend: two who would both like it are friends. Players are known by the ids of
/// their accounts. What finds nothing to do changes nothing.
class Friendships
{
public:
    explicit Friendships(const Database& database);

    QSet<int> FriendsOf(int player) const;
    /// Who waits for the player's answer.
    QSet<int> Asking(int player) const;
    /// Whose answer the player waits for.
    QSet<int> AskedBy(int player) const;

    void Request(int player, int other) const;
    void Accept(int player, int other) const;
    void Reject(int player, int other) const;
    /// Ends it for both.
    void BreakUp(int player, int other) const;

private:
    const Database& m_Database;
};

}

/*
 * Keeps one row for each wish of a player to be another's friend. A friendship has no row of its
 * own: it is a pair of rows in both directions, which IsMutual recognises. So with (3, 7) alone, 3
 * waits for 7, and adding (7, 3) makes them friends.
 */
#include "Friends/Friendships.h"

namespace LocalServer {

// Refers to the outer table by its name, so it fits only statements that use Wishes without an
// alias.
static const QString IsMutual = QStringLiteral("EXISTS (SELECT * FROM Wishes AS Back WHERE Back.Player = "
                                               "Wishes.Friend AND Back.Friend = Wishes.Player)");

Friendships::Friendships(const Database& database) : m_Database(database)
{
    m_Database.Run("CREATE TABLE IF NOT EXISTS Wishes"
                   " (Player INTEGER NOT NULL, Friend INTEGER NOT NULL, UNIQUE (Player, Friend))");
}

static std::vector<int> IdsIn(QSqlQuery found)
{
    std::vector<int> ids;
    while (found.next()) ids.push_back(found.value(0).toInt());
    return ids;
}

std::vector<int> Friendships::FriendsOf(int player) const
{
    return IdsIn(m_Database.Run("SELECT Friend FROM Wishes WHERE Player = ? AND " + IsMutual, player));
}

std::vector<int> Friendships::Asking(int player) const
{
    return IdsIn(m_Database.Run("SELECT Player FROM Wishes WHERE Friend = ? AND NOT " + IsMutual, player));
}

std::vector<int> Friendships::AskedBy(int player) const
{
    return IdsIn(m_Database.Run("SELECT Friend FROM Wishes WHERE Player = ? AND NOT " + IsMutual, player));
}

void Friendships::Request(int player, int other) const
{
    // Selecting from Accounts drops ids without an account, and the last condition drops a request
    // to oneself.
    m_Database.Run("INSERT OR IGNORE INTO Wishes SELECT ?, Id FROM Accounts WHERE Id = ? AND Id <> ?", player,
                   other, player);
}

void Friendships::Accept(int player, int other) const
{
    // Swaps the columns of the other's request: when 3 accepts 7, the row (7, 3) yields (3, 7).
    // Without that row, nothing is inserted.
    m_Database.Run(
        "INSERT OR IGNORE INTO Wishes SELECT Friend, Player FROM Wishes WHERE Player = ? AND Friend = ?",
        other, player);
}

void Friendships::Reject(int player, int other) const
{
    // The ids are bound in reverse, since the row to delete is the other's request. NOT mutual
    // keeps an existing friendship.
    m_Database.Run("DELETE FROM Wishes WHERE Player = ? AND Friend = ? AND NOT " + IsMutual, other, player);
}

void Friendships::BreakUp(int player, int other) const
{
    // Removes both rows, or one player would be left with an open request. A request that is still
    // unanswered stays.
    m_Database.Run("DELETE FROM Wishes WHERE (Player, Friend) IN (VALUES (?, ?), (?, ?)) AND " + IsMutual,
                   player, other, other, player);
}

}

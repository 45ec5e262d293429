#pragma once

#include "Control/ControlRecords.h"
#include "Economy/Gift.h"
#include "ServerAddresses.h"

#include <chrono>
#include <map>
#include <vector>

namespace OlvexApp {

using LocalServer::Gift;
using LocalServer::PlannedAnswer;
using LocalServer::SeenRequest;
using LocalServer::ServerAddresses;

/// Steers a game server that was started with "--control". Its operations wait for the server without running
/// the event loop: the client under test stands still meanwhile.
class ServerControl
{
public:
    explicit ServerControl(ServerAddresses addresses = {}) : m_Addresses(std::move(addresses)) {}

    const ServerAddresses& Addresses() const { return m_Addresses; }

    /// Answers the next requests of a path in another way: later, with a failure, or with a connection that
    /// breaks in the middle.
    void Plan(const PlannedAnswer& answer);
    /// The requests since the start or the last `Reset`, in order: those of one path, or all.
    std::vector<SeenRequest> Requests(const QString& path = {});
    /// All requests after this time.
    std::vector<SeenRequest> RequestsAfter(DateTime time);
    void MoveClock(std::chrono::seconds by);
    /// Moves the clock back, if it must, so that no lottery ends in the next minutes, 15 at most. Call it
    /// while the clock is right.
    void KeepLotteriesRunning(std::chrono::minutes time);
    /// The last one-time codes, by the phone number or e-mail address to which they went.
    std::map<QString, int> Codes();
    int CodeFor(const QString& contact) { return Codes().at(contact); }

    /// Gives a player what a test needs.
    void Give(const Gift& gift);
    /// Stores a value of `RemoteSave` on the server, as if the player's client had sent it.
    void Save(int userId, const QString& key, const QString& value);
    /// Raises the player's score in the present lottery. With 100 million, the player wins almost certainly.
    void GiveLotteryScore(int userId, int score);

    /// Makes two players friends, and notifies their clients.
    void MakeFriends(int userId, int otherId);

    /// Breaks all connections and refuses new ones, until `RestoreConnections` is called.
    void CutConnections();
    void RestoreConnections();
    /// Breaks the connections of a hub's clients; the hub is found at a path such as "/battle".
    void DropClients(const QString& hub);
    /// The hub's present clients receive nothing more, not even pings.
    void SilenceHub(const QString& hub);
    /// Ends the next calls of a hub's method in another way: later, with an error, or with another result.
    void PlanCall(const LocalServer::PlannedCompletion& completion);
    /// Removes all planned answers and calls that haven't been used yet.
    void ForgetPlans();
    /// Until `ForgetPlans`, players who log in get no reward pages. The first page of each new player opens
    /// on the home screen, and would cover what a test wants to try there.
    void HoldBackRewardPages();
    /// Puts a message into a player's box; the content is JSON.
    void Write(int userId, int type, const QByteArray& content);
    /// Sends a message to the hub's clients; the arguments are a JSON array.
    void Push(const QString& hub, const QString& message, const QByteArray& arguments = "[]");
    /// Sends a message to the hub's next client, right after the handshake.
    void GreetNextClient(const QString& hub, const QString& message, const QByteArray& arguments = "[]");
    /// For `PlayWithoutWaits`: the next battles go on as soon as their players have acted, except for the
    /// time between two rounds. If no other player is found within `Search`, the opponent is a simple bot.
    struct MatchPlan
    {
        std::chrono::milliseconds Search{};
        std::chrono::milliseconds RoundEnd{};
        /// With a seed, all battles deal the same cards.
        std::optional<unsigned> Seed{};
        /// Simple opponents end each of their turns at once.
        bool AreOpponentsIdle = false;
    };
    void PlayWithoutWaits(const MatchPlan& plan);
    /// An opponent is found after a second. The next battles have the usual waits, but end after so many
    /// rounds, or the first goal.
    void PlayShortMatches(int rounds);
    /// Undoes `PlayWithoutWaits` and `PlayShortMatches`.
    void PlayAsUsual();

    /// Forgets the planned answers and calls and the requests seen, restores the connections, and sets the
    /// clock right. Accounts, media and the plan for matches stay.
    void Reset();

    struct Answer
    {
        /// 0 when the server broke the connection.
        int Status = 0;
        QByteArray Headers;
        QByteArray Body;
    };
    /// Any request, for tests of the server itself. Each header ends with "\r\n".
    Answer Send(const QByteArray& method, const QString& path, const QByteArray& body = {},
                const QByteArray& headers = {});

protected:
    ServerAddresses m_Addresses;
    static constexpr int PatienceMilliseconds = 20'000;

private:
    QByteArray Command(const QByteArray& method, const QString& path, const QByteArray& body = {});
};

}

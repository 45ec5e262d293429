#pragma once

#include "Control/ControlRecords.h"
#include "Economy/Gift.h"
#include "Hubs/HubRecords.h"
#include "ServerAddresses.h"

#include <QProcess>
#include <QTemporaryDir>

#include <chrono>
#include <vector>

namespace OlvexApp {

using LocalServer::Gift;
using LocalServer::PlannedAnswer;
using LocalServer::SeenRequest;
using LocalServer::ServerAddresses;

/// The real game server on a free port, with a data folder of its own. Its operations wait for the server
/// without running the event loop: the client under test stands still meanwhile.
class TestServer
{
public:
    /// Without "--control" only `Send` works.
    explicit TestServer(const QStringList& options = {"--control"});
    ~TestServer();

    const ServerAddresses& Addresses() const { return m_Addresses; }

    /// Serves a file at this address below the media root, in place of the one that was there. Its checksum
    /// changes with it.
    void PutMedia(const QString& address, const QByteArray& content);

    /// Answers the next requests of a path in another way: later, with a failure, or half.
    void Plan(const PlannedAnswer& answer);
    /// What the server was asked since the start or the last `Reset`, in order; of one path, or of all.
    std::vector<SeenRequest> Requests(const QString& path = {});
    void MoveClock(std::chrono::seconds by);
    /// The last one-time code that went to a phone number or an e-mail address.
    int CodeFor(const QString& contact);

    /// Gives a player what a test needs.
    void Give(const Gift& gift);

    /// Breaks the connections of a hub's clients; the hub is found at a path such as "/battle".
    void DropClients(const QString& hub);
    /// The hub's present clients hear nothing more, not even pings.
    void SilenceHub(const QString& hub);
    /// Ends the next calls of a hub's method in another way: later, with an error, or with another result.
    void PlanCall(const LocalServer::PlannedCompletion& completion);
    /// Puts a message into a player's box; the content is JSON.
    void Write(int userId, int type, const QByteArray& content);
    /// Sends a message to the hub's clients; the arguments are a JSON array.
    void Push(const QString& hub, const QString& message, const QByteArray& arguments = "[]");
    /// Sends it right behind the next handshake.
    void GreetNextClient(const QString& hub, const QString& message, const QByteArray& arguments = "[]");
    /// The coming battles go on as soon as their players have acted, but for the time between two rounds. Who
    /// looks for a match gets a simple opponent when nobody else has come within the time for the search.
    struct MatchPlan
    {
        std::chrono::milliseconds Search{};
        std::chrono::milliseconds RoundEnd{};
        /// The cards are dealt alike.
        std::optional<unsigned> Seed{};
        /// Simple opponents never do anything.
        bool AreOpponentsIdle = false;
    };
    void PlayWithoutWaits(const MatchPlan& plan);
    /// As players know it.
    void PlayAsUsual();

    /// Forgets what was planned and seen, and sets the clock right. Accounts and media stay.
    void Reset();

    /// Between these, nothing listens at the addresses. Accounts and media stay.
    void Stop();
    void Start();

    /// Between these, the server stands still: it answers nothing and nobody.
    void Pause();
    void Resume();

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

private:
    QByteArray Command(const QByteArray& method, const QString& path, const QByteArray& body = {});

    QStringList m_Options;
    QTemporaryDir m_DataFolder;
    QProcess m_Process;
    ServerAddresses m_Addresses;
};

}

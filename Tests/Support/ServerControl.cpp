/*
 * Turns calls of a test into HTTP requests to paths below "/control", with JSON bodies. They pass
 * through `Command`, which throws unless the status is 200, and then through `Send`, which opens a
 * blocking socket for one request and reads until the connection ends. Plans, clock and seen
 * requests live in the server, and only its addresses are kept here. So a plan must be sent before
 * the client makes the request that it is meant to change.
 */
#include "ServerControl.h"

#include "JsonHelper.h"
#include "Lottery/LotteryGain.h"

#include <QTcpSocket>
#include <QUrl>

namespace OlvexApp {

void ServerControl::Plan(const PlannedAnswer& answer)
{
    Command("POST", "/control/answers", JsonHelper::SerializeUTF8(answer));
}

std::vector<SeenRequest> ServerControl::Requests(const QString& path)
{
    std::vector<SeenRequest> requests = RequestsAfter({});
    // The query doesn't count in the comparison: a request of "/a?x=1" is found under "/a".
    if (!path.isEmpty())
        std::erase_if(requests,
                      [&](const SeenRequest& request) { return QUrl(request.Path).path() != path; });
    return requests;
}

std::vector<SeenRequest> ServerControl::RequestsAfter(DateTime time)
{
    return JsonHelper::DeserializeUTF8<std::vector<SeenRequest>>(
        Command("GET", QStringLiteral("/control/requests?after=%1").arg(TicksOf(time))));
}

void ServerControl::MoveClock(std::chrono::seconds by)
{
    // Negative seconds turn the clock back; `KeepLotteriesRunning` relies on this.
    Command("POST", "/control/clock", JsonHelper::SerializeUTF8(LocalServer::ClockMove{int(by.count())}));
}

void ServerControl::KeepLotteriesRunning(std::chrono::minutes time)
{
    constexpr std::chrono::minutes lottery(30);
    // Lotteries begin at multiples of 30 minutes since the epoch. With a `time` of 10, a clock at
    // 12:25 is 25 minutes into its lottery, more than 20, and goes back to 12:15. With 20, a clock
    // at 12:11 would go back to 11:51, only 9 minutes before an end; hence the limit of 15. The
    // time is read from this process's clock, not from the server's.
    if (UtcClock::now().time_since_epoch() % lottery > lottery - time) MoveClock(-time);
}

std::map<QString, int> ServerControl::Codes()
{
    return JsonHelper::DeserializeUTF8<std::map<QString, int>>(Command("GET", "/control/codes"));
}

void ServerControl::Give(const Gift& gift)
{
    Command("POST", "/control/economy", JsonHelper::SerializeUTF8(gift));
}

void ServerControl::Save(int userId, const QString& key, const QString& value)
{
    Command("POST", "/control/values",
            JsonHelper::SerializeUTF8(LocalServer::SavedValue{userId, key, value}));
}

void ServerControl::GiveLotteryScore(int userId, int score)
{
    Command("POST", "/control/lottery", JsonHelper::SerializeUTF8(LocalServer::LotteryGain{userId, score}));
}

void ServerControl::MakeFriends(int userId, int otherId)
{
    Command("POST", "/control/friends", JsonHelper::SerializeUTF8(LocalServer::NewFriends{userId, otherId}));
}

void ServerControl::CutConnections()
{
    // New connections are refused before the old ones are dropped. In the other order, a client
    // could connect again between the two commands.
    Command("POST", "/control/line", JsonHelper::SerializeUTF8(LocalServer::LineState{true}));
    for (const char* const hub : {"/ws", "/battle", "/moderator/battle"}) DropClients(hub);
}

void ServerControl::RestoreConnections()
{
    Command("POST", "/control/line", JsonHelper::SerializeUTF8(LocalServer::LineState{false}));
}

void ServerControl::DropClients(const QString& hub)
{
    Command("POST", "/control/hubs/drop", JsonHelper::SerializeUTF8(LocalServer::HubOrder{hub}));
}

void ServerControl::SilenceHub(const QString& hub)
{
    Command("POST", "/control/hubs/silence", JsonHelper::SerializeUTF8(LocalServer::HubOrder{hub}));
}

void ServerControl::PlanCall(const LocalServer::PlannedCompletion& completion)
{
    Command("POST", "/control/hubs/completions", JsonHelper::SerializeUTF8(completion));
}

void ServerControl::ForgetPlans()
{
    // Planned answers and planned calls are forgotten by separate commands, so a new kind of plan
    // needs its own entry here.
    for (const char* const plans : {"answers", "hubs/completions"})
        Command("POST", QStringLiteral("/control/%1/forget").arg(plans));
}

void ServerControl::HoldBackRewardPages()
{
    // The plan is limited to 1000 requests, and the body is an empty list.
    Plan({.Path = "/api/v1/RewardPages/info", .Times = 1000, .Body = "[]"});
}

void ServerControl::Write(int userId, int type, const QByteArray& content)
{
    // The content is JSON already, so it is inserted as it is; serialized as a text, it would
    // arrive in quotes. User 7, type 2 and {"a":1} give {"userId":7,"type":2,"content":{"a":1}}.
    const QByteArray head =
        QStringLiteral(R"({"userId":%1,"type":%2,"content":)").arg(userId).arg(type).toUtf8();
    Command("POST", "/control/messages", head + content + '}');
}

static QByteArray Message(const QString& hub, const QString& message, const QByteArray& arguments)
{
    // Splits the array into its elements without interpreting them: [1,{"a":2}] becomes two
    // arguments, and "[]" none. Text that isn't a JSON array doesn't fit here.
    return JsonHelper::SerializeUTF8(
        LocalServer::HubOrder{hub, message, JsonHelper::DeserializeUTF8<std::vector<RawJson>>(arguments)});
}

void ServerControl::Push(const QString& hub, const QString& message, const QByteArray& arguments)
{
    Command("POST", "/control/hubs/push", Message(hub, message, arguments));
}

void ServerControl::GreetNextClient(const QString& hub, const QString& message, const QByteArray& arguments)
{
    Command("POST", "/control/hubs/greet", Message(hub, message, arguments));
}

void ServerControl::PlayWithoutWaits(const MatchPlan& plan)
{
    const QString options =
        R"({"thinkingSeconds": 0, "searchSeconds": %1, "seed": %3, "areOpponentsIdle": %4, "rules": {
        "fastTurnNoActionTimeoutSeconds": 0,
        "clientWaitTimes": {"initialTossTime": 0, "roundEndTime": %2, "goalScoreTime": 0,
                            "duelWaitTimes": {"noDuelBannerTime": 0, "initialTime": 0,
                                              "goalkeeperCardTime": 0, "skillFlipCardTime": 0}}}})";
    // Each `arg` fills the marker with the lowest number left, so the calls follow the numbers,
    // not the order in the text, where %3 and %4 come before %2. Dividing by 1000.0 keeps
    // fractions: 1500 ms become 1.5 seconds. Without a seed, the JSON contains null.
    Command("POST", "/control/battles",
            options.arg(plan.Search.count() / 1000.0)
                .arg(plan.RoundEnd.count() / 1000.0)
                .arg(plan.Seed ? QString::number(*plan.Seed) : QStringLiteral("null"))
                .arg(plan.AreOpponentsIdle ? "true" : "false")
                .toUtf8());
}

void ServerControl::PlayShortMatches(int rounds)
{
    const QString options = R"({"searchSeconds": 1, "rules": {"maxRounds": %1, "goalsToWin": 1}})";
    Command("POST", "/control/battles", options.arg(rounds).toUtf8());
}

void ServerControl::PlayAsUsual() { Command("POST", "/control/battles", "{}"); }

void ServerControl::Reset()
{
    ForgetPlans();
    Command("POST", "/control/reset");
}

QByteArray ServerControl::Command(const QByteArray& method, const QString& path, const QByteArray& body)
{
    const Answer answer = Send(method, path, body);
    // A broken connection has status 0 and so throws too.
    if (answer.Status != 200) throw Exception(path + ": " + answer.Body);
    return answer.Body;
}

ServerControl::Answer ServerControl::Send(const QByteArray& method, const QString& path,
                                          const QByteArray& body, const QByteArray& headers)
{
    QTcpSocket socket;
    const QUrl server(m_Addresses.Server);
    socket.connectToHost(server.host(), server.port());
    socket.waitForConnected(PatienceMilliseconds);
    socket.write(method + ' ' + path.toUtf8() + " HTTP/1.1\r\nHost: test\r\nConnection: close\r\n" + headers +
                 "Content-Length: " + QByteArray::number(body.size()) + "\r\n\r\n" + body);
    // Data gathers in the socket's buffer while this waits. Because of "Connection: close", the
    // server's hanging up marks the end of the answer, and no length has to be parsed. The time
    // limit holds for each wait, not for the whole answer.
    while (socket.waitForReadyRead(PatienceMilliseconds)) {
    }

    const QByteArray answer = socket.readAll();
    const qsizetype headEnd = answer.indexOf("\r\n\r\n");
    // Without a complete head, the status stays 0. Otherwise it is the second word of the answer:
    // 200 in "HTTP/1.1 200 OK".
    if (headEnd < 0) return {};
    return {.Status = answer.split(' ').value(1).toInt(),
            .Headers = answer.first(headEnd),
            .Body = answer.sliced(headEnd + 4)};
}

}

#include "TestServer.h"

#include "JsonHelper.h"

#include <QDir>
#include <QTcpSocket>
#include <QUrl>

#include <gtest/gtest.h>

#include <csignal>
#include <sys/prctl.h>

namespace OlvexApp {

static constexpr int PatienceMilliseconds = 20'000;

TestServer::TestServer(const QStringList& options) : m_Options(options)
{
    m_Process.setProcessChannelMode(QProcess::ForwardedErrorChannel);
    // A test that crashes leaves no server behind.
    m_Process.setChildProcessModifier([] { prctl(PR_SET_PDEATHSIG, SIGKILL); });
    Start();
}

TestServer::~TestServer() { Stop(); }

void TestServer::Start()
{
    const int port = QUrl(m_Addresses.Server).port(0);
    m_Process.start(SERVER_PROGRAM,
                    m_Options + QStringList{"--port", QString::number(port), "--data", m_DataFolder.path()});
    while (!m_Process.canReadLine() && m_Process.waitForReadyRead(PatienceMilliseconds)) {
    }
    if (!m_Process.canReadLine()) throw Exception(QStringLiteral("The server doesn't start."));
    m_Addresses = JsonHelper::DeserializeUTF8<ServerAddresses>(m_Process.readLine());
}

void TestServer::Stop()
{
    if (m_Process.state() == QProcess::NotRunning) return;
    EXPECT_FALSE(m_Process.waitForFinished(0)) << "The server ended by itself.";
    m_Process.terminate();
    m_Process.waitForFinished(PatienceMilliseconds);
}

void TestServer::Pause() { kill(pid_t(m_Process.processId()), SIGSTOP); }
void TestServer::Resume() { kill(pid_t(m_Process.processId()), SIGCONT); }

void TestServer::PutMedia(const QString& address, const QByteArray& content)
{
    const QString path = m_DataFolder.filePath("media/" + address);
    QDir().mkpath(QFileInfo(path).path());
    QFile file(path);
    if (!file.open(QIODevice::WriteOnly) || file.write(content) != content.size())
        throw Exception(QStringLiteral("%1: %2").arg(path, file.errorString()));
}

void TestServer::Plan(const PlannedAnswer& answer)
{
    Command("POST", "/control/answers", JsonHelper::SerializeUTF8(answer));
}

std::vector<SeenRequest> TestServer::Requests(const QString& path)
{
    auto requests =
        JsonHelper::DeserializeUTF8<std::vector<SeenRequest>>(Command("GET", "/control/requests"));
    if (!path.isEmpty())
        std::erase_if(requests,
                      [&](const SeenRequest& request) { return QUrl(request.Path).path() != path; });
    return requests;
}

void TestServer::MoveClock(std::chrono::seconds by)
{
    Command("POST", "/control/clock", JsonHelper::SerializeUTF8(LocalServer::ClockMove{int(by.count())}));
}

int TestServer::CodeFor(const QString& contact)
{
    return JsonHelper::DeserializeUTF8<std::map<QString, int>>(Command("GET", "/control/codes")).at(contact);
}

void TestServer::Give(const Gift& gift)
{
    Command("POST", "/control/economy", JsonHelper::SerializeUTF8(gift));
}

void TestServer::DropClients(const QString& hub)
{
    Command("POST", "/control/hubs/drop", JsonHelper::SerializeUTF8(LocalServer::HubOrder{hub}));
}

void TestServer::SilenceHub(const QString& hub)
{
    Command("POST", "/control/hubs/silence", JsonHelper::SerializeUTF8(LocalServer::HubOrder{hub}));
}

void TestServer::PlanCall(const LocalServer::PlannedCompletion& completion)
{
    Command("POST", "/control/hubs/completions", JsonHelper::SerializeUTF8(completion));
}

void TestServer::Write(int userId, int type, const QByteArray& content)
{
    const QByteArray head =
        QStringLiteral(R"({"userId":%1,"type":%2,"content":)").arg(userId).arg(type).toUtf8();
    Command("POST", "/control/messages", head + content + '}');
}

static QByteArray Message(const QString& hub, const QString& message, const QByteArray& arguments)
{
    return JsonHelper::SerializeUTF8(
        LocalServer::HubOrder{hub, message, JsonHelper::DeserializeUTF8<std::vector<RawJson>>(arguments)});
}

void TestServer::Push(const QString& hub, const QString& message, const QByteArray& arguments)
{
    Command("POST", "/control/hubs/push", Message(hub, message, arguments));
}

void TestServer::GreetNextClient(const QString& hub, const QString& message, const QByteArray& arguments)
{
    Command("POST", "/control/hubs/greet", Message(hub, message, arguments));
}

void TestServer::PlayWithoutWaits(const MatchPlan& plan)
{
    const QString options =
        R"({"thinkingSeconds": 0, "searchSeconds": %1, "seed": %3, "areOpponentsIdle": %4, "rules": {
        "fastTurnNoActionTimeoutSeconds": 0,
        "clientWaitTimes": {"initialTossTime": 0, "roundEndTime": %2, "goalScoreTime": 0,
                            "duelWaitTimes": {"noDuelBannerTime": 0, "initialTime": 0,
                                              "goalkeeperCardTime": 0, "skillFlipCardTime": 0}}}})";
    Command("POST", "/control/battles",
            options.arg(plan.Search.count() / 1000.0)
                .arg(plan.RoundEnd.count() / 1000.0)
                .arg(plan.Seed ? QString::number(*plan.Seed) : QStringLiteral("null"))
                .arg(plan.AreOpponentsIdle ? "true" : "false")
                .toUtf8());
}

void TestServer::PlayAsUsual() { Command("POST", "/control/battles", "{}"); }

void TestServer::Reset() { Command("POST", "/control/reset"); }

QByteArray TestServer::Command(const QByteArray& method, const QString& path, const QByteArray& body)
{
    const Answer answer = Send(method, path, body);
    if (answer.Status != 200) throw Exception(path + ": " + answer.Body);
    return answer.Body;
}

TestServer::Answer TestServer::Send(const QByteArray& method, const QString& path, const QByteArray& body,
                                    const QByteArray& headers)
{
    QTcpSocket socket;
    const QUrl server(m_Addresses.Server);
    socket.connectToHost(server.host(), server.port());
    socket.waitForConnected(PatienceMilliseconds);
    socket.write(method + ' ' + path.toUtf8() + " HTTP/1.1\r\nHost: test\r\nConnection: close\r\n" + headers +
                 "Content-Length: " + QByteArray::number(body.size()) + "\r\n\r\n" + body);
    while (socket.waitForReadyRead(PatienceMilliseconds)) {
    }

    const QByteArray answer = socket.readAll();
    const qsizetype headEnd = answer.indexOf("\r\n\r\n");
    if (headEnd < 0) return {};
    return {.Status = answer.split(' ').value(1).toInt(),
            .Headers = answer.first(headEnd),
            .Body = answer.sliced(headEnd + 4)};
}

}

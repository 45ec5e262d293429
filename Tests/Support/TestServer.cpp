/*
 * Runs the server as a child process and learns its addresses from the first line that it prints.
 * The constructor starts it and the destructor stops it; between them, a test may stop and start
 * it again. Options, data folder and addresses outlive the process, so a restart continues with
 * the same data.
 */
#include "TestServer.h"

#include "JsonHelper.h"

#include <QDir>
#include <QUrl>

#include <gtest/gtest.h>

#include <csignal>
#include <sys/prctl.h>
#include <sys/resource.h>

namespace OlvexApp {

TestServer::TestServer(const QStringList& options) : m_Options(options)
{
    m_Process.setProcessChannelMode(QProcess::ForwardedErrorChannel);
    m_Process.setChildProcessModifier([] {
        // A test that crashes leaves no server behind.
        prctl(PR_SET_PDEATHSIG, SIGKILL);
        // On a full disk, writing must fail, but not end the server.
        std::signal(SIGXFSZ, SIG_IGN);
    });
    Start();
}

TestServer::~TestServer() { Stop(); }

void TestServer::Start()
{
    // After the first start, the address contains the port in use, so a restart asks for the same
    // one and clients find the server again.
    const int port = QUrl(m_Addresses.Server).port(0);
    m_Process.start(SERVER_PROGRAM,
                    m_Options + QStringList{"--port", QString::number(port), "--data", m_DataFolder.path()});
    // Output may arrive in pieces, so this waits for a whole line.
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

// A suspended process handles SIGTERM only when it continues, so call `Resume` before `Stop`.
void TestServer::Pause() { kill(pid_t(m_Process.processId()), SIGSTOP); }
void TestServer::Resume() { kill(pid_t(m_Process.processId()), SIGCONT); }

static void LimitFilesOf(const QProcess& process, rlim_t bytes)
{
    // Only the soft limit shrinks. A lowered hard limit couldn't be raised again without
    // privileges, and `EnlargeDisk` would fail.
    const rlimit limit{bytes, RLIM_INFINITY};
    if (prlimit(pid_t(process.processId()), RLIMIT_FSIZE, &limit, nullptr) != 0)
        throw Exception(QStringLiteral("The server's disk can't be changed."));
}

void TestServer::ShrinkDisk(qint64 largestFile) { LimitFilesOf(m_Process, rlim_t(largestFile)); }
void TestServer::EnlargeDisk() { LimitFilesOf(m_Process, RLIM_INFINITY); }

void TestServer::PutMedia(const QString& address, const QByteArray& content)
{
    const QString path = m_DataFolder.filePath("media/" + address);
    QDir().mkpath(QFileInfo(path).path());
    QFile file(path);
    if (!file.open(QIODevice::WriteOnly) || file.write(content) != content.size())
        throw Exception(QStringLiteral("%1: %2").arg(path, file.errorString()));
}

}

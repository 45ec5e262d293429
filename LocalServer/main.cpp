/*
 * Starts the server from the command line and runs it until the event loop ends. The options
 * become a port, a data folder and a control mode for `GameServer`. Its addresses are printed only
 * after it has been constructed, so a program that launches the server can wait for them. A bad
 * port or an `Exception` is logged and gives exit code 1.
 */
#include "GameServer.h"
#include "Log.h"

#include <QCommandLineParser>
#include <QGuiApplication>
#include <QStandardPaths>

#include <cstdio>

using namespace OlvexApp;

static void PrintLine(const QByteArray& line)
{
    std::puts(line.constData());
    // Output to a pipe is buffered, so without this a waiting program might not see the line.
    std::fflush(stdout);
}

int main(int argc, char** argv)
{
    // The server draws pictures with texts, but needs no screen.
    qputenv("QT_QPA_PLATFORM", "offscreen");
    QGuiApplication application(argc, argv);
    // Has to come before the options, since the default data folder contains this name.
    application.setApplicationName("olvex-server");

    QCommandLineParser options;
    options.setApplicationDescription(
        "The game's server for one machine. When it is ready, it prints its addresses as JSON.");
    options.addHelpOption();
    options.addOption(
        {"port",
         "The port to listen on. 0 takes a free one. By default 5000, or a free one if that is taken.", "N"});
    options.addOption({"data", "Where accounts and media are kept.", "DIR",
                       QStandardPaths::writableLocation(QStandardPaths::AppLocalDataLocation)});
    options.addOption(
        {"control", "For tests: lets everybody on this machine steer the server and read along."});
    // Ends the program itself after `--help` or an unknown option.
    options.process(application);

    std::optional<quint16> port;
    if (options.isSet("port")) {
        bool isPort = false;
        // Fails for numbers above 65535 too, so 70000 is refused like a word.
        port = options.value("port").toUShort(&isPort);
        if (!isPort) {
            Log::Error(QStringLiteral("%1 is no port.").arg(options.value("port")));
            return 1;
        }
    }
    using LocalServer::GameServer;
    const auto control =
        options.isSet("control") ? GameServer::EControl::ForTests : GameServer::EControl::None;
    try {
        const GameServer server(port, options.value("data"), control);
        PrintLine(ToJson(server.Addresses(), {}));
        return application.exec();
    } catch (const Exception& exception) {
        Log::Exception(exception);
        return 1;
    }
}

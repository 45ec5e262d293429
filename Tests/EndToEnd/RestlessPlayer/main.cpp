/*
 * One program plays two roles. Started by hand, it runs the test server and starts itself again as
 * a child with the option --life; the child plays the game. The child's exit code tells whether it
 * has finished, broken a rule or was only closed, and in the last case the next child goes on with
 * the same server and files. The output of all children becomes the log, and its last line carries
 * the time played from one life to the next.
 */
#include "Browser.h"
#include "Diary.h"
#include "Game.h"
#include "JsonHelper.h"
#include "Life.h"
#include "LiveObjects.h"
#include "Past.h"
#include "TestServer.h"

#include <QCommandLineParser>
#include <QDir>
#include <QGuiApplication>
#include <QQmlEngine>

#include <cstdio>

using namespace OlvexApp;
using EEnd = Life::EEnd;

namespace {

struct Options
{
    quint32 Seed = 0;
    double Seconds = 0;
    QString Folder;
    /// The player is new, and has a first match to play.
    bool IsDebut = false;
    /// How often the program was started before.
    int Life = 0;
};

/// Plays until the program ends, in whatever way.
int Live(int argc, char** argv, const Options& options)
{
    LiveObjects::Watch();
    Game::Configure();
    QGuiApplication application(argc, argv);
    const Browser browser;
    // Watch has put the addresses into the environment, which a child process inherits.
    ServerControl server(JsonHelper::DeserializeUTF8<ServerAddresses>(qgetenv("OLVEX_ADDRESSES")));
    QQmlEngine engine;
    // Every life gets its own random numbers: seed 7 plays its third life with 7002. Of 180
    // seconds, 130 are left if 50 were played before.
    Life life(engine, server, options.Seed * 1000 + options.Life, options.Seconds - Diary::TimeBefore,
              QDir(options.Folder).filePath(QStringLiteral("restless-%1.png").arg(options.Seed)));
    QGuiApplication::exec();
    // std::_Exit needn't flush any open stream, so the diary is closed before it.
    Diary::Close();
    // Skips all destructors, which may crash in a broken program.
    if (life.End() != EEnd::Finished) std::_Exit(int(life.End()));
    // Watch compares this exit code with EEnd::Finished.
    return 0;
}

/// Starts the program again each time it is killed, with the same files. Returns what has broken, or nothing.
QString Watch(const Options& options, QByteArray& diary)
{
    // The server and the folder outlive every single game, so the account and the saved files are
    // still there after a kill.
    TestServer server;
    const QTemporaryDir files;
    qputenv("OLVEX_ADDRESSES", JsonHelper::SerializeUTF8(server.Addresses()));
    qputenv("OLVEX_DATA", files.filePath("Data").toUtf8());
    qputenv("OLVEX_CACHE", files.filePath("Cache").toUtf8());

    if (!options.IsDebut) MakeUpPast(server, options.Seed);

    double played = 0;
    for (int life = 0;; ++life) {
        QProcess game;
        // Puts warnings and diary into one stream, so that the log shows them together.
        game.setProcessChannelMode(QProcess::MergedChannels);
        game.start(QCoreApplication::applicationFilePath(),
                   {QString::number(options.Seed), "--seconds", QString::number(options.Seconds), "--folder",
                    options.Folder, "--life", QString::number(life), "--played", QString::number(played)});
        // Twenty minutes of real time, while the option --seconds counts game time.
        constexpr int longest = 20 * 60'000;
        const bool hasEnded = game.waitForFinished(longest);
        if (!hasEnded) {
            game.kill();
            // kill() doesn't wait. Only after the process has ended is its output complete.
            game.waitForFinished();
        }
        diary += game.readAll();
        // Comes before the exit status, since a process that was killed here may count as crashed.
        if (!hasEnded) return "The program hangs.";
        if (game.exitStatus() == QProcess::CrashExit) return "The program has crashed.";
        // The null string means that nothing has broken; PlaysWell checks for it.
        if (game.exitCode() == int(EEnd::Finished)) return {};
        if (game.exitCode() == int(EEnd::RuleBroken)) return "A rule is broken.";
        if (game.exitCode() != int(EEnd::Closed))
            return QStringLiteral("The program ends with %1.").arg(game.exitCode());
        // The line must hold the total of all lives, because it replaces the old value. Without
        // trimming, the last part would be empty after a final line break.
        played = diary.trimmed().split('\n').last().toDouble();
    }
}

bool PlaysWell(const Options& options)
{
    QByteArray diary;
    const QString fault = Watch(options, diary);
    QFile file(QDir(options.Folder).filePath(QStringLiteral("restless-%1.log").arg(options.Seed)));
    // The log is written for good runs, too.
    if (file.open(QIODevice::WriteOnly)) file.write(diary);
    if (fault.isNull()) return true;

    constexpr int lastSteps = 40;
    const QList<QByteArray> steps = diary.split('\n');
    // A short diary has fewer than 40 lines, and last() must not be asked for more than there are.
    for (const QByteArray& step : steps.last(std::min<qsizetype>(lastSteps, steps.size())))
        std::puts(step.constData());
    std::printf("Seed %u: %s All steps are in %s.\n", options.Seed, qPrintable(fault),
                qPrintable(file.fileName()));
    return false;
}

}

int main(int argc, char** argv)
{
    // Qt reads these variables when it starts, so they are set before any application object
    // exists. The children inherit them.
    qputenv("QT_QPA_PLATFORM", "offscreen");
    qputenv("QT_QUICK_BACKEND", "software");
    // Some desktops have Qt load GTK, which leaks memory.
    qunsetenv("QT_QPA_PLATFORMTHEME");
    // Gives every QHash the same order in each run, so that a seed can be repeated.
    qputenv("QT_HASH_SEED", "0");

    QCommandLineParser parser;
    parser.setApplicationDescription("Plays the game as its restless player would, and tells what breaks.");
    parser.addHelpOption();
    parser.addPositionalArgument("seed", "Decides every step.");
    parser.addOption({"seconds", "Of game time.", "N", "180"});
    parser.addOption({"folder", "For the steps and the picture of a run that breaks.", "DIR", "."});
    parser.addOption({"debut", "Begins with a newcomer's first match."});
    QCommandLineOption life("life", "Which start of the program this is.", "N");
    QCommandLineOption played("played", "How long the player has played before.", "SECONDS");
    life.setFlags(QCommandLineOption::HiddenFromHelp);
    played.setFlags(QCommandLineOption::HiddenFromHelp);
    parser.addOptions({life, played});

    QStringList arguments;
    for (int i = 0; i < argc; ++i) arguments += QString::fromLocal8Bit(argv[i]);
    // Parses without an application object, because the role decides which kind to create, and
    // there may be only one. Errors are ignored until process() reports them.
    parser.parse(arguments);
    // A seed that is missing or no number becomes 0.
    Options options{.Seed = parser.positionalArguments().value(0).toUInt(),
                    .Seconds = parser.value("seconds").toDouble(),
                    .Folder = parser.value("folder"),
                    .IsDebut = parser.isSet("debut"),
                    .Life = parser.value(life).toInt()};
    Diary::TimeBefore = parser.value(played).toDouble();
    // The presence of the option decides, not its value: the first child gets --life 0.
    if (parser.isSet(life)) return Live(argc, argv, options);

    const QCoreApplication application(argc, argv);
    // Shows the help or an error and exits, if there is reason to.
    parser.process(application);
    return PlaysWell(options) ? 0 : 1;
}

/*
 * Runs the lines typed into the console. `All` pairs each name with a function of one of three
 * shapes, and `Run` splits the line, looks up the name and lets the matching `Call` check and
 * convert the argument. A command refuses by throwing, and `Run` logs what it catches, so a new
 * command needs only a function and an entry in the table.
 */
#include "Console/DebugConsoleCommands.h"

#include "Account/UserProfile.h"
#include "Battle/BattleMenu.h"
#include "Bundles/RedeemAssetBundle.h"
#include "Console/DebugConsole.h"
#include "Console/LateFrames.h"
#include "EnumNames.h"
#include "Events/Partners/LinkFilimoPopup.h"
#include "Home/HomeMenu.h"
#include "Home/Rating/RateUsPopup.h"
#include "Log.h"
#include "Networking/Sentrel.h"
#include "PhysicalCards/Redeem/RedeemPopup.h"
#include "Settings/GlobalData.h"
#include "TutorialFlags.h"

#include <QDateTime>
#include <QGuiApplication>
#include <QQuickWindow>
#include <QStyleHints>

#include <algorithm>

namespace OlvexApp {

static std::shared_ptr<UserProfile> Player()
{
    // Some commands call this only for its exception, to refuse before they start anything.
    auto player = UserProfile::Current();
    if (!player) throw Exception(QStringLiteral("Nobody is logged in."));
    return player;
}

static void SetDragThreshold(int pixels)
{
    QGuiApplication::styleHints()->setStartDragDistance(pixels);
    Log::Trace(QStringLiteral("Drag Threshold is set to -> %1").arg(pixels));
}

/// The latest cards of the catalogue.
static std::vector<std::shared_ptr<const Card>> NewCards()
{
    std::vector<std::shared_ptr<const Card>> cards;
    for (const auto& [code, card] : Player()->Cards())
        if (card->Year() == 25 || card->Year() == 26) cards.push_back(card);
    return cards;
}

static void RevealCard(const QString& show)
{
    const auto name = EnumValue<RedeemAssetBundle::RedeemAnimationType>(show);
    if (!name) throw Exception("There is no such type: " + show);
    const auto cards = NewCards();
    const auto isPremium = [](const auto& card) { return card->HasRarity(ECardRarity::Premium); };
    const auto card = std::ranges::find_if(cards, isPremium);
    if (card == cards.end()) throw Exception(QStringLiteral("There is no such card."));
    // Comes after the checks, so that the console stays open to show why a command was refused.
    DebugConsole::Hide();
    (void)RedeemPopup::Open(SingleCardRedeem{*card}, EnumName(*name));
}

static void RevealPack(int type)
{
    // Has to precede the cast below, which would accept any number.
    if (type < 0 || type > int(EMultiRedeemSubType::MagicTwin))
        throw Exception(QStringLiteral("There is no such type: %1").arg(type));
    auto cards = NewCards();
    if (cards.empty()) throw Exception(QStringLiteral("There is no such card."));
    // Only ever shortens the list. Growing it would add null cards.
    cards.resize(std::min(cards.size(), std::size_t(RedeemPopup::MostInnerCards)));
    // The first card also lends its id to the pack.
    const QString code = cards.front()->Id;
    DebugConsole::Hide();
    (void)RedeemPopup::Open(MultiPackRedeem{.PackCard = std::make_shared<MultiCard>(code),
                                            .PackId = code,
                                            .SubType = EMultiRedeemSubType(type),
                                            .InnerCards = cards,
                                            .Payload = "Multi"});
}

// Replaces the offset and doesn't add to it: 2 and then 3 gives three days, and 0 takes it back.
static void OffsetServerTime(int days) { UserSession::ServerTimeOffset = std::chrono::days(days); }

static void ChangeServer(const QString& name)
{
    const auto server = EnumValue<EServerEnvironment>(name);
    if (!server || server == EServerEnvironment::Custom) throw Exception("server name is not valid: " + name);
    // Choosing the present server again doesn't log the player out.
    if (server == GlobalData::Get().Server) return;
    // Throws if nobody is logged in, while the server is still unchanged.
    const auto player = Player();
    GlobalData::Get().Server = *server;
    Storage::UserPref::SetInt(Storage::WHOLE_DEVICE, Storage::PATCH_NUMBER, -1);
    player->Logout({ELogoutFlags::DeleteToken, ELogoutFlags::DeleteRemoteSavePendings});
}

// Passes no flags, whereas `ChangeServer` also has the token and the pending remote saves deleted.
static void LogOut() { Player()->Logout(ELogoutFlags::None); }

static void ResetBattle()
{
    if (!BattleMenu::Instance()) throw Exception(QStringLiteral("There is no battle."));
    BattleMenu::Instance()->ResetState();
}

static void PrintBattle()
{
    const auto* const menu = BattleMenu::Instance();
    // No menu, no battle and an empty text all end in the same message.
    const auto battle = menu ? menu->BattleView()->Battle : nullptr;
    const QString text = battle ? battle->GetLocalBattleText() : QString();
    if (text.isEmpty()) throw Exception(QStringLiteral("There is no battle."));
    Log::Trace(text);
}

static void StartMatch()
{
    Player();
    // The command doesn't wait for the request to finish.
    FireAndForget(HomeMenu::RequestBattle());
}

static void ShowHomeButtons()
{
    if (!HomeMenu::Instance()) throw Exception(QStringLiteral("Nobody is at home."));
    HomeMenu::Instance()->ShowHiddenButtons();
}

static void WatchFrames()
{
    // Serves as the switch: the first call creates the profiler, the next deletes it. The pointer
    // also clears itself if the window, as its parent, deletes the profiler, and the next call
    // then starts a new one.
    static QPointer<FrameProfiler> profiler;
    if (profiler) return delete profiler;
    const auto log = [](const FrameCost& frame) {
        if (const QString name = LateFrames::NameOf(frame); !name.isEmpty()) Log::Trace("Late: " + name);
    };
    QQuickWindow* const window = UIManager::Instance()->window();
    profiler = new FrameProfiler(*qmlEngine(UIManager::Instance()), log);
    profiler->setParent(window);
    profiler->Follow(*window);
}

static void SkipTutorial()
{
    Player();
    // The function may not be set, and then the command does nothing.
    if (TutorialFlags::SkipTutorial) TutorialFlags::SkipTutorial();
}

static void LinkFilimo()
{
    Player();
    FireAndForget(LinkFilimoPopup::Open());
}

static void TestSentrel()
{
    // The C locale keeps the names of days and months English on any device.
    const QString now =
        QLocale::c().toString(QDateTime::currentDateTimeUtc(), QStringLiteral("dddd, dd MMMM yyyy HH:mm:ss"));
    Sentrel::Event("This a test message was sent to the sentrel at " + now);
}

const std::vector<DebugConsoleCommands::Command>& DebugConsoleCommands::All()
{
    // The type of each function decides which argument is accepted. A name must not contain a
    // space, since `Run` and `DebugConsole::Suggest` cut it off at the first one.
    static const std::vector<Command> commands{
        {"dragthr", "Sets Drag Threshold in pixel", &SetDragThreshold},
        {"rate", "Opens app review page", &RateUsPopup::OpenAppReviewPage},
        {"rdm.s", "Opens redeem popup for single cards. pass the redeem enum type name", &RevealCard,
         "Enum RedeemType Name"},
        {"rdm.m", "Opens redeem popup for multi cards. pass the anim number from 0 to 3", &RevealPack,
         "0 - 3 type number"},
        {"time.offset", "offset server time by days", &OffsetServerTime, "number of days to offset"},
        {"config.server", "change server", &ChangeServer},
        {"logout", "loggin out", &LogOut},
        {"battle", "prints the board, the flow, the score and the last duel", &PrintBattle},
        {"battle.reset", "resets the battle state and view", &ResetBattle},
        {"match.start", "requests a match", &StartMatch},
        {"home.buttons", "shows the hidden buttons of home's small menu", &ShowHomeButtons},
        {"frames", "logs each frame that comes late, and why; once more: no longer", &WatchFrames},
        {"tut.skip", "skip the tutorial", &SkipTutorial},
        {"pop.filimo", "opens the filimo popup", &LinkFilimo},
        {"sentrel.test", "send a test message to sentrel", &TestSentrel},
    };
    return commands;
}

static void Call(void (*run)(), const QString& argument)
{
    // Refuses rather than ignores, so "logout now" logs nobody out.
    if (!argument.isEmpty()) throw Exception("It takes no argument: " + argument);
    run();
}
static void Call(void (*run)(int), const QString& argument)
{
    bool isNumber = false;
    const int number = argument.toInt(&isNumber);
    // Also covers a missing argument, a fraction such as "3.5" and a number too large for an int.
    if (!isNumber) throw Exception("It takes a whole number, not: " + argument);
    run(number);
}
// Passes on an empty argument too, so the command itself has to check the text.
static void Call(void (*run)(const QString&), const QString& argument) { run(argument); }

void DebugConsoleCommands::Run(const QString& line)
{
    Log::Trace("> " + line);
    // Skips empty sections, so several spaces between name and argument count as one. The argument
    // keeps its further words: "a b c" gives "a" and "b c".
    const QString name = line.section(' ', 0, 0, QString::SectionSkipEmpty);
    const QString argument = line.section(' ', 1, -1, QString::SectionSkipEmpty).trimmed();
    try {
        const auto command = std::ranges::find(All(), name, &Command::Name);
        if (command == All().end()) throw Exception("There is no such command: " + name);
        // The overload of `Call` is chosen by the function type stored in the entry; a new shape
        // needs an overload of its own.
        std::visit([&](const auto run) { Call(run, argument); }, command->Run);
    } catch (...) {
        // Takes exceptions of any type, from the lookup, the conversion or the command, so that
        // none leaves the console.
        Log::CurrentException();
    }
}

}

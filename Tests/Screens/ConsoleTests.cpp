/*
 * Runs console commands inside a started game and checks what they change, what they log and what
 * the console shows. A refused command must leave the settings, the player and the menu alone,
 * while an accepted one is checked by its effect. Some effects outlive the command, such as the
 * drag distance and the server, so the test puts the old values back. The last two tests open the
 * console itself above the menus, to check its scrolling and its looks.
 */
#include "Battle/BattleTest.h"
#include "Console/DebugConsoleCommands.h"
#include "Home/BurgerMenuButton.h"
#include "LogLines.h"
#include "PictureTest.h"
#include "Widgets/ScrollView.h"

#include <QGuiApplication>
#include <QStyleHints>
#include <private/qquicktext_p.h>

using namespace testing;

namespace OlvexApp {

using ConsoleTest = BattleTest;

TEST_F(ConsoleTest, CommandsThatCantBeDoneChangeNothing)
{
    // Gathers what the commands below could change, so that one comparison covers them all.
    const auto state = [] {
        return std::tuple(QGuiApplication::styleHints()->startDragDistance(), UserSession::ServerTimeOffset,
                          GlobalData::Get().Server, UserProfile::Current(), Menu());
    };
    const auto before = state();
    for (const auto& [command, reason] : {
             std::pair("dragthr x", "It takes a whole number, not: x"),
             std::pair("time.offset", "It takes a whole number, not: "),
             std::pair("logout now", "It takes no argument: now"),
             std::pair("config.server custom", "server name is not valid: custom"),
             std::pair("battle", "There is no battle."),
             std::pair("battle.reset", "There is no battle."),
             std::pair("fly", "There is no such command: fly"),
         }) {
        const LogLines log;
        DebugConsoleCommands::Run(command);
        EXPECT_THAT(log.Get(), ElementsAre(reason));
        EXPECT_EQ(state(), before) << command;
    }
}

TEST_F(ConsoleTest, CommandsReachTheGame)
{
    const DateTime now = m_Player->ServerTime();
    DebugConsoleCommands::Run("time.offset 1");
    // A day has 86,400 seconds; the 5 allow for the time that passes between the two readings.
    EXPECT_NEAR(TotalSeconds(m_Player->ServerTime() - now), 86'400, 5);
    DebugConsoleCommands::Run("time.offset 0");

    const int usual = QGuiApplication::styleHints()->startDragDistance();
    DebugConsoleCommands::Run("dragthr 40");
    EXPECT_EQ(QGuiApplication::styleHints()->startDragDistance(), 40);
    DebugConsoleCommands::Run("dragthr " + QString::number(usual));

    const EServerEnvironment server = GlobalData::Get().Server;
    DebugConsoleCommands::Run("config.server beta");
    EXPECT_EQ(GlobalData::Get().Server, EServerEnvironment::Beta);
    // A change of server also ends the session: no player is left, and the patch number is -1.
    EXPECT_EQ(UserProfile::Current(), nullptr);
    EXPECT_EQ(UserProfile::PatchNumber(), -1);
    GlobalData::Get().Server = server;
}

TEST_F(ConsoleTest, OpensTheWaysThatPlayersDontSee)
{
    FindComponent<BurgerMenuButton>(UIManager::Instance()->CurrentMenu())->Toggle();
    EXPECT_FALSE(IsShown("scenarioButton") || IsShown("spectateButton") || IsShown("digiKalaButton"));
    DebugConsoleCommands::Run("home.buttons");
    for (const auto& [button, popup] :
         {std::pair("scenarioButton", "ScenarioPopup"), std::pair("spectateButton", "SpectatePopup"),
          std::pair("digiKalaButton", "DigiKalaPopup")}) {
        GameTest::Press(button);
        const auto isWanted = [popup](const OlvexApp::Popup* open) { return open->objectName() == popup; };
        EXPECT_THAT(UIManager::Instance()->FindPopups(isWanted), SizeIs(1)) << popup;
    }
}

TEST_F(ConsoleTest, ABattleThatWasResetGoesOn)
{
    JoinMatch();
    PlayUntil([] { return Board().IsMyTurn(); });
    Settle();
    // The reset has taken hold once the board's event queue differs from this one. Only then does
    // the test act.
    const auto before = Board().EventQueue;
    DebugConsoleCommands::Run("battle.reset");
    PlayUntil([&] { return Board().EventQueue != before; });
    EXPECT_TRUE(Act());
    PlayUntil([] { return Shown() == Expected(); });
}

TEST_F(ConsoleTest, NewLinesDontTakeAwayWhatSomebodyReads)
{
    auto* const console =
        Instantiate(QUrl(GlobalData::Get().Templates.DebugConsole), UIManager::Instance()->OverlayRoot);
    auto* const view = console->findChild<ScrollView*>();
    const auto* const text = view->findChild<QQuickText*>();
    const auto log = [](const char* line) {
        Log::Trace(line);
        Frames::Step(0.02);
    };
    // Enough lines to make the view scroll. While it stands at the end, 0, it follows them.
    for (int i = 0; i < 60; ++i) log("usual");
    EXPECT_NEAR(view->VerticalPosition(), 0, 0.01);

    // Halfway up, a new line must not move the text at all, or the reader would lose the place.
    view->SetVerticalPosition(0.5);
    const double place = text->y();
    log("news");
    EXPECT_EQ(text->y(), place);

    view->SetVerticalPosition(0);
    Frames::Step(0.02);
    EXPECT_TRUE(text->text().endsWith("news</p>"));
    EXPECT_NEAR(view->VerticalPosition(), 0, 0.01);
}

TEST_P(PictureTest, Console)
{
    OpenHome();
    Instantiate(QUrl(GlobalData::Get().Templates.DebugConsole), UIManager::Instance()->OverlayRoot);
    // The bad argument is there to put a refusal next to the warning.
    DebugConsoleCommands::Run("time.offset x");
    Log::Warning("[BattleMenu] Is Resetting, ignored state reset for reason: Reconnect");
    Draw("console");
}

}

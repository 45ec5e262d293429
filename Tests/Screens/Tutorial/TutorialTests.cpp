/*
 * Plays the tutorial against a test server, from small scenarios written to disk for one test up
 * to a newcomer's whole first session. Most cases follow one path: set the lessons, store progress
 * under the remote keys, start the tutorial, tap, then look at the current run, the saved keys and
 * the state of the home screen. Progress names a checkpoint as scenario and step, and a start goes
 * on behind it. The lessons must be set and the keys saved before the start, because the start
 * reads them. The last test leaves scenarios aside and drives the tutorial overlay directly on a
 * battle board.
 */
#include "Tutorial/Debutant.h"

#include "Economy/EconomyBar.h"
#include "EventHub.h"
#include "Home/HomeMenu.h"
#include "Home/Landing/WaitForTurn.h"
#include "LogLines.h"
#include "Manager/UIManager.h"
#include "Networking/RestAPI/Economy.h"
#include "Progression/Pages/RewardsPagePopup.h"
#include "Storage/StorageDatabase.h"

#include <QKeyEvent>
#include <QScopeGuard>

using namespace testing;

namespace OlvexApp {

static const QString Progress = TutorialManager::ProgressKey;
static const QString Skipped = TutorialManager::SkipKey;
static const QString Legacy = RemoteSave::TUTORIAL_V1_PROGRESS_KEY;

// Progress names the last checkpoint that was passed, so a run begins at the step behind it.
// Battle:Goal leads to Battle's End. Battle:Finish uses an old name of End, the last step of
// Battle, and so leads to Battle2's Intro. A step that no longer exists, as in Battle:Gone, starts
// its scenario over, and an unknown scenario starts the whole course over. A skip recorded at
// Battle:End leaves out Battle2 and goes to After.
TEST_F(TutorialTest, GoesOnWhereThePlayerHasStopped)
{
    struct Case
    {
        QString Key, Value;
        /// Empty if no scenario begins.
        QString Scenario, Step;
    };
    for (const auto& [key, value, scenario, step] :
         {Case{Progress, "", "Battle", "Intro"}, Case{Progress, "Battle:Goal", "Battle", "End"},
          Case{Progress, "Battle:Finish", "Battle2", "Intro"},
          Case{Progress, "Battle2:Intro", "Battle2", "End"}, Case{Progress, "Battle2:End", "After", "End"},
          Case{Progress, "After:End", {}, {}}, Case{Progress, "Battle:Gone", "Battle", "Intro"},
          Case{Progress, "Chess:End", "Battle", "Intro"}, Case{Skipped, "Battle:End", "After", "End"},
          Case{Legacy, "6", {}, {}}}) {
        SCOPED_TRACE((key + " " + value).toStdString());
        // The pass before may have left a scenario waiting for a tap, so each pass opens the home
        // menu and sets the lessons anew.
        Open("HomeMenu");
        LearnThreeLessons();
        // All three keys are written in each pass, the unused ones as empty, so that no value from
        // an earlier case decides this one.
        for (const QString& other : {Progress, Skipped, Legacy}) Save(other, other == key ? value : "");
        const LogLines log;
        EXPECT_EQ(ResultOf(Manager().TryStartTutorial()), !scenario.isEmpty());
        // The comparison turns into a number: exactly one such line for Chess:End, and none for
        // the other cases, not even for the missing step in Battle:Gone.
        EXPECT_EQ(log.Get().filter("was not found in any scenarios").size(), value == "Chess:End");
        if (scenario.isEmpty()) {
            // For the legacy value 6 the progress key was emptied a moment ago, so After:End was
            // written by the attempt to start: old progress is carried over as a finished
            // tutorial. The loop must go on here, since no step will ever begin to wait for.
            EXPECT_EQ(Saved(TutorialManager::ProgressKey), "After:End");
            continue;
        }
        PlayUntil(&IsTaught);
        EXPECT_EQ(Manager().CurrentRun()->Scenario()->Name, scenario);
        EXPECT_EQ(Step(), step);
    }
}

// The server knows that the tutorial is done, but the device has forgotten it. In the first pass
// the loading of user data is refused three times, in the second it works. Neither may start a
// lesson: a failed answer must not be taken for a player without progress.
TEST_F(TutorialTest, AsksAgainWhenTheServerCouldntTell)
{
    LearnThreeLessons();
    Save(Progress, "After:End");
    // On a new device.
    Storage::UserPref::DeleteAll(m_Player->PrefsId(), {});
    // The agreement is kept for the device, not for the player. With it accepted, the welcome menu
    // can go on to the home menu without a tap.
    Storage::UserPref::SetBool(Device, "UserAgreementAccepted", true);
    for (const unsigned failures : {3, 0}) {
        if (failures > 0)
            Server.PlanCall({.Hub = "/ws", .Method = "User_LoadData", .Times = failures, .Error = "refused"});
        Open("WelcomeMenu");
        LearnThreeLessons();
        WaitUntil([] { return Menu() == "HomeMenu"; });
        // Leaves time for a tutorial that would begin late, after the home menu has already
        // appeared.
        PlayFor(2);
        EXPECT_FALSE(TutorialFlags::Running);
    }
    // The player's local values were deleted above, so one of the passes must have filled this one
    // again.
    EXPECT_EQ(RemoteSave::LocalLoad(UserProfile::Current()->PrefsId(), Progress), "After:End");
}

// Follows a player through the end of one scenario, the rebuilding of the home menu and the start
// of the next scenario, whose last tap leads into matchmaking.
TEST_F(TutorialTest, LeadsFromOneLessonToTheNextAtHome)
{
    Learn({Write("Battle", "WaitForClickTutStep { stepName: 'End'; checkpoint: true }")},
          Write("After", QByteArray(HoleOnTheBattleButton) +
                             "WaitForClickTutStep { stepName: 'End'; checkpoint: true }"));
    Start();
    EXPECT_NE(UserProfile::Current(), m_Player) << "the lesson has a copy of the player";
    // The home menu is replaced when the lesson ends. Without the guard, the waits below could be
    // satisfied by the old menu.
    const LifeGuard oldHome = LifeGuard::Of(HomeMenu::Instance());
    // Gives the home menu a reason to open a popup. The popup count further down shows that it
    // holds back while the next lesson is on.
    Storage::UserPref::SetString(m_Player->PrefsId(), Storage::PATCH_NOTE_CONTENT, "news of the house");
    Tap({20, 900});
    PlayUntil([&] { return oldHome.IsGone(); });
    EXPECT_EQ(UserProfile::Current(), m_Player);

    // The next lesson begins behind the login background. A tap that comes too early does nothing.
    PlayUntil([] { return HomeMenu::Instance(); });
    // Looks the button up at each call, because the home menu here is not the one from the start
    // of the test.
    const auto battle = [] {
        const QQuickItem* const button = HomeMenu::Instance()->BattleButton();
        return button->mapToScene(button->boundingRect().center());
    };
    Tap(battle());
    PlayUntil([] { return OpenHole().has_value(); });
    PlayFor(1);
    EXPECT_EQ(Menu(), "HomeMenu");
    // The middle of the hole must be exactly the middle of the button, so the fitted item has
    // taken over the button's place and size.
    EXPECT_EQ(*OpenHole(), battle());
    EXPECT_EQ(UIManager::Instance()->PopupCount(), 0);
    // This one tap does two things: it reaches the battle button through the hole, and it ends the
    // last step, which waits for a click.
    Tap(battle());
    PlayUntil([] { return Menu() == "MatchMakingMenu"; });
    EXPECT_FALSE(TutorialFlags::Running);
    EXPECT_EQ(Saved(TutorialManager::ProgressKey), "After:End");
}

// The hole must let fingers through at its final place soon after the step begins, and must follow
// the button when the window changes.
TEST_F(TutorialTest, LetsTapsThroughWhereTheHoleWillRest)
{
    // With no scenarios before it, After is the first to be played. The long delay of its last
    // step keeps the run, and with it the hole, alive during the test.
    Learn({}, Write("After", QByteArray(HoleOnTheBattleButton) +
                                 "NoOpStep { delayAfter: 100; stepName: 'End'; checkpoint: true }"));
    Start();
    int clicks = 0;
    BaseButton* const button = HomeMenu::Instance()->BattleButton();
    // The button's own handlers would leave the home menu. Only the counter remains, so a tap can
    // be told from its consequences.
    button->RemoveAllOnClickHandlers();
    button->OnClick.Add([&](BaseButton*) { ++clicks; });
    // The share is measured along the button's width: 0 is the left edge and 0.5 the middle. So
    // -0.1 lies just outside the button and must be blocked, while 0.1 lies just inside and must
    // come through.
    const auto place = [button](double share) {
        return button->mapToScene({share * button->width(), button->height() / 2});
    };
    Frames::Step(0.05);
    Tap(place(-0.1));
    EXPECT_EQ(clicks, 0);
    Tap(place(0.1));
    EXPECT_EQ(clicks, 1);

    StartedGame::Window().resize(960, 1920);
    StartedGame::Window().contentItem()->setSize({960, 1920});
    PlayFor(0.2);
    EXPECT_EQ(*OpenHole(), place(0.5));
}

// A replay must leave no trace: no gold, no progress and no analytics, although the steps ask for
// a checkpoint and a report.
TEST_F(TutorialTest, ReplaysALessonForNothing)
{
    Learn({Write("Battle", R"(
              WaitForClickTutStep { stepName: 'Intro'; sendAnalytics: true }
              WaitForClickTutStep { stepName: 'Goal'; skipInReplayMode: true }
              WaitForClickTutStep { stepName: 'End'; checkpoint: true }
          )")},
          Write("After", "NoOpStep { stepName: 'End'; checkpoint: true }"));
    TutorialFlags::ReplayScenario("Battle");
    PlayUntil([] { return Step() == "Intro"; });
    const auto tapOn = [this](const QQuickItem* button) {
        Tap(button->mapToScene(button->boundingRect().center()));
        PlayFor(0.5);
    };
    tapOn(Overlay().SkipButton);
    EXPECT_EQ(Step(), "Intro") << "the player is asked";
    // The answer is given directly to the overlay. Once the player has declined to leave, the run
    // goes from Intro to End, and Goal is passed over because it has skipInReplayMode.
    Overlay().OnSkipButtonResult(false);
    PlayFor(0.1);
    EXPECT_EQ(Step(), "End");
    // The gold goes to the copy of the player that the lesson uses. After the replay the bar must
    // show the real wallet, without these 5.
    UserProfile::Current()->Economy->Wallet->Gold += 5;

    tapOn(Overlay().SkipButton);
    Overlay().OnSkipButtonResult(true);
    PlayUntil([] { return HomeMenu::Instance() && UIManager::IsMenuAtRest(); });
    EXPECT_EQ(EconomyBar::Instance()->State()->GetScore(EScoreElement::Gold),
              m_Player->Economy->Wallet->Gold);
    EXPECT_FALSE(TutorialFlags::Running);
    EXPECT_EQ(Saved(TutorialManager::ProgressKey), "");
    EXPECT_FALSE(IsReported("Battle:Intro"));
}

// A run that fails must still bring the player home with everything unlocked. Saved progress
// chooses the place of failure: empty plays the BrokenStep, Battle:Intro passes over it while
// skipping ahead, and Battle:End moves on to Battle2 with its AbandonedStep.
TEST_F(TutorialTest, EndsALessonThatIsBroken)
{
    struct Case
    {
        const char* Name;
        QString Progress;
    };
    const QByteArray end = "NoOpStep { stepName: 'End'; checkpoint: true }";
    Learn({Write("Battle", "BrokenStep { stepName: 'Intro' }\n" + end),
           Write("Battle2", "AbandonedStep { stepName: 'Intro' }\n" + end)},
          Write("After", end));
    for (const auto& [name, progress] :
         {Case{"played", ""}, Case{"on the way to a checkpoint", "Battle:Intro"},
          Case{"waits for somebody who is gone", "Battle:End"}}) {
        SCOPED_TRACE(name);
        Save(Progress, progress);
        // Start() would be wrong here: it waits for a first step to begin, and a run that breaks
        // may be over before that.
        EXPECT_TRUE(ResultOf(Manager().TryStartTutorial()));
        PlayUntil([] { return !TutorialFlags::Running; });
        PlayUntil([] { return HomeMenu::Instance() && UIManager::IsMenuAtRest(); });
        PlayFor(1);
        // These switches are set outside the run itself. If one stayed on, it would reach into
        // ordinary play and into the next case.
        EXPECT_FALSE(TutorialFlags::SkippingToCheckpoint || EconomyBar::Instance()->SkipResourceAnimation);
        EXPECT_FALSE(IsActiveSelf(UIManager::Instance()->InteractionBlocker));
        EXPECT_EQ(UserProfile::Current(), m_Player);
    }
}

// An error from the server can appear while the dimmer covers the screen. Its button must still
// take the tap, and the tutorial must be cleared away and later resumed after the new sign-in.
TEST_F(TutorialTest, LetsThePlayerAnswerAnErrorAndGoOnAfterwards)
{
    Storage::UserPref::SetBool(Device, "UserAgreementAccepted", true);
    Learn(
        {Write("Battle", "WaitForClickTutStep { stepName: 'Intro'; checkpoint: true }\nHighlightTutStep {}\n"
                         "NoOpStep { stepName: 'End'; checkpoint: true; delayAfter: 1000 }")},
        Write("After", "NoOpStep { stepName: 'End'; checkpoint: true }"));
    Start();
    Tap({20, 900});
    PlayUntil([] { return Dimmer().isVisible(); });
    // Fixes the progress behind Intro, so that the run after the sign-in gets to End without
    // another tap.
    Save(Progress, "Battle:Intro");
    Server.Plan({.Path = "/api/v1/economy/wallet", .Status = 500});
    FireAndForget(RestAPI::Economy::Wallet());
    const QQuickItem* const confirm = FindByName(Dialog(), u"Ok");
    PlayFor(0.5);
    Tap(confirm->mapToScene(confirm->boundingRect().center()));
    // Checked directly after the tap, with no frames played in between: player, run and overlay
    // are gone at once.
    EXPECT_FALSE(UserProfile::Current());
    EXPECT_FALSE(TutorialFlags::Running);
    EXPECT_FALSE(FindComponent<TutorialUI>(UIManager::Instance()));
    // The welcome screen signs the player in again.
    PlayUntil([] { return Step() == "End"; });
    EXPECT_FALSE(IsActiveSelf(UIManager::Instance()->InteractionBlocker));
}

// A friend's request and the Back key could both open a popup over the coach. Neither may do so
// during the lesson, and the request must not be lost.
TEST_F(TutorialTest, KeepsThePlayerWhereTheCoachSpeaks)
{
    Learn({}, Write("After", "WaitForClickTutStep { stepName: 'End'; checkpoint: true }"));
    Start();
    Server.Push("/battle", "FriendlyMatchRequested", "[7]");
    // Waits until the request has really arrived. Otherwise the missing popup would prove nothing.
    PlayUntil([this] { return m_Player->BattleMakerChannel->FriendlyMatchRequestFriendID() == 7; });
    for (const QEvent::Type type : {QEvent::KeyPress, QEvent::KeyRelease}) {
        QKeyEvent back(type, Qt::Key_Back, {});
        QCoreApplication::sendEvent(&StartedGame::Window(), &back);
    }
    PlayFor(1);
    EXPECT_EQ(UIManager::Instance()->PopupCount(), 0);
    EXPECT_FALSE(ResultOf(WaitForTurn(HomeMenu::Instance()))) << "news waits for the next landing";

    Tap({20, 900});
    PlayUntil([] { return !TutorialFlags::Running; });
    // The request from friend 7 was only held back, so it can be shown as soon as the lesson is
    // over.
    EXPECT_TRUE(HomeMenu::Instance()->TryShowFriendlyMatchRequest());
    EXPECT_EQ(Dialog()->Title(), Translate("title_friendly_match_requested"));
}

// The first branch waits for a dialogue, while the other two have conditions that hold at once. Of
// these the earlier one wins, and its step list blocks interaction.
TEST_F(TutorialTest, GoesTheWayThatOpensFirst)
{
    const QByteArray steps = R"(
        WaitAnyTutStep {
            stepName: 'Choice'
            checkpoint: true
            TutorialBranch { condition: DialogueTutStep { setting.large: true; setting.textId: 'coach_home_play' } }
            TutorialBranch {
                condition: NoOpStep {}
                stepList: TutorialStepList { BlockAllInteractionTutStep {} }
            }
            TutorialBranch { condition: NoOpStep {} }
        }
        NoOpStep { stepName: 'End'; checkpoint: true; delayAfter: 100 }
    )";
    Learn({}, Write("After", steps));
    // The first pass makes the choice. The second resumes behind Choice and must restore the
    // blocking from the remembered branch, without choosing anew.
    for (const bool isResumed : {false, true}) {
        SCOPED_TRACE(isResumed);
        Start();
        PlayUntil([] { return Step() == "End"; });
        EXPECT_TRUE(IsActiveSelf(Overlay().InteractionBlock));
        // Branches are counted from 0, so 1 is the second one, the branch with the step list.
        EXPECT_EQ(Storage::UserPref::GetInt(m_Player->PrefsId(), "tut-v2.wait-any.After:Choice"), 1);
        Save(Progress, "After:Choice");
    }
}

// A scenario that was queued to follow must be dropped when the lesson is left. If it survived,
// After would come next instead of Battle2.
TEST_F(TutorialTest, ForgetsWhatWasToFollowALessonThatWasLeft)
{
    LearnThreeLessons();
    Start();
    Manager().EnqueuePostTutorialScenario();
    Manager().ExitTutorial();
    PlayUntil([] { return HomeMenu::Instance() && UIManager::IsMenuAtRest(); });
    // Resuming behind Goal starts at Battle's End, so one tap finishes the scenario, and the Intro
    // awaited below can only be that of Battle2.
    Save(Progress, "Battle:Goal");
    Start();
    Tap({20, 900});
    PlayUntil([] { return Step() == "Intro"; });
    EXPECT_EQ(Manager().CurrentRun()->Scenario()->Name, "Battle2");
}

// A skip accepted by the player and a request to queue the last lesson have the same effect on the
// order: Battle is played to its end, then After follows without Battle2. Only the player's skip
// is recorded.
TEST_F(TutorialTest, GoesStraightToTheLastLessonWhenThePlayerOrAStepWantsIt)
{
    for (const bool isSkipped : {true, false}) {
        SCOPED_TRACE(isSkipped);
        Open("HomeMenu");
        LearnThreeLessons();
        // Clears what the pass before has saved, or this one would not begin at Battle's Intro.
        for (const QString& key : {Progress, Skipped}) Save(key, "");
        Start();
        isSkipped ? Manager().OnSkipOfferResult(true) : Manager().EnqueuePostTutorialScenario();
        for (const char* const step : {"Intro", "Goal", "End"}) {
            EXPECT_EQ(Step(), step);
            Tap({20, 900});
            PlayFor(0.1);
        }
        PlayUntil(&IsTaught);
        EXPECT_EQ(Manager().CurrentRun()->Scenario()->Name, "After");
        EXPECT_EQ(Saved(TutorialManager::SkipKey), isSkipped ? "Battle:End" : "");
    }
    EXPECT_TRUE(IsReported("Battle:Skip:Skipped"));
}

// Cuts off both places where progress is kept: the hub no longer answers, and the local table
// refuses new rows. The lessons must go on from memory.
TEST_F(TutorialTest, GoesOnWithTheNextLessonWhileNobodyCanSaveWhatIsLearned)
{
    LearnThreeLessons();
    Start();
    Server.SilenceHub("/ws");
    const Database& storage = StorageDatabase::Get();
    // The trigger aborts each insert into UserPref, as a full disk would. It is temporary, so it
    // belongs to this database connection alone.
    storage.Run("CREATE TEMP TRIGGER Full BEFORE INSERT ON UserPref BEGIN SELECT RAISE(ABORT, 'full'); END");
    // Drops the trigger on the way out, also when the test leaves early, because the connection is
    // shared beyond this test.
    const auto makeRoom = qScopeGuard([&] { storage.Run("DROP TRIGGER Full"); });
    // Three taps for the three steps of Battle: Intro, Goal and End.
    for (int steps = 3; steps > 0; --steps) {
        Tap({20, 900});
        PlayFor(0.1);
    }
    PlayUntil(&IsTaught);
    EXPECT_EQ(Manager().CurrentRun()->Scenario()->Name, "Battle2");
}

// A tap 0.3 seconds after the start comes too early and leaves the step at Talk. Only when the
// dialogue says that it takes taps does the same tap lead on.
TEST_F(TutorialTest, LetsThePlayerReadBeforeATapCounts)
{
    Learn({}, Write("After", R"(
        DialogueTutStep { stepName: 'Talk'; setting { large: true; textId: 'coach_home_play' } }
        NoOpStep { stepName: 'End'; checkpoint: true; delayAfter: 100 }
    )"));
    Start();
    PlayFor(0.3);
    Tap({20, 900});
    PlayFor(0.1);
    EXPECT_EQ(Step(), "Talk");
    PlayUntil([] { return Overlay().Dialogue->TakesTap(); });
    Tap({20, 900});
    PlayFor(0.1);
    EXPECT_EQ(Step(), "End");
    EXPECT_FALSE(Overlay().Dialogue->TakesTap());
}

// Checks the number and place of the points that are drawn, first by the start of the items and
// then by a direct call with known ends and height.
TEST_F(TutorialTest, DrawsArrowsAndOutlines)
{
    QQmlComponent arrows(&StartedGame::Engine());
    arrows.setData(R"(
        import QtQuick
        import Olvex.Screens
        CurvedArrow {
            property Item from: Item { parent: arrow }
            property Item to: Item { parent: arrow; x: 100 }
            property Item outline: CanvasRectOutline { parent: arrow; target: arrow; drawOnStart: true }
            id: arrow
            start: from
            end: to
            drawOnStart: true
            line: LineRenderer { parent: arrow }
            arrowStart: LineRenderer { parent: arrow }
            arrowEnd: LineRenderer { parent: arrow }
        }
    )",
                   {});
    auto* const arrow = Instantiate<CurvedArrow>(&arrows, UIManager::Instance()->OverlayRoot);
    const auto end = [arrow](const char* name) { return arrow->property(name).value<QQuickItem*>(); };
    // One frame without any time passing is enough for drawOnStart to take effect.
    Frames::Step(0);
    EXPECT_EQ(arrow->Line().Points().size(), 50);
    EXPECT_EQ(end("outline")->property("points").value<QList<QPointF>>().size(), 24);
    arrow->DrawArrow(end("from"), end("to"), {.CurveHeight = 20}, Qt::cyan, false);
    // Must stop the test on failure, since the lines below read fixed indices.
    ASSERT_EQ(arrow->Line().Points().size(), 50);
    // The points fit t = i / 50 with x = 100t and y = -2 * 20 * t * (1 - t), where negative y is
    // upwards. Index 25 gives t = 0.5 and (50, -10), index 49 gives t = 0.98 and (98, -0.784). The
    // end itself at x = 100 is not among the points.
    EXPECT_EQ(arrow->Line().Points()[25], QPointF(50, -10));
    EXPECT_EQ(arrow->Line().Points()[49], QPointF(98, -0.784));
    // Asks to leave out more segments than there are. Nothing changes until drawOnUpdate causes a
    // new drawing, and then two points still remain, enough for a line.
    arrow->SetNumSkipFinalSegments(60);
    Frames::Step(0);
    EXPECT_EQ(arrow->Line().Points().size(), 50);
    arrow->setProperty("drawOnUpdate", true);
    Frames::Step(0);
    EXPECT_EQ(arrow->Line().Points().size(), 2);
}

/// Plays the game as a newcomer does, only by touching the screen.
class NewcomerTest : public GameTest, protected Debutant
{
protected:
    NewcomerTest()
    {
        qunsetenv("OLVEX_SKIP_TUTORIAL");
        StartedGame::Window().resize(1080, 1920);
        StartedGame::Window().contentItem()->setSize({1080, 1920});
        Server.PlayWithoutWaits({.AreOpponentsIdle = true});
    }
    // The environment belongs to the whole process, so the variable is set again for tests that
    // expect no tutorial.
    ~NewcomerTest() override
    {
        Server.PlayAsUsual();
        qputenv("OLVEX_SKIP_TUTORIAL", "1");
    }
};

/// The first match shows the board piece by piece. A real one must have all of it.
static void ExpectWholeBoard()
{
    const BattleView& board = BattlePlayer::Board();
    const BattleDisplays& displays = *board.UI;
    std::vector<const QQuickItem*> parts{
        displays.RoundChip, displays.EndTurnButton, displays.SurrenderButton,  displays.Timer,
        board.Ground->Ball, board.SelfHand,         displays.Announcer->Host()};
    for (const bool self : {true, false}) {
        parts.push_back(displays.Of(self).DrawPileObject);
        parts.push_back(displays.Of(self).EnergyAnimator->Host());
        for (const BattleSlot* const slot : board.Ground->Slots(self)) parts.push_back(slot);
    }
    // The scale is compared exactly, so animations must have come to rest before this is called.
    for (const QQuickItem* const part : parts) EXPECT_TRUE(part->isVisible() && part->scale() == 1);
    // An item with no opacity still counts as visible, so the timer needs a check of its own.
    EXPECT_EQ(displays.Timer->opacity(), 1);
}

TEST_F(NewcomerTest, ComesFromTheFilmToTheFirstRealWin)
{
    Server.ForgetPlans();
    // Other tests have played on this device. Here the server finds no account for it.
    Server.Plan({.Path = "/api/v1/auth/recover", .Body = R"({"status":0})"});
    Open("SplashMenu");
    WaitUntil([] { return Menu() == "WelcomeMenu" && IsShown("userAgreement"); });
    PlayFor(1);
    TapOn(Find("agreeButton"));
    WaitUntil(&IsTaught);
    // Remembers how many requests were made before the first lesson, so that only later ones are
    // checked.
    const std::size_t known = Server.Requests().size();

    // Tells whether the popup for the name is open. Until then, each call also lets the newcomer
    // take the next step of the lesson. The closing false keeps the result of GoOn from ending the
    // loop.
    const auto isAsked = [this] {
        return UIManager::Instance()->IsPopupOpen<NewUserPopup>() ||
               (Manager().CurrentRun() && GoOn() && false);
    };
    while (!isAsked()) PlayFor(0.1);
    PlayFor(1);
    TapOn(UIManager::Instance()->GetPopup<NewUserPopup>()->property("usernameField").value<QQuickItem*>());
    for (const QChar letter : QStringLiteral("Omid")) {
        // The key code is that of the capital letter, while the text keeps the letter as typed: an
        // m is sent as the M key with the text m.
        QKeyEvent press(QEvent::KeyPress, letter.toUpper().unicode(), {}, letter);
        QCoreApplication::sendEvent(&StartedGame::Window(), &press);
    }
    // So far, the game has changed nothing on the server.
    const auto requests = Server.Requests();
    for (auto request = requests.begin() + std::ptrdiff_t(known); request != requests.end(); ++request)
        EXPECT_EQ(request->Method, "GET") << request->Path.toStdString();

    // Goes on with lessons as long as a scenario runs. The match counts as real only when no
    // tutorial is running and surrendering is allowed.
    const auto isInMatch = [this] {
        if (Manager().CurrentRun()) GoOn();
        return !TutorialFlags::Running && BattleMenu::Instance() && BattlePlayer::Me()->GetCanSurrender();
    };
    PlayUntil(isInMatch);
    PlayUntil([] { return BattlePlayer::Board().IsMyTurn(); });
    BattlePlayer::Settle();
    ExpectWholeBoard();
    const auto profile = [] { return UserProfile::Current(); };
    EXPECT_EQ(profile()->Name, "Omid");
    // Read before the turns are played, so that the gain from the win can be seen on the trophy
    // road.
    const int gold = profile()->Economy->Wallet->Gold;
    Player.PlayTurns(true);
    PlayUntil([] { return UIManager::Instance()->IsPopupOpen<BattleEndPopup>(); });
    BattlePlayer::Settle();
    TapOn(UIManager::Instance()->GetPopup<BattleEndPopup>()->ContinueButton());
    // The first win leads to a reward.
    PlayUntil([] { return Menu() == "TrophyRoadMenu"; });
    EXPECT_GT(profile()->Economy->Wallet->Gold, gold);
    PlayFor(3);
    for (const QEvent::Type type : {QEvent::KeyPress, QEvent::KeyRelease}) {
        QKeyEvent back(type, Qt::Key_Back, {});
        QCoreApplication::sendEvent(&StartedGame::Window(), &back);
    }
    PlayUntil([] { return UIManager::Instance()->IsPopupOpen<RewardsPagePopup>(); });
    EXPECT_EQ(Menu(), "HomeMenu");
    EXPECT_GT(Find("trophyRoadPreview")->property("trophies").toInt(), 0);

    // Signs in once more. The finished tutorial must not begin again.
    Open("WelcomeMenu");
    WaitUntil([] { return Menu() == "HomeMenu"; });
    PlayFor(3);
    EXPECT_FALSE(TutorialFlags::Running);
}

using LessonOnTheBoardTest = BattleTest;

// Callbacks must come even when there is nothing left to animate. Otherwise a step that waits for
// one would never end.
TEST_F(LessonOnTheBoardTest, WaitsForNothingThatIsOver)
{
    JoinMatch();
    auto* const overlay = TutorialUI::Open(QUrl("qrc:/qt/qml/Olvex/Screens/TutorialUITemplate.qml"));
    int calls = 0;
    const auto count = [&] { ++calls; };
    overlay->PlayAnimationGroundSections(true, count);
    PlayUntil([&] { return calls == 1; });
    overlay->PlayAnimationGroundMovement(true, count);
    PlayUntil([&] { return calls == 2; });
    overlay->PlayAnimationGroundMovement(false, count);
    // No frame has been played since the call, so the callback came from within it. The same holds
    // for hiding the sections a second time.
    EXPECT_EQ(calls, 3);
    overlay->PlayAnimationGroundSections(false, count);
    PlayUntil([&] { return calls == 4; });
    overlay->PlayAnimationGroundSections(false, count);
    EXPECT_EQ(calls, 5);

    const QQuickItem* const banner = Board().UI->Announcer->Host();
    // The overlay borrows the board's banner for the announcement, and the returned length tells
    // how long it lasts.
    const double length = overlay->ControlledAnimationAnnouncer(true, EMatchRoundPhase::Action, false, false);
    EXPECT_EQ(banner->parentItem(), overlay->parentItem());
    const auto playFor = [](double seconds) {
        const double end = Frames::Time() + seconds;
        PlayUntil([end] { return Frames::Time() > end; });
    };
    playFor(length);
    // A second announcement starts right after the first. The banner must stay with the overlay
    // until this one is over too, and only then return to the board.
    overlay->ControlledAnimationAnnouncer(false, EMatchRoundPhase::Action, false, false);
    playFor(0.2);
    EXPECT_EQ(banner->parentItem(), overlay->parentItem()) << "the next one has followed directly";
    playFor(length);
    EXPECT_EQ(banner->parentItem(), &Board());
    Destroy(overlay);
}

}

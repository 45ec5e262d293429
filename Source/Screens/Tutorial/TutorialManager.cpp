/*
 * Chooses the scenario a newcomer plays next, runs it, and decides what follows when it ends.
 * TryStartTutorial loads the saved progress into m_Saved, from which StartNext picks the scenario
 * and checkpoint that are due. StartScenario then owns the run in m_Run until it completes, fails
 * or is stopped, and OnScenarioCompleted leads on to the next scenario, the home screen or another
 * test. What belongs to a run is reset in StopCurrentScenario, so whatever is still needed from it
 * must be read before that call.
 */
#include "Tutorial/TutorialManager.h"

#include "Analytics/Analytics.h"
#include "DeferredCall.h"
#include "EventHub.h"
#include "FrameWait.h"
#include "Manager/InteractionBlock.h"
#include "Manager/UIManager.h"
#include "Matchmaking/MatchMakingMenu.h"
#include "Settings/GlobalData.h"
#include "Storage/RemoteSave.h"
#include "Tutorial/Overlay/TutorialUI.h"
#include "TutorialFlags.h"

namespace OlvexApp {

static const QString Home = QStringLiteral("HomeMenu");

void TutorialManager::OnCreated()
{
    s_Instance = this;
    EventHub<UserLogoutEvent>::Subscribe({this, &TutorialManager::OnUserLogout});
    TutorialFlags::TryStartTutorial = [this] { return TryStartTutorial(); };
    TutorialFlags::ReplayScenario = [this](const QString& name) { ReplayScenario(name); };
    // Ends replays only: a newcomer's own scenario goes on.
    TutorialFlags::LeaveReplay = [this] {
        if (m_Run && m_Run->ReplayMode) ExitTutorial();
    };
    TutorialFlags::SkipTutorial = [this] {
        ExitTutorial();
        ForceSkipTutorial();
    };
}

void TutorialManager::OnDestroyed()
{
    // The callbacks below capture this object, so they must be emptied before it is gone.
    StopCurrentScenario();
    TutorialFlags::TryStartTutorial = {};
    TutorialFlags::ReplayScenario = {};
    TutorialFlags::LeaveReplay = {};
    TutorialFlags::SkipTutorial = {};
    s_Instance = nullptr;
}

void TutorialManager::Log(const QString& message)
{
    if (GlobalData::Get().Debug.LogTutorial) Log::Trace("TutorialManager: " + message);
}

void TutorialManager::Report(const QString& event) const
{
    // The log writes only if Debug.LogTutorial is set, so a test can pass without a trace of its
    // events.
    if (Testing) return Log("Event: " + event);
    Analytics::DesignEvent(event);
}

const std::vector<ScenarioInfo>& TutorialManager::Scenarios()
{
    // Filled once, on the first call; later changes to the lists of files have no effect. The last
    // scenario must stay at the end, because PostTutorial() takes the back of this list.
    if (m_Infos.empty()) {
        for (const QUrl& file : m_Scenarios + QList{m_PostTutorial})
            m_Infos.push_back(ScenarioInfo::Of(file, *qmlEngine(this)));
    }
    return m_Infos;
}

// What comes next

Task<bool> TutorialManager::TryStartTutorial()
{
    if (Skip) co_return false;
    if (Testing && TryStartTest()) co_return true;

    // Taken before loading, so that a logout during any of the three waits is noticed, and one
    // player's progress isn't used for the next.
    const std::stop_token login = UserSession::LoginEnd();
    const auto loadingLegacy = RemoteSave::TryLoadString(RemoteSave::TUTORIAL_V1_PROGRESS_KEY);
    const auto loadingSkip = RemoteSave::TryLoadString(SkipKey);
    const auto loadingProgress = RemoteSave::TryLoadString(ProgressKey);
    const std::optional<QString> legacy = co_await loadingLegacy;
    const std::optional<QString> skip = co_await loadingSkip;
    const std::optional<QString> progress = co_await loadingProgress;
    // Without the server's answer, nothing begins: the player may have finished the tutorial long ago.
    if (login.stop_requested() || !legacy || !skip || !progress) co_return false;

    if (legacy->toInt() == int(RemoteSave::ETutorialv1Progress::Completed)) {
        Finish("Completed Tutorial v1");
        co_return false;
    }
    m_Saved = {{SkipKey, *skip}, {ProgressKey, *progress}};
    co_return StartNext();
}

bool TutorialManager::StartNext()
{
    // Any text under SkipKey counts as a skip, whether it is a reason from Finish or a step's
    // name. Only an empty one means that nothing is skipped.
    const auto due = DueScenario::Find(Scenarios(), !m_Saved[SkipKey].isEmpty(), m_Saved[ProgressKey]);
    if (due) Start(due->Scenario, due->Checkpoint);
    return due.has_value();
}

void TutorialManager::Start(const ScenarioInfo& scenario, const QString& checkpoint)
{
    FireAndForget(scenario.Name == PostTutorial().Name ? StartPostTutorialScenario(checkpoint)
                                                       : StartScenario(scenario, checkpoint, false));
}

void TutorialManager::Save(const QString& key, const QString& value)
{
    m_Saved[key] = value;
    FireAndForget(RemoteSave::StoreValue(key, value));
}

void TutorialManager::Finish(const char* how)
{
    // Both keys are written: the reason goes under SkipKey, and the progress jumps to the last
    // checkpoint of the last scenario.
    Save(SkipKey, how);
    Save(ProgressKey, PostTutorial().FinalCheckpointName());
}

void TutorialManager::EnqueuePostTutorialScenario()
{
    if (m_Run && m_Run->ReplayMode) return;
    if (!m_Run) return FireAndForget(StartPostTutorialScenario({}));
    // OnScenarioCompleted looks at Testing first, and would wait for a click to restart the test
    // instead of reading the flag set below.
    Testing = false;
    m_PlayPostTutorialNext = true;
}

/// Plays with the real player, on a new home screen.
Task<> TutorialManager::StartPostTutorialScenario(QString checkpoint)
{
    // Lives until the coroutine ends, so input stays blocked across the waits too.
    const InteractionBlock block;
    StopCurrentScenario();
    UIManager& manager = *UIManager::Instance();
    Menu* const current = manager.CurrentMenu();
    const bool isHome = current && current->objectName() == Home;
    // An open home screen is destroyed first, since the scenario needs a new one. Any other menu
    // stays until SetMenu replaces it, but isn't kept in memory afterwards.
    if (isHome) {
        if (!co_await ClearStage()) co_return;
    } else {
        manager.ClearPopupStack();
        manager.DestroyMenusExceptCurrent();
        if (current) current->PersistInMemory = false;
    }
    // After ClearStage has destroyed the menus, the pointer may still be tested here, but not
    // followed.
    manager.SetMenu(Home, current && !isHome);
    // The scenario must run before the new home screen looks for announcements.
    FireAndForget(StartScenario(PostTutorial(), checkpoint, false));
}

void TutorialManager::ReplayScenario(const QString& name)
{
    // A replay destroys all other menus, and would end the search for an opponent.
    if (MatchMakingMenu::IsRequesting()) return;
    const auto& scenarios = Scenarios();
    const auto found = std::ranges::find(scenarios, name, &ScenarioInfo::Name);
    if (found == scenarios.end()) return Log::Error("TutorialManager: There is no scenario " + name);
    FireAndForget(Replay(*found));
}

// Takes a copy of the scenario, which stays valid across the waits. The running scenario is
// stopped only by StartScenario, once the stage is clear.
Task<> TutorialManager::Replay(ScenarioInfo scenario)
{
    const InteractionBlock block;
    if (co_await ClearStage()) FireAndForget(StartScenario(scenario, {}, true));
}

/// Destroys all screens, behind the login background. False if the player has logged out meanwhile.
Task<bool> TutorialManager::ClearStage()
{
    const std::stop_token login = UserSession::LoginEnd();
    // Shared with the callback, which may still be called after a logout has ended this coroutine
    // and its local variables.
    const auto isCovered = std::make_shared<bool>(false);
    UIManager& manager = *UIManager::Instance();
    manager.EnterLoginBackground([isCovered] { *isCovered = true; });
    co_await FrameUntil([=] { return *isCovered || login.stop_requested(); });
    if (login.stop_requested()) co_return false;

    manager.ClearPopupStack();
    manager.DestroyAllMenus();
    manager.PreloadMenu(QStringLiteral("NewDeckBuilderMenu"));
    co_await NextFrame(2);
    // The player may also have logged out during the two frames above.
    co_return !login.stop_requested();
}

void TutorialManager::ExitTutorial()
{
    // Without a run, nothing happens, so a second call doesn't build the home screen again.
    if (!m_Run) return;
    StopCurrentScenario();
    FireAndForget(ComeHome());
}

Task<> TutorialManager::ComeHome()
{
    const InteractionBlock block;
    if (!co_await ClearStage()) co_return;
    UIManager::Instance()->SetMenu(Home, false);
    UIManager::Instance()->ExitLoginBackground();
}

// The running scenario

Task<> TutorialManager::StartScenario(ScenarioInfo scenario, QString checkpoint, bool replayMode)
{
    Log::Trace(QStringLiteral("TutorialManager: Starting %1 scenario").arg(scenario.Name));
    UIManager::Instance()->ClearPopupStack();
    // Also sets Running to false, so the flag can only be set after this call.
    StopCurrentScenario();
    TutorialFlags::Running = true;
    const bool hasCopy = scenario.Name != PostTutorial().Name;
    m_Run = std::make_unique<ScenarioRun>(scenario.File, replayMode, hasCopy);
    // Tells after the wait whether this run still exists. m_Run alone can't tell, since it may
    // hold the next run by then.
    const LifeGuard run = LifeGuard::Of(m_Run.get());
    try {
        co_await m_Run->Play(m_TutorialUITemplate, checkpoint);
    } catch (const OwnerGone&) {
        // Somebody has stopped the scenario, or what a step waits for has ended.
        if (run.IsGone()) co_return;
        // The run itself is still there, so a step has lost what it was waiting for. The scenario
        // can't go on, and the player is brought home.
        Log::Error(
            QStringLiteral("TutorialManager: %1 waits for something that is gone.").arg(scenario.Name));
        co_return ExitTutorial();
    } catch (...) {
        Log::CurrentException();
        co_return ExitTutorial();
    }
    Log::Trace(QStringLiteral("TutorialManager: Tutorial %1 completed!").arg(scenario.Name));
    // m_Run must still exist here, because the choice of what follows reads its mode and its
    // scenario.
    OnScenarioCompleted();
}

// Can be called when nothing runs. It also forgets the answer to the skip offer and the request
// for the last scenario, so both must be used before.
void TutorialManager::StopCurrentScenario()
{
    TutorialFlags::Running = false;
    TutorialFlags::SkippingToCheckpoint = false;
    TutorialFlags::RunningInitSteps = false;
    TutorialFlags::SkillFlipStatesToPause.clear();
    TutorialFlags::PlayBattleIntroSound = {};
    m_SkipOfferResponse.reset();
    m_PlayPostTutorialNext = false;
    // Steps that still wait end with OwnerGone, which StartScenario takes as a normal stop.
    m_Run.reset();
}

void TutorialManager::OnScenarioCompleted()
{
    // The order of the cases matters: a test repeats itself whatever was asked for, and a replay
    // goes home instead of leading on to another scenario.
    if (Testing) {
        Log(QStringLiteral("Click on screen to restart testing."));
        DeferredCall::WaitForClick(this, {this, [this] { FireAndForget(RestartTest()); }});
    } else if (m_Run->ReplayMode) {
        ExitTutorial();
    } else if (m_PlayPostTutorialNext) {
        FireAndForget(StartPostTutorialScenario({}));
    } else if (m_Run->Scenario()->Name == PostTutorial().Name) {
        // The last scenario has played on the real home screen, so there is nothing to clear or
        // open.
        StopCurrentScenario();
    } else {
        StartNextScenario();
    }
}

void TutorialManager::StartNextScenario()
{
    // The answer must be handled first: it may change the skip value that StartNext reads, and
    // starting a scenario discards both the answer and the run.
    if (m_SkipOfferResponse) HandleSkipOfferResponse();
    if (!StartNext()) ExitTutorial();
}

void TutorialManager::HandleSkipOfferResponse()
{
    const TutorialScenario& scenario = *m_Run->Scenario();
    const bool skip = *m_SkipOfferResponse;
    Report(scenario.FullName(skip ? QStringLiteral("Skip:Skipped") : QStringLiteral("Skip:Continue")));
    if (!skip) return;
    Testing = false;
    // A scenario without a final checkpoint leaves the saved skip value as it was.
    if (const TutorialStep* const last = scenario.FinalCheckpoint())
        Save(SkipKey, scenario.FullName(last->StepName));
}

// Tests by hand

ScenarioInfo TutorialManager::TestScenario() const
{
    return m_TestScenario.isEmpty() ? ScenarioInfo() : ScenarioInfo::Of(m_TestScenario, *qmlEngine(this));
}

bool TutorialManager::TryStartTest()
{
    const ScenarioInfo scenario = TestScenario();
    const QString step = TutorialScenario::FullName(scenario.Name, m_TestStepNameToContinue);
    if (!step.trimmed().isEmpty()) Save(ProgressKey, step);
    // With only a step and no test scenario, the step is saved as progress and the caller goes on
    // in the usual way.
    if (scenario.Name.isEmpty()) return false;
    Start(scenario, step);
    return true;
}

Task<> TutorialManager::RestartTest()
{
    const QString step = TutorialScenario::FullName(TestScenario().Name, m_TestStepNameToContinue);
    Save(SkipKey, "");
    // If testing was turned off before the click, the progress is emptied, so the tutorial is
    // looked up as for a newcomer.
    Save(ProgressKey, Testing ? step : QString(""));
    const InteractionBlock block;
    // Must come before StopCurrentScenario, which destroys the context that leads to this UI.
    if (m_Run) m_Run->Context.TutorialUI->HideAll();
    if (!co_await ClearStage()) co_return;
    StopCurrentScenario();
    // While Testing is set, this starts the test scenario again through TryStartTest. If nothing
    // starts, the home screen fills the empty stage.
    if (!co_await TryStartTutorial()) co_await ComeHome();
}

}

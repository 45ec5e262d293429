#pragma once

#include "Component.h"
#include "Tutorial/Scenario/DueScenario.h"
#include "Tutorial/ScenarioRun.h"

#include <map>

namespace OlvexApp {

struct UserLogoutEvent;

/// Leads newcomers through the tutorial: one scenario after the other, from the checkpoint where they left
/// it. Other classes reach it through the `TutorialFlags`.
class TutorialManager : public Behaviour
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QUrl tutorialUITemplate MEMBER m_TutorialUITemplate)
    /// In the order in which newcomers play them.
    Q_PROPERTY(QList<QUrl> scenarios MEMBER m_Scenarios)
    /// Follows the others. It plays on the real home screen, with the real account.
    Q_PROPERTY(QUrl postTutorial MEMBER m_PostTutorial)
    Q_PROPERTY(bool showSkipOffers MEMBER ShowSkipOffers)

    // For developers
    /// Turns the tutorial off for everybody.
    Q_PROPERTY(bool skip MEMBER Skip)
    /// Everybody begins with `testScenario`, after the step `testStepNameToContinue`, again and again.
    /// Nothing is reported.
    Q_PROPERTY(bool testing MEMBER Testing)
    Q_PROPERTY(QUrl testScenario MEMBER m_TestScenario)
    Q_PROPERTY(QString testStepNameToContinue MEMBER m_TestStepNameToContinue)

public:
    static constexpr char ProgressKey[] = "tutorial-v2.progress";
    static constexpr char SkipKey[] = "tutorial-v2.skip";
    /// Length of a turn in the scripted match, in seconds.
    static constexpr int TurnTimeout = 180;

    static TutorialManager* Instance() { return s_Instance; }
    /// Writes nothing unless `Debug.LogTutorial` is set in the `GlobalData`.
    static void Log(const QString& message);

    /// Starts the next scenario that the player has to learn. False if none is left, or if the saved progress
    /// couldn't be loaded.
    Task<bool> TryStartTutorial();
    void ReplayScenario(const QString& name);
    /// Ends the running scenario, if there is one, and opens the home screen.
    void ExitTutorial();
    /// Saves that the player has finished the tutorial.
    void ForceSkipTutorial() { Finish("DeveloperSkipButton"); }
    /// The last scenario begins now, or after the running one.
    void EnqueuePostTutorialScenario();

    /// The player's answer to the offer to skip what comes. It counts at the scenario's end.
    void OnSkipOfferResult(bool skip) { m_SkipOfferResponse = skip; }
    /// The player has ended a replay before its last step.
    void OnSkippedByButton() { ExitTutorial(); }

    /// Does nothing: the board of a scripted match follows each step by itself.
    void CommitBattleState(bool) {}

    /// None when no scenario runs.
    ScenarioRun* CurrentRun() const { return m_Run.get(); }
    void Report(const QString& event) const;
    /// Saves a value on the server. `key` is `ProgressKey` or `SkipKey`.
    void Save(const QString& key, const QString& value);

    bool ShowSkipOffers = false;
    /// Tests of other screens set the variable for the whole program.
    bool Skip = qEnvironmentVariableIsSet("OLVEX_SKIP_TUTORIAL");
    bool Testing = false;

protected:
    void OnCreated() override;
    void OnDestroyed() override;

private:
    void OnUserLogout(const UserLogoutEvent&) { StopCurrentScenario(); }

    /// All scenarios, with `postTutorial` at the end. Their documents are read on first use.
    const std::vector<ScenarioInfo>& Scenarios();
    const ScenarioInfo& PostTutorial() { return Scenarios().back(); }

    bool StartNext();
    void Start(const ScenarioInfo& scenario, const QString& checkpoint);
    Task<> StartPostTutorialScenario(QString checkpoint);
    Task<> Replay(ScenarioInfo scenario);
    Task<> StartScenario(ScenarioInfo scenario, QString checkpoint, bool replayMode);
    void StopCurrentScenario();

    void OnScenarioCompleted();
    void StartNextScenario();
    void HandleSkipOfferResponse();
    Task<> ComeHome();
    Task<bool> ClearStage();
    void Finish(const char* how);

    bool TryStartTest();
    Task<> RestartTest();
    ScenarioInfo TestScenario() const;

    static inline TutorialManager* s_Instance = nullptr;

    QUrl m_TutorialUITemplate;
    QList<QUrl> m_Scenarios;
    QUrl m_PostTutorial;
    QUrl m_TestScenario;
    QString m_TestStepNameToContinue;
    std::vector<ScenarioInfo> m_Infos;

    /// What `Save` has saved, by key. The next scenario is chosen from it, since the device may be full, and
    /// the server may not have answered yet.
    std::map<QString, QString> m_Saved;
    std::unique_ptr<ScenarioRun> m_Run;
    std::optional<bool> m_SkipOfferResponse;
    bool m_PlayPostTutorialNext = false;
};

}

#pragma once

#include "Component.h"
#include "Tutorial/Scenario/DueScenario.h"
#include "Tutorial/ScenarioRun.h"

#include <map>

namespace OlvexApp {

struct UserLogoutEvent;

/// Leads newcomers through the tutorial: one scenario after the other, from the checkpoint where they left
/// it. Others ask for it by the `TutorialFlags`.
class TutorialManager : public Behaviour
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QUrl tutorialUITemplate MEMBER m_TutorialUITemplate)
    /// In the order in which newcomers play them.
    Q_PROPERTY(QList<QUrl> scenarios MEMBER m_Scenarios)
    /// Comes behind them, and plays at the real home with the real account.
    Q_PROPERTY(QUrl postTutorial MEMBER m_PostTutorial)
    Q_PROPERTY(bool showSkipOffers MEMBER ShowSkipOffers)

    // For developers
    /// Nobody meets the tutorial.
    Q_PROPERTY(bool skip MEMBER Skip)
    /// Everybody begins with this scenario, behind this step, again and again. Nothing is reported.
    Q_PROPERTY(bool testing MEMBER Testing)
    Q_PROPERTY(QUrl testScenario MEMBER m_TestScenario)
    Q_PROPERTY(QString testStepNameToContinue MEMBER m_TestStepNameToContinue)

public:
    static constexpr char ProgressKey[] = "tutorial-v2.progress";
    static constexpr char SkipKey[] = "tutorial-v2.skip";
    /// Of the scripted match, in seconds.
    static constexpr int TurnTimeout = 180;

    static TutorialManager* Instance() { return s_Instance; }
    /// Written only while the settings ask for it.
    static void Log(const QString& message);

    /// Begins what the player still has to learn. False when that is nothing, or when nobody can tell now.
    Task<bool> TryStartTutorial();
    void ReplayScenario(const QString& name);
    /// Leads home, if a scenario runs.
    void ExitTutorial();
    /// As if the player had finished.
    void ForceSkipTutorial() { Finish("DeveloperSkipButton"); }
    /// The last scenario begins now, or behind the running one.
    void EnqueuePostTutorialScenario();

    /// The player's answer to the offer to skip what comes. It counts at the scenario's end.
    void OnSkipOfferResult(bool skip) { m_SkipOfferResponse = skip; }
    /// The player has seen enough of a scenario that was played once more.
    void OnSkippedByButton() { ExitTutorial(); }

    /// A scripted match has changed for good. Its board knows already: it follows each step by itself.
    void CommitBattleState(bool) {}

    /// None when no scenario runs.
    ScenarioRun* CurrentRun() const { return m_Run.get(); }
    void Report(const QString& event) const;
    /// Under one of the keys.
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

    /// The last is the one behind the tutorial. They are read on first use.
    const std::vector<ScenarioInfo>& Scenarios();
    const ScenarioInfo& PostTutorial() { return Scenarios().back(); }

    bool StartNext();
    void Start(const ScenarioInfo& scenario, const QString& checkpoint);
    Task<> StartPostTutorialScenario(QString checkpoint);
    Task<> Replay(ScenarioInfo scenario);
    Task<> StartScenario(ScenarioInfo scenario, QString checkpoint, bool replayMode);
    void StopCurrentScenario();

    void OnScenarioCompleted();
    void GoOn();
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

    /// By their keys. The device may have no room for them, and the next lesson doesn't wait for the server.
    std::map<QString, QString> m_Saved;
    std::unique_ptr<ScenarioRun> m_Run;
    std::optional<bool> m_SkipOfferResponse;
    bool m_PlayPostTutorialNext = false;
};

}

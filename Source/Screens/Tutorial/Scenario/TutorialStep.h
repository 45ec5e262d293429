#pragma once

#include "Exceptions.h"
#include "Task.h"

#include <QQmlEngine>

#include <optional>

namespace OlvexApp {

struct DigitalCard;
struct TutorialGameContext;

/// Something that a step needs isn't on the screen. That is logged, and the step counts as over.
class NothingThereException : public Exception
{
public:
    using Exception::Exception;
};

/// One step of a scenario. It is played for the player; or it is performed, and brings the game at once to
/// where the played step would have left it.
class TutorialStep : public QObject, public Mortal
{
    Q_OBJECT
    QML_ANONYMOUS
    /// How many seconds pass before the next step.
    Q_PROPERTY(double delayAfter MEMBER DelayAfter)
    /// Progress is saved under this name. When it changes, `oldStepNames` keeps the old one.
    Q_PROPERTY(QString stepName MEMBER StepName)
    Q_PROPERTY(QStringList oldStepNames MEMBER OldStepNames)
    /// Saves the progress.
    Q_PROPERTY(bool checkpoint MEMBER Checkpoint)
    /// Saves the progress, and reports it to the analytics service.
    Q_PROPERTY(bool sendAnalytics MEMBER SendAnalytics)
    Q_PROPERTY(bool skipInReplayMode MEMBER SkipInReplayMode)
    /// Only for the log.
    Q_PROPERTY(QString editorHint MEMBER EditorHint)

public:
    /// True for a step that prepares the screen: nothing is animated meanwhile.
    virtual bool IsInitStep() const { return false; }
    /// The step is over when it sets `Completed`, now or later.
    virtual void Play() { Perform(); }
    virtual void Perform() = 0;
    /// What is wrong with the step, for authors of scenarios; or nothing.
    virtual QString OnValidate() const { return {}; }

    /// Ends when the step is over, and throws what has gone wrong in it.
    Task<> PlayToEnd();
    void PerformToEnd();
    /// Ends whatever the step waits for.
    void Abort() { EndLife(); }

    bool IsCheckpoint() const { return SendAnalytics || Checkpoint; }
    QStringList StepAllNames() const { return QStringList(StepName) + OldStepNames; }
    /// For the log, with the step's index.
    QString Describe(int index) const;

    double DelayAfter = 0;
    QString StepName;
    QStringList OldStepNames;
    bool Checkpoint = false;
    bool SendAnalytics = false;
    bool SkipInReplayMode = false;
    QString EditorHint;

    bool Completed = false;

protected:
    /// The context of the running scenario.
    static TutorialGameContext& Context();
    /// A card that the catalogue lacks ends the scenario.
    static std::shared_ptr<const DigitalCard> CatalogueCard(int id);

    /// For a `Play` that takes its time: the step is over when the work is.
    void CompleteAfter(Task<> work) { m_Work = std::move(work); }
    /// Waits until no menu moves any more.
    Task<> WaitForMenu();
    /// Waits for a click anywhere. A press that began before this call is ignored.
    Task<> WaitForClick();

private:
    void Miss(const NothingThereException& exception) const;
    QString TypeName() const;

    std::optional<Task<>> m_Work;
};

}

#pragma once

#include <QStringList>
#include <QUrl>

#include <optional>
#include <vector>

class QQmlEngine;

namespace OlvexApp {

/// What the decision for a scenario has to know of each.
struct ScenarioInfo
{
    /// Reads it from the scenario's document.
    static ScenarioInfo Of(const QUrl& file, QQmlEngine& engine);

    /// Full names count as the end of the scenario.
    bool IsCompletedBy(const QString& progress) const { return FinalCheckpointNames.contains(progress); }
    QString FinalCheckpointName() const { return FinalCheckpointNames.value(0); }

    QUrl File;
    QString Name;
    /// Full names of the last checkpoint: the present one, then those that it once had.
    QStringList FinalCheckpointNames{};
};

/// Where a player has to go on.
struct DueScenario
{
    /// From the progress that was saved. The last scenario is the one that comes after the tutorial proper;
    /// whoever has skipped goes on there. None when the player has finished.
    static std::optional<DueScenario> Find(const std::vector<ScenarioInfo>& scenarios, bool hasSkipped,
                                           const QString& progress);

    ScenarioInfo Scenario;
    /// The full name of the step behind which it goes on. Without one it begins at its start.
    QString Checkpoint;
};

}

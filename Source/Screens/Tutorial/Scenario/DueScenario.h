#pragma once

#include <QStringList>
#include <QUrl>

#include <optional>
#include <vector>

class QQmlEngine;

namespace OlvexApp {

/// What `DueScenario` has to know of a scenario.
struct ScenarioInfo
{
    /// Reads it from the scenario's document.
    static ScenarioInfo Of(const QUrl& file, QQmlEngine& engine);

    /// `progress` is the full name of a checkpoint, such as "Battle:Goal".
    bool IsCompletedBy(const QString& progress) const { return FinalCheckpointNames.contains(progress); }
    QString FinalCheckpointName() const { return FinalCheckpointNames.value(0); }

    QUrl File;
    QString Name;
    /// Full names of the last checkpoint: its current name, then its old ones.
    QStringList FinalCheckpointNames{};
};

/// Where a player continues the tutorial.
struct DueScenario
{
    /// Finds it by `progress`, the full name of the last checkpoint that was saved. Players who have skipped
    /// the tutorial continue with the last scenario. None when that one is completed.
    static std::optional<DueScenario> Find(const std::vector<ScenarioInfo>& scenarios, bool hasSkipped,
                                           const QString& progress);

    ScenarioInfo Scenario;
    /// The full name of the step after which the scenario continues. Without one it begins at its start.
    QString Checkpoint;
};

}

#pragma once

#include <QStringList>

#include <map>

namespace OlvexApp {

/// What the signed-in player has reached. Coins don't count: they come after every match.
struct Progress
{
    static Progress Now();

    /// What has come since then. What was lost isn't told.
    QStringList Since(const Progress& before) const;

    /// Names by id.
    std::map<int, QString> Cards;
    int Level = 0;
    int Arena = 0;
    int ClaimedRewards = 0;
};

}

#pragma once

#include <QStringList>

#include <map>

namespace OlvexApp {

/// What the signed-in player has reached. Coins don't count: they come after every match.
struct Progress
{
    static Progress Now();

    /// Lists what is new since `before`. Losses don't count.
    QStringList Since(const Progress& before) const;

    /// Names by id.
    std::map<int, QString> Cards;
    int Level = 0;
    int Arena = 0;
    int ClaimedRewards = 0;
};

}

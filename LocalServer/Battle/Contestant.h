#pragma once

#include "Contracts/RewardPrediction.h"

#include <QString>

#include <vector>

namespace LocalServer {

/// Who comes to a battle, and with which cards.
struct Contestant
{
    int PlayerId = 0;
    QString Name{};
    QString Avatar{};
    int Trophy = 0;
    /// None when the battle brings nothing.
    BattleEngine::RewardPrediction RewardPrediction{};
    /// The catalogue's ids.
    std::vector<int> Deck{};
    /// Of the battle rules that the client runs.
    QString ClientVersion{};
    /// Of a simple opponent: 0 is a beginner, 1 an expert, 2 a master. In between, each action is chosen like
    /// one of the two neighbours: at 1.4, four of ten are a master's.
    double Skill = 1;
};

}

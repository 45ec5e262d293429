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
    /// Of a simple opponent: the share of its actions that are clever. The others are a beginner's.
    double Skill = 1;
};

}

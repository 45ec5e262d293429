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
    /// Empty if the battle has no rewards.
    BattleEngine::RewardPrediction RewardPrediction{};
    /// The catalogue's ids.
    std::vector<int> Deck{};
    /// The version of the battle rules that the client runs.
    QString ClientVersion{};
    /// How well the server plays when it takes this side itself: 0 is a beginner, 1 an expert, 2 a master. In
    /// between, each action is chosen like one of the two neighbours: at 1.4, four of ten are a master's.
    double Skill = 1;
};

}

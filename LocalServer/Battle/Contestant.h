#pragma once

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
    /// The catalogue's ids.
    std::vector<int> Deck{};
    /// Of the battle rules that the client runs.
    QString ClientVersion{};
};

}

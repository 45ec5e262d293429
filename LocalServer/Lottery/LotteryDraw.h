#pragma once

#include "Events/Lottery.h"

#include <QRandomGenerator>

#include <vector>

namespace LocalServer {

/// A participant of a lottery. Invented players have no account.
struct LotteryPlayer
{
    std::optional<int> Account;
    QString Name;
    int Chances = 0;
};

/// Invented players take part in each lottery, so that it never lacks winners.
std::vector<LotteryPlayer> InventedPlayersIn(int lottery);

/// Draws the winners, the first prize first. Nobody wins twice.
std::vector<LotteryPlayer> DrawWinners(std::vector<LotteryPlayer> players, QRandomGenerator& random);

/// The result of a lottery, as players see it.
OlvexApp::LotteryHistoryItem HistoryOf(int lottery, int participants,
                                       const std::vector<LotteryPlayer>& winners);

}

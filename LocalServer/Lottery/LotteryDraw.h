#pragma once

#include "Events/Lottery.h"

#include <map>
#include <vector>

namespace LocalServer {

/// Somebody with so many of all chances. Invented players have no account.
struct LotteryPlayer
{
    std::optional<int> Account;
    QString Name;
    int Chances = 0;
};

/// They only fill the pot.
std::vector<LotteryPlayer> InventedPlayersIn(int lottery);

/// Draws the winners, the first prize first. Nobody wins twice.
std::vector<LotteryPlayer> DrawWinners(std::vector<LotteryPlayer> players);

/// What is told of a lottery when it is over.
OlvexApp::LotteryHistoryItem HistoryOf(int lottery, int participants,
                                       const std::vector<LotteryPlayer>& winners);

}

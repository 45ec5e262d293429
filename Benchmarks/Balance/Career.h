#pragma once

#include "Economy/Economies.h"

namespace LocalServer {

inline constexpr double OrdinarySkill = 0.5;

/// The best goalkeeper, and the rarest and strongest footballers for the other places.
std::vector<int> BestDeckOf(const std::vector<int>& cards);

/// An ordinary player's first eight weeks. They come each morning and evening, play 31 matches a week, take
/// whatever there is to take, and spend it on new cards.
class Career
{
public:
    Career(const Database& database, const Economies& economies, ServerClock& clock, int account);

    struct Match
    {
        int Arena;
        bool IsWon;
        /// A card, a level, an arena or a reward of a road came with it.
        bool BringsNews;
    };
    std::vector<Match> Matches;

    struct Evening
    {
        int Cards;
        int Gold;
    };
    std::vector<Evening> Evenings;

    /// Gold that was won in contests.
    int Prizes = 0;

private:
    void Visit(int matches);
    void Play();
    /// Draws the lottery into which all matches of a visit fall.
    void DrawLottery();
    void TakeEverything(PlayerEconomy& economy);
    PlayerEconomy Economy() const { return m_Economies.Of(m_Account); }

    const Database& m_Database;
    const Economies& m_Economies;
    const ServerClock& m_Clock;
    const int m_Account;
    int m_LotteryScore = 0;
};

}

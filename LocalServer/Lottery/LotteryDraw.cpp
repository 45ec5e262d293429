#include "Lottery/LotteryDraw.h"

#include "Draft/DraftCup.h"
#include "Economy/Numbers.h"
#include "Iso8601.h"
#include "Lottery/Lotteries.h"
#include "Lottery/LotteryTexts.h"
#include "Tehran.h"

using namespace OlvexApp;

namespace LocalServer {

std::vector<LotteryPlayer> InventedPlayersIn(int lottery)
{
    std::vector<LotteryPlayer> players;
    for (const DraftCup::Rival& rival : DraftCup::RivalsOf(lottery))
        if (int(players.size()) < Numbers().Lottery.Rivals)
            players.push_back({{}, rival.Name, Numbers().Lottery.RivalsChances});
    return players;
}

std::vector<LotteryPlayer> DrawWinners(std::vector<LotteryPlayer> players, QRandomGenerator& random)
{
    std::vector<LotteryPlayer> winners;
    while (winners.size() < Numbers().Lottery.Prizes.size()) {
        int chances = 0;
        for (const LotteryPlayer& player : players) chances += player.Chances;
        int drawn = random.bounded(chances);
        const auto winner = std::ranges::find_if(
            players, [&](const LotteryPlayer& player) { return (drawn -= player.Chances) < 0; });
        winners.push_back(*winner);
        players.erase(winner);
    }
    return winners;
}

LotteryHistoryItem HistoryOf(int lottery, int participants, const std::vector<LotteryPlayer>& winners)
{
    const DateTime end = Lotteries::DrawTimeOf(lottery);
    LotteryHistoryItem item{.Id = lottery,
                            .Title = LotteryTexts::TitleFor(end),
                            .Thumb = "lottery-thumbnail-half-hour.png",
                            .Participants = participants,
                            .StartedText = Tehran::DateOf(end),
                            .EndedText = Tehran::DateOf(end) + "، " + Tehran::TimeOf(end),
                            .ArchiveTime = ToIso8601(end)};
    for (const LotteryPlayer& winner : winners) {
        const int prize = Numbers().Lottery.Prizes[item.Winners.size()];
        item.Winners.push_back(std::make_shared<LotteryHistoryItem::Winner>(LotteryHistoryItem::Winner{
            .Id = winner.Account, .UserName = winner.Name, .Prize = LotteryTexts::PrizeOf(prize)}));
    }
    return item;
}

}

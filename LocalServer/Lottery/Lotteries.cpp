#include "Lottery/Lotteries.h"

#include "Economy/Numbers.h"
#include "Lottery/LotteryTexts.h"

using namespace OlvexApp;
using namespace std::chrono_literals;

namespace LocalServer {

static constexpr TimeSpan Suspense = 20s;

Lotteries::Lotteries(const Database& database, const ServerClock& clock)
    : m_Database(database),
      m_Clock(clock)
{
    m_Database.Run("CREATE TABLE IF NOT EXISTS LotteryScores (Lottery INTEGER NOT NULL,"
                   " Account INTEGER NOT NULL, Score INTEGER NOT NULL, PRIMARY KEY (Lottery, Account))");
}

DateTime Lotteries::DrawTimeOf(int lottery) { return DateTime((lottery + 1) * TimeSpan(30min)); }

Lotteries::Stage Lotteries::Current() const
{
    const DateTime now = m_Clock.Now();
    const int lottery = int(now.time_since_epoch() / 30min);
    return {lottery, now >= DrawTimeOf(lottery) - Suspense};
}

void Lotteries::Add(int accountId, int score) const
{
    const auto [lottery, isClosed] = Current();
    m_Database.Run("INSERT INTO LotteryScores VALUES (?, ?, ?)"
                   " ON CONFLICT DO UPDATE SET Score = Score + excluded.Score",
                   lottery + isClosed, accountId, score);
    if (!isClosed && WhenAdded) WhenAdded(accountId);
}

LotteryModel Lotteries::CurrentFor(int accountId) const
{
    const auto [lottery, isClosed] = Current();
    m_Database.Run("INSERT OR IGNORE INTO LotteryScores VALUES (?, ?, 0)", lottery, accountId);
    QSqlQuery found = m_Database.Run("SELECT Score FROM LotteryScores WHERE Lottery = ? AND Account = ?",
                                     lottery, accountId);
    found.next();
    const int score = found.value(0).toInt();
    const int chance = Numbers().Lottery.Chance;
    const TimeSpan open = DrawTimeOf(lottery) - Suspense - m_Clock.Now();

    const auto info = std::make_shared<LotteryModel::InfoModel>();
    info->Id = lottery;
    info->Title = LotteryTexts::TitleFor(DrawTimeOf(lottery));
    info->Desc = LotteryTexts::Description();
    info->Summary = LotteryTexts::Summary();
    info->Banner = "lottery-banner-half-hour.png";
    info->Next = isClosed ? 0 : std::chrono::ceil<std::chrono::seconds>(open).count();
    info->ProgressCurrent = score % chance;
    info->Chance = score / chance;
    info->ProgressTotal = chance;
    return {isClosed ? LotteryModel::EStatus::Finished : LotteryModel::EStatus::Active, info};
}

std::vector<int> Lotteries::Undrawn() const
{
    QSqlQuery found = m_Database.Run(
        "SELECT DISTINCT Lottery FROM LotteryScores WHERE Lottery < ? ORDER BY Lottery", Current().Lottery);
    std::vector<int> lotteries;
    while (found.next()) lotteries.push_back(found.value(0).toInt());
    return lotteries;
}

std::map<int, int> Lotteries::TakeScores(int lottery) const
{
    QSqlQuery found = m_Database.Run("SELECT Account, Score FROM LotteryScores WHERE Lottery = ?", lottery);
    std::map<int, int> scores;
    while (found.next()) scores[found.value(0).toInt()] = found.value(1).toInt();
    m_Database.Run("DELETE FROM LotteryScores WHERE Lottery = ?", lottery);
    return scores;
}

}

#include "Lottery/LotteryScheduler.h"

#include "Economy/Numbers.h"
#include "Economy/RewardNews.h"
#include "Economy/RewardPages.h"
#include "Lottery/LotteryDraw.h"
#include "Realtime/AppHubRecords.h"
#include "TryAndLog.h"

using namespace OlvexApp;

namespace LocalServer {

LotteryScheduler::LotteryScheduler(Game& game, const Hub& players)
    : m_Game(game),
      m_Players(players),
      m_Known(game.Lotteries.Current())
{
    const auto check = [this] { TryAndLog([this] { CheckClock(); }); };
    QObject::connect(&m_Timer, &QTimer::timeout, &m_Timer, check);
    m_Timer.start(std::chrono::seconds(1));
    // Tests move the clock with a request. The players get the news at once, not in the middle of the test.
    game.Clock.OnMoved.Add({&m_Timer, [&game, check] { game.Store.WhenSaved(check); }});
}

void LotteryScheduler::CheckClock()
{
    const Lotteries::Stage present = m_Game.Lotteries.Current();
    // There may be several: the server may have been off.
    for (const int lottery : m_Game.Lotteries.Undrawn()) Draw(lottery);
    if (present == m_Known) return;
    for (HubConnection* const player : m_Players.Connections())
        player->Send("Lottery_StateUpdated", m_Game.Lotteries.CurrentFor(player->PlayerId()));
    // Comes last: if anything has thrown, the rest follows a second later.
    m_Known = present;
}

void LotteryScheduler::TellProgress(int accountId) const
{
    const LotteryModel::InfoModel info = *m_Game.Lotteries.CurrentFor(accountId).Info;
    m_Players.SendTo(accountId, "Lottery_ProgressUpdated",
                     LotteryProgressUpdatedEvent{
                         .LotteryId = info.Id, .Progress = *info.ProgressCurrent, .Chance = *info.Chance});
}

void LotteryScheduler::Draw(int lottery)
{
    std::vector<LotteryPlayer> players = InventedPlayersIn(lottery);

    Transaction changes(m_Game.Store);
    const std::map<int, int> scores = m_Game.Lotteries.TakeScores(lottery);
    for (const auto& [account, score] : scores)
        if (score > 0)
            players.push_back(
                {account, m_Game.Players.Get(account).Username, score / Numbers().Lottery.Chance});
    const std::vector<LotteryPlayer> winners = DrawWinners(players, *QRandomGenerator::system());
    const LotteryHistoryItem result = HistoryOf(lottery, int(players.size()), winners);
    for (const auto& [account, score] : scores) TellResult(account, result);
    for (std::size_t place = 0; place < winners.size(); ++place)
        if (winners[place].Account) Pay(*winners[place].Account, int(place), result);
    changes.Commit();
}

void LotteryScheduler::TellResult(int account, const LotteryHistoryItem& result) const
{
    const int id = m_Game.Messages.Add(account, EMessageContentType::LotteryArchive, result);
    m_Players.SendTo(account, "Lottery_Archived", ExposedMessage<LotteryHistoryItem>{id, result});
}

void LotteryScheduler::Pay(int account, int place, const LotteryHistoryItem& result) const
{
    RewardsPageDTO page;
    page.Source = ERewardSource::OnDemand;
    page.Title = QStringLiteral("قرعه به نامت افتاد!");
    page.Description =
        QStringLiteral("توی %1 برنده شدی. این هم جایزه‌ت.").arg(result.Title);
    page.Items = {PageReward(ERewardType::Gold, Numbers().Lottery.Prizes[place])};
    ChangeAndTell(m_Game.Economies, m_Players, account,
                  [&](PlayerEconomy& economy) { Grant(economy, page); });
}

}

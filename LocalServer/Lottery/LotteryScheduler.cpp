#include "Lottery/LotteryScheduler.h"

#include "Economy/Numbers.h"
#include "Economy/RewardNews.h"
#include "Economy/RewardPages.h"
#include "Lottery/LotteryDraw.h"
#include "Realtime/AppHubRecords.h"
#include "TryAndLog.h"

using namespace OlvexApp;

namespace LocalServer {

LotteryScheduler::LotteryScheduler(const Game& game, const Hub& players)
    : m_Game(game),
      m_Players(players),
      m_Known(game.Lotteries.Current())
{
    QObject::connect(&m_Timer, &QTimer::timeout, &m_Timer, [this] { TryAndLog([this] { CheckClock(); }); });
    m_Timer.start(std::chrono::seconds(1));
}

void LotteryScheduler::CheckClock()
{
    const Lotteries::Stage present = m_Game.Lotteries.Current();
    // The server may have been off when these lotteries should have been drawn.
    for (const int lottery : m_Game.Lotteries.Undrawn())
        if (lottery != m_Known.Lottery) Draw(lottery, {});
    if (present == m_Known) return;
    const QList<HubConnection*> players = m_Players.Connections();
    if (m_Known.Lottery < present.Lottery) {
        std::set<int> audience;
        for (const HubConnection* const player : players) audience.insert(player->PlayerId());
        Draw(m_Known.Lottery, audience);
    }
    // If the draw has thrown, `m_Known` is still the old one, and the draw is repeated a second later.
    m_Known = present;
    for (HubConnection* const player : players)
        player->Send("Lottery_StateUpdated", m_Game.Lotteries.CurrentFor(player->PlayerId()));
}

void LotteryScheduler::TellProgress(int accountId) const
{
    const LotteryModel::InfoModel info = *m_Game.Lotteries.CurrentFor(accountId).Info;
    m_Players.SendTo(accountId, "Lottery_ProgressUpdated",
                     LotteryProgressUpdatedEvent{
                         .LotteryId = info.Id, .Progress = *info.ProgressCurrent, .Chance = *info.Chance});
}

void LotteryScheduler::Draw(int lottery, std::set<int> audience)
{
    std::vector<LotteryPlayer> players = InventedPlayersIn(lottery);

    Transaction changes(m_Game.Store);
    for (const auto& [account, score] : m_Game.Lotteries.TakeScores(lottery)) {
        players.push_back({account, m_Game.Players.Get(account).Username, score / Numbers().Lottery.Chance});
        audience.insert(account);
    }
    const std::vector<LotteryPlayer> winners = DrawWinners(players, *QRandomGenerator::system());
    const LotteryHistoryItem result = HistoryOf(lottery, int(players.size()), winners);
    for (const int account : audience) TellResult(account, result);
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

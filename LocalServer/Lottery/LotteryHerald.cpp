#include "Lottery/LotteryHerald.h"

#include "Economy/Numbers.h"
#include "Economy/RewardNews.h"
#include "Economy/RewardPages.h"
#include "Log.h"
#include "Lottery/LotteryDraw.h"
#include "Realtime/AppHubRecords.h"

using namespace OlvexApp;

namespace LocalServer {

LotteryHerald::LotteryHerald(const Game& game, Hub& players)
    : m_Game(game),
      m_Players(players),
      m_Known(game.Lotteries.Present())
{
    players.WhenJoining([this](const HubConnection& newcomer) { Welcome(newcomer.PlayerId()); });
    QObject::connect(&m_Timer, &QTimer::timeout, &m_Timer, [this] {
        try {
            Look();
        } catch (...) {
            Log::Error("[Lottery] " + Log::CurrentExceptionText());
        }
    });
    m_Timer.start(std::chrono::seconds(1));
}

void LotteryHerald::Look()
{
    const Lotteries::Stage known = std::exchange(m_Known, m_Game.Lotteries.Present());
    // The server may have been off when their time came.
    for (const int lottery : m_Game.Lotteries.Undrawn())
        if (lottery != known.Lottery) Draw(lottery, {});
    if (known == m_Known) return;
    const QList<HubConnection*> players = m_Players.Connections();
    if (known.Lottery < m_Known.Lottery) {
        std::set<int> audience;
        for (const HubConnection* const player : players) audience.insert(player->PlayerId());
        Draw(known.Lottery, audience);
    }
    for (HubConnection* const player : players)
        player->Send("Lottery_StateUpdated", m_Game.Lotteries.PresentFor(player->PlayerId()));
}

void LotteryHerald::TellProgress(int accountId) const
{
    const LotteryModel::InfoModel info = *m_Game.Lotteries.PresentFor(accountId).Info;
    m_Players.SendTo(accountId, "Lottery_ProgressUpdated",
                     LotteryProgressUpdatedEvent{
                         .LotteryId = info.Id, .Progress = *info.ProgressCurrent, .Chance = *info.Chance});
}

void LotteryHerald::Draw(int lottery, const std::set<int>& audience)
{
    m_Audience = audience;
    std::vector<LotteryPlayer> players = InventedPlayersIn(lottery);

    Transaction changes(m_Game.Store);
    for (const auto& [account, score] : m_Game.Lotteries.TakeScores(lottery)) {
        players.push_back({account, m_Game.Players.Get(account).Username, score / Numbers().Lottery.Chance});
        m_Audience.insert(account);
    }
    const std::vector<LotteryPlayer> winners = DrawWinners(players);
    m_LastDraw = HistoryOf(lottery, int(players.size()), winners);
    for (const int account : m_Audience) TellResult(account);
    for (std::size_t place = 0; place < winners.size(); ++place)
        if (winners[place].Account) Pay(*winners[place].Account, int(place));
    changes.Commit();
}

void LotteryHerald::TellResult(int account) const
{
    const int id = m_Game.Messages.Add(account, EMessageContentType::LotteryArchive, m_LastDraw);
    m_Players.SendTo(account, "Lottery_Archived", ExposedMessage<LotteryHistoryItem>{id, m_LastDraw});
}

/// A client that was on its way here during the draw still has the old lottery.
void LotteryHerald::Welcome(int account)
{
    constexpr std::chrono::minutes way{1};
    const TimeSpan since = m_Game.Clock.Now() - Lotteries::DrawTimeOf(m_LastDraw.Id);
    // The clock may have been put back.
    if (since < TimeSpan() || since > way) return;
    if (m_Audience.insert(account).second)
        QTimer::singleShot(0, &m_Timer, [=, this] { TellResult(account); });
}

void LotteryHerald::Pay(int account, int place) const
{
    RewardsPageDTO page;
    page.Source = ERewardSource::OnDemand;
    page.Title = QStringLiteral("قرعه به نامت افتاد!");
    page.Description =
        QStringLiteral("توی %1 برنده شدی. این هم جایزه‌ت.").arg(m_LastDraw.Title);
    page.Items = {PageReward(ERewardType::Gold, Numbers().Lottery.Prizes[place])};
    ChangeAndTell(m_Game.Economies, m_Players, account,
                  [&](PlayerEconomy& economy) { Grant(economy, page); });
}

}

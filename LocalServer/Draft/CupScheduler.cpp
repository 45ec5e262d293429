/*
 * Compares the cup number of the game clock with the remembered one, once a second and after a
 * moved clock has been saved, and on a rise pays and notifies the connected players one after the
 * other.
 */
#include "Draft/CupScheduler.h"

#include "Draft/DraftCup.h"
#include "Draft/DraftEntries.h"
#include "Economy/RewardNews.h"
#include "TryAndLog.h"

namespace LocalServer {

CupScheduler::CupScheduler(const Hub& players, Game& game)
    : m_Players(players),
      m_Game(game),
      m_Cup(DraftCup::NumberAt(game.Clock.Now()))
{
    const auto check = [this] { TryAndLog([this] { CheckClock(); }); };
    QObject::connect(&m_Timer, &QTimer::timeout, &m_Timer, check);
    m_Timer.start(std::chrono::seconds(1));
    // A request moves the clock. Prizes that can't be saved must not undo it.
    game.Clock.OnMoved.Add({&m_Timer, [&game, check] { game.Store.WhenSaved(check); }});
}

void CupScheduler::CheckClock()
{
    const int cup = DraftCup::NumberAt(m_Game.Clock.Now());
    // The new number is stored before the loop, so a cup is announced once. A clock that moved
    // back only lowers the number.
    if (std::exchange(m_Cup, cup) >= cup) return;
    for (HubConnection* const player : m_Players.Connections()) {
        PayAndTell(m_Game.Economies, m_Players, player->PlayerId(), &PayForLastCup);
        player->Send("DraftEvent_Started");
    }
}

}

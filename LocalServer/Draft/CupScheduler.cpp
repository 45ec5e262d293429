#include "Draft/CupScheduler.h"

#include "Draft/DraftCup.h"
#include "Draft/DraftEntries.h"
#include "Economy/RewardNews.h"
#include "TryAndLog.h"

namespace LocalServer {

CupScheduler::CupScheduler(const Hub& players, const Economies& economies, ServerClock& clock)
    : m_Players(players),
      m_Economies(economies),
      m_Clock(clock),
      m_Cup(DraftCup::NumberAt(clock.Now()))
{
    const auto check = [this] { TryAndLog([this] { CheckClock(); }); };
    QObject::connect(&m_Timer, &QTimer::timeout, &m_Timer, check);
    m_Timer.start(std::chrono::seconds(1));
    clock.OnMoved.Add({&m_Timer, check});
}

void CupScheduler::CheckClock()
{
    const int cup = DraftCup::NumberAt(m_Clock.Now());
    if (std::exchange(m_Cup, cup) >= cup) return;
    for (HubConnection* const player : m_Players.Connections()) {
        PayAndTell(m_Economies, m_Players, player->PlayerId(), &PayForLastCup);
        player->Send("DraftEvent_Started");
    }
}

}

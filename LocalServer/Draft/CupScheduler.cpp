#include "Draft/CupScheduler.h"

#include "Draft/DraftCup.h"
#include "TryAndLog.h"

namespace LocalServer {

CupScheduler::CupScheduler(const Hub& players, const ServerClock& clock)
    : m_Players(players),
      m_Clock(clock),
      m_Cup(DraftCup::NumberAt(clock.Now()))
{
    QObject::connect(&m_Timer, &QTimer::timeout, &m_Timer, [this] { TryAndLog([this] { CheckClock(); }); });
    m_Timer.start(std::chrono::seconds(1));
}

void CupScheduler::CheckClock()
{
    const int cup = DraftCup::NumberAt(m_Clock.Now());
    if (std::exchange(m_Cup, cup) >= cup) return;
    for (HubConnection* const player : m_Players.Connections()) player->Send("DraftEvent_Started");
}

}

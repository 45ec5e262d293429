/*
 * Asks the server every 1 to 14 seconds of game time to spoil a value, if the constructor's draw
 * has allowed it for this life.
 */
#include "FuzzedValues.h"

#include "Diary.h"
#include "Frames.h"
#include "JsonHelper.h"

namespace OlvexApp {

FuzzedValues::FuzzedValues(ServerControl& server, quint32 seed) : m_Server(server), m_Random(seed)
{
    s_ArePossible = m_Random.bounded(4) == 0;
}

void FuzzedValues::Update()
{
    if (!s_ArePossible || Frames::Time() < m_Next) return;
    m_Next = Frames::Time() + m_Random.bounded(1, 15);
    static constexpr const char* Hubs[] = {"/ws", "/battle", "/moderator/battle"};
    // Six numbers for three hubs: 0 to 2 name a hub, and 3 to 5 mean the next answer, so both
    // kinds are equally likely.
    const int hub = m_Random.bounded(2 * int(std::size(Hubs)));
    if (hub < int(std::size(Hubs))) {
        Diary::Note(QStringLiteral("  A value in the next message of %1 is wrong.").arg(Hubs[hub]));
        m_Server.Send("POST", "/control/hubs/fuzz",
                      JsonHelper::SerializeUTF8(LocalServer::HubOrder{.Hub = Hubs[hub]}));
    } else {
        Diary::Note("  A value in the next answer is wrong.");
        m_Server.Send("POST", "/control/answers/fuzz");
    }
}

}

#include "Battle/Board/Announcer.h"

#include "DeferredCall.h"

namespace OlvexApp {

static const QString Banner = QStringLiteral("Announcer");

void Announcer::Announce(const QString& message, Handler<> animCallback)
{
    m_Waiting.push_back({message, std::move(animCallback)});
    if (!m_IsPlaying) PlayNext();
}

void Announcer::PlayNext()
{
    m_IsPlaying = !m_Waiting.empty();
    if (!m_IsPlaying) return;
    const Announcement next = std::move(m_Waiting.front());
    m_Waiting.pop_front();
    m_Message = next.Message;
    emit changed();
    Play(Banner);
    const auto isNearlyOver = [this] { return NormalizedTime() > 0.9; };
    const auto goOn = [this, shown = next.Shown] {
        const auto isOver = [this] { return NormalizedTime() >= 1; };
        m_Wait = DeferredCall::WaitUntil(this, isOver, {this, &Announcer::PlayNext});
        shown();
    };
    m_Wait = DeferredCall::WaitUntil(this, isNearlyOver, goOn);
}

void Announcer::Skip()
{
    m_Wait.Stop();
    m_Waiting.clear();
    m_IsPlaying = false;
    if (CurrentState() == Banner) Play(Banner, 0.99);
}

}

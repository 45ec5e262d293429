/*
 * Shows banner messages one after another from a queue. Announce adds a message, and PlayNext
 * starts the animation and then waits twice: near the end to call back, and at the end to go on
 * with the next message.
 */
#include "Battle/Board/Announcer.h"

#include "DeferredCall.h"
#include "Scene.h"

namespace OlvexApp {

static const QString Banner = QStringLiteral("Announcer");

void Announcer::Announce(const QString& message, Handler<> animCallback)
{
    if (!IsActive()) return animCallback();
    m_Waiting.push_back({message, std::move(animCallback)});
    if (!m_IsPlaying) PlayNext();
}

void Announcer::PlayNext()
{
    // Stays true from 0.9 to 1 even with an empty queue, so a message announced then waits for
    // this call.
    m_IsPlaying = !m_Waiting.empty();
    if (!m_IsPlaying) return;
    m_Message = m_Waiting.front().Message;
    emit changed();
    Play(Banner);
    const auto isNearlyOver = [this] { return NormalizedTime() > 0.9; };
    const auto goOn = [this] {
        // Taken off the queue before its callback runs, which may therefore announce or skip
        // again.
        const Announcement shown = std::move(m_Waiting.front());
        m_Waiting.pop_front();
        const auto isOver = [this] { return NormalizedTime() >= 1; };
        m_Wait = DeferredCall::WaitUntil(this, isOver, {this, &Announcer::PlayNext});
        shown.Shown();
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

void Announcer::OnDisabled()
{
    Animator::OnDisabled();
    m_IsPlaying = false;
    const auto waiting = std::exchange(m_Waiting, {});
    // The banner itself is still active, so the whole board is closing: the callbacks aren't needed.
    if (IsActiveSelf(Host())) return;
    for (const Announcement& announcement : waiting) announcement.Shown();
}

}

/*
 * Plays queued changes of a number in order; the one being played stays at the front until its
 * wait ends, so a non-empty queue also means a running animation.
 */
#include "Battle/Board/NumberFeedback.h"

#include "DeferredCall.h"

namespace OlvexApp {

void NumberFeedback::Show(Change change)
{
    if (!CanShow(change.Delta)) {
        change.Started();
        return change.Shown();
    }
    m_Changes.push_back(std::move(change));
    if (m_Changes.size() == 1) PlayNext();
}

void NumberFeedback::PlayNext()
{
    const Change& change = m_Changes.front();
    m_Delta = change.Delta;
    m_Special = change.Special;
    emit changed();
    change.Started();
    const auto goOn = [this] {
        // Taken out before the pop, so that its callback survives and can run after the next
        // change has started.
        const Change shown = std::move(m_Changes.front());
        m_Changes.pop_front();
        if (!m_Changes.empty()) PlayNext();
        shown.Shown();
    };
    const QString trigger = m_Delta > 0 ? QStringLiteral("Increase") : QStringLiteral("Decrease");
    m_Wait = DeferredCall::WaitForAnimation(this, this, goOn, {}, trigger, change.TargetNormTime);
}

void NumberFeedback::Forget()
{
    // Its callback reads the front of the queue, so it must end before the clear.
    m_Wait.Stop();
    m_Changes.clear();
    if (IsActive()) Reset();
}

void NumberFeedback::OnDisabled()
{
    Animator::OnDisabled();
    // Once hidden, the remaining changes count as shown.
    for (const Change& change : std::exchange(m_Changes, {})) change.Shown();
}

}

#include "Battle/BattleEventQueue.h"

#include "Battle/BattleSettings.h"
#include "Contracts/FlowEvents.h"
#include "EnumNames.h"
#include "EventHub.h"
#include "FrameWait.h"
#include "TutorialFlags.h"

using namespace BattleEngine;

namespace OlvexApp {

/// Stands for the intro, which is no event of the engine.
static const auto IntroEvent = std::make_shared<const EventData>(EventType(-1));

static bool IsResult(const BattleEvent& event)
{
    return event.EventData->EventType == EventType::BattleFinishedEvent;
}

static QString NameOf(IBattleEvent& event)
{
    return QStringLiteral("%1(%2)").arg(EnumName(event.EventType)).arg(event.EventId);
}

BattleEventQueue::BattleEventQueue() : m_CurrentPlayingEvent(IntroEvent)
{
    EventHub<BattleEvent>::Subscribe({this, &BattleEventQueue::OnBattleEvent});
}

void BattleEventQueue::Dispose()
{
    EndLife();
    m_EventQueue.clear();
    m_CurrentPlayingEvent.reset();
}

bool BattleEventQueue::IsWaiting(EventType type) const
{
    return std::ranges::any_of(m_EventQueue,
                               [=](const BattleEvent& event) { return event.EventData->EventType == type; });
}

bool BattleEventQueue::SkipToResult()
{
    const auto result = std::ranges::find_if(m_EventQueue, &IsResult);
    if (result == m_EventQueue.end()) return false;
    m_EventQueue.erase(m_EventQueue.begin(), result);
    m_CurrentPlayingEvent = IntroEvent;
    return true;
}

void BattleEventQueue::OnBattleEvent(const BattleEvent& event)
{
    m_HasResult |= IsResult(event);
    const auto setting = BattleSettings::Get().GetPerformSetting(event.EventData->EventType);
    if (setting.PerformType == BattleEventPerformType::Immediate) return event.Publish();

    m_EventQueue.push_back(event);
    Log::Trace(QStringLiteral("[BattleEvent] Enqueued %1\nInQueue: %2 Playing: %3.")
                   .arg(NameOf(*event.EventData), QString::number(m_EventQueue.size()),
                        m_CurrentPlayingEvent ? NameOf(*m_CurrentPlayingEvent) : "()"));
    if (!m_CurrentPlayingEvent) PlayNext();
}

void BattleEventQueue::PlayNext()
{
    if (m_EventQueue.empty()) return;
    const BattleEvent event = std::move(m_EventQueue.front());
    m_EventQueue.pop_front();
    m_CurrentPlayingEvent = event.EventData;

    const auto* const debugLog = As<DebugLogEventData>(*event.EventData);
    Log::Trace(QStringLiteral("[BattleEvent] Published %1 %2%3")
                   .arg(NameOf(*event.EventData), debugLog ? debugLog->LogMessage : "",
                        EventText(*event.EventData)));

    const LifeGuard self = LifeGuard::Of(this);
    event.Publish();
    const bool isPerformed = self.IsGone() || m_CurrentPlayingEvent != event.EventData;
    if (isPerformed) return;

    const auto setting = BattleSettings::Get().GetPerformSetting(event.EventData->EventType);
    if (TutorialFlags::Running || setting.PerformType == BattleEventPerformType::NoWait) {
        OnEventPerformed(*event.EventData);
    } else if (setting.PerformType == BattleEventPerformType::Duration) {
        Log::Trace(QStringLiteral("[BattleEvent] Scheduling Perform Completion by %1s for %2")
                       .arg(QString::number(setting.WaitValue), NameOf(*event.EventData)));
        FireAndForget(SetPerformedAfter(event.EventData, setting.WaitValue));
    }
}

Task<> BattleEventQueue::SetPerformedAfter(SharedEvent event, double seconds)
{
    co_await FrameSeconds(seconds);
    OnEventPerformed(*event);
}

void BattleEventQueue::SetIntroEventPerformed() { OnEventPerformed(*IntroEvent); }

void BattleEventQueue::SetCurrentEventPerformed()
{
    if (m_CurrentPlayingEvent) OnEventPerformed(*m_CurrentPlayingEvent);
}

void BattleEventQueue::OnEventPerformed(IBattleEvent& data)
{
    if (IsGone()) return;
    const SharedEvent playing = m_CurrentPlayingEvent;
    const bool isPlaying =
        playing && playing->EventId == data.EventId && playing->EventType == data.EventType;
    if (isPlaying) {
        Log::Trace("[BattleEvent] Played " + (playing == IntroEvent ? "<IntroFinished>" : NameOf(data)));
        m_CurrentPlayingEvent.reset();
        return PlayNext();
    }
    if (TutorialFlags::Running) return;
    if (playing)
        Log::Warning(
            QStringLiteral("[BattleEvent] Playback signal mismatched. expecting %1 but have called by %2")
                .arg(NameOf(*playing), NameOf(data)));
    else
        Log::Warning("[BattleEvent] No event was playing, but performed signal received by " + NameOf(data));
}

}

#include "Account/Refresher.h"

#include "EventHub.h"
#include "FrameWait.h"
#include "Networking/HttpRequest.h"
#include "Networking/PendingChange.h"
#include "Networking/RestAPI.h"

namespace OlvexApp {

Refresher::Refresher(List entries, std::function<bool()> isShown)
    : m_Entries(std::move(entries)),
      m_IsShown(std::move(isShown))
{}

void Refresher::BeginAfterLoad()
{
    for (const SyncedEntry& entry : m_Entries())
        if (!entry.MayBeStale) m_Fresh.insert(entry.Key);
    Refresh();
}

void Refresher::Pause()
{
    m_IsPaused = true;
    MarkAllStale();
    std::exchange(m_NextPause, std::stop_source()).request_stop();
    // Qt sends few requests at a time. The others still wait in its queue, and would go out now.
    HttpRequest::AbortBackgroundCalls();
}

void Refresher::MarkAllStale()
{
    m_Fresh.clear();
    for (auto& [key, fetch] : m_Asked) fetch.IsOld = true;
}

void Refresher::MarkStale(SyncedEntryKey key)
{
    m_Fresh.erase(key);
    if (const auto asked = m_Asked.find(key); asked != m_Asked.end()) asked->second.IsOld = true;
}

void Refresher::OnHubMessage(const QString& message)
{
    for (auto& [key, fetch] : m_Asked) fetch.HasMetPush |= fetch.For.IsChangedBy(message);
}

void Refresher::Refresh()
{
    ++m_RefreshCount;
    m_Failed.clear();
    AskForNew();
}

bool Refresher::MayAsk() const { return !m_IsPaused && PendingChange::AreSettled(); }

void Refresher::AskForNew()
{
    if (m_IsPaused) return;
    for (const SyncedEntry& entry : m_Entries())
        if (IsStale(entry.Key) && !m_Failed.contains(entry.Key) &&
            m_Asked.emplace(entry.Key, RunningFetch{entry}).second)
            FireAndForget(Fetch(entry));
}

Task<> Refresher::Fetch(SyncedEntry entry)
{
    // Each request begins in a frame of its own: all of them together would make one frame late.
    const int turn = int(m_Asked.size());
    const int refresh = m_RefreshCount;
    bool isFresh = false;
    try {
        while (!isFresh) {
            co_await FrameUntil([this] { return MayAsk(); });
            co_await NextFrame(turn);
            if (MayAsk()) isFresh = co_await FetchOnce(entry);
        }
    } catch (const Exception& failure) {
        // If `Refresh` was called meanwhile, the entry is fetched again at once.
        if (m_RefreshCount == refresh) m_Failed.insert(entry.Key);
        Log::Warning(
            QStringLiteral("[Refresher] %1 stays stale: %2").arg(entry.Key.Name(), failure.Message()));
    }
    m_Asked.erase(entry.Key);
    // The answer may have brought new entries, such as the table of a new contest.
    if (!m_Failed.contains(entry.Key)) AskForNew();
}

/// Returns false if the answer was outdated before it came.
Task<bool> Refresher::FetchOnce(SyncedEntry entry)
{
    RunningFetch& fetch = m_Asked.at(entry.Key);
    fetch.IsOld = fetch.HasMetPush = false;
    const int changes = PendingChange::Stamp();
    const QByteArray before = entry.Read();
    const std::stop_token pause = NextPause();
    const Task<SyncedEntry::ApplyAnswer> answer =
        RestAPI::FetchInBackground([&] { return entry.Fetch(pause); });
    // A request on a lost connection may wait long for its time-out.
    co_await FrameUntil([&] { return answer.IsDone() || pause.stop_requested(); });
    if (pause.stop_requested()) co_return false;
    if (fetch.IsOld || PendingChange::Stamp() != changes) co_return false;
    const SyncedEntry::ApplyAnswer take = answer.Result();
    const QByteArray known = entry.Read();
    if (fetch.HasMetPush ? --fetch.AnswersLeft > 0 : known != before) co_return false;
    const Handler<> tell = take();
    m_Fresh.insert(entry.Key);
    if (entry.Read() == known) co_return true;
    if (m_IsShown()) tell();
    if (!std::exchange(m_HasNews, true)) FireAndForget(TellScreens());
    co_return true;
}

Task<> Refresher::TellScreens()
{
    co_await NextFrame();
    m_HasNews = false;
    if (m_IsShown()) EventHub<DataSyncedEvent>::Publish({});
}

}

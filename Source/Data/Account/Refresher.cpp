/*
 * Fetches stale entries one at a time, in rounds, and stores an answer only if it isn't outdated.
 * `Refresh` starts `FetchStale` or makes the running one add a round; `Fetch` then repeats
 * `FetchOnce` until the entry is settled, fails or is paused. An entry is stale as long as its key
 * isn't in `m_Fresh`. `m_Running` stays set between entries, and so also tells that the loop is
 * active.
 */
#include "Account/Refresher.h"

#include "EventHub.h"
#include "FrameWait.h"
#include "Frames.h"
#include "Networking/HttpRequestException.h"
#include "Networking/PendingChange.h"
#include "Networking/RestAPI.h"

#include <cmath>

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
    // The new source is in place before the old one is stopped, so whoever asks for `NextPause`
    // from now on gets a token that isn't stopped yet.
    std::exchange(m_NextPause, std::stop_source()).request_stop();
}

void Refresher::MarkAllStale()
{
    m_Fresh.clear();
    // Clearing the keys isn't enough during a fetch: its answer would insert its key again.
    if (m_Running) m_Running->IsOld = true;
}

void Refresher::MarkStale(SyncedEntryKey key)
{
    m_Fresh.erase(key);
    if (m_Running && m_Running->For.Key == key) m_Running->IsOld = true;
}

void Refresher::OnHubMessage(const QString& message)
{
    if (m_Running) m_Running->HasMetPush |= m_Running->For.IsChangedBy(message);
}

void Refresher::Refresh()
{
    m_IsRoundDue = true;
    m_FailuresInARow = 0;
    m_NextRequestAt = 0;
    if (!m_Running) FireAndForget(FetchStale());
}

/// Asks once for each stale entry. If `Refresh` is called meanwhile, or the server is overloaded, another
/// round follows.
Task<> Refresher::FetchStale()
{
    while (std::exchange(m_IsRoundDue, false)) {
        // A failed entry stays stale, so without this set the same round would pick it again and
        // again.
        std::set<SyncedEntryKey> asked;
        while (const std::optional<SyncedEntry> entry = NextStale(asked)) {
            asked.insert(entry->Key);
            m_Running.emplace(*entry);
            co_await Fetch(*entry);
        }
    }
    m_Running.reset();
}

std::optional<SyncedEntry> Refresher::NextStale(const std::set<SyncedEntryKey>& asked) const
{
    if (m_IsPaused) return {};
    // The last answer may have brought new entries, such as the table of a new contest.
    for (const SyncedEntry& entry : m_Entries())
        if (IsStale(entry.Key) && !asked.contains(entry.Key)) return entry;
    return {};
}

Task<> Refresher::Fetch(SyncedEntry entry)
{
    try {
        while (!m_IsPaused && !co_await FetchOnce(entry)) {
        }
        m_FailuresInARow = 0;
    } catch (const OwnerGone&) {
        throw;
    } catch (const std::exception& failure) {
        Log::Warning(QStringLiteral("[Refresher] %1 stays stale: %2")
                         .arg(entry.Key.Name(), Log::CurrentExceptionText()));
        const auto* const answer = dynamic_cast<const HttpRequestException*>(&failure);
        if (!answer || !answer->IsTemporary()) co_return;
        // In seconds: 1, 2, 4 and so on, up to a minute.
        m_NextRequestAt = Frames::Time() + std::min(std::exp2(m_FailuresInARow++), 60.);
        m_IsRoundDue = true;
    }
}

/// Returns false if a newer answer must be fetched at once.
Task<bool> Refresher::FetchOnce(SyncedEntry entry)
{
    co_await NextFrame();
    const auto mayAsk = [this] {
        // A pause ends this wait too, so that `Fetch` can leave its loop.
        return m_IsPaused || (Frames::Time() >= m_NextRequestAt && PendingChange::AreSettled());
    };
    co_await FrameUntil(mayAsk);
    if (m_IsPaused) co_return false;
    // The flags, the stamp and the data are taken right before the request, so that the checks
    // below notice whatever changes after it.
    m_Running->IsOld = m_Running->HasMetPush = false;
    const int changes = PendingChange::Stamp();
    const QByteArray before = entry.Read();
    const Task<SyncedEntry::ApplyAnswer> answer =
        RestAPI::FetchInBackground([&] { return entry.Fetch(NextPause()); });
    co_await FrameUntil([&] { return answer.IsDone(); });
    if (m_Running->IsOld || PendingChange::Stamp() != changes) {
        // The next answer may be as late as this one, so all other stale entries come first.
        Refresh();
        // True although the entry is still stale: the round that `Refresh` has just made due takes
        // it up again.
        co_return true;
    }
    const SyncedEntry::ApplyAnswer take = answer.Result();
    const QByteArray known = entry.Read();
    // If a push comes during each request, `AnswersLeft` goes from 3 to 2, 1 and 0: two answers
    // are dropped and the third is taken. Without a push, an answer is dropped if the stored data
    // has changed since the request.
    if (m_Running->HasMetPush ? --m_Running->AnswersLeft > 0 : known != before) co_return false;
    const Handler<> tell = take();
    m_Fresh.insert(entry.Key);
    if (entry.Read() == known) co_return true;
    if (m_IsShown()) tell();
    co_await NextFrame();
    // Asked again, since other data may have come onto the screens during the frame.
    if (m_IsShown()) EventHub<DataSyncedEvent>::Publish({});
    co_return true;
}

}

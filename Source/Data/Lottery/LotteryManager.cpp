/*
 * Keeps the running and the drawn lotteries in step with the server and counts down to the next
 * draws. `UpdateModels` fills the lists for a player, pushes then change one lottery at a time,
 * and after an interruption `Fetch` and `Take` replace the lists as a whole. Pushes and the
 * refresh store a change first and publish its Managed event afterwards, so that a listener finds
 * the new state in the manager. Drawn lotteries also go to the local storage, from which
 * `ReadArchive` rebuilds their list for the player in `m_Player`.
 */
#include "Lottery/LotteryManager.h"

#include "App.h"
#include "EventHub.h"
#include "FrameWait.h"
#include "Frames.h"
#include "Iso8601.h"
#include "JsonHelper.h"
#include "Messages/Messenger.h"
#include "Networking/RestAPI/Lottery.h"

#include <QDateTime>
#include <algorithm>
#include <set>

namespace OlvexApp {

// `ReadArchive` loads at most this many items, and `Read` compares no more than these.
static constexpr int ArchiveSize = 10;

// The count starts at the present time, so that the first tick doesn't make up for the time before
// the manager existed.
LotteryManager::LotteryManager() : m_CountedUntil(Frames::RealTime())
{
    App::OnEachSecond.Add({this, &LotteryManager::EachSecond});
}

void LotteryManager::Init()
{
    EventHub<RemoteConfigLoadedEvent>::Subscribe({this, &LotteryManager::OnRemoteConfigLoaded});
    EventHub<UserLogoutEvent>::Subscribe({this, &LotteryManager::OnUserLogout});
}

void LotteryManager::OnRemoteConfigLoaded(const RemoteConfigLoadedEvent&)
{
    // With the feature off, the method returns before it subscribes to the pushes.
    if (!RemoteConfig::FeatureFlag::IsLotteryEnabled()) return Clear();
    EventHub<LotteryStateUpdatedEvent>::Subscribe({this, &LotteryManager::OnLotteryStateUpdated});
    EventHub<LotteryProgressUpdatedEvent>::Subscribe({this, &LotteryManager::OnLotteryProgressUpdated});
    EventHub<LotteryArchivedEvent>::Subscribe({this, &LotteryManager::OnLotteryArchived});
}

void LotteryManager::Clear()
{
    LotteryItems.clear();
    ArchiveItems.clear();
    m_Player.reset();
    m_IsLoaded = false;
}

static Task<std::vector<std::shared_ptr<LotteryModel>>> FetchRecent()
{
    auto lotteries = co_await RestAPI::Lottery::Recent();
    // `Find`, `TextOf` and `EachSecond` dereference `Info` without a check, so incomplete records
    // must be dropped before they reach `LotteryItems`.
    const auto isIncomplete = [](const auto& lottery) { return !lottery || !lottery->Info; };
    if (std::erase_if(lotteries, isIncomplete) > 0)
        Log::Error("[LotteryManager] A lottery without its record isn't listed.");
    co_return lotteries;
}

void LotteryManager::ReadArchive(const UserSession& player)
{
    // The stored items become new objects. Whoever still holds an earlier item doesn't see later
    // changes to the list.
    ArchiveItems.clear();
    for (const ArchiveItem& item : Storage::LotteryArchived::GetMany(player.PrefsId(), ArchiveSize))
        ArchiveItems.push_back(std::make_shared<ArchiveItem>(item));
}

Task<> LotteryManager::UpdateModels(std::shared_ptr<UserSession> player)
{
    m_Player = player;
    if (!RemoteConfig::FeatureFlag::IsLotteryEnabled()) co_return;
    // The token is taken once, before the first wait, so that it belongs to the login that started
    // this load.
    const std::stop_token loginEnd = UserSession::LoginEnd();
    ReadArchive(*player);

    constexpr int Tries = 3;
    for (int i = 1; i <= Tries && !loginEnd.stop_requested(); ++i) {
        try {
            auto lotteries = co_await FetchRecent();
            // The logout may have cleared the lists during the fetch. Without this check the
            // former player's lotteries would come back.
            if (loginEnd.stop_requested()) co_return;
            LotteryItems = std::move(lotteries);
            m_IsLoaded = true;
            co_return;
        } catch (const Exception& exception) {
            Log::Exception(exception);
        }
        // A successful try has returned by now. The wait stands behind the handler because C++
        // allows no `co_await` inside a `catch` block. It grows with the tries: one second after
        // the first, two after the second.
        co_await FrameSeconds(i, FrameClock::Real);
        Log::Error("[LotteryManager] failed to retrieve lottery items!");
    }
}

std::int64_t LotteryManager::GetLotteryScore(const LotteryModel& lottery)
{
    const auto& info = lottery.Info;
    if (!info || !info->ProgressTotal || !info->Chance || !info->ProgressCurrent)
        throw InvalidOperationException(QStringLiteral("A lottery without its whole progress has no score."));
    return GetLotteryScore(*info->ProgressTotal, *info->Chance, *info->ProgressCurrent);
}

std::shared_ptr<LotteryModel> LotteryManager::Find(int lotteryId) const
{
    const auto found = std::ranges::find_if(
        LotteryItems, [=](const auto& lottery) { return lottery->Info->Id == lotteryId; });
    return found == LotteryItems.end() ? nullptr : *found;
}

std::shared_ptr<LotteryManager::ArchiveItem> LotteryManager::FindArchived(int lotteryId) const
{
    const auto found =
        std::ranges::find_if(ArchiveItems, [=](const auto& item) { return item->Content.Id == lotteryId; });
    return found == ArchiveItems.end() ? nullptr : *found;
}

// What the server pushes

void LotteryManager::OnLotteryStateUpdated(const LotteryStateUpdatedEvent& event)
{
    if (!event.Lottery || !event.Lottery->Info)
        throw InvalidOperationException(
            QStringLiteral("The server has pushed a lottery without its record."));
    if (const auto known = Find(event.Lottery->Info->Id)) {
        // A push can arrive later than a newer state, and the score tells which one is ahead. With
        // 100 steps for each chance, 3 chances and 40 steps make 340, and 4 chances and 5 steps
        // make 405. An equal score is accepted, because other fields may have changed.
        if (GetLotteryScore(*event.Lottery) < GetLotteryScore(*known)) return;
        // The new model takes the place of the old one in the list. A screen that holds the old
        // pointer keeps the old model until it handles the event below.
        std::ranges::replace(LotteryItems, known, event.Lottery);
    } else {
        LotteryItems.push_back(event.Lottery);
    }
    EventHub<LotteryStateUpdatedEventManaged>::Publish({event});
}

void LotteryManager::OnLotteryProgressUpdated(const LotteryProgressUpdatedEvent& event)
{
    const auto lottery = Find(event.LotteryId);
    if (!lottery)
        return Log::Error("Lottery model does not exit but received 'ProgressUpdated' rpc from server!");
    LotteryModel::InfoModel& info = *lottery->Info;
    // This call must come before the next one: it throws if `ProgressTotal` is missing, which the
    // next line dereferences.
    const std::int64_t known = GetLotteryScore(*lottery);
    if (GetLotteryScore(*info.ProgressTotal, event.Chance, event.Progress) < known)
        return Log::Trace(
            "[LotteryManager] Lottery progress event ignored as current score is more up to date.");
    // The record is changed in place, so that those who share this model see the new numbers too.
    info.Chance = event.Chance;
    info.ProgressCurrent = event.Progress;
    info.GhostChance = event.GhostChance;
    info.GhostProgressCurrent = event.GhostProgress;
    EventHub<LotteryProgressUpdatedEventManaged>::Publish({event});
}

/// Always with seven digits, so that these texts sort like their times.
static QString ArchiveTimeOf(DateTime instant)
{
    // The last character, the Z, is cut off and put back after the padding. So
    // 2025-01-06T10:16:07Z becomes 2025-01-06T10:16:07.0000000Z.
    QString text = ToIso8601(instant).chopped(1);
    if (!text.contains('.')) text += '.';
    return text.leftJustified(qstrlen("2025-01-06T10:16:07.8901234"), u'0') + 'Z';
}

void LotteryManager::OnLotteryArchived(const LotteryArchivedEvent& event)
{
    const auto player = m_Player.lock();
    if (!player) return;
    // The item is a copy because its `IsSeen` and `ArchiveTime` may be changed below, which must
    // not alter the event.
    const auto item = std::make_shared<ArchiveItem>(JsonHelper::Clone(event.HistoryItem));
    const auto lottery = Find(item->Content.Id);
    const auto known = FindArchived(item->Content.Id);
    // The lottery was fetched a moment before this push. If it came without a time, only the push tells when
    // it was drawn, and without that its winners are never shown.
    if (known && !lottery && !known->Content.ArchiveTime.isEmpty()) return;
    // The push replaces the known item. Without this line a win that the player has already seen
    // would be announced again.
    if (known) item->Content.IsSeen = known->Content.IsSeen;
    std::erase(LotteryItems, lottery);
    std::erase(ArchiveItems, known);
    if (item->Content.ArchiveTime.isEmpty()) item->Content.ArchiveTime = ArchiveTimeOf(player->ServerTime());
    ArchiveItems.insert(ArchiveItems.begin(), item);
    Storage::LotteryArchived::Upsert(player->PrefsId(), *item);
    EventHub<LotteryArchivedEventManaged>::Publish({{*item}});
}

// The refresh after an interruption

Task<SyncedEntry::ApplyAnswer> LotteryManager::Fetch(std::shared_ptr<UserSession> player, std::stop_token ct)
{
    // The messages come first, because they save the finished lotteries that `Take` then reads
    // from the storage.
    const std::function<void()> takeMessages = co_await Messenger::Fetch(player, ct);
    std::vector<std::shared_ptr<LotteryModel>> lotteries;
    const bool isEnabled = Instance() && RemoteConfig::FeatureFlag::IsLotteryEnabled();
    if (isEnabled) lotteries = co_await FetchRecent();
    const SyncedEntry::ApplyAnswer taking = [=, owner = std::weak_ptr(player)]() -> Handler<> {
        takeMessages();
        if (!isEnabled || owner.expired()) return {};
        // `Take` locks this pointer and dereferences the result without a check, so it must be set
        // before the call.
        Instance()->m_Player = owner;
        return Instance()->Take(lotteries);
    };
    co_return taking;
}

static QByteArray TextOf(LotteryModel lottery)
{
    // The parameter is a copy, but its `Info` is still shared with the live model. Without a copy
    // of its own, the reset below would wipe the countdown that the screens show.
    lottery.Info = std::make_shared<LotteryModel::InfoModel>(*lottery.Info);
    lottery.Info->Next.reset();
    return JsonHelper::SerializeUTF8(lottery);
}

QByteArray LotteryManager::Read()
{
    QByteArray text;
    if (!Instance()) return text;
    for (const auto& lottery : Instance()->LotteryItems) text += TextOf(*lottery);
    std::vector<int> archived;
    for (const auto& item : Instance()->ArchiveItems) archived.push_back(item->Content.Id);
    // Pushes can make the list longer than what `ReadArchive` loads. With ten items and one
    // pushed, the eleventh is left out here, so that reading the archive again doesn't look like a
    // change.
    archived.resize(std::min(archived.size(), std::size_t(ArchiveSize)));
    return text + JsonHelper::SerializeUTF8(archived);
}

/// The returned handler publishes each change as if the server had pushed it. If the login couldn't load the
/// lotteries, they are no change.
Handler<> LotteryManager::Take(std::vector<std::shared_ptr<LotteryModel>> lotteries)
{
    const auto player = m_Player.lock();
    const bool wasLoaded = std::exchange(m_IsLoaded, true);
    const auto before = std::exchange(LotteryItems, std::move(lotteries));
    // The ids must be collected before `ReadArchive` replaces the list, or no finished lottery
    // would count as new.
    std::set<int> archivedBefore;
    for (const auto& item : ArchiveItems) archivedBefore.insert(item->Content.Id);
    ReadArchive(*player);

    std::vector<Handler<>> news;
    for (const auto& item : ArchiveItems)
        if (!archivedBefore.contains(item->Content.Id))
            news.push_back([item] { EventHub<LotteryArchivedEventManaged>::Publish({{*item}}); });
    for (const auto& lottery : LotteryItems) {
        const auto known = std::ranges::find_if(
            before, [&](const auto& other) { return other->Info->Id == lottery->Info->Id; });
        // If 1 and 2 were known and the server now lists 2 with new progress and 3, both 2 and 3
        // are published. Lottery 1 disappears without a state event, and a countdown that has
        // merely run on is no change.
        if (known == before.end() ? wasLoaded : TextOf(**known) != TextOf(*lottery))
            news.push_back([lottery] { EventHub<LotteryStateUpdatedEventManaged>::Publish({{lottery}}); });
    }
    return [news] {
        for (const Handler<>& tell : news) tell();
    };
}

void LotteryManager::EachSecond(int seconds)
{
    // The ticks carry whole seconds only. Their fractions add up to further ones.
    const double now = Frames::RealTime();
    // Suppose the count stands at 10.0. A tick of one second at 11.4 moves it to 11.0, and 0.4
    // stays open. The next tick of one second at 13.0 moves it to 12.0, a whole second is open,
    // and so two seconds are taken off. The minimum keeps the count from running ahead of the
    // clock.
    m_CountedUntil = std::min(m_CountedUntil + seconds, now);
    if (now - m_CountedUntil >= 1) {
        ++seconds;
        ++m_CountedUntil;
    }
    // The loop runs over a copy, because a listener of `OnTimeChanged` may change `LotteryItems`.
    const auto lotteries = LotteryItems;
    for (const auto& lottery : lotteries) {
        std::optional<std::int64_t>& next = lottery->Info->Next;
        // A countdown that reaches zero is reported once with zero, and is skipped from the next
        // tick on.
        if (next.value_or(0) <= 0) continue;
        next = std::max<std::int64_t>(0, *next - seconds);
        OnTimeChanged.RaiseEach(lottery->Info->Id, std::chrono::seconds(*next));
    }
}

// Winners

bool LotteryManager::CanShowLotteryWinners(int lotteryId)
{
    // The temporary pointer from `FindArchived` lives until the call has returned. An unknown id
    // gives null, for which the other overload returns false.
    return CanShowLotteryWinners(Instance()->FindArchived(lotteryId).get());
}

bool LotteryManager::CanShowLotteryWinners(const ArchiveItem* item)
{
    const std::shared_ptr<UserSession> player = UserSession::Current();
    if (!item || !player || !RemoteConfig::FeatureFlag::IsLotteryEnabled()) return false;
    constexpr auto ShownFor = std::chrono::days(2);
    const auto archived = FromIso8601(item->Content.ArchiveTime);
    // A lottery whose time can't be read isn't shown. One drawn on 6 January at 10:16 is shown
    // until just before 10:16 on 8 January.
    return archived && player->ServerTime() < *archived + ShownFor;
}

bool LotteryManager::TryGetWonAnnouncementLottery(int& lotteryId) const
{
    lotteryId = -1;
    const std::shared_ptr<UserSession> player = UserSession::Current();
    for (const auto& item : ArchiveItems) {
        const LotteryHistoryItem& lottery = item->Content;
        // `CanShowLotteryWinners` returns false without a session, so `player` isn't null in the
        // lines below.
        if (lottery.IsSeen || !CanShowLotteryWinners(item.get())) continue;
        const auto isPlayer = [&](const auto& winner) { return winner->Id.value_or(-1) == player->Id(); };
        if (std::ranges::none_of(lottery.Winners, isPlayer)) continue;
        lotteryId = lottery.Id;
        return true;
    }
    return false;
}

void LotteryManager::UpdateArchiveItemAsSeen(ArchiveItem& item)
{
    // The flag must also reach the storage, since `ReadArchive` builds the items anew from there.
    item.Content.IsSeen = true;
    if (UserSession::Current()) Storage::LotteryArchived::Upsert(UserSession::Current()->PrefsId(), item);
}

}

#pragma once

#include "EnumNames.h"
#include "Handler.h"
#include "JsonHelper.h"
#include "Task.h"

#include <boost/describe/enum.hpp>

#include <functional>
#include <optional>
#include <stop_token>

namespace OlvexApp {

/// The parts of the player's data that the client fetches from the server.
enum class ESyncedEntry
{
    Avatars,
    Album,
    Library,
    Deck,
    ActiveDeck,
    Friends,
    FriendRequests,
    Messages,
    News,
    BattleRewards,

    TrophyRoad,
    LevelRoad,
    VipRoad,
    Wallet,
    Settings,
    CardSets,
    ProfileStats,
    DailyRewards,
    IdleReward,
    RewardsPages,
    Offers,

    Draft,
    DraftTable,
    DraftDeck,
    DraftPicks,
    /// Used only while the client knows no contests, to find new ones.
    Show,
    Contests,
    ContestTable,
    ContestWinners,
    FanPoll,
    Campaigns
};
BOOST_DESCRIBE_ENUM(ESyncedEntry, Avatars, Album, Library, Deck, ActiveDeck, Friends, FriendRequests,
                    Messages, News, BattleRewards, TrophyRoad, LevelRoad, VipRoad, Wallet, Settings, CardSets,
                    ProfileStats, DailyRewards, IdleReward, RewardsPages, Offers, Draft, DraftTable,
                    DraftDeck, DraftPicks, Show, Contests, ContestTable, ContestWinners, FanPoll, Campaigns)

/// Each deck, draft event and contest has its own entry: `Number` is its id.
struct SyncedEntryKey
{
    SyncedEntryKey(ESyncedEntry kind, std::optional<int> number = {}) : Kind(kind), Number(number) {}

    ESyncedEntry Kind;
    std::optional<int> Number;

    QString Name() const { return EnumName(Kind) + (Number ? u' ' + QString::number(*Number) : QString()); }
    friend auto operator<=>(const SyncedEntryKey&, const SyncedEntryKey&) = default;
};

/// A part of the player's data: how to fetch it, and how to see whether it has changed.
struct SyncedEntry
{
    /// Stores an answer. The handler that it returns publishes the events of this change.
    using ApplyAnswer = std::function<Handler<>()>;

    SyncedEntryKey Key;
    /// Asks the server. The data change only when the returned function is called.
    std::function<Task<ApplyAnswer>(std::stop_token)> Fetch;
    /// The stored data, to compare it before and after a fetch. Leaves out what changes by itself, such as a
    /// remaining time.
    std::function<QByteArray()> Read;
    /// True if it must be fetched again at the end of the load: it is missing, or it may have changed during
    /// the load, when the client doesn't handle pushes yet.
    bool MayBeStale = false;
    /// The app hub's messages about this entry begin with these words, followed by "_". Answers that are
    /// still on their way when such a message comes are outdated.
    QStringList Topics{};

    bool IsChangedBy(const QString& message) const { return Topics.contains(message.section(u'_', 0, 0)); }
};

template <class T, class Take>
Task<SyncedEntry::ApplyAnswer> WhenAnswered(Task<T> request, Take take)
{
    const T answer = co_await std::move(request);
    const SyncedEntry::ApplyAnswer taking = [answer, take]() -> Handler<> {
        if constexpr (std::is_void_v<decltype(take(answer))>) {
            take(answer);
            return {};
        } else {
            return take(answer);
        }
    };
    co_return taking;
}

/// For an entry that needs one request. `take` stores the answer, and may return a handler that publishes its
/// events.
template <class T, class Take>
std::function<Task<SyncedEntry::ApplyAnswer>(std::stop_token)> FetchBy(Task<T> (*ask)(std::stop_token),
                                                                       Take take)
{
    return [=](std::stop_token ct) { return WhenAnswered(ask(std::move(ct)), take); };
}

/// Publish it when the client's data may be older than the server's. Without a key, all of it may be.
struct DataStaleEvent
{
    DataStaleEvent() = default;
    DataStaleEvent(ESyncedEntry kind, std::optional<int> number = {}) : Key(SyncedEntryKey(kind, number)) {}

    std::optional<SyncedEntryKey> Key;
};

/// Data that was fetched in the background differs from what the screens show. Published in the next frame,
/// and never during a tutorial's scenario.
struct DataSyncedEvent
{};

}

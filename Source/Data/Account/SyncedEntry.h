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

/// What a client knows from its server.
enum class ESyncedEntry
{
    Account,
    Avatars,
    Album,
    Library,
    Deck,
    ActiveDeck,
    Friends,
    FriendRequests,
    Messages,
    News,
    Challenge,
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
    /// Until there are contests.
    Show,
    Contests,
    ContestTable,
    ContestWinners,
    FanPoll,
    Campaigns
};
BOOST_DESCRIBE_ENUM(ESyncedEntry, Account, Avatars, Album, Library, Deck, ActiveDeck, Friends, FriendRequests,
                    Messages, News, Challenge, BattleRewards, TrophyRoad, LevelRoad, VipRoad, Wallet,
                    Settings, CardSets, ProfileStats, DailyRewards, IdleReward, RewardsPages, Offers, Draft,
                    DraftTable, DraftDeck, DraftPicks, Show, Contests, ContestTable, ContestWinners, FanPoll,
                    Campaigns)

/// Each deck, cup and contest has its own: `Number` is its id.
struct SyncedEntryKey
{
    SyncedEntryKey(ESyncedEntry kind, std::optional<int> number = {}) : Kind(kind), Number(number) {}

    ESyncedEntry Kind;
    std::optional<int> Number;

    QString Name() const { return EnumName(Kind) + (Number ? u' ' + QString::number(*Number) : QString()); }
    friend auto operator<=>(const SyncedEntryKey&, const SyncedEntryKey&) = default;
};

/// Something that the client knows from its server.
struct SyncedEntry
{
    /// Puts an answer into its place. What it gives back publishes the events of this change.
    using Taking = std::function<Handler<>()>;

    SyncedEntryKey Key;
    /// Asks the server. Nothing changes before the answer is taken.
    std::function<Task<Taking>(std::stop_token)> Fetch;
    /// What is there now. What time alone changes is left out.
    std::function<QByteArray()> Read;
    /// At the end of the load it is asked for again: it is missing, the server may have told of a change
    /// before anybody listened, or a match or a day has ended meanwhile.
    bool MayBeStale = false;
    /// How the app hub's messages begin that tell of its changes.
    QStringList Topics{};

    bool IsToldBy(const QString& message) const { return Topics.contains(message.section(u'_', 0, 0)); }
};

template <class T, class Take>
Task<SyncedEntry::Taking> Taken(Task<T> request, Take take)
{
    const T answer = co_await std::move(request);
    const SyncedEntry::Taking taking = [answer, take]() -> Handler<> {
        if constexpr (std::is_void_v<decltype(take(answer))>) {
            take(answer);
            return {};
        } else {
            return take(answer);
        }
    };
    co_return taking;
}

/// For an entry that takes one request. `take` gets the answer, and may give back what publishes its events.
template <class T, class Take>
std::function<Task<SyncedEntry::Taking>(std::stop_token)> FetchBy(Task<T> (*ask)(std::stop_token), Take take)
{
    return [=](std::stop_token ct) { return Taken(ask(std::move(ct)), take); };
}

/// Published by whoever learns that the client may know something old. Without a key, it may be anything.
struct DataStaleEvent
{
    DataStaleEvent() = default;
    DataStaleEvent(ESyncedEntry kind, std::optional<int> number = {}) : Key(SyncedEntryKey(kind, number)) {}

    std::optional<SyncedEntryKey> Key;
};

/// What was fetched in the background differs from what the screens show. It comes in the next frame, once
/// for all answers of a frame, and never during a lesson.
struct DataSyncedEvent
{};

}

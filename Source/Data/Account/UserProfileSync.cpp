/*
 * Describes each piece of the player's server data as an entry with a key, a fetch and a function
 * that serialises the present value. A fetch doesn't change the profile: it results in a function
 * that stores the answer when called, so that an outdated answer can be dropped. `Update` runs a
 * single entry in this way, for the steps of the load among others, while the `Refresher` is given
 * the whole list. Lists are built in local variables first and then moved into the profile, so a
 * bad answer leaves the previous data in place.
 */
#include "Account/UserProfile.h"
#include "EventHub.h"
#include "JsonHelper.h"
#include "Lottery/LotteryManager.h"
#include "Messages/Messenger.h"
#include "Networking/RestAPI.h"
#include "Networking/RestAPI/Avatars.h"
#include "Networking/RestAPI/BattleRewards.h"
#include "Networking/RestAPI/Cards.h"
#include "Networking/RestAPI/DigitalCards.h"
#include "Networking/RestAPI/Friends.h"
#include "Networking/RestAPI/Server.h"

/// The entries of `UserProfile` that a login fetches and the `Refresher` keeps fresh. The account and the
/// catalogues of cards aren't among them: they are fetched only by a login.
namespace OlvexApp {

using JsonHelper::SerializeUTF8;
using RestAPI::Present;
using ApplyAnswer = SyncedEntry::ApplyAnswer;

std::vector<SyncedEntry> UserProfile::SyncedEntries()
{
    std::vector<SyncedEntry> entries{AlbumEntry(), LibraryEntry(), FriendsEntry(), FriendRequestsEntry(),
                                     MessagesEntry()};
    // `Update` builds this list from the first steps of the load on, when the economy doesn't
    // exist yet.
    if (Economy) std::ranges::move(Economy->SyncedEntries(), std::back_inserter(entries));
    const auto takeBattles = [this](const std::shared_ptr<BattleRewardsSummary>& summary) {
        BattleRewardSummary = Present(summary);
    };
    const auto takeNews = [this](const std::shared_ptr<RestAPI::Server::NewsResp>& news) {
        News = Present(news)->Items;
    };
    entries.push_back({ESyncedEntry::BattleRewards, FetchBy(&RestAPI::BattleRewards::GetSummary, takeBattles),
                       [this] { return SerializeUTF8(BattleRewardSummary); }, true});
    // Only these three texts of an item count as its value; a difference in another field doesn't
    // show. Two items give six strings.
    const auto readNews = [this] {
        std::vector<QString> texts;
        for (const auto& entry : News) texts.insert(texts.end(), {entry->Subject, entry->Text, entry->Url});
        return SerializeUTF8(texts);
    };
    entries.push_back({ESyncedEntry::News, FetchBy(&RestAPI::Server::News, takeNews), readNews});
    entries.push_back(AvatarsEntry());
    // Each deck is an entry of its own. There are none until `PrepareDeckPresets` has run.
    for (const auto& deck : m_DeckPresets) entries.push_back(DeckEntry(deck));
    entries.push_back(ActiveDeckEntry());
    return entries;
}

// Fetches one entry now. The entry must be in the list, because the result of the search is
// dereferenced at once. An error of the request goes to the caller before anything is stored.
Task<> UserProfile::Update(ESyncedEntry entry, std::stop_token ct)
{
    const auto entries = SyncedEntries();
    const SyncedEntry known = *std::ranges::find(entries, SyncedEntryKey(entry), &SyncedEntry::Key);
    bool isOld = false;
    // `notice` refers to local variables of this coroutine, so it is registered with an object
    // that lives no longer than they do. Declared after `isOld` and `known`, it is destroyed
    // before them.
    const QObject request;
    const auto notice = [&](const QString& message) { isOld |= known.IsChangedBy(message); };
    // The first steps of the load run before `StreamConnection` has made the channel, and so
    // without this watch.
    if (AppChannel) AppChannel->OnMessage.Add({&request, notice});
    const ApplyAnswer take = co_await known.Fetch(ct);
    // The server has pushed a change during the request, so the answer may be older.
    if (isOld)
        EventHub<DataStaleEvent>::Publish({entry});
    else
        take();
}

SyncedEntry UserProfile::AvatarsEntry()
{
    const auto take = [this](const std::shared_ptr<RestAPI::Avatars::ListResp>& answer) -> Handler<> {
        Avatars = Present(answer)->Items;
        const auto active = std::ranges::find(Avatars, answer->ActiveId, &Avatar::Id);
        // Both are set together: the server's answer also replaces a choice that it hasn't
        // confirmed yet.
        m_ConfirmedAvatar = ActiveAvatar = active == Avatars.end() ? nullptr : *active;
        // Handed back rather than called here. It reads `ActiveAvatar` when it runs, not when it
        // is made.
        return [this] { SetAvatar(ActiveAvatar); };
    };
    return {ESyncedEntry::Avatars, FetchBy(&RestAPI::Avatars::List, take),
            [this] { return SerializeUTF8(Avatars) + SerializeUTF8(ActiveAvatar); }};
}

// Cards

SyncedEntry UserProfile::AlbumEntry()
{
    const auto take = [this](const std::shared_ptr<RestAPI::Cards::AlbumResp>& answer) {
        OrderedMap<std::shared_ptr<const Card>, int> album;
        QStringList unknown;
        // A code that the catalogue lacks is no error here, unlike in the library: it is collected
        // for `LoadUserAlbum`, which may fetch the catalogue again.
        for (const auto& [code, count] : Present(answer)->Items) {
            if (const auto* const card = m_Cards->Find(code))
                album[*card] = count;
            else
                unknown << code;
        }
        m_Album = std::move(album);
        // `LoadUserAlbum` compares this text with a stored one. Without the sorting, the same
        // cards in another order would look new and cause another fetch: B7, A2 and A2, B7 must
        // both give "A2 B7".
        unknown.sort();
        m_UnknownCards = unknown.join(u' ');
    };
    // Keyed by code, because a catalogue that is fetched again brings new card objects for the
    // same cards.
    const auto read = [this] {
        OrderedMap<QString, int> counts;
        for (const auto& [card, count] : m_Album) counts[card->Id] = count;
        return SerializeUTF8(counts);
    };
    return {ESyncedEntry::Album, FetchBy(&RestAPI::Cards::Album, take), read};
}

SyncedEntry UserProfile::LibraryEntry()
{
    const auto take = [this](const std::shared_ptr<RestAPI::DigitalCards::LibraryResp>& answer) {
        std::vector<std::shared_ptr<const DigitalCard>> library;
        OrderedMap<int, DateTime> dates;
        for (const auto& item : Present(answer)->Items) {
            const auto* const card = m_DigitalCards->Find(item.Id);
            // Throws before the members are assigned, so the previous library and its dates stay
            // together.
            if (!card)
                throw InvalidOperationException(
                    QStringLiteral("The catalogue lacks the player's card %1.").arg(item.Id));
            library.push_back(*card);
            dates[item.Id] = item.ObtainedDate;
        }
        m_Library = std::move(library);
        m_LibraryObtainedDate = std::move(dates);
    };
    // The dates are keyed by card id, so they show a gained or lost card as well as a changed
    // date.
    return {ESyncedEntry::Library, FetchBy(&RestAPI::DigitalCards::Library, take),
            [this] { return SerializeUTF8(m_LibraryObtainedDate); }};
}

/// A lost answer leaves the deck as it is.
SyncedEntry UserProfile::DeckEntry(const std::shared_ptr<DeckPreset>& deck)
{
    const auto take = [deck](const std::optional<AppChannel::SavedDeck>& answer) {
        if (!answer) throw Exception(QStringLiteral("The server hasn't told the deck."));
        deck->Take(*answer);
    };
    // The channel's call takes no stop token, so the one given here goes unused. The channel must
    // exist by the time this runs.
    const auto fetch = [=, this](std::stop_token) {
        return WhenAnswered(AppChannel->Deck_GetCards(deck->DeckId), take);
    };
    // The deck's id is part of the key, which tells the entries of the decks apart.
    return {{ESyncedEntry::Deck, deck->DeckId},
            fetch,
            [deck] { return SerializeUTF8(deck->Cards); },
            !deck->IsKnown()};
}

SyncedEntry UserProfile::ActiveDeckEntry()
{
    const auto take = [this](const std::optional<int>& answer) {
        if (!answer) throw Exception(QStringLiteral("The server hasn't told the active deck."));
        // Keeps the index valid for `ActiveDeckPreset`: with five decks, 7 becomes 4 and -1
        // becomes 0. There must be at least one deck, or the upper bound would fall below the
        // lower one.
        m_ActiveDeckPreset = std::clamp(*answer, 0, int(m_DeckPresets.size()) - 1);
    };
    const auto fetch = [=, this](std::stop_token) {
        return WhenAnswered(AppChannel->Deck_GetActive(), take);
    };
    // If the load got no answer, the index 0 is only a default, and the last argument is true.
    return {ESyncedEntry::ActiveDeck, fetch, [this] { return SerializeUTF8(m_ActiveDeckPreset); },
            !m_IsActiveDeckKnown};
}

// Friends and messages

SyncedEntry UserProfile::FriendsEntry()
{
    const auto take = [this](const RestAPI::Friends::UserListResp& answer) -> Handler<> {
        FriendMap friends;
        for (const auto& item : answer.Items) {
            if (friends.contains(item->UserId))
                throw InvalidOperationException(
                    QStringLiteral("The friend %1 comes twice.").arg(item->UserId));
            friends[item->UserId] = item;
        }
        m_Friends = std::move(friends);
        // Whoever is a friend now no longer counts as asked.
        for (const auto& [id, item] : m_Friends) m_AskedPlayers.erase(id);
        return [] { EventHub<FriendsReloadedEvent>::Publish({}); };
    };
    const auto read = [this] {
        // The server lists friends who are online first, but another order is no change.
        std::vector<std::shared_ptr<FriendItem>> friends;
        for (const auto& [id, item] : m_Friends) friends.push_back(item);
        std::ranges::sort(friends, {}, &FriendItem::UserId);
        return SerializeUTF8(friends);
    };
    return {ESyncedEntry::Friends, FetchBy(&RestAPI::Friends::Mine, take), read, true, {"Friend"}};
}

SyncedEntry UserProfile::FriendRequestsEntry()
{
    const auto take = [this](const RestAPI::Friends::UserListResp& answer) {
        // The earlier ids tell which requests are new. With 3 and 5 before and 5 and 8 in the
        // answer, the set becomes 5 and 8, and only 8 is announced. The set is filled completely
        // before the first event, so that a subscriber finds all requests in it.
        const auto before = std::exchange(m_FriendRequests, {});
        for (const auto& item : answer.Items) m_FriendRequests.insert(item->UserId);
        for (const auto& item : answer.Items)
            if (!before.contains(item->UserId)) EventHub<FriendRequestedEvent>::Publish({item});
    };
    const auto read = [this] {
        return SerializeUTF8(std::vector(m_FriendRequests.begin(), m_FriendRequests.end()));
    };
    return {ESyncedEntry::FriendRequests, FetchBy(&RestAPI::Friends::Pending, take), read, true, {"Friend"}};
}

SyncedEntry UserProfile::MessagesEntry()
{
    const auto fetch = [this](std::stop_token ct) -> Task<ApplyAnswer> {
        // Needs a profile that a shared pointer owns, as those made by `LoginAndLoadUser` and the
        // tutorial's double are.
        const auto self = std::static_pointer_cast<UserProfile>(shared_from_this());
        return LotteryManager::Fetch(self, std::move(ct));
    };
    // Joins two sources, the link's expiry and the lottery's data, so a change in either one
    // changes the value.
    const auto read = [this] { return SerializeUTF8(FilimoLinkExpiry()) + LotteryManager::Read(); };
    return {ESyncedEntry::Messages, fetch, read, true, {"Lottery", "Filimo"}};
}

}

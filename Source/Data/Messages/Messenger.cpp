/*
 * Fetches what is new in the player's message box and brings each kind of message to its place.
 * `Fetch` saves finished lotteries at once, but leaves the partner link and the season reset to
 * the function it returns. That function puts the reset into `s_PendingSeasonReset`, from which
 * `HandleInformativeMessages` takes it when a screen is ready. `OnInformed` saves the id once the
 * player has read the popup, so that the same reset isn't shown again.
 */
#include "Messages/Messenger.h"

#include "EventHub.h"
#include "Messages/ISeasonalResetPopup.h"
#include "Networking/RemoteConfig.h"
#include "Networking/RestAPI.h"
#include "Networking/RestAPI/Messenger.h"
#include "Storage/LotteryArchived.h"
#include "Storage/RemoteSave.h"

#include <algorithm>
#include <limits>

namespace OlvexApp {

static const QString SeasonResetPrefsKey = QStringLiteral("messages-last-id.seasonal-reset");
// Marks an empty `Waiting`, and stands for a saved id that doesn't exist yet. A real message must
// not have this id.
static constexpr int NoMessage = std::numeric_limits<int>::min();

namespace {

/// A message that must be shown to one player. After a logout, nobody else may see it.
struct Waiting
{
    int MessageId = NoMessage;
    // Weak, so that a waiting message doesn't keep the session of a logged-out player alive.
    std::weak_ptr<UserSession> Player;

    bool IsFor(const std::shared_ptr<UserSession>& player) const
    {
        return MessageId != NoMessage && player && Player.lock() == player;
    }
};

}

static Waiting s_PendingSeasonReset;
/// The message that the popup shows now.
static Waiting s_ShownSeasonReset;

static std::optional<int> NewestOf(const std::vector<OverviewItem>& overview, EMessageContentType type)
{
    const auto item = std::ranges::find(overview, type, &OverviewItem::ContentType);
    return item == overview.end() ? std::nullopt : std::optional(item->LastId);
}

static Task<CategorizedMessage> FetchOne(int messageId, EMessageContentType type, std::stop_token ct)
{
    // The bounds lie on both sides of the wanted id: message 57 is asked for with 56 and 58, and a
    // limit of one.
    const auto found =
        RestAPI::Present(co_await RestAPI::Messenger::Range(messageId - 1, messageId + 1, 1, type, ct));
    co_return *found;
}

/// The id of the last message up to which the player's archive is complete. An archive in an older format is
/// deleted.
static int LastArchived(int user)
{
    const auto last = Storage::LotteryArchived::LastFetched(user);
    if (!last) return 0;
    const auto& winners = last->Content.Winners;
    // A blank name in the first winner marks the older format. Without winners the format can't be
    // told, and the archive is kept.
    if (winners.empty() || !winners.front()->UserName.trimmed().isEmpty()) return last->Id;
    Storage::LotteryArchived::DeleteAll(user);
    // Zero makes `ArchiveLotteries` fetch the whole archive again.
    return 0;
}

static Task<> ArchiveLotteries(int user, int lastId, std::stop_token ct)
{
    const int from = LastArchived(user);
    // If the archive ends at 12 and the newest message is 15, the range runs from 12 to 16. If
    // both are 12, the server isn't asked.
    if (from == lastId) co_return;
    constexpr int All = std::numeric_limits<int>::max();
    const auto found = RestAPI::Present(
        co_await RestAPI::Messenger::Range(from, lastId + 1, All, EMessageContentType::LotteryArchive, ct));
    Storage::LotteryArchived::Upsert(user, found->LotteryArchiveMessages);
}

Task<std::function<void()>> Messenger::Fetch(std::shared_ptr<UserSession> player, std::stop_token ct)
{
    const std::vector<OverviewItem> overview = co_await RestAPI::Messenger::Overview(ct);

    const auto lottery = NewestOf(overview, EMessageContentType::LotteryArchive);
    if (lottery && RemoteConfig::FeatureFlag::IsLotteryEnabled())
        co_await ArchiveLotteries(player->PrefsId(), *lottery, ct);

    std::optional<DateTime> linkExpiry;
    if (const auto link = NewestOf(overview, EMessageContentType::ExternalLinkUpdated)) {
        const CategorizedMessage found =
            co_await FetchOne(*link, EMessageContentType::ExternalLinkUpdated, ct);
        // Without the message `linkExpiry` stays empty, and the player's link is left as it is.
        if (found.FilimoLinkUpdatedMessages.empty())
            Log::Error(QStringLiteral("[Messenger] ExternalLink has massage with id %1 but received nothing.")
                           .arg(*link));
        else
            linkExpiry = found.FilimoLinkUpdatedMessages.front().Content.Expiry;
    }

    // Nothing is awaited in this function, so the caller can choose the moment at which the link
    // and the pending reset change together.
    const std::function<void()> take = [=, reset = NewestOf(overview, EMessageContentType::SeasonReset)] {
        if (linkExpiry) player->UpdateFilimoLink(*linkExpiry);
        if (reset) s_PendingSeasonReset = {*reset, player};
    };
    co_return take;
}

Task<> Messenger::Reload(std::shared_ptr<UserSession> player, std::stop_token ct)
{
    // If the fetch throws, `take` doesn't run, and neither the link nor the pending reset changes.
    const std::function<void()> take = co_await Fetch(std::move(player), std::move(ct));
    take();
}

static void Remember(int messageId) { FireAndForget(RemoteSave::StoreValue(SeasonResetPrefsKey, messageId)); }

static void OnInformed(const SeasonalResetInformedEvent&)
{
    EventHub<SeasonalResetInformedEvent>::Unsubscribe(&OnInformed);
    // The shown message is compared with the current session, because the player may have changed
    // while the popup was open. Otherwise the id would be saved for somebody else.
    const Waiting shown = std::exchange(s_ShownSeasonReset, {});
    if (shown.IsFor(UserSession::Current())) Remember(shown.MessageId);
}

Task<> Messenger::HandleInformativeMessages(int trophies, Turn waitForTurn)
{
    // The message is taken out before the first wait, so that a second call in the meantime finds
    // nothing and doesn't open another popup.
    const Waiting pending = std::exchange(s_PendingSeasonReset, {});
    if (!pending.IsFor(UserSession::Current())) co_return;
    if (co_await RemoteSave::LoadInt(SeasonResetPrefsKey, NoMessage) == pending.MessageId) co_return;

    const CategorizedMessage found =
        co_await FetchOne(pending.MessageId, EMessageContentType::SeasonReset, {});
    if (found.SeasonResetMessages.size() != 1)
        throw InvalidOperationException(
            QStringLiteral("The message box has no seasonal reset %1.").arg(pending.MessageId));
    bool isTurn = true;
    if (waitForTurn) isTurn = co_await waitForTurn();
    // The session may have changed during the waits above, so it is checked again before anything
    // is shown or saved.
    if (!pending.IsFor(UserSession::Current())) co_return;

    if (!isTurn) {
        s_PendingSeasonReset = pending;
    } else if (trophies < found.SeasonResetMessages.front().Content.MinimumScore) {
        // The reset doesn't concern this player, but its id is saved so that later calls stop
        // early. With a minimum of 1000, a player with 800 trophies gets no popup, and one with
        // 1000 does.
        co_await RemoteSave::StoreValue(SeasonResetPrefsKey, pending.MessageId);
    } else if (ISeasonalResetPopup::Current) {
        // The event comes only when the popup has closed. By then this coroutine may have ended.
        s_ShownSeasonReset = pending;
        // The subscription must come before `Show`, because the event can arrive while `Show` is
        // still being awaited.
        EventHub<SeasonalResetInformedEvent>::Subscribe(&OnInformed);
        co_await ISeasonalResetPopup::Current->Show(trophies);
    }
}

}

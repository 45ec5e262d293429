#pragma once

#include "Account/SyncedEntry.h"
#include "Account/UserSession.h"
#include "Autoload.h"
#include "Event.h"
#include "Networking/RemoteConfig.h"
#include "Realtime/AppHubEvents.h"
#include "Storage/LotteryArchived.h"

namespace OlvexApp {

// Published when the manager has stored what the server has pushed. Screens subscribe to these.

struct LotteryStateUpdatedEventManaged : LotteryStateUpdatedEvent
{};

struct LotteryProgressUpdatedEventManaged : LotteryProgressUpdatedEvent
{};

struct LotteryArchivedEventManaged : LotteryArchivedEvent
{};

/// The player's running and finished lotteries. The logout clears them.
class LotteryManager : public Autoload<LotteryManager>, public Mortal
{
public:
    using ArchiveItem = Storage::LotteryArchived::Item;

    LotteryManager();
    void Init() override;

    /// The lottery's id, and the time until its next draw.
    Event<int, TimeSpan> OnTimeChanged;

    std::vector<std::shared_ptr<LotteryModel>> LotteryItems;
    /// The newest comes first.
    std::vector<std::shared_ptr<ArchiveItem>> ArchiveItems;

    // Both search by the lottery's id, and return null when there is no such lottery.

    std::shared_ptr<LotteryModel> Find(int lotteryId) const;
    std::shared_ptr<ArchiveItem> FindArchived(int lotteryId) const;

    /// Loads the lotteries of `player`, who may still be in the middle of the login. When the server fails,
    /// the lotteries stay as they are.
    Task<> UpdateModels(std::shared_ptr<UserSession> player);
    /// Fetches the player's messages, and then the lotteries.
    static Task<SyncedEntry::ApplyAnswer> Fetch(std::shared_ptr<UserSession> player, std::stop_token ct);
    /// The lotteries as JSON, to see whether they have changed. Leaves out the countdowns.
    static QByteArray Read();

    /// The player's total progress: `ProgressTotal` for each chance, plus the progress towards the next one.
    /// Throws if one of these numbers is missing.
    static std::int64_t GetLotteryScore(const LotteryModel& lottery);
    static std::int64_t GetLotteryScore(int progressSize, int chance, int progress)
    {
        return progress + std::int64_t(progressSize) * chance;
    }

    /// True for two days after the draw.
    static bool CanShowLotteryWinners(int lotteryId);
    static bool CanShowLotteryWinners(const ArchiveItem* item);
    /// A lottery that the player has won and not seen yet, or -1.
    bool TryGetWonAnnouncementLottery(int& lotteryId) const;
    static void UpdateArchiveItemAsSeen(ArchiveItem& item);

private:
    void OnRemoteConfigLoaded(const RemoteConfigLoadedEvent&);
    void OnLotteryStateUpdated(const LotteryStateUpdatedEvent& event);
    void OnLotteryProgressUpdated(const LotteryProgressUpdatedEvent& event);
    void OnLotteryArchived(const LotteryArchivedEvent& event);
    void OnUserLogout(const UserLogoutEvent&) { Clear(); }
    void ReadArchive(const UserSession& player);
    Handler<> Take(std::vector<std::shared_ptr<LotteryModel>> lotteries);
    void EachSecond(int seconds);
    void Clear();

    /// The value of `Frames::RealTime()` up to which the countdowns have run.
    double m_CountedUntil;
    /// The signed-in player, never the copy that a tutorial's scenario makes the current one.
    std::weak_ptr<UserSession> m_Player;
    /// The server has answered which lotteries there are.
    bool m_IsLoaded = false;
};

}

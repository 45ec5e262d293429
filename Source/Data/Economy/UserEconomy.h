#pragma once

#include "Account/SyncedEntry.h"
#include "Economy/CardPacksClaimDTO.h"
#include "Economy/CardSetDTO.h"
#include "Economy/DailyRewardsDTO.h"
#include "Economy/EconomySettingsDTO.h"
#include "Economy/IdleRewardDTO.h"
#include "Economy/ProfileStatsDTO.h"
#include "Economy/RewardsPageDTO.h"
#include "Economy/RoadDTO.h"
#include "Economy/WalletDTO.h"
#include "Mortal.h"
#include "Offers/OfferModel.h"
#include "Task.h"

#include <QVector3D>

#include <functional>
#include <optional>
#include <set>
#include <stop_token>

namespace OlvexApp {

class DraftEventViewModel;
class OlvexShowEventViewModel;
class Timer;
class UserProfile;

/// Rewards or prices, by resource.
using ResourceAmounts = OrderedMap<EResourceType, int>;

/// What one player owns, earns and may claim, from the login to the logout. Screens read the records, and
/// claim rewards here: a claim goes on when the screen that began it has closed.
class UserEconomy : public Mortal
{
public:
    ~UserEconomy();

    /// Fetches everything, one thing after the other. The first failure ends it.
    static Task<std::shared_ptr<UserEconomy>> Create(std::stop_token ct = {});
    /// In the order of the load.
    std::vector<SyncedEntry> SyncedEntries();
    /// A deep copy for a scenario of the tutorial.
    static std::shared_ptr<UserEconomy> Clone(const UserEconomy& economy);
    /// An economy with only these records, for `Clone` and for tests.
    static std::shared_ptr<UserEconomy> Mock(std::shared_ptr<WalletDTO> wallet,
                                             std::shared_ptr<RoadDTO<UserLevelDTO>> levelRoad,
                                             std::shared_ptr<RoadDTO<TrophyLevelDTO>> trophyRoad,
                                             std::shared_ptr<RoadDTO<VipLevelDTO>> vipRoad);
    /// Ends the economy's own work. What it knows can still be read.
    void Dispose();

    std::shared_ptr<RoadDTO<TrophyLevelDTO>> TrophyRoad;
    std::shared_ptr<RoadDTO<UserLevelDTO>> LevelRoad;
    std::shared_ptr<RoadDTO<VipLevelDTO>> VipRoad;
    std::shared_ptr<WalletDTO> Wallet;
    std::shared_ptr<EconomySettingsDTO> Settings;
    std::shared_ptr<ProfileStatsDTO> ProfileStats;
    /// Null while the server gives this player no idle income.
    std::shared_ptr<IdleRewardDTO> IdleReward;
    /// Sorted by tier.
    std::vector<std::shared_ptr<CardSetDtoExtended>> CardSets;
    std::shared_ptr<DailyRewardsDTO> DailyRewards;
    /// When the next ones come, in server time. None if the server never says it.
    std::optional<DateTime> DailyRewardsEnd;
    std::vector<std::shared_ptr<RewardsPageDTO>> RewardsPages;
    std::vector<std::shared_ptr<OfferModel>> Offers;
    // Null while there is no such event.
    std::shared_ptr<OlvexApp::DraftEventViewModel> DraftEventViewModel;
    std::shared_ptr<OlvexApp::OlvexShowEventViewModel> OlvexShowEventViewModel;

    // The player has been notified of the claimable rewards up to these scores.
    int TrophyLastSeenClaimableRewardScore = 0;
    int VipLastSeenClaimableRewardScore = 0;
    int GetTrophyLastClaimableRewardScore() const;
    int GetVipLastClaimableRewardScore() const;

    /// Null for `Invalid`.
    IRoadDTO* RoadOf(ERoadType type) const;

    // Each fetches one thing again; what the screens watch is announced by a `DataUpdatedEvent`. A failure
    // leaves it as it was. Unlike the `SyncedEntries`, these publish no `EconomyReloadedEvent`, with which
    // the `EconomyBar` would jump: after a match or a claim it has to count up.

    Task<std::shared_ptr<RoadDTO<TrophyLevelDTO>>> FetchTrophyRoad(std::stop_token ct = {});
    Task<std::shared_ptr<RoadDTO<UserLevelDTO>>> FetchLevelRoad(std::stop_token ct = {});
    Task<std::shared_ptr<RoadDTO<VipLevelDTO>>> FetchVipRoad(std::stop_token ct = {});
    Task<std::shared_ptr<IdleRewardDTO>> FetchIdleReward(std::stop_token ct = {});
    Task<std::vector<std::shared_ptr<CardSetDtoExtended>>> FetchCardSets(std::stop_token ct = {});
    Task<std::shared_ptr<DailyRewardsDTO>> FetchDailyRewards(std::stop_token ct = {});
    Task<std::shared_ptr<ProfileStatsDTO>> FetchProfileStat(std::stop_token ct = {});
    Task<std::shared_ptr<WalletDTO>> ResetWallet(std::stop_token ct = {});
    void ResetWallet(std::shared_ptr<WalletDTO> wallet) { Wallet = std::move(wallet); }

    /// Hold it while the wallet differs from the server's on purpose: a price was subtracted that the server
    /// doesn't know of yet, or a reward still has to be added that the server has paid already. When the last
    /// hold is released, the wallet is compared with the server's.
    using WalletHold = std::shared_ptr<const void>;
    WalletHold HoldWallet();
    bool IsWalletHeld() const { return !m_WalletHold.expired(); }

    /// Empty while offers are switched off.
    static Task<std::vector<std::shared_ptr<OfferModel>>> FetchOffers(std::stop_token ct = {});

    /// Fetches everything that depends on the road's level, and publishes a `RoadLevelChangedEvent`.
    Task<> OnRoadLevelChanges(ERoadType road, int level, std::stop_token ct = {});

    // Claims. The position is where the reward flies from, in the scene. They end when the player has seen
    // all, or with the failure of a call whose answer they need. After `Dispose` they do nothing.

    Task<> ClaimRoadReward(ERoadType road, std::shared_ptr<RewardDTO> reward, QVector3D position);
    /// `reward` describes an item of the page, and has the item's id.
    Task<> ClaimRewardsPageReward(std::shared_ptr<RewardsPageDTO> page, std::shared_ptr<RewardDTO> reward,
                                  QVector3D position);
    /// `newCards` is true if the player got cards that they didn't have before.
    using RewardClaimedCallback = std::function<void(bool newCards)>;
    /// Starts the server's call for a reward, and ends with its answer.
    using ClaimRequest = std::function<Task<QString>()>;
    Task<> ClaimReward(std::shared_ptr<RewardDTO> reward, QVector3D position, ClaimRequest request,
                       RewardClaimedCallback callback = {});
    void ClaimDailyReward(std::shared_ptr<DailyRewardOfferDTO> slot, QVector3D position = {});
    void ClaimIdleReward(QVector3D position);

    /// Buys and opens packs: one for gold and tokens, one or several for gems. Ends when the player has seen
    /// everything. Returns true when the player has got new cards, but no new level.
    Task<bool> BuyCardSet(std::shared_ptr<CardSetDtoExtended> pack, bool multiple, bool payByGem,
                          QVector3D position);

    /// The idle income for this number of minutes at the current rates.
    ResourceAmounts CalculateInstantRewards(int minutes) const;
    /// The counters that grow when a pack has been opened, and the place from which their icons fly.
    static std::vector<std::pair<EScoreElement, QVector3D>>
    GetCardSetOpeningVFX(const CardPacksClaimDTO& result, QVector3D position);

    /// The tutorial may pause it.
    const std::shared_ptr<Timer>& IdleRewardTimer() const { return m_IdleRewardTimer; }

private:
    /// A claim that the server hasn't answered yet: the road and the reward's id. Daily rewards have the road
    /// `Invalid`.
    using Claim = std::pair<ERoadType, int>;

    template <class T>
    using Road = std::shared_ptr<RoadDTO<T>>;
    template <class T>
    Task<Road<T>> FetchRoad(ERoadType type, Road<T> UserEconomy::*field,
                            Task<Road<T>> (*fetch)(std::stop_token), std::stop_token ct);
    /// True during a tutorial's scenario: the screens show the economy of the player's copy instead.
    bool HasTutorialCopy() const;

    void StartIdleRewardTimer();
    void IdleReward_Tick();
    void IdleReward_IncreaseClaimable();

    void ShowGain(const ResourceAmounts& gain, QVector3D position, bool isPaid = false);
    /// Counts at once, since the server's road may be late. Returns the new level, if there is one.
    std::optional<int> GainExperience(int experience);
    /// Celebrates the level, if there is one and the player hasn't seen it yet. Ends when no celebration is
    /// open or waits for its turn: rewards would fly across it.
    Task<> CelebrateLevel(std::optional<int> level);
    Task<> FetchWhatNewCardsChange(std::shared_ptr<UserProfile> player);
    Task<> ClaimScore(EOlvexShowEventType event, ClaimRequest request);
    Task<> ClaimInstantReward(int minutes, QVector3D position, ClaimRequest request);
    // These return whether the player has got new cards.
    Task<bool> ClaimSingleCard(RawJson payload, QVector3D position, ClaimRequest request);
    Task<bool> ClaimCardPack(RawJson payload, QVector3D position, ClaimRequest request);
    struct PackOpening
    {
        /// None when the server's answer couldn't be read.
        std::optional<CardPacksClaimDTO> Result;
        bool HasNewCards = false;
        bool HasLevelUp = false;
    };
    Task<PackOpening> OpenPacks(std::shared_ptr<CardSetDtoExtended> pack, Task<CardPacksClaimDTO> answer,
                                QVector3D position);
    Task<> ClaimDaily(std::shared_ptr<DailyRewardOfferDTO> slot, QVector3D position);

    // What was claimed stays claimed, whatever older answers say.
    void BeginClaim(Claim claim);
    template <class T>
    Task<T> EndClaimAfter(Claim claim, Task<T> answer);
    void KeepClaims(const IRoadDTO& road, ERoadType type) const;
    void KeepClaims(const DailyRewardsDTO& rewards) const;
    template <class T>
    void Take(ERoadType type, Road<T>& field, const Road<T>& road)
    {
        KeepClaims(*road, type);
        field = road;
    }
    void Take(const std::shared_ptr<WalletDTO>& wallet);
    void Take(const std::shared_ptr<DailyRewardsDTO>& rewards);
    void Take(const std::shared_ptr<IdleRewardDTO>& reward);
    void Take(const std::vector<std::shared_ptr<RewardsPageDTO>>& pages);

    template <class T>
    SyncedEntry RoadEntry(ESyncedEntry entry, ERoadType type, Road<T> UserEconomy::*field,
                          Task<Road<T>> (*fetch)(std::stop_token));
    SyncedEntry DraftEntry();
    SyncedEntry ShowEntry();
    Task<> Update(ESyncedEntry entry, std::stop_token ct);
    Task<> SendIdleClaim(TimeSpan elapsed);

    std::shared_ptr<Timer> m_IdleRewardTimer;
    std::set<Claim> m_OpenClaims;
    int m_OpenIdleClaims = 0;
    std::weak_ptr<const void> m_WalletHold;
    /// The last level that was celebrated.
    int m_CelebratedLevel = 0;
    Task<> m_Celebration;
    /// Prices of daily rewards whose popup is still open. Their claims aren't sent yet.
    ResourceAmounts m_UnsentPrices;
};

}

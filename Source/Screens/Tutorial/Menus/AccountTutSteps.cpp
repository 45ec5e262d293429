/*
 * Edits the economy, cards and decks of the player's copy in memory and then lets the screens
 * know. Where a scenario gives a map of names, ForeachNamed turns them into enum values and hands
 * each entry to a small setter. The changed part is then published as a DataUpdatedEvent or passed
 * to the EconomyBar. In the initial step the roads must come before the cards, because the level
 * of the Level road decides which card sets are unlocked.
 */
#include "Tutorial/Menus/AccountTutSteps.h"

#include "Economy/EconomyBar.h"
#include "Economy/EconomyExtensions.h"
#include "EnumNames.h"
#include "EventHub.h"
#include "Layout/TransformHelper.h"
#include "Timer.h"

namespace OlvexApp {

using namespace std::chrono_literals;

/// Calls `action` with the enum value and the value of each entry. Throws for a name that the enum lacks.
template <class E, class Action>
static void ForeachNamed(const QVariantMap& values, Action action)
{
    for (auto entry = values.begin(); entry != values.end(); ++entry) {
        const auto type = EnumValue<E>(entry.key());
        if (!type)
            throw ArgumentOutOfRangeException(QStringLiteral("Nothing is called %1.").arg(entry.key()));
        // An enum value of 0 is skipped silently. The map is sorted by key, so entries run in that
        // order and not in the scenario's, and those before an unknown name have already been
        // applied when it throws.
        if (int(*type) != 0) action(*type, *entry);
    }
}

/// Sets the chest as if it had been filling for this time and a second more.
static void SetIdleTime(IdleRewardDTO& reward, TimeSpan time)
{
    // In a cycle of 8 hours, a time of 5 hours leaves 2:59:59. A time longer than the cycle leaves
    // 0 instead of a negative rest.
    reward.RemainingTicks = std::max<TimeSpan>(reward.CycleTotalTicks - time - 1s, TimeSpan(0));
}

/// Makes the screens show the new values.
template <class T>
static void PublishUpdate(const T& data)
{
    // The event's type follows from the argument's, so pass the field itself:
    // `*economy.IdleReward` would publish a different event than `economy.IdleReward`.
    EventHub<DataUpdatedEvent<T>>::Publish(data);
}

// The club at the beginning

void InitStateMenuTutStep::Act()
{
    UserProfile::UserProfileDouble& copy = Copy();
    UserEconomy& economy = Economy();
    SetWallet(*economy.Wallet);
    SetRoads(economy);
    economy.IdleRewardTimer()->Paused = true;
    SetIdleTime(*economy.IdleReward, 5h);
    PublishUpdate(economy.IdleReward);
    SetCards(copy);
    EconomyBar::Instance()->Init(economy.Wallet, economy.LevelRoad, economy.VipRoad, economy.TrophyRoad,
                                 economy.Settings);
    EventHub<UIResourcesUpdateStartedEvent>::Publish({});
}

void InitStateMenuTutStep::SetWallet(WalletDTO& wallet) const
{
    const auto set = [&wallet](EResourceType resource, const QVariant& value) {
        wallet.SetBalance(resource, value.toInt());
    };
    ForeachNamed<EResourceType>(WalletValues, set);
}

void InitStateMenuTutStep::UpdateRewardClaimable(IRoadDTO& road, int score)
{
    // Overwrites every status, so a reward that was claimed before becomes claimable or locked
    // again. At a score of 100, rewards at 50 and 100 are claimable and one at 150 is locked.
    for (const auto& reward : road.Rewards)
        reward->Status = reward->Score <= score ? ERewardStatus::Claimable : ERewardStatus::Locked;
}

// Level and rewards follow the current score, not the maximum: at 80 with a maximum of 120, a
// reward at 100 is locked.
static void SetRoadScore(IRoadDTO& road, int current, int maximum)
{
    road.UserCurrentScore = current;
    road.UserMaximumScore = maximum;
    road.UserLevel = EconomyExtensions::GetRoadScoreLevel(road, current);
    InitStateMenuTutStep::UpdateRewardClaimable(road, current);
}

/// Resources that the level hasn't unlocked yet bring no income.
static void LockIdleRewards(UserEconomy& economy)
{
    IdleRewardDTO& reward = *economy.IdleReward;
    // Assigns only to the key being visited, so the loop adds nothing to the map it walks through.
    // Amounts are set to 0 here but not brought back if the level rises later.
    for (const auto& [resource, amount] : reward.ClaimableAmount) {
        const int level = EconomyExtensions::GetResourceUnlockLevel(*economy.Settings, resource);
        if (level <= economy.LevelRoad->UserLevel) continue;
        reward.ClaimableAmount[resource] = 0;
        reward.Rates.ArenaRate[resource] = 0;
        reward.Rates.VipRate[resource] = 0;
    }
}

void InitStateMenuTutStep::SetRoads(UserEconomy& economy) const
{
    const auto set = [&economy](ERoadType type, const QVariant& score) {
        // This must come first, as it sets the UserLevel that LockIdleRewards compares with. If
        // the scenario names no Level road, no income is locked.
        SetRoadScore(*economy.RoadOf(type), score.toInt(), score.toInt());
        if (type == ERoadType::Level) LockIdleRewards(economy);
    };
    ForeachNamed<ERoadType>(RoadsXp, set);
}

void InitStateMenuTutStep::SetCards(UserProfile::UserProfileDouble& copy) const
{
    copy.Library().clear();
    copy.LibraryObtainedDate().clear();
    std::vector<int> deck;
    // Each card is dated 1 ms after the one before, so the order of the list becomes the order of
    // the dates: the third card is 2 ms newer than the first. Starting a second back keeps up to
    // 1000 cards in the past.
    DateTime date = UtcClock::now() - 1s;
    for (const QVariant& entry : CardsToInDeck) {
        const QVariantList pair = entry.toList();
        const int card = pair.value(0).toInt();
        copy.Library().push_back(CatalogueCard(card));
        copy.LibraryObtainedDate()[card] = date;
        date += 1ms;
        if (pair.value(1).toBool()) deck.push_back(card);
    }

    UserEconomy& economy = Economy();
    for (const auto& pack : economy.CardSets) {
        // Ownership is read from the dates filled above, so this loop can't move before them. It
        // changes only cards that the pack already lists.
        for (const auto& [card, isOwned] : pack->CardsOwnershipStatus)
            pack->CardsOwnershipStatus[card] = copy.LibraryObtainedDate().contains(card);
        pack->IsUnlocked = economy.LevelRoad->UserLevel >= pack->UnlockLevel;
    }

    // Fills a short deck with empty slots and cuts off what exceeds the size: with a size of 8,
    // three chosen cards leave five slots empty.
    deck.resize(std::size_t(DeckPreset::GetDeckSize()), DeckPreset::EmptySlot);
    for (auto& preset : copy.DeckPresets()) {
        preset = std::make_shared<DeckPreset>(preset->DeckId, deck, true);
        // From the second preset on, the decks are empty; each keeps its DeckId.
        deck = DeckPreset::CreateEmptyDeck();
    }
    copy.ActiveDeckPreset() = 0;
}

// What changes

static void ChangeRoadScore(const UserEconomy& economy, ERoadType type, int change)
{
    IRoadDTO& road = *economy.RoadOf(type);
    const int best = road.UserMaximumScore + change;
    switch (type) {
    case ERoadType::Trophy:
        // A loss lowers only the current score: from 100 with a maximum of 120, a change of -30
        // gives 70 and the maximum stays 120.
        SetRoadScore(road, road.UserCurrentScore + change, change >= 1 ? best : road.UserMaximumScore);
        return PublishUpdate(economy.TrophyRoad);
    // Both scores become the old maximum plus the change.
    case ERoadType::Level: SetRoadScore(road, best, best); return PublishUpdate(economy.LevelRoad);
    case ERoadType::Vip: SetRoadScore(road, best, best); return PublishUpdate(economy.VipRoad);
    case ERoadType::Invalid: break;
    }
}

void ChangeResourcesTutStep::Act()
{
    const UserEconomy& economy = Economy();
    ResourceAmounts amounts;
    const auto count = [&amounts](EResourceType resource, const QVariant& amount) {
        if (amount.toInt() > 0) amounts[resource] = amount.toInt();
    };
    ForeachNamed<EResourceType>(WalletChanges, count);
    const auto change = [&economy](ERoadType road, const QVariant& score) {
        ChangeRoadScore(economy, road, score.toInt());
    };
    ForeachNamed<ERoadType>(RoadsXpChanges, change);

    const QVector3D source(ChangeSource ? TransformHelper::WorldPosition(ChangeSource) : QPointF());
    // The wallet isn't edited here. The bar gets the amounts without a sign, and WalletPayment
    // alone decides whether they are paid or received.
    EconomyBar& bar = *EconomyBar::Instance();
    if (WalletPayment) {
        bar.UpdateForOptimisticPayment(amounts, source);
    } else {
        bar.UpdateForOptimisticReward(amounts, source, false);
    }
    // Prevents the comparison with the server's wallet, which is the real player's.
    bar.SignalPendingOptimisticUpdate();
}

void SetIdleRewardAmountsMenuTutStep::Act()
{
    const auto reward = Economy().IdleReward;
    const auto set = [&reward](EResourceType resource, const QVariant& value) {
        const QVariantMap income = value.toMap();
        // An amount or rate that the scenario leaves out becomes 0, not the old value.
        reward->ClaimableAmount[resource] = income["amount"].toDouble();
        reward->Rates.ArenaRate[resource] = income["rate"].toDouble();
    };
    ForeachNamed<EResourceType>(Resources, set);
    if (Ticks >= 0) SetIdleTime(*reward, std::chrono::minutes(Ticks));
    PublishUpdate(reward);
}

void AddCardsToLibraryMenuTutStep::Act()
{
    UserProfile::UserProfileDouble& copy = Copy();
    const auto& packs = Economy().CardSets;
    auto& dates = copy.LibraryObtainedDate();
    DateTime latest = UtcClock::now();
    // Takes the later of now and the newest date, so the added cards are the newest even if
    // existing dates lie ahead of the clock.
    for (const auto& [card, date] : dates) latest = std::max(latest, date);
    for (const int id : CardIds) {
        const auto card = CatalogueCard(id);
        // A card that the copy already has keeps its date, and an id listed twice is added once.
        if (std::ranges::count(copy.Library(), card)) continue;
        const auto pack = std::ranges::find_if(
            packs, [id](const auto& one) { return one->CardsOwnershipStatus.contains(id); });
        // A card that belongs to no pack still joins the library.
        if (pack != packs.end()) (*pack)->CardsOwnershipStatus[id] = true;
        copy.Library().push_back(card);
        dates[id] = latest += 1ms;
    }
    PublishUpdate(packs);
}

}
